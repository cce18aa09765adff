/*
 * Plays the monologue types in an endless round, on a scene that is built once the data and the
 * scenes are set up.
 */
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>The four monologue sets, one after the other, three seconds each.</summary>
internal static class MonologueShow
{
    public static void Build()
    {
        Roadrot.Program.StartData();
        Roadrot.Program.RegisterScenes();
        var sets = MonologueSets.Build();
        sets.Run(GoRound(sets));
    }

    private static IEnumerator<Wait> GoRound(MonologueScene sets)
    {
        while (true)
            foreach (var type in Enum.GetValues<MonologueType.MType>())
            {
                // Show is waited for first, so a set lasts as long as Show takes plus two seconds.
                yield return Wait.For(sets.Show(true, type));
                yield return Wait.Seconds(2);
            }
    }
}
