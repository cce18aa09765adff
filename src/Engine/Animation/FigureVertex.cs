using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// A figure's vertex as the renderer gets it (32 bytes): skinned and in world space, but not yet bent with the road. All figures share one
/// buffer and the texture "figures/skin", whose alpha marks clothing: albedo = texture.rgb * mix(Skin, Dress, texture.a).
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct FigureVertex
{
    public Vector3 Position;

    /// <summary>Four signed bytes: the normal, and from 0 to 127 the openness to the sky.</summary>
    public uint Normal;

    /// <summary>Texture coordinates, 0 to 65535.</summary>
    public ushort U, V;

    /// <summary>Red, green, blue as painted (not squared); the fourth byte is glow.</summary>
    public uint Skin;

    /// <summary>Red, green, blue as painted; the fourth byte is the share of the sun that arrives.</summary>
    public uint Dress;

    /// <summary>Light of lamps near by: red, green, blue; the fourth byte is gloss.</summary>
    public uint Lamps;
}
