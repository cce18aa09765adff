namespace Sorvik.Content;

/// <summary>How a run ends: a few bars of the band that plays the game's music.</summary>
internal static class Fanfares
{
    /// <summary>A chord that rings for two bars.</summary>
    private const string Held = "R-------------------------------";

    private static readonly Beat
        roll = new("x.x.x...x.x.x...", "..x...x.o.x.xxxx", "................"),
        blow = new("x...............................", "x...............................", "................"),
        none = new("", "", "");

    public static IEnumerable<Recipe> All =>
    [
        // The story's greatest moment: two steps up, and home in major. The cards that are dealt over it ring in the same chord.
        new("GUI_PopUp_Riff_Stage_Cleared_01", -15, () => Play(168,
            new Passage(1, "C,D", roll)
            {
                Guitar = "R.R.R---R.R.R---",
                Lead = "8.8.c---a.a.e---",
                InThirds = true,
                Crashes = true,
                HasOrgan = true
            },
            new Passage(1, "G G", blow)
            {
                Guitar = Held,
                Bass = Held,
                Lead = "f---j---------------------------",
                InThirds = true,
                Crashes = true,
                HasOrgan = true
            })),
        new("GUI_PopUp_Riff_Won_01", -16, () => Play(150,
            new Passage(1, "D,Em Em", blow)
            {
                Guitar = "R.R.R.R.R-----------------------",
                Bass = "R.R.R.R.R-----------------------",
                Lead = "a.a.e...c-----------------------",
                Crashes = true
            })),
        new("GUI_PopUp_Riff_Lost_01", -18, () => Play(112,
            new Passage(1, "Am,Em Em", blow)
            {
                Guitar = "R-------R-----------------------",
                Bass = "R-------R-----------------------",
                Lead = "8-7-5---3-----------------------"
            })),
    ];

    /// <summary>Both ears in one. The last notes fade while they ring.</summary>
    private static Tape Play(float beats, params Passage[] passages)
    {
        // A track is a loop: without a silent bar behind it, the hall's answer to the end would be heard at the start.
        var song = new Song("", beats, 0, [.. passages, new Passage(1, "Em", none) { Bass = "" }]);
        var ears = song.Perform(static _ => true);
        var both = ears[0].Add(ears[1]);
        float bar = song.Step * Song.BarSteps;
        return both.Cut(0, both.Samples.Length - Tape.Length(bar)).Swell(0.001f, bar * 1.5f);
    }
}
