/*
 * Builds one tile for each kind of loot box that the profile counts, and opens the whole stock of
 * a kind on a tap. Refresh destroys the tiles and makes them anew, so no reference to a tile
 * should be kept across it. A tile reads its count from the profile both when it is drawn and when
 * it is tapped.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A panel with a tile for each kind of loot box that the player owns. No screen holds it yet; the workshop shows it.</summary>
public sealed class GUI_InventoryMysteryBox : Widget
{
    private const int Columns = 4;

    private static readonly Vector2 first = new(-315, 125), pitch = new(210, -150);

    private readonly List<GUI_InventoryMysteryBox_Pack> mysteryPacks = [];

    public void Init() => Refresh();

    public void Refresh()
    {
        foreach (var pack in mysteryPacks) pack.Node.Destroy();
        mysteryPacks.Clear();
        foreach (var (id, count) in User.GetMysteryBoxes())
        {
            if (count < 1 || GameDatas.GetMysteryBoxData(id) is not { Type: not DMysteryBox.eType.road } box) continue;
            // Counts the tiles made, not the kinds looped over, so a skipped kind leaves no gap.
            // With 5 tiles made, the next goes to row 1, column 1, at x = -315 + 210 = -105 and y
            // = 125 - 150 = -25.
            var (row, column) = Math.DivRem(mysteryPacks.Count, Columns);
            var tile = new Node($"box{id}", Node) { LocalPosition = new Vector3(first + pitch * new Vector2(column, row), -0.2f) };
            Area.Around(tile, 200, 140).Put(out GUI_InventoryMysteryBox_Pack pack).Refresh(box);
            mysteryPacks.Add(pack);
        }
    }

    protected override void Layout(Area area) => area.Well();
}

/// <summary>The tile of one kind of loot box, with a button that opens all of them.</summary>
public sealed class GUI_InventoryMysteryBox_Pack : Widget
{
    private VQSprite vqIcon = null!;
    private Label lbl_title = null!, lbl_count = null!;
    private Button btnOpen = null!;
    private DMysteryBox? mysteryBox;

    protected override void Wire() => btnOpen.Tapped(OnOpen);

    public void Refresh(DMysteryBox? box)
    {
        mysteryBox = box;
        if (box == null) return;
        lbl_title.SetText(box.Name);
        lbl_count.SetText(User.GetMysteryBox(box.SpecialID).ToString());
        vqIcon.Set(box.GetSpriteData(large: false));
    }

    public IEnumerator<Wait> OnOpen()
    {
        if (mysteryBox is not { } box || User.GetMysteryBox(box.SpecialID) is not (> 0 and var count)) yield break;
        // Taken off before the reward screen is awaited, so a second tap meanwhile does not open
        // the same boxes again.
        User.AddMysteryBox(box.SpecialID, -count);
        yield return Await(Screens.ShowReward3D(box, count, openForFree: true, openForReward: false));
    }

    protected override void Layout(Area area)
    {
        var room = area.Tile().Inset(-2);
        // Each cut takes from what the one before left, so their order shapes the tile; the count
        // gets the rest.
        room.CutTop(28, 2).Text(out lbl_title, TextRole.Caption);
        room.CutLeft(78, 4).Icon(out vqIcon);
        room.CutBottom(46, 2).Button(out btnOpen, "INVENTORY_open", PlateColor.Yellow);
        room.Text(out lbl_count, TextRole.Value);
    }
}
