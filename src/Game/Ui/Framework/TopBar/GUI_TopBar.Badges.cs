/*
 * Decides from the player's timers, quests, boxes and achievements which tabs of the top bar carry
 * a badge and which icon draws attention to the map tab. RefreshBadges collects these facts,
 * passes them on as flags and counts, and finally lets CheckTokenNeed match the token strips to
 * the front screen. The map and more tabs both end in Attract, which runs or resets their
 * animation. The progress of a part's installation is independent of this and limits its own rate
 * by nextCarPartRefreshTime.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The badges on the tabs, and the progress of the part that is being installed.
public sealed partial class GUI_TopBar
{
    [Flags]
    private enum Waits { Nothing = 0, Scavenge = 1, Forge = 2, Quest = 4, Box = 8 }

    private double nextCarPartRefreshTime;
    private TimerSaveData? tsdCP;

    public void RefreshBadges()
    {
        if (GUI_2D.Instance is not { } screens) return;
        var expedition = User.GetTimerSaveData(eTimerType.explore);
        // True only for a timer that exists, which is why the id can be read below without another
        // null check.
        bool isBack = IsOver(expedition);
        if (isBack && MissionSystem.GetLevel(eTier.gm_explore, expedition!.id) is GMExplore place)
            placeFinished.Still = ModePictures.Of(place);
        int forged = new[] { eTimerType.forge, eTimerType.forge2, eTimerType.forge3 }.Count(slot => IsOver(User.GetTimerSaveData(slot)));
        bool hasQuest = QuestSystem.GetAllNotClaimedQuests().Count > 0, hasBox = User.GetMysteryBoxCount() > 0;

        var waits = (isBack ? Waits.Scavenge : 0) | (forged > 0 ? Waits.Forge : 0) | (hasQuest ? Waits.Quest : 0)
            | (hasBox ? Waits.Box : 0);
        // The hub has badges of its own for these.
        EnableMapAttention(screens.GetActualGUI() is GUI_MainMenu ? Waits.Nothing : waits);

        // With the expedition back, two forge slots done and a quest to claim this is 1 + 2 + 1 +
        // 0 = 4, but SetBadge only asks whether it is above 0.
        SetBadge(eIndex.map, (isBack ? 1 : 0) + forged + (hasQuest ? 1 : 0) + (hasBox ? 1 : 0));
        SetBadge(eIndex.garage, CanCustomize() ? User.GetAvailablePlacementCount(CGame.Instance!.GetVehicle()) : 0);
        SetBadge(eIndex.weapon, 0);
        SetBadge(eIndex.more, AchievementSystem.GetCompletedAchievements(true));
        CheckTokenNeed();

        // A countdown of exactly 0 is not over yet.
        static bool IsOver(TimerSaveData? timer) => timer != null && timer.GetRechargeCountdown() < 0;
    }

    /// <summary>
    /// Checks CGame.Instance first, and the caller relies on that when it asks for the vehicle.
    /// </summary>
    private static bool CanCustomize() =>
        CGame.Instance != null && User.GetTimerSaveDataByCategory(eTimerType.car_part) == null &&
        User.ActualMissionLevel.GetValueOrDefault(GameDatas.CUSTOMIZATION_UNLOCKLEVEL.tier) >= GameDatas.CUSTOMIZATION_UNLOCKLEVEL.levelID;

    private void SetBadge(eIndex buttonIdx, int cnt)
    {
        switch (buttonIdx)
        {
            case eIndex.map: goMainMenuBadge.SetActive(cnt > 0); break;
            case eIndex.garage: goGarageBadge.SetActive(cnt > 0); break;
            case eIndex.weapon: goWeaponBadge.SetActive(cnt > 0); break;
            case eIndex.more: EnableMoreAttention(cnt > 0 && GUI_2D.Instance?.GetActualGUI() is not (GUI_More or GUI_Achievements)); break;
        }
    }

    /// <summary>The map tab alternates with the icon of the most important thing that waits.</summary>
    private void EnableMapAttention(Waits waits)
    {
        // One icon at a time: a box goes before the forge, the forge before a quest. Box and Quest
        // together show only the box.
        bool box = waits.HasFlag(Waits.Box), forge = !box && waits.HasFlag(Waits.Forge);
        bool quest = !box && !forge && waits.HasFlag(Waits.Quest);
        goAttention.SetActive(waits != Waits.Nothing);
        goChestAvailable.SetActive(box);
        goForgeFinished.SetActive(forge);
        goQuestCompleted.SetActive(quest);
        // Equality, not HasFlag: the expedition shows only when nothing else waits.
        goScavengeFinished.SetActive(waits == Waits.Scavenge);
        if (box) lbl_chestCount.SetText("x" + User.GetMysteryBoxCount());
        Attract(attentionAnim, waits != Waits.Nothing, goBasic, goAttention);
    }

    private void EnableMoreAttention(bool enable)
    {
        goMoreAttention.SetActive(enable);
        goMoreBadge.SetActive(enable);
        Attract(moreAttentionAnim, enable, goMoreBasic, goMoreAttention);
    }

    private void Attract(AnimationPlayer player, bool on, Node basic, Node attention)
    {
        if (on)
        {
            // Refreshes repeat, so a running animation is left alone instead of starting over.
            if (!player.IsAnyPlaying && Node.ActiveInTree) player.Play();
            return;
        }
        player.Stop();
        // Back to full size, wherever the animation stopped.
        basic.LocalScale = attention.LocalScale = Vector3.One;
    }

    /// <summary>At most once a second.</summary>
    private void RefreshCarPartInstallProgress()
    {
        if (Clock.RealTime <= nextCarPartRefreshTime) return;
        nextCarPartRefreshTime = Clock.RealTime + 1;
        tsdCP = User.GetTimerSaveDataByCategory(eTimerType.car_part);
        goCarPartInstall.SetActive(tsdCP != null);
        // With 150 of 600 left, the bar is filled to 1 - 0.25 = 0.75. A countdown below 0 would
        // give more than 1, hence the clamp.
        if (tsdCP != null) pbCarPartInstall.FilledShare = Math.Clamp(1 - (float)tsdCP.GetRechargeCountdown() / tsdCP.maxTime, 0, 1);
    }
}
