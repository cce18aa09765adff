/*
 * Checks the geometry that the content code builds: solids, distance-field meshes, bevel shading,
 * ray queries and tiling noise. The solids are judged by two sums over their triangles, an
 * enclosed volume and a balance of directed edges, so the tests need no stored reference mesh. The
 * sculpted mesh is compared with the distance function it came from, and the ray tree with a
 * search through single triangles. Each test builds its own shapes and shares no state with the
 * others.
 */
using System.Numerics;
using Sorvik.Content;

namespace Sorvik.Game.Tests;

public sealed class ShapeTests
{
    /// <summary>
    /// Maps the names in the test data to shapes, because attribute arguments must be constants. An
    /// unknown name adds nothing, so the solid stays empty and its volume of 0 falls below every
    /// lower bound in the data.
    /// </summary>
    private static void Build(string name, Solid solid)
    {
        switch (name)
        {
            case "box": solid.Box(new Vector3(1, 1, 1), 0.05f); break;
            case "mirrored box":
                // A scale of -1 on one axis reverses the winding of the triangles. Unless the
                // solid turns them back, the volume comes out near -1 instead of 1.
                solid.At(Matrix4x4.CreateScale(-1, 1, 1), inner => inner.Box(new Vector3(0.5f, 0, 0), new Vector3(1, 1, 1), 0.05f));
                break;
            // The radius makes the round volume about 1: π × 0.564² = 0.999. With 48 flat sides it
            // is about 0.996, which is why the upper bound can be exactly 1.
            case "cylinder": solid.Cylinder(0.564f, 1, 48); break;
            // A path of length 2 with a right-angled bend: π × 0.2² × 2 = 0.251, or about 0.248
            // with 24 sides.
            case "tube": solid.Tube([Vector3.Zero, new(0, 0, 1), new(1, 0, 1)], 0.2f, 24); break;
            case "loft":
                // Five equal unit squares at y = 0, 0.25, 0.5, 0.75 and 1, which together enclose
                // a unit cube.
                solid.Loft([.. Enumerable.Range(0, 5)
                    .Select(i => (Vector3[])[new(0, i / 4f, 0), new(0, i / 4f, 1), new(1, i / 4f, 1), new(1, i / 4f, 0)])]);
                break;
        }
    }

    /// <summary>A hole, or a face turned inside out, makes the volume wrong or leaves an edge without its neighbour.</summary>
    [Theory]
    [InlineData("box", 0.98f, 1f)]
    [InlineData("mirrored box", 0.98f, 1f)]
    [InlineData("cylinder", 0.98f, 1f)]
    [InlineData("tube", 0.22f, 0.25f)]
    [InlineData("loft", 0.99f, 1.01f)]
    public void Solids_are_closed_and_face_outward(string name, float least, float most)
    {
        var solid = new Solid();
        Build(name, solid);
        float volume = 0;
        var edges = new Dictionary<(Vector3, Vector3), int>();
        foreach (var face in solid.Faces)
        {
            // The signed volume of the tetrahedron between the origin and the face. Over a closed
            // surface the parts outside the solid cancel; a face that looks inward enters with the
            // wrong sign.
            volume += Vector3.Dot(face.A, Vector3.Cross(face.B, face.C)) / 6;
            foreach (var (a, b) in new[] { (face.A, face.B), (face.B, face.C), (face.C, face.A) })
            {
                // An edge counts +1 in its own direction and -1 in the other. The neighbour runs
                // along it the opposite way and brings both counts back to 0; a hole or a flipped
                // face leaves a remainder.
                edges[(Rounded(a), Rounded(b))] = edges.GetValueOrDefault((Rounded(a), Rounded(b))) + 1;
                edges[(Rounded(b), Rounded(a))] = edges.GetValueOrDefault((Rounded(b), Rounded(a))) - 1;
            }
        }
        Assert.InRange(volume, least, most);
        Assert.All(edges.Values, count => Assert.Equal(0, count));

        // Corners that should coincide may differ in their last bits, so they are matched to four
        // decimals. Adding 0f turns a negative zero into a plain one, so values just below and
        // just above zero give the same key.
        static Vector3 Rounded(Vector3 p) => new(MathF.Round(p.X, 4) + 0f, MathF.Round(p.Y, 4) + 0f, MathF.Round(p.Z, 4) + 0f);
    }

