using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Content.PathClip;

namespace Sorvik.Content;

/// <summary>
/// What is shown around a duel. Before it both cars stand nose to the camera with their engines racing, the player's on the left of
/// the picture, and then tear off. After it the winner slides to a stop before the camera while the loser limps in behind.
/// </summary>
internal static class DuelClips
{
    /// <summary>Until the start the screen with both names lies over the picture.</summary>
    private const float Start = 6, IntroLength = 8.5f, OutroLength = 4.5f;

    private const float Lane = 2, Acceleration = 9;
    private static readonly Vector3 stage = new(0, 0, -35);

    public static void AddToCamera(AnimationPlayer rig) => rig
        .Add("pvpanim", Shot(IntroLength, IntroView))
        .Add("pvpanimW", Shot(OutroLength, static time => OutroView(time, side: 1)))
        .Add("pvpanimE", Shot(OutroLength, static time => OutroView(time, side: -1)));

    /// <summary>Every vehicle may be the player's or the rival's.</summary>
    public static void AddToVehicle(Node vehicle) => vehicle.Add(new AnimationPlayer { Enabled = false })
        .Add("vehicleanimp1", new PathClip(IntroLength, Leader))
        .Add("vehicleanimp2", new PathClip(IntroLength, Follower))
        .Add("vehicleanimpW1", new PathClip(OutroLength, static time => Winner(time, side: 1)))
        .Add("vehicleanimpW2", new PathClip(OutroLength, static time => Loser(time, side: -1)))
        .Add("vehicleanimpE1", new PathClip(OutroLength, static time => Loser(time, side: 1)))
        .Add("vehicleanimpE2", new PathClip(OutroLength, static time => Winner(time, side: -1)));

    // ---- before ----

    private static (Vector3, Vector3) IntroView(float time)
    {
        if (time < Start) return (Around(stage, 14 - 28 * time / Start, 11 - 2 * time / Start, 1.1f), stage + new Vector3(0, 0.8f, 0));
        // A cut to the kerb behind them; from there it rises to where it follows a race.
        var car = Leader(time).Place;
        float risen = Glide(time, Start + 0.5f, IntroLength);
        return (Vector3.Lerp(stage + new Vector3(5, 0.9f, -7), car + new Vector3(0, 4.5f, -9), risen),
            car + new Vector3(-Lane * (1 - risen), 0.8f, 8 * risen));
    }

    private static (Vector3 Place, Quaternion Turn) Leader(float time)
    {
        float driven = Math.Max(0, time - Start), over = Glide(time, Start + 1.2f, IntroLength);
        return (stage + new Vector3(Lane * (1 - over), 0, Acceleration / 2 * driven * driven),
            Angles.ToRotation(Squat(time), -7 * MathF.Sin(over * MathF.PI), Rev(time, 0)));
    }

    /// <summary>Its tail breaks out, and it stays behind the camera: the road belongs to the player.</summary>
    private static (Vector3, Quaternion) Follower(float time)
    {
        float spun = Glide(time, Start + 0.1f, IntroLength);
        return (stage + new Vector3(-Lane - 2.5f * spun * spun, 0, 11 * spun),
            Angles.ToRotation(Squat(time), -50 * spun * spun, Rev(time, 0.8f)));
    }

    /// <summary>Degrees of roll: each stab at the throttle twists the car, the two taking turns.</summary>
    private static float Rev(float time, float late)
    {
        float stab = MathF.Pow(Math.Max(0, MathF.Sin((time - late) * MathF.Tau / 1.6f)), 3);
        return stab * (1.3f + 0.3f * MathF.Sin(time * 50)) * (1 - Glide(time, Start, Start + 0.3f));
    }

    /// <summary>Degrees of pitch: the nose comes up at the start.</summary>
    private static float Squat(float time) => -2.5f * (Glide(time, Start, Start + 0.3f) - Glide(time, Start + 0.5f, Start + 1.6f));

    // ---- after ----

    private static (Vector3, Vector3) OutroView(float time, int side)
    {
        var stop = Winner(OutroLength, side).Place;
        float near = Glide(time, 0.8f, OutroLength);
        return (Around(stop, side * (22 - 30 * near), 9 - 3.2f * near, 0.9f + 0.7f * near),
            Vector3.Lerp(stop, Winner(time, side).Place, 0.6f) + new Vector3(0, 0.7f, 0));
    }

    private static (Vector3 Place, Quaternion Turn) Winner(float time, int side)
    {
        const float Stopped = 1.8f;
        float left = 1 - Math.Min(1, time / Stopped), slid = Glide(time, 0.5f, Stopped);
        // It leans out of the slide, and rocks back when it stands.
        float lean = 4 * Glide(time, 0.5f, 1.2f)
            * (time < Stopped ? 1 : MathF.Exp(-4 * (time - Stopped)) * MathF.Cos(11 * (time - Stopped)));
        return (stage + new Vector3(side * Lane * (1 - 0.5f * slid), 0, 4 - 30 * left * left),
            Angles.ToRotation(0, -side * 52 * slid, -side * lean));
    }

    private static (Vector3, Quaternion) Loser(float time, int side)
    {
        float left = 1 - time / OutroLength, cough = MathF.Sin(time * 9) * left;
        return (stage + new Vector3(side * (Lane + 2 * (1 - left)), 0, -6 - 26 * left * left),
            Angles.ToRotation(cough, side * 12 * (1 - left), 0));
    }
}
