/*
 * Shows the state of the player's save on the hub's tiles. Refresh starts the complete pass over
 * offers, locks, quests, timers and keys, and then pays a reward that is waiting.
 * RefreshAttentions looks the timers up and keeps them in fields, which RefreshAttentionTimers
 * counts down frame by frame. The fields that begin with "last" hold the numbers on display, so
 * that an unchanged number costs no new text. The tiles are assigned by Layout, which has to run
 * first.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// Keeps the tiles in step with the game: locks, keys, timers, counts, and the badges of the quests.
public sealed partial class GUI_MainMenu
{
    private const string QuestClip = "GUI_Quest_Button";

    /// <summary>
    /// Its length is also the number of progress rows that are managed on the forge's tile, so it
    /// must agree with the Rows of that tile's look.
    /// </summary>
    private static readonly eTimerType[] furnaces = [eTimerType.forge, eTimerType.forge2, eTimerType.forge3];

    private readonly List<TimerSaveData> forgeTimers = [];
    private TimerSaveData? explorerTimer, dailyBoxTimer;
    /// <summary>
    /// The start values lie outside the real ones, so the first comparison always writes. Skulls
    /// need int.MinValue, because -1 is what a locked bounty passes.
    /// </summary>
    private int lastChestCount = -1, lastSkullCount = int.MinValue, lastForgeCount = -1, lastDailyBoxTime = -1;

    public void Refresh() => Launch(RefreshIE());

    /// <summary>Also pays what the back office has granted.</summary>
    public IEnumerator<Wait> RefreshIE()
    {
        if (!IsAlive) yield break;
        RefreshAll();
        // Null and an empty reward are both skipped. Otherwise the player is credited first, and
        // the office hears of it last.
        if (AdminTool.Instance.GetManagedReward() is { Items.Count: > 0 } reward)
        {
            // Confirming empties the office's own copy.
            var granted = new DReward(reward.Items);
            User.AddReward(granted, true);
            Launch(Screens.ShowReward2D(granted, needRainParticle: false));
            AdminTool.Instance.Send_ConsumeManagedReward();
        }
        yield return Wait.Frame;
    }

    private void RefreshAll()
    {
        RefreshSpecialBundle();
        RefreshLocking();
        RefreshAttentions();
        RefreshEnergy();
        RefreshFlashSale();
    }

    public void RefreshLocking()
    {
        LockByFirstStage(btnChallenge, GameMode.eLevelMode.challenge);
        LockByFirstStage(btnExplore, GameMode.eLevelMode.explore);
        LockByFirstStage(btnTournament, GameMode.eLevelMode.endurance);
        LockByFirstStage(btnTurret, GameMode.eLevelMode.turret);
        if (GameDatas.PVP_ENABLED) btnArena.SetLocked(GameDatas.PVP_UNLOCK_LEVEL.tier, GameDatas.PVP_UNLOCK_LEVEL.levelID);
        else btnArena.SetLocked();
        btnItems.SetLocked(eTier.tier1, GameDatas.FORGE_TUTORIAL_LEVEL);
        btnBounty.SetLocked(GameDatas.BOUNTY_UNLOCK_LEVEL.tier, GameDatas.BOUNTY_UNLOCK_LEVEL.levelID);
    }

    private static void LockByFirstStage(GUI_MainMenu_Button tile, GameMode.eLevelMode mode)
    {
        // A mode without such a stage leaves the lock of its tile as it was.
        if (MissionSystem.GetFirstUnlockedGameMode(mode) is { } first) tile.SetLocked(first.RequiredTier, first.RequiredLevel);
    }

    public void RefreshEnergy()
    {
        Show(btnStory, User.Energy_Story, eTier.tier1);
        Show(btnChallenge, User.Energy_Challenge, eTier.gm_challenge);
        Show(btnTournament, User.Energy_Endurance, eTier.gm_endurance);
        Show(btnTurret, User.Energy_Turret, eTier.gm_turret);
        Show(btnArena, User.Energy_PVP, eTier.gm_pvp);

        static void Show(GUI_MainMenu_Button tile, EnergySystem? keys, eTier tier)
        {
            if (keys != null) tile.SetEnergy(tier, keys.GetEnergies());
        }
    }

    public void RefreshAttentions()
    {
        // Timers are looked up here and merely read afterwards, so an expedition or furnace that
        // starts later goes unnoticed until this runs again.
        explorerTimer = User.GetTimerSaveData(eTimerType.explore);
        forgeTimers.Clear();
        forgeTimers.AddRange(furnaces.Select(static type => User.GetTimerSaveData(type)).OfType<TimerSaveData>());
        RefreshDailyRewardBox();

        int toClaim = QuestSystem.GetAllNotClaimedQuests().Count;
        go_btn_quest_claim_badge.Show(toClaim);
        // Claims outrank new quests: with 2 to claim and 5 available, the badges get 2 and 0.
        go_btn_quest_available_badge.Show(toClaim > 0 ? 0 : QuestSystem.GetAllAvailableQuests().Count);
        go_anim_highlight.SetActive(toClaim > 0);
        // Stopping may catch the clipboard in mid-swing, so its angle is set back as well. A clip
        // that plays already is left alone, or each refresh would start it over.
        if (toClaim == 0)
        {
            anim_quest.Stop(QuestClip);
            anim_quest.Node.LocalEuler = default;
        }
        else if (!anim_quest.IsPlaying(QuestClip)) anim_quest.Play(QuestClip);

        btnTournament.SetCompleted(User.EnduranceRewards.Count > 0 ? Localization.Translate("FINISHED") : null);
        CheckTournamentsEnded();
        RefreshAttentionTimers();
    }

    public void CheckTournamentsEnded()
    {
        // Ended, played and not yet rewarded must all hold. A missing list, or a tournament
        // without save data, counts as no prize.
        bool isPrizeWaiting = PvPManager.tournaments?.Exists(static tournament =>
            tournament.IsEnded() && User.GetPVPSaveData(tournament.ID) is { IsPlayed: true, IsRewarded: false }) == true;
        btnArena.SetCompleted(isPrizeWaiting ? Localization.Translate("FINISHED") : null);
    }

    /// <summary>
    /// The countdown is clamped at 0 and so never equals -1, which makes CountDailyBoxDown write
    /// everything at its next run.
    /// </summary>
    public void RefreshDailyRewardBox() => (dailyBoxTimer, lastDailyBoxTime) = (User.GetTimerSaveData(eTimerType.daily_reward_box), -1);

    /// <summary>Runs in every frame, so it writes only what has changed.</summary>
    private void RefreshAttentionTimers()
    {
        // Running furnaces fill the rows from 0 on without gaps, and finished ones are just
        // counted. With 120, -3 and 40 seconds left, rows 0 and 1 show 120 and 40, row 2 is hidden
        // and the tile reads x1.
        int row = 0, completed = 0;
        foreach (var timer in forgeTimers)
        {
            double left = timer.GetRechargeCountdown();
            if (left < 0) completed++;
            else btnItems.SetProgress(row++, (int)left, (int)timer.maxTime);
        }
        for (; row < furnaces.Length; row++) btnItems.SetProgressVisible(row, false);
        ShowCount(btnItems, completed, ref lastForgeCount);

        if (explorerTimer is { } expedition)
        {
            int left = (int)expedition.GetRechargeCountdown();
            btnExplore.SetProgressIcon(expedition);
            btnExplore.SetProgress(0, left, (int)expedition.maxTime);
            btnExplore.SetCompleted(left <= 0 ? Localization.Translate("FINISHED!") : null);
        }
        else
        {
            btnExplore.SetProgressVisible(0, false);
            btnExplore.SetProgressIcon(null);
            btnExplore.SetCompleted(null);
        }

        ShowCount(btnStore, User.GetMysteryBoxCount(), ref lastChestCount);
        ShowCount(btnBounty, GameDatas.IsBountyUnlocked() ? User.Params[eItemID.bounty_skull_1] : -1, ref lastSkullCount);
        CountDailyBoxDown();
    }

    /// <summary>
    /// The field comes by reference, to remember the number for the next frame. Zero and below
    /// clear the text.
    /// </summary>
    private static void ShowCount(GUI_MainMenu_Button tile, int count, ref int shown)
    {
        if (count == shown) return;
        shown = count;
        tile.SetCompleted(count >= 1 ? $"x{count}" : null);
    }

    private void CountDailyBoxDown()
    {
        if (dailyBoxTimer is not { } timer) return;
        // Rounded up, so that 0.2 seconds still count as 1 and the box opens only when the time is
        // over.
        int left = (int)Math.Clamp(Math.Ceiling(timer.GetRechargeCountdown()), 0, int.MaxValue);
        if (left == lastDailyBoxTime) return;
        lastDailyBoxTime = left;
        lbl_daily_reward_box.SetText(left > 0 ? Util.ToTimeString(left, needDays: true) : Localization.Localize("HUB_open"));
        // The bar grows as time passes: with 900 of 3600 seconds left it is filled to 0.75. The
        // lower bound of 1 avoids a division by zero.
        pb_daily_reward_box.FilledShare = 1 - Math.Clamp(left / MathF.Max(timer.maxTime, 1), 0, 1);
        dailyBoxBadge.Show(left == 0);
        btn_daily_reward_box.Node.Get<TapBox>()!.Enabled = left == 0;
    }

    public void UpdateAttention()
    {
        // The banner comes first: showing it may call for a new layout, and Layout assigns the
        // label that is written next.
        ShowBanner(go_serverAttention, User.AttentionID != -1);
        if (User.AttentionID != -1) lbl_attention.SetText(Localization.Translate(User.AttentionMessage));
    }
}
