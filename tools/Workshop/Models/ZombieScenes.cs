/*
 * Shows zombies in three settings on the empty road: hanging on cars, under mission signs and as a
 * crowd at night. Each scene lays the road, registers the templates it needs if they are missing,
 * sets a fixed camera and then fills the view. Riders hands the attaching to Hang, which puts a
 * figure on a point of the car and starts its clip part of the way in. Looks and places come from
 * seeded random numbers, so a scene can be compared from run to run.
 */
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>Zombies and the car: how they hang on it.</summary>
internal static class ZombieScenes
{
    /// <summary>One on the bonnet and two grabbers at the doors, in four moments of their clips.</summary>
    public static void Riders()
    {
        RoadScene.AddRoad();
        // One car's template stands for all of them here, as Register is expected to bring in the
        // other three too.
        if (!Templates.Has("Vehicle_musclecar")) VehicleTemplates.Register();
        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(-9, 6.5f, 29) };
        camera.LookAt(new Vector3(0, 0.6f, 19));
        camera.Add(new Camera { FieldOfView = 48, Far = 300, PostEffects = new PostEffects { SpeedBlur = 0 } });
        // The index is also the moment of the clip, so a fifth car would start at the clip's full
        // length.
        eVehicle[] cars = [eVehicle.musclecar, eVehicle.buggy, eVehicle.pickup, eVehicle.hotrod];
        for (int i = 0; i < cars.Length; i++)
        {
            var look = VehicleTemplates.Show(cars[i]);
            // Two to a row: the cars stand at x -2.7 and 2.8, the first pair at z 22, the second
            // at 15.
            look.Node.Position = new Vector3(i % 2 * 5.5f - 2.7f, 0, 22 - i / 2 * 7);
            // The rider on the bonnet is turned by 180 degrees from its connection point, while
            // the grabbers keep the direction of their slots.
            Hang(look.ZombieConnectionPoint, FigureKind.Normal, "hanging_02", 180, i);
            // Only the last car's grabbers play the pulling clip.
            foreach (var slot in look.ZombieSlots) Hang(slot, FigureKind.Grabber, i == 3 ? "Pulling" : "Hanging", 0, i);
        }
    }

    /// <summary>The markers that missions hang over zombies, where a crusher will land, and somebody's meal.</summary>
    public static void Signs()
    {
        RoadScene.AddRoad();
        if (!Templates.Has("ZombieMarker")) ZombieTemplates.Register();
        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, 5.3f, 0), LocalEuler = new Vector3(14, 0, 0) };
        camera.Add(new Camera { FieldOfView = 34, Far = 300, PostEffects = new PostEffects { SpeedBlur = 0 } });
        for (int i = 0; i < 2; i++)
        {
            // The callback places the marker as it is created. The two stand at x -4 and -1.
            var marker = Templates.Create("ZombieMarker", null, node => node.Position = new Vector3(i * 3 - 4, 2.4f, 17))!;
            marker.Get<Marker>()!.SetType(i);
            // The marker turns to this node, so the camera has to be made before the loop.
            marker.Get<AlwaysLookAt>()!.target = camera;
        }
        Templates.Create("DeadBody", null, static node => node.Position = new Vector3(-2.5f, 0, 16));
        // Raised 5 cm, so that it does not flicker in one plane with the road.
        ZombieMarkers.AddLanding(new Node("Landing") { Position = new Vector3(3, 0.05f, 20) });
    }

    /// <summary>What the driver sees of a crowd at night.</summary>
    public static void Eyes()
    {
        RoadScene.AddRoad(Looks.NightRain());
        if (!Templates.Has("GreenEye")) ZombieTemplates.Register();
        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, 5.3f, 0), LocalEuler = new Vector3(12, 0, 0) };
        camera.Add(new Camera { FieldOfView = 40, Far = 300, PostEffects = new PostEffects { SpeedBlur = 0 } });
        var random = new Rng(4);
        // One to a row, 3.5 m apart from 16 to 96.5 m, so that none stands inside another. The
        // turn of about 180 degrees makes them face the camera.
        for (int i = 0; i < 24; i++)
        {
            var node = new Node("Zombie")
            {
                Position = new Vector3(random.Range(-7f, 7f), 0, 16 + i * 3.5f),
                LocalEuler = new Vector3(0, random.Range(165f, 195f), 0)
            };
            var figure = node.Add(new Figure(FigureLook.Random(FigureKind.Normal, random)));
            node.Add(FigureClip.PlayerFor(FigureKind.Normal)).Play("walking_" + random.Range(1, 5));
            // The eyes belong to the zombie's node but follow the head, so the figure has to be
            // added first to give them something to hold to.
            Templates.Create("GreenEye", node)!.Get<KeepAttached>()!.target = figure.Attach(FigureBone.Head, "Head");
        }
    }

    /// <summary>
    /// The place is the new node's parent, so the figure moves with the car. The clip must be one
    /// that the player for this kind has, as its entry is used without a check.
    /// </summary>
    private static void Hang(Node place, FigureKind kind, string clip, float yaw, int moment)
    {
        var node = new Node(clip, place) { LocalEuler = new Vector3(0, yaw, 0) };
        // The seed depends on the car alone, so the grabbers on one car look alike and those on
        // the next differ.
        node.Add(new Figure(FigureLook.Random(kind, new Rng(moment + 3))));
        var player = node.Add(FigureClip.PlayerFor(kind));
        // Moments 0 to 3 are quarters of the clip: with a length of 2 s, moment 3 starts at 1.5 s.
        player[clip]!.Time = player.LengthOf(clip) * moment / 4;
        player.Play(clip);
    }
}
