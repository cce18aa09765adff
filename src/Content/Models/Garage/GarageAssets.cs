/*
 * Builds the workshop's meshes and pictures with their light baked in. Make first builds all
 * furniture, because the light needs its faces to trace shadows, and only then writes anything.
 * Furniture carries its light in the vertex colours, so Build cuts its faces small; floor and
 * walls carry it in their picture, and their vertices stay neutral. The sounds are planned
 * alongside, by GarageAmbience.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The workshop's assets: floor, walls and furniture with baked light, and its sounds.</summary>
internal static class GarageAssets
{
    public const string Floor = "garage/floor", Grime = "garage/grime", Shadow = "garage/shadow";
    public const string Loose = "garage/loose", Roof = "garage/roof";

    /// <summary>Light is baked per vertex, so no edge of the furniture may be longer than this.</summary>
    private const float LongestEdge = 0.6f;

    public static string PlasterOf(GarageRoom.Wall wall) => $"garage/{wall.Name}/wall";

    public static string FurnitureOf(GarageRoom.Wall wall) => $"garage/{wall.Name}/furniture";

    public static void Plan(AssetPlan plan)
    {
        plan.Add("garage", ["Content/Models/Garage", "Content/Shapes", "Content/Models/Vehicles/Weapons", "Content/Textures/Sheet.cs",
            "Content/Textures/TileNoise.cs"], Make);
        GarageAmbience.Plan(plan);
    }

    private static void Make(AssetOutput output)
    {
        List<(string Name, Solid Solid)> furniture =
        [
            (Loose, Build(Matrix4x4.Identity, GarageRoom.FurnishFloor)), (Roof, Build(Matrix4x4.Identity, GarageRoom.FurnishRoof)),
            .. GarageRoom.Walls.Select(static wall => (FurnitureOf(wall), Build(wall.Place, wall.Furnish))),
        ];
        // The lampshades cast no shadows: they would only put specks into their own light.
        var light = new GarageLight(
            furniture.Where(static piece => piece.Name != Roof).SelectMany(static piece => piece.Solid.Faces), [.. GarageRoom.Lamps]);
        foreach (var (name, solid) in furniture) WriteFurniture(output, name, solid, light);
        WritePlane(output, Floor, GaragePaint.Floor(), GaragePaint.OnFloor, Vector3.UnitY, light);
        // Texture coordinates start at the top left, so X is centred on the wall and Y is turned
        // over: (0.5, 0) is the middle of its upper edge. The normal is the outward one reversed,
        // as the wall is seen and lit from inside.
        foreach (var wall in GarageRoom.Walls)
            WritePlane(output, PlasterOf(wall), GaragePaint.Wall(wall),
                at => wall.At((at.X - 0.5f) * wall.Length, (1 - at.Y) * GarageRoom.Height, 0), -wall.Outward, light);
        WritePicture(output, Grime, GaragePaint.Grime());
        WritePicture(output, Shadow, GaragePaint.Shadow());
    }

    /// <summary>
    /// Places the furniture and splits its faces until no edge is longer than longestEdge, which
    /// must be above zero for the splitting to end.
    /// </summary>
    public static Solid Build(Matrix4x4 place, Action<Solid> furnish, float longestEdge = LongestEdge)
    {
        var fine = new Solid();
        foreach (var face in new Solid().At(place, furnish).Faces) Split(face);
        return fine;

        // Turns the triangle until AB is its longest edge, then halves AB. Edges of 0.5, 0.9 and
        // 0.7 turn once, and the 0.9 becomes two of 0.45. Only edges over the limit are cut, and
        // always in the middle, so neighbours sharing an edge cut it alike and no cracks open. The
        // turn keeps the winding.
        void Split(Solid.Face face)
        {
            var (ab, bc, ca) = (Vector3.Distance(face.A, face.B), Vector3.Distance(face.B, face.C), Vector3.Distance(face.C, face.A));
            if (Math.Max(ab, Math.Max(bc, ca)) <= longestEdge)
            {
                if (!face.IsSliver) fine.Faces.Add(face);
            }
            else if (ab < bc || ab < ca) Split(face with { A = face.B, B = face.C, C = face.A });
            else
            {
                Split(face with { B = (face.A + face.B) / 2 });
                Split(face with { A = (face.A + face.B) / 2 });
            }
        }
    }

    public static void WriteFurniture(AssetOutput output, string name, Solid solid, GarageLight light)
    {
        var (corners, indices) = Corners.Make(solid);
        var vertices = new Vertex[corners.Length];
        // Each step writes only its own vertex, so no lock is needed; light.At runs on several
        // threads at once and must not change shared state.
        Parallel.For(0, corners.Length, i =>
        {
            var (corner, surface) = (corners[i], Surface.At(corners[i].Material));
            // Glowing surfaces keep their full colour, since they do not depend on the light that
            // falls on them.
            var color = surface.Glow > 0 ? surface.Color : surface.Color * light.At(corner.Position, corner.Normal);
            vertices[i] = Corner(corner.Position, corner.Normal, corner.BoxUv * 0.6f, Pack.Unit(color, surface.Glow));
        });
        output.Mesh<Vertex>(name, vertices, indices, static vertex => vertex.Position);
    }

    /// <summary>Subdivided into a grid, so that the live per-vertex lights fall off smoothly.</summary>
    private static void WritePlane(AssetOutput output, string name, Sheet paint, Func<Vector2, Vector3> placeOf, Vector3 normal,
        GarageLight light)
    {
        const int Columns = 18;
        // Keeps the cells about square: a picture of 1024 by 512 gets 9 rows. It must be at least
        // an eighteenth as high as it is wide, or there would be no row.
        int rows = Columns * paint.Height / paint.Width;
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        for (int row = 0; row <= rows; row++)
            for (int column = 0; column <= Columns; column++)
            {
                var at = new Vector2(column / (float)Columns, row / (float)rows);
                uint own = (uint)vertices.Count, below = own + Columns + 1;
                // The last row and column only close the grid and start no cell. Vertex 0 gives
                // the triangles 0, 1, 20 and 0, 20, 19; the lower corners are added when the next
                // row comes.
                if (row < rows && column < Columns) indices.AddRange(own, own + 1, below + 1, own, below + 1, below);
                vertices.Add(Corner(placeOf(at), normal, at, Pack.Unit(new Vector3(0.5f), 0)));
            }
        output.Mesh<Vertex>(name, [.. vertices], [.. indices], static vertex => vertex.Position);
        // The light is traced at an eighth of the picture's size in each direction and multiplied
        // into the paint.
        WritePicture(output, name + "/picture", light.Shine(paint, placeOf, normal, coarser: 8));
    }

    private static Vertex Corner(Vector3 place, Vector3 normal, Vector2 uv, uint color) =>
        new() { Position = place, Normal = Pack.Normal(normal), Uv = uv, Color = color };

    private static void WritePicture(AssetOutput output, string name, Sheet sheet) =>
        output.Texture(name, sheet.Width, sheet.Height, PixelFormat.Rgba8, sheet.ToBytes());
}
