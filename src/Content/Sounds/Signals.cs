/*
 * Builds the recipes for menus, the display during a run, pick-ups and the beast mode. Each pairs
 * an asset name and a loudness with a function that runs only when Recipe.Finish calls it. The
 * private makers mix parts from Pieces, Guitar and Engines onto a tape of fixed length. Tape.Add
 * drops whatever passes the end, so a caller that layers more on top depends on the room its maker
 * leaves. Looping recipes skip the fades that Finish gives the others, so their makers must join
 * end to start themselves.
 */
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The sounds of screens and pick-ups, with the timbres of steel, springs and a guitar.</summary>
internal static class Signals
{
    // Notes of the game's own scale, E minor, in the octave of a warning bell.
    private const float E = 659.3f, G = 784, A = 880, B = 987.8f, D = 1174.7f, HighE = 1318.5f;

    /// <summary>
    /// Each read builds a new list, but renders no sound. The name becomes the asset path "sounds/"
    /// plus name, so renaming an entry breaks lookups by the old name.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        // On the road.
        // A coin of a row is up to an octave higher.
        new("fx_Coin", -22, () => Bells(0.35f, 0.045f, 0.07f, B / 2, E)),
        new("fx_PowerUp", -19, () => Bells(1, 0.06f, 0.16f, E, B, HighE).Add(Pieces.Whoosh(1, 0.4f, 500, 4000), 0, 0.5f)),
        new("fx_Game_Crate_Pickup", -18, () => Box(2).Add(Bells(0.8f, 0.07f, 0.14f, G, D), 0.1f, 0.7f)),
        new("fx_Game_Revive", -16, () => Rise(3, 1.6f).Add(Guitar.Chord(82.4f, 1.4f), 0.5f)),
        new("fx_Game_Beast_Start", -14, BeastStart),
        new("fx_Game_Beast_Loop", -15, BeastLoop, Loops: true),
        new("fx_Game_Beast_Heartbeat_01", -18, Heart, Loops: true),

        // Buttons.
        new("GUI_Button_01", -24, () => Click(10, 760)),
        new("GUI_Button_Close_01", -24, () => Click(11, 520)),
        new("GUI_Button_Buy_01", -20, () => new Tape(0.8f).Add(Click(12, 700)).Add(Bells(0.6f, 0.05f, 0.1f, G * 2, B * 2), 0.05f, 0.7f)),
        new("GUI_Button_Forge_01", -20, () => new Tape(0.9f).Add(Click(13, 420)).Add(Pieces.Metal(13, 620, 0.18f), 0.02f)),
        new("GUI_Part_Select_01", -23, () => new Tape(0.35f).Add(Click(14, 940)).Add(Pieces.Metal(14, 1300, 0.05f, 7), 0.03f, 0.5f)),
        new("GUI_Element_01", -25, () => Click(15, 1150)),
        new("GUI_Element_02", -25, () => Click(16, 870)),
        new("GUI_Story_Card_Tick_01", -26, () => Click(17, 1500)),

        // Things that move.
        new("GUI_StartPanel_Slide_01", -23, () => Slide(20, 0.4f)),
        new("GUI_Story_Card_Move_01", -24, () => Slide(21, 0.28f)),
        new("GUI_Story_Card_Rev_01", -21, () => Engines.Blip(0.9f)),
        new("GUI_Story_Card_Flash_Hit_01", -18, () => Slam(22, 0.8f)),
        new("GUI_PopUp_Base_01", -21, () => Slide(23, 0.3f).Add(Slam(23, 0.6f), 0.18f, 0.6f)),
        new("GUI_PopUp_Small_Base_01", -23, () => Slide(24, 0.2f).Add(Click(24, 480), 0.12f)),
        new("GUI_PopUp_Rise_01", -21, () => Rise(25, 0.8f)),
        new("GUI_PopUp_Hit_01", -18, () => Slam(26, 0.7f)),
        new("GUI_PopUp_Hit_02", -18, () => Slam(27, 0.9f)),

