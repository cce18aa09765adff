using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_VIPInfo
{
    private static readonly Still backdrop =
        new(Road.eID.desert1, StillView.Front, 6) { Light = StillLight.Dusk, Car = eVehicle.hotrod, Parts = 5, Zombies = 10 };

    private Button btn_back = null!, btnCloseBenefits = null!;
    private Label lblVipLevel = null!, lblVipPrevLevel = null!, lblVipPrevPoint = null!, lblVipNextLevel = null!, lblVipNextPoint = null!;
    private Label lblVipActualPoint = null!, lblbenefitsTitle = null!, lblHowTo = null!, lblGains = null!;
    private Node goVipActualPoint = null!, goBenefits = null!, goBenefitsAnim = null!, goBenefitsBgr = null!;
    private DataList<BenefitRow> benefits = null!;
    private GainCells gains = null!;
    private DataList<LevelButton> vipButtons = null!;
    private Gauge pbProgress = null!;
    private float progress;

    /// <summary>The level whose benefits are listed.</summary>
    private VIPSystem.VIPLevel? explained;

    protected override void Layout(Area screen)
    {
        screen.Still(backdrop).Color = new Color(0.6f, 0.55f, 0.62f);
        LayOutBenefits(screen.InFront("benefits", 4).AsNode(out goBenefits));
        var menu = FullScreen(screen);
        Header(menu, "VIP_title", out btn_back, titleWidth: 260).Text(out lblHowTo, TextRole.Body, TextAlign.Right);

        var standing = menu.CutTop(200, 6).Tile(PlateColor.Violet);
        var medal = standing.CutLeft(172);
        medal.Inset(-6).Rays(Color.Rgb(0xFFD060).WithAlpha(0.6f));
        medal.Icon(icon_vip_button_back);
        medal.Middle(90, 80).Text(out lblVipLevel, TextRole.Score.Gold);

        var next = standing.CutRight(Math.Min(standing.Width * 0.47f, 520)).Well(14, 8);
        next.CutTop(28, 4).Text(out lblGains, TextRole.Caption.Gold, TextAlign.Left);
        next.Put(out gains);

        var track = standing.Inset(46, 0);
        var names = track.CutTop(40, 0).Inset(-40, 0).Columns(2);
        var points = track.CutTop(30, 4).Inset(-40, 0).Columns(2);
        names[0].Text(out lblVipPrevLevel, TextRole.Heading, TextAlign.Left);
        names[1].Text(out lblVipNextLevel, TextRole.Heading.Gold, TextAlign.Right);
        points[0].Text(out lblVipPrevPoint, TextRole.SmallValue, TextAlign.Left);
        points[1].Text(out lblVipNextPoint, TextRole.SmallValue, TextAlign.Right);
        track.CutTop(36, 2).Bar(out pbProgress, PlateColor.Yellow);
        var marker = track.Middle(130, track.Height).AsNode(out goVipActualPoint);
        marker.CutTop(28, 0).Icon(arrow).Node.LocalEuler = new(0, 0, -90);
        marker.Text(out lblVipActualPoint, TextRole.SmallValue.Gold);

        menu.ListGrid(out vipButtons, (menu.Width - 8) / 5, (menu.Height - 8) / 2);
    }

    private void LayOutBenefits(Area screen)
    {
        goBenefitsBgr = screen.Sheet(Color.Black.WithAlpha(0.7f), nameof(goBenefitsBgr)).Node;
        var panel = screen.Middle(940, 204 + BenefitRow.HeightOf(explained)).AsNode(out goBenefitsAnim).Solid();
        var room = panel.Panel("", PlateColor.Violet, out lblbenefitsTitle);
        room.CutBottom(64, 12).Middle(240, 64).Button(out btnCloseBenefits, "LBL_ok", PlateColor.Yellow, Key.Enter);
        room.ListGrid(out benefits, (room.Width - 8) / 2, BenefitRow.Pitch);
    }

    private void ShowProgress()
    {
        pbProgress.FilledShare = progress;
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
        private GainCells gains = null!;

        protected override void Layout(Area area)
        {
            var room = area.Card(out card).Inset(6);
            var badge = room.CutLeft(Math.Min(84, room.Width * 0.4f), 6);
            badge.CutBottom(24, 0).Text(out lblPoints, TextRole.Note);
            badge.Icon(out medal, icon_vip_button_back);
            badge.Middle(44, 40).Text(out lblNumber, TextRole.Value);
            badge.CutRight(30).CutTop(30).AsNode(out bgr_locked).Icon(icon_lock);
            room.Put(out gains);
        }

        public void Refresh(VIPSystem.VIPLevel level, int reached)
        {
            bool isReached = level.level <= reached;
            card.lblName.SetText(NameOf(level.level));
            (card.Color, card.IsSelected) = (isReached ? PlateColor.Violet : null, level.level == reached);
            medal.Set(isReached ? icon_vip_button_back : icon_vip_button_back_locked);
            lblNumber.SetText(level.level.ToString());
            lblPoints.SetText(Util.FormatCash((int)level.pointRequirement));
            bgr_locked.SetActive(!isReached);
            gains.Show(level.Gains);
        }
    }

    /// <summary>
    /// Benefits as pictures with amounts. Few of them are drawn large. If there are more than the room has place for, the last cell says
    /// how many.
    /// </summary>
    private sealed class GainCells : Widget
    {
        private const float LeastHeight = 27, LeastWidth = 84, WidthToHeight = 2.4f;

        /// <summary>The same room cut into ever more cells.</summary>
        private readonly List<(Node Node, List<Cell> Cells)> grids = [];

        private sealed record Cell(Node Node, VQSprite Picture, Label Amount, Label More);

        public void Show(IEnumerable<VIPBenefit> benefits)
        {
            List<VIPBenefit> gains = [.. benefits];
            var shown = grids.Find(grid => grid.Cells.Count >= gains.Count);
            if (shown.Node == null) shown = grids[^1];
            foreach (var (node, _) in grids) node.SetActive(node == shown.Node);
            int left = gains.Count - shown.Cells.Count;
            foreach (var (i, cell) in shown.Cells.Index())
            {
                cell.Node.SetActive(i < gains.Count);
                if (i >= gains.Count) continue;
                bool isSign = left > 0 && i == shown.Cells.Count - 1;
                cell.Picture.Node.SetActive(!isSign);
                cell.Picture.Set(gains[i].Icon);
                cell.Amount.SetText(isSign ? "" : gains[i].Value);
                cell.More.SetText(isSign ? Localization.Localize("VIP_more", left + 1) : "");
            }
        }

        protected override void Layout(Area area)
        {
            grids.Clear();
            int most = Math.Max(1, (int)(area.Height / LeastHeight));
            for (int down = 1; down <= most; down++)
            {
                float width = area.Height / down * WidthToHeight;
                if (width > area.Width && down < most) continue;
                var grid = area.AsNode("grid");
                int across = Math.Max(1, (int)(area.Width / Math.Max(LeastWidth, width)));
                grids.Add((grid.Node, [.. grid.Rows(down, 4).SelectMany(row => row.Columns(across, 4)).Select(CellIn)]));
            }
        }

        private static Cell CellIn(Area place)
        {
            var cell = place.AsNode("cell");
            cell.Inset(0).Text(out var more, TextRole.Note, TextAlign.Left);
            cell.CutLeft(cell.Height, 4).Icon(out var picture);
            var role = TextRole.Caption with { Size = Math.Max(TextRole.Caption.Size, cell.Height * 0.55f) };
            cell.Text(out var amount, role, TextAlign.Left);
            return new Cell(cell.Node, picture, amount, more);
        }
    }
}
