using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Showing a screen, hiding it, and bringing it back to the front.
public abstract partial class GUI_Base
{
    /// <summary>
    /// Shows the screen. Overrides read their opener's values and fill their content, then wait for this base method.
    /// </summary>
    public virtual IEnumerator<Wait> Show(object?[] values)
    {
        if (!IsAlive || GUI_2D.Instance is not { } screens) yield break;
        CreateHolder();
        if (isShown)
        {
            Log.Info($"isShown!!!!!! {Node.Name}");
            // The override that refilled the screen may have disabled input.
            inputEnabled |= !isHided && !GUI_2D.isShowing;
            yield break;
        }
        GUI_2D.isShowing = true;
        try
        {
            Node.SetActive(true);
            // The spotlight points at things of the screen that was in front until now.
            if (this is not GUI_MenuHighlight) screens.CloseImmediate<GUI_MenuHighlight>();
            PrepareShowAnim();
            if (!instantShow)
            {
                // Its backdrop is up already, and would hide all of it in this frame.
                PlaceHolder(screens, actualZ - DepthStep);
                yield return Wait.Frame;
            }
            // The screen was closed before it could be shown.
            if (!screens.guis.Contains(this)) yield break;

            (isShown, isHided) = (true, false);
            actualZ -= DepthStep;
            PlaceHolder(screens, actualZ);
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
            // The screen may have been closed during its show animation.
            inputEnabled = isShown && !isHided;
        }
        finally
        {
            GUI_2D.isShowing = false;
        }
    }

    /// <summary>Hides the screen with its animation. The screen manager destroys it afterwards.</summary>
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
        SoundManager.Instance?.LeavePopup();
        screens.HideBackgrounds(isForce: true);
        yield return Wait.For(screens.Run(PlayHideAnim()));
        if (NeedsBackdrop) screens.BringTopBarToFront();
        isShown = false;
    }

    public virtual void HideImmediate()
    {
        // A screen that is already hiding has returned its depth step, and one that was never shown took none.
        if (isShown && !isHided) actualZ += DepthStep;
        if (NeedsBackdrop) GUI_2D.Instance?.BringTopBarToFront();
        isShown = false;
    }

    /// <summary>Called when the screen is in front again, because the one over it has closed.</summary>
    public virtual void OnReactivate()
    {
        if (GUI_2D.Instance is not { } screens) return;
        if (CoversTopBar) screens.MoveTopBarToBack();
        foreach (var button in highlight_buttons) button.OrNull()?.Play();
        screens.guiTopBar?.Set(CGame.Level == CGame.eLevel.Mission || screens.Get<GUI_Store>() != null ||
            screens.Get<GUI_Inventory>() is { IsOnlyCurrencyVisible: true });
        screens.InitTopBarEnegy(gmTier);
        screens.guiTopBar?.CheckTokenNeed();
        // While another menu is opening, this one is in front only for a moment, so the black must stay.
        if (!screens.IsBetweenMenus) GUI_CrossFader.Hide();
    }

    /// <summary>The top bar belongs in front of this screen, through <see cref="NeedTopbar"/> or a later ShowTopBar.</summary>
    internal bool HasTopBar { get => field || NeedTopbar; set; }

    /// <summary>True from when the screen is shown until it starts to hide.</summary>
    internal bool IsUp => IsAlive && isShown && !isHided;

    internal float Depth => holder?.Position.Z ?? 0;

    internal bool NeedsBackdrop => NeedFullScreenBG || NeedPopupBG;
    private bool CoversTopBar => NeedsBackdrop && !HasTopBar;

    public void CreateHolder()
    {
        if (!IsAlive || holder.OrNull() != null || GUI_2D.Instance is not { } screens) return;
        holder = new Node(Node.Name + "_container", screens.Node);
        Node.Parent = holder;
        holder.LocalPosition = Vector3.Zero;
    }

    /// <summary>
    /// Normally at <see cref="actualZ"/>. That counter is too far back after a lower screen was closed, so the front screen is checked too.
    /// </summary>
    private void PlaceHolder(GUI_2D screens, float depth)
    {
        if (holder.OrNull() is not { } place) return;
        place.Position = place.Position with { Z = 0 };
        place.Position = place.Position with { Z = Math.Min(depth, screens.GetLastPopupBGZ() - DepthStep) };
        Node.Parent = place;
        Node.LocalPosition = Vector3.Zero;
    }
}
