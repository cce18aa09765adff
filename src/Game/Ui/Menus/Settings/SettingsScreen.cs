/*
 * Connects the settings widgets to the user's stored values. Wire attaches the handlers; most
 * choices are written to User at once, and those shown by a marker or the tilt bar then call
 * Refresh, which redraws everything from the stored state. Quality is the exception: a tap only
 * changes _openQuality, which is compared with User.Quality and applied when the screen is
 * destroyed, or stored at a quit. Changing the language closes all screens and opens this one
 * again.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.Language;

namespace Sorvik.Game;

/// <summary>The settings themselves, which <see cref="GUI_More"/> arranges in panels and <see cref="GUI_Options"/> on tabs.</summary>
public abstract partial class SettingsScreen : GUI_Base, IAppEvents
{
    private const float TiltStep = 0.1f;

    /// <summary>
    /// Added to a button's position, for the quality and language markers; the control marker gets
    /// its offset from the derived screen.
    /// </summary>
    private static readonly Vector3 markerOffset = new(-2, 4, 0);

    /// <summary>Applied when the screen is destroyed, because a change of quality rebuilds what is drawn. Null before Show.</summary>
    private eQuality? _openQuality;

    protected abstract Vector3 ControlMarkerOffset { get; }
    protected abstract string SupportSubject { get; }

    protected static bool IsSignedIn => PluginManager.social?.IsLoggedIn(eSocialAdapter.Facebook) == true;

    /// <summary>Opens a new screen of this type.</summary>
    protected abstract IEnumerator<Wait> OpenAgain();

    internal override GUI_TopBar.eIndex Tab => GUI_TopBar.eIndex.more;

    /// <summary>
    /// Needs the widgets of Switches and Controls, and btn_intro from the derived screen, since
    /// these are used without a null check. Quality, language and outside buttons may be absent.
    /// </summary>
    protected override void Wire()
    {
        btn_music.Changed(OnMusic);
        btn_sound.Changed(on => User.IsSoundEnabled = on);
        btn_noti.Changed(on => User.IsNotificationEnabled = on);
        btn_goremode.Changed(on => User.IsGoreModeEnabled = on);
        foreach (var (quality, button) in QualityButtons) button?.Tapped(() => OnQuality(quality));
        foreach (var (language, button) in languageButtons) button?.Tapped(() => OnLanguage(language));
        btn_control_touch_1.Tapped(() => OnControl(eControl.touch, "Touch1"));
        btn_control_touch_2.Tapped(() => OnControl(eControl.touch2, "Touch2"));
        btn_control_tilt.Tapped(() => OnControl(eControl.tilt, "Tilt"));
        btn_tilt_sensitivity_plus.Tapped(() => OnTiltSensitivity(1));
        btn_tilt_sensitivity_minus.Tapped(() => OnTiltSensitivity(-1));
        btn_intro.Tapped(OnIntro);
        btn_facebook?.Tapped(OnSignIn);
        btn_privacy?.Tapped(() => Links.Open(PlatformData.PrivacyPolicy));
        btn_tos?.Tapped(() => Links.Open(PlatformData.TermsOfService));
        btn_support?.Tapped(() => Links.Mail(PlatformData.SupportMail, SupportSubject, body: ""));
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        // Set before Refresh, so that the marker starts on the stored quality and KeepQuality sees
        // no change until another one is tapped.
        _openQuality = User.Quality;
        Refresh();
        yield return Wait.For(base.Show([]));
    }

    public override void OnGUILayoutChanged() => Refresh();

    public override void Step()
    {
        base.Step();
        // A game pad came or went, which changes the number of control columns. The new widgets
        // hold no values yet, hence the Refresh; a quality tapped earlier is kept in _openQuality
        // and is marked again.
        if (offersTilt != Input.CanTilt)
        {
            MakeLayout();
            Refresh();
        }
        if (DEBUG_Game.DeveloperSwitch && Input.WentDown(Key.J) && User.StoredCopy is { } stored) Launch(GUI_FBLoggedIn.Open(stored));
    }

    public virtual void Refresh()
    {
        (btn_music.IsOn, btn_sound.IsOn) = (User.IsMusicEnabled, User.IsSoundEnabled);
        (btn_noti.IsOn, btn_goremode.IsOn) = (User.IsNotificationEnabled, User.IsGoreModeEnabled);
        // Shows the tapped quality although it is not in force yet.
        Mark(quality_selection, QualityButtons, _openQuality ?? User.Quality, markerOffset);
        Mark(control_selection, ControlButtons, User.ControlInUse, ControlMarkerOffset);
        Mark(lang_selection, languageButtons, Localization.Instance?.CurrentLanguageId ?? eLanguage.USA, markerOffset);
        lbl_tilt_sensitivity.SetText(User.TiltSensitivity.ToString("0.0", Localization.Numbers));
        pb_tilt_sensitivity.FilledShare = User.TiltSensitivity;
        lbl_quality_hint.SetText(Localization.Localize("SETTINGS_quality_hint", Window.FullScreenKeys));
    }

    /// <summary>Lights the chosen button and puts the marker on it; a choice without a visible button has neither.</summary>
    private static void Mark<T>(Node marker, IEnumerable<(T Choice, Button? Button)> buttons, T chosen, Vector3 offset) where T : Enum
    {
        // Far below the screen, where the marker stays if the chosen button is missing or hidden,
        // such as tilt without a game pad.
        var place = new Vector3(0, -10_000, 0);
        foreach (var (choice, button) in buttons)
        {
            // Colors the others too, so that the button chosen before loses its light.
            button?.Color = choice.Equals(chosen) ? PlateColor.Yellow : PlateColor.Steel;
            if (choice.Equals(chosen) && button is { Node.ActiveSelf: true }) place = button.Node.LocalPosition;
        }
        // A button at (100, 50, 0) with the offset (-2, 4, 0) puts the marker at (98, 54, -0.1).
        marker.LocalPosition = place + offset - Vector3.UnitZ * 0.1f;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // KeepQuality must come first: it hands the choice to Benchmark, and its result says
        // whether there is anything to apply. Saving comes last, so that it follows every change.
        if (KeepQuality()) QualitySetting.Set(User.Quality);
        User.SaveData();
    }

    private bool KeepQuality()
    {
        // Null means that Show never ran. Tapping another quality and then the first one again
        // also counts as no change.
        if (_openQuality is not { } quality || quality == User.Quality) return false;
        Benchmark.Choose(quality);
        return true;
    }

    /// <summary>Screens are not destroyed at a quit, so the chosen quality is stored here.</summary>
    void IAppEvents.OnAppQuit() => KeepQuality();

    void IAppEvents.OnAppPause(bool paused) { }

    void IAppEvents.OnAppFocus(bool focused) { }

    private static void OnMusic(bool on)
    {
        User.IsMusicEnabled = on;
        // The music has to start or stop right away, while the other switches only store their
        // flag.
        SoundManager.Instance?.PlayMenuMusic(on);
    }

    private void OnQuality(eQuality quality)
    {
        PluginManager.analytics?.TrackEvent(eEvent.SetQuality,
            new() { ["Placement"] = "Options", ["Quality"] = $"{quality}" }, timed: false);
        _openQuality = quality;
        Refresh();
    }

    /// <summary>
    /// The language is set before the new screen is launched, so that its texts are looked up in
    /// the new one. The top bar is refreshed separately.
    /// </summary>
    private void OnLanguage(eLanguage language)
    {
        Localization.ResetFont();
        Localization.Instance?.SetLanguage(language);
        // The screens beneath and the cached league rankings hold texts in the old language, so they go too.
        Screens.CloseAllImmediate();
        EnduranceManager.Instance.ResetLoadGroupTimes();
        Launch(OpenAgain());
        Screens.guiTopBar?.RefreshLocalizations();
    }

    private void OnControl(eControl control, string type)
    {
        PluginManager.analytics?.TrackEvent(eEvent.ControlSelection, new()
        {
            ["Placement"] = "Options",
            ["Type"] = type,
            ["LevelID"] = User.LastSelectedLevelId,
            ["Tier"] = User.LastSelectedTier,
        }, timed: false);
        User.Control = control;
        // The mark follows User.ControlInUse, not the value just stored in User.Control.
        Refresh();
    }

    private void OnTiltSensitivity(int sign)
    {
        // Stays between 0.1 and 1: minus at 0.1 and plus at 1 change nothing. One step equals one
        // of the bar's ten fields.
        User.TiltSensitivity = Math.Clamp(User.TiltSensitivity + TiltStep * sign, TiltStep, 1);
        Refresh();
    }

    /// <summary>The application root refreshes this screen when the sign-in has succeeded.</summary>
    private static void OnSignIn()
    {
        if (Screens.CheckInternet(showPopup: true) && !IsSignedIn) PluginManager.social?.Login(eSocialAdapter.Facebook);
    }

    private void OnIntro()
    {
        inputEnabled = false;
        // Runs on the game instance and uses nothing of this screen, so the steps don't depend on
        // it while the scene changes.
        CGame.Instance?.Run(ReplayIntro());
    }

    private static IEnumerator<Wait> ReplayIntro()
    {
        // The loading screen is awaited first and then the muting of the garage music, if there is
        // a garage; only then is the scene replaced.
        yield return Await(GUI_Loading.Open());
        Debug.Log("mutemusic");
        if (Garage3D.instance is { } garage) yield return Wait.For(garage.MuteMusic());
        Scenes.Load(CGame.IntroScene);
    }
}
