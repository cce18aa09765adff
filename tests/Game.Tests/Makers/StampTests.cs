/*
 * Checks that stamping an outline into a ball marks the right area and leaves the surface closed.
 * Both tests start from the same ball and the same irregular four-sided outline, and judge the
 * faces that result. Faces carry an area vector of twice their area, which is why sums are halved
 * before they are compared with real areas.
 */
using System.Numerics;
using Sorvik.Content;

namespace Sorvik.Game.Tests;

public sealed class StampTests
{
    /// <summary>
    /// No two sides are equal, so a mirrored or turned stamp can't pass for the right one by
    /// symmetry. The area is 0.2385 / 2 = 0.119.
    /// </summary>
    private static readonly Vector2[] outline = [new(-0.2f, -0.15f), new(0.2f, -0.15f), new(0.25f, 0.12f), new(-0.1f, 0.2f)];

    private static Solid Ball() => new Solid().Of(Surface.Steel).Ball(Vector3.Zero, new Vector3(0.5f), 24);

    [Fact]
    public void Without_depth_a_stamp_marks_exactly_its_outline()
    {
        var ball = Ball();
        float before = ball.Faces.Sum(face => face.Area.Length());
        ball.Stamp(Vector3.UnitZ, outline, 0, 1, Surface.Glass);
        // With depth 0 and shrink 1 the faces may be split but not moved, so the total stays the
        // same. Both sums are doubled alike.
        Assert.Equal(before, ball.Faces.Sum(face => face.Area.Length()), 0.001f);
        // The Z part of the area vectors adds up to the area as seen along the stamp's direction,
        // so the curve of the ball drops out and the outline's flat area can be compared directly.
        float marked = ball.Faces.Where(face => face.Material == Surface.Glass.Number).Sum(face => face.Area.Z) / 2;
        Assert.Equal(MathF.Abs(Blocks.TwiceSignedArea(outline)) / 2, marked, 0.0005f);
    }

    /// <summary>An edge without its neighbour is a pinhole through which the sky shines.</summary>
    [Theory]
    [InlineData(-0.1f, 0.9f)]
    [InlineData(0.05f, 0.8f)]
    public void A_stamped_solid_stays_closed(float depth, float shrink)
    {
        var ball = Ball();
        ball.Stamp(Vector3.UnitZ, outline, depth, shrink, Surface.Glass, Surface.Black);
        // The second stamp works on a solid that has already been cut, and names no surface.
        ball.Stamp(Vector3.UnitX, outline, depth, shrink);
        var edges = new Dictionary<(Vector3, Vector3), int>();
        foreach (var face in ball.Faces)
            foreach (var (a, b) in new[] { (face.A, face.B), (face.B, face.C), (face.C, face.A) })
            {
                edges[(Rounded(a), Rounded(b))] = edges.GetValueOrDefault((Rounded(a), Rounded(b))) + 1;
                edges[(Rounded(b), Rounded(a))] = edges.GetValueOrDefault((Rounded(b), Rounded(a))) - 1;
            }
        // An open edge leaves +1 in one direction and -1 in the other; taking the positive one
        // counts it once. Lengths are summed, so tiny gaps are tolerated up to 2 mm in total.
        float open = edges.Where(edge => edge.Value > 0 && edge.Key.Item1 != edge.Key.Item2)
            .Sum(edge => Vector3.Distance(edge.Key.Item1, edge.Key.Item2));
        Assert.True(open < 0.002f, $"{open} m of open edges");

        static Vector3 Rounded(Vector3 p) => new(MathF.Round(p.X, 3) + 0f, MathF.Round(p.Y, 3) + 0f, MathF.Round(p.Z, 3) + 0f);
    }
}
