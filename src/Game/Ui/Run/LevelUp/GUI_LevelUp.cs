using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Pays and shows the reward of a completed stage. The chapter's map opens it, and waits until it is closed. Cars, weapons and new modes
/// are announced elsewhere.
/// </summary>
public sealed partial class GUI_LevelUp : GUI_Base
{
    /// <summary>The chapters' colours are made for backdrops, and are too dark for rays of light.</summary>
    private const float RaysBrightness = 1.7f;

    /// <summary>The cards' height above their parent.</summary>
    private const float CardLift = 20;

    private static readonly Vector2 cardSize = new(152, 220);

    private eTier tier;
    private DReward? reward;

    /// <summary>Pays the reward, and ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(DReward? reward) => Screens.ShowIE<GUI_LevelUp>(reward);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        if (User.IsMusicEnabled) SoundManager.Instance?.PlayMenuMusic(true);
        Node.SetActive(false);
        inputEnabled = false;
        OnCloseAction = OnContinue;
        btn_share.Tapped(OnContinue);
        btn_share.Sound = null;
        btn_share.Node.SetActive(false);
        tier = User.LastSelectedTier;
        lbl_level.SetText(User.HasFinishedStory
            ? Localization.Localize("LEVELUP_the_end")
            : Localization.Localize("LEVELUP_stage", $" {User.ActualMissionLevel.GetValueOrDefault(tier) - 1}"));
        if (CGame.Instance?.storage?.GetTierData(tier) is { } chapter)
        {
            msh_tier_bgr.Color = chapter.bgColor * RaysBrightness;
            vq_tier_icon.Set(chapter.spriteId);
        }
        reward = Value<DReward?>(values, 0, null);
        var paid = Pay(reward);
        yield return Wait.Seconds(0.33f);
        yield return Wait.For(base.Show([]));
        inputEnabled = false;

        yield return Wait.For(Deal(paid.Items));
        btn_share.Node.SetActive(true);
        btn_share.IsHighlighted = IsAlive;
        inputEnabled = !isHided;
        Report();
        yield return Wait.For(UntilClosed());
    }

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        animShow.Node.SetActive(true);
        animShow.Play();
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Riff_Stage_Cleared_01);
        yield return Wait.Seconds(animShow.LengthOf(animShow.Default));
    }

    private IEnumerator<Wait> Deal(OrderedDictionary<DItem, int> items)
    {
        const float distance = GUI_Crate_Reward.REWARD_DISTANCE;
        // A row that is wider than the window is made smaller.
        cardParent.LocalScale = new Vector3(new Vector2(Math.Min(1, InterfaceSpace.Width / (items.Count * distance))), 1);
        float x = distance / 2 * (1 - items.Count);
        foreach (var (item, amount) in items)
        {
            if (!IsAlive) yield break;
            GUI_Reward_Item.Deal(cardParent, new Vector3(x, CardLift, 0), cardSize, item, amount);
            x += distance;
            yield return Wait.Seconds(0.3f);
        }
    }

    /// <summary>Pays and marks the stage as paid in one frame, before anything is shown: a quit must lose nothing.</summary>
    private static DReward Pay(DReward? reward)
    {
        var paid = Payable(reward);
        User.AddReward(paid, true);
        QuestSystem.OnEvent(Mission.eType.CompleteStoryLevelCount, 1, true);
        if (MissionSystem.needToHandleLevelUp) MissionSystem.IsUserGetRewardButLeveUpNotReset = true;
        return paid;
    }

    /// <summary>Every stage also fills the keys up. The stage's own reward is left as it is.</summary>
    private static DReward Payable(DReward? reward)
    {
        var paid = new DReward();
        foreach (var (item, amount) in reward?.Items ?? [])
            if (amount >= 1 && !IsShownElsewhere(item.ItemID)) paid.AddItem(item, amount);
        paid.AddItem(new DItem(eItemID.refillStoryEnergy, 0), 1);
        return paid;
    }

    private static bool IsShownElsewhere(eItemID item) => MissionSystem.IsNewContent(item) ||
        item is eItemID.none or eItemID.noAds or eItemID.doubleCoin or eItemID.doubleCoinTime or eItemID.specialVehicle;

    /// <summary>Sends the stage's play statistics once. Without a run since the last report, only the selected stage is sent.</summary>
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

    public IEnumerator<Wait> OnContinue()
    {
        if (inputEnabled) SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Button_01);
        return Close();
    }
}
