/*
 * Packs a stretch's scenery, ground and marks into vertex and index arrays, and its light into a
 * coarse grid. RoadMaker.Light calls the methods once the scenery has been lit, because VertexOf
 * reads the light stored in the corners. Each mesh is cut into parts, which are runs of one shared
 * index list, and a part's position in the array tells its slice, in Scenery also its level. Empty
 * parts are therefore kept with a count of 0.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Turns a lit stretch into the meshes that are drawn.</summary>
public static class RoadMesher
{
    private const float SliceLength = Ground.Length / RoadModel.Slices;

    // ---- scenery ----

    /// <summary>Sorted by level of detail, then by slices along the road.</summary>
    public static Mesh Scenery(Roadside scenery, Ground ground)
    {
        // One list for each pair of level and slice, with the level counting first: slice 2 of
        // level 1 is at Slices + 2.
        var lists = new List<Roadside.Triangle>[RoadModel.Levels * RoadModel.Slices];
        for (int i = 0; i < lists.Length; i++) lists[i] = [];
        foreach (var triangle in scenery.Triangles)
        {
            // The triangle's centre decides, so a triangle that crosses a border belongs to one
            // slice and may jut out of it.
            float z = (scenery.Corners[triangle.A].Position.Z + scenery.Corners[triangle.B].Position.Z
                + scenery.Corners[triangle.C].Position.Z) / 3;
            lists[(int)triangle.Level * RoadModel.Slices + Slice(z)].Add(triangle);
        }
        // Maps each corner to its vertex, with -1 for corners not used yet. A corner shared by
        // several triangles, even in different parts, becomes one vertex, and a corner without a
        // triangle becomes none.
        var place = new int[scenery.Corners.Count];
        Array.Fill(place, -1);
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        uint IndexOf(int corner)
        {
            if (place[corner] < 0)
            {
                place[corner] = vertices.Count;
                vertices.Add(VertexOf(scenery.Corners[corner], ground));
            }
            return (uint)place[corner];
        }
        var parts = new MeshPart[lists.Length];
        for (int i = 0; i < lists.Length; i++)
        {
            int first = indices.Count;
            foreach (var triangle in lists[i]) indices.AddRange([IndexOf(triangle.A), IndexOf(triangle.B), IndexOf(triangle.C)]);
            parts[i] = new MeshPart(first, indices.Count - first);
        }
        return new Mesh([.. vertices], [.. indices], parts);
    }

    /// <summary>
    /// Scenery that reaches beyond either end of the stretch is counted to the first or last slice.
    /// </summary>
    private static int Slice(float z) => Math.Clamp((int)(z / SliceLength), 0, RoadModel.Slices - 1);

    /// <summary>
    /// Signs face the driver and so away from the sun. They are lit as if they leant towards it, or they would be unreadable.
    /// </summary>
    private static readonly Vector3 towardsTheSun = Vector3.Normalize(new Vector3(-0.5f, 0.75f, -0.3f));

    private static Vertex VertexOf(Roadside.Corner corner, Ground ground)
    {
        // Only faces without glow are changed, and the light from lamps stays as it was baked.
        // This must come before the tone, which reads the normal.
        if (corner.Clad is { Cover: Cover.Signs or Cover.Waymarks or Cover.Posters, Glow: 0 })
            (corner.Normal, corner.Open, corner.Sun) = (towardsTheSun, 1, 0.65f);
        // Dust and splashes darken the foot of everything; what looks up is bleached.
        float high = corner.Position.Y - ground.Height(corner.Position.X, corner.Position.Z);
        // An upright surface has a tone of 0.74 at the ground and 1 from 1.6 m upwards; a level
        // top at that height gets 1.07.
        float tone = 0.74f + 0.26f * Ground.Smooth(0, 1.6f, high) + 0.07f * MathF.Max(0, corner.Normal.Y);
        // Lamp light is halved here, in Floor and in Light alike, so this scale has to change in
        // all three together.
        return new Vertex
        {
            Position = corner.Position,
            Normal = Pack.Normal(corner.Normal),
            Color = Pack.Unit(corner.Clad.Color * tone, corner.Clad.Glow),
            Uv = corner.Uv,
            Surface = Pack.Bytes((int)corner.Clad.Cover, (int)(corner.Open * 255), 0, (int)(corner.Clad.Lamp * 255)),
            Lamps = Pack.Unit(corner.Lamps / 2, corner.Sun),
        };
    }

    // ---- ground ----

    private static readonly float[] openColumns = [0, 1.5f, 3, 4.65f, 6, 7.5f, 9.3f, 11, 13.5f, 17, 21, 26, 32, 42, 56, 75, 100, 135, 190];
    /// <summary>
    /// Distances from the middle of the road, which Floor mirrors to the other side. The list must
    /// start with 0 and contain Ground.RoadEdge exactly, because Floor finds the asphalt's border
    /// by an exact comparison.
    /// </summary>
    private static readonly float[] narrowColumns = [0, 1.5f, 3, 4.65f, 6, 7.5f, 9.3f, 11.5f, 15];

    /// <summary>Vertex rows must be this close to show the lamps' pools of light.</summary>
    private const float Row = 3.75f;

    public static Mesh Floor(Stretch stretch, LightBake light)
    {
        var ground = stretch.Ground;
        float[] half = ground.IsNarrow ? narrowColumns : openColumns;
        // The mirrored half leaves out the 0, or the middle column would appear twice: 0, 1.5, 3
        // becomes -3, -1.5, 0, 1.5, 3.
        float[] columns = [.. half[1..].Reverse().Select(static x => -x), .. half];
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        var parts = new List<MeshPart>();
        // The number of rows must be a multiple of the slices, since rows left over by the
        // division would get no triangles.
        int rows = (int)(Ground.Length / Row), rowsInSlice = rows / RoadModel.Slices;
        // The vertices on the asphalt's border are doubled: one with the road's grain, one with the land's.
        var ring = new List<(float X, Soil Soil)>();
        foreach (float x in columns)
        {
            // The order of each pair depends on the side, so that the asphalt's vertex always
            // faces the road and the other one the land.
            if (MathF.Abs(x) == Ground.RoadEdge)
                ring.AddRange(x < 0 ? [(x, Soil.Sand), (x, Soil.Asphalt)] : [(x, Soil.Asphalt), (x, Soil.Sand)]);
            else ring.Add((x, MathF.Abs(x) < Ground.RoadEdge ? Soil.Asphalt : Soil.Sand));
        }
        for (int row = 0; row <= rows; row++)
            foreach (var (x, soil) in ring)
            {
                float z = row * Row;
                // Sand above 0.5 hides the asphalt. Ground without a sand function yields null
                // here, which counts as not covered.
                bool isAsphalt = soil == Soil.Asphalt && ground.Sand?.Invoke(x, z) is not > 0.5f;
                var (place, normal) = (new Vector3(x, ground.Height(x, z), z), ground.Normal(x, z));
                // The map spans 64 m across the road, so x = -32 gives 0 and x = 32 gives 1, and
                // columns further out fall outside that range. Along the road it runs backwards,
                // with 1 at z = 0.
                vertices.Add(new Vertex
                {
                    Position = place,
                    Normal = Pack.Normal(normal),
                    Color = Pack.Unit(ground.Tint(x, z), 0),
                    Uv = new Vector2(x / 64 + 0.5f, 1 - z / Ground.Length),
                    Surface = Pack.Bytes((int)(isAsphalt ? Soil.Asphalt : ground.SoilAt(z)), 255, 255, 0),
                    Lamps = Pack.Unit(light.LampLight(place, normal) / 2, 0),
                });
            }
        for (int slice = 0; slice < RoadModel.Slices; slice++)
        {
            int first = indices.Count;
            // Neighbouring slices share the row of vertices on their border, so no seam can open
            // there.
            for (int row = slice * rowsInSlice; row < (slice + 1) * rowsInSlice; row++)
                for (int column = 0; column + 1 < ring.Count; column++)
                {
                    // Between the doubled vertices of the border there is no width to fill.
                    if (ring[column].X == ring[column + 1].X) continue;
                    // The same column in this row and in the next one further along the road.
                    uint near = (uint)(row * ring.Count + column), far = near + (uint)ring.Count;
                    indices.AddRange([near, far, far + 1, near, far + 1, near + 1]);
                }
            parts.Add(new MeshPart(first, indices.Count - first));
        }
        return new Mesh([.. vertices], [.. indices], [.. parts]);
    }

    // ---- marks ----

    public static Mesh Marked(IEnumerable<PlacedMark> marks)
    {
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        var parts = new MeshPart[RoadModel.Slices];
        // A mark goes whole into the slice of its middle. The lookup keeps the marks' order within
        // a slice and gives an empty sequence for a slice without marks.
        var slices = marks.ToLookup(mark => Slice(mark.Middle.Y));
        for (int slice = 0; slice < parts.Length; slice++)
        {
            int start = indices.Count;
            foreach (var mark in slices[slice])
                foreach (var outline in MarkOutline.Of(mark.Mark)) AddMark(mark, outline, vertices, indices);
            parts[slice] = new MeshPart(start, indices.Count - start);
        }
        return new Mesh([.. vertices], [.. indices], parts);
    }

    /// <summary>
    /// Lays one outline of a mark as a strip of quads: every row of the outline adds a left and a
    /// right vertex, and two triangles lead on to the next row.
    /// </summary>
    private static void AddMark(in PlacedMark mark, MarkOutline.Row[] outline, List<Vertex> vertices, List<uint> indices)
    {
        var (from, to) = Marks.PlaceOf(mark.Mark);
        var (sin, cos) = MathF.SinCos(mark.Turn * Angles.ToRadians);
        foreach (var row in outline)
        {
            uint far = (uint)vertices.Count;
            foreach (float x in (ReadOnlySpan<float>)[row.Left, row.Right])
            {
                // Row values run from 0 to 1 over the picture, with its top at the far end. For a
                // size of 2 by 12, the upper left corner lies 1 m to the left and 6 m ahead; a
                // turn of 180 degrees puts it 1 m to the right and 6 m behind.
                float across = (x - 0.5f) * mark.Size.X, along = (0.5f - row.Y) * mark.Size.Y;
                vertices.Add(new Vertex
                {
                    Position = new Vector3(mark.Middle.X + across * cos + along * sin, 0, mark.Middle.Y + along * cos - across * sin),
                    Normal = Pack.Normal(Vector3.UnitY),
                    Color = Pack.Unit(1, 1, 1, mark.Strength),
                    Uv = from + (to - from) * new Vector2(x, row.Y),
                });
            }
            // These two vertices are only added by the next pass, which is why the last row must
            // not add triangles.
            uint near = far + 2;
            if (row != outline[^1]) indices.AddRange([near, far, far + 1, near, far + 1, near + 1]);
        }
    }

    /// <summary>The light for moving things, averaged over squares of 2 m.</summary>
    public static byte[] Light(LightBake light, byte[] map)
    {
        // Sixteen columns of 2 m reach 16 m to each side of the road's middle. Pixels is the side
        // of one square in the map.
        const int Columns = 16, Rows = (int)(Ground.Length / 2), Pixels = LightBake.PixelsPerMetre * 2;
        var result = new byte[Columns * Rows * 4];
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
            {
                // The map's last lines belong to the start of the road, so row 0 reads from the
                // bottom. Column 8 begins at the middle of the map.
                int sum = 0, left = LightBake.MapWidth / 2 + (column - Columns / 2) * Pixels,
                    top = LightBake.MapHeight - (row + 1) * Pixels;
                // Only the fourth byte of each pixel is summed.
                for (int y = 0; y < Pixels; y++)
                    for (int x = 0; x < Pixels; x++) sum += map[((top + y) * LightBake.MapWidth + left + x) * 4 + 3];
                // The square's middle, 1 m above the road's zero level: column 8 in row 0 gives
                // (1, 1, 1).
                var place = new Vector3((column - Columns / 2 + 0.5f) * 2, 1, row * 2 + 1);
                // Dividing by 255 and by the number of pixels brings the sum to an average between
                // 0 and 1.
                uint value = Pack.Unit(light.LampLight(place, Vector3.UnitY) / 2, sum / 255f / Pixels / Pixels);
                BitConverter.TryWriteBytes(result.AsSpan((row * Columns + column) * 4), value);
            }
        return result;
    }
}
