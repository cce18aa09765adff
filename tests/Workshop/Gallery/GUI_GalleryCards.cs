/*
 * Shows twelve sample cards in a sliding strip with a button to go back. Layout creates the strip
 * and the button and must come first, as OnCreated wires the button and Show fills the strip
 * through the fields that it sets.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>A strip of cards that slides to the one that was just unlocked.</summary>
public sealed class GUI_GalleryCards : GUI_Base
{
    private CardStrip cards = null!;
    private Button btn_close = null!;

    protected override void Layout(Area screen)
    {
        var area = FullScreen(screen);
        area.CutBottom(64).CutLeft(200, 0).Button(out btn_close, "GALLERY_back", PlateColor.Steel);
        area.Cards(out cards, 240);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        for (int i = 0; i < 12; i++) AddCard(i);
        yield return Wait.For(base.Show(values));
        // The cards exist and the base class has finished showing before the strip presents one.
        // Index 7 is the card labelled CARD 8.
        yield return Wait.For(cards.Present(7));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OnCloseAction = Close;
        btn_close.Tapped(Close);
    }

    private void AddCard(int index) => cards.Add(card =>
    {
        card = card.Inset(0, 30).Touchable(out var touch);
        // The remainder keeps the cast within the first eight colours, so card 9 repeats the
        // colour of card 1.
        card.Plate((width, height) => new TilePlate(width, height, (PlateColor)(index % 8)));
        card = card.Inset(16, 16);
        card.CutBottom(50).Text(out var name, TextStyles.Name, 34);
        card.Icon(VQSpriteData.eVQSprite.mysterybox_basic_large);
        name.Text = $"CARD {index + 1}";
        touch.Tapped(() => cards.SlideTo(index));
    });
}
