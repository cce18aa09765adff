using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// Plays a challenge until it has three stars, or a turret ride until all its missions are done in one go. The player has what he is sure
/// to own when it opens: the first car that is allowed, and the turret rifle with one upgrade of its damage for each ride before.
/// </summary>
/// <param name="runs">With a number, it plays just so many runs, whether they are won or not.</param>
public sealed class ModeTrial(GameMode stage, int runs = 0)
{
    /// <summary>The hardest challenge takes the pilot five runs on average.</summary>
    public const int MostRuns = 60;
    private const int LongestRun = 300 * 60;

    private string progress = "";

    public int Runs { get; private set; }
    public bool IsWon { get; private set; }

    /// <summary>Yields once per frame.</summary>
    public IEnumerable<int> Frames()
    {
        Lessons.LeaveOnly();
        Equip();
        while (runs > 0 ? Runs < runs : !IsWon && Runs < MostRuns)
        {
            Runs++;
            foreach (int frame in Drive()) yield return frame;
        }
    }

    private void Equip()
    {
        var tier = stage is GMChallenge ? stage.AvailableCarTier[0] : eTier.tier1;
        var car = VehicleDatas.datas.Where(car => car.tier == tier).MinBy(car => car.displayOrder)!;
        if (!User.HasVehicle(car.vType)) User.AddVehicle(car.vType);
        User.SelectedVehicle = car.vType;
        if (stage is not GMTurret ride) return;
        User.RemoveWeapon(ePartType.weapon_rifle_turret);
        User.AddWeapon(ePartType.weapon_rifle_turret, new WeaponSaveData(0, ride.displayOrder - 1, 0, ePartType.weapon_rifle_turret));
    }

    private IEnumerable<int> Drive()
    {
        var last = GameLogic.Instance;
        (CGame.ActualTier, CGame.ActualLevelId) = (stage.tier, stage.levelID);
        Scenes.Load((int)CGame.eLevel.Mission);
        int frame = 0;
        while (GameLogic.Instance == last || GameLogic.Instance == null) yield return frame++;
        var run = GameLogic.Instance;
        var pilot = new Autopilot();
        while (!run.onEnded)
        {
            if (frame > LongestRun) throw new InvalidOperationException($"{this}: the run never ends");
            pilot.Step();
            yield return frame++;
        }
        pilot.LetGo();
        // The next run begins before the results of this one would appear.
        run.SettleBeforeQuit();
        float stars = run.vehicle!._actualArmor;
        IsWon = stage is GMTurret ride
            ? run.IsTurretCompleted && ride.GetSkullCount() == ride.missions.Count
            : run.State == GameLogic.eState.challengeCompleted && stars == GameLogic.CHALLENGE_MAX_ARMOR;
        progress = $"{run.State} after {run.ElapsedTime():0} s at {run.DistanceReal:0} m, {run.Kills} kills, armor {stars}; "
            + string.Join(", ",
            stage.missions.Select((mission, i) => $"{mission.type} {stage.missionParams[i]:0}/{mission.paramReach}"));
    }

    public override string ToString() => $"{stage.levelID} {(IsWon ? "won" : "NOT WON")} in {Runs,2} runs: {progress}";
}
