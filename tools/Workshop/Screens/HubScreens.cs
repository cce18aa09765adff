using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>The hub with all its news at once, and popups that are rare.</summary>
internal static class HubScreens
{
    public static (string Name, Action Build)[] All =>
    [
        ("hub-busy", static () => Begin(Nothing)),
        ("rate", static () => Begin(static _ => GUI_2D.Instance!.ShowIE<GUI_RateNowPopup>())),
        ("whats-new", static () => Begin(static _ =>
            GUI_WhatsNew.Open("Six new tunnels.\nThe hot rod no longer loses its doors in them."))),
        ("new-content", static () => Begin(Announce)),
    ];

    public static void Begin(Func<GUI_MainMenu, IEnumerator<Wait>> show)
    {
        Roadrot.Program.StartData();
        Roadrot.Program.RegisterScenes();
        QuickStart.AtHub();
        StartScreens.Reach(eTier.tier1, 32);
        var director = new Node("Director");
        World.Current.KeepAcrossScenes(director);
        director.Add<Director>().Run(Direct(show));
    }

    private sealed class Director : Component;

    private static IEnumerator<Wait> Direct(Func<GUI_MainMenu, IEnumerator<Wait>> show)
    {
        while (GUI_2D.Instance?.Get<GUI_MainMenu>() is not { isShowEnded: true }) yield return Wait.Frame;
        var hub = GUI_2D.Instance.Get<GUI_MainMenu>()!;
        foreach (var (type, seconds) in new[] { (eTimerType.forge, 2480), (eTimerType.forge2, 610), (eTimerType.explore, 3000) })
            User.AddTimer(new TimerSaveData(type, 1, 0, 3600, Clock.Now.AddSeconds(seconds).Ticks, true, 0), needSound: false);
        User.Params[eItemID.bounty_skull_1] = 27;
        (User.AttentionID, User.AttentionMessage) = (1, "The season ends on Sunday. Claim your league prize before the dead do.");
        hub.UpdateAttention();
        hub.Refresh();
        yield return Wait.For(GUI_2D.Instance.Run(show(hub)));
    }

    private static IEnumerator<Wait> Nothing(GUI_MainMenu hub)
    {
        yield break;
    }

    private static IEnumerator<Wait> Announce(GUI_MainMenu hub)
    {
        yield return Wait.For(GUI_Unlock_New_Content.Open(new DItem(eItemID.vehicle, 0), (int)eVehicle.hotrod));
        yield return Wait.For(GUI_Unlock_New_Content.Open(new DItem(eItemID.tier, 2), 2));
        int first = MissionSystem.GetFirstUnlockedGameMode(GameMode.eLevelMode.turret)!.levelID;
        yield return Wait.For(GUI_Unlock_New_Content.Open(new DItem(eItemID.gameMode_turret, first), first));
    }
}
