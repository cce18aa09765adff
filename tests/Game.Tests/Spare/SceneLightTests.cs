/*
 * Tests components that act on a plain mesh called Sheet: one makes a named material when the mesh
 * is shown, one loads a texture into the material, one saves and restores lightmap values, and one
 * removes a spot at certain shadow settings. Some act as soon as they are added or switched on,
 * others only once a frame has passed, so the order of the steps in each test matters.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The components that load materials, restore lightmaps and place blob shadows in fixed scenes.</summary>
public sealed class SceneLightTests : RunFixture
{
    private static MeshRenderer Sheet(Node? parent = null) =>
        new Node("Sheet", parent).Add(new MeshRenderer(Meshes.Standing, new Material("World")));

    [Fact]
    public void A_material_on_demand_is_made_at_its_first_use_and_held_only_while_it_shows()
    {
        int made = 0;
        // The counter becomes part of the name, so the name tells how often the material was made.
        NamedMaterials.Register("heavy", () => new Material("World", $"heavy {++made}"));
        var sheet = Sheet();
        // Switched off before the component is added, so that adding it does not yet count as the
        // first use.
        sheet.Node.SetActive(false);
        sheet.Node.Add(new LoadMaterialOnDemand { renderer = sheet, materialPath = "heavy" });
        Assert.Equal(0, made);
        sheet.Node.SetActive(true);
        Assert.Equal("heavy 1", sheet.Material!.Name);
        sheet.Node.SetActive(false);
        Assert.Null(sheet.Material);
    }

    [Fact]
    public void A_picture_on_demand_replaces_one_that_was_left_there_and_goes_with_its_object()
    {
        var sheet = Sheet(new Node("Wall"));
        var material = sheet.Material!;
        material.MainTexture = new Texture(1, 1);
        sheet.Node.Add(new LoadTextureOnDemand { texture_path = "LUTs/ExplosionPostEffect" });
        Seconds(FrameTime);
        Assert.Equal("LUTs/ExplosionPostEffect", material.MainTexture?.Name);
        // A texture that is still there is reported with the path of its node, but replaced all
        // the same.
        Assert.Equal(["TEXTURE WAS NOT CLEARED:  Wall/Sheet"], Errors);
        sheet.Node.DestroyNow();
        Assert.Null(material.MainTexture);
    }

    [Fact]
    public void Saved_light_comes_back_to_the_right_mesh_past_one_that_is_missing()
    {
        var sheet = Sheet();
        (sheet.LightmapIndex, sheet.LightmapPlace) = (3, Vector4.UnitW);
        // The null in front shows that a missing mesh neither stops the restoring nor shifts the
        // values to a wrong mesh.
        var data = new Node("Light").Add(new LightmapData { objects = [null, sheet] });
        data.SaveLightmapdata();
        (sheet.LightmapIndex, sheet.LightmapPlace) = (0, default);
        // The values were wiped after saving, so only the component can bring them back in this
        // frame.
        Seconds(FrameTime);
        Assert.Equal((3, Vector4.UnitW), (sheet.LightmapIndex, sheet.LightmapPlace));
    }

    /// <summary>
    /// The spot goes only at the highest level with a distance of 100. A shorter distance or a
    /// lower level is enough to keep it.
    /// </summary>
    [Theory]
    [InlineData(eQuality.max, 100, false)]
    [InlineData(eQuality.max, 80, true)]
    [InlineData(eQuality.medium, 100, true)]
    [InlineData(eQuality.low, 100, true)]
    public void A_spot_stays_unless_the_suns_shadows_reach_far(eQuality quality, float distance, bool stays)
    {
        // The component decides while it is being added, so the settings are changed only for that
        // moment and restored before the assertion can fail.
        var before = (Quality.Index, Quality.ShadowDistance);
        (Quality.Index, Quality.ShadowDistance) = ((int)quality, distance);
        var spot = Sheet().Node.Add<CinematicSoftshadow>();
        (Quality.Index, Quality.ShadowDistance) = before;
        Assert.Equal(stays, spot.Node.ActiveSelf);
    }
}
