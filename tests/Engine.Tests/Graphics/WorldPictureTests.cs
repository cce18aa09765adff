/*
 * Draws whole scenes through the fixture's hidden window and judges the renderer by pixels, frame
 * reports and allocated bytes. Some tests work out where or how bright something must appear;
 * others draw one scene in two ways, such as with culling on the processor and on the graphics
 * card, and compare the pictures. Screen places count Y from the bottom and picture rows from the
 * top, hence Height - Y. The switches of Renderer and Device are static, so a test that turns one
 * puts it back, unless PictureFixture's constructor sets it anew.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public class WorldPictureTests : PictureFixture
{
    [PictureTheory]
    [InlineData(0)]
    [InlineData(100)]
    [InlineData(200)]
    public void Things_are_drawn_where_the_bend_formula_says_they_are(float distance)
    {
        Bend.Amount = new Vector2(6, 4);
        var camera = AddCamera(new Vector3(1, 3, 10));
        camera.Near = 0.5f;
        // The square stands at least 3 in front of the camera, which is at z 10, since at distance
        // 0 the near plane would cut it off.
        var place = new Vector3(0, 2, 10 + Math.Max(distance, 3));
        // A glowing square of about 12 pixels; fog is far away.
        Lighting.Current.FogDistance = Lighting.NoFog;
        // At depth d the view is 2 * tan(22.5 degrees) * d high, from the fixture's field of view
        // of 45, so 12 of 180 lines take 0.166 at depth 3 and 11.05 at 200.
        float size = 12f / Height * 2 * MathF.Tan(22.5f * Angles.ToRadians) * (place.Z - 10);
        new Node("Mark") { Position = place, LocalScale = new Vector3(size) }.Add(new MeshRenderer(Quad, new Material("World")));

        var picture = Shoot();

        var (sum, count) = (Vector2.Zero, 0);
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
                if (picture[x, y][0] > 128) (sum, count) = (sum + new Vector2(x + 0.5f, Height - y - 0.5f), count + 1);
        // A square of 12 by 12 has 144 pixels, and the range leaves some room around that. It also
        // rules out a count of zero before the division below.
        Assert.InRange(count, 90, 200);
        var expected = camera.WorldToScreen(Bend.Apply(place, 10));
        // The mean of the bright pixels' centres gives a place finer than one pixel, so an error
        // of less than a pixel can be caught.
        Assert.True(Vector2.Distance(sum / count, new Vector2(expected.X, expected.Y)) < 0.6f,
            $"drawn at {sum / count}, expected at {expected}");
    }

    [PictureFact]
    public void A_spot_lights_what_is_in_its_cone_while_it_is_on()
    {
        Lighting.Current = new Lighting { Sun = default, Sky = default, Ground = default, FogDistance = Lighting.NoFog };
        var camera = AddCamera();
        // The second place is 26.6 degrees off the axis, outside a cone that opens 15 degrees to
        // each side; the third is only 8.5 degrees off but 40 away, beyond the range of 30. Sun,
        // sky, ground and glow are off, so only the spot can light them.
        Vector3[] places = [new(0, 0, 10), new(5, 0, 10), new(-6, 0, 40)];
        var noGlow = Look.Plain with { Tint = new Vector4(1, 1, 1, 0) };
        foreach (var place in places)
            new Node("Mark") { Position = place }.Add(new MeshRenderer(Quad, new Material("World")) { Look = noGlow });
        var spot = camera.Node.Add(new SpotLight { Range = 30, Angle = 30, Intensity = 2 });
        Assert.Equal([true, false, false], Lit());
        spot.Enabled = false;
        Assert.Equal([false, false, false], Lit());

        IEnumerable<bool> Lit()
        {
            var picture = Shoot();
            return places.Select(camera.WorldToScreen).Select(seen => picture[(int)seen.X, Height - (int)seen.Y][0] > 128);
        }
    }

    [PictureFact]
    public void A_benchmark_in_a_small_window_draws_as_many_pixels_as_a_full_screen_has()
    {
        AddCamera();
        new Node("Mark") { Position = new Vector3(0, 0, 10), LocalEuler = new Vector3(0, 0, 20), LocalScale = new Vector3(3) }
            .Add(new MeshRenderer(Quad, new Material("World")));
        int coarse = Shades();
        try
        {
            Screen.SetDisplay((Width * 2, Height * 2));
            Renderer.DrawsAtDisplaySize = true;
            // Each pixel of the window is made of four, so the edges are smooth.
            Assert.InRange(Shades(), coarse + 1, 256);
        }
        finally
        {
            // Both settings must be undone before the last assertion, which expects the coarse
            // count again.
            Screen.SetDisplay(null);
            Renderer.DrawsAtDisplaySize = false;
        }
        Assert.Equal(coarse, Shades());

        static int Shades()
        {
            var picture = Shoot();
            // Counts the distinct red values. A tilted bright square on a plain ground gets more
            // of them the smoother its edges are.
            return Enumerable.Range(0, Width * Height).Select(at => picture.Pixels[at * 4]).Distinct().Count();
        }
    }

    [PictureFact]
    public void Sprites_look_the_same_where_a_driver_cannot_blend_two_colours()
    {
        // Without this, the first picture would already be drawn the second way and the comparison
        // would prove nothing.
        Assert.True(Device.BlendsTwoColors);
        var camera = AddCamera();
        camera.Background = new Color(0.3f, 0.5f, 0.2f);
        // Fire that adds light with its glow, before and behind smoke that covers.
        for (int i = 0; i < 6; i++)
        {
            Vertex[] corners = [.. Quad.Vertices.ToArray().Select(corner => corner with
            {
                Color = Pack.Unit(0.8f, 0.6f - 0.1f * i, 0.3f, 0.6f),
                Surface = Pack.Unit(i % 2, 0, 0, 0)
            })];
            new Node("Puff") { Position = new Vector3(0.3f * i - 1, 0, 8 + i), LocalScale = new Vector3(3) }
                .Add(new MeshRenderer(new Mesh(corners, [.. Quad.Indices]), new Material("Sprite")));
        }
        var target = new RenderTarget(Width, Height, withDepth: true);
        byte[] usual = Draw();
        Device.BlendsTwoColors = false;
        byte[] twice = Draw();
        Device.BlendsTwoColors = true;
        target.Delete();
        // Colours may be off by 3 either way, but a glow of 20 may come back as anything from 17
        // to 80.
        for (int at = 0; at < usual.Length; at++)
            // The fourth byte is glow. Without two colours, smoke that is drawn in the same call doesn't hide it.
            if (at % 4 == 3) Assert.InRange(twice[at], usual[at] - 3, usual[at] * 4);
            else Assert.InRange(twice[at], usual[at] - 3, usual[at] + 3);

        byte[] Draw()
        {
            Shoot();
            Renderer.DrawWorld(camera, target);
            return Device.ReadRaw(target.Id, Width, Height);
        }
    }

    [PictureFact]
    public void The_processor_finds_the_same_triangles_as_the_graphics_card_draws()
    {
        Bend.Amount = new Vector2(-4, 2);
        AddCamera(new Vector3(0, 3, 0), pitch: 10);
        var random = new Rng(3);
        var material = new Material("World");
        // The fixed seed gives the same 300 wedges on each run. Every fifth has a negative z
        // scale, which reverses its winding, so culling that ignored this would drop the wrong
        // sides.
        for (int i = 0; i < 300; i++)
        {
            // Some reach behind the camera, some are mirrored, many are smaller than a pixel.
            var size = new Vector3(random.Range(0.2f, 4f), random.Range(0.2f, 4f), random.Range(0.2f, 4f) * (i % 5 == 0 ? -1 : 1));
            new Node("Thing")
            {
                Position = new Vector3(random.Range(-20f, 20f), random.Range(-3f, 5f), random.Range(-3f, 250f)),
                LocalEuler = new Vector3(random.Range(0f, 360f), random.Range(0f, 360f), 0),
                LocalScale = size,
            }.Add(new MeshRenderer(Wedge, material)
            {
                Look = new Look(new Vector4(random.Value, random.Value, random.Value, 1), new Vector3(0.2f), random.Value)
            });
        }
        bool before = Renderer.CullsOnProcessor;
        try
        {
            Renderer.CullsOnProcessor = true;
            var processor = Shoot();
            // Report tells of the latest frame, so this number has to be read before the card's
            // picture replaces it.
            int fewer = Renderer.Report.Triangles;
            Renderer.CullsOnProcessor = false;
            var card = Shoot();

            int different = 0;
            for (int y = 0; y < Height; y++)
                for (int x = 0; x < Width; x++)
                    if (Math.Abs(processor[x, y][0] - card[x, y][0]) > 6) different++;
            // Rounding moves single pixels at edges; a lost triangle would show as dozens.
            Assert.InRange(different, 0, 40);
            Assert.True(fewer < Renderer.Report.Triangles / 2, $"{fewer} of {Renderer.Report.Triangles} triangles were left");
        }
        finally
        {
            Renderer.CullsOnProcessor = before;
        }
    }

    [PictureFact]
    public void Shadows_that_lie_over_each_other_darken_once()
    {
        AddCamera(new Vector3(0, 12, 0), pitch: 60);
        Lighting.Current.AimSun(0, 60);
        // The road is a grey sheet; two things float over it, and their shadows overlap.
        new Node("Road") { Position = new Vector3(0, 0, 7), LocalEuler = new Vector3(90, 0, 0), LocalScale = new Vector3(40) }
            .Add(new MeshRenderer(Quad, new Material("World") { Color = new Color(0.6f, 0.6f, 0.6f) }) { CastsShadow = false });
        // The things span x from -1.5 to 0.5 and from -0.5 to 1.5 at one height, so their shadows
        // share a strip one unit wide.
        foreach (float x in (float[])[-0.5f, 0.5f])
            new Node("Thing") { Position = new Vector3(x, 3, 8), LocalEuler = new Vector3(90, 0, 0), LocalScale = new Vector3(2) }
                .Add(new MeshRenderer(Quad, new Material("World") { Color = Color.White }));

        var picture = Shoot();

        // Dividing by 4 puts close values such as 200 and 203 into one shade. An overlap that was
        // darkened twice would add a fourth shade.
        var shades = new SortedSet<int>();
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
                shades.Add(picture[x, y][0] / 4);
        // The things, the road, the road in shadow, and nothing darker.
        Assert.True(shades.Count == 3, string.Join(' ', shades));
    }

    /// <summary>Each pixel takes only the first shadow drawn there, so a pale rim must not come before a dark one.</summary>
    [PictureTheory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_pale_rim_of_one_shadow_brightens_no_other(bool withProcessor)
    {
        bool before = Renderer.CullsOnProcessor;
        Renderer.CullsOnProcessor = withProcessor;
        AddCamera(new Vector3(0, 12, 0), pitch: 60);
        new Node("Road") { Position = new Vector3(0, 0, 7), LocalScale = new Vector3(40) }
            .Add(new MeshRenderer(Meshes.Flat, new Material("World") { Color = new Color(0.6f, 0.6f, 0.6f) }) { CastsShadow = false });
        new Node("House") { Position = new Vector3(0, 3, 8), LocalScale = new Vector3(3) }
            .Add(new MeshRenderer(Meshes.Flat, new Material("World")));
        // The house's shadow alone is the measure; adding the car may only darken pixels.
        var alone = Shoot();
        var shadow = new Material("FadingShadow");
        shadow.Set("_Foot", new Vector4(0, 5, 0.5f, 0.5f));
        new Node("Car") { Position = new Vector3(0, 0.1f, 6), LocalScale = new Vector3(4) }.Add(new ShadowOnly { Material = shadow });

        var both = Shoot();

        // Put back before the assertions, so that a failure can't leave it changed for later
        // tests.
        Renderer.CullsOnProcessor = before;
        int darker = 0;
        for (int i = 0; i < both.Pixels.Length; i += 4)
        {
            int more = both.Pixels[i] - alone.Pixels[i];
            // Blending rounds by one.
            Assert.True(more <= 1, $"pixel {i / 4 % Width}, {i / 4 / Width} turns brighter by {more}");
            if (more < -1) darker++;
        }
        // The loop would also pass if the car's shadow were not drawn at all, so enough pixels
        // must have become darker.
        Assert.True(darker > 100, "the car casts no shadow");
    }

    /// <summary>
    /// Draws a shadow and no body, so that the two pictures differ by the shadow alone. Material
    /// has to be set beforehand, since Draw hands it on without a check.
    /// </summary>
    private sealed class ShadowOnly : Drawable
    {
        public override Vector3 Center => Node.Position;
        public override float Radius => 10;
        protected internal override void Draw(DrawList list) => list.Shadow(Material!, Meshes.Flat, 0, Node.Matrix);
    }

    [PictureFact]
    public void Dirt_lies_on_the_paint_of_a_road()
    {
        var camera = AddCamera(new Vector3(0, 12, 0), pitch: 60);
        new Node("Road") { Position = new Vector3(0, 0, 7), LocalScale = new Vector3(40) }
            .Add(new MeshRenderer(Meshes.Flat, new Material("World")) { CastsShadow = false });
        // The left pixel is paint and the right one dirt. The Uv values 0.25 and 0.75 below hit
        // the middles of the two, so filtering doesn't mix them.
        var marks = new Material("Decal") { MainTexture = new Texture(new Picture(2, 1, [255, 255, 255, 255, 30, 30, 30, 255])) };
        // So much paint that the dirt, which is nearer, is culled apart from it.
        const int Paints = 40;
        var sheets = Enumerable.Range(0, Paints + 1);
        var vertices = sheets.SelectMany(static i => Meshes.Flat.Vertices.Select(corner => corner with
        {
            Position = i < Paints ? corner.Position : corner.Position - Vector3.UnitZ / 2,
            Uv = new Vector2(i < Paints ? 0.25f : 0.75f, 0.5f),
        }));
        // Each sheet brings 4 corners, so index 1 of sheet 2 becomes 9. The dirt is sheet 40, the
        // last in order, and its shift of half a unit grows to 2 by the node's scale: at z 6.5 it
        // lies on the paint, at 8.5 there is only paint.
        var mesh = new Mesh([.. vertices], [.. sheets.SelectMany(static i => Meshes.Flat.Indices.Select(index => index + 4 * (uint)i))]);
        new Node("Marks") { Position = new Vector3(0, 0, 7), LocalScale = new Vector3(4) }
            .Add(new MeshRenderer(mesh, marks) { CastsShadow = false });

        var picture = Shoot();

        Assert.True(BrightnessAt(8.5f) > 250);
        Assert.InRange(BrightnessAt(6.5f), 30, 120);

        int BrightnessAt(float z)
        {
            var seen = camera.WorldToScreen(new Vector3(0, 0, z));
            return picture[(int)seen.X, Height - (int)seen.Y][0];
        }
    }

    [PictureTheory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_full_scene_allocates_nothing_and_needs_few_calls(bool withProcessor)
    {
        bool before = Renderer.CullsOnProcessor;
        Renderer.CullsOnProcessor = withProcessor;
        AddCamera(new Vector3(0, 5, 0), pitch: 15).PostEffects = new PostEffects { SpeedBlur = 1 };
        var materials = new[] { new Material("World"), new Material("World") };
        for (int i = 0; i < 2000; i++)
            new Node("Thing") { Position = new Vector3(i % 40 - 20, 0, i / 10) }.Add(new MeshRenderer(Wedge, materials[i % 2]));
        // Early frames may still grow buffers, so they stay outside the count.
        Shoot(frames: 20);

        long bytes = GC.GetAllocatedBytesForCurrentThread();
        // Shoot would allocate a picture, so the game loop is driven directly. The counter covers
        // this thread only.
        for (int i = 0; i < 10; i++) GameLoop.Frame(1 / 60f);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Renderer.CullsOnProcessor = before;
        Assert.Equal(0, bytes);
        // With 2000 wedges that take two materials in turn, 14 calls are only possible if things
        // are drawn together, whatever order they were created in.
        Assert.InRange(Renderer.Report.DrawCalls, 4, 14);
    }

    [PictureFact]
    public void A_window_with_fewer_lines_looks_the_same_and_is_photographed_with_all()
    {
        var camera = AddCamera(new Vector3(0, 0, -3));
        camera.PostEffects = new PostEffects();
        camera.Background = new Color(0.2f, 0.4f, 0.3f);
        new Node("Thing") { LocalScale = new Vector3(1, 1, 1) }.Add(new MeshRenderer(Quad, new Material("World")));
        var all = Shoot();
        Renderer.FollowsLoad = true;
        for (int i = 0; i < 100; i++)
        {
            GameLoop.Frame(1 / 60f);
            // Reporting 100 milliseconds after each frame presses the number of lines down, and it
            // takes many frames because the number falls in small steps.
            Renderer.FrameTook(100);
        }
        Assert.InRange(Renderer.Report.Lines, Height / 2, Height * 3 / 4);
        // The window is read directly, because Shoot draws with the full number of lines again, as
        // the last two assertions show.
        var fewer = Device.ReadPixels(0, Width, Height);
        // The corners show whether anything beyond the smaller picture's border is seen.
        foreach (var (x, y) in ((int, int)[])[(0, 0), (Width - 1, 0), (0, Height - 1), (Width - 1, Height - 1), (Width / 2, Height / 2)])
            for (int channel = 0; channel < 3; channel++)
                Assert.InRange(fewer[x, y][channel] - all[x, y][channel], -3, 3);
        Assert.Equal(all.Pixels, Shoot().Pixels);
        Assert.Equal(Height, Renderer.Report.Lines);
    }

    /// <summary>An asymmetric closed mesh, so that a wrong rotation or winding shows.</summary>
    private static readonly Mesh Wedge = MakeWedge();

    private static Mesh MakeWedge()
    {
        Vector3[] corners = [new(-0.5f, -0.5f, -0.5f), new(0.6f, -0.5f, -0.3f), new(0, -0.4f, 0.7f), new(0.1f, 0.8f, 0)];
        int[][] sides = [[0, 1, 2], [0, 3, 1], [1, 3, 2], [2, 3, 0]];
        var vertices = new List<Vertex>();
        foreach (int[] side in sides)
        {
            // The order of a side's corners decides where its normal points: 0, 1, 2 gives a cross
            // product of (-0.02, -1.22, 0.11), down and away from corner 3. Corners are repeated
            // for each side, 12 vertices in all, so that a side keeps its own flat normal.
            var normal = Vector3.Normalize(Vector3.Cross(corners[side[1]] - corners[side[0]], corners[side[2]] - corners[side[0]]));
            foreach (int corner in side)
                vertices.Add(new Vertex
                {
                    Position = corners[corner],
                    Normal = Pack.Normal(normal),
                    Color = Pack.Unit(1, 1, 1, 0),
                    Surface = Pack.Unit(0, 1, 0, 0),
                    Lamps = Pack.Unit(0, 0, 0, 1)
                });
        }
        return new Mesh([.. vertices], [.. Enumerable.Range(0, 12).Select(static i => (uint)i)]);
    }
}
