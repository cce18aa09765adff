using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A zombie's position and marker at the moment of a hit, with the kill reports that need them. Captured first, because the hit may return
/// the zombie to its pool.
/// </summary>
public readonly record struct Victim(Vector3 Place, bool IsMarked, RoadObject.eRoadObjectType Type)
{
    public Victim(RoadObject zombie) : this(zombie.Node.Position, zombie.useZombieMarker > 0, zombie.type) { }

    public bool IsLeft => Place.X < 0;

    private static Vehicle? Killer => GameLogic.Instance?.vehicle;

    /// <summary>Reports the side of the road, which some missions demand or forbid.</summary>
    public void ReportSide()
    {
        Count(IsLeft ? Mission.eType.KillXzombiesLeftSide : Mission.eType.KillXzombiesRightSide, 1);
        Count(IsLeft ? Mission.eType.DontKillZombiesLeftSide : Mission.eType.DontKillZombiesRightSide, -1);
    }

    public void ReportKill()
    {
        GameLogic.Instance?.AddKill(1, Type);
        ReportMark();
    }

    public void ReportMark()
    {
        if (IsMarked) Count(Mission.eType.KillSomeMarkedZombies, 1);
    }

    /// <summary>Reports a kill by a contact that Vehicle.OnCollideRoadObject does not handle.</summary>
    public void ReportContactKill()
    {
        ReportSide();
        ReportKill();
        ReportStyle();
    }

    /// <summary>Scores the kill: towards a multi kill on the ground, towards the jump in the air.</summary>
    public static void ReportStyle()
    {
        if (IsAirborne) ScoreManager.Instance.OnZombieJumped();
        else ScoreManager.Instance.OnZombieKilled();
    }

    public static bool IsAirborne => Killer is { vehiclePhysics.IsGrounded: false };

    /// <summary>Counts and scores a shot zombie, sometimes as a headshot.</summary>
    public static void ReportShot(bool canBeHeadshot = true)
    {
        ScoreManager.Instance.OnZombieShot();
        RoadObject.AddAchievement(eAchievement.Shoot_Zombie_Level1);
        Count(Mission.eType.ShootXZombies, 1);
        if (canBeHeadshot && Rng.Game.Value < GameDatas.GL_HEAD_SHOT_CHANCE) ScoreManager.Instance.OnZombieHeadshot();
    }

    public static void ReportHeadshot()
    {
        Count(Mission.eType.HeadShot, 1);
        RoadObject.AddAchievement(eAchievement.HeadShot_Level1);
    }

    /// <summary>Fills the beast bar from where the zombie was.</summary>
    public void FillBeastBar(float fill) => Killer?.vehiclePhysics.AddBeastModeProgress(fill, Place, force: false);

    /// <summary>Like <see cref="FillBeastBar"/>, but not during beast mode.</summary>
    public void FillInactiveBeastBar(float fill)
    {
        if (Killer is { vehiclePhysics.IsInBeastMode: false }) FillBeastBar(fill);
    }

    /// <summary>Like <see cref="FillInactiveBeastBar"/>, with the equipped weapon's bonus.</summary>
    public void FillBeastBarByShot(float fill) => FillInactiveBeastBar(fill * (1 + (Killer?.GetEquipedWeapon()?.BeastModePlus ?? 0) / 100));

    public static void Count(Mission.eType happened, float value) =>
        MissionSystem.OnEvent(happened, value, isAddition: true, checkDistanceReach: false);
}
