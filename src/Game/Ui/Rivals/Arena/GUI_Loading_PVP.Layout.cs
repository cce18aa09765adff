/*
 * Builds the versus card: two pictures that meet in the middle, the letters over them, a title bar
 * and a panel for each player. Layout only creates the parts. Fill then supplies names, pictures
 * and both contenders, and Show plays the opening clip, hides the rolling tire and later reveals
 * the "GO!" stamp. The clip finds its targets by path, so the node names given in Layout have to
 * match the paths in the clip.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Loading_PVP
{
    /// <summary>Further than half of the widest window.</summary>
    private const float DoorTravel = 1400;

    /// <summary>The two pictures part like doors, and the letters between them burst.</summary>
    private static readonly TrackClip opening = new TrackClip(0.7f)
        .Position("left/door", Ease.Smooth, (0.1f, Vector3.Zero), (0.7f, new(-DoorTravel, 0, 0)))
        .Position("right/door", Ease.Smooth, (0.1f, Vector3.Zero), (0.7f, new(DoorTravel, 0, 0)))
        .Scale("versus/body", Ease.Smooth, (0, Vector3.One), (0.12f, new(0.85f, 0.85f, 1)), (0.45f, new(3, 3, 1)))
        .Field<Group>("versus/body", static (group, value) => group.Opacity = value, Curve.Linear((0.15f, 1), (0.45f, 0)));

    private StillPicture picture1 = null!, picture2 = null!;
    private Contender player1 = null!, player2 = null!;
    private Label lblPVPName = null!, lblMission = null!;
    private Node goLoading = null!, animVFX = null!;
    private AnimationPlayer aniTitle = null!;

    protected override void Layout(Area screen)
    {
        (isPopup, NeedPopupBG, Enable3DCamera, instantShow) = (false, false, true, true);
        screen.Solid();
        var halves = screen.Columns(2, 0);
        // The clip moves "left/door" and "right/door", so each picture needs both of these nested
        // nodes. The sign tells Door where the seam lies: 1 for the right edge of the left half,
        // -1 for the left edge of the right half.
        picture1 = Door(halves[0].AsNode("left").AsNode("door"), 1);
        picture2 = Door(halves[1].AsNode("right").AsNode("door"), -1);
        var versus = screen.Middle(320, 220, y: 20).AsNode("versus").Body();
        versus.TurningRays(640).Color = Color.Rgb(0xFF9A1C);
        versus.Text("ARENA_versus", TextRole.Poster);
        // Only prepared here: Show plays it once the hold is over, and not at all while the scene
        // is still to be loaded.
        aniTitle = Clips.On(Node, "title", opening);
        screen.Middle(600, 230, y: 120).Stamped(out animVFX).Text("ARENA_go", TextRole.Poster);

        var title = screen.CutTop(104, 0);
        title.Color(Color.Rgb(0x0A070C).WithAlpha(0.8f));
        title = title.Inset(90, 6);
        title.CutTop(34, 0).Text(out lblPVPName, TextRole.Name.Gold);
        title.Text(out lblMission, TextRole.LargeHeading);
        // The tire sits in the margin that the inset left free: its centre is 44 past the title's
        // right edge and it is 56 wide, so it covers 16 to 72 of the 90.
        var tire = title.At(title.Width / 2 + 44, 16, 56, 56).AsNode(out goLoading);
        tire.Body().Icon(icon_loading);
        Clips.WhenShown(goLoading, "spin", Clips.Spin);

        var foot = screen.Inset(Area.Margin).CutBottom(136);
        // Measured before either cut, so both panels are equally wide. A foot of 1000 gives each
        // 500 less one gap, which keeps two gaps between them; a wide foot stops at 560.
        float width = Math.Min(560, foot.Width / 2 - Area.Gap);
        foot.CutLeft(width).Put(out player1);
        foot.CutRight(width).Put(out player2);
    }

    /// <param name="inward">The side on which it meets the other.</param>
    private static StillPicture Door(Area half, int inward)
    {
        half.Color(Color.Rgb(inward > 0 ? 0x101C34u : 0x34100Cu));
        var picture = half.Still();
        // A strip of 10 along the inner edge. Positions count from the middle, so in a half 640
        // wide its centre is at 315 and it ends exactly at 320.
        half.At(inward * (half.Width / 2 - 5), 0, 10, half.Height).Color(Color.Rgb(inward > 0 ? 0x2F8FD8u : 0xD62A1Eu));
        return picture;
    }

    /// <summary>One of the two: face, name, rank, points, car and weapon.</summary>
    private sealed class Contender : Widget
    {
        private Face avatar = null!;
        private RankBadge badge = null!;
        private Label lblName = null!, lblRank = null!, lblScore = null!, lblVehicle = null!, lblWeapon = null!;

        protected override void Layout(Area area)
        {
            var room = area.Tile();
            room.CutLeft(room.Height, 12).Put(out avatar);
            room.CutRight(room.Height, 4).Inset(-4).Put(out badge);
            room.CutTop(36, 0).PlayerName(out lblName, TextRole.Heading);
            var rows = room.Rows(3, 0);
            // The points take their 48 percent first, and the rank gets what is left of the row.
            rows[0].CutRight(rows[0].Width * 0.48f, 4).Text(out lblScore, TextRole.Caption.Gold, TextAlign.Right);
            rows[0].Text(out lblRank, TextRole.Caption, TextAlign.Left);
            lblVehicle = rows[1].IconText(icon_garage, "", TextRole.Note, TextAlign.Left);
            lblWeapon = rows[2].IconText(icon_weapon, "", TextRole.Note, TextAlign.Left);
        }

        public void Show(PVPTournamentData tournament, string name, int avatarID, float points, eVehicle car, string weapon)
        {
            lblName.SetPlayerName(name);
            avatar.Show(avatarID);
            // The points choose the range, and the badge receives the rank's label along with it;
            // no other line here fills that label.
            badge.Show(tournament.RangeOrLowest(points), lblRank);
            lblScore.SetText(ArenaParts.Pts(points));
            lblVehicle.SetText(VehicleDatas.GetVehicleDatas(car)?.vehicleName ?? "Unknown vehicle");
            lblWeapon.SetText(weapon);
        }
    }
}
