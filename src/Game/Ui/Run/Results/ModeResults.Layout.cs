/*
 * Builds the page that both results screens share and keeps the nodes that the presenting half of
 * the class later shows, moves and fills. The left column holds two verdicts on top of each other,
 * of which Prepare activates one; the right column holds the rows, the crate strip and the strip
 * for the way on. A subclass passes its titles and a row filler to Page, then puts its button into
 * the returned area.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public abstract partial class ModeResults
{
    private const float CardDistance = 130;

    private static readonly Color light = Color.Rgb(0xE08A3A);

    private readonly Node[] rows = new Node[RowCount];

    /// <summary>One on each verdict.</summary>
    private readonly Label[] lblNames = new Label[2];
    private readonly StillPicture[] pictures = new StillPicture[2];

    /// <summary>
    /// Each verdict has two nodes: Prepare switches the outer one by the result, and PresentVerdict
    /// moves and shakes the inner one.
    /// </summary>
    private Node goCompleted = null!, goCompletedAnim = null!, goFailed = null!, goFailedAnim = null!, goWayOn = null!;
    private GUI_Crate_Reward crateReward = null!;

    /// <summary>Lays out the screen and returns the area for the button.</summary>
    /// <param name="titles">The keys of the two verdicts.</param>
    /// <param name="placeRow">Fills the strip of the row with that index.</param>
    protected Area Page(Area screen, (string Completed, string Failed) titles, Action<Area, int> placeRow)
    {
        var page = FullScreen(screen);
        // A page 1200 wide gives 504; one of 900 would give 378 and is raised to 400.
        var left = page.CutLeft(Math.Clamp(page.Width * 0.42f, 400, 640));
        // Cut after the left column, so it spans the right one only. Prepare hides this node, and
        // Show activates it once the crate has been presented.
        var wayOn = page.CutBottom(96).AsNode(out goWayOn);
        page.CutBottom(216).Well(3, 3).CrateStrip(out crateReward, CardDistance);
        page.Plate(static (width, height) => new PanelPlate(width, height));
        var strips = page.Inset(22, 22).Rows(RowCount);
        for (int i = 0; i < RowCount; i++)
        {
            placeRow(strips[i].AsNode(out rows[i], $"row {i}").Body(), i);
            // A row that already has a player keeps it. The clips are registered under the names
            // that AnimateMissions plays.
            if (rows[i].Get<AnimationPlayer>() == null)
                rows[i].Add(new AnimationPlayer().Add(RowClips.Completed, Clips.Stamp).Add(RowClips.Failed, Clips.PopUp));
        }
        // Last and in front: a verdict flies in over the rest.
        var front = left.InFront("verdicts", 2);
        PlaceVerdict(
            front.AsNode(out goCompleted).AsNode(out goCompletedAnim), 0, "avatar_completed", titles.Completed, TextRole.Title, light);
        PlaceVerdict(front.AsNode(out goFailed).AsNode(out goFailedAnim), 1, "avatar_failed", titles.Failed, TextRole.Score.Red.Leaning);
        // Has to follow PlaceVerdict, which creates the picture at index 1, the failed verdict.
        pictures[1].Grey = 0.75f;
        return wayOn;
    }

    private void PlaceVerdict(Area panel, int index, string avatar, string title, TextRole role, Color? glow = null)
    {
        var room = panel.Tile().Inset(-5);
        var foot = room.CutBottom(170, 0);
        pictures[index] = room.Still();
        room.Dusk(90);
        var face = foot.At(0, foot.Height / 2 + 8, 104, 104).AsNode(avatar);
        if (glow != null) face.TurningRays(300).Color = glow.Value;
        face.Plate(static (width, height) => new TilePlate(width, height));
        face.Inset(7).AsNode("face").Plate(static (size, _) => new AvatarPlate(size, User.SelectedAvatar));
        foot = foot.Inset(16, 10);
        // Cutting from the bottom puts the name lowest and the title above it.
        foot.CutBottom(34, 0).Text(out lblNames[index], TextRole.Name, name: "name");
        foot.CutBottom(66).Text(title, role);
    }
}