    [Fact]
    public void A_distance_field_becomes_a_closed_mesh_that_can_lose_triangles()
    {
        var sculpt = new Sculpt { Blend = 0.05f };
        sculpt.Ball(Vector3.Zero, 0.3f).Cone(Vector3.Zero, new Vector3(0.5f, 0, 0), 0.15f, 0.1f);
        // The bounds have to enclose the whole shape, or the mesh would be cut open. The cone
        // reaches x = 0.5 + 0.1 = 0.6, which is inside 0.8.
        var full = Mesher.Make(sculpt.Distance, new Vector3(-0.5f), new Vector3(0.8f), 0.02f);
        Mesher.Snap(full, sculpt.Distance, 0.02f);
        var small = new Simplifier(full).Reduce(200);
        Assert.InRange(small.TriangleCount, 150, 200);
        foreach (var shape in new[] { full, small })
        {
            // Here the corners are shared by index, so edges can be compared exactly. Add returns
            // false when a second face uses an edge in the same direction.
            var edges = new HashSet<(int, int)>();
            for (int i = 0; i < shape.Triangles.Count; i += 3)
                for (int k = 0; k < 3; k++)
                    Assert.True(edges.Add((shape.Triangles[i + k], shape.Triangles[i + (k + 1) % 3])),
                        "two faces share an edge in one direction");
            Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges));
            // Measures the corners, not the insides of the triangles. The limit equals the cell
            // size of 0.02 that the mesh was made with.
            float worst = shape.Points.Max(point => MathF.Abs(sculpt.Distance(point)));
            Assert.True(worst < 0.02f, $"a point lies {worst} m beside the surface");
        }
        var normals = full.Normals();
        // A dot product above 0.7 allows about 45 degrees between the mesh's normal and the
        // field's own.
        Assert.All(Enumerable.Range(0, full.Points.Count), i =>
            Assert.True(Vector3.Dot(normals[i], Mesher.Normal(sculpt.Distance, full.Points[i], 0.01f)) > 0.7f));
    }

    [Fact]
    public void Bevels_shade_round_and_flats_stay_flat()
    {
        var solid = new Solid();
        solid.Box(new Vector3(1, 1, 1), 0.02f);
        var (corners, indices) = Corners.Make(solid, 50);
        Assert.Equal(solid.Faces.Count * 3, indices.Length);
        // The front face lies at z = -0.5 and the bevel runs back to -0.48, so this picks corners
        // within a thousandth of the flat face. Their normals may lean by about 11 degrees at
        // most.
        var top = corners.Where(corner => corner.Position.Z < -0.499f && corner.Edge < 0.2f).ToArray();
        Assert.NotEmpty(top);
        Assert.All(top, corner => Assert.True(corner.Normal.Z < -0.98f, $"the front's normal is {corner.Normal}"));
    }

    [Fact]
    public void A_ray_finds_what_a_search_of_all_triangles_finds()
    {
        var solid = new Solid();
        var random = new Engine.Rng(3);
        Vector3 Anywhere(float size) => new(random.Range(-size, size), random.Range(-size, size), random.Range(-size, size));
        for (int i = 0; i < 60; i++) solid.Box(Anywhere(4), new Vector3(random.Range(0.5f, 2f)));
        var tree = new RayTree(solid.Faces);
        int hits = 0;
        for (int i = 0; i < 300; i++)
        {
            var (from, direction) = (Anywhere(6), Vector3.Normalize(Anywhere(1)));
            // The slow but simple answer: each triangle gets a tree of its own, and the nearest
            // hit wins. A miss is infinite, so the minimum is infinite when no triangle is hit,
            // and the big tree has to miss as well.
            float expected = solid.Faces.Min(face => new RayTree([face]).Hit(from, direction).Distance);
            Assert.Equal(expected, tree.Hit(from, direction).Distance, 4);
            if (!float.IsInfinity(expected)) hits++;
        }
        // Guards the test itself: with nearly all hits or nearly all misses the comparison would
        // prove little.
        Assert.InRange(hits, 50, 250);
        Assert.Equal(1, new RayTree([]).Openness(new Vector3(0, 5, 0), Vector3.UnitY), 3);
    }

    /// <summary>A face is shaded by its corners alone.</summary>
    [Fact]
    public void A_board_whose_ends_are_buried_in_posts_is_as_light_as_its_middle()
    {
        var solid = new Solid { Material = 1 };
        solid.Box(new Vector3(0, 3, 0), new Vector3(0.1f, 2, 6));
        solid.Material = 2;
        // The posts reach from 2.8 to 3.2 along z and are taller and thicker than the board, so
        // its end corners at z = ±3 lie inside them. Taken as dark, those corners would darken the
        // whole board, since the shade between corners is interpolated.
        foreach (float z in (float[])[-3, 3]) solid.Box(new Vector3(0, 3, z), new Vector3(0.4f, 2.4f, 0.4f));
        var (corners, indices) = Corners.Make(solid);
        float[] open = new RayTree(solid.Faces).Openness(corners, indices);
        // Openness comes back as one value per corner in the same order, so the two lists can be
        // paired. The normal's X picks the board's broad sides.
        var ofBoard = corners.Zip(open).Where(static pair => pair.First.Material == 1 && MathF.Abs(pair.First.Normal.X) > 0.9f).ToList();
        Assert.NotEmpty(ofBoard);
        Assert.All(ofBoard, static pair => Assert.InRange(pair.Second, 0.9f, 1));
    }

    [Fact]
    public void Tiling_noise_has_no_seam()
    {
        for (int i = 0; i < 50; i++)
        {
            float y = i / 50f;
            // Compares the two edges that meet when the tile repeats: left with right for Layers,
            // and top with bottom for Borders.
            Assert.Equal(TileNoise.Layers(new Vector2(0, y), 5, 4, 2), TileNoise.Layers(new Vector2(1, y), 5, 4, 2), 4);
            Assert.Equal(TileNoise.Borders(new Vector2(y, 0), 7, 2), TileNoise.Borders(new Vector2(y, 1), 7, 2), 4);
        }
    }
}
