/*
 * Lays out the popup's panel and keeps a template for each kind of row. The panel's height follows
 * from the number of rows in goObjects at the time Layout runs. A template's Make builds a row
 * under goParent at rowWidth, and AddObject then moves it to its place in the list. The labels and
 * the icon made here stay without content until Refresh fills them.
 */
using System.Runtime.CompilerServices;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_NotEnoughPopup
{
    /// <summary>
    /// A row is 55 - 5 = 50 high, which leaves a gap of 5 to the next one.
    /// </summary>
    private const float PanelWidth = 780, HeightWithoutRows = 256, RowHeight = RowDistance - 5;

    private static readonly RowTemplate<GUI_NotEnoughStore> pGoStoreGold = new(iap_gold_3, "NOTENOUGH_store"),
        pGoStoreCoins = new(iap_cash_3, "NOTENOUGH_store");
    private static readonly RowTemplate<GUI_NotEnoughVideo> pGoVideoGold = new(icon_video_big, "NOTENOUGH_video"),
        pGoVideoCoins = new(icon_video_big, "NOTENOUGH_video");
    private static readonly RowTemplate<GUI_NotEnoughGameMode> pGoTurret = new(icon_turret_badge, "NOTENOUGH_turret"),
        pGoChallenge = new(icon_Challenge_badge, "NOTENOUGH_challenge"), pGoScavenge = new(icon_Scavenge_badge, "NOTENOUGH_scavenge");
    private static readonly RowTemplate<GUI_NotEnoughChest> pGoStoreChest = new(mysterybox_basic, "NOTENOUGH_loot_box");
    private static readonly RowTemplate<GUI_NotEnoughSpecialOffer> pGoSpecialOffer = new(mysterybox_gold, "NOTENOUGH_special_offer");
    private static readonly RowTemplate<GUI_NotEnoughForge> pGoForge = new(icon_forge, "NOTENOUGH_forge");
    private static readonly RowTemplate<GUI_NotEnoughStory> pGoStory = new(icon_story_badge, "NOTENOUGH_story");
    private static readonly RowTemplate<GUI_NotEnoughBounty> pGoBounty = new(icon_skull_1, "NOTENOUGH_bounty");

    private Button btnClose = null!;
    private Label lblNeedCount = null!, lblNeedName = null!;
    private VQSprite vqNeededIcon = null!;
    private Quad background = null!;
    private Node goParent = null!;
    private float rowWidth;

    /// <summary>Makes the rows of one kind, with their icon and title. They are named after the field that holds it.</summary>
    private sealed class RowTemplate<T>(VQSpriteData.eVQSprite icon, string title, [CallerMemberName] string name = "")
        where T : GUI_NotEnoughPopupItem, new()
    {
        /// <summary>
        /// Place runs while the row is being built, so its button, icon and labels exist before the
        /// caller's Init writes to them. Make itself does not call Init.
        /// </summary>
        public T Make(Node parent, float width, Key shortcut)
        {
            var row = new T();
            Templates.Build(name, parent, node => node.Add(row).Place(Area.Around(node, width, RowHeight), icon, title, shortcut));
            return row;
        }
    }

    protected override void Layout(Area screen)
    {
        // Three rows give 256 + 3 * 55 = 421, and a full popup of five gives 531.
        float height = HeightWithoutRows + goObjects.Count * RowDistance;
        var panel = Popup(screen, PanelWidth, height, "NOTENOUGH_title", PlateColor.Red);
        CloseButton(out btnClose);

        var need = panel.CutTop(140, 12).Middle(520, 140, x: 90);
        need.CutLeft(170, 24).PrizeCard(out background).Inset(8).Icon(out vqNeededIcon);
        need.CutTop(30, 0).Text("NOTENOUGH_need", TextRole.Body.Soft, TextAlign.Left);
        need.CutBottom(36, 0).Text(out lblNeedName, TextRole.Name, TextAlign.Left);
        // The count gets the height that the two cuts leave, 140 - 30 - 36 = 74, so it has to come
        // after them.
        need.Text(out lblNeedCount, TextRole.Score.Gold.Leaning, TextAlign.Left);

        rowWidth = panel.Width;
        // Only the first row's height is cut off here. The others hang below this node, each 55
        // further down.
        panel.CutTop(RowHeight).AsNode(out goParent);
    }
}
