using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// The vertex of everything but figures: scenery, props, vehicles, sprites and interface, 36 bytes.
/// One layout for all lets them share buffers and code; what the bytes mean is said for each kind of shader.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public Vector3 Position;

    /// <summary>Made by <see cref="Pack.Normal"/>; vehicles keep their metalness in the fourth byte.</summary>
    public uint Normal;

    /// <summary>
    /// Red, green, blue as painted (not squared); the fourth byte is glow for solid things and opacity for sprites and interface.
    /// </summary>
    public uint Color;

    public Vector2 Uv;

    /// <summary>
    /// World: texture layer, openness to the sky, unused, glow while the lamps are on. Vehicles: a lamp at the rear (0.5) or at the front
    /// (1), openness, worn edge, roughness. Sprites and interface: free for their shader, but the fourth byte is brightness above 1 in
    /// steps of 1/64.
    /// </summary>
    public uint Surface;

    /// <summary>Light of lamps near by (red, green, blue; 255 is a strength of 2), and the share of the sun that arrives.</summary>
    public uint Lamps;
}

/// <summary>Packs numbers into the four bytes of a vertex value.</summary>
public static class Pack
{
    /// <summary>Four numbers from 0 to 1.</summary>
    public static uint Unit(float x, float y, float z, float w) => Byte(x) | Byte(y) << 8 | Byte(z) << 16 | Byte(w) << 24;

    public static uint Unit(Vector3 xyz, float w) => Unit(xyz.X, xyz.Y, xyz.Z, w);
    public static uint Unit(Vector4 all) => Unit(all.X, all.Y, all.Z, all.W);

    public static uint Bytes(int x, int y, int z, int w) => (byte)x | (uint)(byte)y << 8 | (uint)(byte)z << 16 | (uint)(byte)w << 24;

    public static uint Normal(Vector3 normal, float fourth = 0) =>
        Signed(normal.X) | Signed(normal.Y) << 8 | Signed(normal.Z) << 16 | Signed(fourth) << 24;

    public static Vector4 Open(uint packed) =>
        new Vector4((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24)) / 255f;

    public static Vector3 OpenNormal(uint packed) =>
        new Vector3((sbyte)packed, (sbyte)(packed >> 8), (sbyte)(packed >> 16)) / 127f;

    private static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
    private static uint Signed(float value) => (byte)(sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);
}
