using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// A band that its object leaves behind while it moves: skid marks on the road, the streak of a rocket. It fades from its old end.
/// </summary>
public sealed class Trail : Drawable, ILateStep
{
    private record struct Point(Vector3 Place, Vector3 Side, float Age, bool Begins);

    private static readonly List<Vertex> corners = new(1024);
    private static readonly List<uint> indices = new(3 * 1024);

    private readonly List<Point> points = new(128);
    private Vector3 low, high;
    private bool emitted;

    public Trail(Material material) => Material = material;

    /// <summary>Whether new pieces are added. Existing ones stay until their life is over.</summary>
    public bool Emits { get; set; } = true;

    public float Width { get; set; } = 0.2f;

    /// <summary>How long each piece can be seen, in seconds.</summary>
    public float Life { get; set; } = 1;

    /// <summary>A new piece begins after so many metres.</summary>
    public float PieceLength { get; set; } = 0.5f;

    /// <summary>Lies flat on the road; otherwise it turns its broad side to the camera.</summary>
    public bool IsFlat { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Runs after everything else has moved, so that the band ends where its object is drawn.</summary>
    public override int Order => 10_000;

    public int Count => points.Count;
    public override Vector3 Center => points.Count == 0 ? Node.Position : (low + high) / 2;
    public override float Radius => points.Count == 0 ? 0 : Vector3.Distance(low, high) / 2 + Width;

    public void LateStep()
    {
        var all = CollectionsMarshal.AsSpan(points);
        int gone = 0;
        foreach (ref var point in all)
        {
            point.Age += Clock.Delta;
            if (point.Age >= Life) gone++;
        }
        points.RemoveRange(0, gone);
        if (Emits) Grow();
        emitted = Emits;
        (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var point in points) (low, high) = (Vector3.Min(low, point.Place), Vector3.Max(high, point.Place));
    }

    private void Grow()
    {
        var here = new Point(Node.Position, Node.Right, 0, Begins: !emitted || points.Count == 0);
        // The newest point travels with the object until the piece behind it is long enough.
        bool isMoving = !here.Begins && points is [.., _, { Begins: false }];
        if (isMoving && Vector3.Distance(points[^2].Place, here.Place) < PieceLength) points[^1] = here;
        else points.Add(here);
    }

    protected internal override void Draw(DrawList list)
    {
        if (Material == null || points.Count < 2) return;
        corners.Clear();
        indices.Clear();
        var eye = list.Camera.Node.Position;
        var center = Center;
        for (int i = 0; i < points.Count; i++)
        {
            var (place, side, age, begins) = points[i];
            if (!IsFlat)
            {
                var along = i > 0 && !begins ? place - points[i - 1].Place : points[Math.Min(i + 1, points.Count - 1)].Place - place;
                var across = Vector3.Cross(along, place - eye);
                if (across != default) side = Vector3.Normalize(across);
            }
            float shown = 1 - age / Life;
            uint color = Pack.Unit(Color with { A = Color.A * shown });
            uint first = (uint)corners.Count;
            corners.Add(new Vertex
            {
                Position = place - center - side * (Width / 2),
                Color = color,
                Uv = new Vector2(0, 1 - shown),
                Normal = Pack.Normal(Vector3.UnitY)
            });
            corners.Add(new Vertex
            {
                Position = place - center + side * (Width / 2),
                Color = color,
                Uv = new Vector2(1, 1 - shown),
                Normal = Pack.Normal(Vector3.UnitY)
            });
            // The first point has no predecessor to connect to, even if it did not begin the band: that one may have faded.
            if (begins || i == 0) continue;
            indices.Add(first - 2);
            indices.Add(first);
            indices.Add(first + 1);
            indices.Add(first - 2);
            indices.Add(first + 1);
            indices.Add(first - 1);
        }
        list.Triangles(Material, Matrix4x4.CreateTranslation(center), CollectionsMarshal.AsSpan(corners),
            CollectionsMarshal.AsSpan(indices));
    }
}
