using Sorvik.Engine;

namespace Sorvik.Game;

// Opening and closing screens by their class.
public sealed partial class GUI_2D
{
    /// <summary>Screens that have been asked for, and are being prepared.</summary>
    private readonly List<GUI_Base> coming = [];

    /// <summary>
    /// Whether a screen will come up in a moment. No tap may open another one first. It doesn't count while it waits for the player to
    /// close what is open.
    /// </summary>
    internal bool IsOpening => coming.Exists(screen => screen.IsAlive && !MustWait(screen));

    /// <summary>The lowest open screen of that class, or null.</summary>
    public T? Get<T>() where T : GUI_Base
    {
        foreach (var gui in guis)
            if (gui is T found && gui.IsAlive) return found;
        return null;
    }

    /// <summary>Starts <see cref="ShowIE{T}(object?[])"/> without waiting.</summary>
    public void Show<T>(params object?[] values) where T : GUI_Base, new() => Run(ShowIE<T>(values));

    /// <summary>
    /// Opens a screen, or passes the values to the one that is already open. Ends when the screen's Show ends: once it is up, or for
    /// popups that ask something, once it is closed. Game code calls a screen's typed Open method instead.
    /// </summary>
    public IEnumerator<Wait> ShowIE<T>(params object?[] values) where T : GUI_Base, new() => ShowIE<T>(null, values);

    /// <summary>The callback is stored in the screen's <see cref="GUI_Base.OnCustomAction"/>.</summary>
    public IEnumerator<Wait> ShowIE<T>(dOnIEnumerator? customAction, object?[] values) where T : GUI_Base, new()
    {
        // Wait: a closing screen would take the values with it, and one covered by a menu would show them unseen.
        while (Get<T>() is { isHided: true }) yield return Wait.Frame;
        if (Get<T>() is { isShown: true, Node.ActiveSelf: false } covered) CloseImmediate(covered);
        if (Get<T>() is { } open)
        {
            while (MustWait(open)) yield return Wait.Frame;
            if (open.IsAlive) yield return Wait.For(Run(Bring(open, values)));
            yield break;
        }
        if (Create<T>() is not { } screen)
        {
            Log.Info($"{typeof(T).Name} ({string.Join(", ", values)}) has no layout and cannot be opened");
            GUI_CrossFader.Hide();
            yield break;
        }
        if (IsInRunScene && !screen.IsForRuns)
        {
            screen.Node.DestroyNow();
            if (!GameLogic.IsGoingOn) yield return Wait.For(LeaveRun(() => Screens.ShowIE<T>(customAction, values)));
            // Nobody is taken away from the wheel.
            GUI_CrossFader.Hide();
            yield break;
        }
        // A new screen stays out of sight while it is prepared, unless the window would be empty meanwhile. For a person its layout, its
        // backdrop and its contents have a frame each.
        bool isPrepared = !screen.isHideBackgroundGUI || GUI_CrossFader.IsBlack, isSpread = isPrepared && Preload.InBackground;
        coming.Add(screen);
        try
        {
            if (isSpread)
                do yield return Wait.Frame;
                while (IsBeingPainted(screen));
            do
            {
                while (MustWait(screen)) yield return Wait.Frame;
                // Close the spotlight now: it would close in a moment anyway, but must not be in the picture behind a popup.
                if (screen is not GUI_MenuHighlight) CloseImmediate<GUI_MenuHighlight>();
                if (!screen.NeedPopupBG) break;
                screen.Behind = BlurredScreen.Take();
                if (isSpread) yield return Wait.Frame;
            }
            while (MustWait(screen));
        }
        finally
        {
            coming.Remove(screen);
        }
        if (Get<T>() is { } other)
        {
            // Another caller opened the same screen while this one waited.
            screen.Node.Destroy();
            yield return Wait.For(Run(Bring(other, values)));
            yield break;
        }
        if (!isPrepared) screen.Node.LocalPosition = default;
        screen.OnCustomAction = customAction;
        AddLayer(screen);
        yield return Wait.For(Run(Bring(screen, values)));
        if (screen.IsAlive && !screen.isShown && !isShowing && guis.Contains(screen)) GiveUp(screen);
    }

