using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The two backdrops: one dims what lies under a popup, the other hides the 3-D scene behind a full-screen menu.
public sealed partial class GUI_2D
{
    private const float FadePerSecond = 5, BehindScreen = 5;

    public Node? go_popupBG, go_fullscreenBG;
    public Quad? img_popupBG, img_fullscreenBG;

    public bool isPopupBGFadingIn, isFullscreenBGFadingIn, isPopupBGFadingOut, isFullscreenBGFadingOut;

    /// <summary>True while menus are swapped: the backdrops then stay as they are.</summary>
    public bool DisablePopupFade;

    /// <summary>True while a menu covers the scene, whose main camera is then switched off.</summary>
    public bool IsMapShowed;

    /// <summary>A counter for each backdrop, incremented by every new fade, so that an older fade knows that it must stop.</summary>
    private readonly int[] fades = new int[2];

    /// <summary>A closing popup does not count: if it were the last screen, nothing would hide the backdrop afterwards.</summary>
    public bool NeedPopupBG() =>
        guis.Exists(static gui => gui is { NeedPopupBG: true, isHided: false, IsAlive: true, Node.ActiveSelf: true });

    public bool NeedFullScreenBG() =>
        GetActualGUIButNotTutorial() is not GUI_Garage && !IsGarageVisible() && guis.Exists(static gui => gui.NeedFullScreenBG);

    /// <summary>Shows or hides both backdrops as the stack requires, using that screen's force flags and colour.</summary>
    public void CheckBackgrounds(GUI_Base gui)
    {
        if (!DisablePopupFade) SwitchBackgrounds(gui);
    }

    private void SwitchBackgrounds(GUI_Base gui)
    {
        if (NeedPopupBG())
        {
            InitPopupBG(gui, gui.FullscreenBGColor);
            PaintPopupBG();
        }
        else HidePopupBG(gui.ForceHidePopupBG);
        if (NeedFullScreenBG()) InitFullScreenBG(gui.ForceShowFullscreenBG, gui.FullscreenBGColor);
        else HideFullScreenBG(false);
    }

    /// <summary>Shows the front popup's blurred screenshot, or a plain dark shade when it has none.</summary>
    private void PaintPopupBG()
    {
        if (img_popupBG == null) return;
        if (guis.FindLast(static gui => gui is { NeedPopupBG: true, isHided: false })?.Behind is { } blurred)
            (img_popupBG.Image, img_popupBG.Material) = (null, blurred);
        else img_popupBG.Image = Image.Of(new ShadePlate());
    }

    public void InitPopupBG(GUI_Base gui, Color color)
    {
        if (go_popupBG == null || img_popupBG == null) return;
        if (isPopupBGFadingOut)
        {
            go_popupBG.SetActive(false);
            isPopupBGFadingOut = false;
            fades[0]++;
        }
        if (go_popupBG.ActiveInTree) return;
        go_popupBG.SetActive(true);
        Place(go_popupBG, GetLastPopupBGZ() - GUI_Base.DepthStep + BehindScreen);
        if (gui.ForceShowPopupBG) img_popupBG.Color = color;
        else if (Node.ActiveInTree) Run(FadeIn_IE(go_popupBG, img_popupBG, 0));
    }

    public void HidePopupBG(bool forceHide)
    {
        isPopupBGFadingIn = false;
        if (go_popupBG is not { ActiveInTree: true } || img_popupBG == null) return;
        if (forceHide) go_popupBG.SetActive(false);
        else Run(FadeOut_IE(go_popupBG, img_popupBG, 0));
    }

    public void InitFullScreenBG(bool forceShow, Color color)
    {
        if (go_fullscreenBG == null || img_fullscreenBG == null) return;
        if (isFullscreenBGFadingOut)
        {
            go_fullscreenBG.SetActive(false);
            isFullscreenBGFadingOut = false;
            fades[1]++;
        }
        go_fullscreenBG.SetActive(true);
        if (forceShow) img_fullscreenBG.Color = color.WithAlpha(1);
        else if (Node.ActiveInTree) Run(FadeIn_IE(go_fullscreenBG, img_fullscreenBG, 1));
    }

    /// <summary>Hides the backdrop immediately; the flag is ignored.</summary>
    public void HideFullScreenBG(bool forceHide)
    {
        isFullscreenBGFadingIn = false;
        go_fullscreenBG?.SetActive(false);
    }

    /// <summary>Hides the backdrops that no open screen needs. With force, the popup backdrop is hidden even if it is needed.</summary>
    public void HideBackgrounds(bool isForce)
    {
        if (DisablePopupFade && !isForce) return;
        if (isForce || !NeedPopupBG()) HidePopupBG(isForce);
        if (NeedFullScreenBG()) return;
        HideFullScreenBG(false);
        // A run that starts with an empty stack never passes through RemoveLayer, and would stay hidden behind the clear colour.
        ClearBehindScreens(!Need3DCamera());
    }

