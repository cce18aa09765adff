/*
 * Draws the pieces of the showroom: a tile for one vehicle or weapon, and a row that compares one
 * stat. A tile builds its nodes in Layout, after which Paint sets colours and tier icon while Show
 * sets name, picture and the marks for owned and locked. Both take isAvailable separately, so
 * callers must pass the same value to keep the dimming and the lock in step. StatRow builds its
 * label and bars in the constructor and only takes new figures afterwards.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>A vehicle or weapon in the strip at the bottom of garage and armory.</summary>
public sealed class ShowroomTile : Widget
{
    /// <summary>
    /// The factor for name and background colours in Paint; the picture of a locked tile is dimmed
    /// separately, by 0.7 in Show.
    /// </summary>
    private const float LockedDim = 0.75f;

    public Button Touch = null!;
    public Node go_has = null!, go_locked = null!;
    public Quad picture = null!;
    private Quad bg_tier = null!;
    private VQSprite Tier_Icon = null!;
    private Label lbl_name = null!;

    protected override void Layout(Area area)
    {
        Touch = area.Solid().Node.Get<Button>() ?? Node.Add<Button>();
        area.Plate(static (width, height) => new TilePlate(width, height));
        var field = area.Inset(7);
        bg_tier = field.Color(Color.Clear, nameof(bg_tier));
        field.At(0, 6, field.Width * 1.1f, field.Height * 1.2f).Backlight(0.4f);
        field.At(0, 10, field.Width * 0.8f, 112).CutOut(out picture);
        // Half of the 30 wide icon is 15, so a centre 16 in from the field's edge leaves a margin
        // of 1.
        field.At(16 - field.Width / 2, field.Height / 2 - 16, 30, 30).Icon(out Tier_Icon);
        field.At(field.Width / 2 - 16, field.Height / 2 - 16, 30, 30).AsNode(out go_has).Icon(icon_check);
        field.At(0, 10, 42, 42).AsNode(out go_locked).Icon(icon_lock);
        var plate = field.CutBottom(22, 0);
        plate.Color(Color.Black.WithAlpha(0.55f));
        plate.Inset(4, 0).Text(out lbl_name, TextRole.Caption);
    }

    /// <summary>The colours and the badge of its chapter or weapon family.</summary>
    public void Paint(Color name, Color background, VQSpriteData.eVQSprite badge, bool isAvailable)
    {
        // Alpha is set after the dimming, so the background keeps 0.8 whether the tile is locked
        // or not.
        float dim = isAvailable ? 1 : LockedDim;
        (lbl_name.Color, bg_tier.Color) = (name * dim, (background * dim).WithAlpha(0.8f));
        Tier_Icon.Set(badge);
    }

    public void Show(string name, Func<Sprite?> sprite, bool isOwned, bool isAvailable)
    {
        lbl_name.SetText(name);
        // The sprite function is called only while the picture has no texture. A tile that has its
        // picture keeps it through later calls, so it belongs to one vehicle or weapon.
        if (picture.Material?.MainTexture == null) picture.Show(sprite());
        picture.Grey = isAvailable ? 0 : 1;
        picture.Color = Color.White * (isAvailable ? 1 : 0.7f);
        // The two marks are independent: something owned but not available shows both.
        go_has.SetActive(isOwned);
        go_locked.SetActive(!isAvailable);
    }
}

/// <summary>One row of the stats panel: a figure over four bars that lie on each other, the longest behind.</summary>
public sealed class StatRow
{
    public readonly Label lbl_value;
    public readonly Gauge go_progressbar, go_progressbar_higher, go_progressbar_lower, go_progressbar_vip;

    public StatRow(Area strip, VQSpriteData.eVQSprite icon, string key)
    {
        strip = strip.Middle(strip.Width, 44);
        strip.CutLeft(32, 8).Icon(icon);
        // Each cut takes its space out of the strip, so the icon, bars and figure are placed first
        // and the key's text gets what is left.
        var bed = strip.CutBottom(14, 0);
        // The order of these four sets which bar covers which: the main bar comes last and hides
        // the start of the others. With main 0.5 and higher 0.7, green shows only from 0.5 to 0.7.
        bed.Bar(out go_progressbar_higher, PlateColor.Green);
        bed.Filling(out go_progressbar_lower, PlateColor.Red);
        bed.Filling(out go_progressbar_vip, PlateColor.Violet);
        bed.Filling(out go_progressbar, PlateColor.Yellow);
        strip.CutRight(76, 4).Text(out lbl_value, TextRole.Caption, TextAlign.Right);
        strip.Text(key, TextRole.Note with { Style = TextStyles.Quiet }, TextAlign.Left);
    }

    /// <summary>The bars as shares of the whole length.</summary>
    public void Show(string text, float main, float higher, float lower, float vip)
    {
        lbl_value.SetText(text);
        // A gain is tested first, so the figure turns green even if both higher and lower are
        // above zero.
        lbl_value.Style = higher > 0 ? TextStyles.DisplayGreen : lower > 0 ? TextStyles.DisplayRed : TextStyles.Display;
        (go_progressbar.FilledShare, go_progressbar_higher.FilledShare, go_progressbar_lower.FilledShare, go_progressbar_vip.FilledShare) =
            (main, higher, lower, vip);
    }
}
