/*
 * Lays out the announcement popup: a panel with title, text and buttons, and a stage where a
 * padlock bursts in front of the prize. Layout runs again when ShowIcon has set waitsInHub, which
 * changes the buttons. The unlock clip finds its targets by the node names given here, so the two
 * must be changed together.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_Unlock_New_Content
{
    /// <summary>The padlock rattles and bursts; the prize behind it jumps, and the rays go on turning.</summary>
    private static readonly TrackClip unlocking = new TrackClip(1.1f)
        .Turn("padlock", Ease.Smooth, (0, default), (0.08f, new(0, 0, 12)), (0.16f, new(0, 0, -14)), (0.24f, new(0, 0, 16)),
            (0.32f, default))
        .Scale("padlock", Ease.Smooth, (0.28f, Vector3.One), (0.36f, new(0.8f, 0.8f, 1)), (0.62f, new(2.8f, 2.8f, 1)))
        .Field<Group>("padlock", static (group, opacity) => group.Opacity = opacity, Curve.Linear((0.38f, 1), (0.6f, 0)))
        .Scale("prize", Ease.Smooth, (0.36f, Vector3.One), (0.55f, new(1.2f, 1.2f, 1)), (0.8f, Vector3.One))
        .Call<Burst>(0.4f, "sparks", static sparks => sparks.Play());

    /// <summary>
    /// A full turn in 60 seconds ends in the pose it began with, so the loop is seamless.
    /// </summary>
    private static readonly TrackClip turning =
        new TrackClip(60, loops: true).Turn("", Ease.Linear, (0, default), (60, new Vector3(0, 0, -360)));

    public Button btn_ok = null!, btn_show_me = null!;
    public Label lbl_title = null!, lbl_desc = null!;

    private AnimationPlayer animShow = null!, animUnlock = null!;
    /// <summary>
    /// Two alternatives in the same spot: icon shows a vehicle or weapon, goPlace a photograph with
    /// an icon. Show hides both and Fill brings back the one it needs.
    /// </summary>
    private Node icon = null!, goPlace = null!;
    private VQSprite vqIcon = null!;
    private StillPicture photo = null!;
    private bool waitsInHub;

    protected override void Layout(Area screen)
    {
        (isPopup, isHideBackgroundGUI, NeedPopupBG) = (true, false, true);
        var whole = screen.Middle(800, 610).AsNode("popup").Solid();
        animShow = Clips.On(whole.Node, ShowClip, Clips.PopUp);
        var panel = whole.Body().Panel("NEWCONTENT_header", PlateColor.Red);

        var buttons = panel.CutBottom(76);
        var pair = buttons.Middle(620, 76).Columns(2);
        if (waitsInHub) pair[0].Button(out btn_ok, "LBL_ok", PlateColor.Steel);
        else buttons.Middle(300, 76).Button(out btn_ok, "LBL_ok", PlateColor.Yellow, Key.Enter);
        // Set outright, since an earlier layout may have given this button the Enter key that now
        // belongs to btn_show_me.
        btn_ok.Shortcut = waitsInHub ? Key.None : Key.Enter;
        pair[1].Button(out btn_show_me, "NEWCONTENT_show_me", PlateColor.Yellow, Key.Enter);
        // The button is created even when hidden, because Wire attaches a handler to it in either
        // case.
        btn_show_me.Node.SetActive(waitsInHub);
        panel.CutBottom(40, 2).Text(out lbl_desc, TextRole.Message);
        panel.CutBottom(62, 8).Text(out lbl_title, TextRole.Title);

        var stage = panel.AsNode("stage");
        animUnlock = Clips.On(stage.Node, UnlockClip, unlocking);
        var rays = stage.At(0, 0, 500, 500).Plate(static (width, height) => new RaysPlate(width, height), "rays");
        rays.Color = GUI_2D.colAction.WithAlpha(0.6f);
        Clips.WhenShown(rays.Node, "turn", turning);
        var prize = stage.AsNode("prize");
        icon = prize.At(0, 0, 420, 280).Color(Color.White, nameof(icon)).Node;
        var place = prize.At(0, 0, 460, 264).AsNode(out goPlace);
        photo = place.Tile().Inset(-5).Still();
        // Overhangs the lower left corner: in a place of 460 by 264 its centre is at (-166, -74),
        // so it reaches 6 past the left edge and 12 below.
        place.At(64 - place.Width / 2, 58 - place.Height / 2, 140, 140).Icon(out vqIcon);
        var padlock = stage.Middle(130, 130).AsNode("padlock");
        padlock.Icon(VQSpriteData.eVQSprite.icon_lock);
        // The unlock clip fades the padlock through this Group.
        if (padlock.Node.Get<Group>() == null) padlock.Node.Add<Group>();
        stage.AsNode("sparks").Burst(VQSpriteData.eVQSprite.star_gold);
    }
}
