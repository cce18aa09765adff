using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The league stages, each with the player's league. The screen pays and presents the prizes of earlier days.</summary>
public sealed partial class GUI_Endurance : GUI_Base
{
    /// <summary>The list slides in from no further than this.</summary>
    private const float LongestSlide = 900;

    private Routine? payment;

    /// <summary>The coroutine ends when the list takes taps.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Endurance>();

    private static int ActualLevelID => User.ActualMissionLevel.GetValueOrDefault(eTier.gm_endurance);

    protected override void Wire() => OnCloseAction = BackToHub;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        int target = GUI_MainMenu.GetJustUnlockedItem(eItemID.gameMode_endurance)?.SpecialID ?? ActualLevelID;
        EnduranceManager.Instance.CheckNewDay();
        InitLevels();
        using (HoldInput())
        {
            yield return Wait.For(base.Show([]));
            yield return Wait.For(StartPayment());
            if (!IsAlive) yield break;
            yield return Await(ScrollToLevelID(target));
            GUI_MainMenu.RemoveJustUnlockedItem(eItemID.gameMode_endurance);
            yield return Await(GUI_NewMenuTutorial.Check(GUI_NewMenuTutorial.eType.tournament));
            MenuTutorial.Show(MenuTutorial.eID.showGameModeEndurance, 1);
        }
        bool isSent = GUI_NotEnoughPopup.ForceShowGameMode && User.ActualTutorialId == MenuTutorial.eID.none;
        GUI_NotEnoughPopup.ForceShowGameMode = false;
        if (isSent && IsAlive && GetEndurancePanel() is { } card) Launch(card.OnStart());
    }

    public void InitLevels() => endurancePanels.Show(
        MissionSystem.MissionLevels.OfType<GMEndurance>().Where(stage => stage.IsAvailable()).OrderBy(stage => stage.displayOrder),
        (card, stage, i) =>
        {
            if (stage.IsUnlocked()) EnduranceManager.Instance.LoadGroup(stage.levelID);
            card.Refresh(stage, isJustUnlocked: false);
            (card.btnBgr.Node.Name, card.btnBgr.Sound) = ($"stage{i + 1}", null);
            card.btnBgr.Tapped(card.OnStart);
        });

    public void Refresh()
    {
        foreach (var card in endurancePanels.Views) card.Refresh();
    }

    /// <summary>The card of the stage that was chosen last, or null.</summary>
    public GUI_Endurance_Panel? GetEndurancePanel() => GetEndurancePanel(ActualLevelID);

    public GUI_Endurance_Panel? GetEndurancePanel(int levelID) => endurancePanels.Find(card => card.LevelID == levelID);

    public IEnumerator<Wait> ScrollToLevelID(int levelID) => endurancePanels.SlideTo(GetEndurancePanel(levelID), 0.5f, LongestSlide);

    public override void Step()
    {
        base.Step();
        endurancePanels.Scroll.isScrollingEnabled = !MenuTutorial.freezescrollers;
        if (!CanRunAction || Screens.GetActualGUI() != this || GUI_CrossFader.IsFading) return;
        // Midnight has come while the list is open, or the rewards have come late.
        if (EnduranceManager.Instance.CheckNewDay()) InitLevels();
        if (User.EnduranceRewards.Count > 0 && User.ActualTutorialId == MenuTutorial.eID.none) StartPayment();
    }

    private Routine StartPayment() => payment = payment is { IsRunning: true } ? payment : Screens.Run(PayEnduranceRewards());

    /// <summary>
    /// Each claim is paid and struck off in one frame, and then presented. Those not yet reached wait for the next visit.
    /// </summary>
    private IEnumerator<Wait> PayEnduranceRewards()
    {
        if (User.EnduranceRewards.Count == 0) yield break;
        using var hold = HoldInput();
        while (IsAlive)
        {
            using var amounts = GUI_TopBar.HoldAmounts();
            if (User.CollectEnduranceReward() is not { } claim) break;
            var items = claim.rewards.Items.Where(entry => entry.Value > 0).ToList();
            foreach (var (item, amount) in items) yield return Await(GUI_GetReward_Endurance.Open(claim, item, amount));
            if (items.Count > 0) yield return Await(Screens.ShowReward2D(claim.rewards, false));
            if (claim.qualified) yield return Await(GUI_Endurance_LevelUp.Open(claim.LevelID, (eLeagueID)(claim.LeagueID + 1)));
        }
        // The rewards have made the loaded groups stale.
        if (IsAlive) InitLevels();
    }
}
