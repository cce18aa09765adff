/*
 * Checks the small components that animate materials, transforms, meshes and particles. Each test
 * builds a node, usually through Sheet, adds the component, lets frames pass and reads the result
 * back from the material, node or mesh. Some components replace the renderer's material with a
 * copy of its own, so sheet.Material has to be read after they have run and not kept from before.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The small components that move materials and objects, each on a sheet of its own.</summary>
public sealed class AnimatorTests : RunFixture
{
    /// <summary>
    /// Only the keywords given are switched on, and the tests use this to show that a component
    /// leaves the other features of a shader alone.
    /// </summary>
    private static MeshRenderer Sheet(string shader, params string[] keywords)
    {
        var material = new Material(shader);
        foreach (string keyword in keywords) material.Switch(keyword, true);
        return new Node("Sheet").Add(new MeshRenderer(Meshes.Standing, material));
    }

    [Fact]
    public void A_scrolling_effect_rests_between_its_loops_and_stops_where_it_is()
    {
        var sheet = Sheet("Scrolling", "MAIN_TEX");
        sheet.Node.Add(new VQXJEffect
        {
            renderer = sheet,
            duration = 0.8f,
            isLoop = true,
            loopDuration = 0.5f,
            loopDelay = 0.25f,
            startOffset_Main = new Vector2(2, 0),
            xSpeed_Main = 1,
            rotSpeedMain = 100,
            startRotationMask = 7,
            xSpeed_Mask = 1,
        });
        Seconds(0.1f);
        // Starts the effect again after it has settled, so the times below count from zero.
        sheet.Node.Get<VQXJEffect>()!.StartEffect();
        // A loop scrolls for 0.5 seconds and rests for 0.25. At 0.4 it has moved 0.4, at 0.65 it
        // rests at the start, and at 0.95 it is 0.2 into the second loop. The rest does not count
        // towards the duration of 0.8, so it stops 0.3 into that loop and stays there.
        foreach (var (wait, moved) in ((float, float)[])[(0.4f, 0.4f), (0.25f, 0), (0.3f, 0.2f), (1, 0.3f)])
        {
            Seconds(wait);
            Assert.Equal(2 + moved, sheet.Material!.TextureOffset.X, 0.04f);
            Assert.Equal(100 * moved, sheet.Material.GetNumber("_MainTexRotation"), 4f);
        }
        // Mask speed and rotation were set, but the sheet has no mask keyword, so they must not
        // reach the material.
        Assert.Equal((Vector2.Zero, 0), (sheet.Material!.GetPlace("_Mask").Offset, sheet.Material.GetNumber("_MaskRotation")));
    }

    [Fact]
    public void Colours_and_cells_reach_only_the_own_material_and_only_where_the_shader_has_them()
    {
        var sheet = Sheet("ColorAdjust", "USE_ALPHA_TEXTURE", "SATURATION");
        var shared = sheet.Material!;
        sheet.Node.Add(new VQXJSaturation
        {
            renderer = sheet,
            useMainTexFrameAnim = true,
            mainTexColumns = 4,
            mainTexRows = 2,
            mainTexCurrentFrameIndex = 5.7f,
            useAlphaTexFrameAnim = true,
            alphaTexColumns = 2,
            alphaTexRows = 4,
            alphaTexCurrentFrameIndex = 2,
            alpha = 0.5f,
            saturation = 0,
            brightness = 3,
        });
        Seconds(0.1f);
        var own = sheet.Material!;
        // Scale first, then offset. Index 5.7 counts as cell 5, which in four columns is column 1
        // of row 1: 1/4 across and 1/2 down the sheet. Alpha cell 2 in two columns is column 0 of
        // row 1.
        Assert.Equal((new Vector2(0.25f, 0.5f), new Vector2(0.25f, 0.5f)), own.GetPlace("_MainTex"));
        Assert.Equal((new Vector2(0.5f, 0.25f), new Vector2(0, 0.25f)), own.GetPlace("_AlphaTex"));
        // Brightness was set to 3 but its keyword is off, so it still reads 1.
        Assert.Equal((0.5f, 0, 1), (own.GetColor("_MainColor").A, own.GetNumber("_Saturation"), own.GetNumber("_Brightness")));
        // The material from before the component ran is unchanged, so other users of it would not
        // be recoloured.
        Assert.Equal(1, shared.GetNumber("_Saturation"));
    }

    [Fact]
    public void Tiles_go_round_one_a_frame_at_most()
    {
        var sheet = Sheet("Sheer");
        // At 100 tiles a second five would be due in each frame of 0.05 seconds, but only one step
        // is taken.
        sheet.Node.Add(new TextureAnimation { startTile = 3, endTile = 5, fps = 100 });
        var seen = new List<Vector2>();
        for (int i = 0; i < 4; i++)
        {
            // Four columns to a row, so an offset times 4 gives column and row: tile 3 is (3, 0),
            // tile 4 is (0, 1), tile 5 is (1, 1), and then 3 comes round again. The first reading,
            // before any frame, already shows the start tile.
            seen.Add(sheet.Material!.TextureOffset * 4);
            GameLoop.Frame(0.05f);
        }
        Assert.Equal([new(3, 0), new(0, 1), new(1, 1), new(3, 0)], seen);
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(5, 0.5f)]
    [InlineData(100, 1)]
    [InlineData(305, 0.5f)]
    [InlineData(310, 0)]
    public void A_volume_shows_between_its_two_fades(float ahead, float share)
    {
        // The sheet stays at the origin and the camera moves back, so a distance of -1 puts the
        // sheet behind it.
        new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, 0, -ahead) }.Add(new Camera());
        var sheet = Sheet("Sheer");
        sheet.Material!.Color = Color.White.WithAlpha(0.8f);
        sheet.Node.Add<VolumeFader>();
        Seconds(0.1f);
        // The fade multiplies the material's own alpha: at a distance of 5 it is half of 0.8, so
        // 0.4.
        Assert.Equal(0.8f * share, sheet.Material.Color.A, 0.001f);
    }

    [Fact]
    public void An_offset_is_measured_from_the_pose_of_the_latest_use()
    {
        var node = new Node("Thing") { LocalScale = new Vector3(0.5f) };
        node.Add(new XJTransform { animatePosition = true, position = Vector3.UnitY, animateScale = true, scale = new Vector3(2, 1, 1) });
        Seconds(0.1f);
        // The position is added and the scale multiplied: 0.5 times 2 gives 1 on the first axis,
        // and the others keep 0.5.
        Assert.Equal((Vector3.UnitY, new Vector3(1, 0.5f, 0.5f)), (node.Position, node.LocalScale));
        node.SetActive(false);
        // Moved while inactive. The result of (1, 1, 0) shows that the starting pose is taken anew
        // on activation; the old one would give (0, 1, 0).
        node.Position = Vector3.UnitX;
        node.SetActive(true);
        Seconds(0.1f);
        Assert.Equal(new Vector3(1, 1, 0), node.Position);
    }

    [Fact]
    public void An_index_that_names_no_material_keeps_the_last_one()
    {
        var sheet = Sheet("Sheer");
        var changer = sheet.Node.Add(new XJMaterialChanger { renderer = sheet, materials = [new("Sheer", "a"), new("Sheer", "b")] });
        // 1.9 is cut to 1. The negative index must be turned down before any cutting, since -0.5
        // cut towards zero would be 0 and bring back "a".
        foreach (var (index, name) in ((float, string)[])[(0, "a"), (1.9f, "b"), (2, "b"), (-0.5f, "b")])
        {
            changer.currentMaterialIndex = index;
            Seconds(0.05f);
            Assert.Equal(name, sheet.Material!.Name);
            // The renderer wears a copy, so changes to it do not reach the materials in the list.
            Assert.DoesNotContain(sheet.Material, changer.materials);
        }
    }

    [Fact]
    public void Triangles_are_sorted_from_far_to_near_and_then_from_the_outside_in()
    {
        Vertex[] corners = [.. ((Vector3[])[new(1, 0, 1), new(-2, 0, 1), new(0, 0, 2)]).Select(place => new Vertex { Position = place })];
        // All three triangles have the same corners and differ only in which comes first, so the
        // first corner decides the order.
        var mesh = new Mesh(corners, [0, 1, 2, 1, 2, 0, 2, 0, 1]);
        new Node("Glass").Add(new MeshRenderer(mesh)).Node.Add<SortPolygonsInTransparentMesh>().SortPolys();
        // Corner 2 is farthest at depth 2. Corners 1 and 0 share depth 1, and 1 goes first because
        // it lies 2 from the middle and not 1. The order of corners inside a triangle is kept.
        Assert.Equal([2u, 0, 1, 1, 2, 0, 0, 1, 2], mesh.Indices);
    }

    [Theory]
    [InlineData(typeof(UnscaledTimeParticle))]
    [InlineData(typeof(ParticleAnimator2))]
    public void Particles_of_a_screen_go_on_through_a_pause_and_after_it(Type driver)
    {
        var system = new Node("Glitter")
            .Add(new ParticleSystem(new ParticleStyle { Duration = 9, Rate = 5 }, new Material("Sprite")) { PlaysAtStart = true });
        system.Node.Add((Component)Activator.CreateInstance(driver)!);
        Seconds(0.5f);
        Clock.Slow("pause", 0);
        Seconds(0.5f);
        Clock.Release("pause");
        Seconds(0.5f);
        // Three half seconds, the paused one included. A driver that did nothing would end near 1,
        // and one that added its time to the normal run would go past 1.5.
        Assert.Equal(1.5f, system.Time, 0.04f);
    }
}
