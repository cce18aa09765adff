using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>
/// Writes each track of the game as a file, and prints how loud each player is: in decibels of the whole track, over the moments in
/// which he plays.
/// </summary>
internal static class SongBench
{
    public static int Run(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var song in Songs.All)
        {
            new SoundClip(song.Name, Recipe.ToSamples(song.Play()), 2).Save(Path.Combine(folder, song.Name + ".wav"));
            float[] all = Loudness.Moments(song.Perform(static _ => true));
            var melody = song.Melody().ToList();
            Console.WriteLine($"{song.Name}: {all.Length / 10f:0} s, melody from {melody[0].Start * song.Step:0} s");
            foreach (var player in Enum.GetValues<Player>())
            {
                float[] alone = Loudness.Moments(song.Perform(other => other == player));
                float least = MathF.Max(alone.Max() - 20, -60);
                var plays = Enumerable.Range(0, all.Length).Where(moment => alone[moment] > least).ToList();
                if (plays.Count == 0) continue;
                float level = Loudness.Mean(plays.Select(moment => alone[moment])) - Loudness.Mean(plays.Select(moment => all[moment]));
                Console.WriteLine($"  {player,-12}{level,6:0.0} dB");
            }
        }
        return 0;
    }
}
