using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Before a challenge: how far it goes, how hard it is, and what each star pays.</summary>
public sealed class GUI_StartGame_Challenge : ModeStartScreen<GMChallenge>
{
    private readonly MissionElementChallenge[] missions = new MissionElementChallenge[RowCount];
    private Label lblDifficulty = null!, lblGoal = null!;

    protected override EnergySystem? Keys => User.Energy_Challenge;

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open(eTier tier, int levelId) => Screens.ShowIE<GUI_StartGame_Challenge>(tier, levelId);

    protected override void Layout(Area screen)
    {
        var line = Page(screen, "CHALLENGE_stars", "CHALLENGE_mode_general_desc",
            (strip, i) => missions[i] = MissionElementChallenge.In(strip, i, isResult: false));
        line.CutLeft(92, 10).Text(out lblDifficulty, TextRole.Name, TextAlign.Left);
        line.Text(out lblGoal, TextRole.Body, TextAlign.Left);
    }

    protected override void Fill(GMChallenge entry)
    {
        ShowName("Challenge", entry);
        GUI_Challenge_Panel.ShowDifficulty(lblDifficulty, entry);
        lblGoal.SetText(Localization.Translate("{0}. {1}", entry.task.Description, Localization.Localize(entry.description)));
    }

    protected override void RefreshPage(GMChallenge entry) => RefreshMissions();

    public void RefreshMissions()
    {
        for (int i = 0; _gm != null && i < missions.Length; i++) missions[i].Refresh(_gm.GetRewardAt(i + 1));
    }

    protected override void ShowTutorial() => MenuTutorial.Show(MenuTutorial.eID.showGameModeChallenge, 3);

    protected override void OnAccepted(GMChallenge entry)
    {
        PluginManager.analytics?.TrackEvent(eEvent.PlayChallenge, new()
        {
            ["Vehicle"] = User.SelectedVehicle.ToString(),
            ["Level"] = entry.levelID,
            ["Tier"] = ((int)User.LastSelectedTier).ToString(),
            ["UserLevel"] = User.LastSelectedLevelId.ToString(),
        }, false);
        AchievementSystem.IncreaseFamily(eAchievement.Challenge_Level1);
    }

    protected override void OnHandOver() => MenuTutorial.Complete(MenuTutorial.eID.showGameModeChallenge, true);

    protected override IEnumerator<Wait> ShowList(GMChallenge entry) => GUI_Challenge.Open();
}
