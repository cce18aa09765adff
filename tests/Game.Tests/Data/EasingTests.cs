/*
 * Checks the curve and geometry helpers of Util against values worked out by hand, with a
 * tolerance of 0.01 for the curves.
 */
using System.Numerics;

namespace Sorvik.Game.Tests.Data;

public class EasingTests
{
    /// <summary>
    /// Lerp goes on past the end, so 1.5 of the way to 10 is 15, while Berp2 stops at its end.
    /// Clerp takes the short way round a circle: from 350 to 10 is 20 degrees, and half of that
    /// gives 360. Angle has a sign that tells the direction of the turn.
    /// </summary>
    [Fact]
    public void Curves_end_where_they_should()
    {
        (float Is, float Expected)[] cases =
        [
            (Util.Lerp(0, 10, 1.5f), 15),
            (Util.Sinerp(0, 10, 1.5f), 7.071f),
            (Util.Berp(0, 1, 0), 0), (Util.Berp(0, 1, 0.5f), 1.05f), (Util.Berp(0, 1, 1), 1), (Util.Berp2(3, 5, 2), 5),
            (Util.EaseBounce(0, 2, 3, 1), 2), (Util.EaseBounce(1, 0, 1, 1), 1), (Util.EaseBounce(2 / 2.75f, 0, 1, 1), 1),
            (Util.Clerp(350, 10, 0.5f), 360), (Util.Clerp(10, 350, 0.5f), 0), (Util.Clerp(0, 90, 0.5f), 45),
            (Util.Angle(Vector2.UnitX, Vector2.UnitY), 90), (Util.Angle(Vector2.UnitY, Vector2.UnitX), -90),
            (Util.Angle(-Vector2.UnitX, Vector2.UnitX), 180),
        ];
        Assert.All(cases, item => Assert.Equal(item.Expected, item.Is, 0.01f));
    }

    [Fact]
    public void A_path_passes_its_points_and_a_foot_stays_on_its_line()
    {
        Vector3[] points = [V3.zero, new(1, 2, 0), new(3, 1, 4), new(5, 5, 5)];
        Assert.Equal(points[1], Util.ComputeSplinePoint(0, 1, points));
        Assert.Equal(points[2], Util.ComputeSplinePoint(1, 1, points));
        // The piece after point 1 needs a neighbour on both sides, which makes four points; with
        // three the result is zero.
        Assert.Equal(V3.zero, Util.ComputeSplinePoint(0.5f, 1, points[..3]));
        Assert.Equal(new(7, 0, 0), Util.NearestPoint(V3.zero, new(4, 0, 0), new(7, 3, 0)));
        // The strict version stops at the end of the segment, where the other follows the line
        // beyond it to 7.
        Assert.Equal(new(4, 0, 0), Util.NearestPointStrict(V3.zero, new(4, 0, 0), new(7, 3, 0)));
    }
}