    /// <summary>A separate coroutine, so that an exception in the screen does not end its opener.</summary>
    private static IEnumerator<Wait> Bring(GUI_Base screen, object?[] values)
    {
        yield return Wait.For(screen.Show(values));
    }

    private static bool IsBeingPainted(GUI_Base screen) =>
        screen.IsAlive && screen.Node.AllBelow<Quad>().Exists(static quad => quad.Image is { IsBeingPainted: true });

    private bool MustWait(GUI_Base screen) => isShowing || screen is { isPopup: true, isOnlyOnePopup: true } && HasOnlyOnePopup2();

    /// <summary>A screen that failed before it came up would cover the others for ever.</summary>
    private void GiveUp(GUI_Base screen)
    {
        Log.Error($"{screen.GetType().Name} did not come up");
        RemoveLayer(screen);
        screen.Node.Destroy();
        GUI_CrossFader.Hide();
    }

    /// <summary>The factory of a screen: a registered template of the class's name if there is one, else the class's own layout.</summary>
    public static Func<Node> GetTemplate<T>() where T : GUI_Base, new() => static () =>
        Templates.Create(typeof(T).Name) ?? Templates.Build(typeof(T).Name, null, static node =>
        {
            node.Layer = layer;
            node.Add(new T()).MakeLayout();
        });

    /// <summary>Null when the class has neither a template nor a layout.</summary>
    private T? Create<T>() where T : GUI_Base, new()
    {
        var node = GetTemplate<T>()();
        node.SetParent(Node, keepWorldPose: false);
        node.LocalPosition = hidePos;
        if (node.Get<T>() is { HasLayout: true } screen) return screen;
        node.DestroyNow();
        return null;
    }

    public void Close<T>() where T : GUI_Base => Run(CloseIE<T>());

    public IEnumerator<Wait> CloseIE<T>() where T : GUI_Base => CloseIE(Get<T>());

    /// <summary>Closes a screen with its animation; nothing when it is not open.</summary>
    public IEnumerator<Wait> CloseIE(GUI_Base? screen)
    {
        if (screen.OrNull() is not { } open) yield break;
        yield return Wait.For(Run(open.Hide()));
        Discard(open);
    }

    public void CloseImmediate<T>() where T : GUI_Base
    {
        if (Get<T>() is { } open) CloseImmediate(open);
    }

    /// <summary>Closes what lies over a screen that goes away without being asked: it must not outlive what it was opened for.</summary>
    internal void CloseAbove(GUI_Base screen)
    {
        for (int i = guis.Count - 1; i >= 0 && guis[i] != screen; i--)
            if (guis[i].IsAlive) CloseImmediate(guis[i]);
    }

    private void CloseImmediate(GUI_Base open)
    {
        open.HideImmediate();
        Discard(open);
    }

    private void Discard(GUI_Base closed)
    {
        RemoveLayer(closed);
        // Destroy only takes effect at the end of the frame; a popup that opens before that would photograph the screen for its backdrop.
        closed.Node.SetActive(false);
        closed.Node.Destroy();
    }

    /// <summary>Closes every screen with its animation, the lowest first.</summary>
    public IEnumerator<Wait> CloseAll()
    {
        foreach (var gui in guis.ToArray()) yield return Wait.For(CloseIE(gui));
    }

    public IEnumerator<Wait> CloseAllPopup()
    {
        foreach (var gui in guis.ToArray())
            if (gui.isPopup) yield return Wait.For(CloseIE(gui));
    }

    public void CloseAllImmediate()
    {
        foreach (var gui in guis.ToArray())
            if (gui.IsAlive) CloseImmediate(gui);
    }

    public IEnumerator<Wait> CloseAllMenu()
    {
        CloseImmediate<GUI_Garage>();
        CloseImmediate<GUI_Weapons>();
        CloseImmediate<GUI_Profile>();
        CloseImmediate<GUI_More>();
        CloseImmediate<GUI_Achievements>();
        CloseImmediate<GUI_Store>();
        CloseImmediate<GUI_Inventory>();
        CloseImmediate<GUI_Bounty>();
        yield return Wait.Frame;
    }
}
