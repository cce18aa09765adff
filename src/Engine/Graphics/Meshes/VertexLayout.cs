using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>Per-instance data for the vertex shader: three rows of the world matrix, and the instance's look.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Instance
{
    public static readonly Instance Unmoved = From(Matrix4x4.Identity, Look.Plain);

    public Vector4 RowX, RowY, RowZ, Tint, Light;

    public static Instance From(in Matrix4x4 m, in Look look) => new()
    {
        RowX = new(m.M11, m.M21, m.M31, m.M41),
        RowY = new(m.M12, m.M22, m.M32, m.M42),
        RowZ = new(m.M13, m.M23, m.M33, m.M43),
        Tint = look.Tint,
        Light = new(look.Lamps, look.Sun),
    };

    /// <summary>Whether the matrix mirrors, which reverses the triangles' winding.</summary>
    public readonly bool IsMirrored => Vector3.Dot(RowX.AsVector3(), Vector3.Cross(RowY.AsVector3(), RowZ.AsVector3())) < 0;
}

/// <summary>Sets up the vertex attributes. Their locations are those of Shaders/include/vertex.glsl.</summary>
internal static unsafe class VertexLayout
{
    private const uint FirstOfInstance = 6, InstanceRows = 5;

    /// <summary>For the bound vertex array and the bound buffer.</summary>
    public static void Vertices()
    {
        Floats(0, 3, sizeof(Vertex), 0);
        Packed(1, sizeof(Vertex), 12, VertexAttribPointerType.Byte);
        Packed(2, sizeof(Vertex), 16);
        Floats(3, 2, sizeof(Vertex), 20);
        Packed(4, sizeof(Vertex), 28);
        Packed(5, sizeof(Vertex), 32);
    }

    /// <summary>The layout of <see cref="FigureVertex"/>, which has two colours where other vertices have colour and surface.</summary>
    public static void Figures()
    {
        Floats(0, 3, sizeof(FigureVertex), 0);
        Packed(1, sizeof(FigureVertex), 12, VertexAttribPointerType.Byte);
        Packed(2, sizeof(FigureVertex), 20);
        Device.Gl.EnableVertexAttribArray(3);
        Device.Gl.VertexAttribPointer(3, 2, VertexAttribPointerType.UnsignedShort, true, (uint)sizeof(FigureVertex), (void*)16);
        Packed(4, sizeof(FigureVertex), 24);
        Packed(5, sizeof(FigureVertex), 28);
    }

    /// <summary>Reads instance data from the bound buffer, starting at this instance.</summary>
    public static void Instances(int first)
    {
        for (uint row = 0; row < InstanceRows; row++)
        {
            Floats(FirstOfInstance + row, 4, sizeof(Instance), first * sizeof(Instance) + (int)row * 16);
            Device.Gl.VertexAttribDivisor(FirstOfInstance + row, 1);
        }
    }

    /// <summary>Sets constant instance data for the following draws, for vertex arrays that have no instance buffer.</summary>
    public static void OneInstance(in Instance copy)
    {
        Set(0, copy.RowX);
        Set(1, copy.RowY);
        Set(2, copy.RowZ);
        Set(3, copy.Tint);
        Set(4, copy.Light);

        static void Set(uint row, in Vector4 value) => Device.Gl.VertexAttrib4(FirstOfInstance + row, value.X, value.Y, value.Z, value.W);
    }

    private static void Floats(uint place, int count, int stride, int offset)
    {
        Device.Gl.EnableVertexAttribArray(place);
        Device.Gl.VertexAttribPointer(place, count, VertexAttribPointerType.Float, false, (uint)stride, (void*)offset);
    }

    private static void Packed(uint place, int stride, int offset, VertexAttribPointerType type = VertexAttribPointerType.UnsignedByte)
    {
        Device.Gl.EnableVertexAttribArray(place);
        Device.Gl.VertexAttribPointer(place, 4, type, true, (uint)stride, (void*)offset);
    }
}
