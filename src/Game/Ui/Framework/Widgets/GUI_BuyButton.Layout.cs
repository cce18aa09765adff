/*
 * Builds the face of a price button and holds the parts that Refresh fills later. Place must run
 * first, since it sets the button, the title and the price groups, which the other methods use
 * without a null check. The coin, gold and token groups lie over one another in the same well, so
 * Refresh has to leave just one of them active; the token tag has its own place on the corner.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_BuyButton
{
    /// <summary>One currency: what is shown of it.</summary>
    private sealed record PriceGroup(Node Node, VQSprite Icon, Label Label, Node NotEnough, TextStyle Style)
    {
        public void Show(string text, bool canPay, Color ok, bool isFree)
        {
            Icon.Node.SetActive(!isFree);
            Label.Style = canPay ? Style : TextStyles.DisplayRed;
            Label.Color = canPay ? ok : GUI_2D.colError;
            Label.SetText(text);
            NotEnough.SetActive(!canPay);
        }
    }

    /// <summary>The button itself.</summary>
    public Button btn = null!;

    private Label lbl_title = null!;
    private PriceGroup go_Coin = null!, go_Gold = null!, go_Token = null!;

    /// <summary>Hangs on the corner when tokens are asked for besides cash or gold, which take the well.</summary>
    private PriceGroup tokenTag = null!;

    public void Tapped(Func<IEnumerator<Wait>> steps) => btn.Commits(steps);

    /// <summary>A price stands in a dark well, in which the colour of every currency can be read.</summary>
    internal void Place(Button button, Area face)
    {
        btn = button;
        btn.Sound = SoundManager.eSoundClip2D.GUI_Button_Buy_01;
        var corner = face.At(face.Width / 2 - 24, face.Height / 2 + 14, 76, 32).AsNode(nameof(tokenTag));
        corner.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Steel));
        // Group returns the node of the price alone. With the corner's node in its place,
        // switching the tag on or off takes the plate along.
        tokenTag = Group(corner, "price", VQSpriteData.eVQSprite.icon_token, TextStyles.Display) with { Node = corner.Node };
        corner.Node.SetActive(false);
        // A 200 by 60 face is wide and has its title on the left, 90 wide; on 160 by 60 the title
        // goes on top, 27.6 high.
        bool isWide = face.Width > face.Height * 3;
        var title = isWide ? face.CutLeft(face.Width * 0.45f, 8) : face.CutTop(face.Height * 0.46f, 2);
        title.Text(out lbl_title, TextStyles.Display, Math.Min(34, title.Height * 0.9f));
        btn.Adopt(lbl_title);
        // Drawn after the title is cut off, so that the well covers only the room left for the
        // price.
        face.Plate(static (width, height) => new WellPlate(width, height));
        go_Coin = Group(face, "go_Coin", VQSpriteData.eVQSprite.cash_small, TextStyles.DisplayCoin);
        go_Gold = Group(face, "go_Gold", VQSpriteData.eVQSprite.gold_small, TextStyles.DisplayGold);
        go_Token = Group(face, "go_Token", VQSpriteData.eVQSprite.icon_token, TextStyles.Display);
    }

    private static PriceGroup Group(Area well, string name, VQSpriteData.eVQSprite icon, TextStyle style)
    {
        var group = well.AsNode(name);
        var notEnough = group.Inset(3, 3).CutBottom(3, 0).Color(GUI_2D.colDanger, "notenough");
        var room = group.Inset(5, 2);
        float height = Math.Min(room.Height, 50);
        var label = room.IconText(icon, "", style, Math.Min(36, height * 0.95f), out var sprite, iconSize: height);
        return new PriceGroup(group.Node, sprite, label, notEnough.Node, style);
    }
}
