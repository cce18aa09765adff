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

    /// <summary>Depth of the front-most shown screen, 0 when none is shown. The scene's root resets it.</summary>
    public static float actualZ;

    /// <summary>
    /// Whether the screen accepts taps. Set at the end of Show, cleared at the start of Hide, and false while input is held.
    /// </summary>
    public bool inputEnabled { get => field && inputHolds == 0; set; }

    private int inputHolds;

    // ---- how it stacks; the layout sets these ----

    /// <summary>True if the screen lies over another one, which stays visible.</summary>
    public bool isPopup = true;

    /// <summary>True to open only when no other popup is open.</summary>
    public bool isOnlyOnePopup;

    /// <summary>True for an overlay that explains a screen. No VIP level-up opens over it, and the spotlight's OK closes it.</summary>
    public bool isExplainer;

    /// <summary>True to deactivate the screens below.</summary>
    public bool isHideBackgroundGUI = true;

    public bool NeedPopupBG = true;
    public bool ForceShowPopupBG;
    public bool ForceHidePopupBG;
    public bool NeedFullScreenBG;
    public bool ForceShowFullscreenBG;
    public bool ForceHideFullscreenBG;

    /// <summary>True to keep the scene's 3-D camera on behind the screen.</summary>
    public bool Enable3DCamera;

    /// <summary>The colour of a backdrop that is shown without a fade.</summary>
    public Color FullscreenBGColor = new(0.5f, 0.5f, 0.5f);

    public bool NeedTopbar;

    /// <summary>The tab that the top bar marks while this is the front menu.</summary>
    internal virtual GUI_TopBar.eIndex Tab => GUI_TopBar.eIndex.none;

    /// <summary>What the player is about to drive, on the screens that lead to a run.</summary>
    internal virtual GameMode? NextRun => null;

    /// <summary>The mode whose keys the top bar shows.</summary>
    public eTier gmTier = eTier.none;

    /// <summary>
    /// Whether the scene of a run may show the screen. Full screens are menus of the garage's scene unless they say otherwise, and opening
    /// one from a run leads there.
    /// </summary>
    internal virtual bool IsForRuns => isPopup;

    /// <summary>True from the moment when a start screen spends its keys, and while the run is loaded.</summary>
    internal virtual bool HasStartedRun => false;

    // ---- while it is open ----

    public bool isShown;
    public bool isHided;

    /// <summary>Carries the screen at its depth.</summary>
    public Node? holder;

    /// <summary>The action of the back key.</summary>
    public dOnIEnumerator? OnCloseAction;

    /// <summary>An action passed by the screen's opener.</summary>
    public dOnIEnumerator? OnCustomAction;

    /// <summary>Buttons that glow only while the screen is in front.</summary>
    public readonly List<GUI_Button_Highlight> highlight_buttons = [];

    /// <summary>True to open without any animation, in the same frame.</summary>
    public bool instantShow;

    public Vector3 starterLocalPosition;

    /// <summary>A blurred screenshot taken just before this popup opened; its backdrop.</summary>
    internal Material? Behind;

    private Routine? runningAction;

    /// <summary>Whether any screen is shown.</summary>
    public static bool HasPopup() => actualZ != 0;

    protected override void OnCreated()
    {
        ForceShowFullscreenBG = ForceHideFullscreenBG = true;
        Wire();
    }

    /// <summary>Assigns the actions of the buttons and of the back key. It runs once, after the first layout.</summary>
    protected virtual void Wire() { }

    /// <summary>Blocks taps until the returned hold is disposed: <c>using var hold = HoldInput();</c></summary>
    public Hold HoldInput()
    {
        inputHolds++;
        return new Hold(() => inputHolds--);
    }

    protected override void OnFirstFrame() => CreateHolder();

    public virtual void Step()
    {
        if (!Input.WentDown(Key.Escape) || TextField.TakesKeys || !CanGoBack()) return;
        if (WasSeen) RunAction(OnCloseAction!);
        else GUI_2D.NoteDropped(Node, SafetyCatch.Refusal);
    }

    /// <summary>For a screen that is not just closed by the back key, but ends something with it.</summary>
    protected void GuardBackKey()
    {
        if (Node.Get<SafetyCatch>() == null) Node.Add(new SafetyCatch());
    }

    /// <summary>False while the back key's guard is closed, because the player can't have seen the screen yet.</summary>
    public bool WasSeen => Node.Get<SafetyCatch>() is not { Accepts: false };

    private bool CanGoBack() =>
        GUI_2D.Instance is { } screens && screens.GetActualGUI() == this && screens.IsInputEnabled() && isShown && OnCloseAction != null &&
        User.ActualTutorialId == MenuTutorial.eID.none && !GUI_2D.isShowing && !GUI_CrossFader.IsFading;

    /// <summary>Whether a tap would be accepted.</summary>
    public bool CanRunAction => Refusal == null;

    /// <summary>Whether everything on the screen answers, also what spends or ends something.</summary>
    public virtual bool IsAtRest => CanRunAction && !GUI_2D.IsHurrying && IsOpenBelow(Node);

    protected static bool IsOpenBelow(Node node) => !node.AllBelow<SafetyCatch>(inactiveToo: false).Exists(static guard => !guard.IsOpen);

    /// <summary>Why a tap would be dropped now; null if it would be accepted.</summary>
    internal string? Refusal =>
        !inputEnabled ? "its screen takes no input yet"
        : runningAction is { IsRunning: true } ? "the last tap is still being answered"
        : GUI_CrossFader.IsSwapping ? "the screens are being changed"
        : GUI_2D.Instance is { } screens && (screens.IsChangingAbove(this) || screens.IsOpening) ? "another screen opens or closes"
        : null;

    /// <summary>
    /// Runs a tap's coroutine on the screen manager. Taps are dropped while input is disabled or the previous tap's coroutine is
    /// still running, so a double tap can't buy twice.
    /// </summary>
    public void RunAction(Func<IEnumerator<Wait>> action)
    {
        if (!CanRunAction || GUI_2D.Instance is not { } screens) return;
        MenuTutorial.OnTap(screens);
        runningAction = screens.Run(action());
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

    /// <summary>Called for each open screen when the player's cash, gold or items may have changed.</summary>
    public virtual void OnParamsChanged() { }

    /// <summary>Called when another screen has come in front.</summary>
    public virtual void OnPutBackground()
    {
        foreach (var button in highlight_buttons) button.OrNull()?.Stop();
    }

    protected override void OnDestroyed()
    {
        // A screen that is destroyed without being closed must leave the stack too.
        GUI_2D.Instance?.guis.Remove(this);
        holder?.Destroy();
        holder = null;
    }
}
