/*
 * Handles the input of the settings screen and keeps its state current. Shortcuts launch other
 * screens, while four buttons open panels within this one. WirePanel ties each of those to its
 * nodes, and openPanel records which one is open, so that going back closes the panel before the
 * screen. Refresh reads the profile anew, also when the screen becomes active again.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The top bar's fourth tab: the settings, and shortcuts to the profile, achievements and other screens.</summary>
public sealed partial class GUI_More : SettingsScreen
{
    /// <summary>A panel that opens over the settings: its root, its animated part and its backdrop.</summary>
    private readonly record struct Panel(Node Whole, Node Moving, Node Shade);

    /// <summary>
    /// Null while no panel is open. HidePanel and OnClose rely on it.
    /// </summary>
    private Panel? openPanel;

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_More>();

    protected override Vector3 ControlMarkerOffset => new(-4, 5, 0);
    /// <summary>
    /// The outer pairs of braces are literal: the ID 123 gives "Support - QRX {123}".
    /// </summary>
    protected override string SupportSubject => $"Support - QRX {{{User.ID}}}";

    protected override void Wire()
    {
        base.Wire();
        OnCloseAction = OnClose;
        btn_profile.Tapped(() => Launch(Screens.OnProfile()));
        btn_forge.Tapped(OnForge);
        btn_achievements.Tapped(() => Launch(Screens.OnAchievements()));
        btn_leaderboards.Tapped(() => PluginManager.social?.ShowLeaderboards());
        btn_store.Tapped(() => Launch(Screens.OnStoreGold()));
        WirePanel(btn_controls, btn_controls_close, new(go_controls, go_controls_anim, go_controls_bg));
        WirePanel(btn_quality, btn_quality_close, new(go_quality, go_quality_anim, go_quality_bg));
        WirePanel(btn_language, btn_language_close, new(go_languages, go_languages_anim, go_languages_bg));
        WirePanel(btn_credits, btn_credits_close, new(go_credits, go_credits_anim, go_credits_bg));
    }

    private void WirePanel(Button open, Button close, Panel panel)
    {
        // Layout leaves the panel's nodes in place, so they are hidden here until the button is
        // tapped.
        panel.Whole.SetActive(false);
        close.Tapped(HidePanel);
        open.Tapped(() =>
        {
            // Set before the animation starts, so that going back already means this panel.
            openPanel = panel;
            return Screens.ShowPopupAnim(panel.Whole, panel.Moving, panel.Shade);
        });
    }

    private IEnumerator<Wait> HidePanel()
    {
        if (openPanel is not { } panel) yield break;
        // Cleared before the animation, so a second tap on the close button during it finds
        // nothing to hide.
        openPanel = null;
        yield return Wait.For(Screens.HidePopupAnim(panel.Whole, panel.Moving, panel.Shade));
    }

    public override void Refresh()
    {
        base.Refresh();
        goFacebookLoggedIn?.SetActive(IsSignedIn);
        goFacebookNotLoggedIn?.SetActive(!IsSignedIn);
        goForgeLock.SetActive(!GameDatas.IsForgeUnlocked());
        lblForgeLock.SetText(Localization.Localize("SETTINGS_forge_opens", GameDatas.FORGE_TUTORIAL_LEVEL));
        go_achievements_badge.Show(AchievementSystem.GetCompletedAchievements(onlyNotClaimed: true) > 0);
        avatar.Init(User.SelectedAvatar);
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        // The screens opened from here can change the avatar, and the badge depends on rewards
        // still to be claimed.
        Refresh();
    }

    protected override IEnumerator<Wait> OpenAgain() => Open();

    private IEnumerator<Wait> OnForge()
    {
        // The lock covers the tile but the button stays wired, so the tap is refused here.
        if (!GameDatas.IsForgeUnlocked()) yield break;
        // This screen is closed completely before the inventory is launched.
        yield return Await(Screens.CloseIE(this));
        Launch(Screens.OnInventory(0));
    }

    /// <summary>Goes back one step: out of the open panel, else out of the screen.</summary>
    private IEnumerator<Wait> OnClose()
    {
        // A press that comes while input is off is dropped.
        if (!inputEnabled) yield break;
        if (openPanel != null)
        {
            Click();
            yield return Wait.For(HidePanel());
            yield break;
        }
        yield return Wait.For(BackOneScreen());
    }
}
