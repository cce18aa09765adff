using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// The vertex of a figure as the renderer gets it, 32 bytes: posed and in its place in the world, but not bent with the road.
/// All figures of a frame lie in one buffer and share one texture, "figures/skin". Its alpha says where a pixel is dressed:
/// albedo = texture.rgb * mix(Skin, Dress, texture.a).
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct FigureVertex
{
    public Vector3 Position;

    /// <summary>Four signed bytes: the normal, and from 0 to 127 the openness to the sky.</summary>
    public uint Normal;

    /// <summary>Place in the texture, 0 to 65535.</summary>
    public ushort U, V;

    /// <summary>Red, green, blue as painted (not squared); the fourth byte is glow.</summary>
    public uint Skin;

    /// <summary>Red, green, blue as painted; the fourth byte is the share of the sun that arrives.</summary>
    public uint Dress;

    /// <summary>Light of lamps near by: red, green, blue; the fourth byte is gloss.</summary>
    public uint Lamps;
}
