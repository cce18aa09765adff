/*
 * Drives scroll lists with pointer and wheel input and checks where their contents end up.
 * MakeList builds a bare list for the tests of dragging, coasting and snapping, and the Board and
 * Shelf screens show the data lists with their rows, strips and grids. Positions are in interface
 * units, of which 768 make up the 720 pixels of the window's height, so a drag of 75 pixels moves
 * a list by 80. Input goes through the frame loop, so a new list needs one frame before it can be
 * used.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Lists follow the finger, coast, and come to rest.</summary>
public sealed class ListTests : ScreenFixture
{
    private static readonly Vector2 middle = new(640, 360);

    /// <summary>
    /// The tap box sits on the list's own node and sets the area in which a press takes hold. A
    /// smaller z puts the list closer to the viewer, which decides between lists that overlap.
    /// </summary>
    private static GUI_ScrollList_Simple MakeList(GUI_ScrollList_Simple.eType type, float size = 400, float z = -200)
    {
        var node = new Node("list") { Position = new Vector3(0, 0, z) };
        node.Add(new TapBox(size, size));
        var list = node.Add(new GUI_ScrollList_Simple { type = type, minContainerPos = -1000, maxContainerPos = 1000 });
        list.container = new Node("container", node);
        Frames(1);
        return list;
    }

    [Fact]
    public void A_list_follows_the_pointer_and_coasts_for_half_a_second()
    {
        var list = MakeList(GUI_ScrollList_Simple.eType.horizontal);
        Press(middle);
        Move(middle + new Vector2(-50, 0));
        Move(middle + new Vector2(-75, 0));
        // 720 pixels are 768 units.
        Assert.Equal(-80, list.container!.LocalPosition.X, 0.01f);
        Release(middle + new Vector2(-100, 0));
        // 500 units a second that fall evenly to nothing in half a second make 500 x 0.5 / 2 = 125
        // units, the middle of the range below.
        Wait(1);
        // 25 pixels a frame are cut to 10; 10 x 50 units a second, falling by 20 a second.
        Assert.InRange(list.container.LocalPosition.X, -80 - 130, -80 - 115);
        list.isScrollingEnabled = false;
        // The position of about -205 is now outside the limits, but a list whose scrolling is
        // disabled must not be pulled back to -500.
        list.maxContainerPos = -500;
        Frames(1);
        Assert.InRange(list.container.LocalPosition.X, -210, -195);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(120)]
    public void A_list_coasts_equally_far_at_every_frame_rate(int rate)
    {
        var list = MakeList(GUI_ScrollList_Simple.eType.horizontal);
        Press(middle);
        // A quarter of a second of dragging at 360 pixels a second, whatever the rate: 12 pixels a
        // frame at 30 frames, 3 at 120.
        for (int i = 1; i <= rate / 4; i++)
        {
            Input.Post(new InputEvent(InputKind.PointerMoved, 0, middle - new Vector2(360f * i / rate, 0)));
            GameLoop.Frame(1f / rate);
        }
        Release(middle - new Vector2(90, 0));
        float start = list.container!.LocalPosition.X;
        // As many frames as the rate make one second, longer than the list coasts. 300 units a
        // second falling to nothing in 0.3 seconds give 300 x 0.3 / 2 = 45 units.
        for (int i = 0; i < rate; i++) GameLoop.Frame(1f / rate);
        // 6 pixels in a sixtieth of a second: 300 units a second, falling to nothing in 0.3 seconds.
        Assert.InRange(start - list.container.LocalPosition.X, 35, 50);
    }

    [Fact]
    public void An_entry_under_the_spotlight_comes_into_view_and_cannot_be_dragged_away()
    {
        var list = MakeList(GUI_ScrollList_Simple.eType.horizontal);
        var entry = new Node("entry", list.container) { LocalPosition = new Vector3(700, 0, 0) }.Add<GUI_HighlightObject>();
        // The order matters: the lit round brings the entry from 700 to the middle and holds it
        // there, and the unlit round then drags it 80 units away from that place.
        foreach (bool isLit in (bool[])[true, false])
        {
            entry.Highlight(isLit, -100);
            Press(middle);
            Move(middle + new Vector2(75, 0));
            Assert.Equal(isLit ? 0 : 80, entry.Node.Position.X, 0.01f);
            Release(middle + new Vector2(75, 0));
        }
    }

    [Fact]
    public void The_nearest_of_the_snap_points_comes_to_the_middle()
    {
        var list = MakeList(GUI_ScrollList_Simple.eType.horizontal);
        list.snapToObjects =
            [.. new[] { -260, 40, 340 }.Select(x => new Node("point", list.container) { LocalPosition = new Vector3(x, 0, 0) })];
        // Press and release without a move are enough to make the list look for its snap point. 40
        // is closer to the middle than -260 and 340, so index 1 wins.
        Press(middle);
        Release(middle);
        Wait(2);
        Assert.Equal(1, list.GetSnappedObjectIndex());
        Assert.InRange(list.GetSnappedObject()!.Position.X, -1.5f, 1.5f);
    }

    [Fact]
    public void The_wheel_goes_from_snap_point_to_snap_point()
    {
        var list = MakeList(GUI_ScrollList_Simple.eType.vertical);
        list.snapToObjects =
            [.. Enumerable.Range(0, 5).Select(i => new Node("point", list.container) { LocalPosition = new Vector3(0, -70 * i, 0) })];
        Move(middle);
        // Each step goes on from the one before: from 0 to 1, then 3, then against the end at 4
        // although nine notches were turned, and back to 3.
        foreach (var (notches, expected) in new[] { (-1, 1), (-2, 3), (-9, 4), (1, 3) })
        {
            Input.Post(new InputEvent(InputKind.Wheel, 0, new Vector2(0, notches)));
            Wait(2);
            Assert.Equal(expected, list.GetSnappedObjectIndex());
            Assert.InRange(list.GetSnappedObject()!.Position.Y, -1.5f, 1.5f);
        }
    }

    [Fact]
    public void A_right_click_does_not_take_hold_of_a_list()
    {
        var list = MakeList(GUI_ScrollList_Simple.eType.horizontal);
        // Button 1 is pressed and released before the pointer moves; had the press taken hold of
        // the list, the move would drag it by about 85 units.
        Input.Post(new InputEvent(InputKind.ButtonDown, 1, middle));
        Frames(1);
        Input.Post(new InputEvent(InputKind.ButtonUp, 1, middle));
        Move(middle + new Vector2(80, 0));
        Assert.Equal(0, list.container!.LocalPosition.X);
    }

    [Fact]
    public void Rows_can_be_dragged_from_a_card_of_a_strip_inside_them()
    {
        var board = Open<Board>();
        DataList<Cell> strip = null!;
        // The items are -20 to -1, and the first row alone is built with a strip inside it; the
        // others are plain cells.
        board.rows.Show(Enumerable.Range(-20, 20), static (_, _) => { },
            make: item => item == -20 ? new Cell(row => row.ListAcross(out strip, 150)) : new Cell());
        strip.Show([1], static (_, _) => { });
        var pixel = PixelOf(strip[0].btn.Node);
        Press(pixel);
        // 45 pixels straight down are 48 units. The press began on a card of the strip, but the
        // direction hands the drag to the rows.
        Move(pixel + new Vector2(0, 45));
        Assert.Equal(48, board.rows.Position, 0.01f);
    }

    /// <summary>
    /// The inner list is vertical, the outer one horizontal, and the inner lies in front. The
    /// longer part of the move decides: 60 pixels are 64 units for one list, and the 10 pixels
    /// across must not move the other.
    /// </summary>
    [Theory]
    [InlineData(10, 60, 64, 0)]
    [InlineData(60, 10, 0, 64)]
    public void Of_a_list_in_a_list_the_one_along_the_finger_moves(float x, float y, float movedInner, float movedOuter)
    {
        var outer = MakeList(GUI_ScrollList_Simple.eType.horizontal, 600, -190);
        var inner = MakeList(GUI_ScrollList_Simple.eType.vertical, 300);
        Press(middle);
        Move(middle + new Vector2(x, y));
        Assert.Equal((movedOuter, movedInner),
            (MathF.Round(outer.container!.LocalPosition.X), MathF.Round(inner.container!.LocalPosition.Y)));
        // When the inner list is closed during a drag, the outer one can be dragged again.
        inner.Node.DestroyNow();
        // The flag is static, so a list that is destroyed while it is being dragged has to clear
        // it, or it would go on blocking others.
        Assert.False(GUI_ScrollList_Simple.hasActiveVerticalInstance);
    }

    [Fact]
    public void Rows_can_be_tapped_through_their_list_but_not_beyond_it()
    {
        var board = Open<Board>();
        Tap(board.rows[2].btn.Node);
        // The seventh row lies below the border of the list.
        Tap(board.rows[6].btn.Node);
        Assert.Equal([2], board.tapped);
        // Brings the last row inside the border, so that the same kind of tap that failed outside
        // it now works.
        board.rows.JumpTo(board.rows[199]);
        Frames(1);
        Tap(board.rows[199].btn.Node);
        Assert.Equal([2, 199], board.tapped);
    }

    [Fact]
    public void A_refresh_keeps_the_scroll_position_and_the_widgets_of_what_stays()
    {
        var board = Open<Board>();
        var (kept, dropped) = (board.rows[100], board.rows[0]);
        board.rows.JumpTo(kept);
        float position = board.rows.Position;
        // Without item 0 everything moves up by one: item 100 goes from index 100 to 99 and must
        // keep its widget, because widgets belong to items and not to places. The widget of item 0
        // is destroyed.
        board.Fill(Enumerable.Range(1, 200));
        Frames(1);
        Assert.Equal((position, kept, false), (board.rows.Position, board.rows[99], dropped.IsAlive));

        // A list that has become shorter scrolls to its end, and an empty one shows a text.
        board.Fill([7, 8]);
        Assert.Equal(0, board.rows.Position);
        Assert.DoesNotContain(board.rows.Node.AllBelow<Label>(), SaysEmpty);
        board.Fill([]);
        Assert.Contains(board.rows.Node.AllBelow<Label>(), SaysEmpty);

        static bool SaysEmpty(Label label) => label.Text == Localization.Localize("KIT_empty");
    }

    [Fact]
    public void A_strip_slides_to_its_card_and_its_arrows_say_where_there_is_more()
    {
        var board = Open<Board>();
        Node back = board.cards.Node.FindBelow("arrowBack")!, on = board.cards.Node.FindBelow("arrowOn")!;
        // At the start of the strip there is nothing to go back to, so just the arrow onwards is
        // shown.
        Assert.Equal((false, true), (back.ActiveSelf, on.ActiveSelf));
        Do(board.cards.SlideTo(board.cards[8]));
        Assert.InRange(board.cards[8].Node.Position.X, -1, 1);
        // From card 8 one tap on the arrow reaches the end of the twelve cards, so the arrows
        // change places.
        Tap(on);
        Wait(1);
        Assert.Equal((true, false), (back.ActiveSelf, on.ActiveSelf));
    }

    /// <summary>
    /// At a height of 768 a pixel is one unit. 1024 / 180 is 5.7 and 1792 / 180 is 9.96, and a
    /// column that doesn't fit whole is left out.
    /// </summary>
    [Theory]
    [InlineData(1024, 5)]
    [InlineData(1792, 9)]
    public void A_grid_has_as_many_columns_as_the_window_allows(int width, int columns)
    {
        var grid = Open<Shelf>().grid;
        grid.Show(Enumerable.Range(0, 30), static (_, _) => { });
        Screen.Resize(width, 768);
        Frames(2);
        // Cells at the height of the first cell form the first row, so their number is the number
        // of columns.
        Assert.Equal(columns, grid.Views.Count(cell => cell.Node.Position.Y == grid[0].Node.Position.Y));
    }

    private sealed class Shelf : GUI_Base
    {
        public DataList<Cell> grid = null!;

        protected override void Layout(Area screen) => FullScreen(screen).ListGrid(out grid, 180, 120);
    }

    /// <summary>
    /// Has a list down the middle and a strip of cards at the bottom, both longer than their 600 by
    /// 300 and 600 by 100 units, so there is something to scroll.
    /// </summary>
    private sealed class Board : GUI_Base
    {
        public DataList<Cell> rows = null!, cards = null!;
        public readonly List<int> tapped = [];

        protected override void Layout(Area screen)
        {
            FullScreen(screen);
            screen.Middle(600, 300).ListDown(out rows, 68);
            screen.CutBottom(100).Middle(600, 100).ListAcross(out cards, 158);
        }

        protected override void Wire()
        {
            Fill(Enumerable.Range(0, 200));
            cards.Show(Enumerable.Range(0, 12), static (_, _) => { });
        }

        /// <summary>
        /// Every call binds each row's tap to its present item, so tapped receives items and not
        /// row numbers, also after a refresh.
        /// </summary>
        public void Fill(IEnumerable<int> items) => rows.Show(items, (row, item) => row.btn.Tapped(() => tapped.Add(item)));
    }
}
