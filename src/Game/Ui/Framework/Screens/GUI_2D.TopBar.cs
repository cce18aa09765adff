using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Places the top bar in depth, and forwards calls to it for callers that don't know whether there is one.
public sealed partial class GUI_2D
{
    private const float TopBarInFront = 20, TopBarBehind = 10;

    public bool isTopbarShown;

    /// <summary>True when the bar lies behind the front screen, whose backdrop covers it.</summary>
    public static bool isTopbarBacked;

    /// <summary>The bar's position before it was moved back, or <see cref="hidePos"/>.</summary>
    public Vector3 lastTopBarPos = hidePos;

    private void MakeTopBar()
    {
        guiTopBar = GUI_TopBar.Create(Node);
        if (guiTopBar == null) return;
        guiTopBar.Node.LocalPosition = new Vector3(0, 0, -5);
        guiTopBar.Node.SetActive(!NeedToCheckConnection());
        isTopbarShown = false;
    }

    /// <summary>Shows the bar in front of a screen. Without force, it does nothing while a popup is open.</summary>
    public void ShowTopBar(Node? parent, bool force)
    {
        if (guiTopBar == null || !force && HasPopup()) return;
        guiTopBar.Node.SetActive(true);
        guiTopBar.RefreshBadges();
        guiTopBar.RefreshParams();
        SetTopBarCurrency(CGame.Level == CGame.eLevel.Mission || parent?.Get<GUI_Store>() != null ||
            parent?.Get<GUI_Inventory>() is { IsOnlyCurrencyVisible: true });
        if (parent != null) PutTopBarInFrontOf(parent);
        if (parent?.Get<GUI_Base>() is { } screen) screen.HasTopBar = true;
        isTopbarShown = true;
    }

    private void PutTopBarInFrontOf(Node screen)
    {
        (isTopbarBacked, lastTopBarPos) = (false, hidePos);
        guiTopBar!.Node.Position = new Vector3(guiTopBar.Node.Position.X, 0, screen.Position.Z - TopBarInFront);
    }

    /// <summary>
    /// Places the bar from the current stack after a removal. Its remembered position may belong to a screen that is gone or covered.
    /// </summary>
    private void SettleTopBar(GUI_Base removed)
    {
        if (guiTopBar == null) return;
        var front = guis.FindLast(static gui => gui.IsUp && (gui.HasTopBar || gui.NeedsBackdrop));
        if (front is { HasTopBar: true }) PutTopBarInFrontOf(front.Node);
        else if (front != null) PutTopBarBehind(front.Depth);
        if (removed.HasTopBar && CGame.Level == CGame.eLevel.Mission && !guis.Exists(static gui => gui.HasTopBar)) HideTopBar();
    }

    public void HideTopBar()
    {
        if (guiTopBar == null) return;
        guiTopBar.Node.SetActive(false);
        isTopbarShown = false;
    }

    public void SetTopBarCurrency(bool onlyCurrency) => guiTopBar?.Set(onlyCurrency);
    public void InitTopBarEnegy(eTier gmTier) => guiTopBar?.InitEnergy(gmTier);
    public void RefreshTopBarEnegy() => guiTopBar?.RefreshEnergy();
    public void SetTopBarCoins(int coins) => guiTopBar?.SetCoins(coins);
    public void SetTopBarGold(int golds) => guiTopBar?.SetGolds(golds);

    /// <summary>Marks the tab of the front menu. Popups leave the marker where it is.</summary>
    private void MarkTab() => guiTopBar?.SetSelection(guis.FindLast(static gui => !gui.isPopup)?.Tab ?? GUI_TopBar.eIndex.none);

    /// <summary>Puts the bar behind the front screen, so that its backdrop covers it.</summary>
    public void MoveTopBarToBack()
    {
        if (guiTopBar != null && !isTopbarBacked && Get<GUI_Revive>() == null) PutTopBarBehind(GetLastPopupBGZ());
    }

    private void PutTopBarBehind(float depth)
    {
        if (!isTopbarBacked) lastTopBarPos = guiTopBar!.Node.Position;
        isTopbarBacked = true;
        guiTopBar!.Node.LocalPosition = new Vector3(0, 0, depth + TopBarBehind);
    }

    public void BringTopBarToFront()
    {
        if (guiTopBar == null || !isTopbarBacked || Get<GUI_TutorialIngame>() != null) return;
        isTopbarBacked = false;
        // A hidden bar stays hidden; otherwise it would appear over the run after the pause menu.
        if (isTopbarShown) guiTopBar.Node.SetActive(true);
        guiTopBar.Node.Position = lastTopBarPos;
        lastTopBarPos = hidePos;
    }
}
