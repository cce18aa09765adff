/*
 * Checks how the bend of the road builds up while a RoadGenerator is moved along bare roads.
 * SetDistanceTaken does the work, and the result is read from the static Bend.Amount. The road
 * bends only after the controls tutorial is completed, so a test that wants bends adds it before
 * driving.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class RoadBendTests : RoadFixture
{
    private void Drive(float from, float to)
    {
        for (float z = from; z <= to; z += 1) Generator.SetDistanceTaken(z);
    }

    [Fact]
    public void The_road_is_straight_until_the_player_can_steer()
    {
        Generator.Init([Road.eID.desert1], 0);
        Drive(0, 6000);
        Assert.Equal(default, Bend.Amount);

        User.CompletedTutorials.Add(MenuTutorial.eID.controls);
        var (left, right) = (0f, 0f);
        for (float z = 6000; z < 60000; z += 5)
        {
            float before = Bend.Amount.X;
            Generator.SetDistanceTaken(z);
            // The bend changes gradually, without jumps.
            Assert.InRange(MathF.Abs(Bend.Amount.X - before), 0, 0.06f);
            (left, right) = (MathF.Min(left, Bend.Amount.X), MathF.Max(right, Bend.Amount.X));
        }
        Assert.True(left < -1 && right > 1, $"{left} to {right}");
    }

    [Fact]
    public void Bends_add_up_block_by_block_and_straighten_by_a_fifth()
    {
        User.CompletedTutorials.Add(MenuTutorial.eID.controls);
        Generator.Init([Road.eID.desert1], 0);
        Generator.curveState = RoadGenerator.eCurveState.left;
        Drive(1, 101);
        float target = Generator.roadCurve2.X;
        Assert.InRange(target, -0.5f, -0.2f);
        Drive(102, 151);
        // Halfway through the block the bend is halfway from roadCurve1, still 0, to roadCurve2.
        Assert.Equal(target / 2, Bend.Amount.X, 3);

        Generator.curveState = RoadGenerator.eCurveState.straight;
        Generator.curveStateCount = 0;
        Drive(152, 202);
        // Straightening keeps four fifths: -0.4 becomes -0.32, and roadCurve1 takes over the old
        // target.
        Assert.Equal(target * 0.8f, Generator.roadCurve2.X, 4);
        Assert.Equal(target, Generator.roadCurve1.X);
    }
}
