/*
 * Builds the look of one hub tile and holds the clips for its unlocking and its new-content glow.
 * The hub calls Place, which finds or adds the component on the touch area and has Layout carve
 * that area into picture, name strip, timer rows, key counter, lock and text badge. The nodes and
 * labels found on the way go into fields, through which the rest of the class shows state later.
 * Layout can run again on the same tile, so it clears its lists and reuses components that are
 * already there.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>What one tile of the hub looks like.</summary>
/// <param name="Keys">The icon of its keys; none for a tile that needs no keys.</param>
/// <param name="Rows">How many timers it can show.</param>
/// <param name="IsBadgeLarge">The badge is the subject of the picture and stands in its middle.</param>
internal sealed record TileLook(
    string Name, VQSpriteData.eVQSprite Badge, Still Picture, VQSpriteData.eVQSprite Keys = none, int Rows = 0, bool IsMain = false,
    bool IsBadgeLarge = false);

public sealed partial class GUI_MainMenu_Button
{
    private const float Frame = 8, RowHeight = 28;

    /// <summary>
    /// The padlock rattles until 0.6 s and swells until 1.05 s. From 0.65 s the opening group turns
    /// transparent while Fade runs from 1 to 0, so the tile regains its colour as the lock
    /// vanishes. The paths are node names: "opening" and "padlock" must match those in PlaceLock.
    /// </summary>
    private static readonly TrackClip unlocking = new TrackClip(1.2f)
        .Active("opening", (0, true), (1.1f, false))
        .Turn("opening/padlock", Ease.Smooth, (0, Roll(0)), (0.12f, Roll(10)), (0.24f, Roll(-12)), (0.36f, Roll(15)), (0.48f, Roll(-16)),
            (0.6f, Roll(0)))
        .Scale("opening/padlock", Ease.Smooth, (0.5f, Vector3.One), (0.62f, new(0.85f, 0.85f, 1)), (1.05f, new(2.6f, 2.6f, 1)))
        .Field<Group>("opening", static (group, opacity) => group.Opacity = opacity, Curve.Linear((0.65f, 1), (1.05f, 0)))
        .Field<GUI_MainMenu_Button>("", static (tile, share) => tile.Fade(share), Curve.Linear((0.65f, 1), (1.05f, 0)));

    /// <summary>
    /// Opacity starts and ends at 0.15, so the loop has no visible jump.
    /// </summary>
    private static readonly TrackClip shining = new TrackClip(1.3f, loops: true)
        .Field<Group>("", static (group, opacity) => group.Opacity = opacity, Curve.Smooth((0, 0.15f), (0.65f, 1), (1.3f, 0.15f)));

    public Button btn = null!;
    public Node go_locked = null!, go_info_gold = null!, go_main_animation = null!;
    /// <summary>
    /// Stays null on a tile whose look has no keys, as does lbl_energy; SetEnergyVisible allows for
    /// that, but SetEnergy needs the label.
    /// </summary>
    public Node? go_energy;
    public Label lbl_lockinfo = null!, lbl_info_gold = null!;
    public Label? lbl_energy;
    /// <summary>
    /// The three lists run in parallel: one index means the same timer row in each. ResetComponents
    /// sizes lastTimeLeft by the number of duration labels, so it has to run after Place and before
    /// SetProgress.
    /// </summary>
    public readonly List<Node> go_info_progress = [];
    public readonly List<Label> lbl_info_duration = [];
    public readonly List<Progressbar> pb_info = [];

    /// <summary>
    /// Holds the picture and the badge, which Fade turns grey; the name strip lies outside it and
    /// is dimmed through lblName.
    /// </summary>
    private Node go_main = null!;
    private Label lblName = null!;
    private StillPicture picture = null!;
    private TileLook look = null!;
    private Badge go_attention = null!;
    private AnimationPlayer animation = null!;

    /// <summary>
    /// Lays the tile out and returns it. A new tile starts with its lock, text badge, glow, opening
    /// padlock and timer rows hidden; on a repeated layout this step is skipped, so that a locked
    /// tile or a running timer is not switched off.
    /// </summary>
    internal static GUI_MainMenu_Button Place(Area area, string name, TileLook look)
    {
        area = area.Touchable(out var touch, name);
        bool isNew = area.Node.Get<GUI_MainMenu_Button>() == null;
        var tile = isNew ? area.Node.Add<GUI_MainMenu_Button>() : area.Node.Get<GUI_MainMenu_Button>()!;
        tile.btn = touch;
        tile.Layout(area, look);
        if (!isNew) return tile;
        Node[] hidden = [tile.go_locked, tile.go_info_gold, tile.go_main_animation, area.Node.Child("opening")!];
        foreach (var part in hidden.Concat(tile.go_info_progress)) part.SetActive(false);
        return tile;
    }

    /// <summary>At the top of the main tile, in the middle of one that has it as its subject, else in the upper left corner.</summary>
    private void PlaceBadge(Area main)
    {
        // IsMain decides the size first, whereas the position below tests IsBadgeLarge first. An
        // ordinary badge takes 42% of the width up to 72: a width of 150 gives 63, a width of 200
        // gives 72.
        float size = look.IsMain ? 132 : look.IsBadgeLarge ? MathF.Min(150, main.Width * 0.8f) : MathF.Min(72, main.Width * 0.42f);
        // Offsets from the centre at which the badge touches the upper and the left edge. With an
        // area of 200 by 160 and a size of 72 they are 44 and -64, so an ordinary badge is centred
        // at (-60, 38).
        float top = (main.Height - size) / 2, left = (size - main.Width) / 2;
        var (x, y) = look switch
        {
            { IsBadgeLarge: true } => (0, -8),
            { IsMain: true } => (0, top - 28),
            _ => (left + 4, top - 6),
        };
        main.At(x, y, size, size).Icon(look.Badge);
    }

    /// <summary>At 1 the tile has lost its colour behind the lock.</summary>
    private void Fade(float share)
    {
        foreach (var quad in go_main.AllBelow<Quad>()) quad.Grey = share;
        // The name stays readable on a locked tile: its alpha falls from 1 to 0.55, not to 0.
        lblName.Color = lblName.Color.WithAlpha(1 - 0.45f * share);
    }

    private void Layout(Area area, TileLook look)
    {
        // Stored before anything is placed, because PlaceBadge reads the field, and
        // SetProgressIcon later returns to its picture.
        this.look = look;
        animation = Clips.On(Node, UnlockClip, unlocking);
        var shine = area.AsNode(out go_main_animation);
        var glow = shine.Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, new Vector2(area.Width, area.Height));
        // The shining clip drives the opacity of this Group, so the node must have one; the check
        // avoids a second one when the layout is repeated.
        if (shine.Node.Get<Group>() == null) shine.Node.Add<Group>();
        Clips.WhenShown(shine.Node, "shine", shining);
        area.Plate(static (width, height) => new TilePlate(width, height));

        var window = area.Inset(Frame);
        // The name strip is cut off first, so the picture, rows, keys and lock share what is left
        // above it.
        var name = window.CutBottom(look.IsMain ? 80 : 48, 0);
        var main = window.AsNode(out go_main);
        // While an expedition's picture is shown, the tile's own is not passed in: SetProgressIcon
        // returns early for an unchanged place and would not put the other one back.
        picture = main.Still(shownPlace == null ? look.Picture : null);
        PlaceBadge(main);

        // Makes the strip overlap the frame. One of 200 by 48 becomes 206 by 52 and moves down 2,
        // so its upper edge stays where it was, while it reaches 3 out on each side and 4 below.
        name = name.Inset(-3, 0).At(0, -2, name.Width + 6, name.Height + 4);
        name.Plate((width, height) => new NamePlate(width, height, look.IsMain ? PlateColor.Red : PlateColor.Steel), "name");
        lblName = name.Inset(10, 5).Text(look.Name, look.IsMain ? TextRole.Shout : TextRole.Name);

        PlaceRows(window.Inset(6), look.Rows);
        if (look.Keys != none) PlaceKeys(window.Inset(6).CutTop(40).CutRight(76), look.Keys);
        PlaceLock(window);
        // The keys end 46 below the window's top. A tape 34 high, centred at 68, begins at 51 and
        // so clears them; without keys it can sit higher.
        PlaceInfo(window, fromTop: look.Keys == none ? 24 : 68);
        area.Badge(out go_attention);
    }

    private void PlaceKeys(Area area, VQSpriteData.eVQSprite icon)
    {
        var keys = area.AsNode(out var node, nameof(go_energy)).Well(3, 2);
        go_energy = node;
        keys.CutLeft(36, 0).Icon(icon);
        lbl_energy = keys.Text("", TextRole.SmallValue);
    }

    /// <summary>
    /// Rows are cut from the bottom one after the other, so index 0 is the lowest. With a count of
    /// 0 the lists stay empty, and SetProgress must not be called.
    /// </summary>
    private void PlaceRows(Area area, int count)
    {
        go_info_progress.Clear();
        lbl_info_duration.Clear();
        pb_info.Clear();
        for (int i = 0; i < count; i++)
        {
            var row = area.CutBottom(RowHeight, 3).AsNode($"timer{i}");
            go_info_progress.Add(row.Node);
            row = row.Well(4, 2);
            row.CutLeft(row.Height, 5).Icon(time_duration);
            // The bar grows from its left end.
            var bed = row.CutBottom(3, 0);
            // The node sits on the bed's left edge and its fill is shifted back by half the width.
            // On a bed 100 wide that is -50 and +50, so the fill covers the bed exactly while the
            // node's origin is at the left end.
            var bar = bed.At(-bed.Width / 2, 0, 0, bed.Height).AsNode("bar");
            bar.At(bed.Width / 2, 0, bed.Width, bed.Height).Color(GUI_2D.colAction);
            pb_info.Add(bar.Node.Get<Progressbar>() ?? bar.Node.Add<Progressbar>());
            lbl_info_duration.Add(row.Text("", TextRole.Note with { Style = TextStyles.Quiet }, TextAlign.Right));
        }
    }

    /// <summary>The unlock clip has a padlock of its own: the real one is gone by then, and the tile may be refreshed meanwhile.</summary>
    private void PlaceLock(Area window)
    {
        // Both padlocks come from the same helper, so the one in the clip takes the place of the
        // real one without a jump. The striped plate with the lock's text belongs to the real one
        // alone.
        var locked = Padlock(window.AsNode(out go_locked)).CutBottom(38);
        locked.Plate(static (width, height) => new HazardPlate(width, height));
        locked.Inset(2, 4).Well(2, 0).Text(out lbl_lockinfo, TextRole.Caption.Gold);
        var opening = Padlock(window.AsNode("opening")).Node;
        if (opening.Get<Group>() == null) opening.Add<Group>();

        static Area Padlock(Area area)
        {
            area.Color(Color.Black.WithAlpha(0.45f), "shade");
            area.Middle(84, 84, y: 6).AsNode("padlock").Icon(icon_lock);
            return area;
        }
    }

    /// <summary>
    /// The tape's centre lies fromTop below the window's upper edge, and its right end sticks out
    /// by 10. In a window 200 wide it is 118 wide and centred at 51, so it ends at 110 where the
    /// window ends at 100.
    /// </summary>
    private void PlaceInfo(Area window, float fromTop)
    {
        float width = MathF.Min(118, window.Width * 0.7f);
        var info = window.At(window.Width / 2 - width / 2 + 10, window.Height / 2 - fromTop, width, 34).AsNode(out go_info_gold);
        info.Plate(static (width, height) => new TapePlate(width, height));
        info.Inset(10, 2).Text(out lbl_info_gold, TextRole.SmallValue.OnYellow);
        go_info_gold.LocalEuler = Roll(5);
    }

    private static Vector3 Roll(float degrees) => new(0, 0, degrees);
}
