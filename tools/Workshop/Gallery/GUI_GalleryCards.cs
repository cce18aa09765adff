/*
 * Shows twelve numbered cards in a sideways list, filtered by tabs, with a timer and a sound
 * switch below. Refresh is the one place that fills the list: Show, a change of tab and a tap on a
 * card all go through it, and it reads the chosen tab and the selected number. Once the screen is
 * up, Show slides to one card and plays its unlocking.
 */
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.ScreenFlow;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Workshop;

/// <summary>A menu with tabs over a list of cards in every state, and a timer and a switch below it.</summary>
public sealed class GUI_GalleryCards : GUI_Base
{
    /// <summary>
    /// Limits on the card number, which starts at 0: cards 0 to 2 are owned, 0 to 5 are open and 6
    /// to 11 locked. JustUnlocked has to stay below Unlocked, since its card is shown opening.
    /// </summary>
    private const int Owned = 3, Unlocked = 6, JustUnlocked = 5;

    private DataList<CrateCard> cards = null!;
    private Tabs tabs = null!;
    private TimerBox timer = null!;
    private Toggle sounds = null!;
    private int selected;

    public static IEnumerator<Wait> Open(int selected = 1) => Screens.ShowIE<GUI_GalleryCards>(selected);

    protected override void Layout(Area screen)
    {
        var menu = FullScreen(screen);
        Header(menu, "GALLERY_cards", out var btn_close, titleWidth: 260)
            .Tabs(out tabs, [("GALLERY_all", icon_cards), ("GALLERY_owned", icon_check), ("GALLERY_none", none)]);
        var foot = menu.CutBottom(76).Columns(2);
        foot[0].Put(out timer);
        foot[1].Toggle(out sounds, "GALLERY_sounds", icon_sounds);
        menu.Middle(menu.Width, 340).ListAcross(out cards, pitch: 250);
    }

    protected override void Wire()
    {
        OnCloseAction = Dismiss;
        tabs.Tapped(_ => Refresh());
        sounds.Changed(static isOn => User.IsSoundEnabled = isOn);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        // The number comes from Open as the first value, and 1 is used if none was given.
        selected = Value(values, 0, 1);
        sounds.IsOn = User.IsSoundEnabled;
        tabs[1].Badge.Show(Owned);
        timer.Node.SetActive(true);
        timer.lbl_timer_time.SetText(Util.ToTimeString(600, needDays: true));
        // The f makes this a division of fractions, about 0.67. With whole numbers it would be 0.
        timer.timer_pb.FilledShare = 600 / 900f;
        Refresh();
        // Refresh has just shown this card as open. It is locked again so that PlayUnlock has a
        // lock to open, which is why this must come after Refresh.
        cards[JustUnlocked].card.SetLocked(true);
        yield return Wait.For(base.Show([]));

        // Input is held until this method ends, so no tap can change the tab or the list during
        // the slide and the unlocking.
        using var hold = HoldInput();
        yield return Await(cards.SlideTo(cards[JustUnlocked]));
        yield return Await(cards[JustUnlocked].card.PlayUnlock());
    }

    /// <summary>
    /// The tabs give 12, 3 or no cards, the last to show an empty list.
    /// </summary>
    private void Refresh() => cards.Show(Enumerable.Range(0, tabs.Selected switch { 0 => 12, 1 => Owned, _ => 0 }), (view, number) =>
    {
        view.Refresh(number, number == selected);
        view.card.Touch.Tapped(() =>
        {
            selected = number;
            // Fills all cards again, because the one selected before must lose its mark as well.
            Refresh();
        });
    });

    private sealed class CrateCard : Widget
    {
        public Card card = null!;
        private VQSprite picture = null!;

        protected override void Layout(Area area) => area.Card(out card).Inset(16).Icon(out picture);

        public void Refresh(int number, bool isSelected)
        {
            // Counts on from the first crate picture, so this relies on the enum listing the
            // crates one after another.
            picture.Set(mysterybox_basic_large + number);
            card.lblName.SetText($"CRATE {number + 1}");
            // The remainder keeps the number within eight plate colours: card 9 gets the colour of
            // card 1.
            card.Color = (PlateColor)(number % 8);
            (card.IsSelected, card.IsOwned, card.IsNew) = (isSelected, number < Owned, number == JustUnlocked);
            // Whole division puts three cards in a chapter: card 6 opens in chapter 2, card 11 in
            // chapter 3.
            card.SetLocked(number >= Unlocked, Localization.Localize("GALLERY_opens", number / 3));
        }
    }
}
