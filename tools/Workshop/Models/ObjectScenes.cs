/*
 * Sets up two still scenes on the empty road that RoadScene.AddRoad lays down. Kinds creates
 * finished game objects from registered templates, so the registering calls have to come before
 * the first Templates.Create; Models skips templates and loads the bare meshes by name. Both place
 * their things in centred rows that run away from the viewer and add a camera that stays where it
 * is put.
 */
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>Everything that stands on the road, in rows, at the distance in the scene's name.</summary>
internal static class ObjectScenes
{
    /// <summary>
    /// The order is the place in the grid of Models: five to a row, nearest row first. Each name is
    /// also the mesh's name under "objects/".
    /// </summary>
    private static readonly string[] near =
    [
        "repairkit", "fuel", "nitro", "ammo", "coin", "crate", "barrel", "mine", "trestle", "wall", "container", "rock", "crater",
        "meteor", "ramp"
    ];
    private static readonly string[] large =
    [
        "sedan", "hatchback", "van", "pickup", "charred", "fuel-car", "burnt-out", "bus", "schoolbus", "truck", "bus-front", "bus-back",
        "schoolbus-front", "truck-front", "truck-back"
    ];

    /// <summary>All kinds as in a run, at this distance from a run's camera; large ones stand in the rows behind.</summary>
    public static void Kinds(float distance)
    {
        RoadScene.AddRoad();
        RoadMaterials.Load();
        ObjectTemplates.Register();
        GameLayers.Setup();
        (string Kinds, float Apart)[] rows =
        [
            ("powerup_repairkit powerup_fuel powerup_nitro powerup_ammo powerup_coin supply_crate barrel landmine", 2.3f),
            ("roadblock_brick ramp crater roadblock_garbage_container", 4.6f),
            ("roadblock_brick_hard roadblock_car roadblock_explodingcar roadblock_bigrock roadblock_meteor", 4.2f),
            ("roadblock_bigcar roadblock_bus_half_front roadblock_truck_half_back roadblock_schoolbus_half_back explodable_car", 4),
        ];
        for (int row = 0; row < rows.Length; row++)
        {
            // Each word is the end of a template's name after "RoadObject_", so a word without a
            // registered template fails at the create below.
            string[] kinds = rows[row].Kinds.Split(' ');
            for (int i = 0; i < kinds.Length; i++)
            {
                var made = Templates.Create("RoadObject_" + kinds[i])!.Get<RoadObject>()!;
                // Subtracting half of the last index centres the row: eight kinds 2.3 m apart
                // stand from -8.05 to 8.05. Rows follow 9 m apart, so a distance of 20 puts them
                // at 20, 29, 38 and 47. Place and rotation flag are set before Activate, which
                // then finds them final.
                made.Node.Position = new Vector3((i - (kinds.Length - 1) / 2f) * rows[row].Apart, 0, distance + row * 9);
                made.isFixedRotation = true;
                made.Activate();
            }
        }
        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, 5.3f, 0), LocalEuler = new Vector3(15.5f, 0, 0) };
        camera.Add(new Camera { FieldOfView = 45, Far = 300, PostEffects = new PostEffects() });
    }

    /// <summary>Models side by side, seen from above and behind as in a run.</summary>
    public static void Models(bool isLarge)
    {
        RoadScene.AddRoad();
        RoadMaterials.Load();
        string[] names = isLarge ? large : near;
        const int Columns = 5;
        float wide = isLarge ? 6 : 4.2f, deep = isLarge ? 12 : 6;
        for (int i = 0; i < names.Length; i++)
        {
            // The remainder gives the column and the whole-number division the row: near item 7 is
            // in column 2, row 1, so it stands at x 0, z 18. Pick-ups and the crate are raised by
            // 1 m.
            var place = new Vector3((i % Columns - (Columns - 1) / 2f) * wide,
                names[i] is "repairkit" or "fuel" or "nitro" or "ammo" or "coin" or "crate" ? 1 : 0, 12 + i / Columns * deep);
            new Node(names[i]) { Position = place, LocalEuler = new Vector3(0, isLarge ? 25 : 0, 0) }
                .Add(new PropMesh("objects/" + names[i]));
        }
        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, isLarge ? 14 : 7, isLarge ? -6 : 0) };
        // Near rows stand at 12, 18 and 24 m and large ones at 12, 24 and 36, so each size has its
        // own point to look at.
        camera.LookAt(new Vector3(0, 0.5f, isLarge ? 22 : 17));
        camera.Add(new Camera { FieldOfView = isLarge ? 45 : 42, Far = 300, PostEffects = new PostEffects() });
    }
}
