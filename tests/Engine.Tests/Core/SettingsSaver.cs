namespace Sorvik.Engine.Tests;

/// <summary>A program that only saves, as fast as it can, and prints the number of each finished save. A test kills it.</summary>
internal static class SettingsSaver
{
    public static void Run(string folder)
    {
        Settings.Open(folder);
        for (int n = Settings.GetInt("count") + 1; ; n++)
        {
            Settings.Set("count", n);
            Settings.Set("text", TextOf(n));
            // Every third save is followed by the next while it is still being written.
            if (n % 3 == 0)
            {
                Settings.Save();
                continue;
            }
            Settings.Flush();
            Console.Out.WriteLine(n);
        }
    }

    /// <summary>About the size of a profile, and different for each save.</summary>
    public static string TextOf(int n) => string.Concat(Enumerable.Range(n, 3000).Select(i => (char)(i * 7919)));
}
