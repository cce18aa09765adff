using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_VIPInfo
{
    private static readonly Still backdrop =
        new(Road.eID.desert1, StillView.Front, 6) { Light = StillLight.Dusk, Car = eVehicle.hotrod, Parts = 5, Zombies = 10 };

    private Button btn_back = null!, btnCloseBenefits = null!;
    private Label lblVipLevel = null!, lblVipPrevLevel = null!, lblVipPrevPoint = null!, lblVipNextLevel = null!, lblVipNextPoint = null!;
    private Label lblVipActualPoint = null!, lblbenefitsTitle = null!, lblHowTo = null!;
    private Node goVipActualPoint = null!, goBenefits = null!, goBenefitsAnim = null!, goBenefitsBgr = null!;
    private ScrollingText lblBenefitsDesc = null!;
    private DataList<LevelButton> vipButtons = null!;
    private Gauge pbProgress = null!;
    private float progress;

    protected override void Layout(Area screen)
    {
        screen.Still(backdrop).Color = new Color(0.6f, 0.55f, 0.62f);
        LayOutBenefits(screen.InFront("benefits", 4).Own(out goBenefits));
        var menu = FullScreen(screen);
        Header(menu, "VIP_title", out btn_back, titleWidth: 260).Text(out lblHowTo, TextRole.Body, TextAlign.Right);

        menu = menu.Middle(1100, menu.Height);
        var standing = menu.CutTop(216, 8).Tile(PlateColor.Violet);
        var medal = standing.CutLeft(200);
        medal.Inset(-6).Rays(Color.Rgb(0xFFD060).WithAlpha(0.6f));
        medal.Icon(icon_vip_button_back);
        medal.Middle(100, 90).Text(out lblVipLevel, TextRole.Score.Gold);

        var track = standing.Inset(50, 4);
        var names = track.CutTop(40, 0).Inset(-40, 0).Columns(2);
        var points = track.CutTop(30, 4).Inset(-40, 0).Columns(2);
        names[0].Text(out lblVipPrevLevel, TextRole.Heading, TextAlign.Left);
        names[1].Text(out lblVipNextLevel, TextRole.Heading.Gold, TextAlign.Right);
        points[0].Text(out lblVipPrevPoint, TextRole.SmallValue, TextAlign.Left);
        points[1].Text(out lblVipNextPoint, TextRole.SmallValue, TextAlign.Right);
        track.CutTop(36, 2).Bar(out pbProgress, PlateColor.Yellow);
        var marker = track.Middle(130, track.Height).Own(out goVipActualPoint);
        marker.CutTop(28, 0).Icon(arrow).Node.LocalEuler = new(0, 0, -90);
        marker.Text(out lblVipActualPoint, TextRole.SmallValue.Gold);

        menu.ListGrid(out vipButtons, (menu.Width - 8) / 5, 168);
    }

    private void LayOutBenefits(Area screen)
    {
        goBenefitsBgr = screen.Sheet(Color.Black.WithAlpha(0.7f), nameof(goBenefitsBgr)).Node;
        var panel = screen.Middle(560, 600).Own(out goBenefitsAnim).Solid();
        var room = panel.Panel("", PlateColor.Violet, out lblbenefitsTitle);
        room.CutBottom(64, 12).Middle(240, 64).Button(out btnCloseBenefits, "LBL_ok", PlateColor.Yellow, Key.Enter);
        room.Put(out lblBenefitsDesc);
    }

    private void ShowProgress()
    {
        pbProgress.Shown = progress;
        goVipActualPoint.Position =
            goVipActualPoint.Position with { X = pbProgress.Node.Position.X + (progress - 0.5f) * pbProgress.Size.X };
    }

    public override void OnGUILayoutChanged() => ShowProgress();

    private sealed class LevelButton : Widget
    {
        public Card card = null!;
        private Label lblNumber = null!, lblPoints = null!;
        private VQSprite medal = null!;
        private Node bgr_locked = null!;

        protected override void Layout(Area area)
        {
            var room = area.Card(out card).Inset(6);
            room.CutBottom(22, 0).Text(out lblPoints, TextRole.Note);
            room.Icon(out medal, icon_vip_button_back);
            room.Middle(50, 44).Text(out lblNumber, TextRole.LargeValue);
            room.CutRight(34).CutTop(34).Own(out bgr_locked).Icon(icon_lock);
        }

        public void Refresh(int level, int reached)
        {
            card.lblName.SetText(NameOf(level));
            (card.Color, card.IsSelected) = (level <= reached ? PlateColor.Violet : null, level == reached);
            medal.Set(level <= reached ? icon_vip_button_back : icon_vip_button_back_locked);
            lblNumber.SetText(level.ToString());
            lblPoints.SetText(Util.FormatCash((int)VIPSystem.GetVIPLevelInfo(level)!.pointRequirement));
            bgr_locked.SetActive(level > reached);
        }
    }
}