    /// <summary>Backdrop 0 is the popup's, 1 the full screen's.</summary>
    public IEnumerator<Wait> FadeIn_IE(Node parent, Quad mesh, int idx)
    {
        if (idx is not (0 or 1)) yield break;
        FadingIn(idx) = true;
        int fade = ++fades[idx];
        for (float alpha = 0; alpha < 1;)
        {
            if (!FadingIn(idx) || fades[idx] != fade) yield break;
            parent.SetActive(true);
            alpha = Math.Min(1, alpha + Clock.Delta * FadePerSecond);
            mesh.Color = mesh.Color.WithAlpha(alpha);
            yield return Wait.Frame;
        }
        if (fades[idx] == fade) FadingIn(idx) = false;
    }

    public IEnumerator<Wait> FadeOut_IE(Node parent, Quad mesh, int idx)
    {
        if (idx is not (0 or 1)) yield break;
        FadingOut(idx) = true;
        int fade = ++fades[idx];
        for (float alpha = mesh.Color.A; alpha > 0;)
        {
            alpha = Math.Max(0, alpha - Clock.Delta * FadePerSecond);
            mesh.Color = mesh.Color.WithAlpha(alpha);
            yield return Wait.Frame;
            // The backdrop was shown again meanwhile, so it must stay active.
            if (!FadingOut(idx) || fades[idx] != fade) yield break;
        }
        parent.SetActive(false);
        FadingOut(idx) = false;
    }

    private ref bool FadingIn(int idx) => ref idx == 0 ? ref isPopupBGFadingIn : ref isFullscreenBGFadingIn;
    private ref bool FadingOut(int idx) => ref idx == 0 ? ref isPopupBGFadingOut : ref isFullscreenBGFadingOut;

    // ---- depths ----

    /// <summary>Depth of the nearest screen.</summary>
    public float GetLastPopupBGZ()
    {
        float nearest = 0;
        foreach (var gui in guis)
            if (gui.IsAlive) nearest = Math.Min(nearest, gui.Node.Position.Z);
        return nearest;
    }

    /// <summary>One step behind the front-most full screen that hides what lies below.</summary>
    public float GetLastPopupBGZ2()
    {
        if (guis.FindLast(static gui => gui is { NeedFullScreenBG: true, isHideBackgroundGUI: true }) is not { } full) return 0;
        // A screen that is not shown yet has no depth; it will be placed in front of those below it.
        return full.isShown
            ? full.Depth + GUI_Base.DepthStep
            : guis.TakeWhile(gui => gui != full).Aggregate(0f, static (nearest, gui) => Math.Min(nearest, gui.Depth));
    }

    /// <summary>The pushed screen is on the stack, but will only take its depth a moment later.</summary>
    private void PlaceBackgroundsForPush(GUI_Base gui)
    {
        if (DisablePopupFade) return;
        if (gui.NeedFullScreenBG) Place(go_fullscreenBG, GetLastPopupBGZ2() - GUI_Base.DepthStep + BehindScreen);
        // The spotlight brings a backdrop of its own.
        Place(go_popupBG, GetLastPopupBGZ() + (gui is GUI_MenuHighlight ? BehindScreen : BehindScreen - GUI_Base.DepthStep));
    }

    /// <summary>
    /// Called when a screen has taken its depth. The push may have left the backdrops wrong: the spotlight can close in between, and
    /// a swap of menus, which may be over by now, skips them altogether.
    /// </summary>
    internal void SettleBackgrounds(GUI_Base gui)
    {
        SwitchBackgrounds(gui);
        if (!gui.isPopup && !NeedPopupBG()) HidePopupBG(forceHide: true);
        PlaceBackgrounds();
    }

    /// <summary>Puts each backdrop directly behind the front-most screen that needs it.</summary>
    private void PlaceBackgrounds()
    {
        Place(go_fullscreenBG, GetLastPopupBGZ2() - GUI_Base.DepthStep + BehindScreen);
        var popup = guis.FindLast(static gui => gui is { NeedPopupBG: true, IsUp: true });
        Place(go_popupBG, (popup?.Depth ?? GetLastPopupBGZ()) + BehindScreen);
    }

    private static void Place(Node? backdrop, float z)
    {
        if (backdrop != null) backdrop.Position = new Vector3(0, 0, z);
    }

    // ---- map mode ----

    /// <summary>Switches the scene's main camera off, because a menu covers everything.</summary>
    public void ShowMap(bool fullMap)
    {
        if (CGame.Instance?.MainCamera is { } camera) camera.Enabled = false;
        IsMapShowed = true;
        if (fullMap) HideBackgrounds(false);
    }

    /// <summary>The camera comes back with the next change of the stack.</summary>
    public void HideMap() => IsMapShowed = false;

    // ---- panels inside a screen, which are not on the stack ----

    public IEnumerator<Wait> ShowPopupAnim(Node? popup, Node? goAnim, Node? goBG)
    {
        popup?.SetActive(true);
        goBG?.SetActive(true);
        if (goAnim == null) yield break;
        GUIAnimation.PrepareAnimation(goAnim);
        goAnim.LocalPosition = goAnim.LocalPosition with { X = 0, Y = 0 };
        yield return Await(GUIAnimation.PlayShowAnim_TOP(goAnim));
    }

    public IEnumerator<Wait> HidePopupAnim(Node? popup, Node? goAnim, Node? goBG)
    {
        goBG?.SetActive(false);
        if (goAnim != null) yield return Await(GUIAnimation.PlayHideAnim_BOTTOM(goAnim));
        popup?.SetActive(false);
    }
}
