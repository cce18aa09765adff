using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// A screen's way in, its way out, and its return to the front.
public abstract partial class GUI_Base
{
    /// <summary>
    /// Brings the screen up. Screens override it to read the values of their opener and fill themselves, then wait for this one.
    /// </summary>
    public virtual IEnumerator<Wait> Show(object?[] values)
    {
        if (!IsAlive || GUI_2D.Instance is not { } screens) yield break;
        CreateHolder();
        if (isShown)
        {
            Log.Info($"isShown!!!!!! {Node.Name}");
            // Whoever filled it again may have switched the taps off meanwhile.
            inputEnabled |= !isHided && !GUI_2D.isShowing;
            yield break;
        }
        GUI_2D.isShowing = true;
        try
        {
            screens.SetSelectionTopBar(GUI_TopBar.eIndex.none);
            Node.SetActive(true);
            // The spotlight points at things of the screen that was in front until now.
            if (this is not GUI_MenuHighlight) screens.CloseImmediate<GUI_MenuHighlight>();
            PrepareShowAnim();
            if (!instantShow) yield return Wait.Frame;
            // Closed again before it came up.
            if (!screens.guis.Contains(this)) yield break;

            (isShown, isHided) = (true, false);
            actualZ -= DepthStep;
            PlaceHolder(screens);
            screens.SettleBackgrounds(this);
            if (CoversTopBar) screens.MoveTopBarToBack();
            Node.LocalPosition = starterLocalPosition;
            GUI_CrossFader.Hide();
            if (NeedTopbar)
            {
                screens.ShowTopBar(Node, force: true);
                screens.InitTopBarEnegy(gmTier);
            }
            if (!instantShow) yield return Wait.For(screens.Run(PlayShowAnim()));
            // It may have been closed while it was still on its way in.
            inputEnabled = isShown && !isHided;
        }
        finally
        {
            GUI_2D.isShowing = false;
        }
    }

    /// <summary>Takes the screen away with its animation; whoever closes it destroys it afterwards.</summary>
    public virtual IEnumerator<Wait> Hide()
    {
        Log.Info($"HIDE - {Node.Name}");
        if (!isShown || isHided || GUI_2D.Instance is not { } screens)
        {
            Node.SetActive(false);
            yield break;
        }
        Node.SetActive(true);
        (inputEnabled, isHided) = (false, true);
        actualZ += DepthStep;
        SoundManager.Instance?.TransitionSnapShot(SoundManager.Instance.audioSnapshot_base, 1);
        screens.HideBackgrounds(isForce: true);
        yield return Wait.For(screens.Run(PlayHideAnim()));
        if (NeedsBackdrop) screens.BringTopBarToFront();
        isShown = false;
    }

    public virtual void HideImmediate()
    {
        // One that is on its way out has given its depth back already, and one that never came up took none.
        if (isShown && !isHided) actualZ += DepthStep;
        if (NeedsBackdrop) GUI_2D.Instance?.BringTopBarToFront();
        isShown = false;
    }

    /// <summary>The screen is in front again, because what lay over it has gone.</summary>
    public virtual void OnReactivate()
    {
        if (GUI_2D.Instance is not { } screens) return;
        if (CoversTopBar) screens.MoveTopBarToBack();
        foreach (var button in highlight_buttons) button.OrNone()?.Play();
        screens.guiTopBar?.Set(CGame.Level == CGame.eLevel.Mission || screens.Get<GUI_Store>() != null ||
            screens.Get<GUI_Inventory>() is { IsOnlyCurrencyVisible: true });
        screens.InitTopBarEnegy(gmTier);
        screens.guiTopBar?.CheckTokenNeed();
        GUI_CrossFader.Hide();
    }

    /// <summary>It has had the top bar shown in front of it, by its flag or by asking for it later.</summary>
    internal bool HasTopBar { get => field || NeedTopbar; set; }

    /// <summary>It stands at its depth, and is not on its way out.</summary>
    internal bool IsUp => IsAlive && isShown && !isHided;

    internal float Depth => holder?.Position.Z ?? 0;

    internal bool NeedsBackdrop => NeedFullScreenBG || NeedPopupBG;
    private bool CoversTopBar => NeedsBackdrop && !HasTopBar;

    public void CreateHolder()
    {
        if (!IsAlive || holder.OrNone() != null || GUI_2D.Instance is not { } screens) return;
        holder = new Node(Node.Name + "_container", screens.Node);
        Node.Parent = holder;
        holder.LocalPosition = Vector3.Zero;
    }

    /// <summary>
    /// Usually the counter's depth. After a lower screen was closed the counter lags behind, and a screen there would open unseen.
    /// </summary>
    private void PlaceHolder(GUI_2D screens)
    {
        if (holder.OrNone() is not { } place) return;
        place.Position = place.Position with { Z = Math.Min(actualZ, screens.GetLastPopupBGZ() - DepthStep) };
        Node.Parent = place;
        Node.LocalPosition = Vector3.Zero;
    }
}
