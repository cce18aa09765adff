/*
 * Builds the revive popup: a countdown clock, a title, the offer cards, the player's gold and a
 * hint. Three cards are laid out at once, with the free one over the same strip as the video and
 * gold ones; Show then fills them with opposite flags, so either the free card or the other two
 * are visible. Layout must run before Wire and Show, which use the buttons and labels it creates.
 * Step drives the clock parts through ShowTime.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Revive
{
    /// <summary>The parts of one offer, which its layout fills.</summary>
    internal sealed class ReviveComp
    {
        private Node go = null!;
        private Label lbl_add_fuel = null!, lbl_add_armor = null!;

        public Button btn = null!;
        public Label lbl_price = null!;

        /// <summary>
        /// Has to run before Fill, which uses the node and labels assigned here.
        /// </summary>
        public void Place(Area card, string name, string key, PlateColor color, VQSpriteData.eVQSprite icon, Key shortcut)
        {
            card = card.AsNode(name).Solid();
            go = card.Node;
            card.Plate(static (width, height) => new TilePlate(width, height));
            var room = card.Inset(20, 18);
            room.CutBottom(72, 20).Button(out btn, key, color, shortcut);
            var price = room.CutBottom(52, 4);
            price.Plate(static (width, height) => new WellPlate(width, height));
            // The gold and free cards start with an empty price, and Show writes the number in.
            // The video card keeps its fixed text, as nothing sets it later.
            lbl_price = price.Inset(8, 5).IconText(icon, icon == gold_big ? "" : "REVIVE_video_price", TextRole.LargeValue.Gold);
            var gains = room.Columns(2, 8);
            Gain(gains[0], fuel, TextStyles.DisplayGold, out lbl_add_fuel);
            Gain(gains[1], armor, TextStyles.DisplayBlue, out lbl_add_armor);

            static void Gain(Area place, VQSpriteData.eVQSprite icon, TextStyle style, out Label label)
            {
                // The icon takes the left half, and the label gets what remains of the place.
                place.CutLeft(place.Width / 2, 4).Icon(icon);
                place.Text(out label, TextRole.LargeValue.As(style), TextAlign.Left);
            }
        }

        /// <summary>
        /// The parameters fuel and armor hide the sprites of the same names that Place uses; here
        /// they are amounts, shown with a plus sign.
        /// </summary>
        public void Fill(bool isOffered, int fuel, int armor)
        {
            go.SetActive(isOffered);
            lbl_add_fuel.SetNumber(fuel, "+");
            lbl_add_armor.SetNumber(armor, "+");
        }
    }

    internal readonly ReviveComp compVideo = new(), compGold = new(), compTut = new();
    private Node btn_bgr = null!;
    private Label lbl_time = null!, lbl_wealth = null!, lbl_hint = null!;
    private AnimationPlayer anim = null!;
    private Gauge pb_revive = null!;
    private Halo psHighlight = null!;

    protected override void Layout(Area screen)
    {
        (isPopup, isHideBackgroundGUI, NeedPopupBG, NeedTopbar) = (true, false, true, false);
        // Placed before the offer, as its backdrop. A tap on it reaches OnBgr through Step and
        // takes one second off the countdown.
        screen.Tappable(out btn_bgr);
        var offer = screen.Middle(720, 620).AsNode("offer");
        // Reuses a player that is already on the node. Play looks the clips up by these two names
        // and waits for their length.
        anim = offer.Node.Get<AnimationPlayer>()
            ?? offer.Node.Add(new AnimationPlayer().Add(ShowClip, Clips.PopUp).Add(HideClip, Clips.PopDown));
        var middle = offer.Body();
        goAnim = middle.Node;
        // The free offer's spotlight text covers this clock, which is stopped during that offer anyway.
        var clock = middle.CutTop(150, 14).Middle(150, 150);
        clock.Halo(out psHighlight);
        clock.Plate(static (width, _) => new DialPlate(width / 2));
        // Fills up as time runs out: with 4.5 of 6 seconds left, ShowTime sets a share of 0.25.
        clock.Dial(out pb_revive, PlateColor.Red);
        clock.Middle(90, 90).Text(out lbl_time, TextRole.Score);
        middle.CutTop(70, 8).Text("REVIVE_title", TextRole.Title);
        var cards = middle.CutTop(280, 10);
        // Shares OnContinueGold with the gold card; its price of 0 means that no gold is ever
        // missing.
        compTut.Place(cards.Middle(350, 280), nameof(compTut), "REVIVE_free", PlateColor.Yellow, gold_big, Key.Enter);
        var offers = cards.Columns(2);
        compVideo.Place(offers[0], nameof(compVideo), "REVIVE_video", PlateColor.Violet, icon_video_big, Key.V);
        compGold.Place(offers[1], nameof(compGold), "REVIVE_gold", PlateColor.Green, gold_big, Key.G);
        // The right-hand column puts the player's gold under the gold offer. ShowWealth leaves it
        // empty for a free revive.
        middle.CutTop(28, 8).Columns(2)[1].Text(out lbl_wealth, TextRole.Body);
        // Takes the height left over: the strips above use 150, 70, 280 and 28 of the 620, plus
        // their gaps.
        middle.Text(out lbl_hint, TextRole.Note);
    }
}
