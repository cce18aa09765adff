using System.Numerics;
using System.Runtime.CompilerServices;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

// The frame of both screens: the back button at the top left, a card at the right, a band of upgrades, and the tiles at the bottom.
public abstract partial class WorkshopScreen
{
    internal const float ListY = -331, ListHeight = 106, BandY = -218, BandHeight = 108, CardWidth = 330, CardTop = 218, CardBottom = -156;
    private protected const float Edge = Area.Margin;

    public Button btn_back = null!, btnShowCarStats = null!;
    public GUI_BuyButton btnEvolve = null!;
    public GUI_ScrollList_Simple scrollList = null!;
    public Node go_carStats = null!, goEvolveLocked = null!;
    private protected Node[] go_hideForCarStats = [];
    private protected StatRow[] go_stats = [];
    private protected TimerBox go_timer = null!;
    private protected Label lbl_unlockInfo = null!, lblLevel1 = null!;
    private Node scrollListSelection = null!, goTopLevel = null!;

    /// <summary>From the middle of one tile to that of the next.</summary>
    private protected abstract float TilePitch { get; }

    /// <summary>A full screen that lets the workshop show through.</summary>
    private protected void StandInWorkshop(Area screen)
    {
        FullScreen(screen.Inset(0));
        (NeedFullScreenBG, Enable3DCamera) = (false, true);
    }

    /// <summary>A rectangle between two heights of the window, for an area whose object stands in the window's middle.</summary>
    internal static Area Between(Area screen, float bottom, float top) =>
        screen.At(0, (top + bottom) / 2 - screen.Center.Y, screen.Width - 2 * Edge, top - bottom);

    private protected static Area Band(Area screen) => Between(screen, BandY - BandHeight / 2, BandY + BandHeight / 2);

    /// <summary>The back button, and the button for the stats over the card. Returns the place beside that one.</summary>
    private protected Area PlaceCorners(Area screen)
    {
        const float TokenStrips = 200, Tool = 62;
        var row = BackButton(BelowTopBar(screen.Inset(0)), out btn_back);
        row.CutRight(TokenStrips, 2);
        row.CutRight(Tool, 2).Button(out btnShowCarStats, "", PlateColor.Steel, icon_info);
        return row.CutRight(Tool);
    }

    /// <summary>Returns the card's header, and the room under it.</summary>
    private protected (Area Header, Area Body) PlaceCard(Area screen)
    {
        const float header = 50;
        var card = Between(screen, CardBottom, CardTop).CutRight(CardWidth).AsNode("card").Solid();
        card.Plate(static (width, height) => new PanelPlate(width, height, PlateColor.Red, header) { Patch = false });
        var field = card.Inset(PanelPlate.Frame);
        var title = field.CutTop(header, 0).Inset(10, 5);
        title.CutRight(76, 6).Text(out lblLevel1, TextRole.Caption.Gold, TextAlign.Right);
        return (title, field.Inset(10, 8));
    }

    private protected void PlaceStats(Area area, params (VQSpriteData.eVQSprite Icon, string Key)[] rows)
    {
        var panel = area.InFront(nameof(go_carStats)).Solid();
        go_carStats = panel.Node;
        go_stats = [.. panel.Rows(rows.Length, 2).Zip(rows, static (strip, row) => new StatRow(strip, row.Icon, row.Key))];
    }

    private protected void PlaceList(Area screen)
    {
        var strip = screen.At(0, ListY - screen.Center.Y, screen.Width, ListHeight);
        strip.List(out scrollList, GUI_ScrollList_Simple.eType.horizontal);
        var view = strip.Within(scrollList.Node);
        view.At(0, -6, view.Width + 30, view.Height + 12).Behind("steel", 0.9f)
            .Plate(static (width, height) => new NamePlate(width, height, PlateColor.Steel));
        // The tiles' places count from the left border of the window.
        scrollList.container!.SetParent(view.At(-view.Width / 2, 0, 0, 0).AsNode("origin").Node, keepWorldPose: false);
        scrollListSelection ??= Marker(scrollList.container);
    }

