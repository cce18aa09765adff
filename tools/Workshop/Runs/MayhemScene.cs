using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>
/// The greatest load that a run can reach, without end: a real car at full speed, sixty zombies ahead of it, and every two seconds three
/// explosions that throw fifteen more.
/// </summary>
public static class MayhemScene
{
    private const int Standing = 60, Thrown = 15, Explosions = 3;
    private const float Speed = 80, Sight = 180, BlastGap = 2, BlastsAhead = 90;

    public static void Build() => HerdScene.StartRun(new Director());

    public sealed class Director : Component, IStep
    {
        private readonly Rng random = new(3);
        private float nextPlace;
        private double nextBlasts;

        public void Step()
        {
            if (GameLogic.Instance is not { vehicle: { } car } run || RoadObjectGenerator.Instance is not { } road) return;
            if (road.GenerateDistance != 0)
            {
                road.DeactivateAllObjects();
                road.GenerateDistance = 0;
            }
            if (run.State != GameLogic.eState.inprogress) return;
            car.vehiclePhysics.currentSpeed = Speed;
            car._actualFuel = car._actualArmor = 50;
            float z = car.Node.Position.Z;
            HerdScene.TakeBackPassed(road, z);
            for (nextPlace = MathF.Max(nextPlace, z + 30); nextPlace < z + Sight; nextPlace += Sight / Standing)
                Place(road, zombie_normal, nextPlace);
            if (Clock.Time < nextBlasts) return;
            nextBlasts = Clock.Time + BlastGap;
            // Mines rather than barrels, whose blast would leave no zombie standing.
            for (int i = 0; i < Explosions; i++) (Place(road, landmine, z + BlastsAhead + 8 * i) as RoadObject_Landmine)?.Explode();
            for (int i = 0; i < Thrown; i++)
                Place(road, zombie_normal, z + BlastsAhead + i)?.OnExploded(Vector3.Normalize(random.OnSphere() + V3.up + V3.forward), 60,
                    asShoot: false);
        }

        private RoadObject? Place(RoadObjectGenerator road, RoadObject.eRoadObjectType type, float z) =>
            road.SpawnRoadObject(type, new Vector3(random.Range(-8f, 8f), 0, z), Quaternion.Identity,
                isFixedRotation: false, loadTargetMarker: false);
    }
}
