/*
 * Plays challenges and rides frame by frame until they end, then checks the outcome, the rewards
 * and the pictures that stand for them. The first test lets a ModeTrial steer whole levels. The
 * second sets the armor by hand, ends the challenge with one event and starts the program anew, so
 * that it reads what was kept and not what was still in memory. The constructor skips the menu
 * lessons for each test.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Workshop;
using static Sorvik.Game.ScreenFlow;

namespace Sorvik.Game.Tests;

/// <summary>How challenges and rides end and what they pay.</summary>
public sealed class ModeResultTests : RunFixture
{
    public ModeResultTests() => Lessons.SkipMenus();

    /// <summary>tools/Play/modes.play wins all of them, in a minute.</summary>
    [Theory]
    [InlineData(eTier.gm_challenge, 10007)]
    [InlineData(eTier.gm_challenge, 10016)]
    [InlineData(eTier.gm_turret, 40003)]
    public void A_pilot_with_human_limits_earns_everything(eTier mode, int levelID)
    {
        // The trial and the game take turns: the iterator runs up to its next yield, then one
        // frame is simulated.
        var trial = new ModeTrial(Entry(mode, levelID));
        foreach (int _ in trial.Frames()) GameLoop.Frame(FrameTime);
        Assert.True(trial.IsWon, trial.ToString());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1, "he waits")]
    [InlineData(3, "he waits")]
    [InlineData(3, "he quits")]
    [InlineData(1, "the power fails")]
    [InlineData(3, "the power fails")]
    public void Stars_are_paid_once_whatever_happens_before_the_results(int stars, string then)
    {
        StartParked(1, eTier.gm_challenge, 10001);
        var challenge = (GMChallenge)Run.gameMode!;
        var (first, last) = (challenge.GetRewardAt(1).GetFirstItem(), challenge.GetRewardAt(3).GetFirstItem());
        // Portrait and paint show the share that is left.
        Assert.Equal(Car.MaxArmor, Car._actualArmor);
        (User.Params[eItemID.coin], User.Params[last.Item!.ItemID], Car._actualArmor) = (0, 0, stars);
        // One report of 5000 meters ends the challenge at once, and the armor left decides the
        // stars: 1 pays only the first reward, 3 pays the third one too.
        Run.gameMode!.OnEvent(Mission.eType.Distance, 5000, isAddition: true);
        if (then == "he quits") World.Current.AppQuit();
        else if (then == "he waits") Until(static () => Screens.Get<GUI_Results_Challenge>() is { CanRunAction: true }, 15);
        else Seconds(2 * FrameTime);
        Boot.Start();
        // The coins were set to 0 before, so exactly one first reward shows that nothing was paid
        // twice.
        Assert.Equal((first.Amount, stars == 3 ? last.Amount : 0, stars),
            (User.Params[eItemID.coin], User.Params[last.Item.ItemID], User.GetChallengeActualStar(10001)));
    }

    [Fact]
    public void A_lost_clean_sweep_stops_the_car_and_the_camera_stays_with_the_missed_zombie()
    {
        StartRun(eTier.gm_challenge, 10016);
        // The key is never released here, so the car keeps steering left until Input.Reset at the
        // end.
        Input.Post(new InputEvent(InputKind.KeyDown, (int)Key.Left));
        Until(static () => Screens.Get<GUI_Results_Challenge>() is { CanRunAction: true }, 60);
        Until(static () => Car.vehiclePhysics.Speed == 0, 3);
        // Losing the focus must not turn the failed state into a pause.
        World.Current.AppFocus(false);
        Assert.Equal((GameLogic.eState.challengeFailed, 0), (Run.State, Car.vehiclePhysics.Speed));
        var missed = CameraLogic.Instance!.target!;
        Assert.NotNull(missed.Get<RoadObject>());
        Assert.InRange(Vector3.Distance(missed.Position, CameraLogic.Instance.mainCamera!.Node.Position), 1, 10);
        Input.Reset();
    }

    [Fact]
    public void Each_challenge_ride_and_place_has_a_picture_of_its_own()
    {
        var pictures = MissionSystem.MissionLevels.Where(static entry => entry is GMChallenge or GMTurret or GMExplore)
            .Select(ModePictures.Of);
        // OfType drops entries without a picture and Distinct merges shared ones, so either would
        // bring the count below 32.
        Assert.Equal(18 + 5 + 9, pictures.OfType<Still>().Distinct().Count());
        Assert.All(pictures.SelectMany(static still =>
            $"{still!.Landmark} {still.Props}".Split(' ', StringSplitOptions.RemoveEmptyEntries)),
            static model => Assert.True(Assets.Has("objects/" + model.TrimEnd('!')), model));
    }
}
