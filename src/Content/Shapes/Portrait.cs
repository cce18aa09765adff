/*
 * Draws a model and its soft ground shadow into a picture without a GPU. The constructor prepares
 * what does not depend on the view: a ray tree, welded corners with normals, openness per corner
 * and a grid of ground darkness. Take then has Frame place the camera, FaceView find the face at
 * each sample, and Shade or Shadow colour it, before Shrink averages samples into pixels. A face's
 * index also locates its corners in the index array, so the face list must not change after
 * construction.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// Renders shapes in a small studio on the CPU, so that the menus' pictures can be made at build time.
/// The background is transparent and alpha is premultiplied, as the interface expects.
/// </summary>
public sealed class Portrait
{
    private const int Samples = 2; // along each side of a pixel
    private const float GroundCell = 0.06f, GroundBorder = 1.2f;

    /// <summary>
    /// The direction points towards the light. Its colour may exceed 1, because Root limits the
    /// final sum.
    /// </summary>
    private static readonly Vector3 key = Vector3.Normalize(new Vector3(-0.55f, 0.75f, 0.55f)), keyColor = new(1.9f, 1.75f, 1.5f);
    private static readonly Vector3 sky = new(0.50f, 0.56f, 0.66f), ground = new(0.24f, 0.20f, 0.17f);

    private readonly List<Solid.Face> faces;
    private readonly RayTree tree;
    private readonly Corner[] corners;
    private readonly uint[] indices;
    private readonly float[] open;
    /// <summary>
    /// Opacity of the shadow at grid points, indexed by x and then z, counted from groundLow.
    /// </summary>
    private readonly float[,] underneath;
    private Vector2 groundLow;

    /// <summary>Overrides the surface of faces, for a car's paint.</summary>
    public Func<Solid.Face, Vector3, Surface?>? Paint { get; init; }

    public Portrait(Solid solid)
    {
        faces = solid.Faces;
        tree = new RayTree(faces);
        (corners, indices) = Corners.Make(solid);
        open = tree.Openness(corners, indices);
        // Has to follow the faces and the tree, which it reads; it also sets groundLow for Shadow.
        underneath = ShadeGround();
    }

    private (Vector3 Low, Vector3 High) Bounds()
    {
        // Starts inside out, so that the first face sets both corners. The solid needs at least
        // one face.
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var face in faces) (low, high) = (Vector3.Min(low, face.Low), Vector3.Max(high, face.High));
        return (low, high);
    }

    /// <summary>Renders from an angle to the left of the nose and above, zoomed so that the model just fits.</summary>
    public Picture Take(int width, int height, float yaw, float pitch, float fieldOfView = 27, float margin = 0.02f, bool withShadow = true)
    {
        var (w, h) = (width * Samples, height * Samples);
        var toEye = Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(-pitch, yaw, 0));
        var lens = Frame(toEye, w, h, fieldOfView, margin);
        var view = new FaceView(faces, lens.ToPicture, w, h);
        var colors = new Vector4[w * h];
        // Each row writes its own part of the array, so no lock is needed. Paint is called from
        // several threads at once and must allow that.
        Parallel.For(0, h, y =>
        {
            for (int x = 0; x < w; x++)
            {
                int at = y * w + x;
                // A shadow sample is black with only its alpha set. As colours are premultiplied,
                // Shrink can average it with model samples directly.
                if (view.Spots[at].Face >= 0) colors[at] = new Vector4(Shade(view.Spots[at], lens.Eye), 1);
                else if (withShadow) colors[at] = new Vector4(0, 0, 0, Shadow(lens.Eye, lens.Way(x + 0.5f, y + 0.5f)));
            }
        });
        return Shrink(colors, width, height);
    }

    /// <summary>
    /// A pinhole camera:
    /// a point's pixel is <paramref name="Zoom"/> times the slope of the ray to it, measured from <paramref name="Middle"/>.
    /// </summary>
    private readonly record struct Lens(Vector3 Eye, Vector3 Right, Vector3 Up, Vector3 Forward, float Zoom, Vector2 Middle)
    {
        public Matrix4x4 ToPicture
        {
            get
            {
                // Dividing by w, the depth along Forward, turns these into Zoom times the slope
                // plus Middle. Up is subtracted because picture rows run downward. The third
                // column repeats the depth, which FaceView compares without dividing it.
                var (x, y) = (Right * Zoom + Forward * Middle.X, Forward * Middle.Y - Up * Zoom);
                return new Matrix4x4(
                    x.X, y.X, Forward.X, Forward.X, x.Y, y.Y, Forward.Y, Forward.Y, x.Z, y.Z, Forward.Z, Forward.Z,
                    -Vector3.Dot(Eye, x), -Vector3.Dot(Eye, y), -Vector3.Dot(Eye, Forward), -Vector3.Dot(Eye, Forward));
            }
        }

        /// <summary>
        /// The inverse of ToPicture: with Zoom 1000 and Middle.X 200, pixel x = 300 leans 0.1 to
        /// the right for each unit forward.
        /// </summary>
        public Vector3 Way(float x, float y) => Vector3.Normalize(Forward + Right * ((x - Middle.X) / Zoom) - Up * ((y - Middle.Y) / Zoom));
    }

    private Lens Frame(Vector3 toEye, int width, int height, float fieldOfView, float margin)
    {
        var (low, high) = Bounds();
        // Looking along +z, this gives +x. The view must not be vertical, or the cross product has
        // no direction.
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, -toEye));
        // Far enough for the sphere around the bounds to fit the angle: a diagonal of 4 at 27
        // degrees gives about 8.6. The angle thus sets how strong the perspective is, while the
        // zoom below sets the size in the picture.
        float away = Vector3.Distance(low, high) / 2 / MathF.Sin(fieldOfView * Angles.ToRadians / 2);
        var lens = new Lens((low + high) / 2 + toEye * away, right, Vector3.Cross(-toEye, right), -toEye, 1, Vector2.Zero);

        // Project with zoom 1 first, to measure the model.
        var toPicture = lens.ToPicture;
        var (least, most) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var face in faces)
            foreach (var corner in (ReadOnlySpan<Vector3>)[face.A, face.B, face.C])
            {
                var seen = Vector4.Transform(new Vector4(corner, 1), toPicture);
                var flat = new Vector2(seen.X, seen.Y) / seen.W;
                (least, most) = (Vector2.Min(least, flat), Vector2.Max(most, flat));
            }
        var size = most - least;
        // The tighter side decides. For 400 by 200 samples and slopes spanning 0.4 by 0.1, the
        // lesser of 1000 and 2000 is taken, and a margin of 0.02 makes it 960: the model covers
        // 384 of 400. Middle then centres its projected extent, not its bounds.
        float zoom = MathF.Min(width / size.X, height / size.Y) * (1 - 2 * margin);
        return lens with { Zoom = zoom, Middle = new Vector2(width, height) / 2 - (least + most) / 2 * zoom };
    }

    private Vector3 Shade(in FaceView.Spot spot, Vector3 eye)
    {
        var face = faces[spot.Face];
        float a = 1 - spot.B - spot.C;
        uint i = indices[spot.Face * 3], j = indices[spot.Face * 3 + 1], k = indices[spot.Face * 3 + 2];
        var place = face.A * a + face.B * spot.B + face.C * spot.C;
        var normal = Vector3.Normalize(corners[i].Normal * a + corners[j].Normal * spot.B + corners[k].Normal * spot.C);
        float openness = open[i] * a + open[j] * spot.B + open[k] * spot.C;
        var surface = Paint?.Invoke(face, place) ?? Surface.At(face.Material);
        // Glowing surfaces skip lighting and Root, so their colour is used as it stands, scaled
        // from 0.6 up to 1 at a glow of 1.
        if (surface.Glow > 0) return surface.Color * (0.6f + 0.4f * surface.Glow);

        float facing = MathF.Max(0, Vector3.Dot(normal, key));
        // The start is lifted off the face so that the ray does not hit the face it leaves. Faces
        // turned away from the light need no ray.
        if (facing > 0 && tree.Hit(place + face.Normal * 0.02f, key, 6).Face >= 0) facing = 0;
        // Squaring roughly undoes the display encoding, and Root restores it after lighting: 0.5
        // becomes 0.25 and then 0.5 again.
        var albedo = surface.Color * surface.Color;
        // Openness dims the light from the surroundings only; the main light has its own shadow
        // ray.
        var light = Vector3.Lerp(ground, sky, 0.5f + 0.5f * normal.Y) * openness * openness + keyColor * facing;
        var toEye = Vector3.Normalize(eye - place);
        float seen = MathF.Max(0, Vector3.Dot(normal, toEye)), edge = MathF.Pow(1 - seen, 5);
        var mirrored = Mirror(Vector3.Reflect(-toEye, normal), surface.Roughness) * openness;
        // Non-metals reflect a faint neutral 4.5 percent, metals their own colour. Grazing views
        // add up to half of the way to white, less on rough surfaces.
        var clear = Vector3.Lerp(new Vector3(0.045f), albedo, surface.Metal);
        var shine = mirrored * Vector3.Lerp(clear, Vector3.One, 0.5f * edge * (1 - surface.Roughness));
        return Root(albedo * light * (1 - 0.75f * surface.Metal) + shine);
    }

    /// <summary>
    /// The lower limit keeps the root defined. The upper one lets a sample reach about 1.095, so
    /// that a highlight cannot outweigh its neighbours by much when Shrink averages them.
    /// </summary>
    private static Vector3 Root(Vector3 v) => Vector3.SquareRoot(Vector3.Clamp(v, Vector3.Zero, new Vector3(1.2f)));

    /// <summary>The reflected environment: a light ceiling, a dark floor, and a car photographer's two bright strip lights.</summary>
    private static Vector3 Mirror(Vector3 way, float roughness)
    {
        // The blur of the reflection, from 0.04 for a polished surface to 0.94 for a fully rough
        // one. It widens both the horizon and the strip.
        float soft = 0.04f + 0.9f * roughness * roughness;
        float up = Math.Clamp(way.Y / (soft + 0.15f) * 0.5f + 0.5f, 0, 1);
        var around = Vector3.Lerp(new Vector3(0.10f, 0.085f, 0.075f), new Vector3(0.55f, 0.62f, 0.74f), up);
        // A band around height 0.36 that gets dimmer as it widens: the last factor falls from 1 at
        // no roughness to about 0.14 at full. Its colour goes from warm at -x to cool at +x.
        float strip = MathF.Exp(-(way.Y - 0.36f) * (way.Y - 0.36f) / (0.012f + soft * soft)) * 0.15f / (0.11f + soft);
        return around + strip * Vector3.Lerp(new Vector3(2.6f, 2.3f, 1.9f), new Vector3(0.9f, 1.35f, 2.0f),
            Math.Clamp(way.X * 1.5f + 0.5f, 0, 1));
    }

    private float Shadow(Vector3 eye, Vector3 way)
    {
        if (way.Y > -0.01f) return 0;
        // Follows the ray to the plane y = 0: from height 2 with way.Y = -0.5 it goes 4 units.
        var place = eye - way * (eye.Y / way.Y);
        var at = (new Vector2(place.X, place.Z) - groundLow) / GroundCell;
        int x = (int)MathF.Floor(at.X), z = (int)MathF.Floor(at.Y);
        // Blending reads the next grid point too, so both must exist. Beyond the grid there is no
        // shadow.
        if (x < 0 || z < 0 || x + 1 >= underneath.GetLength(0) || z + 1 >= underneath.GetLength(1)) return 0;
        float right = at.X - x, far = at.Y - z;
        return float.Lerp(float.Lerp(underneath[x, z], underneath[x + 1, z], right),
            float.Lerp(underneath[x, z + 1], underneath[x + 1, z + 1], right), far);
    }

    /// <summary>How dark the ground is, on a grid: single rays for each pixel would leave blotches.</summary>
    private float[,] ShadeGround()
    {
        var (low, high) = Bounds();
        groundLow = new Vector2(low.X, low.Z) - new Vector2(GroundBorder);
        var size = (new Vector2(high.X, high.Z) + new Vector2(GroundBorder) - groundLow) / GroundCell;
        // Two more than the whole cells, so that the last point lies past the far border: 90.5
        // cells give 92 points, 0 to 91.
        var dark = new float[(int)size.X + 2, (int)size.Y + 2];
        Parallel.For(0, dark.GetLength(0), x =>
        {
            for (int z = 0; z < dark.GetLength(1); z++)
            {
                var place = new Vector3(groundLow.X + x * GroundCell, 0, groundLow.Y + z * GroundCell);
                // Openness above about 0.95 leaves no shade, which clears faint stains. An
                // openness of 0.5 gives 0.78 * 0.59, or about 0.46, and 0.78 is the darkest
                // possible.
                dark[x, z] = 0.78f * Math.Clamp(1.3f * (1 - tree.Openness(place, Vector3.UnitY, 64)) - 0.06f, 0, 1);
            }
        });
        return dark;
    }

    private static Picture Shrink(Vector4[] colors, int width, int height)
    {
        var picture = new Picture(width, height);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                var sum = Vector4.Zero;
                for (int i = 0; i < Samples * Samples; i++)
                    sum += colors[(y * Samples + i / Samples) * width * Samples + x * Samples + i % Samples];
                // Adding a half makes the cast to bytes round to nearest. The clamp is needed
                // because Root lets colours pass 1, which would not fit a byte.
                sum = Vector4.Clamp(sum / (Samples * Samples) * 255 + new Vector4(0.5f), Vector4.Zero, new Vector4(255));
                var pixel = picture.Pixels.AsSpan((y * width + x) * 4, 4);
                (pixel[0], pixel[1], pixel[2], pixel[3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
            }
        return picture;
    }
}
