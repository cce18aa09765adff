using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Lists follow the finger, coast, and come to rest.</summary>
public sealed class ListTests : ScreenFixture
{
    private static readonly Vector2 middle = new(640, 360);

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
        Wait(1);
        // 25 pixels a frame are cut to 10; 10 x 50 units a second, falling by 20 a second.
        Assert.InRange(list.container.LocalPosition.X, -80 - 130, -80 - 115);
        list.isScrollingEnabled = false;
        list.maxContainerPos = -500;
        Frames(1);
        Assert.InRange(list.container.LocalPosition.X, -210, -195);
    }

    [Fact]
    public void The_nearest_of_the_snap_points_comes_to_the_middle()
    {
        var list = MakeList(GUI_ScrollList_Simple.eType.horizontal);
        list.snapToObjects =
            [.. new[] { -260, 40, 340 }.Select(x => new Node("point", list.container) { LocalPosition = new Vector3(x, 0, 0) })];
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
        Button card = null!;
        board.rows.Clear();
        board.rows.Add(row => row.Cards(out _, 150).Add(cell => cell.Touchable(out card)));
        for (int i = 0; i < 20; i++) board.rows.Add(static _ => { });
        var pixel = PixelOf(card.Node);
        Press(pixel);
        Move(pixel + new Vector2(0, 45));
        Assert.Equal(48, board.rows.List.container!.LocalPosition.Y, 0.01f);
    }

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
        // Closed under the finger, the other is free again.
        inner.Node.DestroyNow();
        Assert.False(GUI_ScrollList_Simple.hasActiveVerticalInstance);
    }

    [Fact]
    public void Rows_can_be_tapped_through_their_list_but_not_beyond_it()
    {
        var board = Open<Board>();
        Assert.Equal((200, 200 * 68 - 8 - 300), (board.rows.Count, board.rows.List.maxContainerPos));
        Tap(board.buttons[2].Node);
        // The sixth row lies below the border of the list.
        Tap(board.buttons[6].Node);
        Assert.Equal([2], board.tapped);
        board.rows.JumpTo(100);
        Frames(1);
        Tap(board.buttons[100].Node);
        Assert.Equal([2, 100], board.tapped);
    }

    [Fact]
    public void A_strip_slides_to_its_card_and_starts_it_when_it_must()
    {
        var board = Open<Board>();
        Do(board.cards.Present(5, mustStart: true), 1);
        Assert.InRange(board.cards[5].Position.X, -1, 1);
        Assert.Equal([5], board.started);
    }

    private sealed class Board : GUI_Base
    {
        public RowList rows = null!;
        public CardStrip cards = null!;
        public readonly List<Button> buttons = [];
        public readonly List<int> tapped = [], started = [];

        protected override void Layout(Area screen)
        {
            FullScreen(screen);
            screen.Middle(600, 300).Rows(out rows, 60);
            screen.CutBottom(100).Middle(600, 100).Cards(out cards, 150);
        }

        protected override void OnCreated()
        {
            base.OnCreated();
            for (int i = 0; i < 200; i++) AddRow(i);
            for (int i = 0; i < 12; i++) AddCard(i);
        }

        private void AddRow(int index) => rows.Add(row =>
        {
            row.Button(out var button, "LBL_ok", PlateColor.Steel);
            buttons.Add(button);
            button.Tapped(() => tapped.Add(index));
        });

        private void AddCard(int index) => cards.Add(card => card.Node.Add(new Card(index, started)));
    }

    private sealed class Card(int index, List<int> started) : Component, IStripCard
    {
        public AnimationPlayer? animUnlock => null;

        public IEnumerator<Wait> OnStart()
        {
            started.Add(index);
            yield break;
        }
    }

    [Fact]
    public void Boards_lay_out_what_is_added_to_them()
    {
        var row = new Node("row")
            .Add(new GUI_ScrollListHorizontal { boardSize = new Vector2(1000, 400), container = new Node("container") });
        for (int i = 0; i < 3; i++) row.Add(new Node("element"), 200);
        Assert.Equal([110, 320, 530], Enumerable.Range(0, 3).Select(i => row.Get(i).LocalPosition.X));
        Assert.Equal((-500, -500), (row.minContainerPos, row.maxContainerPos));

        var column = new Node("column")
            .Add(new GUI_ScrollListVertical { boardSize = new Vector2(400, 800), container = new Node("container") });
        for (int i = 0; i < 3; i++) column.Add(new Node("element"), 100);
        Assert.Equal([-60, -170, -280], Enumerable.Range(0, 3).Select(i => column.Get(i).LocalPosition.Y));
        column.Remove(column.Get(0));
        Assert.Equal((-60, 400), (column.Get(0).LocalPosition.Y, column.minContainerPos));
    }
}
