using System.Diagnostics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>Prints how long a fresh process takes to read the profile, log in and load all tables, and then to save.</summary>
internal static class BootBench
{
    private const int Saves = 200;

    public static int Run(string folder)
    {
        var watch = Stopwatch.StartNew();
        Roadrot.Program.CompileAsLastTime(folder);
        Settings.Open(folder);
        Roadrot.Program.StartData();
        double started = watch.Elapsed.TotalMilliseconds;

        // The server's reply is delivered through the application root, so one is needed.
        new Node("Localization").Add<Localization>();
        var root = new Node("CGame").Add<CGame>();
        ServerCommunication.Instance.Login();
        double loggedIn = 0;
        root.Run(NoteLogin());
        // Turn off automatic saving, so that the first save is measured with the others.
        GameLoop.FrameEnded -= User.SaveWhenAsked;
        for (int i = 0; i < 10; i++) GameLoop.Frame(1 / 60f);
        if (loggedIn == 0)
        {
            Console.Error.WriteLine("The login failed");
            return 1;
        }
        Console.WriteLine($"profile read after {started:0} ms, logged in with all tables after {loggedIn:0} ms");

        var times = new double[Saves];
        for (int i = 0; i < Saves; i++)
        {
            User.Params[eItemID.coin]++;
            watch.Restart();
            User.SaveData();
            Settings.Save();
            times[i] = watch.Elapsed.TotalMilliseconds;
        }
        Settings.Flush();
        double first = times[0];
        Array.Sort(times);
        Console.WriteLine(
            $"a save: the first {first:0.00} ms, median {times[Saves / 2]:0.00} ms, 99 % below {times[Saves * 99 / 100 - 1]:0.00} ms");
        return 0;

        IEnumerator<Wait> NoteLogin()
        {
            while (!User.IsloggedIn) yield return Wait.Frame;
            loggedIn = watch.Elapsed.TotalMilliseconds;
        }
    }
}
