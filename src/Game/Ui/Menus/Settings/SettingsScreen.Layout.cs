/*
 * Builds the groups of settings, each in an area passed in by the derived screen, and keeps the
 * created widgets in fields for the rest of the class. Cutting a strip off an area shrinks it, so
 * the order of the cuts decides where things land. Wire attaches handlers to these fields and
 * Refresh fills them with the user's values, so Switches, Controls, Qualities and Languages must
 * have run before Refresh. OutsideLinks may leave its buttons null, and Credits keeps nothing.
 */
using Sorvik.Engine;
using static Sorvik.Game.Language;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

// The groups of settings. Each fills the area that its screen gives it.
public abstract partial class SettingsScreen
{
    private const float ChoiceHeight = 76;

    private static readonly string[] credits = ["made", "code", "libraries", "typeface", "thanks"];

    protected Button btn_back = null!, btn_intro = null!, btn_credits = null!, btn_credits_close = null!;

    /// <summary>Null where there is no social network, or no address to open.</summary>
    protected Button? btn_facebook, btn_support, btn_privacy, btn_tos;

    private Toggle btn_music = null!, btn_sound = null!, btn_noti = null!, btn_goremode = null!;
    private Button btn_control_touch_1 = null!, btn_control_touch_2 = null!, btn_control_tilt = null!;
    private Button btn_tilt_sensitivity_plus = null!, btn_tilt_sensitivity_minus = null!;
    private Label lbl_tilt_sensitivity = null!, lbl_quality_hint = null!;
    private Gauge pb_tilt_sensitivity = null!;
    private Button btn_quality_low = null!, btn_quality_med = null!, btn_quality_high = null!, btn_quality_ultra = null!;
    private Node quality_selection = null!, control_selection = null!, lang_selection = null!;

    /// <summary>One for each language that has texts, and letters on this machine.</summary>
    private (eLanguage, Button?)[] languageButtons = [];

    /// <summary>Whether a game pad was plugged in when the layout last ran.</summary>
    private bool offersTilt;

    /// <summary>
    /// Built anew at each access, so after a new layout it holds the current buttons; a stored
    /// array would keep the ones from the layout before.
    /// </summary>
    private (eQuality, Button?)[] QualityButtons =>
    [
        (eQuality.low, btn_quality_low), (eQuality.medium, btn_quality_med), (eQuality.high, btn_quality_high),
        (eQuality.ultra, btn_quality_ultra),
    ];

    private (eControl, Button?)[] ControlButtons =>
        [(eControl.touch, btn_control_touch_1), (eControl.touch2, btn_control_touch_2), (eControl.tilt, btn_control_tilt)];

    protected void Switches(Area room)
    {
        var rows = room.Rows(4);
        rows[0].Toggle(out btn_music, "SETTINGS_music", icon_music);
        rows[1].Toggle(out btn_sound, "SETTINGS_sounds", icon_sounds);
        rows[2].Toggle(out btn_noti, "SETTINGS_reminders", icon_notifications);
        rows[3].Toggle(out btn_goremode, "SETTINGS_gore", icon_gore);
    }

    /// <summary>
    /// Builds the tilt widgets even when tilt is not offered and only hides them, because Wire and
    /// Refresh use them without a null check.
    /// </summary>
    protected void Controls(Area room)
    {
        // Step compares this with the live value and lays the screen out again when they differ.
        offersTilt = Input.CanTilt;
        room.CutTop(56, 4).Text("SETTINGS_keys_steer", TextRole.Body);
        var foot = room.CutBottom(60, 8);
        if (!offersTilt) foot.Text("SETTINGS_pad_hint", TextRole.Note);
        // Shares the bottom strip with the pad hint; only one of the two shows.
        var sensitivity = foot.AsNode("sensitivity");
        sensitivity.Node.SetActive(offersTilt);
        sensitivity.CutLeft(220).Text("SETTINGS_sensitivity", TextRole.SmallValue, TextAlign.Left);
        sensitivity.CutRight(70).Text(out lbl_tilt_sensitivity, TextRole.Value.Gold);
        // The value already took the right end, so from left to right the row reads caption,
        // minus, bar, plus, value. The bar comes last because it fills whatever width is left.
        sensitivity.CutLeft(70).Button(out btn_tilt_sensitivity_minus, "SETTINGS_minus", PlateColor.Steel);
        sensitivity.CutRight(70).Button(out btn_tilt_sensitivity_plus, "SETTINGS_plus", PlateColor.Steel);
        sensitivity.Middle(sensitivity.Width, 26).Bar(out pb_tilt_sensitivity, PlateColor.Yellow, fields: 10);

        var places = room.Columns(offersTilt ? 3 : 2);
        Choice(places[0], controltype_touch_twoside, "SETTINGS_halves_note")
            .Button(out btn_control_touch_1, "SETTINGS_halves", PlateColor.Steel);
        var last = Choice(places[1], controltype_touch_oneside, "SETTINGS_buttons_note");
        last.Button(out btn_control_touch_2, "SETTINGS_buttons", PlateColor.Steel);
        // Without tilt there are two columns, and `last` stays the button room of the second. The
        // hidden tilt button then lies on the place of the second touch button, and the marker is
        // built there too.
        if (offersTilt) last = Choice(places[2], controltype_tilt, "SETTINGS_tilt_note");
        last.Button(out btn_control_tilt, "LESSON_tilt", PlateColor.Steel).Node.SetActive(offersTilt);
        Tick(last.AsNode(out control_selection));
    }

