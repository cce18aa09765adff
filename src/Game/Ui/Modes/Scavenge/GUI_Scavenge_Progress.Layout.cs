/*
 * Builds the expedition screen: the snapshot, the facts and the buttons at the left, the diary in
 * the room that remains. Layout passes areas to PlaceButtons and PlaceDiary, and the fields filled
 * here are what Show, Refresh, ShowTime and InitDiary write to later. A cut takes its strip from
 * the room still left, so the order of the cuts decides the arrangement.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Scavenge_Progress
{
    /// <summary>The tutorial points at these.</summary>
    public Button btnClose = null!;
    public Node goSpeedUpGold = null!, goCollect = null!;

    private Button btnSpeedUpGold = null!, btnSpeedUpVideo = null!, btnCollect = null!;
    /// <summary>
    /// Both cover the same row of buttons; Refresh shows the first while time is left and otherwise
    /// the second.
    /// </summary>
    private Node goInprogress = null!, goFinished = null!;
    private Label lblNavigation = null!, lbl_name = null!, lbl_chance = null!, lbl_chance_detail = null!, lbl_duration = null!;
    private Label lbl_timer_gold_price = null!, lblSpeedUpVideoTime = null!;
    private Snapshot snapshot = null!;
    /// <summary>
    /// Shows the share of the time that has passed: with 600 of 2400 seconds left it is filled to
    /// 0.75.
    /// </summary>
    private Gauge way = null!;
    private DataList<GUI_Scavenge_DiaryItem> scrollList = null!;

    /// <summary>A hidden row as wide as the real ones: it finds out how many lines a text takes.</summary>
    private GUI_Scavenge_DiaryItem pDiaryItem = null!;

    protected override void Layout(Area screen)
    {
        screen.RoadMap(2, 0.4f);
        var menu = FullScreen(screen);
        Header(menu, "", out btnClose, menu.Width);
        // The header gets an empty title because the place is known only in Show, which writes the
        // text through this label.
        lblNavigation = TitleLabel;

        // Takes 42% of the width within limits: a menu 1000 wide gives 470 instead of 420, one
        // 1200 wide gives 504, and one 1600 wide gives 600 instead of 672.
        var left = menu.CutLeft(Math.Clamp(menu.Width * 0.42f, 470, 600), 22);
        PlaceButtons(left.CutBottom(92, 12));
        var facts = left.CutBottom(108, 14).Tile().Inset(2, -6);
        var chance = facts.CutRight(170);
        chance.CutBottom(26, 0).Text(out lbl_chance_detail, TextRole.Note, TextAlign.Right);
        chance.CutTop(26, 0).Text("EXPEDITION_chance", TextRole.Note, TextAlign.Right);
        chance.Text(out lbl_chance, TextRole.Value.Gold, TextAlign.Right);
        facts.CutBottom(20, 4).Bar(out way, PlateColor.Yellow);
        lbl_duration = facts.IconText(icon_timer, "", TextRole.LargeValue, TextAlign.Left, iconSize: 42);
        left.Inset(4).Put(out snapshot);
        PlaceDiary(menu.Inset(4));
    }

    private void PlaceButtons(Area row)
    {
        var buttons = row.AsNode(out goInprogress).Columns(2, 12);
        var video = buttons[0].ButtonFace(out btnSpeedUpVideo, PlateColor.Violet, Key.V);
        video.CutLeft(52, 6).Icon(icon_video_big);
        video.Text(out lblSpeedUpVideoTime, TextRole.Value);
        var gold = buttons[1].AsNode(out goSpeedUpGold).ButtonFace(out btnSpeedUpGold, PlateColor.Green);
        gold.CutTop(30, 2).Text("EXPEDITION_finish_now", TextRole.SmallValue);
        lbl_timer_gold_price = gold.Well(6, 2).IconText(gold_small, "", TextRole.Value.Gold, iconSize: 34);
        row.AsNode(out goFinished).AsNode(out goCollect).Button(out btnCollect, "EXPEDITION_collect", PlateColor.Yellow, Key.Enter);
    }

    private void PlaceDiary(Area page)
    {
        const float ListPadding = 8, LongestRow = 5 * GUI_Scavenge_DiaryItem.LineHeight;
        page.Plate(static (width, height) => new StainedPlate(width, height, IsDiary: true));
        page = page.Inset(18, 14);
        var head = page.CutTop(50, 6).Inset(14, 0);
        head.CutLeft(130).Text("EXPEDITION_diary", TextRole.Heading.OnYellow, TextAlign.Left);
        head.Text(out lbl_name, GUI_Scavenge_DiaryItem.RedInk, 28, TextAlign.Right);
        // InitDiary writes an entry into this row to get its height for the list, so a text of
        // three lines counts 96 plus the row gap. If its width differed from that of the listed
        // rows, the texts would wrap differently and the heights would be wrong.
        page.Inset(ListPadding, 0).CutTop(LongestRow).Put(out pDiaryItem).Node.SetActive(false);
        page.ListDown(out scrollList, GUI_Scavenge_DiaryItem.LineHeight, name: "line", signsAside: true).EmptyText = "EXPEDITION_silence";
    }
}
