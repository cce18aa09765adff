using System.Numerics;
using System.Text.Json.Nodes;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>A real run by a new player, on a road with one kind of zombie and nothing else.</summary>
internal static class HerdScene
{
    public static void Build(RoadObject.eRoadObjectType kind, float gap, float speed = 0) => StartRun(new Herd(kind, gap, speed));

    /// <summary>Starts the first stage with a component that decides what stands on its road.</summary>
    /// <param name="prepare">Changes the player before the run is built.</param>
    public static void StartRun(Component director, Action? prepare = null)
    {
        GameDatas.SetDefaultTexts(type => BalanceTexts.Read(type.ToString()));
        Localization.OpenTexts = Languages.Read;
        ContentPainters.Register();
        Boot.Start();
        GameScenes.Register();
        User.OnLoggedIn(new ResponseMsg(7, new JsonObject
        {
            ["bal"] = new JsonObject(ServerBalances.BuiltIn()
                .Select(table => KeyValuePair.Create<string, JsonNode?>(table.Key, table.Value))),
        }, 0, 0));
        (User.IsAvatarSet, User.Age) = (true, 30);
        Lessons.LeaveOnly();
        (CGame.ActualTier, CGame.ActualLevelId) = (eTier.tier1, 1);
        prepare?.Invoke();
        var herd = new Node("Herd");
        World.Current.KeepAcrossScenes(herd);
        herd.Add(director);
        Scenes.Load((int)CGame.eLevel.Mission);
    }

    /// <summary>Returns passed objects to their pools, which the spawner does not do when it lays no patterns.</summary>
    public static void TakeBackPassed(RoadObjectGenerator road, float z)
    {
        var placed = road.GetActiveRoadObjects();
        for (int i = placed.Count - 1; i >= 0; i--)
        {
            if (placed[i].zPos > z - 20) continue;
            placed[i].Deactivate();
            placed.RemoveAt(i);
        }
        DeadBodyPool.Instance?.UpdatePool(z);
    }

    /// <summary>Spawns zombies on the road ahead, and returns them to their pool behind the car.</summary>
    private sealed class Herd(RoadObject.eRoadObjectType kind, float gap, float speed) : Component, IStep
    {
        private readonly Rng random = new(3);
        private float next = 130;

        public void Step()
        {
            if (GameLogic.Instance is not { vehicle: { } car } run || RoadObjectGenerator.Instance is not { } road) return;
            if (road.GenerateDistance != 0)
            {
                road.DeactivateAllObjects();
                road.GenerateDistance = 0;
            }
            if (speed > 0 && run.State == GameLogic.eState.inprogress) car.vehiclePhysics.currentSpeed = speed;
            car._actualFuel = car._actualArmor = 50;
            float z = car.Node.Position.Z;
            TakeBackPassed(road, z);
            for (; next < z + 250; next += gap * random.Range(0.6f, 1.4f)) Place(road);
        }

        private void Place(RoadObjectGenerator road)
        {
            float x = kind switch
            {
                RoadObject.eRoadObjectType.zombie_jumper => random.Chance(0.5f) ? -5 : 5,
                RoadObject.eRoadObjectType.zombie_normal => random.Range(-4f, 4f),
                _ => random.Range(-1f, 1f),
            };
            road.SpawnRoadObject(kind, new Vector3(x, 0, next), Angles.ToRotation(0, 180, 0),
                isFixedRotation: kind == RoadObject.eRoadObjectType.zombie_fat, loadTargetMarker: false);
        }
    }
}
