using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>What hits leave on the lens of the run's camera.</summary>
internal static class LensEffects
{
    /// <summary>Right behind the near plane, where the effect measures the view.</summary>
    private const float PlaneDistance = 0.302f, DropDistance = 0.5f;

    private static readonly Lazy<Mesh> plane = new(MakePlane);
    private static readonly Lazy<Texture> stain = new(static () => new Texture(DrawStain()) { Name = "hit stain", Repeat = false });

    private static readonly Lazy<Texture> heat = new(static () => new Texture(DrawHeat()) { Name = "beast mode", Repeat = false });

    /// <summary>Lies over the whole view while beast mode lasts.</summary>
    public static Texture BeastMode => heat.Value;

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
            Most = 40,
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
                // A little larger than the view: its rim is never seen.
                Position = new Vector3((corner - new Vector2(0.5f)) * 1.02f, 0),
                Normal = Pack.Normal(-Vector3.UnitZ),
                Color = Pack.Unit(1, 1, 1, 1),
                Uv = new Vector2(corner.X, 1 - corner.Y),
            };
        }
        return new Mesh(vertices, [0, 2, 1, 1, 2, 3]);
    }

    /// <summary>Nothing in the middle, ragged and thick at the rim. The effect gives it its colour.</summary>
    private static Picture DrawStain() => DrawRim(0.2f, Blots, static thick => (new Vector3(1 - 0.43f * thick), thick));

    /// <summary>Tongues of fire that lick in from the rim, along the way that things fly: nothing like the stain of a hit.</summary>
    private static Picture DrawHeat() => DrawRim(0.02f, Tongues,
        static thick => (Vector3.Lerp(new Vector3(1, 0.72f, 0.2f), new Vector3(0.85f, 0.16f, 0.02f), thick), thick));

    private static float Blots(Vector2 p) => TileNoise.Layers(p, 7, 4, 3) * 0.45f;

    private static float Tongues(Vector2 p)
    {
        var way = p - new Vector2(0.5f, 0.35f);
        return TileNoise.Layers(new Vector2(MathF.Atan2(way.Y, way.X) / MathF.Tau + 0.5f, way.Length()), 34, 2, 2, 5) * 0.5f;
    }

    /// <param name="open">How much of the middle stays clear; more leaves less of the rim.</param>
    private static Picture DrawRim(float open, Func<Vector2, float> ragged, Func<float, (Vector3 Color, float Opacity)> look)
    {
        const int Width = 384, Height = 216;
        var picture = new Picture(Width, Height);
        for (int y = 0; y < Height; y++)
        {
            for (int x = 0; x < Width; x++)
            {
                var p = new Vector2((x + 0.5f) / Width, (y + 0.5f) / Height);
                var away = (p - new Vector2(0.5f)) * 2;
                float far = MathF.Pow(MathF.Pow(MathF.Abs(away.X), 3) + MathF.Pow(MathF.Abs(away.Y), 3), 1 / 3f);
                float thick = Ground.Smooth(0.62f, 1.15f, far + ragged(p) - open);
                int at = (y * Width + x) * 4;
                var (color, opacity) = look(thick);
                (picture.Pixels[at], picture.Pixels[at + 1], picture.Pixels[at + 2]) =
                    ((byte)(255 * color.X), (byte)(255 * color.Y), (byte)(255 * color.Z));
                picture.Pixels[at + 3] = (byte)(255 * opacity);
            }
        }
        return picture;
    }
}
