/*
 * Lays out the profile screen: tools in the header, the driver with name and avatar on the left,
 * and the record with a photograph and statistics on the right. The statistics are two tall
 * labels, one of titles and one of values, laid over a row of wells for each title. Texts, avatar
 * and name are filled in later by the refresh methods.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Profile
{
    /// <summary>
    /// The avatar is created at 150 and scaled by 1.5, so it is shown at 225.
    /// </summary>
    private const float AvatarSize = 150, AvatarScale = 1.5f, StatisticsSize = 28, StatisticsPitch = 1.75f;

    private static readonly Func<Node, GUI_Avatar> p_avatar_pic = parent => GUI_Avatar.Create(parent, AvatarSize);

    private Button btn_back = null!, btn_change_name = null!, btn_left = null!, btn_right = null!;
    private Button btn_reset = null!, btn_completeLevel = null!, btn_magic = null!, btn_timeTravel = null!;
    private Label lbl_userID = null!, lbl_avatar_description = null!, lbl_statistics_title = null!, lbl_statistics_value = null!;
    private Label lbl_completeLevel = null!;
    private Node avatar_pic_parent = null!;
    /// <summary>
    /// Null until RefreshAvatar first needs it; the same picture is then used for each new choice.
    /// </summary>
    private GUI_Avatar? avatar_pic;

    /// <summary>Shows the name, and takes the keyboard while it is changed.</summary>
    private TextField tskb = null!;

    protected override void Layout(Area screen)
    {
        var menu = FullScreen(screen);
        var tools = Header(menu, "SETTINGS_profile", out btn_back, titleWidth: 300).Columns(4, 6);
        menu = menu.Middle(1320, menu.Height);
        tools[0].Button(out btn_reset, "PROFILE_debug_reset", PlateColor.Red);
        // The label is kept because RefreshLabels replaces the text with the tier and stage.
        lbl_completeLevel = tools[1].Button(out btn_completeLevel, "LBL_ok", PlateColor.Steel).Label!;
        tools[2].Button(out btn_magic, "PROFILE_debug_magic", PlateColor.Steel);
        tools[3].Button(out btn_timeTravel, "PROFILE_debug_time", PlateColor.Steel);

        var driver = menu.CutLeft(menu.Width * 0.44f).AsNode("driver").Panel("PROFILE_driver", PlateColor.Red);
        // Cut from the bottom upwards: ID, button, name, description. The arrows then take the
        // sides, and the avatar gets the middle that remains.
        driver.CutBottom(24, 4).Text(out lbl_userID, TextRole.Note);
        driver.CutBottom(70, 8).Button(out btn_change_name, "PROFILE_change_name", PlateColor.Yellow, Key.Enter);
        driver.CutBottom(62, 8).Field(out tskb, TextRole.LargeValue.Size, "lbl_name");
        driver.CutBottom(64, 8).Text(out lbl_avatar_description, TextRole.Body);
        driver.CutLeft(70, 0).Middle(70, 84).Button(out btn_left, "", PlateColor.Steel, arrow).Shortcut = Key.Left;
        driver.CutRight(70, 0).Middle(70, 84).Button(out btn_right, "", PlateColor.Steel, arrow).Shortcut = Key.Right;
        // Both buttons use the same arrow picture, turned round for the right one.
        btn_right.Icon!.Node.LocalEuler = new(0, 0, 180);
        driver.AsNode(out avatar_pic_parent);

        var record = menu.AsNode("record").Panel("PROFILE_record");
        record.CutBottom(24, 8).Text("PROFILE_record_note", TextRole.Note);
        // 28 times 1.75 gives 49 for a row, and seven titles make a table 343 high.
        float rowHeight = StatisticsSize * StatisticsPitch;
        var table = record.CutBottom(rowHeight * titles.Length, 10);
        record.Tile().Still(new Still(Road.eID.desert1, StillView.Side, 2) { Car = User.SelectedVehicle, Zombies = 5 });
        // The rows have no gap, since a gap would shift the wells away from the lines of text.
        foreach (var (index, row) in table.Rows(titles.Length, 0).Index()) row.Inset(0, 2).AsNode($"row{index}").Well();
        table = table.InFront("texts").Inset(16, 0);
        table.CutRight(table.Width * 0.42f).Text(out lbl_statistics_value, TextStyles.DisplayGold, StatisticsSize, TextAlign.Right);
        table.Text(out lbl_statistics_title, TextStyles.Quiet, StatisticsSize, TextAlign.Left);
        // The same pitch as the row height keeps each line on its well, and title and value level
        // with each other.
        lbl_statistics_title.LinePitch = lbl_statistics_value.LinePitch = StatisticsPitch;
        lbl_statistics_value.EvenDigits = true;
    }
}
