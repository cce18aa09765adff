/*
 * Equips vehicle parts with what they need to cut zombies. AddSlicer puts a trigger box and a
 * holding point on both sides of a part and gives them, with the blades, to a Slicer. AddGrinder
 * gives a mouth a particle jet, a sound source and the MeatGrinder that uses them. The two methods
 * don't depend on each other.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Adds the components with which a vehicle's saws and grinders cut zombies.</summary>
internal static class ZombieTools
{
    private static readonly Material drops = new("Sprite", "minced");

    private static readonly ParticleStyle spray = new()
    {
        Loops = true,
        Rate = 90,
        Opening = 30,
        Radius = 0.3f,
        Speed = (4, 10),
        Gravity = 12,
        Life = (0.3f, 0.6f),
        Size = (0.06f, 0.2f),
        Stretch = 0.03f,
        OpacityOverLife = Curve.Linear((0, 1), (0.7f, 1), (1, 0)),
        ColorA = Color.Rgb(0x9c1008),
        ColorB = Color.Rgb(0x5a0806),
        Lit = 0.8f,
    };

    /// <summary>The blades have their own colliders, a little outside the hull.</summary>
    public static void AddSlicer(Node part, IReadOnlyList<Node> blades)
    {
        const float HipHeight = 0.9f, Beside = 0.4f, Reach = 1.1f;
        // There must be at least one blade, and only the first sets the positions. Its distance
        // from the middle is mirrored: x = -0.8 puts boxes at -0.8 and 0.8, and holders at -1.2
        // and 1.2.
        var first = blades[0].LocalPosition;
        var holders = new Node[2];
        for (int i = 0; i < 2; i++)
        {
            int side = i == 0 ? -1 : 1;
            var at = first with { X = side * MathF.Abs(first.X) };
            holders[i] = new Node("Held", part) { LocalPosition = at + new Vector3(side * Beside, -HipHeight, 0) };
            new Node("Saw's reach", part) { Tag = "Slicer", Layer = GameLayers.RoadObject, LocalPosition = at }
                .Add(new BoxCollider { IsTrigger = true, Size = new Vector3(Reach, Reach, Reach * 1.5f) });
        }
        part.Add(new Slicer { ZombieDummies = holders, wheels = [.. blades] });
    }

    public static void AddGrinder(Node mouth)
    {
        var jet = new Node("Spray", mouth) { LocalEuler = new Vector3(-60, 180, 0) }.Add(new ParticleSystem(spray, drops));
        mouth.Add(new MeatGrinder { particles = [jet], sound = SoundAssets.AddSource(mouth, Hazards.Grinder), timer = -1 });
    }
}
