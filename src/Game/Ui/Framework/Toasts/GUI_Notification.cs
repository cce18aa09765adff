using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Short messages that slide in from the left, stay for some seconds and slide out. Game code queues them; each request shows the
/// oldest one in a free slot. It belongs to the scene and never lies on the stack of screens.
/// </summary>
public sealed partial class GUI_Notification : GUI_Base
{
    public enum eType
    {
        achievement_completed = 0,
        explore_completed = 1,
        special_offer_runningoutoftime = 2,
        dailyrewardbox_arrived = 3,
        vip_point_added = 4,
        quest_completed = 5,
        screenshot = 6,
    }

    private const float HoldTime = 5, SlideSpeed = 3, SlideOutTime = 0.2f, Outside = -500;

    /// <summary>A toast that was visible for longer has been read: when it has to make room, it does not come back.</summary>
    private const float ReadingTime = 2;

    /// <summary>Outlives the scene: what a run has brought and its results had no room for is shown in the menus.</summary>
    private static readonly List<NotificationData> notis = [];

    /// <summary>Requests that found no room; the next free slot is theirs.</summary>
    private int waiting;

    /// <summary>Timers that were announced already, each at most once in a scene.</summary>
    private readonly HashSet<TimerSaveData> announced = [];

    /// <summary>Resets the static state to that at the program's start.</summary>
    internal static void Setup() => notis.Clear();

    // ---- the queue ----

    public void AddNotification(GameAchievement achi) =>
        notis.Add(new NotificationData(eType.achievement_completed, Localization.Localize("NOTIFICATION_title_achi"), achi.Title,
            StillHolds: () => !achi.isRewardClaimed));

    public void AddNotification(Quest quest) => notis.Add(
        new NotificationData(eType.quest_completed, Localization.Translate("QUEST COMPLETED!"), quest.GetName(),
            StillHolds: () => quest.IsCompleted() && !quest.IsClaimed()));

    public void AddNotification(TimerSaveData? tsd)
    {
        if (tsd?.type is not (eTimerType.daily_reward_box or eTimerType.explore) || !announced.Add(tsd)) return;
        notis.Add(tsd.type == eTimerType.explore
            ? new NotificationData(eType.explore_completed, Localization.Localize("NOTIFICATION_title_explore"),
                NameOfPlace(tsd.id), tsd.id, IsWaiting)
            : new NotificationData(eType.dailyrewardbox_arrived, Localization.Localize("NOTIFICATION_title_dailyreward"), "",
                tsd.id, IsWaiting));

        bool IsWaiting() => !tsd.isCollected;
    }

    private static string NameOfPlace(int id) => MissionSystem.GetLevel(eTier.gm_explore, id)?.Name ?? "";

    public void AddNotificationVIP(int vipPoints) =>
        notis.Add(new NotificationData(eType.vip_point_added,
            Localization.Translate("+{0} VIP {0:POINT|POINTS}", Util.FormatCash(vipPoints))));

    /// <summary>Names the folder of a saved picture; a null path says that saving failed.</summary>
    public void AddNotificationScreenshot(string? path)
    {
        const int LongestFolder = 38;
        string folder = Path.GetDirectoryName(path) ?? "", home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        if (home != "" && folder.StartsWith(home + Path.DirectorySeparatorChar)) folder = "~" + folder[home.Length..];
        if (folder.Length > LongestFolder) folder = "..." + folder[^LongestFolder..];
        notis.Add(new NotificationData(eType.screenshot,
            Localization.Localize(path == null ? "GARAGE_photo_failed" : "GARAGE_photo_saved"), folder));
    }

    /// <summary>Removes queued toasts of that type; one that is already visible stays.</summary>
    public void RemoveNotification(eType type) => notis.RemoveAll(noti => noti.type == type);

    // ---- visible toasts ----

    public void ShowNotifications() => Run(ShowNotifications_IE());

    /// <summary>Shows everything that waits, each toast as soon as there is room.</summary>
    public void ShowAllNotifications() => waiting = notis.Count;

    /// <summary>Whether a toast is visible, or will be as soon as there is room.</summary>
    internal bool IsShowing => waiting > 0 || slots.Exists(static slot => slot.Shown != null);

    private Slot? FreeSlot =>
        slots.FindIndex(static slot => !slot.Node.ActiveInTree) is var free and >= 0 && free < roomHere ? slots[free] : null;

    /// <summary>Shows the oldest queued toast, as soon as there is room for it.</summary>
    public IEnumerator<Wait> ShowNotifications_IE()
    {
        notis.RemoveAll(static noti => noti.StillHolds?.Invoke() == false);
        if (notis.Count == 0) yield break;
        if (FreeSlot is not { } slot)
        {
            waiting++;
            yield break;
        }
        var noti = notis[0];
        notis.RemoveAt(0);
        slot.Fill(noti);
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Progress_01);
        float y = slot.Node.LocalPosition.Y, z = slot.Node.LocalPosition.Z;
        Vector3 inside = new(0, y, z), outside = new(Outside, y, z);
        Run(GUIAnimation.PlayAnim(slot.Node, outside, inside, SlideSpeed, 1));
        for (float hold = HoldTime; hold >= 0; hold -= Clock.Delta) yield return Wait.Frame;
        // The toast was closed meanwhile, and its slot may show a newer one.
        if (slot.Shown != noti) yield break;
        Run(GUIAnimation.PlayAnim(slot.Node, inside, outside, SlideSpeed, 1));
        yield return Wait.Seconds(SlideOutTime);
        if (slot.Shown == noti) slot.Clear();
    }

    /// <summary>Takes the first toast away at once.</summary>
    public void CloseNotification() => slots.Find(static slot => slot.Node.ActiveInTree)?.Clear();

    public override void Step()
    {
        base.Step();
        KeepClear();
        for (int i = slots.Count - 1; i >= roomHere; i--)
        {
            if (slots[i].Shown is not { } crowdedOut) continue;
            slots[i].Clear();
            if (Clock.Time - slots[i].ShownAt > ReadingTime) continue;
            notis.Insert(0, crowdedOut);
            waiting++;
        }
        if (waiting > 0 && FreeSlot != null)
        {
            waiting--;
            ShowNotifications();
        }
        if (GUI_2D.Instance is { tappedObject: { } tapped } screens) OnTap(tapped, screens);
    }

    private void OnTap(Node tapped, GUI_2D screens)
    {
        if (slots.Find(slot => slot.bgr == tapped) is not { Shown: { } noti } slot || noti.type == eType.special_offer_runningoutoftime)
            return;
        // Like the top bar, a toast leads past no popup that waits for its answer, and starts no navigation while another one is running.
        if (screens.GetActualGUI() is { isPopup: true, HasTopBar: false } or { CanRunAction: false } || GUI_CrossFader.IsSwapping) return;
        slot.Clear();
        if (!GameLogic.IsGoingOn) GoThere(noti, screens);
    }

    private static void GoThere(NotificationData noti, GUI_2D screens)
    {
        switch (noti.type)
        {
            case eType.achievement_completed:
                screens.Run(screens.OnAchievements());
                break;
            case eType.explore_completed:
                screens.Run(screens.OnMap());
                break;
            case eType.vip_point_added:
                screens.Run(screens.OnVip());
                break;
        }
    }
}
