namespace Sorvik.Content;

/// <summary>The warning sounds of road hazards, and the grinder.</summary>
internal static class Hazards
{
    public const string Striker = "striker", Mine = "mine", Barrel = "barrel", Grinder = "grinder", Fire = "fx_Game_Fire_Big_01";

    public static IEnumerable<Recipe> All =>
    [
        new(Striker, -18, Panting, Loops: true),
        new(Barrel, -26, Leaking, Loops: true),
        new(Mine, -19, Beeps),
        new(Grinder, -18, Mincing),
    ];

    public static bool Loops(string name) => name is Striker or Barrel or Fire;

    /// <summary>A striker: a torch in the wind, with hoarse breath and bare feet in time with its run.</summary>
    private static Tape Panting()
    {
        const float Step = 0.22f;
        const int Steps = 8;
        var tape = Tape.Noise(Step * Steps, 301).Around(static noise => noise.Band(700, 0.6f)).Gain(0.35f);
        for (int i = 0; i < Steps; i++)
        {
            tape.Add(Pieces.Thump(105 + 12 * (i % 2), 0.03f), i * Step, 0.5f, around: true);
            tape.Add(Pieces.Puff(310 + i, i % 2 == 0 ? 950 : 1500, 0.05f, 4), (i + 0.3f) * Step, 2.2f, around: true);
        }
        return tape;
    }

    private static Tape Leaking() => Tape.Noise(1.5f, 320).Around(static noise => noise.Band(3200, 1.5f)).Gain(0.3f)
        .Add(Pieces.Drops(321, 1.2f, 7), 0.1f, around: true);

    /// <summary>A mine's beeps, faster and higher until it goes off.</summary>
    private static Tape Beeps()
    {
        var tape = new Tape(1.7f);
        float at = 0;
        for (int i = 0; i < 12; at += 0.26f * MathF.Pow(0.86f, i++))
            tape.Add(Tape.Tone(0.05f, 1500 + 50 * i, Waves.Square).Low(4500).Swell(0.004f, 0.01f), at);
        return tape;
    }

    /// <summary>The rollers labour, and pick up again when the bones are through.</summary>
    private static Tape Mincing() =>
        Tape.Tone(1.3f, static t => 150 - 70 * MathF.Sin(MathF.PI * t / 1.3f), Waves.Saw).Band(900, 0.7f).Swell(0.03f, 0.4f)
            .Add(Pieces.Debris(330, 1, 45, 700, 2800, 0.006f), 0, 1.2f)
            .Add(Pieces.Wet(331, 0.9f, 800), 0.05f)
            .Drive(1.8f);
}
