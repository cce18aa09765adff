using System.Runtime;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Server;

namespace Sorvik.Roadrot;

/// <summary>The entry point: connects rules, content and server, which know nothing of each other's files, and runs the game.</summary>
public static class Program
{
    /// <summary>The local server's accounts, in the player's folder.</summary>
    public const string AccountsFile = "accounts.json";

    private static Task<GameServer>? server;

    public static int Main(string[] args)
    {
        // The build runs the finished program with this option to make its assets.
        if (args is ["--make-assets", var pack, var sources, var keep]) return AssetList.Make(pack, sources, keep);
        if (StartOptions.Read(args) is { } options) return Run(options);
        Console.Error.WriteLine(StartOptions.Usage);
        // Nobody reads that after a start by a shortcut, where there is no console.
        if (Console.IsErrorRedirected) MessageBox.Show("Roadrot", StartOptions.Usage);
        return 1;
    }

    public static int Run(StartOptions options)
    {
        if (!options.NoWindow) NativeHeap.Keep();
        string folder = options.DataFolder == "" ? Settings.FolderOf("Roadrot") : options.DataFolder;
        try
        {
            // Lock before opening the log, or a second instance would rotate the first one's log away.
            using var held = FolderLock.Take(folder);
            RunIn(folder, options);
            return 0;
        }
        catch (Exception failure) when (failure is StartFailure or PackException)
        {
            return Fail(failure.Message, options);
        }
        catch (Exception error)
        {
            if (options.Pilot != null) Console.Error.WriteLine(error);
            return Fail($"The game has run into an error and must close; {Path.Combine(folder, LogFile.Name)} says more.", options);
        }
    }

    private static int Fail(string sentence, StartOptions options)
    {
        Tell(sentence, options);
        return 1;
    }

    /// <summary>Also shows a message box: a player who starts the game by a double click has no terminal.</summary>
    private static void Tell(string sentence, StartOptions options)
    {
        Console.Error.WriteLine(sentence);
        if (options is { Pilot: null, Offscreen: false, NoWindow: false }) MessageBox.Show("Roadrot", sentence);
    }

    private static void RunIn(string folder, StartOptions options)
    {
        using var signals = new QuitSignals();
        using var log = new LogFile(folder);
        CompileAsLastTime(folder);
        var beside = Task.CompletedTask;
        try
        {
            Settings.Open(folder);
            DEBUG_Game.DeveloperSwitch = options.IsDeveloper;
            Preload.InBackground = options.Pilot == null;
            bool isGame = options.Pilot?.Prepare() ?? true;
            // Checking the pack, loading the data and opening the window are independent and take about equally
            // long, so they run in parallel.
            beside = Task.WhenAll(
                Task.Run(static () => Assets.Open(Path.Combine(AppContext.BaseDirectory, Assets.FolderName))),
                isGame ? Task.Run(StartData) : Task.CompletedTask);
            using var window = options.NoWindow ? null : OpenWindow(options);
            AudioMixer.Open(options.MixingRate > 0 ? AudioOutput.Memory
                : window == null || options.Offscreen ? AudioOutput.None
                : AudioOutput.Device, options.MixingRate);
            beside.GetAwaiter().GetResult();
            options.Pilot?.Begin();
            if (isGame)
            {
                RegisterScenes();
                if (options.Pilot == null) LoadFirstScene();
                else options.Pilot.LoadFirstScene();
            }
            Play(window, options.Pilot, signals);
            // Before anything is tidied up: a system that shuts down may end the program at any moment.
            Settings.Flush();
            // A system that shuts down waits for nobody.
            if (Settings.IsFailing && !signals.IsAsked)
            {
                Tell($"The game can't be saved in {folder}: the disk is full or can't be written. Make room and close this message; "
                    + "then it is tried once more.", options);
                Settings.Flush();
            }
            server?.Result.Save();
        }
        catch (Exception error)
        {
            Log.Warn($"The program ended: {error}");
            throw;
        }
        finally
        {
            AudioMixer.Close();
            // If the window failed to open, the profile may still be loading.
            Task.WaitAny(beside);
            Settings.Flush();
        }
    }

    /// <summary>Multicore JIT: the runtime records the methods that a start needs, and compiles them on another core next time.</summary>
    public static void CompileAsLastTime(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile("start.jit");
    }

    private static Window OpenWindow(StartOptions options) => Window.Open(new WindowOptions("Roadrot")
    {
        Width = options.Width,
        Height = options.Height,
        FullScreen = options.FullScreen,
        Offscreen = options.Offscreen,
        Unattended = options.Pilot != null,
        Icon = static () => Picture.Load(typeof(Program).Assembly.GetManifestResourceStream("icon.ico")!),
    });

    /// <summary>Loads the catalogues and the player's profile, and starts the local server. None of it needs the window.</summary>
    public static void StartData()
    {
        PlatformData.Read(PlatformSettings.Read());
        // Start-up time is mostly code loading, and the server needs different code than the catalogues, so it starts in parallel.
        server = Task.Run(OpenServer);
        ServerLink.LocalServer = static form => server.Result.Answer(form);
        ServerLink.LocalBackOffice = new BackOffice(PlatformData.ServerTag,
            (command, fields) => ServiceLog.Write("back office", ((AdminTool.eCommand)command).ToString(), fields)).Answer;
        GameDatas.SetDefaultTexts(ReadTable);
        Localization.OpenTexts = Languages.Read;
        Localization.OpenFont = Languages.Font;
        Boot.Start();
    }

    private static string ReadTable(CGame.eBalanceType type) => BalanceTexts.Read(type.ToString());

    private static GameServer OpenServer()
    {
        // Without a settings folder nothing is stored, not even the accounts.
        string accounts = Settings.Folder == "" ? "" : Path.Combine(Settings.Folder, AccountsFile);
        var tables = ServerBalances.Keys.ToDictionary(table => table.Key, table => ReadTable(table.Type));
        return new GameServer(accounts, PlatformData.ServerTag, tables, static () => Clock.Now, Log.Warn);
    }

    public static void RegisterScenes()
    {
        ContentPainters.Register();
        GameScenes.Register();
    }

    public static void LoadFirstScene() => Scenes.Load((int)CGame.eLevel.Splash);

    private static void Play(Window? window, IPilot? pilot, QuitSignals signals)
    {
        while (window is not { IsOpen: false } && !Application.IsQuitting)
        {
            if (signals.IsAsked)
            {
                World.Current.AppQuit();
                return;
            }
            float? seconds = null;
            if (pilot != null && (seconds = pilot.NextFrame()) == null) return;
            if (window == null) GameLoop.Frame(seconds ?? 1 / 60f);
            else window.Frame(seconds);
            pilot?.FrameEnded();
            if (pilot is not { IsHurried: true }) window?.WaitForNextFrame();
        }
    }
}
