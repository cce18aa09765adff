/*
 * Checks where a material's values come from and in what order interface squares cover each other.
 * The first three tests only read values back from materials, which may belong to one renderer, be
 * shared by several or fall back on Material.Global and the shader. The last one draws three
 * squares through PictureFixture and names the colour on top.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public class MaterialTests : PictureFixture
{
    [Fact]
    public void A_change_of_an_objects_own_material_leaves_the_shared_one_alone()
    {
        var shared = new Material("Picture", "paint") { Color = new Color(0, 1, 0) };
        var first = new Node("First").Add(new MeshRenderer(Quad, shared));
        var second = new Node("Second").Add(new MeshRenderer(Quad, shared));

        // Reading OwnMaterial swaps the renderer's material for a copy, name included, and later
        // reads return that same copy. The red of 1.2 has to come back unclamped.
        first.OwnMaterial.Color = new Color(1.2f, 0, 0);
        Assert.Same(first.OwnMaterial, first.Material);
        Assert.Equal("paint", first.OwnMaterial.Name);
        Assert.Equal((new Color(1.2f, 0, 0), new Color(0, 1, 0)), (first.Material!.Color, second.Material!.Color));

        // After a shared material is assigned again, OwnMaterial makes a new copy instead of changing the shared one.
        first.Material = shared;
        first.OwnMaterial.Color = Color.White;
        Assert.Equal(new Color(0, 1, 0), shared.Color);
    }

    [Fact]
    public void A_number_and_a_picture_of_one_name_are_two_values()
    {
        var material = new Material("Picture");
        material.Set("_Alpha", Texture.Black);
        material.Set("_Alpha", 0.25f);
        Assert.Equal((Texture.Black, 0.25f), (material.GetTexture("_Alpha"), material.GetNumber("_Alpha")));
    }

    [Fact]
    public void Values_come_from_the_material_then_from_all_then_from_the_shader()
    {
        var material = new Material("World");
        // Numbers and textures are looked up apart, so _Layers is known to HasTexture but not to
        // Has.
        Assert.True(material.Has("_Color") && material.HasTexture("_Layers") && !material.Has("_Layers") && !material.Has("_Nothing"));
        Assert.Equal(Color.White, material.Color);
        Assert.Equal(0, material.GetNumber("_TestValue"));
        Material.Global.Set("_TestValue", 3);
        Assert.Equal(3, material.GetNumber("_TestValue"));
        // A zero that was set counts as a value, so it hides the global 3; the zero before came
        // from nobody having set one.
        material.Set("_TestValue", 0);
        Assert.Equal(0, material.GetNumber("_TestValue"));
    }

    /// <summary>
    /// Three squares over each other: what lies in front is decided by z, and between equal ones by their order in the tree.
    /// </summary>
    [PictureTheory]
    [InlineData(0, 0, 0, "blue")]
    [InlineData(-1, 0, 0, "red")]
    [InlineData(5, -0.04f, 0, "green")]
    [InlineData(5, 5, 7, "green")]
    public void The_interface_is_drawn_from_far_to_near_then_in_tree_order(float red, float green, float blue, string seen)
    {
        // The camera looks along z, so the smaller z is nearer: with 5, -0.04 and 0 green wins by
        // 0.04, while 5, 5 and 7 leave red and green level and green covers red as the later
        // child.
        new Node("Camera") { Position = new Vector3(0, 0, -100) }
            .Add(new Camera { Orthographic = true, Near = 0, Far = 1000, Clear = ClearMode.Color });
        var parent = new Node("Screen");
        // Created in a different order than they have in the tree.
        var last = Square("blue", blue, new Color(0, 0, 1));
        Square("red", red, new Color(1, 0, 0)).SetChildIndex(0);
        Square("green", green, new Color(0, 1, 0)).SetChildIndex(1);
        last.SetChildIndex(2);

        var pixel = Shoot()[Width / 2, Height / 2];
        string found = pixel[0] > 200 ? "red" : pixel[1] > 200 ? "green" : pixel[2] > 200 ? "blue" : "nothing";
        Assert.Equal(seen, found);

        Node Square(string name, float z, Color color)
        {
            var node = new Node(name, parent) { LocalPosition = new Vector3(0, 0, z), LocalScale = new Vector3(100) };
            node.Add(new MeshRenderer(Quad, new Material("Picture") { Color = color }));
            return node;
        }
    }
}