        // Good news, from small to large.
        new("GUI_Hud_Ingame_Message_01", -21, () => Bells(0.7f, 0.09f, 0.14f, B, HighE)),
        new("GUI_Hud_Lead_Taken_01", -20, () => new Tape(1.1f).Add(Pieces.Whoosh(37, 0.3f, 500, 3000))
            .Add(Bells(0.6f, 0.08f, 0.14f, G, HighE), 0.1f)),
        new("GUI_Hud_Score_01", -23, () => Bells(0.4f, 0.04f, 0.07f, HighE)),
        new("GUI_ScoreCalc_01", -26, Counting, Loops: true),
        new("GUI_Cash_Add_01", -22, () => Coins(30, 0.7f, 9)),
        new("GUI_PopUp_Progress_01", -21, () => Bells(0.5f, 0.05f, 0.08f, A, B, D)),
        new("GUI_PopUp_Star_01", -19, () => Slam(31, 0.9f).Add(Bells(0.8f, 0.05f, 0.2f, HighE, B * 2), 0.02f)),
        new("GUI_Reward_Item_01", -20, () => Bells(0.9f, 0.07f, 0.2f, G, B, D)),
        new("GUI_PopUp_Reward_Item_01", -19, () => Box(32).Add(Bells(1, 0.07f, 0.2f, E, G, B, HighE), 0.08f, 0.8f)),
        new("GUI_PopUp_Reward_Item_02", -19, () => Box(33).Add(Bells(1, 0.07f, 0.2f, G, B, D, G * 2), 0.08f, 0.8f)),
        new("GUI_MapBadge_Complete_01", -19, () => Slam(34, 1).Add(Bells(0.9f, 0.08f, 0.2f, B, HighE), 0.05f, 0.8f)),
        new("GUI_MapBadge_Unlock_01", -20, () => Latch(35).Add(Bells(0.8f, 0.08f, 0.2f, A, D), 0.25f, 0.7f)),
        new("GUI_MapBadge_Special_01", -19, () => Bells(1.2f, 0.09f, 0.25f, E, A, B, HighE, B * 2)),
        new("GUI_GameMode_Unlock_01", -17, () => Latch(36).Add(Guitar.Chord(110, 1.3f), 0.3f)),
        new("GUI_Hud_Mission_Complete_01", -17, () => Guitar.Riff(0.13f, 1.5f, 110, 130.8f, 164.8f)),
        new("GUI_PopUp_Riff_Level_Up_01", -16, () => Guitar.Riff(0.16f, 2.4f, 82.4f, 98, 110, 123.5f, 164.8f)),
        new("GUI_PopUp_Riff_Unlock_01", -16, () => Guitar.Riff(0.15f, 2.2f, 110, 98, 123.5f, 146.8f)),
        new("GUI_PopUp_Riff_New_Car_01", -16, () =>
            Guitar.Riff(0.2f, 2.8f, 82.4f, 82.4f, 98, 73.4f, 82.4f).Add(Engines.Blip(1.5f), 0.3f, 0.5f)),

        // The workshop.
        new("GUI_Buy_Parts_Fx_01", -19, () => Ratchet(40, 0.9f).Add(Slam(40, 0.6f), 0.55f, 0.7f)),
        new("GUI_Forge_01", -16, () => new Tape(1.6f).Add(Slam(41, 0.8f)).Add(Pieces.Metal(41, 540, 0.35f), 0, 1.2f)
            .Add(Pieces.Debris(41, 1, 30, 3000, 9000, 0.01f), 0.02f, 0.6f)),
        new("GUI_Evolve_Weapon_01", -17, () => Rise(42, 1.4f).Add(Pieces.Metal(42, 480, 0.4f), 0.75f, 1.2f)),
        new("GUI_Mystery_Box_Open_01", -18, () =>
            Latch(43).Add(Rise(43, 1.1f), 0.15f, 0.8f).Add(Bells(0.6f, 0.06f, 0.2f, E, B, HighE), 0.7f)),
        new("GUI_Results_Crate_01", -18, () => Box(44)),

