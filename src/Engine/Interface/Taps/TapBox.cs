using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// The area of an object that a pointer can hit.
/// A box without a listener still swallows taps; backdrops and popups rely on that, because the screens below them stay active.
/// </summary>
public sealed class TapBox : Component
{
    private static readonly List<TapBox> all = [];

    public TapBox() { }

    public TapBox(float width, float height, float x = 0, float y = 0) => (Size, Center) = (new Vector2(width, height), new Vector2(x, y));

    /// <summary>Width and height, scaled and turned with the object.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>The centre of the box, in the object's local space.</summary>
    public Vector2 Center { get; set; }

    /// <summary>Whether a point of the interface lies in the box, border included.</summary>
    public bool Contains(Vector2 place)
    {
        var local = Node.ToLocal(new Vector3(place, Node.Position.Z));
        var scale = Node.Scale;
        if (scale.X == 0 || scale.Y == 0) return false;
        if (MathF.Abs(local.X - Center.X) > Size.X / 2 || MathF.Abs(local.Y - Center.Y) > Size.Y / 2) return false;
        var (_, window) = Group.Above(Node);
        return place.X >= window.X && place.Y >= window.Y && place.X <= window.Z && place.Y <= window.W;
    }

    /// <summary>
    /// Finds all objects under a point of the interface, topmost first. Inactive objects and disabled boxes are never hit.
    /// </summary>
    public static void At(Vector2 place, List<Node> hits)
    {
        hits.Clear();
        World.Current.Collect(all);
        foreach (var box in all)
            if (box.IsRunning && box.Contains(place) && !hits.Contains(box.Node)) hits.Add(box.Node);
        all.Clear();
        hits.Sort(static (a, b) =>
        {
            int byDepth = a.Position.Z.CompareTo(b.Position.Z);
            return byDepth != 0 ? byDepth : b.TreeIndex.CompareTo(a.TreeIndex);
        });
    }
}
