/*
 * Checks which tap boxes lie under a point and in which order TapBox.At lists them. Box builds a
 * node with a square tap box, and Hits joins the names of the nodes found, nearest first, so that
 * order and absence are checked in one string.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests.Interface;

public class TapTests : SceneFixture
{
    private static Node Box(string name, float z = 0, Node? parent = null, float x = 0, float size = 100)
    {
        var node = new Node(name, parent) { LocalPosition = new Vector3(x, 0, z) };
        node.Add(new TapBox(size, size));
        return node;
    }

    /// <summary>
    /// An empty string means that nothing was hit.
    /// </summary>
    private static string Hits(float x, float y = 0)
    {
        var hits = new List<Node>();
        TapBox.At(new Vector2(x, y), hits);
        return string.Join(' ', hits);
    }

    [Fact]
    public void The_nearest_comes_first_then_the_later_child()
    {
        var screen = new Node("screen");
        Box("list", -1, screen);
        var first = Box("first", 0, screen);
        Box("second", 0, screen);
        Box("inner", 0, first);
        Box("behind", 5, screen);
        // The list at z = -1 is nearest and the box at z = 5 farthest. At equal depth the later
        // sibling wins, so second precedes first, and a child precedes its parent, so inner stands
        // before first.
        Assert.Equal("list second inner first behind", Hits(0));

        // The index lies beyond the four children, so first becomes the last one. Its child inner
        // moves ahead of second along with it.
        first.SetChildIndex(10);
        Assert.Equal("list inner first second behind", Hits(0));
    }

    [Fact]
    public void What_is_switched_off_is_never_hit()
    {
        var screen = new Node("screen");
        var button = Box("button", 0, screen);
        Box("popup", -1, screen);
        Assert.Equal("popup button", Hits(0));

        screen.Child("popup")!.SetActive(false);
        Assert.Equal("button", Hits(0));
        // One case for each way of being off: the node itself, the component alone, and a parent
        // while the box is enabled.
        button.Get<TapBox>()!.Enabled = false;
        Assert.Equal("", Hits(0));
        button.Get<TapBox>()!.Enabled = true;
        screen.SetActive(false);
        Assert.Equal("", Hits(0));
    }

    [Fact]
    public void Boxes_move_grow_and_turn_with_their_object()
    {
        var node = Box("button", size: 100);
        node.Get<TapBox>()!.Size = new Vector2(100, 20);
        // Half of 100 is 50, and the edge itself still counts as inside.
        Assert.Equal(("button", ""), (Hits(50), Hits(51)));
        node.LocalScale = new Vector3(2, 1, 0);
        Assert.Equal(("button", ""), (Hits(100), Hits(101)));
        // The box is now 200 by 20. After a quarter turn its long side runs along y, so it reaches
        // 10 along x and 100 along y: 60 to the side misses, 60 up hits.
        node.LocalEuler = new Vector3(0, 0, 90);
        Assert.Equal(("", "button"), (Hits(60), Hits(0, 60)));
    }

    [Fact]
    public void Entries_can_be_hit_only_where_their_list_shows_them()
    {
        var list = new Node("list");
        list.Add(new Group { Window = new Vector2(200, 100) });
        Box("entry", 0, list, x: 120);
        // The entry covers 70 to 170 and the window ends at 100, so 90 lies in both and 110 only
        // in the hidden part of the entry.
        Assert.Equal(("entry", ""), (Hits(90), Hits(110)));
    }
}
