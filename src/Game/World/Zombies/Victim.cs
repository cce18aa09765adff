using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// What the run must know of a zombie that is hit. It is taken down before the hit changes anything: afterwards the zombie may lie in its
/// pool, far from the road and without its marker.
/// </summary>
public readonly record struct Victim(Vector3 Place, bool IsMarked)
{
    private const float HeadshotChance = 0.1f;

    public Victim(RoadObject zombie) : this(zombie.Node.Position, zombie.useZombieMarker > 0) { }

    public bool IsLeft => Place.X < 0;

    private static Vehicle? Killer => GameLogic.Instance?.vehicle;

    /// <summary>Some missions want, or forbid, kills on one side of the road.</summary>
    public void ReportSide()
    {
        Count(IsLeft ? Mission.eType.KillXzombiesLeftSide : Mission.eType.KillXzombiesRightSide, 1);
        Count(IsLeft ? Mission.eType.DontKillZombiesLeftSide : Mission.eType.DontKillZombiesRightSide, -1);
    }

    public void ReportMark()
    {
        if (IsMarked) Count(Mission.eType.KillSomeMarkedZombies, 1);
    }

    /// <summary>Killed by a touch that the rules of the vehicle know nothing of.</summary>
    public void ReportContactKill()
    {
        ReportSide();
        GameLogic.Instance?.AddKill(1);
        ReportMark();
        ReportStyle();
    }

    /// <summary>On the road it counts for killing many at once, in the air for the jump.</summary>
    public static void ReportStyle()
    {
        if (IsAirborne) ScoreManager.Instance.OnZombieJumped();
        else ScoreManager.Instance.OnZombieKilled();
    }

    public static bool IsAirborne => Killer is { vehiclePhysics.IsGrounded: false };

    /// <summary>One more of this burst; now and then it was the head.</summary>
    public static void ReportShot(bool canBeHeadshot = true)
    {
        ScoreManager.Instance.OnZombieShot();
        if (canBeHeadshot && Rng.Game.Value < HeadshotChance) ScoreManager.Instance.OnZombieHeadshot();
    }

    /// <summary>Fills the beast bar from where the zombie was.</summary>
    public void FillBeastBar(float fill) => Killer?.vehiclePhysics.AddBeastModeProgress(fill, Place, force: false);

    /// <summary>The same, but a beast needs no more fury.</summary>
    public void Enrage(float fill)
    {
        if (Killer is { vehiclePhysics.IsInBeastMode: false }) FillBeastBar(fill);
    }

    /// <summary>Weapons add their own share.</summary>
    public void EnrageByShot(float fill) => Enrage(fill * (1 + (Killer?.GetEquipedWeapon()?.BeastModePlus ?? 0) / 100));

    public static void Count(Mission.eType happened, float value) =>
        MissionSystem.OnEvent(happened, value, isAddition: true, checkDistanceReach: false);
}
