/*
 * Registers builders for the 3-D scenery around loot crates: a crate of each kind, the stage on
 * which one is opened, and two rooms with a camera each. The stage starts with an empty Crate
 * node. A crate made by AddCrate carries a Contents component, and once such a crate lies below
 * that node, CrateLight finds its material and colour there in each late step. CrateLight then
 * writes the light to the crate, the rays and the room, as strongly as its three public fields
 * say.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The store's 3-D sets: the stage on which a crate is opened, the crates, and the two rooms that stand behind menus.</summary>
internal static class TraderSets
{
    private const int Layer = 29;

    /// <summary>The stage lies far below the scene, because the scene's own cameras see every layer.</summary>
    private static readonly Vector3 belowScene = new(0, -1000, 0);

    /// <summary>The crates around the pallet: kind, position and yaw.</summary>
    private static readonly (int Kind, Vector3 Place, float Yaw)[] stock =
    [
        (0, new(1.95f, 0, 1.3f), -8), (3, new(2, 0.9f, 1.35f), 9), (6, new(-0.75f, 0, 1.5f), 4), (10, new(0.6f, 0, 1.55f), -3),
        (4, new(-2.9f, 0, 0.3f), -28), (7, new(4.7f, 0, 0.5f), 22),
    ];

    public static void Register()
    {
        // The index in CrateStage.Kinds also picks the meshes, the emblem and the design in
        // LootCrates, so both must keep the same order. The stock uses these numbers too. Each
        // pass has its own variable, so each builder keeps its own kind.
        foreach (var (kind, (crate, _)) in CrateStage.Kinds.Index())
            Templates.Register(CrateStage.Crates + crate, node => AddCrate(node, kind));
        Templates.Register(CrateStage.Template, BuildStage);
        Templates.Register(CrateStage.Container, static node =>
        {
            AddContainer(node);
            AddCamera(new Node("Camera", node) { LocalPosition = new(0, 1.7f, -5.4f), LocalEuler = new(1.5f, 0, 0) }, 36);
        });
        Templates.Register(GUI_Bounty.Stall, static node =>
        {
            AddRoom(node, TraderRooms.Stall);
            AddCamera(new Node("Camera", node) { LocalPosition = new(0, 1.5f, -5.2f), LocalEuler = new(-4, 0, 0) }, 30);
        });
        LootShelf.Register();
    }

    private static void BuildStage(Node node)
    {
        node.Position = belowScene;
        // The material is kept because CrateLight writes the crate's glow into it.
        var room = AddContainer(node);
        var crateParent = new Node("Crate", node) { LocalPosition = Vector3.UnitY * TraderRooms.PalletHeight };
        var rays = new Node("Rays", node) { LocalPosition = new(0, TraderRooms.PalletHeight + LootCrates.Hinge.Y - 0.05f, 0) };
        // Both fans share this material, so one change of colour reaches both. It starts clear and
        // stays so until CrateLight finds a crate.
        var air = new Material("Rays", "crate rays") { Color = Color.Clear };
        foreach (var (count, length) in (ReadOnlySpan<(int, float)>)[(11, 5), (17, 3.2f)])
            new Node("Fan", rays).Add(new MeshRenderer(Fan(count, length), air) { CastsShadow = false });

        // Rig holds the camera's starting place and turn. Shake, below it, starts with neither, so
        // a movement of Shake adds to the Rig's instead of replacing it.
        var shake = new Node("Shake", new Node("Rig", node) { LocalPosition = CrateClips.Near, LocalEuler = CrateClips.NearTurn });
        shake.Add(new CrateLight(crateParent, rays, air, room));
        // The mask has only bit 29 set, so this camera draws the stage's layer and nothing else.
        var camera = AddCamera(new Node("Camera GUI 3D", shake), 36);
        (camera.LayerMask, camera.DrawOrder) = (1 << Layer, 5);

        var openings = node.Add(new AnimationPlayer());
        foreach (var (kind, (crate, clip)) in CrateStage.Kinds.Index())
            openings.Add(clip, CrateClips.Opening(crate, LootCrates.Designs[kind].Pomp));
        var cards = shake.Add(new AnimationPlayer().Add(CrateStage.CardClip, CrateClips.Card)
            .Add(CrateStage.RareCardClip, CrateClips.RareCard));
        node.Add(new CrateStage { crateParent = crateParent, show_anim = openings, cardAnim = cards });
        // This comes last so that it reaches all the nodes added above; one added later must bring
        // the layer itself, as AddCrate does.
        node.SetLayerBelow(Layer);
    }

    /// <summary>Returns the room's material.</summary>
    private static Material AddContainer(Node node)
    {
        foreach (var (kind, place, yaw) in stock)
            AddCrate(new Node("Stock", node) { LocalPosition = place, LocalEuler = new(0, yaw, 0) }, kind, brightness: 0.42f);
        return AddRoom(node, TraderRooms.Container);
    }

    /// <summary>
    /// Each call makes a new material, so what CrateLight writes for the stage does not show in
    /// another room with the same mesh.
    /// </summary>
    private static Material AddRoom(Node node, string mesh)
    {
        var material = new Material("Baked", mesh) { MainTexture = Texture.Find(GarageAssets.Grime) };
        new Node("Room", node).Add(new MeshRenderer(Mesh.Load(mesh), material) { CastsShadow = false });
        return material;
    }

    private static void AddCrate(Node node, int kind, float brightness = 1)
    {
        // Body and lid share this material, so setting _Inside once lights the seams of both.
        var material = new Material("Crate", "loot crate") { MainTexture = Texture.Find(GarageAssets.Grime) };
        material.Set("_Emblem", Texture.Find(LootCrates.EmblemOf(kind)));
        // The brightness goes into the look's tint: 0.42 gives (0.42, 0.42, 0.42, 1), which dims
        // the crate but leaves its alpha at 1.
        var look = Look.Plain with { Tint = new Vector4(new Vector3(brightness), 1) };
        new Node("body", node).Add(new MeshRenderer(Mesh.Load(LootCrates.BodyOf(kind)), material) { CastsShadow = false, Look = look });
        // The node stands at the hinge, so turning it swings the lid about that point.
        new Node("lid", node) { LocalPosition = LootCrates.Hinge }
            .Add(new MeshRenderer(Mesh.Load(LootCrates.LidOf(kind)), material) { CastsShadow = false, Look = look });
        node.Add(new Contents(material, Color.Rgb(LootCrates.Designs[kind].Light)));
        node.SetLayerBelow(Layer);
    }

    public static Camera AddCamera(Node node, float fieldOfView) => node.Add(new Camera
    {
        FieldOfView = fieldOfView,
        Far = 20,
        Clear = ClearMode.Color,
        Background = Color.Rgb(0x07080a),
        PostEffects = new PostEffects { Vignette = 0.7f },
        IsCalm = true,
        Light = new Lighting { FogDistance = Lighting.NoFog },
    });

    /// <summary>Rays of uneven length around the origin, each brightest at its root and along its middle.</summary>
    private static Mesh Fan(int count, float length)
    {
        var vertices = new List<Vertex>();
        for (int i = 0; i < count; i++)
        {
            // With 11 rays of length 5 the step is 32.7 degrees. Odd rays reach 16.4 degrees to
            // each side and fill their sector; even ones reach 70% of that, so neighbours never
            // overlap. The lengths repeat as 5, 4.1 and 3.2.
            float angle = i * MathF.Tau / count, half = MathF.PI / count * (0.7f + 0.3f * (i % 2)), reach = length * (1 - 0.18f * (i % 3));
            // Each side of a ray is two triangles that meet at 45% of its reach. Light falls from
            // 1 at the root to 0.6 there on the middle line, and to 0 at the tip and the outer
            // edge.
            foreach (float side in (ReadOnlySpan<float>)[-half, half])
                vertices.AddRange(Corner(0, 0, 1), Corner(angle, reach * 0.45f, 0.6f), Corner(angle + side, reach * 0.45f, 0),
                    Corner(angle, reach * 0.45f, 0.6f), Corner(angle, reach, 0), Corner(angle + side, reach * 0.45f, 0));
        }
        // No corners are shared, so the indices simply count up: 12 for each ray, 132 for a fan of
        // 11.
        return new Mesh([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(static i => (uint)i)]);

        // Angle 0 points up, and growing angles turn towards positive X.
        static Vertex Corner(float angle, float away, float light) =>
            new() { Position = new Vector3(MathF.Sin(angle), MathF.Cos(angle), 0) * away, Color = Pack.Unit(Vector3.One, light) };
    }

    /// <summary>The light inside one crate.</summary>
    internal sealed class Contents(Material material, Color color) : Component
    {
        public Material Material => material;
        public Color Color => color;
    }
}

/// <summary>Spreads the light inside the crate on the stage over its seams, the air and the room. The clips set how strong it is.</summary>
internal sealed class CrateLight(Node crateParent, Node rays, Material air, Material room) : Component, ILateStep
{
    private static readonly Color rareColor = Color.Rgb(0xffe070);

    /// <summary>The strengths of the light inside the crate, of the light that has escaped, and of a card's flash.</summary>
    public float Charge, Shine, Flash;

    public void LateStep()
    {
        // The search starts at the Crate node because the stock crates elsewhere on the stage have
        // Contents too. Without a crate, the air and the room keep their last values.
        if (crateParent.GetBelow<TraderSets.Contents>() is not { } crate) return;
        // Up to a Flash of 0.5 the crate's own colour holds; 0.75 gives an even mix, and from 1 on
        // it is the rare colour.
        var color = Color.Lerp(crate.Color, rareColor, Math.Clamp(2 * Flash - 1, 0, 1));
        float shine = Shine + Flash;
        crate.Material.Set("_Inside", color.WithAlpha(Charge));
        air.Color = color.WithAlpha(shine);
        // The last component is the strength. It follows the colour's red here and its blue in
        // _Arc, so a reddish crate feeds mostly the first and a bluish one the second.
        room.Set("_Fire", new Vector4(rays.Position + Vector3.UnitY * 0.4f, 2.2f * shine * color.R));
        room.Set("_Arc", new Vector4(rays.Position + Vector3.UnitY * 0.4f, 1.6f * shine * color.B));
        // The first fan turns at 9 degrees a second and the second at -6, so they cross. The
        // remainder is taken before the cast, which keeps the float small.
        for (int i = 0; i < rays.Children.Count; i++)
            rays.Children[i].LocalEuler = new Vector3(0, 0, (float)(Clock.Time * (9 - 15 * i) % 360));
    }
}
