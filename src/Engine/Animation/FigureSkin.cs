using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Skinning on the CPU: moves the vertices of a part with its bones.</summary>
public static class FigureSkin
{
    /// <summary>The rows of a matrix that transforms from the bind pose to world space.</summary>
    public struct BoneMatrix
    {
        public Vector4 X, Y, Z, W;
    }

    /// <summary>Combines the bones (in root space) and the root's world matrix into one matrix per bone.</summary>
    public static void Prepare(FigureBuild build, ReadOnlySpan<BonePose> bones, in Matrix4x4 root, Span<BoneMatrix> result)
    {
        var joints = build.Joints;
        for (int i = 0; i < bones.Length; i++)
        {
            var matrix = Matrix4x4.CreateFromQuaternion(bones[i].Rotation);
            matrix.Translation = bones[i].Position - Vector3.TransformNormal(joints[i], matrix);
            result[i] = Rows(matrix * root);
        }
    }

    /// <summary>The matrix for a single bone whose pose is given in world space.</summary>
    public static BoneMatrix Matrix(Vector3 joint, BonePose bone, float size)
    {
        var matrix = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(bone.Rotation);
        matrix.Translation = bone.Position - Vector3.TransformNormal(joint, matrix);
        return Rows(matrix);
    }

    private static BoneMatrix Rows(in Matrix4x4 matrix) => new()
    {
        X = new Vector4(matrix.M11, matrix.M12, matrix.M13, 0),
        Y = new Vector4(matrix.M21, matrix.M22, matrix.M23, 0),
        Z = new Vector4(matrix.M31, matrix.M32, matrix.M33, 0),
        W = new Vector4(matrix.M41, matrix.M42, matrix.M43, 1),
    };

    /// <summary>Poses <paramref name="rest"/> into <paramref name="result"/>; the colours are the same for the whole part.</summary>
    public static void Pose(ReadOnlySpan<FigurePartVertex> rest, ReadOnlySpan<BoneMatrix> bones, uint skin, uint dress,
        uint lamps, float glow, Span<FigureVertex> result)
    {
        for (int i = 0; i < rest.Length; i++)
        {
            ref readonly var from = ref rest[i];
            ref readonly var a = ref bones[from.Bone];
            var (x, y, z) = (from.X / FigurePartVertex.Scale, from.Y / FigurePartVertex.Scale, from.Z / FigurePartVertex.Scale);
            var place = a.X * x + a.Y * y + a.Z * z + a.W;
            var normal = a.X * from.NormalX + a.Y * from.NormalY + a.Z * from.NormalZ;
            if (from.SecondWeight > 0)
            {
                ref readonly var b = ref bones[from.SecondBone];
                float share = from.SecondWeight / 255f;
                place += (b.X * x + b.Y * y + b.Z * z + b.W - place) * share;
                normal += (b.X * from.NormalX + b.Y * from.NormalY + b.Z * from.NormalZ - normal) * share;
            }
            // Renormalise: the root may be scaled, and blending two normals shortens the result.
            normal *= 127 / MathF.Max(normal.Length(), 1e-6f);
            ref var to = ref result[i];
            to.Position = new Vector3(place.X, place.Y, place.Z);
            to.Normal = (byte)(sbyte)normal.X | (uint)(byte)(sbyte)normal.Y << 8 | (uint)(byte)(sbyte)normal.Z << 16
                | (uint)from.Openness << 24;
            (to.U, to.V) = (from.U, from.V);
            to.Skin = skin | (uint)(from.Glow * glow) << 24;
            to.Dress = dress;
            to.Lamps = lamps | (uint)from.Gloss << 24;
        }
    }
}
