using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The engine of each vehicle: each cylinder's firing sends a pulse through a resonating pipe and muffler, with intake noise on top.
/// The acceleration goes through all gears and ends on a whole crank turn, so that it leads into the top gear's loop.
/// </summary>
public sealed record EngineVoice(
    eVehicle Vehicle, int Cylinders, float Idle, float Redline, float Pipe, float Uneven, float Growl, float[] GearTime, float Length)
{
    private const float LoopSeconds = 8, ShiftSeconds = 0.16f, Join = 0.06f;

    public string Name => $"sounds/engines/{Vehicle}";

    /// <summary>The acceleration, and the loop that follows it without a gap.</summary>
    public (Tape Full, Tape Loop) Accelerate()
    {
        int full = Tape.Length(Length), loop = Tape.Length(LoopSeconds), turns = (int)MathF.Round(Redline * 0.96f / 120 * LoopSeconds);
        float top = turns / LoopSeconds;
        // Both begin with the same cylinder, so the acceleration too must be a whole number of cycles long.
        double cycles = 0;
        for (int i = 0; i < full; i++) cycles += Speed(i / (float)Tape.Rate, top) / Tape.Rate;
        float fit = (float)(Math.Round(cycles) / cycles);

        // The throttle wobbles slightly. Both the wobble and the engine's cycles fit the loop a whole number of times.
        var seamless = Render(LoopSeconds, t => top * (1 + 0.008f * MathF.Sin(MathF.Tau * t * 3 / LoopSeconds)),
            t => 0.93f + 0.07f * MathF.Cos(MathF.Tau * t * 2 / LoopSeconds), around: true);
        var rising = Level(Render(Length, t => Speed(t, top) * fit, Load, around: false));
        int join = Tape.Length(Join);
        for (int i = 0; i < join; i++)
            rising.Samples[full - join
                + i] = float.Lerp(rising.Samples[full - join + i], seamless.Samples[loop - join + i], Tape.Ease((i + 1f) / join));
        var joined = new Tape(Length + LoopSeconds).Add(rising).Add(seamless, Length);
        Loudness.Set(-20, joined);
        return (joined.Cut(0, full).Shape(t => MathF.Min(t / 0.02f, 1)), joined.Cut(full, loop));
    }

    /// <summary>
    /// Evens out the acceleration's loudness, most of the way towards that of its end.
    /// Low revs are quiet and some speeds make the pipe boom; without this the music would drown the car after each crash.
    /// </summary>
    private static Tape Level(Tape rising)
    {
        const float Share = 0.8f;
        float[] moments = Loudness.Moments(rising)[3..^1];
        return rising.Shape(t =>
        {
            // Each loudness value covers the 0.4 s before it, so shift by half of that.
            float at = Math.Clamp((t - 0.2f) * 10, 0, moments.Length - 1.001f);
            return MathF.Pow(10, Share * (moments[^1] - float.Lerp(moments[(int)at], moments[(int)at + 1], at % 1)) / 20);
        });
    }

    public Tape Stop() =>
        Set(Render(1.5f, t => Redline / 120 * 0.5f * MathF.Exp(-t / 0.45f) + 2, t => 0.25f * MathF.Exp(-t / 0.6f), around: false)
            .Swell(0.02f, 0.7f));

    /// <summary>Two revs at a standstill.</summary>
    public Tape Rev(float seconds) => Rev(seconds, Foot);

    /// <summary>The rival's answer: three short stabs, and then it is held near the limit.</summary>
    public Tape Challenge(float seconds) => Rev(seconds, static x =>
        x < 0.45f ? 0.7f * MathF.Abs(MathF.Sin(x / 0.15f * MathF.PI)) : MathF.Min(1.2f, 2.2f * MathF.Sin((x - 0.45f) / 0.55f * MathF.PI)));

    private Tape Rev(float seconds, Func<float, float> foot) => Set(Render(seconds,
        t => Idle / 120 + (Redline - Idle) / 120 * 0.75f * foot(t / seconds), t => 0.3f + 0.7f * foot(t / seconds), around: false)
            .Swell(0.03f, seconds * 0.25f));

    public Tape Idling(float seconds)
    {
        float cycles = MathF.Round(Idle / 120 * seconds) / seconds;
        return Render(seconds, _ => cycles, _ => 0.35f, around: true);
    }

    private static Tape Set(Tape tape)
    {
        Loudness.Set(-20, tape);
        return tape;
    }

    private static float Foot(float x) =>
        x < 0.4f ? MathF.Sin(x / 0.4f * MathF.PI) * 0.6f : MathF.Pow(MathF.Sin((x - 0.4f) / 0.6f * MathF.PI), 0.7f);

    private (int Gear, float Since, float Lasts) GearAt(float t)
    {
        int gear = GearTime.Length - 1;
        while (gear > 0 && t < GearTime[gear]) gear--;
        return (gear, t - GearTime[gear], (gear + 1 < GearTime.Length ? GearTime[gear + 1] : Length) - GearTime[gear]);
    }

    /// <summary>Engine cycles per second. The pull weakens towards the end of a gear, and each new gear starts lower.</summary>
    private float Speed(float t, float top)
    {
        var (gear, since, lasts) = GearAt(t);
        float low = gear == 0 ? Idle / 120 : top * (0.5f + 0.06f * gear), bend = gear == GearTime.Length - 1 ? 5 : 1.7f;
        float pulled = low + (top - low) * (1 - MathF.Exp(-bend * since / lasts)) / (1 - MathF.Exp(-bend));
        return gear == 0 || since > ShiftSeconds ? pulled : float.Lerp(top, pulled, Tape.Ease(since / ShiftSeconds));
    }

    private float Load(float t)
    {
        var (gear, since, _) = GearAt(t);
        return gear == 0
            ? 0.5f + 0.5f * Tape.Ease(t / 0.4f)
            : 1 - 0.65f * MathF.Sin(Math.Clamp(since / (ShiftSeconds * 1.4f), 0, 1) * MathF.PI);
    }

    private Tape Render(float seconds, Func<float, float> cyclesPerSecond, Func<float, float> load, bool around)
    {
        var tape = new Tape(seconds);
        var random = new Rng((long)Vehicle + 7);
        var strengths = new float[Cylinders];
        // Pipes of different length: one side of the engine arrives weaker, which makes the burble below the firing tone.
        for (int i = 0; i < Cylinders; i++) strengths[i] = 1 - Uneven * (i % 2 == 0 ? 0.1f : 0.6f) * random.Range(0.6f, 1f);
        double cycle = 0;
        float pulse = 0, strength = 0, push = 0;
        int fired = -1;
        for (int i = 0; i < tape.Samples.Length; i++)
        {
            float t = i / (float)Tape.Rate, pace = cyclesPerSecond(t), pull = load(t);
            int cylinder = (int)(cycle * Cylinders);
            if (cylinder != fired)
            {
                fired = cylinder;
                strength = strengths[cylinder % Cylinders] * random.Range(0.88f, 1f);
            }
            // The valve opens: pressure jumps up and leaves within a third of the way to the next firing, never faster than gas can.
            float since = (float)(cycle * Cylinders - cylinder) / (pace * Cylinders);
            float gas = MathF.Min(since / 0.0004f, 1) * MathF.Exp(-since / 0.0028f);
            pulse = strength * pull * gas;
            push += 0.02f * (pulse - push);
            tape.Samples[i] = pulse - push + random.Range(-1f, 1f) * (0.05f + 0.3f * gas) * pull * Growl;
            cycle = (cycle + pace / Tape.Rate) % 1;
        }
        return around ? tape.Around(Exhaust) : Exhaust(tape);
    }

    private Tape Exhaust(Tape pulses)
    {
        var body = pulses.Copy().Band(Pipe * 0.9f, 1.4f);
        var chest = pulses.Copy().Band(Pipe * 2.6f, 1.8f);
        return pulses.Pipe(Pipe, 0.55f).Low(2600).Add(body, gain: 1.3f).Add(chest, gain: 0.7f).Drive(1.3f + 0.7f * Growl).High(35);
    }
}

