using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Base of the evolution popups: the thing in the middle, and below it a comparison of the old and the new level.</summary>
public abstract class EvolveCelebration : Celebration
{
    private protected Button btn_ok = null!, btn_show_me = null!;
    private protected Label lblName1 = null!, lblName2 = null!;
    private protected AnimationPlayer animEvolve = null!;
    private protected List<PictureEcho> particles = [];
    private Label lblLvl1 = null!, lblLvl2 = null!;

    /// <summary>The thing trembles, bursts into its new level, and the new side of the comparison lands.</summary>
    /// <param name="shakes">How often it trembles.</param>
    /// <param name="swell">How large it gets when it bursts.</param>
    private protected static TrackClip Evolution(int shakes, float swell) => new TrackClip(1.2f)
        .Turn("picture", Ease.Smooth,
            [.. Enumerable.Range(0, shakes + 1)
                .Select(i => (0.5f * i / shakes, new Vector3(0, 0, i == shakes ? 0 : (i % 2 * 8f - 4) * i / shakes)))])
        .Scale("picture", Ease.Smooth, (0, Size(0.8f)), (0.45f, Size(0.7f)), (0.6f, Size(swell)), (0.85f, Size(1)))
        .Scale("after", Ease.Smooth, (0, Size(0.01f)), (0.6f, Size(0.01f)), (0.8f, Size(1.2f)), (1, Size(1)));

    private protected void PlaceEvolution(Area screen, out Quad large, out Quad before, out Quad after)
    {
        var (stage, buttons) = PlaceCelebration(screen, "GARAGE_evolved", "entrance", Color.Rgb(0xc08cff));
        animEvolve = stage.Node.Get<AnimationPlayer>() ?? stage.Node.Add<AnimationPlayer>();
        var sides = stage.CutBottom(108, 0);
        PlaceSide(sides.CutLeft(390, 20).AsNode("before"), null, out before, out lblName1, out lblLvl1, TextRole.LargeValue);
        PlaceSide(
            sides.CutRight(390, 20).AsNode("after"), PlateColor.Violet, out after, out lblName2, out lblLvl2, TextRole.LargeValue.Gold);
        sides.Inset(8).ArrowRight();
        var picture = stage.AsNode("picture");
        picture.CutOut(out large);
        particles = [.. Enumerable.Range(0, 3).Select(i => PictureEcho.Put(picture, delay: 0.55f + 0.15f * i))];
        PlaceButtons(buttons, out btn_ok, out btn_show_me);
    }

    private static void PlaceSide(Area area, PlateColor? color, out Quad picture, out Label name, out Label level, TextRole role)
    {
        var room = area.Tile(color);
        room.CutLeft(140, 10).Inset(0, -8).CutOut(out picture);
        room.CutTop(32, 0).Text(out name, TextRole.Name, TextAlign.Left);
        room.Text(out level, role, TextAlign.Left);
    }

    protected override void Wire()
    {
        btn_ok.TappedSilently(OnCloseAction = OnOk);
        btn_show_me.TappedSilently(OnShowMe);
    }

    /// <param name="before">The evolve level that was left, counted from 0; players count from 1.</param>
    private protected void ShowLevels(int before)
    {
        lblLvl1.SetText(Localization.Translate("Level {0}", before + 1));
        lblLvl2.SetText(Localization.Translate("Level {0}", before + 2));
    }

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        animShow.Play();
        yield return Wait.Frame;
    }

    public IEnumerator<Wait> OnOk() => Leave();

    public abstract IEnumerator<Wait> OnShowMe();
}
