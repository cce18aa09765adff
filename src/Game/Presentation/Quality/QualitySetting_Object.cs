namespace Sorvik.Game;

/// <summary>Shows its object only from some quality level up.</summary>
public sealed class QualitySetting_Object : QualitySetting
{
    public eQuality enableFrom = eQuality.low;

    /// <summary>Turret stages show little else, and always have it.</summary>
    public bool enableInTurret;

    public override void SetQuality(eQuality quality) => Node.SetActive(enableFrom <= quality || enableInTurret
        && MissionSystem.GetLevel(User.LastSelectedTier, User.LastSelectedLevelId)?.LevelMode == GameMode.eLevelMode.turret);
}