public static class Engines
{
    private static readonly float[] four = [0, 2.4f, 5.4f, 9], five = [0, 2, 4.4f, 7.2f, 10.4f], three = [0, 3, 7];

    /// <summary>The truck that carries the turret.</summary>
    public static readonly EngineVoice Truck = new(eVehicle.apc, 6, 600, 2900, 58, 0.35f, 1, three, 12);

    /// <summary>One for each car that can be driven.</summary>
    public static readonly EngineVoice[] All =
    [
        new(eVehicle.mustang, 8, 850, 5600, 92, 0.8f, 0.8f, four, 13),
        new(eVehicle.musclecar, 8, 780, 5300, 84, 0.95f, 1, four, 13),
        new(eVehicle.camaro, 8, 850, 5900, 98, 0.75f, 0.85f, four, 13),
        new(eVehicle.pickup, 6, 750, 4500, 78, 0.5f, 0.7f, four, 13.5f),
        new(eVehicle.hotrod, 8, 900, 5500, 112, 1, 1, three, 11),
        new(eVehicle.hotrod2, 8, 950, 5900, 118, 0.9f, 1, four, 12.5f),
        new(eVehicle.ferrari, 12, 1000, 7900, 145, 0.15f, 0.5f, five, 14),
        new(eVehicle.pickup2, 8, 700, 4400, 70, 0.7f, 0.9f, four, 13.5f),
        new(eVehicle.dodge, 10, 800, 5800, 90, 0.55f, 0.9f, five, 14),
        new(eVehicle.buggy, 4, 950, 5400, 128, 0.4f, 0.75f, four, 12.5f),
    ];

    public static EngineVoice Of(eVehicle vehicle) => Array.Find(All, voice => voice.Vehicle == vehicle) ?? All[0];

    /// <summary>A short push on the pedal, for the screens.</summary>
    public static Tape Blip(float seconds) => All[0].Rev(seconds);
}
