using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// What a vehicle shows when it takes something: a wave of light in its colour runs from nose to tail, and specks shoot up.
/// </summary>
internal static class PickUpFlash
{
    private const float Seconds = 0.55f;

    private sealed record Kind(string Clip, uint Pale, uint Full)
    {
        public Material Material => field ??= MakeMaterial(Full);

        public TrackClip Track => field ??= new TrackClip(Seconds)
            .Call<TextureScrollEffect>(0, "", static wave => wave.StartEffect())
            .Call<ParticleSystem>(0, $"{Clip}/Specks", static specks => specks.Play())
            .Scale("Shell", Ease.Smooth, (0, new Vector3(0.9f)), (0.15f, new Vector3(1.08f)), (Seconds, Vector3.One))
            .Active("Shell", (0, true), (Seconds, false));
    }

    private static readonly Kind armor = new("Car_Item_Pickup_01", 0xd8f0ff, 0x58a8f0),
        fuel = new("Car_Item_Pickup_02", 0xd8ff90, 0x86d428);
    private static readonly Kind ammo = new("Car_Item_Pickup_03", 0xffe0a0, 0xff9a18),
        beast = new("Car_Item_Pickup_04", 0xa0ecff, 0x18e0ff);

    private static readonly Lazy<Mesh> shell = new(MakeShell);

    /// <summary>Sharp where the wave arrives, with a long tail.</summary>
    private static readonly Lazy<Texture> wave = new(static () => new Texture(Draw(4, 64,
        static p => Ground.Smooth(0.03f, 0.85f, p.Y) * (1 - Ground.Smooth(0.85f, 0.97f, p.Y))))
    { Name = "wave", Repeat = false });

    private static readonly Lazy<Texture> streaks = new(static () => new Texture(Draw(128, 32,
        static p => 0.3f + 0.7f * Ground.Smooth(-0.1f, 0.4f, TileNoise.At(p, 28, 2))))
    { Name = "streaks" });

    /// <param name="top">The height of the vehicle's roof.</param>
    public static void Add(VehicleEffects effects, float top)
    {
        var node = new Node("Taken", effects.Node);
        var shown = new Node("Shell", node);
        var renderer = new Node("Size", shown) { LocalScale = new Vector3(1.4f, top + 0.45f, 3.1f) }
            .Add(new MeshRenderer(shell.Value, armor.Material) { CastsShadow = false });
        shown.SetActive(false);
        effects.powerupEffects = node.Add(new TextureScrollEffect
        {
            renderer = renderer,
            duration = Seconds,
            startOffset_Mask = new Vector2(0, 0.8f),
            xSpeed_Mask = 0,
            ySpeed_Mask = -1.7f / Seconds,
            xSpeed_Effect = 0,
            ySpeed_Effect = -4,
        });
        var player = node.Add(new AnimationPlayer());
        foreach (var kind in (ReadOnlySpan<Kind>)[armor, fuel, ammo, beast])
        {
            player.Add(kind.Clip, kind.Track);
            new EffectLayers(new Node(kind.Clip, node)).Add("Specks", EffectLayers.Dots, Specks(kind));
        }
        (effects.armorEffectMaterial, effects.fuelEffectMaterial) = (armor.Material, fuel.Material);
        (effects.ammoEffectMaterial, effects.beastEffectMaterial) = (ammo.Material, beast.Material);
    }

    private static Material MakeMaterial(uint color)
    {
        var material = new Material("Scrolling", "taken") { Color = (Color.Rgb(color) * 1.3f).WithAlpha(0.8f) };
        material.Switch("MASK", true);
        material.Switch("EFFECT_TEX", true);
        material.Set("_Mask", wave.Value);
        material.Set("_EffectTex", streaks.Value);
        return material;
    }

    private static Picture Draw(int width, int height, Func<Vector2, float> opacity) =>
        new(width, height, new Sheet(width, height).Paint((p, _) => new Vector4(1, 1, 1, opacity(p))).ToBytes());

    /// <summary>A hood over the vehicle, 1 from its middle each way. Its picture runs from the nose to the tail.</summary>
    private static Mesh MakeShell()
    {
        const int Side = 13;
        var vertices = new Vertex[Side * Side];
        var indices = new List<uint>();
        for (uint i = 0; i < vertices.Length; i++)
        {
            var uv = new Vector2(i % Side, i / Side) / (Side - 1);
            float along = 1 - 2 * uv.Y, girth = MathF.Sqrt(1 - MathF.Pow(along, 4));
            var (up, across) = MathF.SinCos(uv.X * MathF.PI);
            vertices[i] = new Vertex
            {
                Position = new Vector3(across * girth, up * girth, along),
                // Thin over the roof, so that the vehicle is still seen, and nothing where it meets the road.
                Color = Pack.Unit(1, 1, 1, MathF.Min(4 * up, 1) * (1 - 0.55f * up * up)),
                Uv = uv,
            };
            if (uv.X < 1 && uv.Y < 1) indices.AddRange([i, i + 1, i + Side, i + 1, i + Side + 1, i + Side]);
        }
        return new Mesh(vertices, [.. indices]);
    }

    private static ParticleStyle Specks(Kind kind) => new()
    {
        Duration = 0.3f,
        Bursts = [(0, 22), (0.08f, 16), (0.16f, 10)],
        Shape = ParticleShape.Box,
        Box = new Vector3(1.4f, 0.2f, 2.6f),
        Speed = 0,
        Gravity = -16,
        Life = (0.3f, 0.65f),
        Size = (0.07f, 0.15f),
        Stretch = 0.1f,
        OpacityOverLife = Curve.Linear((0, 0), (0.15f, 1), (0.6f, 0.9f), (1, 0)),
        ColorA = Color.Rgb(kind.Pale) * 1.4f,
        ColorB = Color.Rgb(kind.Full) * 1.4f,
        Shines = 1,
    };
}
