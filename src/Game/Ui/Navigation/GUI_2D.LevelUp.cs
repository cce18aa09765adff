using Sorvik.Engine;

namespace Sorvik.Game;

// The sequence after a completed stage: the map, the reward, and a popup for each thing that was unlocked.
public sealed partial class GUI_2D
{
    private const int RatingStage = 8;

    private bool islevelUp;

    public IEnumerator<Wait> CheckLevelUp()
    {
        if (!MissionSystem.needToHandleLevelUp || islevelUp) yield break;
        islevelUp = true;
        try
        {
            yield return Await(GUI_Story_Tier.Open(User.LastSelectedTier));
            // No other menu may open between the announcements.
            using var input = Get<GUI_Story_Tier>()?.HoldInput();
            User.Energy_Story?.RefillEnergies();
            if (guiTopBar != null) Run(guiTopBar.PlayEnergyRefill(EnergySystem.eType.story));

            var stage = MissionSystem.GetLevel(MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID);
            var news = stage != null && MissionSystem.HasUnlockContentInReward(stage.GetReward())
                ? stage.GetReward()!.Items.Where(static entry => MissionSystem.IsNewContent(entry.Key.ItemID)).ToList() : [];
            if (news.Count > 0) yield return Wait.Seconds(0.1f);
            foreach (var (item, count) in news) yield return Await(GUI_Unlock_New_Content.Open(item, count));

            // Cleared only now, so that a quit during the popups repeats them at the next start.
            MissionSystem.ForgetLevelUp();

            yield return Await(CheckDailyBonus());
            if (news.Exists(static entry => entry.Key.ItemID is not (eItemID.vehicle or eItemID.weapon)))
            {
                // The unlocked content is reached from the hub.
                CloseImmediate<GUI_Story>();
                CloseImmediate<GUI_Story_Tier>();
            }
            if (Get<GUI_MainMenu>() is { } menu) yield return Await(menu.RefreshButtonAnimations());
        }
        finally
        {
            islevelUp = false;
        }
        if (GetGUICount() == 0) yield return Await(OnMap());
        if (Get<GUI_MainMenu>() is { } hub) yield return Await(hub.RefreshIE());
        if (User.ActualMissionLevel.GetValueOrDefault(eTier.tier1) != RatingStage) yield break;
        while (HasPopup()) yield return Wait.Frame;
        yield return Await(ShowRateNowPopup(force: true));
    }
}