    private Node Marker(Node container)
    {
        var marker = new Node(nameof(scrollListSelection), container) { LocalPosition = new Vector3(TilePitch / 2, 0, 0.05f) };
        marker.Add(new Quad(Image.Of(new GlowPlate()), new Vector2(TilePitch - 10, ListHeight - 10)) { Border = GlowPlate.Corner });
        return marker;
    }

    /// <summary>An upgrade in the band. Returns the room for its figure and, below that, for its level.</summary>
    private protected static (Area Figure, Area Level) PlaceUpgrade(Area area, VQSpriteData.eVQSprite icon, out VQSprite sprite,
        out GUI_BuyButton button, [CallerArgumentExpression(nameof(button))] string name = "")
    {
        var room = area.AsNode(name + "_row").Solid();
        room.Plate(static (width, height) => new TilePlate(width, height));
        room = room.Inset(12, 11);
        var side = room.CutRight(Math.Min(176, room.Width * 0.54f), 6);
        // The MAX mark lies under the button, and shows when the button is hidden.
        side.IconText(icon_check, "GARAGE_maxed", TextRole.Value.Green, iconSize: 34);
        side.BuyButton(out button, PlateColor.Green, name);
        var level = room.CutBottom(28, 2);
        room.CutLeft(Math.Min(54, room.Width * 0.36f), 4).Icon(out sprite, icon);
        return (room, level);
    }

    private protected static List<VQSprite> PlacePips(Area area) =>
        [.. area.Columns(WeaponDatas.UPGRADE_PER_LEVEL, 0).Select(static cell => cell.Icon(upgrade_level_empty))];

    /// <summary>A sign on an upgrade button that the chosen stage asks for more of this.</summary>
    private protected static Node PlaceWarning(Area area, GUI_BuyButton button)
    {
        var size = button.Node.Get<TapBox>()!.Size;
        var sign = area.Within(button.Node).At(0, 0, 0, 0).AsNode("buttonHighlight");
        sign.At(44 - size.X / 2, size.Y / 2 + 14, 104, 30).Tape(out _, "GARAGE_needed", PlateColor.Red, "tape");
        return sign.Node;
    }

    private protected void PlaceEvolve(Area area)
    {
        var button = area.Inset(0, 4);
        // The tag with the tokens stands on the button's upper edge.
        button.CutTop(10, 0);
        button.BuyButton(out btnEvolve, PlateColor.Yellow);
        // So does the lock: on a narrow button the title begins right under it.
        button.At(10 - button.Width / 2, button.Height / 2 + 10, 40, 40).AsNode(out goEvolveLocked).Icon(icon_lock);
        button.AsNode(out goTopLevel).Tile().Inset(-6).IconText(star_gold, "GARAGE_top_level", TextRole.Caption.Gold, iconSize: 32);
    }

    /// <summary>The lock lies over the buy button and takes its taps: buying itself doesn't ask whether the thing is unlocked.</summary>
    private protected Node PlaceLock(Area area, string name)
    {
        var cover = area.InFront(name).Solid();
        cover.Plate(static (width, height) => new HazardPlate(width, height));
        var room = cover.Inset(10).Well(8, 4);
        room.CutLeft(56, 6).Icon(icon_lock);
        room.CutTop(28, 0).Text("GARAGE_opens", TextRole.Note, TextAlign.Left);
        room.Text(out lbl_unlockInfo, TextRole.Value, TextAlign.Left);
        return cover.Node;
    }

    /// <summary>The panel that says what comes before evolving. Returns the room for a picture.</summary>
    private protected static Area PlaceEvolveHint(Area screen, string key, out Node popup, out Node backdrop, out Node moving,
        out Button close,
        [CallerArgumentExpression(nameof(close))] string name = "")
    {
        var whole = screen.InFront("evolve hint", 2);
        popup = whole.Node;
        backdrop = whole.Sheet(Color.Black.WithAlpha(0.6f), "backdrop").Node;
        var panel = whole.Middle(680, 380).InFront("panel").Solid();
        moving = panel.Node;
        var room = panel.Panel("GARAGE_not_yet", PlateColor.Red);
        room.CutBottom(72).Middle(260, 72).Button(out close, "LBL_ok", PlateColor.Yellow, Key.Enter, name);
        var picture = room.CutLeft(260);
        room.Text(key, TextRole.Message, TextAlign.Left);
        return picture;
    }
}
