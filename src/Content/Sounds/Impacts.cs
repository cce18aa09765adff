/*
 * Builds the noises of blows, crashes, blasts, fire and skidding tyres by laying short pieces over
 * one another on a tape. The recipe list ties each name to a loudness and a builder, which gets a
 * number n that shifts pitches and tells the layers' noise apart. Most blows start with a low
 * thump at time zero, gain layers a few hundredths of a second later and are then driven; what is
 * added after the drive stays out of its distortion. The big explosions reuse the smaller
 * builders, while fire and tyres are made as loops whose ends must meet.
 */
namespace Sorvik.Content;

/// <summary>Sounds of collisions, explosions and tyres.</summary>
internal static class Impacts
{
    /// <summary>
    /// Levels run from -22 for the fire to -10 for the wreck, the loudest here. An offset such as n
    /// + 20 keeps two families with one builder apart: for n = 1, Sheet(1) puts its first metal at
    /// 180 + 23 = 203, but Sheet(21) at 180, because 21 % 7 is 0. The fire's name is also held in
    /// Hazards.Fire, which Hazards.Loops compares with, so rename both together.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        .. Recipe.Variants("fx_Game_Hit_Zombie", 8, -17, Body, takes: 2),
        .. Recipe.Variants("fx_Game_Hit_Splash_Zombie", 5, -17, Splash, takes: 4),
        .. Recipe.Variants("fx_Game_Slice_Zombie", 4, -18, Slice),
        .. Recipe.Variants("fx_Game_HeadShot", 3, -16, Head),
        .. Recipe.Variants("fx_Game_Hit_Car", 6, -16, n => Sheet(n, 0.9f, 0.13f, 12)),
        .. Recipe.Variants("fx_Game_Crash_Car", 4, -13, n => Sheet(n + 20, 1.9f, 0.24f, 60)),
        .. Recipe.Variants("fx_Game_Hit_Barrier", 3, -16, Planks),
        .. Recipe.Variants("fx_Game_Hit_Container", 3, -15, Container),
        .. Recipe.Variants("fx_Game_Hit_Rock", 3, -14, Rock),
        .. Recipe.Variants("fx_Game_Hit_Crusher_Ground", 3, -14, Ground),
        .. Recipe.Variants("fx_Game_Explosion_Car", 4, -11, n => Blast(n, 3.2f, 48, 0.55f, 50)),
        new("fx_Game_Explosion_Wreck_01", -10, Wreck),
        .. Recipe.Variants("fx_Game_Explosion_Barrel", 2, -11, n => Blast(n + 10, 2.4f, 62, 0.38f, 25)),
        .. Recipe.Variants("fx_Game_Explosion_Striker", 4, -13, n => Blast(n + 20, 1.8f, 75, 0.25f, 0).Add(Splash(n + 30), 0.04f, 0.8f)),
        new("fx_Game_Fire_Big_01", -22, Fire, Loops: true),
        new("fx_Car_TireSkid_loop", -20, Tyres, Loops: true),
        new("fx_Car_Ramp_Up_01", -18, () => Springs(1, 95)),
        new("fx_Car_Ramp_Down_01", -15, () => Springs(2, 62)),
    ];

    /// <summary>A dull blow against a body, with the crack of a bone and a soft end.</summary>
    private static Tape Body(int n) => new Tape(0.6f)
        .Add(Pieces.Thump(72 + 5 * (n % 4), 0.055f), 0, 0.6f)
        .Add(Pieces.Puff(n, 520 + 70 * (n % 5), 0.028f, 0.5f), 0, 2.6f)
        .Add(Pieces.Strike(n, 0.1f).Ring((1350 + 130 * (n % 3), 0.008f, 1),
            (2600 - 90 * (n % 9), 0.005f, 0.7f)), 0.006f + 0.004f * (n % 3), 0.7f)
        .Add(Pieces.Wet(n + 50, 0.22f, 700 + 40 * (n % 9)), 0.02f, 1.3f)
        .Drive(1.6f);

    /// <summary>
    /// The remainder keeps the wet layer between 900 and 1350 however large n gets, which matters
    /// because the striker's explosion passes n + 30: 31 % 6 is 1, which gives 990. The offsets
    /// from 1000 up keep these layers' numbers clear of those in Body, which adds only 50.
    /// </summary>
    private static Tape Splash(int n) => new Tape(0.9f)
        .Add(Pieces.Thump(85, 0.05f), 0, 0.7f)
        .Add(Pieces.Wet(n + 1000, 0.5f, 900 + 90 * (n % 6)), 0.004f)
        .Add(Pieces.Puff(n + 1100, 2400, 0.04f), 0.01f, 0.5f)
        .Add(Pieces.Drops(n + 1200, 0.7f, 26), 0.08f, 0.5f);

    /// <summary>
    /// Pitches climb with n and have no remainder to hold them back: n = 4 gives metal at 2540 and
    /// wet at 1540, and further variants would go higher still. The whoosh leads, so the blade is
    /// heard before it meets metal at 0.07 s and flesh at 0.08 s.
    /// </summary>
    private static Tape Slice(int n) => new Tape(0.8f)
        .Add(Pieces.Whoosh(n, 0.12f, 1200, 5200), 0, 0.7f)
        .Add(Pieces.Metal(n + 5, 1900 + 160 * n, 0.13f, 9), 0.07f, 0.5f)
        .Add(Pieces.Wet(n + 130, 0.35f, 1100 + 110 * n), 0.08f);

    /// <summary>
    /// The crack and the thump share time zero, so they are heard as one hit; the drops wait 0.08 s
    /// so as not to blur it. Without a drive the crack keeps its sharp edge.
    /// </summary>
    private static Tape Head(int n) => new Tape(0.7f)
        .Add(Pieces.Crack(n, 1600, 0.007f))
        .Add(Pieces.Thump(130 + 12 * n, 0.035f), 0, 0.8f)
        .Add(Pieces.Wet(n + 140, 0.25f, 1300), 0.01f, 0.8f)
        .Add(Pieces.Drops(n + 150, 0.5f, 18), 0.08f, 0.5f);

    /// <summary>Car body against car body: the blow, the sheet that rings shortly because it is bent, and glass.</summary>
    private static Tape Sheet(int n, float seconds, float ring, int pieces) => new Tape(seconds)
        .Add(Pieces.Thump(54 + 4 * (n % 5), 0.11f), 0, 1.1f)
        .Add(Pieces.Metal(n, 180 + 23 * (n % 7), ring), 0, 1.3f)
        .Add(Pieces.Metal(n + 60, 410 + 37 * (n % 5), ring * 0.6f), 0.018f)
        .Add(Pieces.Puff(n + 70, 1500, 0.045f), 0, 0.9f)
        .Drive(1.8f)
        .Add(Pieces.Debris(n + 80, seconds, pieces, 2300, 9000, 0.018f), 0.03f, 0.8f)
        .Room(0.5f, 0.25f);

    /// <summary>
    /// The two lower tones of the wood move with n (370 and 650 for n = 2), while 1170 and 2080
    /// stay fixed. The drive comes last, so the splinters are roughened with the blow, unlike in
    /// Sheet, Container and Rock, where the debris is added after it.
    /// </summary>
    private static Tape Planks(int n) => new Tape(1.1f)
        .Add(Pieces.Thump(90, 0.06f), 0, 0.8f)
        .Add(Pieces.Crack(n + 200, 900, 0.012f))
        .Add(Pieces.Strike(n, 0.3f).Ring((310 + 30 * n, 0.04f, 1), (560 + 45 * n, 0.03f, 0.8f), (1170, 0.016f, 0.6f),
            (2080, 0.01f, 0.5f)), 0, 1.4f)
        .Add(Pieces.Debris(n + 210, 1, 16, 380, 1900, 0.014f), 0.04f, 1.1f)
        .Drive(1.5f);

    /// <summary>A steel box as large as the car booms, and its rubbish flies.</summary>
    private static Tape Container(int n) => new Tape(1.5f)
        .Add(Pieces.Thump(58 + 5 * n, 0.13f), 0, 1.1f)
        .Add(Pieces.Metal(n + 240, 96 + 14 * n, 0.3f, 18), 0, 1.5f)
        .Add(Pieces.Metal(n + 250, 330 + 40 * n, 0.12f), 0.014f, 0.8f)
        .Add(Pieces.Puff(n + 260, 900, 0.05f), 0, 0.8f)
        .Drive(1.7f)
        .Add(Pieces.Debris(n + 270, 1.3f, 24, 500, 3600, 0.02f), 0.06f, 0.7f)
        .Room(0.6f, 0.25f);

    /// <summary>Stone doesn't ring: a hard, dull blow, the car's sheet, and splinters.</summary>
    private static Tape Rock(int n) => new Tape(1.5f)
        .Add(Pieces.Thump(46 + 4 * n, 0.15f), 0, 1.4f)
        .Add(Pieces.Crack(n + 280, 500, 0.014f), 0, 1.2f)
        .Add(Pieces.Puff(n + 290, 340, 0.06f, 0.6f), 0, 2.2f)
        .Add(Pieces.Metal(n + 300, 240 + 26 * n, 0.08f), 0.01f, 0.9f)
        .Drive(1.8f)
        .Add(Pieces.Debris(n + 350, 1.4f, 40, 260, 1500, 0.009f), 0.05f, 0.9f)
        .Room(0.5f, 0.2f);

    /// <summary>
    /// The noise starts bright and closes fast: its low-pass falls from 990 Hz at the start to
    /// about 421 Hz after 0.08 s, and then settles near 90 Hz, like earth being pressed down. The
    /// room follows the drive, so that the echo itself isn't distorted.
    /// </summary>
    private static Tape Ground(int n) => new Tape(1.6f)
        .Add(Pieces.Thump(38 + 3 * n, 0.22f), 0, 1.4f)
        .Add(Tape.Noise(1.2f, n + 220).Low(t => 90 + 900 * MathF.Exp(-t / 0.08f)).Struck(0.2f), 0, 1.6f)
        .Add(Pieces.Debris(n + 230, 1.4f, 50, 250, 1600, 0.01f), 0.05f, 0.7f)
        .Drive(1.5f).Room(0.7f, 0.2f);

    /// <summary>A crack, then a roar that gets duller as it spreads, over a deep thump; debris comes down last.</summary>
    private static Tape Blast(int n, float seconds, float hz, float decay, int pieces) => new Tape(seconds)
        .Add(Pieces.Crack(n + 300, 700, 0.02f), 0, 1.2f)
        .Add(Pieces.Thump(hz * (1 + 0.06f * (n % 4)), decay * 0.6f), 0.004f, 0.8f)
        .Add(Tape.Noise(seconds, n + 310).Low(t => 260 + 5200 * MathF.Exp(-t / (decay * 0.6f)), 0.9f).Struck(decay), 0, 2.6f)
        .Add(Tape.Noise(seconds, n + 320).Low(420).Shape(t => 0.7f + 0.3f * MathF.Sin(t * (31 + n))).Struck(decay * 1.6f, 0.1f), 0, 3)
        .Drive(1.9f)
        .Add(Pieces.Debris(n + 330, seconds * 0.9f, pieces, 700, 5500, 0.025f), 0.15f, 0.5f)
        .Room(1.1f, 0.3f);

    /// <summary>
    /// The player's own car, the loudest moment of a run: its body is torn apart, and then the tank goes up. The drive holds the roar up
    /// after the crack.
    /// </summary>
    private static Tape Wreck() => new Tape(5)
        .Add(Blast(40, 3, 46, 0.6f, 0), 0, 0.8f)
        .Add(Sheet(41, 2.2f, 0.3f, 60), 0.02f, 0.7f)
        .Add(Blast(42, 4.5f, 36, 1.1f, 0), 0.17f, 1.1f)
        .Add(Pieces.Thump(34, 0.5f), 0.17f, 1.2f)
        .Drive(2.4f)
        .Add(Pieces.Debris(43, 4, 90, 700, 5500, 0.025f), 0.5f, 0.5f);

    /// <summary>
    /// A loop: whatever is added here has to wrap around the end or repeat in whole cycles, or a
    /// click would be heard at each turn.
    /// </summary>
    private static Tape Fire()
    {
        // The flicker and the places of the crackles are both derived from this length, so it can
        // change without opening the seam.
        const float Length = 3;
        // The flicker has whole cycles in the loop's length, so that it loops seamlessly too.
        var roar = Tape.Noise(Length, 400).Around(t => t.Band(190, 0.6f))
            .Shape(t => 1 + 0.3f * MathF.Sin(t * MathF.Tau * 7 / Length) + 0.25f * MathF.Sin(t * MathF.Tau * 19 / Length));
        // Multiples of 0.618, less their whole part, scatter the 45 crackles evenly but without a
        // beat. For i = 2, 1.236 leaves 0.236, so the crackle falls at 0.71 s; its gain is 0.25 +
        // 0.5 * 0.74 = 0.62. Gains stay between 0.25 and 0.75, and a crackle near the end rings on
        // into the start.
        for (int i = 0; i < 45; i++)
            roar.Add(Pieces.Crack(410 + i, 900 + 60 * i, 0.002f + 0.0001f * i),
                Length * (i * 0.618f % 1), 0.25f + 0.5f * (i * 0.37f % 1), around: true);
        return roar;
    }

    /// <summary>Rubber sticks and slips about nine hundred times a second; the road roughens it.</summary>
    private static Tape Tyres()
    {
        const float Length = 2;
        // Factor by which the squeal's pitch drifts, at most 4.8 % either way. Three and seven
        // whole cycles fit in the loop, so the pitch at the end meets the pitch at the start. At
        // 0.5 s both sines are at -1, and 880 Hz drops to about 838 Hz.
        float Wander(float t) => 1 + 0.03f * MathF.Sin(t * MathF.Tau * 3 / Length) + 0.018f * MathF.Sin(t * MathF.Tau * 7 / Length);
        // A band this narrow turns noise into a wavering tone, but lets little of it through,
        // hence the gain of 3.
        var slip = Tape.Noise(Length, 450).Around(t => t.Band(s => 880 * Wander(s), 18)).Gain(3);
        // Shares the drift of the first band, so the two tones glide together and keep their
        // interval.
        slip.Add(Tape.Noise(Length, 451).Around(t => t.Band(s => 1340 * Wander(s), 22)), gain: 2.4f);
        slip.Add(Tape.Noise(Length, 452).Around(t => t.Band(2250, 5)), gain: 0.3f);
        // Low rumble of the road under the squeal.
        slip.Add(Tape.Noise(Length, 453).Around(t => t.Low(320)), gain: 0.5f);
        return slip.Drive(1.5f);
    }

    /// <summary>
    /// Two thumps make the springs give and come back: the second, 0.17 s later, is a tenth lower
    /// and a third as strong. Driving up passes 95 and gets 85.5 for the rebound; landing passes 62
    /// and gets 55.8.
    /// </summary>
    private static Tape Springs(int n, float hz) => new Tape(0.9f)
        .Add(Pieces.Thump(hz, 0.09f), 0, 1.2f)
        .Add(Pieces.Metal(n + 460, 240, 0.06f, 8), 0.012f, 0.8f)
        .Add(Pieces.Puff(n + 470, 900, 0.05f), 0, 0.5f)
        .Add(Pieces.Debris(n + 480, 0.7f, 9, 500, 2600, 0.02f), 0.05f, 0.5f)
        .Add(Pieces.Thump(hz * 0.9f, 0.06f), 0.17f, 0.4f)
        .Drive(1.4f);
}
