using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>
/// Measures the mix of a late stage driven by the autopilot, with a gun and beast mode.
/// The same drive is recorded whole and then once for each family of sounds alone, which shows what masks what.
/// </summary>
internal static class MixBench
{
    private const float FrameLength = 1 / 60f, LeadIn = 8, Minute = 60;
    private const int Voices = 40;

    /// <summary>The constant background, which must not mask anything.</summary>
    private static readonly string[] bed = ["music", "land", "horde", "crowd"];

    /// <param name="Starts">The tenths of a second in which one of its sounds began.</param>
    private sealed record Take(Tape[] Ears, int[] Starts, int MostVoices, Vector3 End)
    {
        public float[] Moments { get; } = Loudness.Moments(Ears);
        public float Peak { get; } = 20 * MathF.Log10(Ears.Max(static ear => ear.Samples.Max(MathF.Abs)) + 1e-6f);

        public float Mean { get; } = Loudness.Mean(Loudness.Moments(Ears));
    }

    public static int Run(string folder)
    {
        Directory.CreateDirectory(folder);
        // A warm-up: one-time initialisation uses random numbers too, so a process's first drive differs from later ones.
        Record(static _ => false);
        var whole = Record(static _ => true);
        new SoundClip("drive", Recipe.ToSamples(whole.Ears), 2).Save(Path.Combine(folder, "drive.wav"));
        Console.WriteLine($"all: {whole.Mean:0.0} LUFS, loudest moment {whole.Moments.Max():0.0}, peak {whole.Peak:0.0} dB, "
            + $"{whole.Starts.Length} sounds, {whole.MostVoices} at once, {AudioMixer.Dropped} dropped");
        var below = Record(static family => bed.Contains(family));
        Console.WriteLine("family     sounds    LUFS    peak   over music, land and horde: lowest, 1 in 10, median");
        foreach (var family in SoundFamily.All)
        {
            var take = Record(name => name == family.Name);
            if (take.End != whole.End || below.End != whole.End)
                throw new InvalidOperationException($"The drives differ: they end at {whole.End}, {below.End} and {take.End}");
            // The car's continuous sound is judged at every moment; any other sound by its best moment shortly after each start.
            float[] margins = [.. (family.Name == "car" ? Enumerable.Range(4, take.Moments.Length - 4).Select(Margin)
                : take.Starts.Where(start => start + 8 < take.Moments.Length)
                    .Select(start => Enumerable.Range(start, 8).Max(Margin))).Order()];
            Console.WriteLine($"{family.Name,-10} {take.Starts.Length,6} {take.Mean,7:0.0} {take.Peak,7:0.0}"
                + (margins.Length == 0 || bed.Contains(family.Name)
                    ? ""
                    : $" {margins[0],36:0.0} {margins[margins.Length / 10],8:0.0} {margins[margins.Length / 2],7:0.0}"));

            float Margin(int moment) => take.Moments[moment] - below.Moments[moment];
        }
        return whole.Peak < -1 ? 0 : 1;
    }

    /// <summary>
    /// A long drive with fires that keep many voices busy throughout. Playback drops out if mixing takes longer than the sound lasts.
    /// </summary>
    public static int Endure(int minutes)
    {
        var pilot = Start();
        var fires = new List<AudioSource>();
        var costs = new List<double>();
        var (fewest, most, silent) = (int.MaxValue, 0, 0);
        AudioMixer.SamplesMixed = heard => silent += heard.Span.ContainsAnyExcept(0) ? 0 : 1;
        for (int i = 0; i < minutes * Minute / FrameLength; i++)
        {
            while (fires.Count < Voices && GameLogic.Instance?.vehicle is { } car)
            {
                fires.Add(SoundManager.Instance!.Play3D(SoundManager.eSoundClip3D.fx_Game_Fire_Big_01,
                    car.Node.Position, dontDestroy: true)!);
                (fires[^1].Node.Parent, fires[^1].Volume, fires[^1].Pitch) = (car.Node, 0.02f, 0.7f + 0.02f * fires.Count);
            }
            Frame(pilot);
            costs.Add(AudioMixer.MixTime.TotalMilliseconds);
            (fewest, most) = (Math.Min(fewest, AudioMixer.PlayingVoices), Math.Max(most, AudioMixer.PlayingVoices));
        }
        costs.Sort();
        Console.WriteLine($"{minutes} minutes, {GameLogic.Instance!.vehicle!.Node.Position.Z / 1000:0.0} km: "
            + $"{fewest} to {most} voices, {AudioMixer.Dropped} dropped, {silent} silent frames; "
            + $"mixing {FrameLength * 1000:0.0} ms took {costs[costs.Count / 2]:0.00} ms, "
            + $"{costs[costs.Count * 999 / 1000]:0.00} ms once in a thousand, {costs[^1]:0.00} ms at worst");
        return AudioMixer.Dropped + silent == 0 && fewest >= Voices ? 0 : 1;
    }

