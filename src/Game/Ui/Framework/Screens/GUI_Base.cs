// A stored coroutine. Each call creates a new iterator, so it can run more than once.
global using dOnIEnumerator = System.Func<System.Collections.Generic.IEnumerator<Sorvik.Engine.Wait>>;
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Base class of all screens and popups: stacking flags, showing and hiding, the back key, and protection against double taps.
/// The screen manager makes a screen when it is opened and destroys it when it is closed, so every field starts anew.
/// </summary>
public abstract partial class GUI_Base : Component, IStep
{
    /// <summary>From one shown screen to the next; a smaller depth is nearer to the player.</summary>
    public const float DepthStep = 30;

    /// <summary>Depth of the front-most shown screen, 0 when none is shown. The scene's root sets it back.</summary>
    public static float actualZ;

    /// <summary>The screen accepts taps. Set at the end of Show, cleared at the start of Hide, and false while input is held.</summary>
    public bool inputEnabled { get => field && inputHolds == 0; set; }

    private int inputHolds;

    // ---- how it stacks; the layout sets these ----

    /// <summary>The screen lies over another one, which stays visible.</summary>
    public bool isPopup = true;

    /// <summary>Waits until no other popup is open.</summary>
    public bool isOnlyOnePopup;

    /// <summary>Switches off the screens below.</summary>
    public bool isHideBackgroundGUI = true;

    public bool NeedPopupBG = true;
    public bool ForceShowPopupBG;
    public bool ForceHidePopupBG;
    public bool NeedFullScreenBG;
    public bool ForceShowFullscreenBG;
    public bool ForceHideFullscreenBG;

    /// <summary>The scene's 3-D camera stays on behind it.</summary>
    public bool Enable3DCamera;

    /// <summary>The colour of a backdrop that is shown without a fade.</summary>
    public Color FullscreenBGColor = new(0.5f, 0.5f, 0.5f);

    public bool NeedTopbar;

    /// <summary>The mode whose keys the top bar shows.</summary>
    public eTier gmTier = eTier.none;

    // ---- while it is open ----

    public bool isShown;
    public bool isHided;

    /// <summary>Carries the screen at its depth.</summary>
    public Node? holder;

    /// <summary>Started by the back key.</summary>
    public dOnIEnumerator? OnCloseAction;

    /// <summary>Handed over by whoever opened the screen.</summary>
    public dOnIEnumerator? OnCustomAction;

    /// <summary>Buttons that glow only while the screen is in front.</summary>
    public readonly List<GUI_Button_Highlight> highlight_buttons = [];

    /// <summary>Comes up without any animation, in the frame in which it is opened.</summary>
    public bool instantShow;

    public Vector3 starterLocalPosition;

    /// <summary>A blurred screenshot taken just before this popup opened; its backdrop.</summary>
    internal Material? Behind;

    private Routine? answer;

    /// <summary>Some screen is shown.</summary>
    public static bool HasPopup() => actualZ != 0;

    protected override void OnCreated()
    {
        ForceShowFullscreenBG = ForceHideFullscreenBG = true;
        Wire();
    }

    /// <summary>Says what the buttons and the back key do. It runs once, after the first layout.</summary>
    protected virtual void Wire() { }

    /// <summary>The screen takes no taps until the hold is disposed: <c>using var hold = HoldInput();</c></summary>
    public Hold HoldInput()
    {
        inputHolds++;
        return new Hold(() => inputHolds--);
    }

    protected override void OnFirstFrame() => CreateHolder();

    public virtual void Step()
    {
        if (Input.WentDown(Key.Escape) && !TextField.TakesKeys && CanGoBack()) Answer(OnCloseAction!);
    }

    private bool CanGoBack() =>
        GUI_2D.Instance is { } screens && screens.GetActualGUI() == this && screens.IsInputEnabled() && isShown && OnCloseAction != null &&
        User.ActualTutorialId == MenuTutorial.eID.none && !GUI_2D.isShowing && !GUI_CrossFader.IsFading;

    /// <summary>The screen accepts taps, the coroutine of the previous tap has ended, and no change of screens is under way.</summary>
    public bool CanAnswer =>
        inputEnabled && answer is not { IsRunning: true } && !GUI_CrossFader.IsSwapping && GUI_2D.Instance?.IsChangingAbove(this) != true;

    /// <summary>
    /// Runs a tap's coroutine on the screen manager. Taps are dropped while input is disabled or the previous tap's coroutine is
    /// still running, so a double tap can't buy twice.
    /// </summary>
    public void Answer(Func<IEnumerator<Wait>> action)
    {
        if (CanAnswer && GUI_2D.Instance is { } screens) answer = screens.Run(action());
    }

    /// <summary>Closes the screen, unless its input is disabled.</summary>
    protected IEnumerator<Wait> Close()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        if (GUI_2D.Instance is { } screens) yield return Wait.For(screens.CloseIE(this));
    }

    /// <summary>For the end of <see cref="Show"/> where the opener waits for the player's answer.</summary>
    protected IEnumerator<Wait> UntilClosed()
    {
        while (IsAlive && isShown) yield return Wait.Frame;
    }

    /// <summary>Called after the window was resized and the layout has run again.</summary>
    public virtual void OnGUILayoutChanged() { }

    /// <summary>Another screen has come in front.</summary>
    public virtual void OnPutBackground()
    {
        foreach (var button in highlight_buttons) button.OrNone()?.Stop();
    }

    protected override void OnDestroyed()
    {
        // A screen that is destroyed without being closed must leave the stack too.
        GUI_2D.Instance?.guis.Remove(this);
        holder?.Destroy();
        holder = null;
    }
}
