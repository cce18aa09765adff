/*
 * Builds the connection screen: a poster, the title, the version and a group of controls for each
 * state. The groups lie over the same bottom area; Wire hides them all, and ChangeState then shows
 * the one that fits the state. Message and Choice build what several groups share, a titled notice
 * and the pair of sign-in buttons.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_ServerConnection
{
    /// <summary>
    /// WideScreen is the width of a 16 to 9 picture at full interface height; a height of 720 would
    /// give 1280.
    /// </summary>
    private const float WideScreen = InterfaceSpace.Height * 16 / 9, ButtonHeight = 76, ButtonWidth = 330;

    /// <summary>
    /// One full turn at even speed. It ends at the angle where it began, so the loop shows no jump.
    /// </summary>
    private static readonly TrackClip spinning =
        new TrackClip(1.2f, loops: true).Turn("", Ease.Linear, (0, default), (1.2f, new Vector3(0, 0, -360)));

    public Button btn_login_fb = null!, btn_login_guest = null!, btn_login_guest_ok = null!, btn_login_guest_fb = null!;
    public Button btn_retry_nointernet = null!, btn_retry_noserver = null!, btn_fb_logged_in = null!, btn_new_version = null!;
    public Label lbl_version = null!;

    /// <summary>
    /// One node for each poster, all in the same place; Show picks one at random and hides the
    /// others.
    /// </summary>
    private readonly Node[] backgrounds = new Node[Posters.All.Length];
    private Node goLoading = null!, goLoaded = null!, goLoaded_FB = null!, goErrorNoNet = null!, goErrorServerIssue = null!;
    private Node goGuestLoginAttention = null!, goNewVersionAvailable = null!, splash = null!;

    protected override void Layout(Area screen)
    {
        Posters.Dark(screen);
        var picture = screen.At(0, 0, WideScreen + 2, InterfaceSpace.Height).AsNode(out splash);
        // A screen wider than 16 to 9 enlarges the picture equally in both directions, so it fills
        // the width and keeps its shape. One that is 1.25 times as wide scales it by 1.25; a
        // narrower one keeps scale 1, and the picture reaches past its sides.
        splash.LocalScale = new Vector3(new Vector2(MathF.Max(1, screen.Width / WideScreen)), 1);
        for (int i = 0; i < backgrounds.Length; i++) backgrounds[i] = picture.Still(Posters.All[i], $"background{i}").Node;

        var page = FullScreen(screen, topBar: false);
        page.CutBottom(24, 6).Text(out lbl_version, TextRole.Caption, TextAlign.Right);
        page.CutTop(190).Middle(860, 170).Text("SPLASH_title", TextRole.Logo);
        var bottom = page.CutBottom(300);

        // Inset(0) yields a separate area to cut from. Cutting from bottom directly would shrink
        // it for the groups that follow.
        var wait = bottom.Inset(0).CutBottom(96).Middle(330, 60).AsNode(out goLoading);
        wait.Plate(static (width, height) => new StripPlate(width, height));
        // The plate above took the full strip; the wheel and text get the room inside its edges.
        wait = wait.Inset(16, 8);
        var wheel = wait.CutLeft(44, 12).AsNode("wheel");
        wheel.Icon(icon_loading);
        Clips.WhenShown(wheel.Node, "spin", spinning);
        wait.Text("CONNECT_loading", TextRole.Value);

        // Where no sign-in is possible there is nothing to choose between, so the guest's button
        // is labelled as play.
        Choice(bottom.AsNode(out goLoaded).CutBottom(110), out btn_login_guest, nameof(btn_login_guest),
            LocalSocialNetwork.CanSignIn ? "CONNECT_guest" : "CONNECT_play", out btn_login_fb, nameof(btn_login_fb));
        // Several groups have a button on Enter. This works because ChangeState shows one group at
        // a time.
        bottom.AsNode(out goLoaded_FB).CutBottom(110).Middle(ButtonWidth, ButtonHeight)
            .Button(out btn_fb_logged_in, "CONNECT_continue", PlateColor.Yellow, Key.Enter);

        // No text key is passed, because this text needs the settings folder filled in, which
        // happens below.
        var notice = Message(bottom.AsNode(out goGuestLoginAttention), "CONNECT_guest_title", icon_garage, out var text);
        // The folder's path may contain characters that would be read as markup, so markup is
        // turned off before the text is set.
        text.Markup = false;
        text.SetText(Localization.Localize("CONNECT_guest_text", Settings.Folder));
        Choice(notice, out btn_login_guest_ok, nameof(btn_login_guest_ok), "LBL_ok", out btn_login_guest_fb, nameof(btn_login_guest_fb));

        Message(bottom.AsNode(out goErrorNoNet), "CONNECT_no_net", icon_warning_sign, out _, "CONNECT_no_net_text")
            .Middle(ButtonWidth, ButtonHeight).Button(out btn_retry_nointernet, "CONNECT_retry", PlateColor.Yellow, Key.Enter);
        Message(bottom.AsNode(out goErrorServerIssue), "CONNECT_no_server", icon_warning_sign, out _, "CONNECT_no_server_text")
            .Middle(ButtonWidth, ButtonHeight).Button(out btn_retry_noserver, "CONNECT_retry", PlateColor.Yellow, Key.Enter);
        Message(bottom.AsNode(out goNewVersionAvailable), "CONNECT_new_version", icon_upgrade, out _, "CONNECT_new_version_text")
            .Middle(ButtonWidth, ButtonHeight).Button(out btn_new_version, "CONNECT_update", PlateColor.Yellow, Key.Enter);
        // Without a store link the notice still appears, but has no button.
        btn_new_version.Node.SetActive(PlatformData.StoreLink != "");
    }

    /// <summary>A panel with a title and a text. Returns the room for its buttons.</summary>
    private static Area Message(Area area, string title, VQSpriteData.eVQSprite icon, out Label text, string key = "")
    {
        var panel = area.Middle(800, area.Height).Panel(title, PlateColor.Red);
        // The button strip and the icon are cut off first, so the text gets just the room they
        // leave.
        var buttons = panel.CutBottom(ButtonHeight, 10);
        panel.CutLeft(76).Icon(icon);
        text = panel.Text(key, TextRole.Body, TextAlign.Left);
        return buttons;
    }

    /// <summary>The guest's button, and beside it that of the social network where there is one.</summary>
    private static void Choice(Area area, out Button guest, string guestName, string key, out Button social, string socialName)
    {
        // Room for two buttons of 330 and the gap between them, so that each keeps its full width.
        var pair = area.Middle(2 * ButtonWidth + Area.Gap, ButtonHeight).Columns(2);
        pair[0].Button(out social, "CONNECT_sign_in", PlateColor.Blue, icon_facebook, socialName);
        // The button is created even where it stays hidden, because Wire attaches a handler to it
        // in any case. The guest's button then moves from the right half to the middle.
        social.Node.SetActive(LocalSocialNetwork.CanSignIn);
        (LocalSocialNetwork.CanSignIn ? pair[1] : area.Middle(ButtonWidth, ButtonHeight))
            .Button(out guest, key, PlateColor.Yellow, Key.Enter, guestName);
    }
}
