/*
 * Builds the four monologue sets and the camera they share, all below one root. Add makes each set
 * inactive, fills it, and wraps it in a MonologueType that knows which nodes to switch on and
 * where the camera goes. When MonologueType.Init switches a set on, its SetLight turns off the
 * sets beside it and changes the shared camera's sky and light.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Content.MonologueType.MType;

namespace Sorvik.Content;

/// <summary>The four sets that a character can speak in front of. They share one camera and a layer that no other camera needs.</summary>
public static class MonologueSets
{
    public const int Layer = 29;

    /// <summary>Everything is inactive until <see cref="MonologueScene.Show"/> asks for a set.</summary>
    public static MonologueScene Build()
    {
        var root = new Node("Monologues") { Layer = Layer };
        // Only layer 29 is in the mask, so each thing in a set must carry that layer to be seen.
        var camera = new Node("Camera", root)
            .Add(new Camera { FieldOfView = 36, Far = 230, LayerMask = 1 << Layer, PostEffects = new PostEffects { Vignette = 0.7f } });
        camera.Node.SetActive(false);
        return root.Add(new MonologueScene
        {
            types =
            [
                Add(EmptySpaceCharacter, null, new(0.5f, 1.5f, 37), new(2, -9, 0), static set => Stand(set, 0, 40, 170)),
                Add(EmptySpaceVehicle, null, new(-3.6f, 1.4f, 33.4f), new(5, 29, 0), static set => Park(set, 0, 40)),
                Add(MonologueType.MType.Desert, Road.eID.desert1, new(-2.6f, 1.2f, 33), new(0, 15, 0), Pair),
                Add(Urban, Road.eID.urban1, new(-2.6f, 1.2f, 33), new(-2, 15, 0), Pair),
            ],
        });

        // Without a road, the set has no ground stretches and no road look, and SetLight falls
        // back to a plain backdrop.
        MonologueType Add(MonologueType.MType type, Road.eID? road, Vector3 place, Vector3 angles, Action<RoadSet> fill)
        {
            // Each set gets its own generator with the same seed, so what one set draws from it
            // does not change another.
            var set = new RoadSet(new Node($"{type}", root), new Rng(1));
            set.Root.SetActive(false);
            if (road is { } id) set.AddStretch(id, 0).AddStretch(id, 1);
            fill(set);
            // Must follow the filling, or the stretches, cars and people would keep their old
            // layer.
            set.Root.SetLayerBelow(Layer);
            set.Root.Add(new SetLight(set, camera, road is { } lit ? RoadSet.LookOf(lit) : null));
            return root.Add(new MonologueType
            {
                cam = camera,
                objects = [set.Root, camera.Node],
                camPos = place,
                camRot = angles,
                type = type
            });
        }
    }

    /// <summary>
    /// The camera for this pair stands at x -2.6, z 33 with a yaw of 15. From there the person lies
    /// at about 11 degrees and the car at about 23, so the view passes between them. Moving either
    /// means checking the yaw in Build.
    /// </summary>
    private static void Pair(RoadSet set)
    {
        Park(set, 0.8f, 41);
        Stand(set, -1.6f, 38.2f, 185);
    }

    private static void Park(RoadSet set, float x, float z) => set.AddCar(eVehicle.musclecar, x, z, 180, parts: 2).Beams = 1;

    private static void Stand(RoadSet set, float x, float z, float yaw)
    {
        // The template must be registered under the number of the character's id, because the
        // result is used without a null check.
        var person = Templates.Create($"Character3D_{(int)eCharacterId.me}", set.Root)!;
        (person.LocalPosition, person.LocalEuler) = (new Vector3(x, 0, z), new Vector3(0, yaw, 0));
    }

    /// <summary>Gives the camera the light of the set that is switched on, and switches the other sets off.</summary>
    private sealed class SetLight(RoadSet set, Camera camera, RoadLook? look) : Component
    {
        protected override void OnEnabled()
        {
            // The shared camera is also a child of the root. Asking for a SetLight spares it, so
            // only other sets go off.
            foreach (var other in Node.Parent!.Children)
                if (other != Node && other.Get<SetLight>() != null) other.SetActive(false);
            (camera.Clear, camera.Background) = (look == null ? ClearMode.Color : ClearMode.Sky, Color.Rgb(0x15171C));
            camera.Light = look is { } outdoors ? set.Light(outdoors) : new Lighting { FogDistance = Lighting.NoFog };
            // Must come after the line above, which replaces the whole Lighting and would lose the
            // aim.
            if (look == null) camera.Light.AimSun(-150, 35);
        }
    }
}
