/*
 * Starts a real run and plays a timed list of acts on it. The two public methods only differ in
 * their lists, which the private Build hands to a Director on a node that outlives scene changes.
 * The Director waits until a run with a vehicle is in progress, then calls each act once with
 * both.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>The game itself, with something for the car to do every few seconds: jumps, crashes, blasts, beast mode and an end.</summary>
internal static class StuntScene
{
    /// <summary>
    /// Acts must be listed by rising time, because the Director looks only at the next one: an
    /// early act behind a late one would wait for it.
    /// </summary>
    private record struct Act(float At, Action<GameLogic, Vehicle> Do);

    public static void Build() => Build(
    [
        new(0, static (run, _) => run.roadObjectGenerator!.DeactivateAllObjects()),
        new(0.5f, static (run, car) => Place(run, car, ramp, 80)),
        new(5, static (run, car) => Place(run, car, roadblock_car, 70)),
        new(8, static (run, car) => Place(run, car, barrel, 70)),
        new(11, static (run, car) => Place(run, car, roadblock_brick, 70)),
        new(14, static (_, car) => car.vehiclePhysics.StartBeastMode(forceMode: true)),
        new(16, static (run, car) => Place(run, car, ramp, 160)),
        new(22, static (run, _) => run.AddArmor(-1000)),
    ]);

    /// <summary>Every second another effect on an empty road: first those of the vehicle, then all kinds in their order.</summary>
    public static void BuildEffects() => Build(
    [
        new(0, static (run, _) =>
        {
            run.roadObjectGenerator!.DeactivateAllObjects();
            // Clearing alone would only remove what is there now. The nine vehicle effects that
            // follow take seconds 1 to 9, which is why the particles start at 10.
            run.roadObjectGenerator.GenerateDistance = 0;
        }),
        .. ((Action<Vehicle>[])
        [
            static car => car.vehicleEffects!.PlayPowerupEffect(powerup_fuel),
            static car => car.vehicleEffects!.PlayPowerupEffect(powerup_repairkit),
            static car => car.vehicleEffects!.PlayBarrierHitParticle(InFront(car, 3)),
            static car => car.vehicleEffects!.PlayCarHitParticle(InFront(car, 3)),
            static car => car.vehicleEffects!.PlayCrusherHitParticle(),
            static car => car.vehicleEffects!.StopCrusherHitParticle(),
            static car => car.vehicleEffects!.SetEngineSmoke(true),
            static car => car.vehicleEffects!.EmitSkidMarks(true),
            static car => car.vehicleEffects!.SetEngineSmoke(false),
        ]).Select(static (play, i) => new Act(1 + i, (_, car) => play(car))),
        .. Enum.GetValues<eParticle>().Select(static (kind, i) =>
            new Act(10 + i, (_, car) => ParticleManager.Instance!.MakeParticle(kind, InFront(car, 8), Quaternion.Identity))),
    ]);

    /// <summary>
    /// Ahead means along the world's Z axis, whichever way the car is turned.
    /// </summary>
    private static Vector3 InFront(Vehicle car, float metres) => car.Node.Position + new Vector3(0, 0.6f, metres);

    private static void Build(Act[] acts)
    {
        QuickStart.StartGameInRun();
        var director = new Node("Director");
        World.Current.KeepAcrossScenes(director);
        director.Add(new Director(acts));
    }

    /// <summary>
    /// Reads the car's position when the act runs, so the distance counts from there, in the car's
    /// current lane position and at height 0.
    /// </summary>
    private static void Place(GameLogic run, Vehicle car, RoadObject.eRoadObjectType type, float ahead) =>
        run.roadObjectGenerator!.SpawnRoadObject(type, new Vector3(car.Node.Position.X, 0, car.Node.Position.Z + ahead),
            Quaternion.Identity, false, false);

    /// <param name="acts">Seconds after the player got the wheel, and what happens then.</param>
    private sealed class Director(Act[] acts) : Component, IStep
    {
        /// <summary>
        /// Grows only while the run is in progress, so loading doesn't use up any acts.
        /// </summary>
        private float time;
        private int next;

        public void Step()
        {
            // After the last act this returns early too, so the tank is no longer refilled and the
            // run can end by itself.
            if (GameLogic.Instance is not { State: GameLogic.eState.inprogress, vehicle: { } car } run || next >= acts.Length) return;
            // Keeps the tank filled, so that the run doesn't end early.
            car._actualFuel = 50;
            // The loop lets a long frame catch up in order: a first step of 0.6 s runs the acts at
            // 0 and 0.5.
            time += Clock.Delta;
            while (next < acts.Length && time >= acts[next].At) acts[next++].Do(run, car);
        }
    }
}
