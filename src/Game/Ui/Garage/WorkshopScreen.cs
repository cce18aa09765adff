using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Base of garage and armory: the workshop behind them, the strip of tiles, the stats panel and the evolve button.
/// </summary>
public abstract partial class WorkshopScreen : GUI_Base
{
    private const float scrollSpeed = 3;

    private protected readonly List<ShowroomTile> goScrollListItems = [];
    private Routine? scrolling;

    /// <summary>Whether the player owns what is shown: only then the stats panel closes at the next press.</summary>
    private protected abstract bool IsShownOwned { get; }

    /// <summary>The tile of the selection; -1 when it has none.</summary>
    private protected abstract int SelectedIndex { get; }

    public override void Step()
    {
        base.Step();
        if (!Input.ButtonWentDown(0) || !IsShownOwned || !go_carStats.ActiveSelf) return;
        // The press that closes the panel must not become a tap on the button that was under it.
        if (Screens.tappedDownObject == go_carStats) Screens.isDragged = true;
        ShowCarStats(false);
    }

    /// <summary>After the screen manager, which has found what is under the pointer by then.</summary>
    public override int Order => 1;

    public void ShowCarStats(bool b)
    {
        go_carStats.SetActive(b);
        foreach (var covered in go_hideForCarStats) covered.SetActive(!b);
    }

    private protected void MakeTiles(int count, Func<int, IEnumerator<Wait>> tapped)
    {
        foreach (var tile in goScrollListItems) tile.Node.Destroy();
        goScrollListItems.Clear();
        for (int i = 0; i < count; i++)
        {
            int index = i;
            var node = new Node($"tile{i}", scrollList.container) { LocalPosition = new Vector3(TilePitch * (i + 0.5f), 0, 0.1f) };
            var tile = node.Add(new ShowroomTile());
            tile.Place(Area.Around(node, TilePitch - 10, ListHeight - 10));
            tile.Touch.TappedSilently(() => tapped(index));
            goScrollListItems.Add(tile);
        }
        SetScrollRange();
    }

    private void SetScrollRange() =>
        scrollList.minContainerPos = Math.Min(CGame.GetScreenWidth() - TilePitch * goScrollListItems.Count, scrollList.maxContainerPos);

    public override void OnGUILayoutChanged()
    {
        SetScrollRange();
        ScrollToSelection();
    }

    /// <summary>Moves the marker to the selected tile, and returns that tile's place in the list, or 0.</summary>
    public float RefreshSelection()
    {
        float x = goScrollListItems.ElementAtOrDefault(SelectedIndex)?.Node.LocalPosition.X ?? 0;
        if (x != 0) scrollListSelection.LocalPosition = scrollListSelection.LocalPosition with { X = x };
        Screens.guiTopBar?.CheckTokenNeed();
        return x;
    }

    private protected void ScrollToSelection()
    {
        if (!Node.ActiveInTree) return;
        scrolling?.Stop();
        scrolling = Run(ScrollTo(RefreshSelection()));
    }

    /// <summary>Eases the list until a place in it lies in the middle of the window, or as near as its ends allow.</summary>
    public IEnumerator<Wait> ScrollTo(float posX)
    {
        var container = scrollList.container!;
        float from = Within(container.LocalPosition.X), to = Within(0.5f * CGame.GetScreenWidth() - posX);
        for (float t = 0; t < 1;)
        {
            t = Math.Min(1, t + Clock.Delta * scrollSpeed);
            container.LocalPosition = container.LocalPosition with { X = t < 1 ? Util.Sinerp(from, to, t) : to };
            yield return Wait.Frame;
        }

        float Within(float x) => Math.Clamp(x, scrollList.minContainerPos, scrollList.maxContainerPos);
    }

    /// <param name="isReady">Both values are at the top of their evolve level.</param>
    private protected void RefreshEvolve(bool hasNextLevel, bool isReady, ItemRequirement? price)
    {
        btnEvolve.Node.SetActive(hasNextLevel);
        goEvolveLocked.SetActive(hasNextLevel && !isReady);
        goTopLevel.SetActive(!hasNextLevel);
        if (hasNextLevel) btnEvolve.Refresh(Localization.Localize("GARAGE_evolve"), price, needFree: false);
        btnEvolve.btn.IsHighlighted = hasNextLevel && isReady;
        btnEvolve.btn.LooksDisabled |= !isReady;
    }

    /// <summary>The last upgrade level of a list of values, which begins with level 0.</summary>
    private protected static int TopOf(IReadOnlyList<float>? values) => (values?.Count ?? 1) - 1;

    private protected static void ShowPips(List<VQSprite> pips, int level)
    {
        for (int i = 0; i < pips.Count; i++)
            pips[i].Set(i < level ? VQSpriteData.eVQSprite.upgrade_level_full : VQSpriteData.eVQSprite.upgrade_level_empty);
    }

    private protected static void RefreshUpgradeButton(GUI_BuyButton button, GUI_Upgrade_Component.UpgradeLogic logic)
    {
        var upgrade = logic.GetProperties();
        button.Node.SetActive(!upgrade.IsMaxed());
        if (!upgrade.IsMaxed()) button.Refresh(upgrade.upgradeValue, upgrade.upgradeRequirement, needFree: false);
    }

    /// <summary>The countdown of a vehicle or weapon that is being built.</summary>
    private protected void ShowBuildTime(TimerSaveData? timer)
    {
        if (timer != null && !User.ForceForbidUpdateTimers)
            TimerSteps.Show(go_timer.lbl_timer_time, go_timer.timer_pb, timer.GetRechargeCountdown(), timer.maxTime);
    }

    protected override void OnEnabled() => Garage3D.instance?.Present(true);

    protected override void OnDisabled()
    {
        // The other screen of the workshop may have taken over already.
        if (GUI_2D.Instance?.guis.Exists(other => other != this && other is WorkshopScreen { IsRunning: true }) != true)
            Garage3D.instance?.Present(false);
    }
}
