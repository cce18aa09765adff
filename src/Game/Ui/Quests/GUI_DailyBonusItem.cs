using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A page of the calendar: a day and its reward. A special day's page is golden.</summary>
public sealed class GUI_DailyBonusItem : Widget
{
    private sealed class Look
    {
        public Node go = null!;
        public Label lblDay = null!, lblName = null!, lblCount = null!;
        public VQSprite vqIcon = null!;
    }

    /// <summary>Pages from this height on are today's, which hangs on the calendar's rings instead of a pin.</summary>
    private const float LargePage = 345;

    private static readonly TrackClip tearing = new TrackClip(0.55f)
        .Turn("body", Ease.Smooth, (0, Vector3.Zero), (0.14f, new(0, 0, -7)), (0.55f, new(0, 0, -38)))
        .Position("body", Ease.Smooth, (0, Vector3.Zero), (0.14f, new(-10, -20, 0)), (0.55f, new(-120, -720, 0)));

    private readonly Look normal = new(), big = new();

    /// <param name="db">Null past the end of the track: the page is hidden.</param>
    public void Init(int idx, DailyBonus? db)
    {
        Node.SetActive(db != null);
        if (db == null) return;
        big.go.SetActive(db.IsSpecialDay);
        normal.go.SetActive(!db.IsSpecialDay);
        foreach (var look in (Look[])[normal, big])
        {
            look.lblDay.SetText(Localization.Translate("Day {0}", db.ID + 1));
            foreach (var (item, amount) in db.Reward.Items)
            {
                look.lblName.SetText("");
                Screens.SetRewardGUI(item, amount, look.vqIcon, look.lblCount, look.lblName, false);
                look.lblName.Color = Color.White;
            }
        }
    }

    /// <summary>The page is ripped off and falls. Returns how many seconds that takes.</summary>
    public float TearOff()
    {
        Click(SoundManager.eSoundClip2D.GUI_Element_02);
        Clips.On(Node, "tear", tearing).Play();
        return tearing.Length;
    }

    protected override void Layout(Area area)
    {
        var body = area.Body();
        LayOut(body.AsNode(out normal.go, "goNormal"), normal, PaperColor.White);
        LayOut(body.AsNode(out big.go, "goBig"), big, PaperColor.Yellow);
        if (area.Height < LargePage) body.Pin();
    }

    private static void LayOut(Area page, Look look, PaperColor paper)
    {
        float size = Math.Clamp(page.Height / 220, 1, 1.6f);
        page.Paper(paper);
        var head = page.CutTop(50 * size, 4);
        var room = page.Inset(8, 8);
        room.CutBottom(24 * size, 3).Text(out look.lblName, PaperText.Heading with { Size = 20 * size });
        room.CutBottom(34 * size, 0).Text(out look.lblCount, TextRole.Value with { Size = 32 * size });
        if (paper == PaperColor.Yellow) room.TurningRays(page.Width).Color = Color.White;
        room.Inset(10, 2).Icon(out look.vqIcon);
        // Added last, so that it is drawn over the rays.
        head.Paper(PaperColor.Red, "head");
        head.Inset(8, 4).CutBottom(head.Height - 16).Text(out look.lblDay, TextRole.Name with { Size = 30 * size });
    }
}
