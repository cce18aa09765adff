/*
 * Works out the colour a paint shows at a point on a car, in plain code. CoatSampler.At finds the
 * point in the textures through PaintMap, blends the pixels there with Read, and puts the
 * pattern's colours, the seams, chips, rust and dust on in that order, so that later layers cover
 * earlier ones.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>One paint: a pattern in up to four colours, and how old it is (0.2 a collector's car, 1.5 a scrapyard's).</summary>
internal sealed record Coat(Pattern Pattern, uint First, uint Second = 0x151515, uint Third = 0xe8dcc0, uint Fourth = 0xe8b020,
    float Age = 0.5f)
{
    public string Texture => TextureOf(Pattern);

    public static string TextureOf(Pattern pattern) => $"vehicles/paint/{pattern}";
}

/// <summary>
/// Paint as the shader shows it, for pictures that are made without a graphics card. The formulas are those of Vehicle.glsl.
/// </summary>
internal sealed class CoatSampler(Coat coat, PaintMap map, byte[] pattern, byte[] seams, byte[] wear)
{
    private readonly Vector3 first = Of(coat.First), second = Of(coat.Second), third = Of(coat.Third), fourth = Of(coat.Fourth);

    /// <summary>
    /// The face must carry one of PaintMap's marker surfaces, and the pattern must have four
    /// channels, as in PatternBrush.Pixels, not the two that Finish may return.
    /// </summary>
    public Surface At(in Solid.Face face, Vector3 place)
    {
        var uv = map.Place(place, PaintMap.AreaOf(face));
        var shares = Read(pattern, PatternBrush.Size, uv, 4);
        var old = Read(wear, WearMap.Size, uv, 4);
        // Middle grey, 128, gives about 1 and leaves the paint alone; a gap of 14 darkens it to
        // 0.11 of its colour.
        float seam = Read(seams, SeamMap.Size, uv, 1).X * 2;
        var color = Vector3.Lerp(Vector3.Lerp(Vector3.Lerp(first, second, Sharp(shares.X)), third, Sharp(shares.Y)), fourth,
            Sharp(shares.Z)) * seam;
        // Age lowers both thresholds: rust begins at 0.78 for an Age of 0.5, but at 0.54 for 1.5.
        float chip = Step(0.74f - 0.06f * coat.Age, 0.78f - 0.06f * coat.Age, old.Y),
            rust = Step(0.90f - 0.24f * coat.Age, 0.93f - 0.24f * coat.Age, old.X);
        color = Vector3.Lerp(color, new Vector3(0.42f, 0.40f, 0.38f), chip * 0.8f);
        color = Vector3.Lerp(color, Vector3.Lerp(Of(0x4a2615), Of(0x9a5a2c), old.Y), rust);
        float dust = Math.Clamp(old.Z * 0.7f - 0.05f, 0, 0.75f) * (0.4f + 0.6f * coat.Age);
        color = Vector3.Lerp(color, Of(0x8a7558), dust * 0.7f);
        return new Surface(color, 0.18f + 0.7f * MathF.Max(rust, dust));
    }

    private static Vector3 Of(uint rgb) => ((Vector4)Color.Rgb(rgb)).AsVector3();

    /// <summary>The mask has soft edges; this sharpens them.</summary>
    private static float Sharp(float share) => Math.Clamp((share - 0.5f) * 3 + 0.5f, 0, 1);

    private static float Step(float from, float to, float value) => Math.Clamp((value - from) / (to - from), 0, 1);

    private static Vector4 Read(byte[] pixels, int size, Vector2 uv, int channels)
    {
        // Texel centres lie at halves, hence the 0.5. The upper limit keeps x + 1 inside: with 768
        // pixels, a uv of 1 becomes 766.999, so x is 766.
        var at = Vector2.Clamp(uv * size - new Vector2(0.5f), Vector2.Zero, new Vector2(size - 1.001f));
        int x = (int)at.X, y = (int)at.Y;
        float right = at.X - x, down = at.Y - y;
        return Vector4.Lerp(Vector4.Lerp(Texel(x, y), Texel(x + 1, y), right), Vector4.Lerp(Texel(x, y + 1), Texel(x + 1, y + 1), right),
            down) / 255;

        Vector4 Texel(int px, int py)
        {
            int from = (Math.Min(py, size - 1) * size + Math.Min(px, size - 1)) * channels;
            return channels == 1 ? new Vector4(pixels[from]) : new Vector4(pixels[from], pixels[from + 1], pixels[from + 2],
                pixels[from + 3]);
        }
    }
}
