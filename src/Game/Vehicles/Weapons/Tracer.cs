using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The streak of light behind a bullet. Its head is given as drawn: the bullet has already applied the road's bend.
/// </summary>
public sealed class Tracer : Drawable
{
    /// <summary>The distance beyond which the streak is drawn wider, so that it never gets thinner than a pixel.</summary>
    private const float Near = 12;

    private static readonly uint[] squares = [0, 1, 3, 0, 3, 2, 2, 3, 5, 2, 5, 4];

    public Color Color { get; init; } = Color.White;
    public float Width { get; init; } = 0.3f;
    public float Length { get; init; } = 20;

    /// <summary>How far the streak may end beside its bullet, in metres: many streaks on one line would look like a beam.</summary>
    public float Scatter { get; init; }

    /// <summary>The muzzle that fired the bullet, and the streak's tip.</summary>
    public Node? Muzzle { get; set; }
    public Vector3 Head { get; set; }

    public override Vector3 Center => Head;
    public override float Radius => Length;

    protected override void Draw(DrawList list)
    {
        if (Material == null || Muzzle.IsGone()) return;
        var eye = list.Camera.Node.Position;
        var back = Bend.Apply(Muzzle.Position, eye.Z) - Head;
        if (back.LengthSquared() < 0.01f) return;
        back *= MathF.Min(1, Length / back.Length());
        // The texture is a soft dot: its middle lies near the tip, and one half is stretched into the tail.
        Span<Vertex> corners = stackalloc Vertex[6];
        ReadOnlySpan<float> shares = [0, 0.3f, 1];
        for (int i = 0; i < corners.Length; i++)
        {
            var place = Head + back * shares[i / 2];
            var across = Vector3.Cross(back, place - eye);
            float half = Width / 2 * MathF.Sqrt(Vector3.Distance(place, eye) / Near);
            if (across != default) place += Vector3.Normalize(across) * (i % 2 == 0 ? -half : half);
            corners[i] = new Vertex
            {
                Position = Bend.Undo(place, eye.Z) - Head,
                Uv = new Vector2(i % 2, 0.12f + 0.38f * (i / 2)),
                Color = Pack.Unit(Color),
                Surface = Pack.Unit(0.55f, 0, 0, 0),
            };
        }
        list.Triangles(Material, Matrix4x4.CreateTranslation(Head), corners, squares);
    }
}
