using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>The game itself, with something for the car to do every few seconds: jumps, crashes, blasts, beast mode and an end.</summary>
internal static class StuntScene
{
    public static void Build()
    {
        Roadrot.Program.StartGame();
        var director = new Node("Director");
        World.Current.KeepAcrossScenes(director);
        director.Add<Director>();
    }

    private sealed class Director : Component, IStep
    {
        /// <summary>Seconds after the player got the wheel, and what happens then.</summary>
        private static readonly (float At, Action<GameLogic, Vehicle> Do)[] acts =
        [
            (0, static (run, _) => run.roadObjectGenerator!.DeactivateAllObjects()),
            (0.5f, static (run, car) => Place(run, car, ramp, 80)),
            (5, static (run, car) => Place(run, car, roadblock_car, 70)),
            (8, static (run, car) => Place(run, car, barrel, 70)),
            (11, static (run, car) => Place(run, car, roadblock_brick, 70)),
            (14, static (_, car) => car.vehiclePhysics.StartBeastMode(forceMode: true)),
            (16, static (run, car) => Place(run, car, ramp, 160)),
            (22, static (run, _) => run.AddArmor(-1000)),
        ];

        private float time;
        private int next;

        public void Step()
        {
            if (GameLogic.Instance is not { State: GameLogic.eState.inprogress, vehicle: { } car } run || next >= acts.Length) return;
            // A duty of the player's, so that nothing else ends the run.
            car._actualFuel = 50;
            time += Clock.Delta;
            while (next < acts.Length && time >= acts[next].At) acts[next++].Do(run, car);
        }

        private static void Place(GameLogic run, Vehicle car, RoadObject.eRoadObjectType type, float ahead) =>
            run.roadObjectGenerator!.SpawnRoadObject(type, new Vector3(car.Node.Position.X, 0, car.Node.Position.Z + ahead), Quaternion.Identity, false, false);
    }
}
