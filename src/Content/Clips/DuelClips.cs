using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Content.PathClip;

namespace Sorvik.Content;

/// <summary>
/// The cut scenes of a duel. Before it, both cars face the camera and spin their wheels in the sand, the player's on the left, then race
/// off. After it, the winner slides to a stop in front of the camera while the loser limps in behind.
/// </summary>
internal static class DuelClips
{
    /// <summary>The versus screen covers the scene until Start.</summary>
    private const float Start = 6, IntroLength = 8.5f, OutroLength = 4.5f;

    /// <summary>When the wheels begin to spin, how often each driver stabs at the throttle, and how much later the rival does.</summary>
    private const float Burnout = 0.3f, StabEvery = 1.3f, RivalLate = 0.6f;

    private const float Lane = 2, Acceleration = 9;
    private static readonly Vector3 stage = new(0, 0, -35);

    public static void AddToCamera(AnimationPlayer rig) => rig
        .Add("pvpanim", Shot(IntroLength, IntroView))
        .Add("pvpanimW", Shot(OutroLength, static time => OutroView(time, side: 1)))
        .Add("pvpanimE", Shot(OutroLength, static time => OutroView(time, side: -1)));

    /// <summary>Every vehicle may be the player's or the rival's.</summary>
    public static void AddToVehicle(Node vehicle)
    {
        vehicle.Add<VehicleAnimation>();
        vehicle.Add(new AnimationPlayer { Enabled = false })
            .Add("vehicleanimp1", new CarClip(IntroLength, Leader, (Start, static car => car.MutePVPEngineP1())))
            .Add("vehicleanimp2",
                new CarClip(IntroLength, Follower, (Start, static car => car.MutePVPEngineP2()), Stall(IntroLength - 0.4f)))
            .Add("vehicleanimpW1", new CarClip(OutroLength, static time => Winner(time, side: 1), Stall(OutroLength - 0.6f)))
            .Add("vehicleanimpW2", new CarClip(OutroLength, static time => Loser(time, side: -1)))
            .Add("vehicleanimpE1", new CarClip(OutroLength, static time => Loser(time, side: 1)))
            .Add("vehicleanimpE2", new CarClip(OutroLength, static time => Winner(time, side: -1), Stall(OutroLength - 0.6f)));

        static (float, Action<VehicleAnimation>) Stall(float time) => (time, static car => car.StopVehicleSound());
    }

    /// <param name="Rolled">Metres that the treads have turned; more than the car has moved while they spin.</param>
    private readonly record struct CarPose(
        Vector3 Place, Quaternion Turn, float Rolled, float Steer, bool Sand = false, bool Flame = false, bool Smoke = false);

    /// <summary>Moves a car and drives its <see cref="VehicleAnimation"/>.</summary>
    private sealed class CarClip(float length, Func<float, CarPose> poseAt, params (float Time, Action<VehicleAnimation> Call)[] events)
        : Clip(length, loops: false)
    {
        private const float DegreesPerMetre = 150;

        protected override void Apply(AnimationPlayer player, float time, float share)
        {
            var pose = poseAt(time);
            player.Node.Place(pose.Place, pose.Turn);
            if (player.Node.Get<VehicleAnimation>() is not { } car) return;
            (car.wheelsRotationX, car.frontwheelsRotationY) = (pose.Rolled * DegreesPerMetre, pose.Steer);
            (car.useWheelSmoke, car.useShiftFlame, car.useEngineSmoke) = (pose.Sand, pose.Flame, pose.Smoke);
        }

        protected override void CallEvents(AnimationPlayer player, float after, float upTo)
        {
            foreach (var (time, call) in events)
                if (time > after && time <= upTo && player.Node.Get<VehicleAnimation>() is { } car) call(car);
        }
    }

    // ---- intro ----

    /// <summary>
    /// The shots in order: both cars under the versus card, the player's rear wheel, the rival's, both from the front, the start.
    /// </summary>
    private static (Vector3, Vector3) IntroView(float time)
    {
        const float FirstCut = 1.3f, SecondCut = 2.6f, ThirdCut = 3.9f;
        var middle = stage + new Vector3(0, 0.9f, 0);
        if (time < FirstCut) return (Around(stage, -8 + 6 * time, 9.5f - time, 1.3f), middle);
        if (time < ThirdCut)
        {
            var (side, since) = time < SecondCut ? (1, time - FirstCut) : (-1, time - SecondCut);
            var wheel = stage + new Vector3(side * (Lane + 0.5f), 0, -0.6f);
            return (Around(wheel, side * (52 + 16 * since), 4.4f, 0.7f), wheel + new Vector3(0, 0.75f, 0));
        }
        if (time < Start) return (Around(stage, 0, 10.5f - 3.2f * Glide(time, ThirdCut, Start), 0.7f), middle);
        // Cut to the curb beside the cars; from there the camera rises to its racing position.
        var car = Leader(time).Place;
        float risen = Glide(time, Start + 0.5f, IntroLength);
        return (Vector3.Lerp(stage + new Vector3(6.5f, 1.6f, -5), car + new Vector3(0, 4.5f, -9), risen),
            car + new Vector3(-Lane * (1 - risen), 0.8f, 8 * risen));
    }