    protected void Qualities(Area room)
    {
        room.CutBottom(40, 8).Text(out lbl_quality_hint, TextRole.Note);
        var places = room.Columns(4, 12);
        Choice(places[0], quality_low, "SETTINGS_low_note").Button(out btn_quality_low, "SETTINGS_low", PlateColor.Steel);
        Choice(places[1], quality_med, "SETTINGS_medium_note").Button(out btn_quality_med, "SETTINGS_medium", PlateColor.Steel);
        Choice(places[2], quality_high, "SETTINGS_high_note").Button(out btn_quality_high, "SETTINGS_high", PlateColor.Steel);
        var last = Choice(places[3], quality_ultra, "SETTINGS_ultra_note");
        last.Button(out btn_quality_ultra, "SETTINGS_ultra", PlateColor.Steel);
        Tick(last.AsNode(out quality_selection));
    }

    /// <summary>
    /// Lists the enabled languages in a grid, filled row by row. Without a Localization instance
    /// none counts as enabled, and languageButtons ends up empty.
    /// </summary>
    protected void Languages(Area room)
    {
        var offered = All.Where(static language => Localization.Instance?.GetLanguage(language.Id).Enabled == true).ToList();
        // Up to 10 languages get 2 columns of 5. Beyond that there are 3 columns and the row count
        // is rounded up: 11 give (11 + 2) / 3 = 4 rows, which is 12 places.
        var (columns, rows) = offered.Count <= 10 ? (2, 5) : (3, (offered.Count + 2) / 3);
        Area[] places = [.. room.Rows(rows).SelectMany(row => row.Columns(columns))];
        // The grid has at least 10 places, so the first exists even when no language is offered.
        // Mark moves the marker from here to the current language.
        Tick(places[0].AsNode(out lang_selection));
        // Zip stops at the last language, so surplus places stay empty. The spread runs the query
        // at once, which creates each button a single time.
        languageButtons = [.. offered.Zip(places, static (language, place) => (language.Id,
            (Button?)place.Button(out _, $"SETTINGS_in_{language.FileName}", PlateColor.Steel, none, language.Button)))];
    }

    protected static void Credits(Area room)
    {
        room.CutLeft(room.Width * 0.36f, 24).Tile().Still(
            new Still(Road.eID.desert1, StillView.CloseUp, 4) { Zombies = 6, Light = StillLight.Dusk });
        room.CutTop(70, 4).Text("SPLASH_title", TextRole.Title, TextAlign.Left);
        foreach (var (row, line) in room.Rows(credits.Length, 4).Zip(credits)) row.Text($"CREDITS_{line}", TextRole.Body, TextAlign.Left);
    }

    /// <summary>The row of sign-in, support and legal buttons. Each is left out unless it is configured.</summary>
    protected void OutsideLinks(Area room)
    {
        // The order here must match the indices used below, which is also the order on screen from
        // left to right.
        bool[] offered =
        [
            LocalSocialNetwork.CanSignIn, PlatformData.SupportMail != "", PlatformData.PrivacyPolicy != "",
            PlatformData.TermsOfService != "",
        ];
        // Leaves before the cut, so that the room keeps its full height when there is nothing to
        // show.
        if (!offered.Contains(true)) return;
        // One column per offered button, so that the row has no gaps. With only support and terms
        // configured there are two columns, and terms takes the second.
        var places = new Queue<Area>(room.CutBottom(60, 12).Columns(offered.Count(isOffered => isOffered), 12));
        if (offered[0]) SignInButton(places.Dequeue());
        if (offered[1]) places.Dequeue().Button(out btn_support, "SETTINGS_support", PlateColor.Steel);
        if (offered[2]) places.Dequeue().Button(out btn_privacy, "SETTINGS_privacy", PlateColor.Steel);
        if (offered[3]) places.Dequeue().Button(out btn_tos, "SETTINGS_terms", PlateColor.Steel);
    }

    protected virtual void SignInButton(Area place) => place.Button(out btn_facebook, "SETTINGS_sign_in", PlateColor.Blue);

    /// <summary>A picture and a note on one choice. Returns the room for its button.</summary>
    private static Area Choice(Area place, VQSpriteData.eVQSprite picture, string note)
    {
        // Cut first, so that buttons in places of equal size line up whatever the card above them
        // holds.
        var button = place.CutBottom(ChoiceHeight, 8);
        var card = place.AsNode(note).Well(10, 10);
        card.CutBottom(card.Height * 0.45f, 4).Text(note, TextRole.Body);
        // Height is read after the note was cut off, so the icon is a square as high as what
        // remains.
        card.Middle(card.Height, card.Height).Icon(picture);
        return button;
    }

    /// <summary>
    /// Offsets count from the center of the marker, which puts the tick near its upper right
    /// corner: at (90, 34) for a marker of 200 by 76.
    /// </summary>
    private static void Tick(Area marker) => marker.At(marker.Width / 2 - 10, marker.Height / 2 - 4, 44, 44).Icon(icon_check);
}
