using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The tournaments that have ended, as far as their final lists are known.</summary>
public sealed partial class GUI_PVP_History : GUI_Base
{
    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_PVP_History>();

    protected override void Wire()
    {
        // The list of tournaments lies below, and comes back.
        OnCloseAction = () => Screens.Get<GUI_PVP>() != null ? BackTo<GUI_PVP>(GUI_PVP.Open) : BackToHub();
        pvpPanels.EmptyText = "ARENA_no_history";
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        PvPManager.UpdateServerTime();
        PvPManager.GetPVPPositions();
        InitLevels();
        yield return Wait.For(base.Show([]));
        // The latest stands last.
        if (IsAlive) pvpPanels.JumpTo(pvpPanels.Views.LastOrDefault());
    }

    public void InitLevels() => pvpPanels.Show(
        (PvPManager.tournaments ?? []).Where(tournament => tournament.IsEnded() && tournament.GetTopPlayers().Count > 0),
        (card, tournament) => card.Init(tournament));
}