    private static Take Record(Predicate<string> isHeard)
    {
        var pilot = Start();
        // Started before the drive, the log would also hold its first seconds.
        using var log = new SoundLog(name => isHeard(SoundFamily.Of(name).Name));
        int most = 0;
        for (int i = 0; i < Minute / FrameLength; i++)
        {
            Frame(pilot);
            most = Math.Max(most, AudioMixer.PlayingVoices);
        }
        int[] starts = [.. log.Starts.Where(static start => start.At > 0).Select(static start => (int)(start.At * 10))];
        return new Take(log.Ears(), starts, most, GameLogic.Instance!.vehicle!.Node.Position);
    }

    /// <summary>Starts the same drive each time, and returns once it is under way.</summary>
    private static Autopilot Start()
    {
        World.Current.Clear();
        World.Reset();
        Scenes.Reset();
        Clock.Reset();
        Input.Reset();
        Settings.Close();
        Rng.Game.Seed(5);
        Rng.Effects.Seed(6);
        AudioMixer.Open(AudioOutput.Memory, Tape.Rate);
        HerdScene.StartRun(new Helper(), static () =>
        {
            foreach (var chapter in (eTier[])[eTier.tier1, eTier.tier2, eTier.tier3, eTier.tier4]) User.ActualMissionLevel[chapter] = 20;
            (CGame.ActualTier, CGame.ActualLevelId) = (eTier.tier4, 20);
            User.AddWeapon(ePartType.weapon_minigun);
            User.SelectedWeapon = ePartType.weapon_minigun;
            User.AddAmmo(ePartType.weapon_minigun, 99_999);
        });
        // This pilot rams everything, which is louder than driving well.
        var pilot = new Autopilot
        {
            Worth = static thing => MathF.Abs(Autopilot.UsualWorth(thing)) is > 2 and var worth ? worth / 25 : 1.5f
        };
        for (int i = 0; i < LeadIn / FrameLength; i++) Frame(pilot);
        return pilot;
    }

    private static void Frame(Autopilot pilot)
    {
        pilot.Step();
        GameLoop.Frame(FrameLength);
    }

    /// <summary>Keeps the run from ending, and puts something loud in the car's way every second.</summary>
    private sealed class Helper : Component, IStep
    {
        private static readonly RoadObject.eRoadObjectType[] loud =
            [zombie_striker, barrel, zombie_jumper, roadblock_brick, zombie_fat, barrel, roadblock_car, zombie_striker, explodable_car];

        private int placed;

        protected override void OnFirstFrame() => Every(LeadIn, 1, () =>
        {
            if (GameLogic.Instance is not { vehicle: { } car, roadObjectGenerator: { } road }) return;
            road.SpawnRoadObject(loud[placed++ % loud.Length], car.Node.Position with { Y = 0 } + V3.forward * 220,
                Quaternion.Identity, false, false);
            if (placed % 60 == 35) car.vehiclePhysics.StartBeastMode(forceMode: true);
        });

        public void Step()
        {
            if (GameLogic.Instance?.vehicle is not { } car) return;
            car._actualFuel = 50;
            car._actualArmor = 1000;
        }
    }
}
