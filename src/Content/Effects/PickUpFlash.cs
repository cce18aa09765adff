/*
 * Gives a vehicle the flash shown when it collects a pick-up, in four kinds that differ in colours
 * and clip. Add builds one hidden ring, shared by the kinds, plus a node of particles and an
 * animation clip for each kind. Playing a clip restarts the texture scroll, fires that kind's
 * specks and shows the ring until the clip ends. The materials are also handed to VehicleEffects.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The effect of collecting a pick-up: a ring of light in its colour spreads from under the vehicle, and specks shoot up.
/// </summary>
internal static class PickUpFlash
{
    private const float Seconds = 0.55f;

    /// <summary>
    /// Clip names both the animation and the node that holds the kind's particles. Track finds the
    /// specks by that path, so the two must stay equal.
    /// </summary>
    private sealed record Kind(string Clip, uint Pale, uint Full)
    {
        /// <summary>
        /// Made on first use and then kept. Building it in the constructor would fail, because the
        /// kinds are initialised before wave and streaks, which MakeMaterial reads.
        /// </summary>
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

    /// <summary>The ring's texture: a sharp leading edge with a long tail.</summary>
    private static readonly Lazy<Texture> wave = new(static () => new Texture(Draw(4, 64,
        static p => MathF.Pow(Ground.Smooth(0.3f, 0.85f, p.Y), 2) * (1 - Ground.Smooth(0.85f, 0.97f, p.Y))))
    { Name = "wave", Repeat = false });

    private static readonly Lazy<Texture> streaks = new(static () => new Texture(Draw(128, 32,
        static p => 0.7f + 0.3f * Ground.Smooth(-0.1f, 0.4f, TileNoise.At(p, 28, 2))))
    { Name = "streaks" });

    public static void Add(VehicleEffects effects)
    {
        var node = new Node("Taken", effects.Node);
        var shown = new Node("Shell", node);
        // The lasting size sits on a child node because the clip overwrites the scale of Shell.
        // The ring of radius 1 becomes an ellipse reaching 3.6 sideways and 5.2 lengthways.
        var renderer = new Node("Size", shown) { LocalScale = new Vector3(3.6f, 1, 5.2f) }
            .Add(new MeshRenderer(shell.Value, armor.Material) { CastsShadow = false });
        shown.SetActive(false);
        // The mask offset runs from 0.8 to 0.8 - 1.7 = -0.9 within Seconds, whatever Seconds is,
        // so the wave crosses the ring just once.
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
            new EffectLayers(new Node(kind.Clip, node)).Add("Specks", EffectLayers.Dots, Specks(kind))
                .Add("Flash", EffectLayers.Dots, Flash(kind));
        }
        (effects.armorEffectMaterial, effects.fuelEffectMaterial) = (armor.Material, fuel.Material);
        (effects.ammoEffectMaterial, effects.beastEffectMaterial) = (ammo.Material, beast.Material);
    }

    /// <summary>
    /// The four materials share both textures and differ only in colour. Alpha is set last, so that
    /// brightening by 1.3 leaves it at exactly 1.
    /// </summary>
    private static Material MakeMaterial(uint color)
    {
        var material = new Material("Scrolling", "taken") { Color = (Color.Rgb(color) * 1.3f).WithAlpha(1) };
        material.Switch("MASK", true);
        material.Switch("EFFECT_TEX", true);
        material.Set("_Mask", wave.Value);
        material.Set("_EffectTex", streaks.Value);
        return material;
    }

    private static Picture Draw(int width, int height, Func<Vector2, float> opacity) =>
        new(width, height, new Sheet(width, height).Paint((p, _) => new Vector4(1, 1, 1, opacity(p))).ToBytes());

    /// <summary>A flat ring of radius 1 just above the road. Its texture runs from the inner edge to the outer one.</summary>
    private static Mesh MakeShell()
    {
        // The 41 columns make 40 segments: the first and last lie at the same place but have U 0
        // and 1, which closes the seam.
        const int Around = 41, Outwards = 5;
        var vertices = new Vertex[Around * Outwards];
        var indices = new List<uint>();
        for (uint i = 0; i < vertices.Length; i++)
        {
            // Column and ring come from whole-number arithmetic before the float division. Vertex
            // 42 is column 1 of ring 1, so its uv is (0.025, 0.25) and its radius 0.3 + 0.7 × 0.25
            // = 0.475.
            var uv = new Vector2(i % Around / (Around - 1f), i / Around / (Outwards - 1f));
            var (sin, cos) = MathF.SinCos(uv.X * MathF.Tau);
            float radius = float.Lerp(0.3f, 1, uv.Y);
            // The vertex alpha over the five rings is 0, 1, 1, 0.75 and 0, so neither edge of the
            // ring shows as a hard line.
            vertices[i] = new Vertex
            {
                Position = new Vector3(sin * radius, 0.15f, cos * radius),
                Color = Pack.Unit(1, 1, 1, MathF.Min(4 * uv.Y, 1) * MathF.Min(3 * (1 - uv.Y), 1)),
                Uv = uv,
            };
            // The last column and the outermost ring start no quad, since its other corners would
            // lie outside the grid.
            if (uv.X < 1 && uv.Y < 1) indices.AddRange([i, i + 1, i + Around, i + 1, i + Around + 1, i + Around]);
        }
        return new Mesh(vertices, [.. indices]);
    }

    /// <summary>Around the bonnet, where the pick-up was collected.</summary>
    private static ParticleStyle Flash(Kind kind) => new()
    {
        Duration = 0.05f,
        Bursts = [(0, 1)],
        Speed = 9,
        Life = 0.25f,
        Size = 4.4f,
        OpacityOverLife = Curve.Linear((0, 0.9f), (1, 0)),
        ColorA = Color.Rgb(kind.Pale),
        ColorB = Color.Rgb(kind.Full),
        Additive = 1,
    };

    /// <summary>
    /// Negative gravity alone lifts the specks: in 0.65 s they rise about 16 × 0.65² / 2 = 3.4 m.
    /// The last burst can live until 0.16 + 0.65 = 0.81 s, longer than the ring.
    /// </summary>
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
        Additive = 1,
    };
}
