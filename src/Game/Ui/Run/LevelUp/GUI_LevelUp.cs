using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Pays for a completed stage and shows what it was. The chapter's map opens it with the stage's reward, and waits until it is closed.
/// Cars, weapons and new modes are announced elsewhere.
/// </summary>
public sealed partial class GUI_LevelUp : GUI_Base
{
    private static readonly HashSet<eItemID> shownElsewhere =
    [
        eItemID.none, eItemID.vehicle, eItemID.weapon, eItemID.noAds, eItemID.doubleCoin, eItemID.doubleCoinTime, eItemID.specialVehicle,
        eItemID.tier, eItemID.forge, eItemID.bountySystem, eItemID.gameMode_endurance, eItemID.gameMode_challenge, eItemID.gameMode_explore,
        eItemID.gameMode_turret, eItemID.gameMode_pvp,
    ];

    public override IEnumerator<Wait> Show(object?[] values)
    {
        if (User.IsMusicEnabled) SoundManager.Instance?.PlayMenuMusic(true);
        OnCloseAction = OnContinue;
        btn_share.Tapped(OnContinue);
        btn_share.Node.SetActive(false);
        var tier = User.LastSelectedTier;
        lbl_level.SetText(Localization.Localize("LEVELUP_stage").Replace("{0}", $" {User.ActualMissionLevel.GetValueOrDefault(tier) - 1}"));
        if (CGame.Instance?.storage?.GetTierData(tier) is { } chapter)
        {
            msh_tier_bgr.Color = chapter.bgColor;
            vq_tier_icon.Set(chapter.spriteId);
        }
        yield return Wait.Seconds(0.33f);
        yield return Wait.For(base.Show([]));
        inputEnabled = false;

        var paid = Payable((DReward?)values[0]);
        User.AddReward(paid, true);
        foreach (var (item, amount) in paid.Items)
        {
            cards.Add(card => GUI_Reward_Item.Fill(card, item, amount));
            SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_PopUp_Reward_Item_01);
            yield return Wait.Seconds(0.3f);
        }
        btn_share.Node.SetActive(true);
        inputEnabled = true;
        QuestSystem.OnEvent(Mission.eType.CompleteStoryLevelCount, 1, true);
        Report();
        yield return Wait.For(Run(UntilClosed()));
    }

    /// <summary>Every stage also fills the keys up. The stage's own reward is left as it is.</summary>
    private static DReward Payable(DReward? reward)
    {
        var paid = new DReward();
        foreach (var (item, amount) in reward?.Items ?? [])
            if (amount >= 1 && !shownElsewhere.Contains(item.ItemID)) paid.AddItem(item, amount);
        paid.AddItem(new DItem(eItemID.refillStoryEnergy, 0), 1);
        return paid;
    }

    /// <summary>How the stage was played, once: the next popup before another run knows only what was chosen last.</summary>
    private static void Report()
    {
        int level = Settings.GetInt("LastPlayedLevel", -1), tier = Settings.GetInt("LastPlayedTier", -1);
        Debug.Log(level == -1 ? "levelcompleted2" : "levelcompleted");
        var facts = level == -1
            ? new Dictionary<string, object> { ["LevelID"] = User.LastSelectedLevelId, ["Tier"] = (int)User.LastSelectedTier }
            : GameLogic.GetLevelAnalytics(level, tier);
        Settings.Delete("LastPlayedLevel");
        Settings.Delete("LastPlayedTier");
        PluginManager.analytics?.TrackEvent(eEvent.LevelCompleted, facts, false);
    }

    public IEnumerator<Wait> OnContinue() => Close();
}
