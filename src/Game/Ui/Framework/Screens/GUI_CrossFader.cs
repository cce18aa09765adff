using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Fades the interface to black while screens are swapped behind it, and back. Navigation coroutines wait for <see cref="Show"/>; every
/// screen calls <see cref="Hide"/> once it is placed.
/// </summary>
public sealed class GUI_CrossFader : Component, ILateStep
{
    private const float SPEED = 5;

    /// <summary>In front of the screens, behind the top bar.</summary>
    private const float BehindTopBar = 5, InFrontOfScreens = 5, Front = -100;

    private static GUI_CrossFader? instance;
    public static GUI_CrossFader? Instance => instance.OrNull();

    /// <summary>The black quad. Its node is inactive while the screen is clear.</summary>
    public Quad? fader;

    private bool isFading;
    private bool mustHide, isSwapping, isKept;
    private Routine? lifting;

    public static bool IsFading => Instance is { isFading: true };

    /// <summary>True when the screen is completely black, so that changes behind it are invisible.</summary>
    public static bool IsBlack => Instance is { isFading: false, fader.Node.ActiveSelf: true };

    /// <summary>
    /// True from the start of a fade to black until the black begins to lift. No screen accepts taps meanwhile: a second navigation would
    /// open its screen on top of the first one's.
    /// </summary>
    public static bool IsSwapping => Instance is { isSwapping: true };

    protected override void OnCreated() => instance = this;

    protected override void OnFirstFrame()
    {
        if (fader is { Node.ActiveSelf: false }) fader.Color = fader.Color.WithAlpha(0);
    }

    /// <summary>A screen that opens during the fade takes a nearer depth, so the fader moves to stay in front of it.</summary>
    public void LateStep()
    {
        if (fader is { Node.ActiveSelf: true }) Node.Position = new Vector3(0, 0, Depth());
    }

    /// <summary>The coroutine ends when the interface is black; at once when it already is, or while a fade runs.</summary>
    public static IEnumerator<Wait> Show()
    {
        if (Instance is { isFading: false } self) yield return Wait.For(self.Run(self.Show_IE()));
    }

    /// <summary>
    /// Black at once, and whatever opens behind it stays unseen until the returned hold is disposed. The next screen then lifts the black.
    /// </summary>
    public static Hold Keep()
    {
        if (Instance is not { fader: { } black } self) return new Hold(static () => { });
        (self.isFading, self.isSwapping, self.isKept) = (false, true, true);
        black.Color = Color.Black;
        black.Node.SetActive(true);
        return new Hold(() => self.isKept = false);
    }

    /// <summary>Fades the black out. A call during a fade-in takes effect after it, so that the screen never stays black.</summary>
    public static void Hide()
    {
        if (Instance is not { isKept: false } self) return;
        if (self.isFading) self.mustHide = true;
        else self.lifting = self.Run(self.Hide_IE());
    }

    /// <summary>Takes the black away at once, where no frames are left to fade it out.</summary>
    public static void Clear()
    {
        if (Instance is not { fader: { } black } self) return;
        self.lifting?.Stop();
        black.Node.SetActive(false);
        (self.isFading, self.isSwapping, self.mustHide) = (false, false, false);
    }

    private IEnumerator<Wait> Show_IE()
    {
        if (fader is not { Node.ActiveSelf: false }) yield break;
        Node.Position = new Vector3(0, 0, Depth());
        (isFading, isSwapping, mustHide) = (true, true, false);
        fader.Node.SetActive(true);
        for (float alpha = 0; alpha < 1;)
        {
            alpha += Clock.Delta * SPEED;
            fader.Color = Color.Black.WithAlpha(alpha);
            yield return Wait.Frame;
        }
        isFading = false;
        if (mustHide) Run(Hide_IE());
    }

    private IEnumerator<Wait> Hide_IE()
    {
        isSwapping = false;
        if (fader is not { Node.ActiveSelf: true }) yield break;
        isFading = true;
        for (float alpha = fader.Color.A; alpha > 0;)
        {
            alpha -= Clock.Delta * SPEED;
            fader.Color = Color.Black.WithAlpha(alpha);
            yield return Wait.Frame;
        }
        fader.Node.SetActive(false);
        (isFading, mustHide) = (false, false);
    }

    private static float Depth()
    {
        if (GUI_2D.Instance is not { } screens) return Front;
        float front = screens.GetLastPopupBGZ() - InFrontOfScreens;
        return screens.guiTopBar is { } bar && !GUI_2D.isTopbarBacked
            ? Math.Min(front, bar.Node.Position.Z + BehindTopBar)
            : Math.Min(front, Front);
    }
}
