using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The arena's tournaments: those that run, the next one and the last one. Which is which follows from the server's clock.
/// </summary>
public sealed partial class GUI_PVP : GUI_Base
{
    private const int MostRunning = 3;

    private List<PVPTournamentData> running = [];
    private PVPTournamentData? coming, last;

    /// <summary>The server time has arrived, and the panels are shown.</summary>
    public bool IsInited;

    /// <summary>The coroutine ends when the list takes taps.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_PVP>();

    protected override void Wire()
    {
        OnCloseAction = BackToHub;
        go_Loading.Retry = Ask;
    }

    private static void Ask()
    {
        PvPManager.UpdateServerTime();
        PvPManager.GetPVPPositions();
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        GUI_MainMenu.RemoveJustUnlockedItem(eItemID.gameMode_pvp);
        Ask();
        go_Loading.Begin();
        go_Done.SetActive(false);
        using var hold = HoldInput();
        yield return Wait.For(base.Show([]));
        yield return Await(GUI_NewMenuTutorial.Check(GUI_NewMenuTutorial.eType.PvP));
    }

    /// <summary>Called when the request for the server time has failed.</summary>
    public void OnFailed()
    {
        if (!IsInited) go_Loading.Fail();
    }

    public void InitLevels()
    {
        var all = PvPManager.tournaments ?? [];
        all.Sort((a, b) => a.GetSortValue().CompareTo(b.GetSortValue()));
        running = [.. all.Where(tournament => tournament.IsStarted() && !tournament.IsEnded()).Take(MostRunning)];
        last = all.Where(tournament => tournament.IsEnded()).MaxBy(tournament => tournament.EndTime);
        coming = all.Where(tournament => !tournament.IsStarted() && !tournament.IsEnded()).MinBy(tournament => tournament.StartTime);
        IsInited = true;
        MakeLayout();
        go_Loading.End();
        go_Done.SetActive(true);
        for (int i = 0; i < running.Count; i++) pvpPanels[i].Refresh(running[i], all.IndexOf(running[i]));
        if (coming != null) pvpPanelComingSoon.Refresh(coming);
        if (last != null) pvpPanelLastResult.Refresh(last);
    }

    public void RefreshPositions()
    {
        foreach (var panel in pvpPanels) panel.RefreshPositions();
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        if (IsInited) InitLevels();
    }
}
