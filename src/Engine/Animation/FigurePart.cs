using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>A figure's vertex in the bind pose, as stored in the pack (20 bytes).</summary>
[StructLayout(LayoutKind.Sequential)]
public struct FigurePartVertex
{
    /// <summary>Fixed-point position units per metre.</summary>
    public const float Scale = 8192;

    public short X, Y, Z;
    public byte Bone, SecondBone;
    public sbyte NormalX, NormalY, NormalZ;

    /// <summary>Openness to the sky, 0 to 127.</summary>
    public byte Openness;
    public ushort U, V;

    /// <summary>The weight of the second bone, 0 to 255.</summary>
    public byte SecondWeight;
    public byte Gloss, Glow, Unused;

    public readonly Vector3 Position => new Vector3(X, Y, Z) / Scale;
}
