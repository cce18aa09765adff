/*
 * Computes the pictures of the road scene pixel by pixel from shared noise fields, without image
 * files. Each public method fills one or more pictures through Set and wraps them in a named
 * texture, made anew on each call. The small functions at the end give the shapes: Bump a soft
 * band, Line a stripe with soft edges and Smooth an eased step. Map works in metres, the others in
 * pixels.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>Plain pictures for the road scene: enough to see light, fog and shadows on.</summary>
internal static class RoadTextures
{
    /// <summary>64 m across and 150 m along the road, top row farthest: asphalt with its lines between two strips of sand.</summary>
    public static Texture Map()
    {
        // Eight pixels to the metre. The height has to match the length of the ground segment in
        // RoadScene, or the markings stretch.
        const int Width = 512, Height = 1200;
        var picture = new Picture(Width, Height);
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                // Taken at the pixel's centre: column 0 is at -31.94 m and row 0 at 149.94 m. The
                // absolute value mirrors lines and bands to both sides of the road.
                float across = (x + 0.5f) / 8 - 32, along = (Height - y - 0.5f) / 8, side = MathF.Abs(across);
                float patch = NoiseField.Soft.At(x * 1.7f, y * 1.7f), fine = NoiseField.Fine.At(x, y);
                var sand = Vector3.Lerp(Rgb(0xe09a5c), Rgb(0xf0bc80), patch);
                // The two bumps darken bands around 3.8 and 5.5 m from the middle, by 13% at their
                // centres.
                var asphalt = Rgb(0x8d8078) * (0.9f + 0.2f * patch)
                    * (1 - 0.13f * Bump(side - 3.8f, 0.35f) - 0.13f * Bump(side - 5.5f, 0.35f));
                // Sand creeps over the border in tongues.
                var color = Vector3.Lerp(asphalt, sand, Smooth(8.2f, 9.4f, side + 2.2f * (patch - 0.5f)));
                // Mirrored, the stripe at 0.16 m becomes a double line in the middle. Those at 8.1
                // m are the borders, and those at 4.65 m are dashed, 4 m in every 12.
                float line = Math.Max(Line(side - 0.16f, 0.07f),
                    Math.Max(Line(side - 8.1f, 0.08f), Line(side - 4.65f, 0.07f) * (along % 12 < 4 ? 1 : 0)));
                // The middle and border lines get the yellow, the dashes between them the pale
                // tone.
                var paint = side < 1 || side > 7 ? Rgb(0xf0b040) : Rgb(0xe8e4dc);
                // Fine noise wears the paint: none is left at 0, half at 0.1, and all of it from
                // 0.2 up.
                color = Vector3.Lerp(color, paint, line * Smooth(0.25f, 0.45f, fine + 0.25f));
                Set(picture, x, y, color, 1);
            }
        return new Texture(picture) { Name = "map", Repeat = false };
    }

    /// <summary>Grain for 10 m; its mean is near 0.5, where the ground shader leaves the map as it is.</summary>
    public static Texture Detail()
    {
        const int Size = 512;
        var picture = new Picture(Size, Size);
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                float grain = NoiseField.Fine.At(x, y), soft = NoiseField.Soft.At(x, y);
                // Alpha stays at 0.15 where the soft noise is 0.4 or less, and from there up to
                // 0.9 takes in more of the grain, so the grain comes in patches.
                Set(picture, x, y, new Vector3(0.44f + 0.16f * (grain - 0.5f) + 0.08f * (soft - 0.5f)),
                    0.15f + 0.5f * grain * Smooth(0.4f, 0.9f, soft));
            }
        return new Texture([picture]) { Name = "detail" };
    }

    /// <summary>Chipped paint, concrete and rust, nearly white: the vertices bring the colour.</summary>
    public static Texture Layers()
    {
        const int Size = 256;
        // The layers keep the order of the tuples below, so a new one belongs at the end if the
        // others are to keep their index.
        var layers = new List<Picture>();
        foreach (var (streaks, blotches, grain) in ((float, float, float)[])[(0.1f, 0.05f, 0.1f),
            (0.06f, 0.25f, 0.15f), (0.35f, 0.3f, 0.12f)])
        {
            var picture = new Picture(Size, Size);
            for (int y = 0; y < Size; y++)
                for (int x = 0; x < Size; x++)
                {
                    // Doubled coordinates let 256 pixels cover the same 512 steps of noise as the
                    // larger pictures.
                    float dark = streaks * NoiseField.Streak.At(x * 2, y * 2) + blotches * NoiseField.Soft.At(x * 2, y * 2)
                        + grain * NoiseField.Fine.At(x * 2, y * 2);
                    // With each noise at 0.5 the first layer gets 0.955 and the last 0.695. Values
                    // above 1, where little is dark, are cut off in Set.
                    Set(picture, x, y, new Vector3(1.08f - dark), 1);
                }
            layers.Add(picture);
        }
        return new Texture(layers) { Name = "layers" };
    }

    /// <summary>Red for clouds, green for ridges.</summary>
    public static Texture Sky()
    {
        const int Size = 512;
        // Swapping x and y gives the second channel a pattern of its own from the same noise.
        var picture = new Picture(Size, Size);
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
                Set(picture, x, y, new Vector3(NoiseField.Soft.At(x, y), NoiseField.Soft.At(y, x), 0), 1);
        return new Texture(picture) { Name = "sky" };
    }

    private static Vector3 Rgb(uint rgb) => ((Vector4)Color.Rgb(rgb)).AsVector3();
    /// <summary>
    /// 1 at the centre, about 0.37 at one width from it.
    /// </summary>
    private static float Bump(float x, float width) => MathF.Exp(-x * x / (width * width));
    /// <summary>
    /// The edge fades over 0.12 m, about one pixel of Map, which keeps it from looking jagged. With
    /// a half width of 0.07, it is full up to 0.01 and gone at 0.13.
    /// </summary>
    private static float Line(float x, float half) => Math.Clamp((half + 0.06f - MathF.Abs(x)) / 0.12f, 0, 1);

    /// <summary>
    /// Needs two different limits, as it divides by their distance.
    /// </summary>
    private static float Smooth(float from, float to, float x)
    {
        x = Math.Clamp((x - from) / (to - from), 0, 1);
        return x * x * (3 - 2 * x);
    }

    private static void Set(Picture picture, int x, int y, Vector3 color, float alpha)
    {
        // Four bytes to a pixel, row after row: x 3, y 2 in a picture 512 wide starts at byte
        // 4108.
        int at = (y * picture.Width + x) * 4;
        // Layers can go above 1, so the colour is limited before the cast to bytes. Alpha is not,
        // and callers must pass 0 to 1.
        color = Vector3.Clamp(color, Vector3.Zero, Vector3.One) * 255;
        (picture.Pixels[at], picture.Pixels[at + 1], picture.Pixels[at + 2], picture.Pixels[at + 3]) =
            ((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)(alpha * 255));
    }
}
