using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>A vertex of a figure at rest, as it lies in the pack, 20 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct FigurePartVertex
{
    /// <summary>Steps of a place in a metre.</summary>
    public const float Scale = 8192;

    public short X, Y, Z;
    public byte Bone, SecondBone;
    public sbyte NormalX, NormalY, NormalZ;

    /// <summary>Openness to the sky, 0 to 127.</summary>
    public byte Openness;
    public ushort U, V;

    /// <summary>Share of the second bone, 255 being all.</summary>
    public byte SecondWeight;
    public byte Gloss, Glow, Unused;

    public readonly Vector3 Position => new Vector3(X, Y, Z) / Scale;
}
