/*
 * Builds the store's screen: the header, the tab bar, a note and one content node for each tab.
 * The entries of pages and goSubMenusContent must keep the order of eOpenType, because ShowSubMenu
 * uses one index for both. Layout only creates the tiles and labels; ShowSubMenu and the refresh
 * methods fill them later. PlaceMarker lines up the bar that marks the chosen tab with its button.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Store
{
    public const float TileDistance = 380;

    private const float WidestPacks = 1420;

    private static readonly (string Key, VQSpriteData.eVQSprite Icon)[] pages =
        [("STORE_boxes", mysterybox_gold), ("STORE_cash", cash_big), ("STORE_gold", gold_big)];

    /// <summary>
    /// Takes the box, because the arrangement of the buttons depends on its price and has to be
    /// known before the tile is laid out.
    /// </summary>
    private readonly Func<DMysteryBox, GUI_Store_MysteryBox_Pack> mystery_go_scrollListItem = GUI_Store_MysteryBox_Pack.For;
    private readonly Func<GUI_Store_Bundle_Pack> bundleCar_go_scrollListItem = static () => new() { HasVehicleSlot = true };
    public readonly Func<GUI_Store_Bundle_Pack> bundle_go_scrollListItem = static () => new();

    public Button btn_back = null!;
    public DataList<GUI_Store_MysteryBox_Pack> mysteryScrollList = null!;
    public DataList<GUI_Store_Bundle_Pack> bundleScrollList = null!;

    private Tabs btnSubMenus = null!;
    private Node[] goSubMenusContent = [];
    private Node goSubMenuSelected = null!, goAds = null!;
    private Label lblNavigation = null!, lblVipLevel = null!;
    private Button btn_vip = null!;

    protected override void Layout(Area screen)
    {
        screen.Still(Still.Of(CrateStage.Container));
        var menu = FullScreen(screen);
        // In a narrow window the trader's neon sign begins further left.
        var header = Header(menu, "", out btn_back, titleWidth: Math.Min(280, menu.Width * 0.26f));
        // The header starts with an empty title; ShowSubMenu writes the tab's name into it.
        lblNavigation = TitleLabel;
        lblVipLevel = header.CutRight(190).Button(out btn_vip, "STORE_vip", PlateColor.Violet, icon_vip_badge).Label!;

        var tabs = menu.CutBottom(60, 12);
        tabs.Tabs(out btnSubMenus, pages);
        // A third of the bar less 40, so 260 for a bar of 900. The x of 0 is provisional:
        // PlaceMarker sets it.
        tabs.At(0, 35, tabs.Width / pages.Length - 40, 4).AsNode(out goSubMenuSelected).Color(GUI_2D.colAction);

        menu.At(0, 20 - menu.Height / 2, 640, 36).AsNode(out goAds).Well().Text("STORE_make_believe", TextRole.Body);

        goSubMenusContent =
        [
            menu.ListAcross(out mysteryScrollList, TileDistance).Node,
            Packs(menu, "cash", DVideo.eType.coin, (eIAP.coin_pack_1, iap_cash_1), (eIAP.coin_pack_2, iap_cash_2),
                (eIAP.coin_pack_3, iap_cash_3), (eIAP.coin_pack_4, iap_cash_4)),
            Packs(menu, "gold", DVideo.eType.gold, (eIAP.gold_pack_1, gold_teeth), (eIAP.gold_pack_2, gold_watch),
                (eIAP.gold_pack_3, iap_gold_3), (eIAP.gold_pack_4, iap_gold_4)),
        ];
        mysteryScrollList.EmptyText = "STORE_empty";
        // Not in goSubMenusContent, so no tab switches it; Wire hides it.
        menu.ListAcross(out bundleScrollList, TileDistance);
    }

    /// <summary>The video comes first: it is the one tile that gives something.</summary>
    private static Node Packs(Area menu, string name, DVideo.eType video, params (eIAP Type, VQSpriteData.eVQSprite Picture)[] packs)
    {
        var page = menu.Middle(WidestPacks, 450, y: 26).AsNode(name);
        // One column more than there are packs: four packs give five places, and pack i goes to
        // place i + 1.
        var places = page.Columns(packs.Length + 1, 12);
        places[0].Put<GUI_Store_Video_Pack>(out _, "video").type = video;
        for (int i = 0; i < packs.Length; i++)
        {
            var tile = places[i + 1].Put<GUI_Store_IAP_Pack>(out _, $"pack{i + 1}");
            tile.type = packs[i].Type;
            tile.picture.Set(packs[i].Picture);
        }
        return page.Node;
    }

    private void PlaceMarker()
    {
        // An undefined value has no button to line up with.
        if (!Enum.IsDefined(actualSubMenuIdx)) return;
        var place = goSubMenuSelected.Position;
        goSubMenuSelected.Position = new Vector3(btnSubMenus[(int)actualSubMenuIdx].Button.Node.Position.X, place.Y, place.Z);
    }

    /// <summary>
    /// The buttons may move with the layout, and the marker has to be moved after them.
    /// </summary>
    public override void OnGUILayoutChanged() => PlaceMarker();
}
