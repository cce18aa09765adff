/*
 * Builds the window of the quests: a strip of three tabs with counters, the scrolling list on a
 * pinboard and, if the screen is wide enough, a summary sheet to its left. InitQuests fills the
 * list and Summarize the sheet whenever a tab is chosen. Tabs, counters, photographs and the pages
 * array are matched by index alone, so they must keep the same order and length.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Quests
{
    /// <summary>A row's button must lie 380 right of its middle, where the tutorial's frame is.</summary>
    private const float ListWidth = 976;

    /// <summary>
    /// Together with the list and 80 for the margins, this sets the limit at 976 + 180 + 80 = 1236.
    /// </summary>
    private const float NarrowestPhotos = 180;

    /// <summary>Each tab has a photograph of its own.</summary>
    private static readonly Still[] photos =
    [
        new(Road.eID.desert1, StillView.Front, 4) { Car = eVehicle.musclecar, Zombies = 12 },
        new(Road.eID.urban1, StillView.CloseUp, 9) { Light = StillLight.Dusk, Zombies = 7, Kind = FigureKind.Crusher },
        new(Road.eID.forest1, StillView.Chase, 6) { Light = StillLight.Embers, Car = eVehicle.buggy, Zombies = 14 },
    ];

    private readonly Label[] lbl_available = new Label[3];
    private Button btnClose = null!;
    private Tabs tabs = null!;
    private Node goTimeDaily = null!;
    private Label lbl_time_daily = null!;
    private DataList<GUI_QuestPanel> scrollList = null!;
    private QuestTrail trail = null!;
    private Node emptyNote = null!;
    private Label lblEmpty = null!;
    /// <summary>
    /// The height available to the rows, which Summarize compares with what they need to decide
    /// whether the trail fits below them.
    /// </summary>
    private float listHeight;

    // Only where the window is wide enough.
    private StillPicture? photo;
    /// <summary>
    /// Created together with photo: Summarize tests only photo for null before it uses all three.
    /// </summary>
    private Label? lblDone;
    private Gauge? pbDone;

    protected override void Layout(Area screen)
    {
        bool hasPhotos = screen.Width >= ListWidth + NarrowestPhotos + 80;
        // At a screen width of 1236 the popup is 1196 wide, and it stops growing at 1300. Without
        // the summary it is 1010.
        var panel = Popup(screen, hasPhotos ? Math.Min(1300, screen.Width - 40) : ListWidth + 34, 716, "QUESTS_title", PlateColor.Red);
        CloseButton(out btnClose);
        hideTo = Side.Top;
        panel = panel.Inset(-16, -10);

        // Placed while panel still has its full height, since the offset counts from its center:
        // 34 above the upper edge.
        var clock = panel.At(panel.Width / 2 - 350, panel.Height / 2 + 34, 340, 40).AsNode(out goTimeDaily).Well(12, 3);
        clock.CutRight(110, 8).Text(out lbl_time_daily, TextRole.SmallValue.Gold);
        clock.Text("QUESTS_next_day", TextRole.Body, TextAlign.Right);

        var strip = panel.CutTop(60, 8).Inset(6, 0);
        strip.Tabs(out tabs, [("QUESTS_tab_guide", icon_map), ("QUESTS_tab_daily", icon_daily), ("QUESTS_tab_limited", time_duration)]);
        // Divided into the same number of columns as the tabs, so that counter i lies on tab i.
        foreach (var (i, place) in strip.InFront("counters").Columns(lbl_available.Length, Area.RowGap).Index())
            place.CutLeft(64).Middle(40, 32, y: 3).AsNode($"available{i}").Well(3, 2)
                .Text(out lbl_available[i], TextRole.Caption, name: "count");

        // Added after the strip has been cut off, so the cork starts below the tabs.
        panel.Plate(static (width, height) => new PinboardPlate(width, height));
        var board = panel.Inset(4, 10);
        var list = board.CutRight(ListWidth, 0);
        listHeight = list.Height;
        // The trail overlaps the bottom of the list, which keeps its full height. It is therefore
        // shown only while the rows leave that space free.
        list.Inset(ListShape.Padding + 6, 14).CutBottom(QuestTrail.Height).Put(out trail);
        PlaceEmptyNote(list.Middle(640, 130).AsNode("empty").AsNode(out emptyNote));
        list.ListDown(out scrollList, GUI_QuestPanel.Height);
        // The paper note takes the place of the list's own text.
        scrollList.EmptyText = null;
        if (hasPhotos) PlaceSummary(board.Inset(12, 8));
    }

    /// <summary>In place of the rows. On the bare cork, the sentence would run across scraps of older notes.</summary>
    private void PlaceEmptyNote(Area note)
    {
        note.Paper();
        note.Pin();
        note.Inset(26, 18).Text(out lblEmpty, PaperText.Heading);
    }

    /// <summary>How far the player is with the quests of the tab, on a sheet beside them.</summary>
    private void PlaceSummary(Area board)
    {
        var sheet = board.Middle(260, board.Height).AsNode("summary");
        sheet.Paper();
        sheet.Pin(20 - sheet.Width / 2);
        sheet.Pin(sheet.Width / 2 - 20);
        sheet = sheet.Inset(14, 20);
        // Cut from the bottom up: bar, caption, count. The photograph gets whatever height is
        // left.
        sheet.CutBottom(22, 8).Bar(out pbDone, PlateColor.Green);
        sheet.CutBottom(28, 0).Text("QUESTS_done", PaperText.Caption);
        sheet.CutBottom(64, 4).Text(out lblDone, PaperText.Title with { Size = 62 });
        photo = sheet.Still(null);
        sheet.Plate(static (width, height) => new PhotoEdgePlate(width, height));
    }
}
