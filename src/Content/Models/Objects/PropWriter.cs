using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Turns solids into meshes of road objects, with their ambient occlusion baked in.</summary>
internal static class PropWriter
{
    private const float FarDetail = 0.4f;
    private static readonly Vector3 rusty = new(0.56f, 0.3f, 0.17f), hot = new(1, 0.42f, 0.1f);

    /// <summary>Writes the whole model, a simpler one for afar, and each piece separately in its assembled position.</summary>
    public static void Write(AssetOutput output, string name, params Action<Solid>[] pieces)
    {
        Write(output, name, Build(1, pieces));
        Write(output, name + ".far", Build(FarDetail, pieces));
        if (pieces.Length < 2) return;
        for (int i = 0; i < pieces.Length; i++)
        {
            // A loose piece is baked alone, because the other pieces no longer shade it.
            Write(output, $"{name}/{i}", Build(0.7f, pieces[i]));
            Write(output, $"{name}/{i}.far", Build(FarDetail, pieces[i]));
        }
    }

    private static Solid Build(float detail, params Action<Solid>[] pieces)
    {
        var solid = new Solid { Detail = detail };
        foreach (var piece in pieces) piece(solid);
        return solid;
    }

    private static void Write(AssetOutput output, string name, Solid solid)
    {
        var (corners, indices) = Corners.Make(solid);
        float[] open = new RayTree(solid.Faces).Openness(corners, indices, 24);
        var vertices = new Vertex[corners.Length];
        for (int i = 0; i < vertices.Length; i++)
            vertices[i] = Make(corners[i], open[i]);
        output.Mesh<Vertex>(name, vertices, indices, static vertex => vertex.Position);
    }

    private static Vertex Make(in Corner corner, float open)
    {
        var skin = Skins.Of(corner.Material);
        // Dust and splashes at the foot, worn bright edges, bleached tops.
        float foot = 0.72f + 0.28f * Math.Clamp(corner.Position.Y / 0.9f, 0, 1);
        float tone = skin.Glow > 0 ? 1 : foot * (1 + 0.1f * corner.Edge + 0.08f * MathF.Max(0, corner.Normal.Y));
        float rust = skin.Rusts ? SpaceNoise.Layers(corner.Position * 1.1f, 2, 4) + 0.25f * MathF.Max(1 - corner.Position.Y, -0.3f) : -1;
        var color = Vector3.Lerp(skin.Color, rusty, 0.9f * Math.Clamp(rust * 3.5f + 0.35f, 0, 1));
        float heat = skin.Burns ? HeatAt(corner) : 0;
        return new Vertex
        {
            Position = corner.Position,
            Normal = Pack.Normal(corner.Normal),
            Color = Pack.Unit(Vector3.Lerp(color * tone, hot, heat), MathF.Max(skin.Glow, heat)),
            Uv = corner.BoxUv / skin.Cover.Metres(),
            Surface = Pack.Bytes((int)skin.Cover, (int)(open * 255), 0, 0),
            Lamps = Pack.Unit(0, 0, 0, 1),
        };
    }

    /// <summary>
    /// How hot the steel of a burning car is: its edges and its upper side glow, and outline it before a dark background.
    /// </summary>
    private static float HeatAt(in Corner corner)
    {
        const float Cold = 0.35f, Hottest = 1;
        float height = Math.Clamp((corner.Position.Y - Cold) / (Hottest - Cold), 0, 1);
        return height * (0.3f + 0.35f * MathF.Max(corner.Normal.Y, 0) + 0.3f * corner.Edge);
    }
}
