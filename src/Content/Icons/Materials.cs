/*
 * Holds the paints that the icons share, each built once from one of three recipes: metal, matter
 * or plain paint. Drawings adjust them using "with", which makes a changed copy and leaves the
 * shared paint as it was, so a change here reaches each drawing that uses the material.
 */
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The shared materials of icons and plates. Use them for new ones too, so that the interface looks consistent.</summary>
internal static class Materials
{
    /// <summary>
    /// The first number is the shine; the colors then run from the darkest tone to the lightest.
    /// </summary>
    public static readonly ReliefPaint Gold = Metal(0.55f, 0x3D1405, 0x9A4A08, 0xEB9C16, 0xFFD548, 0xFFFBD0);
    public static readonly ReliefPaint Silver = Metal(0.5f, 0x1A2133, 0x50607A, 0xA8B8C6, 0xE0EAF0, 0xFFFFFF);
    public static readonly ReliefPaint Bronze = Metal(0.45f, 0x2B0D0A, 0x70301A, 0xBF6A38, 0xEDA56C, 0xFFE6C8);
    public static readonly ReliefPaint Steel = Metal(0.4f, 0x0D1016, 0x2D343D, 0x66727E, 0x9FADB8, 0xE6EEF2);
    public static readonly ReliefPaint DarkSteel = Metal(0.35f, 0x08090C, 0x17191E, 0x2C3037, 0x4D545E, 0x9AA4AE);

    /// <summary>
    /// Here the second number is the grain, which metals have fixed at 0.04.
    /// </summary>
    public static readonly ReliefPaint Bone = Matter(0.2f, 0.08f, 0x38231F, 0x8A7058, 0xDCC9A2, 0xF6ECD2, 0xFFFEF4);
    public static readonly ReliefPaint Wood = Matter(0.12f, 0.14f, 0x1F0C06, 0x54280F, 0x9A5A28, 0xCC8C48, 0xF2C68A);
    public static readonly ReliefPaint Glass = Matter(0.55f, 0.02f, 0x081420, 0x16384C, 0x3A7D96, 0x8FD0DE, 0xF2FFFF);
    public static readonly ReliefPaint Ink = Matter(0.1f, 0.03f, 0x050405, 0x0C0A0B, 0x151214, 0x231F22, 0x453F44);
    public static readonly ReliefPaint White = Matter(0.25f, 0.04f, 0x4A4038, 0xA89C88, 0xEFE6D2, 0xFFF8E8, 0xFFFFFF);

    public static readonly ReliefPaint Red = Paint(0xD62A1E);
    public static readonly ReliefPaint Orange = Paint(0xF0661A);
    public static readonly ReliefPaint Yellow = Paint(0xFFB81A);
    public static readonly ReliefPaint Green = Paint(0x6FB31F);
    public static readonly ReliefPaint Teal = Paint(0x1FAE9C);
    public static readonly ReliefPaint Blue = Paint(0x2F8FD8);
    public static readonly ReliefPaint Violet = Paint(0x8A3FD0);
    public static readonly ReliefPaint Olive = Paint(0x5D6B3A);
    public static readonly ReliefPaint Banknote = Paint(0x6FAE52);
    public static readonly ReliefPaint Grey = Paint(0x565A60);

    /// <summary>
    /// Derives the whole ramp from a single color, for cases where no tones are chosen by hand.
    /// Honors and IconList also call it for colors they use only once.
    /// </summary>
    public static ReliefPaint Paint(uint rgb) => new(Ramp.Paint(rgb)) { Shine = 0.32f, Grain = 0.05f };

    /// <summary>
    /// Sets the Metal flag, which is what separates these from a Matter with the same numbers.
    /// </summary>
    private static ReliefPaint Metal(float shine, params ReadOnlySpan<uint> stops) =>
        new(new Ramp(stops)) { Metal = true, Shine = shine, Grain = 0.04f };

    private static ReliefPaint Matter(float shine, float grain, params ReadOnlySpan<uint> stops) =>
        new(new Ramp(stops)) { Shine = shine, Grain = grain };
}
