/*
 * Measures the roads that RoadMaker builds. Most tests let Lay make the stretch for a look, a
 * variant and a style, and go through its triangles, marks or ground; only the last one needs
 * Make, which gives a whole model with its light that can be written and read again. X is the
 * offset from the middle of the road, Y the height, and Z the way along the stretch. Nothing is
 * shared between the tests, so each can be run alone.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Sorvik.Content;
using Sorvik.Engine;
using static Sorvik.Game.Road;

namespace Sorvik.Game.Tests;

public sealed class RoadMakerTests
{
    /// <summary>
    /// Taken from the plan itself, so a new look is tested without a change here.
    /// </summary>
    public static TheoryData<eID> Looks => [.. RoadPlan.Looks.Keys];

    [Theory]
    [MemberData(nameof(Looks))]
    public void Nothing_but_weeds_and_leaves_stands_in_the_road(eID id)
    {
        float edge = RoadPlan.Looks[id].IsNarrow ? RoadPlan.NarrowEdge : eDefaultRoadWidth;
        foreach (var (style, variant) in RoadPlan.Looks[id].Models)
        {
            var scenery = RoadMaker.Lay(id, variant, style).Scenery;
            foreach (var triangle in scenery.Triangles)
            {
                // Weeds and leaves have another shade, and a car may drive through them.
                if (triangle.Shade != Shade.Full) continue;
                foreach (int corner in (ReadOnlySpan<int>)[triangle.A, triangle.B, triangle.C])
                {
                    var place = scenery.Corners[corner].Position;
                    Assert.False(MathF.Abs(place.X) < edge && place.Y < 4, $"{id} {style}.{variant}: something stands at {place}");
                    // The camera moves aside by two thirds of the car's offset, and is at most 5.8 m high.
                    Assert.False(MathF.Abs(place.X) < edge * 0.65f && place.Y < 6.2f,
                        $"{id} {style}.{variant}: the camera flies through {place}");
                }
            }
        }
    }

    [Theory]
    [MemberData(nameof(Looks))]
    public void Nothing_hangs_in_the_air_or_lies_under_the_ground_and_all_faces_have_normals(eID id)
    {
        // Gathers the faults of all models before it fails, so that one run names them all.
        string[] faults = [.. from road in RoadPlan.Looks[id].Models
            let fault = FaultOf(RoadMaker.Lay(id, road.Variant, road.Style))
            where fault != null
            select $"{id} {road.Style}.{road.Variant}: {fault}"];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    /// <summary>The scenery is cut into cubes. Those that touch hold each other, and are one thing.</summary>
    private static string? FaultOf(Stretch stretch)
    {
        // Wires, a blimp, and houses on a hill behind a wall hang higher; and nobody sees the stones within a heap.
        const float Cube = 0.4f, High = 7;
        const int Stone = 20;
        // The first set has each cube that a face runs through, the second those of them with a
        // point above the ground.
        HashSet<(int X, int Y, int Z)> all = [], seen = [];
        foreach (var triangle in stretch.Scenery.Triangles)
        {
            var (a, b, c) = (Corner(triangle.A), Corner(triangle.B), Corner(triangle.C));
            // A face without area gets a normal that is not a number, and adding the three lets
            // one check find it in any corner.
            if (float.IsNaN((a.Normal + b.Normal + c.Normal).X)) return $"a face at {a.Position} has no normal";
            // Distant trees have no trunks.
            if (triangle.Shade == Shade.Leaf) continue;
            var (right, up) = (b.Position - a.Position, c.Position - a.Position);
            // Points have to lie closer together than a cube, or a large face would leave holes
            // and seem to be in pieces. A longest side of 1 m gives 3 steps of 0.33 m.
            int steps = 1 + (int)(MathF.Max(MathF.Max(right.Length(), up.Length()), (up - right).Length()) / Cube);
            for (int i = 0; i <= steps; i++)
                for (int k = 0; k <= steps - i; k++)
                {
                    var place = a.Position + right * i / steps + up * k / steps;
                    // Rounds down, also below zero. A plain cast would put -0.3 and 0.3 into the
                    // same cube and join things that don't touch.
                    var cube = ((int)MathF.Floor(place.X / Cube), (int)MathF.Floor(place.Y / Cube), (int)MathF.Floor(place.Z / Cube));
                    all.Add(cube);
                    if (place.Y > stretch.Ground.Height(place.X, place.Z)) seen.Add(cube);
                }
        }
        // Foundations may reach into the ground as long as they are joined to something that can
        // be seen.
        if (NotTouching(seen) is [var buried, ..]) return $"something lies under the ground at {PlaceOf(buried)}";
        // Starts from the cubes at ground level and keeps what has no connection to them. Fewer
        // than 20 such cubes are let pass.
        var loose = NotTouching(all.Where(cube => HeightOf(cube) <= 0)).FindAll(cube => HeightOf(cube) <= High);
        return loose.Count < Stone ? null : $"something hangs in the air at {PlaceOf(loose.MinBy(HeightOf))}";

        // What neither these cubes touch nor any that touch them.
        List<(int X, int Y, int Z)> NotTouching(IEnumerable<(int X, int Y, int Z)> cubes)
        {
            // Spreads from the given cubes to their neighbours until nothing new is found. A cube
            // leaves the rest when it is reached, so it is visited once and the loop ends.
            var open = new Stack<(int X, int Y, int Z)>(cubes);
            var rest = all.Except(open).ToHashSet();
            while (open.TryPop(out var cube))
                for (int i = 0; i < 27; i++)
                {
                    // The number i holds the three steps as digits of base three: 5 means one to
                    // the right, the same height and one back. 13 is the cube itself, which is no
                    // longer in the rest.
                    var next = (cube.X + i % 3 - 1, cube.Y + i / 3 % 3 - 1, cube.Z + i / 9 - 1);
                    if (rest.Remove(next)) open.Push(next);
                }
            return [.. rest];
        }

        Vector3 PlaceOf((int X, int Y, int Z) cube) => new Vector3(cube.X, cube.Y, cube.Z) * Cube;
        Roadside.Corner Corner(int number) => stretch.Scenery.Corners[number];
        // Measured from the underside of the cube to the ground below its middle.
        float HeightOf((int X, int Y, int Z) cube) =>
            cube.Y * Cube - stretch.Ground.Height((cube.X + 0.5f) * Cube, (cube.Z + 0.5f) * Cube);
    }

    [Fact]
    public void Every_face_of_every_other_model_has_a_normal()
    {
        foreach (string name in Assets.Pack.Names.Where(static name => Assets.Pack.KindOf(name) == AssetKind.Mesh))
        {
            var mesh = Assets.Mesh(name);
            // Zombies have vertices of their own.
            if (mesh.Stride != Marshal.SizeOf<Vertex>()) continue;
            var vertices = mesh.Vertices<Vertex>();
            // Goes by the indices, so only corners that a face uses are checked. Packed normals
            // lose a little length, hence 0.9 and not 1.
            foreach (uint corner in mesh.Indices)
                if (Pack.OpenNormal(vertices[(int)corner].Normal).Length() < 0.9f) Assert.Fail($"{name}: at {vertices[(int)corner].Position}");
        }
    }

    [Fact]
    public void A_stretch_with_a_place_costs_no_more_than_one_with_houses()
    {
        var counts = RoadPlan.Looks[eID.desert1].Models
            .Select(static road => (road.Style, RoadMaker.Lay(eID.desert1, road.Variant, road.Style).Scenery.Triangles.Count)).ToList();
        // The most expensive stretch among the styles before FirstPlace sets the limit for all.
        int most = counts.Where(static road => road.Style < RoadStyles.FirstPlace).Max(static road => road.Count);
        Assert.All(counts, road => Assert.InRange(road.Count, 0, most));
    }

    [Fact]
    public void The_same_numbers_give_the_same_stretch_and_others_another()
    {
        var (a, b, other) = (RoadMaker.Lay(eID.urban1, 3), RoadMaker.Lay(eID.urban1, 3), RoadMaker.Lay(eID.urban1, 4));
        Assert.Equal(a.Scenery.Corners.Select(corner => corner.Position), b.Scenery.Corners.Select(corner => corner.Position));
        Assert.Equal(a.Marks, b.Marks);
        Assert.NotEqual(a.Marks, other.Marks);
        // Night and fog only change the light.
        Assert.Equal(RoadItem.LookOf(eID.urban1), RoadItem.LookOf(eID.urban1_Night));
        Assert.All(RoadItem.All, item => Assert.Contains(RoadPlan.Looks.Keys, id => id.ToString() == RoadItem.LookOf(item.ID)));
    }

    [Fact]
    public void Land_and_paint_go_on_from_stretch_to_stretch()
    {
        Ground[] grounds =
        [
            new(Land.Desert, Land.Desert, 5), new(Land.Tunnel, Land.Desert, 9), new(Land.Desert, Land.City, 77),
            new(Land.Forest, Land.Forest, 3), new(Land.Forest, Land.Forest, 4)
        ];
        foreach (var before in grounds)
            foreach (var after in grounds)
            {
                // Only stretches with the same land at the joint can follow each other. Their
                // numbers differ, so height and colour at the ends must depend on the land alone.
                if (before.End != after.Start) continue;
                for (float x = -180; x <= 180; x += 3)
                {
                    Assert.Equal(before.Height(x, Ground.Length), after.Height(x, 0), 0.01f);
                    Assert.InRange(Vector3.Distance(before.Color(x, Ground.Length), after.Color(x, 0)), 0, 0.01f);
                }
            }
    }

    [Fact]
    public void A_tower_throws_its_shadow_where_the_sun_says_and_over_the_joint()
    {
        var ground = new Ground(Land.City, Land.City, 1);
        Roadside here = new(), next = new();
        here.Box(new Vector3(-22, 0, 60), new Vector3(-18, 20, 64));
        // This tower stands 6 m into the next stretch, which is at 156 m as seen from the first.
        next.Box(new Vector3(-22, 0, 4), new Vector3(-18, 20, 8));
        var map = new LightBake(here, next, ground, new List<Lamp>()).DrawMap();

        // From the left and ahead, 32 degrees high: each metre of height is 1.03 m to the right and 1.23 m back.
        Assert.True(SunAt(-20 + 1.03f * 10, 62 - 1.23f * 10) < 0.1f);
        // The same distance on the sunny side of the tower, to show that the dark spot is its
        // shadow and not a dark map.
        Assert.True(SunAt(-20 + 1.03f * 10, 62 + 1.23f * 10) > 0.3f);
        // The shadow from a height of 15 m falls 18.45 m back, to 137.55 m, and so crosses the
        // joint at 150 m.
        Assert.True(SunAt(-20 + 1.03f * 15, 150 + 6 - 1.23f * 15) < 0.1f);

        // The rows of the map begin at the far end of the stretch, its columns at X = -32. Each
        // pixel has four bytes, and the last one is the sun.
        float SunAt(float x, float z) =>
            map[((int)((Ground.Length - z) * LightBake.PixelsPerMetre) * LightBake.MapWidth + (int)((x + 32) * LightBake.PixelsPerMetre))
                * 4 + 3] / 255f;
    }

    [Fact]
    public void The_outline_of_a_mark_holds_all_its_paint()
    {
        var atlas = Marks.Draw();
        foreach (var mark in Enum.GetValues<Mark>())
        {
            var (from, to) = Marks.PlaceOf(mark);
            var parts = MarkOutline.Of(mark);
            // Tests 100 by 100 points, each in the middle of its square.
            for (float y = 0.005f; y < 1; y += 0.01f)
                for (float x = 0.005f; x < 1; x += 0.01f)
                    if (atlas.At(from + (to - from) * new Vector2(x, y)).W > 0.1f)
                        Assert.True(parts.Any(rows => Holds(rows, x, y)), $"{mark} is cut at {x}, {y}");
        }

        static bool Holds(MarkOutline.Row[] rows, float x, float y)
        {
            // Finds the first row at or below y; rows are sorted from top to bottom. 0 means above
            // the outline and -1 below it, so both are outside.
            int next = Array.FindIndex(rows, row => row.Y >= y);
            if (next < 1) return false;
            var (above, below) = (rows[next - 1], rows[next]);
            // The sides run straight from row to row. Between 0.4 to 0.6 at Y = 0.2 and 0.2 to 0.8
            // at Y = 0.4, the outline at 0.3 reaches from 0.3 to 0.7.
            float share = (y - above.Y) / (below.Y - above.Y);
            return x >= float.Lerp(above.Left, below.Left, share) && x <= float.Lerp(above.Right, below.Right, share);
        }
    }

    [Fact]
    public void A_model_comes_out_of_the_pack_as_it_went_in()
    {
        var made = RoadMaker.Make(eID.tunnel1, 0);
        var (_, sunInside) = made.LightAt(0, 70);
        // Everything but the picture has to come back exactly.
        var read = RoadModel.From(made.ToBytes());
        Assert.Equal(made.Scenery.Vertices, read.Scenery.Vertices);
        Assert.Equal(made.Ground.Indices, read.Ground.Indices);
        Assert.Equal(made.Marks.Parts, read.Marks.Parts);
        Assert.Equal(made.Light, read.Light);
        Assert.Equal(made.Spots, read.Spots);
        // Pictures are stored with small losses.
        Assert.InRange(made.Map!.Difference(read.Map!).Mean, 0, 3);
        // At 70 m the road is inside the tunnel, where no sun gets in.
        Assert.Equal(0, sunInside);
        // Lamps shine from two places each. In the middle of a pool, and between two.
        Assert.True(made.LightAt(4, 23.5f).Lamps.Length() > made.LightAt(4, 18.75f).Lamps.Length());
    }
}
