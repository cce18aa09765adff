/*
 * Holds eight pixels as one vector per channel, so that a row can be worked on eight pixels at a
 * time. Loading gives values from 0 to 255 but storing expects 0 to 1, so a caller must scale by
 * 1/255 in between, as FinishRow does. The fourth byte is dropped on loading and written as 0.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Sorvik.Engine;

/// <summary>The colours of eight neighbouring pixels.</summary>
internal readonly struct EightColors(Vector256<float> red, Vector256<float> green, Vector256<float> blue)
{
    public readonly Vector256<float> Red = red, Green = green, Blue = blue;

    /// <summary>
    /// The weights add up to 1, so grey keeps its value and the result has the range of the
    /// channels: 0 to 255 in Smoothed, 0 to 1 in Graded.
    /// </summary>
    public Vector256<float> Luma
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => Vector256.MultiplyAddEstimate(Red, Vector256.Create(0.299f),
            Vector256.MultiplyAddEstimate(Green, Vector256.Create(0.587f), Blue * 0.114f));
    }

    /// <summary>Reads pixels of four bytes as colours from 0 to 255.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static unsafe EightColors Load(uint* pixels) => Unpack(Vector256.Load(pixels));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static EightColors Unpack(Vector256<uint> packed)
    {
        // Red is the lowest byte: 0x00204060 gives red 96, green 64 and blue 32.
        return new EightColors(Channel(packed), Channel(packed >>> 8), Channel(packed >>> 16));

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        static Vector256<float> Channel(Vector256<uint> shifted) =>
            Vector256.ConvertToSingle((shifted & Vector256.Create(255u)).AsInt32());
    }

    /// <summary>Writes colours from 0 to 1 as pixels of four bytes.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public unsafe void Store(uint* pixels)
    {
        (Channel(Red) | Channel(Green) << 8 | Channel(Blue) << 16).Store(pixels);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        static Vector256<uint> Channel(Vector256<float> value)
        {
            // The added half turns the truncation below into rounding: 0.5 becomes 128.
            var scaled = Vector256.MultiplyAddEstimate(value, Vector256.Create(255f), Vector256.Create(0.5f));
            // The cap keeps 1.0, scaled to 255.5, and anything brighter within its byte. Only the
            // upper end is limited: a clearly negative value would set high bits that spill into
            // the other channels.
            return Vector256.ConvertToInt32Native(Vector256.MinNative(scaled, Vector256.Create(255f))).AsUInt32();
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static EightColors operator +(in EightColors a, in EightColors b) => new(a.Red + b.Red, a.Green + b.Green, a.Blue + b.Blue);

    /// <summary>
    /// Differences may be negative, so Smoothed takes the absolute value of their luma.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static EightColors operator -(in EightColors a, in EightColors b) => new(a.Red - b.Red, a.Green - b.Green, a.Blue - b.Blue);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static EightColors operator *(in EightColors a, Vector256<float> b) => new(a.Red * b, a.Green * b, a.Blue * b);

    /// <summary>
    /// The share is per pixel and not clamped here: from 100 to 200, a share of 0.62 gives 162.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static EightColors Mix(in EightColors from, in EightColors to, Vector256<float> share) => new(
        Vector256.MultiplyAddEstimate(to.Red - from.Red, share, from.Red),
        Vector256.MultiplyAddEstimate(to.Green - from.Green, share, from.Green),
        Vector256.MultiplyAddEstimate(to.Blue - from.Blue, share, from.Blue));
}
