using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GameLogic;

namespace Sorvik.Game.Tests;

/// <summary>A duel from the clips before the race to those after it.</summary>
public sealed class DuelTests : RunFixture
{
    private const float IntroLength = 8, OutroLength = 3;

    private readonly GMPvP duel;

    public DuelTests()
    {
        var now = PvPManager.GetServerTime();
        PvPManager.gameMode = duel = new GMPvP(new PVPTournamentData(1, "", "", [eTier.tier1], [new Mission_PVP(Mission_PVP.eType.KillZombies)],
            0, 0, 0, 1, now.AddDays(-1), now.AddDays(1)), 0);
        duel.SetPattern(eTier.tier1, 3);
        PvPManager.selectedOpponent = new PvPPlayer { VehicleType = eVehicle.camaro, MissionScore = 5 };
    }

    public override void Dispose()
    {
        (PvPManager.gameMode, PvPManager.selectedOpponent) = (null, null);
        base.Dispose();
    }

    /// <summary>The duel's own clips, which say in their names when they were played to the end.</summary>
    private static AnimationPlayer GiveClips(Node node)
    {
        var clips = node.Add(new AnimationPlayer { Enabled = false });
        clips.Add("pvpanim", Clip(IntroLength, 1));
        clips.Add("pvpanimW", Clip(OutroLength, 2));
        clips.Add("pvpanimE", Clip(OutroLength, 3));
        return clips;

        static TrackClip Clip(float length, float height) =>
            new TrackClip(length).Position("", Ease.Step, (0, new Vector3(0, height, 0)));
    }

    [Theory]
    [InlineData(5, 2)]
    [InlineData(4, 3)]
    public void A_duel_opens_with_both_cars_and_closes_with_the_winner(int kills, float outroHeight)
    {
        (CGame.ActualTier, CGame.ActualLevelId) = (eTier.gm_pvp, duel.levelID);
        Scenes.Load((int)CGame.eLevel.Mission);
        Until(() => GameLogic.Instance != null, 1);
        var rig = CameraLogic.Instance!;
        var clips = GiveClips(rig.Node);
        Assert.Equal(eState.pvpintro, Run.State);
        Assert.Equal((eVehicle.camaro, false), (Run.p2vehicle!.vType, Run.p2vehicle.vehiclePhysics.Enabled));

        Until(() => Run.startPVPAnim, 5);
        Seconds(IntroLength - 0.2f);
        Assert.Equal((eState.pvpintro, false, 1), (Run.State, rig.Enabled, rig.Node.Position.Y));
        Assert.False(IsOpen<GUI_Loading_PVP>());
        Until(() => Run is { State: eState.inprogress, IsPlayingIntro: false }, 5);
        Assert.True(rig.Enabled && Car.vehiclePhysics.Enabled && Run.hud!.Node.ActiveInTree);
        Assert.False(clips.Enabled);

        // Only the kills that are given here shall count.
        ClearRoad();
        Until(() => Run.DistanceReal > 0, 20);
        for (int i = 0; i < kills; i++) Run.AddKill(1);
        Run.ChangeState(eState.pvpended);
        Until(() => Run.State == eState.pvpoutro, 6);
        Seconds(1);
        Assert.Equal(outroHeight, rig.Node.Position.Y);
        Until(() => Run.State == eState.pvpoutroended, OutroLength);
        Assert.Contains(Lines, line => line.StartsWith("GUI_Results_Pvp"));
        Assert.Empty(Errors);
    }
}
