using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The card of a car or a weapon in the choice before a run: its picture, two stats, and whether it is good enough.</summary>
public abstract class ChoiceSlot : Widget
{
    /// <summary>The color code of a figure below what the entry requires.</summary>
    private const int TooLow = 5;

    public Button btnBgr = null!;
    public GameMode gameMode = null!;

    /// <summary>Owned, or for sale at the player's stage of the story.</summary>
    public bool isUnlocked;

    protected Label lblName = null!, lblLevel = null!;

    private Node goNormal = null!, goSelected = null!, goLocked = null!, goHasYes = null!, goHasNo = null!;
    private Node goIsRecommended = null!, goIsNotRecommended = null!;

    public abstract void Refresh();

    public abstract IEnumerator<Wait> OnSelect();

    protected void ShowMarks(bool isOwned, bool isSelected)
    {
        goSelected.SetActive(isSelected);
        goNormal.SetActive(!isSelected && isUnlocked);
        goLocked.SetActive(!isUnlocked);
        goHasYes.SetActive(isOwned);
        goHasNo.SetActive(!isOwned && isUnlocked);
    }

    /// <summary>Writes the stats, and marks an owned item as ready or too weak for the stage.</summary>
    protected void ShowFigures(bool isOwned, params (Label Label, int Value, RequirementType Kind)[] figures)
    {
        bool isAnyRequired = false, reachesAll = true;
        foreach (var (label, value, kind) in figures)
        {
            var need = gameMode.GetRequirement(kind);
            bool isShort = need != null && value < need.param;
            label.SetText(isShort ? Util.Colorize(Util.FormatCash(value), TooLow) : Util.FormatCash(value));
            (isAnyRequired, reachesAll) = (isAnyRequired || need != null, reachesAll && !isShort);
        }
        goIsRecommended.SetActive(isAnyRequired && isOwned && reachesAll);
        goIsNotRecommended.SetActive(isAnyRequired && isOwned && !reachesAll);
    }

    /// <summary>The pieces of the card that each kind fills itself.</summary>
    /// <param name="Photo">Between the name and the figures.</param>
    /// <param name="Picture">The same, with room for the margins of a cut-out picture.</param>
    protected sealed record Rooms(Area Badge, Area Photo, Area Picture, Area[] Figures, Area HowItOpens);

    /// <param name="owned">The text key that says so. In some languages a car and a weapon need different words.</param>
    protected Rooms CardFrame(Area area, string owned)
    {
        var card = area.Touchable(out btnBgr);
        btnBgr.Sound = null;
        card.AsNode(out goNormal).Tile();
        var locked = card.AsNode(out goLocked);
        locked.Tile();
        var selected = card.AsNode(out goSelected);
        var glow = selected.Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, new Vector2(card.Width, card.Height));
        selected.Tile(PlateColor.Orange);

        var room = card.Inset(16, 14);
        var head = room.CutTop(56, 0);
        var badge = head.CutLeft(54, 8);
        head.CutBottom(22, 0).Text(out lblLevel, TextRole.Caption.Gold, TextAlign.Left);
        head.Text(out lblName, TextRole.Name, TextAlign.Left);
        var foot = room.CutBottom(40, 6);
        var figures = room.CutBottom(80, 0).Rows(2, 4);
        PlaceFoot(foot.Inset(0), owned);

        var bars = locked.InFront("bars");
        bars.At(room.Center.X, room.Center.Y, 84, 84).Icon(icon_lock);
        var reason = bars.At(foot.Center.X, foot.Center.Y, foot.Width, foot.Height);
        reason.Plate(static (width, height) => new HazardPlate(width, height));
        return new Rooms(badge, room.Inset(0, 6), room.At(0, 0, card.Width - 16, card.Width - 16), figures, reason.Inset(14, 5).Well(6, 0));
    }

    private void PlaceFoot(Area foot, string owned)
    {
        foot.AsNode(out goHasNo).IconText(icon_store, "CHOICE_for_sale", TextRole.SmallValue.Gold, iconSize: 32);
        foot.CutLeft(foot.Width * 0.46f, 4).AsNode(out goHasYes)
            .IconText(icon_garage, owned, TextRole.Caption, TextAlign.Left, 28);
        foot.AsNode(out goIsRecommended).IconText(choose_yes, "CHOICE_ready", TextRole.Caption.Green, TextAlign.Right, 28);
        foot.AsNode(out goIsNotRecommended).IconText(choose_no, "CHOICE_too_weak", TextRole.Caption.Red, TextAlign.Right, 28);
    }

    protected static Label Figure(Area row, VQSpriteData.eVQSprite icon, string key)
    {
        row = row.Well(8, 3);
        row.CutLeft(row.Height, 8).Icon(icon);
        row.CutRight(72, 4).Text(out var value, TextRole.SmallValue, TextAlign.Right);
        row.Text(key, TextRole.Body, TextAlign.Left);
        return value;
    }
}
