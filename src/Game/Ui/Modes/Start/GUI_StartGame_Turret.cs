/*
 * Lays out the turret ride's three mission rows and its description line, and redraws the rows
 * from the current run. The base screen drives it: Layout creates the rows, Fill writes the texts
 * for an entry, RefreshPage follows, and OnAccepted reports the start once the checks have passed.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Before a turret ride: its missions, and what each pays.</summary>
public sealed class GUI_StartGame_Turret : ModeStartScreen<GMTurret>
{
    private readonly MissionElementTurret[] missions = new MissionElementTurret[RowCount];
    private Label lblAbout = null!;

    protected override EnergySystem? Keys => User.Energy_Turret;

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open(eTier tier, int levelId) => Screens.ShowIE<GUI_StartGame_Turret>(tier, levelId);

    protected override void Layout(Area screen) =>
        Page(screen, "START_missions", "TURRET_rule", (strip, i) => missions[i] = MissionElementTurret.In(strip, isResult: false))
            .Text(out lblAbout, TextRole.Body, TextAlign.Left);

    protected override void Fill(GMTurret entry)
    {
        ShowName("Turret", entry);
        // The text keys leave out the 40000 that the ids carry, so levelID 40003 reads
        // TURRET_desc_3.
        lblAbout.SetText(Localization.Localize($"TURRET_desc_{entry.levelID - 40000}"));
    }

    protected override void RefreshPage(GMTurret entry) => RefreshMissions();

    public void RefreshMissions()
    {
        // A null _gm ends the loop at once. Rows past the mission count are hidden, so two
        // missions hide row 2; missions beyond RowCount get no row.
        for (int i = 0; _gm != null && i < missions.Length; i++)
        {
            missions[i].Node.SetActive(i < _gm.missions.Count);
            if (i < _gm.missions.Count) missions[i].Refresh(_gm, i);
        }
    }

    protected override void ShowTutorial() => MenuTutorial.Show(MenuTutorial.eID.showGameModeTurret, 3);

    protected override void OnAccepted(GMTurret entry)
    {
        QuestSystem.OnEvent(Mission.eType.PlayTurret, 1, additive: true);
        // Without an analytics plugin only this report is skipped; the quest event above still
        // counts.
        PluginManager.analytics?.TrackEvent(eEvent.PlayTurret, new()
        {
            ["Turret"] = entry.levelID.ToString(),
            ["TierID"] = ((int)User.LastSelectedTier).ToString(),
            ["LevelID"] = User.LastSelectedLevelId.ToString(),
        }, false);
    }

    protected override IEnumerator<Wait> ShowList(GMTurret entry) => GUI_Turret.Open();
}