    private static CarPose Leader(float time)
    {
        float driven = Math.Max(0, time - Start), over = Glide(time, Start + 1.2f, IntroLength), way = Acceleration / 2 * driven * driven;
        return new CarPose(stage + new Vector3(Lane * (1 - over), 0, way),
            Angles.ToRotation(Squat(time), Wag(time, 0) - 7 * MathF.Sin(over * MathF.PI), Rev(time, 0)),
            Spun(time) + way, -12 * MathF.Sin(over * MathF.Tau) - 3 * Wag(time, 0), Sand: time is > Burnout and < Start + 1.4f,
                Bangs(time, 0));
    }

    /// <summary>The rival's car: its tail breaks out, and it stays behind the camera to leave the road to the player.</summary>
    private static CarPose Follower(float time)
    {
        float spun = Glide(time, Start + 0.1f, IntroLength);
        return new CarPose(stage + new Vector3(-Lane - 2.5f * spun * spun, 0, 11 * spun),
            Angles.ToRotation(Squat(time), Wag(time, RivalLate) - 50 * spun * spun, Rev(time, RivalLate)),
            Spun(time) + 11 * spun, 30 * spun - 3 * Wag(time, RivalLate), Sand: time is > Burnout and < IntroLength - 0.5f,
            Bangs(time, RivalLate));
    }

    /// <summary>How many metres the tyres have slipped since the burnout began.</summary>
    private static float Spun(float time) => 9 * Math.Max(0, Math.Min(time, Start + 1) - Burnout);

    /// <summary>The strength of a stab at the throttle, from 0 to 1. The two drivers take turns.</summary>
    private static float Stab(float time, float late) =>
        MathF.Pow(Math.Max(0, MathF.Sin((time - late) * MathF.Tau / StabEvery)), 3) * (1 - Glide(time, Start, Start + 0.3f));

    /// <summary>The flame plays one short burst each time it is activated, so it is toggled while a stab lasts.</summary>
    private static bool Bangs(float time, float late) => time > Burnout && Stab(time, late) > 0.05f && time % 0.18f < 0.13f;

    /// <summary>Degrees of roll: each stab twists the car.</summary>
    private static float Rev(float time, float late) => Stab(time, late) * (1.6f + 0.3f * MathF.Sin(time * 50));

    /// <summary>Degrees of yaw: the tail wanders while the wheels spin.</summary>
    private static float Wag(float time, float late) =>
        2.5f * MathF.Sin((time + 3 * late) * 2.4f) * Glide(time, Burnout, Burnout + 1) * (1 - Glide(time, Start, Start + 0.8f));

    /// <summary>Degrees of pitch: the nose comes up at the start.</summary>
    private static float Squat(float time) => -2.5f * (Glide(time, Start, Start + 0.3f) - Glide(time, Start + 0.5f, Start + 1.6f));

    // ---- outro ----

    private static (Vector3, Vector3) OutroView(float time, int side)
    {
        var stop = Winner(OutroLength, side).Place;
        float near = Glide(time, 0.8f, OutroLength);
        return (Around(stop, side * (22 - 30 * near), 9 - 3.2f * near, 0.9f + 0.7f * near),
            Vector3.Lerp(stop, Winner(time, side).Place, 0.6f) + new Vector3(0, 0.7f, 0));
    }

    private static CarPose Winner(float time, int side)
    {
        const float Stopped = 1.8f;
        float left = 1 - Math.Min(1, time / Stopped), slid = Glide(time, 0.5f, Stopped);
        // The car leans out of the slide, and rocks back once it has stopped.
        float lean = 4 * Glide(time, 0.5f, 1.2f)
            * (time < Stopped ? 1 : MathF.Exp(-4 * (time - Stopped)) * MathF.Cos(11 * (time - Stopped)));
        return new CarPose(stage + new Vector3(side * Lane * (1 - 0.5f * slid), 0, 4 - 30 * left * left),
            Angles.ToRotation(0, -side * 52 * slid, -side * lean), -30 * left * left, side * 28 * slid,
            Sand: time is > 0.1f and < Stopped, Flame: time is > Stopped + 0.4f and < Stopped + 1.8f && time % 0.35f < 0.2f);
    }

    private static CarPose Loser(float time, int side)
    {
        float left = 1 - time / OutroLength, cough = MathF.Sin(time * 9) * left;
        return new CarPose(stage + new Vector3(side * (Lane + 2 * (1 - left)), 0, -6 - 26 * left * left),
            Angles.ToRotation(cough, side * 12 * (1 - left), 0), -26 * left * left, side * 10, Smoke: true);
    }
}
