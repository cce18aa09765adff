using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>All turret rides, a card each.</summary>
public sealed class GUI_Turret : ModeList<GUI_Turret_Panel>
{
    /// <summary>The coroutine ends when the list has come to rest.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Turret>();

    protected override Kind Mode { get; } = new("TURRET_title", eTier.gm_turret, eItemID.gameMode_turret,
        MenuTutorial.eID.showGameModeTurret, GUI_NewMenuTutorial.eType.turret);

    public override void InitLevels() => scrollList.Show(MissionSystem.MissionLevels.OfType<GMTurret>(),
        (panel, entry) => panel.Refresh(entry, entry.levelID == justUnlockedLevelID));

    /// <summary>Without a level id, the card of the current ride.</summary>
    public GUI_Turret_Panel? GetTurretPanel(int? levelID = null) => GetPanel(levelID ?? CurrentLevelID);
}
