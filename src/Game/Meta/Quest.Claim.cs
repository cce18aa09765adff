using Sorvik.Engine;

namespace Sorvik.Game;

public abstract partial class Quest
{
    /// <summary>
    /// Pays the reward of a completed quest, once, and shows it. Run on the screen manager, which outlives the quests popup.
    /// </summary>
    public IEnumerator<Wait> Claim()
    {
        if (!IsCompleted() || _isClaimed) yield break;
        Track(eEvent.ClaimQuest);
        _isClaimed = true;
        QuestSystem.SetActiveQuests();
        QuestSystem.Save();

        // The top bar keeps its old amounts until the reward screen counts them up.
        using var amounts = GUI_TopBar.HoldAmounts();

        var paid = new DReward(Reward.Items);
        paid.ReplaceOwnedItemsWithTokenRequirement();
        var news = GUI_2D.NewsIn(paid);
        User.AddReward(paid, true);
        var screens = GUI_2D.Instance;
        if (screens != null) yield return Wait.For(screens.ShowReward(paid, news));

        User.UpdateQuests();
        if (screens.IsGone()) yield break;
        screens.guiNotification?.RemoveNotification(GUI_Notification.eType.quest_completed);
        screens.Get<GUI_Quests>()?.Refresh();
        screens.Get<GUI_MainMenu>()?.RefreshAttentions();
        screens.guiTopBar?.RefreshBadges();
        screens.RefreshStartGame();
    }
}
