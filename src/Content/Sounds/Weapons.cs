/*
 * Lists the weapon and saw sounds as recipes, each with a function that mixes its tape from noise,
 * tones and the shared Pieces. Shot is the base of the guns: single shots vary its pitch, decay
 * and seed, and MachineGun strings 30 of them into a loop. Lock serves both the reloads and,
 * through Pump, the shotgun.
 */
namespace Sorvik.Content;

/// <summary>Sounds of guns and saws.</summary>
internal static class Weapons
{
    /// <summary>
    /// With the rate below, this sets the length of the loop: 30 / 12 = 2.5 s. A whole number of
    /// shots keeps the beat even across the seam.
    /// </summary>
    private const int LoopShots = 30;
    private const float ShotsPerSecond = 12;

    /// <summary>
    /// The remainders scatter pitch and decay so that neighbouring takes don't climb in steps. They
    /// repeat after five, so the first and sixth rifle takes differ only by their seed.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        new("fx_Game_Weapon_MachineGun_Loop", -14, MachineGun, Loops: true),
        new("fx_Game_Weapon_MachineGun_End", -15, () =>
            Shot(1, 0.8f, 150, 0.03f).Add(Pieces.Debris(2, 0.7f, 6, 2800, 5200, 0.03f), 0.1f, 0.35f)),
        .. Recipe.Takes("fx_Game_Weapon_Rifle", 6, -14, n => Shot(n + 200, 1.2f, 108 + 6 * (n * 3 % 5), 0.04f + 0.007f * (n * 2 % 5))),
        new("fx_Game_Weapon_RocketLauncher", -14, Rocket),
        .. Recipe.Variants("fx_Game_Weapon_Shotgun", 3, -12, n => Shot(n + 10, 1.3f, 78 + 5 * n, 0.1f).Add(Pump(n), 0.55f, 0.3f)),
        .. Recipe.Variants("fx_Game_Weapon_TurretShot", 4, -17, n => Shot(n + 20, 1, 95 + 6 * (n % 5), 0.05f + 0.008f * (n % 4)), takes: 3),
        new("fx_Game_ZombieSawing", -17, () => Saw(1, 1.2f)),
        new("fx_Game_ZombieSawing_2", -17, () => Saw(2, 1.6f)),
        new("fx_Turret_Rifle_Reload", -21, () => Lock(30, 0.9f, 4)),
        .. Enumerable.Range(1, 5).Select(n => new Recipe($"Game_Weapon_Reload_part_{n:00}", -21, () => Lock(30 + n, 0.35f, 1 + n % 2))),
        new("GUI_Empty_Bullet_Shells_01", -23, () => Pieces.Debris(40, 1.2f, 14, 2600, 6500, 0.05f)),
        new("GUI_GunShot_01", -16, () => Shot(41, 1.1f, 110, 0.05f)),
    ];

    /// <summary>The bang at the muzzle, the thump behind it, and the echo.</summary>
    private static Tape Shot(int seed, float seconds, float hz, float decay) => new Tape(seconds)
        .Add(Pieces.Crack(seed, 1100, 0.006f), 0, 1.5f)
        .Add(Pieces.Thump(hz, decay), 0, 0.55f)
        .Add(Tape.Noise(decay * 7, seed + 500).Low(t => 700 + 6500 * MathF.Exp(-t / (decay * 0.7f))).Struck(decay), 0, 2.6f)
        .Drive(2.2f)
        .Room(0.9f, 0.3f);

    private static Tape MachineGun()
    {
        var loop = new Tape(LoopShots / ShotsPerSecond);
        // Shots last 0.5 s but start every 0.083 s, so about six overlap. The last starts at 2.42
        // s and rings past the end, which is why they are added around.
        for (int i = 0; i < LoopShots; i++)
            loop.Add(Shot(60 + i, 0.5f, 135 + 4 * (i % 3), 0.025f), i / ShotsPerSecond, 0.85f + 0.05f * (i % 4), around: true);
        return loop;
    }

    /// <summary>
    /// The noise band falls from 2850 Hz towards 250 Hz as the rocket leaves; after 0.7 s it is
    /// near 1200 Hz.
    /// </summary>
    private static Tape Rocket() => new Tape(1.9f)
        .Add(Pieces.Thump(70, 0.1f))
        .Add(Pieces.Crack(70, 700, 0.015f))
        .Add(Tape.Noise(1.8f, 71).Band(t => 2600 * MathF.Exp(-t / 0.7f) + 250, 0.8f).Struck(0.45f, 0.03f), 0.02f, 2.4f)
        .Drive(1.7f).Room(0.9f, 0.25f);

    private static Tape Pump(int seed) => Lock(seed + 80, 0.4f, 2);

    /// <summary>Steel parts that slide and catch.</summary>
    private static Tape Lock(int seed, float seconds, int catches)
    {
        var all = new Tape(seconds);
        for (int i = 0; i < catches; i++)
        {
            // The catches share the first 80% of the time, which leaves room for the last to ring:
            // four in 0.9 s start at 0, 0.18, 0.36 and 0.54 s. The slide leads each catch by 0.05
            // s.
            float at = seconds * 0.8f * i / catches;
            all.Add(Pieces.Whoosh(seed + 90 + i, 0.06f, 2500, 4200), at, 0.35f)
                .Add(Pieces.Metal(seed * 7 + i, 900 + 170 * ((seed + i) % 5), 0.018f, 9), at + 0.05f)
                .Add(Pieces.Crack(seed + 95 + i, 2500, 0.002f), at + 0.05f, 0.5f);
        }
        return all;
    }

    /// <summary>A small two-stroke engine under load, cutting something.</summary>
    private static Tape Saw(int seed, float seconds)
    {
        // The engine swings by 12 Hz around a pitch that sags from 118 to 92 Hz under the load.
        // The seed only shifts the swing.
        float Pace(float t) => 118 + 12 * MathF.Sin(t * 23 + seed) - 26 * Tape.Ease(t / seconds);
        return Tape.Tone(seconds, Pace, Waves.Saw).Add(Tape.Noise(seconds, seed).Band(2600, 1), gain: 0.7f)
            .Add(Tape.Tone(seconds, t => Pace(t) * 4.02f, Waves.Square), gain: 0.25f)
            .Drive(1.8f).Low(5200).Pipe(260, 0.5f)
            .Add(Pieces.Wet(seed + 99, seconds, 900), 0.05f, 1.1f)
            .Swell(0.04f, 0.3f);
    }
}
