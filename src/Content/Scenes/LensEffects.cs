using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The effects on the lens of the run's camera: blood drops, the stain of a hit, and the rays of beast mode.</summary>
internal static class LensEffects
{
    /// <summary>Just beyond the near plane, where the effect measures the view.</summary>
    private const float PlaneDistance = 0.302f, DropDistance = 0.5f;

    private const string Stain = "lens/hit stain", Heat = "lens/beast mode";

    private static readonly Lazy<Mesh> plane = new(MakePlane);
    private static readonly Lazy<Texture> stain = new(static () => Load(Stain)), heat = new(static () => Load(Heat));

    /// <summary>Covers the whole view during beast mode.</summary>
    public static Texture BeastMode => heat.Value;

    public static void Plan(AssetPlan plan) => plan.Add("lens",
        ["Content/Scenes/LensEffects.cs", "Content/Textures", "Content/Shapes/SpaceNoise.cs", "Content/Models/Road/Common/Ground.cs"],
        static output =>
        {
            foreach (var (name, picture) in new[] { (Stain, DrawStain()), (Heat, DrawHeat()) })
                output.Texture(name, picture.Width, picture.Height, PixelFormat.Rgba8, picture.Pixels);
        });

    private static Texture Load(string name) => new(Assets.Texture(name)) { Name = name, Repeat = false };

    public static HitCameraEffect AddHit(Camera camera)
    {
        var node = new Node("Hit", camera.Node) { LocalPosition = new Vector3(0, 0, PlaneDistance) };
        var shown = node.Add(
            new MeshRenderer(plane.Value, new Material("Picture", "hit") { MainTexture = stain.Value }) { CastsShadow = false });
        shown.Look = Look.Plain with { Tint = new Vector4(0.52f, 0.05f, 0.03f, 0) };
        return camera.Node.Add(new HitCameraEffect { plane = shown, cam = camera });
    }

    /// <summary>Drops that splash on the glass and run down it.</summary>
    public static void AddBlood(Camera camera)
    {
        var material = new Material("Sprite", "blood on the lens") { MainTexture = Texture.Find(Splats.Name) };
        var node = new Node("Blood", camera.Node) { LocalPosition = new Vector3(0, 0, DropDistance) };
        var drops = node.Add(new ParticleSystem(new ParticleStyle
        {
            Duration = 0.2f,
            Bursts = [(0, 5), (0.08f, 3)],
            MaxCount = 40,
            Shape = ParticleShape.Box,
            Box = new Vector3(0.36f, 0.2f, 0),
            Speed = 0,
            Gravity = 0.03f,
            Life = (0.7f, 1.5f),
            Size = (0.012f, 0.06f),
            SizeOverLife = Curve.Linear((0, 0.5f), (0.05f, 1), (1, 1.1f)),
            OpacityOverLife = Curve.Linear((0, 0.95f), (0.6f, 0.8f), (1, 0)),
            ColorA = Color.Rgb(0x8c140e),
            ColorB = Color.Rgb(0x4a0a06),
            Sheet = (Splats.Cells, Splats.Cells),
            Lit = 0.4f,
        }, material));
        camera.Node.Add(new CameraBlood { particle = drops, bloodMaterial = material });
    }

    private static Mesh MakePlane()
    {
        var vertices = new Vertex[4];
        for (int i = 0; i < 4; i++)
        {
            var corner = new Vector2(i & 1, i >> 1);
            vertices[i] = new Vertex
            {
                // A little larger than the view, to hide the edge.
                Position = new Vector3((corner - new Vector2(0.5f)) * 1.02f, 0),
                Normal = Pack.Normal(-Vector3.UnitZ),
                Color = Pack.Unit(1, 1, 1, 1),
                Uv = new Vector2(corner.X, 1 - corner.Y),
            };
        }
        return new Mesh(vertices, [0, 2, 1, 1, 2, 3]);
    }

    /// <summary>Clear in the middle, ragged and thick at the rim. The effect tints it.</summary>
    private static Picture DrawStain() => Draw(384, 216, static p =>
    {
        float thick = Ground.Smooth(0.82f, 1.35f, Rim(p) + TileNoise.Layers(p, 7, 4, 3) * 0.45f);
        return (new Vector3(1 - 0.43f * thick), thick);
    });

    /// <summary>
    /// Thin rays of light from the far end of the road, which suggest speed and heat and can't be mistaken for the stain of a hit.
    /// </summary>
    private static Picture DrawHeat() => Draw(640, 360, static p =>
    {
        var way = (p - new Vector2(0.5f, 0.25f)) * new Vector2(16 / 9f, 1);
        float around = MathF.Atan2(way.Y, way.X) / MathF.Tau + 0.5f, far = Rim(p);
        float ray = Ground.Smooth(0.2f, 0.5f, TileNoise.At(new Vector2(around, 0), 150, 2));
        float begins = 0.62f + 0.3f * TileNoise.At(new Vector2(around, 0.5f), 47, 2);
        float light = ray * Ground.Smooth(begins, begins + 0.45f, far);
        return (Vector3.Lerp(new Vector3(1, 0.72f, 0.16f), new Vector3(1, 0.96f, 0.72f), MathF.Min(2 * light, 1)),
            MathF.Min(0.9f * light + 0.22f * Ground.Smooth(0.85f, 1.25f, far), 1));
    });

    /// <summary>0 in the middle of the view, 1 at its edges and a little more in its corners.</summary>
    private static float Rim(Vector2 p)
    {
        var away = Vector2.Abs(p - new Vector2(0.5f)) * 2;
        return MathF.Cbrt(away.X * away.X * away.X + away.Y * away.Y * away.Y);
    }

    private static Picture Draw(int width, int height, Func<Vector2, (Vector3 Color, float Opacity)> look) =>
        new(width, height, new Sheet(width, height).Paint((p, _) => look(p) is var (color, opacity) ? new Vector4(color, opacity) : default)
            .ToBytes());
}
