using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>
/// Real runs in which the car meets chosen zombies again and again, so that all their actions can be seen without waiting for chance.
/// The first are placed five seconds after the start. Nobody steers.
/// </summary>
public static class MeetingScenes
{
    /// <param name="X">To the right of the car.</param>
    /// <param name="RunsFrom">The distance at which it starts to run at the car; 0 to stand still.</param>
    /// <param name="Yaw">Where a crusher looks, and leaps.</param>
    private sealed record Actor(RoadObject.eRoadObjectType Type, float X, float Ahead, float RunsFrom = 0, float Yaw = 180);

    /// <param name="Every">Seconds until they are placed anew.</param>
    private sealed record Meeting(
        string Name, float Every, Actor[] Cast, float Speed = 80, bool Gore = true, bool HasTools = false, bool RunsDry = false);

    private const float Begin = 5;

    /// <summary>In the middle, on each corner, and then three at once.</summary>
    private static readonly Actor[] row =
    [
        new(zombie_normal, 0, 80), new(zombie_normal, 1.1f, 168), new(zombie_normal, -1.1f, 256),
        new(zombie_normal, -1, 340), new(zombie_normal, 0.1f, 343), new(zombie_normal, 1.1f, 341),
    ];

    /// <summary>Two for the saws, and two for the grinder.</summary>
    private static readonly Actor[] fodder =
        [new(zombie_normal, 1.8f, 80), new(zombie_normal, -1.8f, 240), new(zombie_normal, 0, 300), new(zombie_normal, 0.3f, 312)];

    private static readonly Meeting[] meetings =
    [
        new("hits", 6, row),
        new("hits-slow", 6, [.. row.Select(static actor => actor with { Ahead = actor.Ahead * 3 / 8 })], Speed: 30),
        new("hits-green", 6, row, Gore: false),
        new("tools", 11, fodder, HasTools: true),
        new("tools-green", 11, fodder, Gore: false, HasTools: true),
        new("chase", 9, [new(zombie_normal, 7, 120, 110), new(zombie_normal, -6, 135, 110), new(zombie_normal, 4, 150, 110),
            new(zombie_normal, -2, 200, 19)]),
        new("feast", 1000, [], RunsDry: true),
        new("grabbers", 1000, [new(zombie_jumper, -7, 70), new(zombie_jumper, 7, 110)]),
        new("scrape", 6, [new(zombie_jumper, 7, 70), new(roadblock_car, 2.35f, 220), new(zombie_jumper, 0, 340)]),
        new("crushers", 7, [new(zombie_fat, -8, 120, Yaw: 90), new(zombie_fat, 8.4f, 300, Yaw: 225)]),
        new("strikers", 6, [new(zombie_striker, 3.5f, 150), new(zombie_striker, 0, 330)]),
        new("kinds", 3, [new(zombie_normal, -6, 100), new(zombie_jumper, -2.5f, 100), new(zombie_striker, 3, 125),
            new(zombie_fat, 7, 100)]),
        new("blasts", 6, [new(barrel, 0, 120), new(landmine, 0, 330),
            .. Enumerable.Range(0, 8).Select(static i => new Actor(zombie_normal, i % 4 * 3.4f - 5, 135 + 4 * i))]),
    ];

    public static IEnumerable<(string Name, Action Build)> All =>
        meetings.Select(static meeting => ("meet-" + meeting.Name, (Action)(() => Build(meeting))));

    private static void Build(Meeting meeting) => HerdScene.StartRun(new Director(meeting), () => Equip(meeting));

    /// <summary>For callers that start the run themselves: equips the player, and returns the component that directs the meeting.</summary>
    public static Component Direct(string name)
    {
        var meeting = meetings.First(known => known.Name == name);
        Equip(meeting);
        return new Director(meeting);
    }

    private static void Equip(Meeting meeting)
    {
        User.IsGoreModeEnabled = meeting.Gore;
        if (!meeting.HasTools) return;
        User.AddVehicle(eVehicle.dodge);
        User.SelectedVehicle = eVehicle.dodge;
    }

    private sealed class Director(Meeting meeting) : Component, IStep
    {
        private readonly RoadObject?[] placed = new RoadObject?[meeting.Cast.Length];
        private double next = Clock.Time + Begin;
        private bool hasBegun;

        public void Step()
        {
            if (GameLogic.Instance is not { vehicle: { } car } run || RoadObjectGenerator.Instance is not { } road) return;
            if (road.GenerateDistance != 0) Prepare(road, car);
            if (run.State != GameLogic.eState.inprogress) return;
            car.vehiclePhysics.isInputEnabled = false;
            if (!hasBegun) car.Node.Position = car.Node.Position with { X = 0 };
            car.vehiclePhysics.currentSpeed = meeting.Speed;
            car._actualArmor = car.maxArmor;
            car._actualFuel = hasBegun && meeting.RunsDry ? 0 : car.maxFuel;
            HerdScene.TakeBackPassed(road, car.Node.Position.Z);
            if (Clock.Time >= next) Place(road, car.Node.Position with { Y = 0 });
            for (int i = 0; i < placed.Length; i++)
                if (placed[i] is RoadObject_ZombieNormal zombie && zombie.zPos - car.Node.Position.Z < meeting.Cast[i].RunsFrom &&
                    meeting.Cast[i].RunsFrom > 0)
                {
                    zombie.StartAttack();
                    placed[i] = null;
                }
        }

        private void Prepare(RoadObjectGenerator road, Vehicle car)
        {
            road.DeactivateAllObjects();
            road.GenerateDistance = 0;
            car.vehiclePhysics.SetMaxSpeed(meeting.Speed);
            if (!meeting.HasTools) return;
            Fit<Slicer>(car, car.sides);
            car.vehicleModel.meatGrinder = Fit<MeatGrinder>(car, car.frontBumpers);
        }

        /// <summary>Tries the parts on, one after the other, until one of them has the tool.</summary>
        private static T Fit<T>(Vehicle car, List<Part> parts) where T : Component
        {
            foreach (var part in parts)
            {
                car.vehicleModel.SetUpPart(part, animate: false);
                if (car.Node.GetBelow<T>() is { } tool) return tool;
            }
            throw new InvalidOperationException($"No part of the {car.vType} has a {typeof(T).Name}");
        }

        private void Place(RoadObjectGenerator road, Vector3 car)
        {
            (next, hasBegun) = (next + meeting.Every, true);
            for (int i = 0; i < placed.Length; i++)
            {
                var actor = meeting.Cast[i];
                placed[i] = road.SpawnRoadObject(actor.Type, car + new Vector3(actor.X, 0, actor.Ahead), Angles.ToRotation(0, actor.Yaw, 0),
                    isFixedRotation: true, loadTargetMarker: false);
                if (placed[i] is RoadObject_ZombieNormal { type: zombie_normal } zombie) (zombie.willAttack, zombie.speed) = (false, 0);
            }
        }
    }
}
