/*
 * Sets out fifteen models on the road in three rows of five and places a camera that looks down on
 * them. One flag selects the set of names and, with it, spacing, rotation and the camera's
 * position, aim and angle, which have to suit each other.
 */
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>Everything that stands on the road, in rows, at the distance that the name says.</summary>
internal static class ObjectScenes
{
    /// <summary>
    /// The names double as asset names: Models puts "objects/" in front of them to load the mesh.
    /// </summary>
    private static readonly string[] near =
        ["repairkit", "fuel", "nitro", "ammo", "coin", "crate", "barrel", "mine", "trestle", "wall", "container", "rock", "crater", "meteor", "ramp"];
    private static readonly string[] large =
        ["sedan", "hatchback", "van", "pickup", "charred", "fuel-car", "burnt-out", "bus", "schoolbus", "truck", "bus-front", "bus-back", "schoolbus-front", "truck-front", "truck-back"];

    /// <summary>Models side by side, seen from above and behind as in a run.</summary>
    public static void Models(bool isLarge)
    {
        RoadScene.AddRoad();
        string[] names = isLarge ? large : near;
        const int Columns = 5;
        float wide = isLarge ? 6 : 4.2f, deep = isLarge ? 12 : 6;
        for (int i = 0; i < names.Length; i++)
        {
            // Columns are centred on x = 0: in the small set the first stands at (0 - 2) * 4.2 =
            // -8.4 and the last at 8.4. The whole-number division i / Columns gives the row, so
            // the rows lie at 12, 18 and 24. The listed pickups are raised by 1, the rest stand at
            // height 0.
            var place = new Vector3((i % Columns - (Columns - 1) / 2f) * wide, names[i] is "repairkit" or "fuel" or "nitro" or "ammo" or "coin" or "crate" ? 1 : 0, 12 + i / Columns * deep);
            new Node(names[i]) { Position = place, LocalEuler = new Vector3(0, isLarge ? 25 : 0, 0) }.Add(new PropMesh("objects/" + names[i]));
        }
        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, isLarge ? 14 : 7, isLarge ? -6 : 0) };
        // Turns the camera from where it stands, so its position has to be set before.
        camera.LookAt(new Vector3(0, 0.5f, isLarge ? 22 : 17));
        camera.Add(new Camera { FieldOfView = isLarge ? 45 : 42, Far = 300, Finish = new Finish() });
    }
}
