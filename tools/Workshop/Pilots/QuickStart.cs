using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// Starts the game for plays and scenes that are not about its first minutes: no logo, intro or connection screen, and a player who has
/// chosen avatar and age and has seen the menus' tutorials and explainers. Call <c>Program.StartData</c> and <c>RegisterScenes</c> first.
/// </summary>
public static class QuickStart
{
    private const int LoginScene = 99;

    /// <summary>
    /// Quits as closing the window does, and starts again from the player's files, up to the choice of the first scene. Static fields
    /// start anew only where <see cref="StaticState.Remember"/> was called before.
    /// </summary>
    /// <param name="asNewPlayer">Deletes the profile and the server's accounts in between.</param>
    /// <param name="isCrash">The program ends as when the power fails: only what earlier frames have stored is found again.</param>
    public static void Restart(TimeSpan away, bool asNewPlayer = false, bool isCrash = false)
    {
        string folder = Settings.Folder;
        if (!isCrash) World.Current.AppQuit();
        Settings.Flush();
        // Destroyed objects may still write settings, which are lost, as when the program ends.
        Settings.Close();
        foreach (var root in World.Current.Roots.ToArray()) root.DestroyNow();
        Scenes.Reset();
        Input.Reset();
        StaticState.Restore();
        if (asNewPlayer)
            foreach (string file in Directory.GetFiles(folder, "settings*").Concat(Directory.GetFiles(folder, "accounts*")))
                File.Delete(file);
        Clock.SetDate(Clock.Now + away);
        Settings.Open(folder);
        Roadrot.Program.StartData();
        Roadrot.Program.RegisterScenes();
    }

    /// <summary>Starts a run of the stage that the story has reached.</summary>
    public static void InRun() => LogIn(static () =>
    {
        var stage = NextStage();
        (CGame.ActualTier, CGame.ActualLevelId) = (stage.tier, stage.levelID);
        CGame.SetLevel(CGame.eLevel.Mission);
    });

    public static void AtHub() => LogIn(static () => CGame.SetLevel(CGame.eLevel.Garage));

    /// <summary>Stores a quality level as the benchmark would: a play must go the same way on every machine.</summary>
    public static void SkipBenchmark()
    {
        if (Benchmark.LoadSettings()) return;
        Settings.Set(Benchmark.StateKey, (int)eQuality.medium);
        QualitySetting.Set(User.Quality = eQuality.medium);
    }

    /// <summary>The whole game for a scene of the workshop.</summary>
    public static void StartGameInRun()
    {
        Roadrot.Program.StartData();
        Roadrot.Program.RegisterScenes();
        InRun();
    }

    private static void LogIn(Action goOn)
    {
        SkipBenchmark();
        if (!User.IsAvatarSet) (User.IsAvatarSet, User.Age) = (true, 30);
        Lessons.SkipMenus();
        // Requests to the server need an application root; without a screen manager it runs no start-up sequence.
        Scenes.Register(LoginScene, "Login", () => new Node("CGame").Add<CGame>().Run(WaitForLogin(goOn)));
        Scenes.Load(LoginScene);
    }

    private static IEnumerator<Wait> WaitForLogin(Action goOn)
    {
        var server = ServerCommunication.Instance;
        server.Login();
        while (!server.IsGameplayEnabled) yield return Wait.Frame;
        CGame.connectionCheckEnabled = true;
        goOn();
    }

    /// <summary>The first stage that is not completed, or the endless road behind the last chapter.</summary>
    private static GameMode NextStage()
    {
        var reached = Enumerable.Range((int)eTier.tier1, 4).Select(static number => (eTier)number).Where(User.IsTierAvalilable)
            .Select(static chapter => MissionSystem.GetLevel(chapter,
                Math.Clamp(User.ActualMissionLevel[chapter], 1, MissionSystem.GetLevelCountInTier(chapter)))!).ToList();
        return reached.Find(static stage => !stage.IsLastLevel()) ?? reached[^1];
    }
}
