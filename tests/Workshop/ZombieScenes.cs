/*
 * Builds a still life of four cars in two rows, each with zombies attached to its connection
 * points. Riders sets road, camera and cars, then calls Hang for each rider. The car's index is
 * handed on as the moment, which staggers the clips.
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
        if (!Templates.Has("Vehicle_musclecar")) VehicleTemplates.Register();
        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(-9, 6.5f, 29) };
        camera.LookAt(new Vector3(0, 0.6f, 19));
        camera.Add(new Camera { FieldOfView = 48, Far = 300, Finish = new Finish { SpeedBlur = 0 } });
        eVehicle[] cars = [eVehicle.musclecar, eVehicle.buggy, eVehicle.pickup, eVehicle.hotrod];
        for (int i = 0; i < cars.Length; i++)
        {
            var look = VehicleTemplates.Show(cars[i]);
            // The integer division i / 2 makes the rows: cars 0 to 3 stand at (-2.7, 22), (2.8,
            // 22), (-2.7, 15) and (2.8, 15) in x and z.
            look.Node.Position = new Vector3(i % 2 * 5.5f - 2.7f, 0, 22 - i / 2 * 7);
            Hang(look.ZombieConnectionPoint, FigureKind.Normal, "hanging_02", 180, i);
            foreach (var slot in look.ZombieSlots) Hang(slot, FigureKind.Grabber, i == 3 ? "Pulling" : "Hanging", 0, i);
        }
    }

    private static void Hang(Node place, FigureKind kind, string clip, float yaw, int moment)
    {
        var node = new Node(clip, place) { LocalEuler = new Vector3(0, yaw, 0) };
        node.Add(new Figure(FigureLook.Random(kind, new Rng(moment + 3))));
        var player = node.Add(FigureClip.PlayerFor(kind));
        // Moments 0 to 3 start at 0, 1/4, 1/2 and 3/4 of the clip, which must exist for this kind.
        player[clip]!.Time = player.LengthOf(clip) * moment / 4;
        player.Play(clip);
    }
}
