/*
 * Builds the popup that Refresh later fills: a picture of the recipe on top, then the question,
 * five amounts to choose from and the ways to pay. Two pairs share a place. The available and
 * locked groups both take what the panel has left, and the cash and free start buttons both take
 * the right column, so Refresh has to show exactly one of each pair.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_ForgeStart
{
    private readonly GUI_ForgeStartButton[] forgeMultiplierButtons = new GUI_ForgeStartButton[5];
    private Button btn_close = null!, btn_forge_start = null!, btn_forge_start_free = null!, btn_get_more = null!;
    private GUI_BuyButton btn_forge_instant = null!;
    private Node goForgeAvailable = null!, goForgeLocked = null!;
    private VQSprite vqTokenFrom = null!, vqTokenTo = null!;
    private Label lblInfo = null!, lblForgeTokenCount = null!, lblForgeTokenCountTo = null!, lblNotEnoughTokenDesc = null!;
    private Label lblForgeCoin = null!, lblForgeCoinTime = null!, lblForgeFreeCoinTime = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 800, 620, "FORGE_start_title", PlateColor.Red);
        CloseButton(out btn_close);
        hideTo = Side.Top;

        var recipe = panel.CutTop(246, 8);
        recipe.Plate(static (width, height) => new ForgeWallPlate(width, height));
        var mouth = recipe.At(0, -16, 170, 190);
        mouth.Plate(static (width, height) => new FurnaceMouthPlate(width, height));
        // Full heat, and no field to keep it: the fire steps itself, and nothing changes its heat
        // later.
        mouth.Put(out FurnaceFire fire).Heat = 1;
        // Inset(0) gives an area of its own to cut from, so that the stripe takes no height from
        // the columns cut next.
        recipe.Inset(0).CutBottom(14).Plate(static (width, height) => new HazardPlate(width, height));
        mouth.Middle(84, 84).Icon(arrow).Node.LocalEuler = new(0, 0, 180);
        var (from, to) = (recipe.CutLeft(250).Inset(20), recipe.CutRight(250).Inset(20));
        from.CutBottom(48, 0).Text(out lblForgeTokenCount, TextRole.LargeValue);
        from.Icon(out vqTokenFrom);
        to.CutBottom(48, 0).Text(out lblForgeTokenCountTo, TextRole.LargeValue.Gold);
        to.TurningRays(230).Color = Color.Rgb(0xFFD04A);
        to.Icon(out vqTokenTo);

        panel.CutTop(40, 6).Text(out lblInfo, TextRole.Message);
        // The name counts from 1, like the multiplier that Show gives the same button: index 0 is
        // times1.
        foreach (var (i, place) in panel.CutTop(66, 20).Columns(forgeMultiplierButtons.Length, 10).Index())
            place.Put(out forgeMultiplierButtons[i], $"times{i + 1}");

        var ways = panel.AsNode(out goForgeAvailable).Columns(2, 20);
        ways[0].BuyButton(out btn_forge_instant);
        lblForgeCoin = StartButton(ways[1], out btn_forge_start, out lblForgeCoinTime, nameof(btn_forge_start))
            .IconText(cash_small, "", TextRole.Value.Coin);
        StartButton(ways[1], out btn_forge_start_free, out lblForgeFreeCoinTime, nameof(btn_forge_start_free))
            .Text("LBL_free", TextRole.Value);

        var locked = panel.AsNode(out goForgeLocked);
        locked.CutRight(290).Middle(290, 84).Button(out btn_get_more, "FORGE_get_more", PlateColor.Yellow, Key.Enter);
        locked.Text(out lblNotEnoughTokenDesc, TextRole.Message, TextAlign.Left);
    }

    /// <summary>A yellow button that says how long the forge takes. Returns the room for its price.</summary>
    private static Area StartButton(Area place, out Button button, out Label time, string name)
    {
        var face = place.ButtonFace(out button, PlateColor.Yellow, name);
        // Of a face 100 high, the caption gets 46 and the gap 2, which leaves 52 for time and
        // price side by side.
        face.CutTop(face.Height * 0.46f, 2).Text("FORGE_start", TextRole.Value.OnYellow);
        var halves = face.Columns(2, 6);
        time = halves[0].AsNode("time").Well(6, 4).IconText(icon_timer, "", TextRole.Value);
        return halves[1].AsNode("price").Well(6, 4);
    }
}