        // Time, and bad news.
        new("GUI_Timer_Start_01", -22, () => Ratchet(50, 0.6f).Add(Bells(0.4f, 0.05f, 0.15f, A), 0.3f)),
        new("GUI_TimerTicket_Use_01", -21, () => Slide(51, 0.25f).Add(Ratchet(51, 0.5f), 0.1f)),
        new("GUI_Hud_Low_Fuel_01", -19, () => Chime(B, G)),
        new("GUI_Hud_Low_Armor_01", -18, Alarm),
        new("GUI_Hud_Lead_Lost_01", -20, () => new Tape(1.1f).Add(Pieces.Whoosh(53, 0.3f, 3000, 500))
            .Add(Bells(0.6f, 0.08f, 0.14f, B, E / 2), 0.1f)),
        // The finished mission's riff rises; this one slips down by half tones.
        new("GUI_Hud_Mission_Failed_01", -18, () => Guitar.Riff(0.17f, 1.3f, 130.8f, 123.5f, 116.5f)),
        new("Game_Challenge_Star_Lost_01", -18, () =>
            Bells(0.9f, 0.14f, 0.16f, B, G, 466.2f).Add(Pieces.Debris(52, 0.8f, 20, 2500, 7000, 0.03f), 0.28f, 0.7f)),
    ];

    /// <summary>
    /// The partials keep fixed ratios to hz, so 1500 also rings at 3555 and 6150, and the higher
    /// ones die sooner. The seed alters only the noise that excites them.
    /// </summary>
    private static Tape Click(int seed, float hz) => new Tape(0.16f)
        .Add(Pieces.Strike(seed, 0.16f).Ring((hz, 0.012f, 1), (hz * 2.37f, 0.008f, 0.6f), (hz * 4.1f, 0.004f, 0.4f)))
        .Add(Pieces.Thump(150, 0.012f), 0, 0.25f);

    private static Tape Bells(float seconds, float between, float decay, params float[] notes)
    {
        // The last note starts one gap before the notes' share of the time ends, so it has seconds
        // + between left to ring. Two notes with 0.35 and 0.045 give 0.44 s.
        var all = new Tape(seconds + notes.Length * between);
        // Later notes are slightly louder: 0.8 then 0.9 for two notes, approaching 1 for long
        // runs.
        for (int i = 0; i < notes.Length; i++) all.Add(Pieces.Bell(notes[i], decay), i * between, 0.8f + 0.2f * i / notes.Length);
        return all.Room(0.6f, 0.2f);
    }

    /// <summary>A counter that runs: twelve small bells a second, every other one lighter.</summary>
    private static Tape Counting()
    {
        const float Step = 1 / 12f;
        // Must stay even, or the light and heavy beats would no longer alternate across the seam.
        const int Steps = 4;
        var loop = new Tape(Steps * Step);
        // A bell lasts 0.15 s, so the one at 0.25 s runs past the loop's third of a second;
        // wrapping puts its tail under the first bell instead of cutting it.
        for (int i = 0; i < Steps; i++) loop.Add(Pieces.Bell(D * 2, 0.03f), i * Step, i % 2 == 0 ? 1 : 0.7f, around: true);
        return loop;
    }

    private static Tape Coins(int seed, float seconds, int count)
    {
        var random = new Rng(seed);
        var all = new Tape(seconds);
        // Starts are spread over the first 70 percent, each up to 20 ms late, which leaves the
        // last coin time to ring. With 0.7 s and 9 coins they lie about 54 ms apart. Reordering
        // the random draws changes the sound.
        for (int i = 0; i < count; i++)
            all.Add(Pieces.Bell(random.Range(2300f, 4100f), 0.04f), seconds * 0.7f * i / count + random.Range(0f, 0.02f),
                random.Range(0.4f, 1f));
        return all;
    }

    /// <summary>
    /// The whoosh ends at seconds; the 0.6 s of silence after it is room for the hit or click that
    /// callers add.
    /// </summary>
    private static Tape Slide(int seed, float seconds) => new Tape(seconds + 0.6f).Add(Pieces.Whoosh(seed, seconds, 600, 2400));

    /// <summary>
    /// The seed also picks the metal's lowest partial, from 260 to 340 Hz in steps of 20; seed 22
    /// gives 300. Drive comes before Room so that the parts distort together while the reverb stays
    /// undistorted. Because of Drive, the gains here change the timbre as well as the balance.
    /// </summary>
    private static Tape Slam(int seed, float seconds) => new Tape(seconds)
        .Add(Pieces.Thump(66, 0.08f), 0, 1.2f).Add(Pieces.Metal(seed, 260 + 20 * (seed % 5), 0.09f))
        .Add(Pieces.Crack(seed, 1200, 0.008f), 0, 0.5f)
        .Drive(1.5f).Room(0.6f, 0.25f);

    /// <summary>
    /// The body's three resonances are fixed, so every box sounds like the same object; the seed
    /// varies the strike and the debris. The four-note rewards added at 0.08 s need nearly the
    /// whole 1.3 s.
    /// </summary>
    private static Tape Box(int seed) => new Tape(1.3f)
        .Add(Pieces.Thump(105, 0.05f))
        .Add(Pieces.Strike(seed, 0.3f).Ring((290, 0.04f, 1), (530, 0.03f, 0.8f), (1210, 0.012f, 0.5f)), 0, 1.3f)
        .Add(Pieces.Debris(seed, 0.6f, 9, 500, 2200, 0.012f), 0.03f, 0.8f);

    /// <summary>
    /// Two metal parts, the second 0.11 s later with the thump under it. It uses seed + 1 as well
    /// as seed.
    /// </summary>
    private static Tape Latch(int seed) => new Tape(1.7f)
        .Add(Pieces.Metal(seed, 980, 0.03f, 8)).Add(Pieces.Metal(seed + 1, 640, 0.05f, 9), 0.11f, 1.2f)
        .Add(Pieces.Thump(120, 0.04f), 0.11f, 0.6f);

    private static Tape Ratchet(int seed, float seconds)
    {
        var all = new Tape(seconds + 0.3f);
        // Clicks fill only the first 60 percent of the time: 0.5 s gives seven. Seeds repeat after
        // three clicks and pitches after four, so the same click returns only after twelve.
        for (int i = 0; i * 0.045f < seconds * 0.6f; i++) all.Add(Click(seed + i % 3, 1250 + 40 * (i % 4)), i * 0.045f, 0.7f);
        return all;
    }

    /// <summary>
    /// Noise climbs from 250 to 4500 Hz and a saw from 82.4 Hz up two octaves, both by equal ratios
    /// in equal times. Both are loudest near the end, where the 50 ms release keeps them from
    /// stopping with a click. The extra second holds the reverb and whatever callers add late.
    /// </summary>
    private static Tape Rise(int seed, float seconds) => new Tape(seconds + 1)
        .Add(Tape.Noise(seconds, seed).Band(t => 250 * MathF.Pow(18, t / seconds),
            2.2f).Shape(t => MathF.Pow(t / seconds, 1.6f)).Swell(0.02f, 0.05f), 0, 1.8f)
        .Add(Tape.Tone(seconds, t => 82.4f * MathF.Pow(4, t / seconds),
            Waves.Saw).Low(1800).Shape(t => t / seconds).Swell(0.02f, 0.05f), 0, 0.35f)
        .Room(0.9f, 0.35f);

    /// <summary>The dashboard's two notes, twice.</summary>
    private static Tape Chime(float high, float low) => new Tape(1.5f)
        .Add(Bells(0.7f, 0.16f, 0.2f, high, low)).Add(Bells(0.7f, 0.16f, 0.2f, high, low), 0.42f);

    /// <summary>A horn between two notes, over sheet metal that gives way.</summary>
    private static Tape Alarm() => new Tape(1.2f)
        .Add(Tape.Tone(0.75f, static t => t % 0.25f < 0.125f ? G : D / 2, Waves.Square).Band(1900, 0.6f)
            .Shape(static t => Tape.Ease((0.1f - t % 0.125f) / 0.02f)).Swell(0.004f, 0.02f))
        .Add(Pieces.Metal(54, 230, 0.16f), 0, 0.9f)
        .Room(0.5f, 0.2f);

    /// <summary>
    /// The engine roars as soon as the blow that filled the gauge has faded: both at once would be louder than the limit.
    /// </summary>
    private static Tape BeastStart()
    {
        const float After = 0.08f;
        // The saw falls from 98 towards 58 Hz while its band closes from 1480 towards 380 Hz, so
        // the roar darkens as it sinks. Drive takes the sum of all three layers, so changing one
        // gain also changes how hard the others distort.
        return new Tape(2)
            .Add(Pieces.Thump(42, 0.35f), After, 0.9f)
            .Add(Tape.Tone(1.7f, t => 58 + 40 * MathF.Exp(-t / 0.3f),
                Waves.Saw).Band(t => 380 + 1100 * MathF.Exp(-t / 0.35f), 1.5f).Struck(0.5f, 0.02f), After, 2)
            .Add(Guitar.Chord(41.2f, 1.6f), After, 0.6f)
            .Drive(2.8f).Room(1, 0.3f);
    }

    /// <summary>
    /// The rage itself: overdriven strings and a hoarse throat that throb eight times a second. Most of it lies in the middle register,
    /// where the smallest loudspeakers play too.
    /// </summary>
    private static Tape BeastLoop()
    {
        // Every pitch and sweep below must complete whole cycles in this time, or the loop clicks:
        // 82.5 Hz makes 165 cycles, 83 Hz makes 166. Half-hertz steps are therefore the finest
        // that fit.
        const float Length = 2;
        float Throb(float t) => 0.75f + 0.25f * MathF.Sin(t * MathF.Tau * 8);
        var strings = new Tape(Length);
        // The pairs half a hertz apart beat once in two seconds, which is exactly once per loop.
        foreach (float hz in (ReadOnlySpan<float>)[82.5f, 83, 123.5f, 165, 165.5f, 247])
            strings.Add(Tape.Tone(Length, hz, Waves.Saw), gain: 0.4f);
        // The filter remembers earlier samples, so it runs through Around; Drive works on each
        // sample alone and needs no such care.
        strings.Around(t => t.Low(s => 1500 + 500 * MathF.Sin(s * MathF.Tau * 2), 1.2f)).Drive(2.5f);
        var throat = Tape.Noise(Length, 61).Around(t => t.Band(s => 900 + 250 * MathF.Sin(s * MathF.Tau * 4), 1.5f));
        // The copy is needed because Around changes its tape in place; without it the full strings
        // would be lost before the mix. Throb comes last, so strings and throat pulse together
        // between half and full level.
        return strings.Add(strings.Copy().Around(static t => t.Band(850, 1.2f)), gain: 1.2f).Add(throat, gain: 0.9f).Shape(Throb);
    }

    private static Tape Heart()
    {
        // One beat every 0.75 s, or 80 a minute. The last part ends at 0.53 s, so the loop closes
        // in silence and nothing has to wrap.
        var loop = new Tape(0.75f);
        return loop.Add(Pieces.Thump(48, 0.07f)).Add(Pieces.Thump(56, 0.055f), 0.2f, 0.7f)
            .Add(Pieces.Puff(62, 420, 0.03f), 0, 1.2f).Add(Pieces.Puff(63, 380, 0.03f), 0.2f, 0.8f).Drive(1.4f);
    }
}
