namespace Sorvik.Game;

/// <summary>Shows its object only from some quality level up.</summary>
public sealed class QualitySetting_Object : QualitySetting
{
    public eQuality enableFrom = eQuality.low;

    /// <summary>Keeps the node active on turret stages at every quality level.</summary>
    public bool enableInTurret;

    public override void SetQuality(eQuality quality) => Node.SetActive(enableFrom <= quality || enableInTurret
        && MissionSystem.GetLevel(User.LastSelectedTier, User.LastSelectedLevelId)?.LevelMode == GameMode.eLevelMode.turret);
}
