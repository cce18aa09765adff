/*
 * Builds the VIP screen: the player's standing with a progress bar on the left, the gains beside
 * it, a row of level buttons below, and a panel in front that lists one level's benefits. Layout
 * takes sizes from gained and explained, so both must be set before MakeLayout is called.
 * ShowProgress measures label texts and therefore belongs after they are filled in. LevelButton
 * and GainTile are the rows that the lists create, and each is filled through its own Refresh.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_VIPInfo
{
    private static readonly Still backdrop =
        new(Road.eID.desert1, StillView.Front, 6) { Light = StillLight.Dusk, Car = eVehicle.hotrod, Parts = 5, Zombies = 10 };

    /// <summary>
    /// The least width holds on narrow screens, where ten buttons no longer fit side by side.
    /// </summary>
    private const float LevelHeight = 164, LeastLevelWidth = 98;
    private const int LevelsInView = 10;

    private Button btn_back = null!, btnCloseBenefits = null!;
    private Label lblVipLevel = null!, lblVipPrevLevel = null!, lblVipPrevPoint = null!, lblVipNextLevel = null!, lblVipNextPoint = null!;
    private Label lblVipActualPoint = null!, lblbenefitsTitle = null!, lblHowTo = null!, lblGains = null!;
    private Node goVipActualPoint = null!, goBenefits = null!, goBenefitsAnim = null!, goBenefitsBgr = null!;
    private DataList<BenefitRow> benefits = null!;
    private DataList<GainTile> gains = null!;
    private DataList<LevelButton> vipButtons = null!;
    private Gauge pbProgress = null!;
    /// <summary>
    /// Share of the way to the next level, from 0 to 1. It is kept in a field because
    /// OnGUILayoutChanged has to place the bar and marker again without recomputing it.
    /// </summary>
    private float progress;
    private Node goPrevPoint = null!, goNextName = null!;

    /// <summary>What the next level adds; at the top, all that the player has.</summary>
    private List<VIPBenefit> gained = [];

    /// <summary>The level whose benefits are listed.</summary>
    private VIPSystem.VIPLevel? explained;

    protected override void Layout(Area screen)
    {
        screen.Still(backdrop).Color = new Color(0.6f, 0.55f, 0.62f);
        LayOutBenefits(screen.InFront("benefits", 4).AsNode(out goBenefits));
        var menu = FullScreen(screen);
        Header(menu, "VIP_title", out btn_back, titleWidth: 260).Text(out lblHowTo, TextRole.Body, TextAlign.Right);

        // A button takes a tenth of the width: 1208 gives 120. At 908 a tenth would be 90, so the
        // least width of 98 applies and ten buttons need 980, more than the view has.
        menu.CutBottom(LevelHeight, 6).ListAcross(out vipButtons, Math.Max(LeastLevelWidth, (menu.Width - 8) / LevelsInView));
        // The standing takes 36.5 % of the width until it reaches 520, at a menu width of about
        // 1425; beyond that, the extra room goes to the gains.
        LayOutStanding(menu.CutLeft(Math.Min(menu.Width * 0.365f, 520), 12).Tile(PlateColor.Violet));
        var next = menu.Tile();
        next.CutTop(36, 6).Text(out lblGains, TextRole.Value.Gold, TextAlign.Left);
        // Rounds the rows up: 7 gains at 3 across need (7 + 2) / 3 = 3 rows. The minimum of 2
        // keeps the division below from hitting zero when there are no gains, and stops a single
        // row from filling the whole height.
        int across = next.Width > 1000 ? 3 : 2, rows = Math.Max(2, (gained.Count + across - 1) / across);
        next.Inset(-4).ListGrid(out gains, next.Width / across, next.Height / rows);
    }

    private void LayOutStanding(Area room)
    {
        var track = room.CutBottom(136, 0).Inset(52, 0);
        // Takes back 48 of the 52 that the track was inset, so the texts reach nearly to the
        // room's edges while the bar stays shorter.
        var ends = track.CutTop(44, 4).Inset(-48, 0).Columns(2);
        ends[0].Text(out lblVipPrevLevel, TextRole.Name, TextAlign.Left);
        // The inner node is the one that ShowProgress moves; the outer one keeps its place in the
        // column, so the offset is counted from there.
        ends[0].AsNode("previous").AsNode(out goPrevPoint).Text(out lblVipPrevPoint, TextRole.SmallValue, TextAlign.Left);
        ends[1].Text(out lblVipNextPoint, TextRole.SmallValue, TextAlign.Right);
        ends[1].AsNode("next").AsNode(out goNextName).Text(out lblVipNextLevel, TextRole.Name.Gold, TextAlign.Right);
        track.CutTop(32, 0).Bar(out pbProgress, PlateColor.Yellow);
        var marker = track.Middle(150, track.Height).AsNode(out goVipActualPoint);
        marker.CutTop(24, 0).Icon(arrow).Node.LocalEuler = new(0, 0, -90);
        lblVipActualPoint = marker.IconText(icon_vip_badge, "", TextRole.SmallValue.Gold);

        room.Inset(-6).Rays(Color.Rgb(0xFFD060).WithAlpha(0.6f));
        room.Icon(icon_vip_button_back);
        room.Middle(130, 110).Text(out lblVipLevel, TextRole.Jackpot.Gold);
    }

    private void LayOutBenefits(Area screen)
    {
        goBenefitsBgr = screen.Sheet(Color.Black.WithAlpha(0.7f), nameof(goBenefitsBgr)).Node;
        // The height follows the listed level: 5 benefits make 3 rows, 3 * 54 + 204 = 366. With no
        // level chosen yet the list counts as 0 high and the panel is 204.
        var panel = screen.Middle(940, 204 + BenefitRow.HeightOf(explained)).AsNode(out goBenefitsAnim).Solid();
        var room = panel.Panel("", PlateColor.Violet, out lblbenefitsTitle);
        room.CutBottom(64, 12).Middle(240, 64).Button(out btnCloseBenefits, "LBL_ok", PlateColor.Yellow, Key.Enter);
        room.ListGrid(out benefits, (room.Width - 8) / 2, BenefitRow.Pitch);
    }

    /// <summary>
    /// Places whatever depends on measured sizes. Call it after the label texts are set, since
    /// their extents decide where the neighbouring texts go.
    /// </summary>
    private void ShowProgress()
    {
        // The points stand right behind the name, however long both are.
        goPrevPoint.LocalPosition = new(lblVipPrevLevel.Extent.X + 8, 0, 0);
        goNextName.LocalPosition = new(-lblVipNextPoint.Extent.X - 8, 0, 0);
        pbProgress.FilledShare = progress;
        // Only X changes. Progress is taken from the middle of the bar: with a bar 400 wide, 0.25
        // puts the marker 100 left of the centre. Position is used instead of LocalPosition
        // because marker and bar are separate nodes under the track.
        goVipActualPoint.Position =
            goVipActualPoint.Position with { X = pbProgress.Node.Position.X + (progress - 0.5f) * pbProgress.Size.X };
    }

    /// <summary>
    /// New sizes make the earlier offsets stale, so they are worked out again from the stored
    /// progress.
    /// </summary>
    public override void OnGUILayoutChanged() => ShowProgress();

    /// <summary>A level to tap: its medal, and the points that it takes.</summary>
    private sealed class LevelButton : Widget
    {
        public Card card = null!;
        private Label lblNumber = null!, lblPoints = null!;
        private VQSprite medal = null!;
        private Node bgr_locked = null!;

        protected override void Layout(Area area)
        {
            var room = area.Card(out card).Inset(4);
            room.CutBottom(24, 0).Text(out lblPoints, TextRole.Caption);
            room.Icon(out medal, icon_vip_button_back);
            room.Middle(50, 44).Text(out lblNumber, TextRole.Value);
            area.InFront("marks").At(area.Width / 2 - 18, area.Height / 2 - 20, 30, 30).AsNode(out bgr_locked).Icon(icon_lock);
        }

        /// <summary>
        /// Levels up to and including the reached one count as reached. With reached = 3, levels 1
        /// to 3 are violet and have no lock, 3 is also selected, and 4 is shown locked.
        /// </summary>
        public void Refresh(VIPSystem.VIPLevel level, int reached)
        {
            bool isReached = level.level <= reached;
            card.lblName.SetText(NameOf(level.level));
            (card.Color, card.IsSelected) = (isReached ? PlateColor.Violet : null, level.level == reached);
            medal.Set(isReached ? icon_vip_button_back : icon_vip_button_back_locked);
            lblNumber.SetText(level.level.ToString());
            // The cast drops any fraction of the requirement.
            lblPoints.SetText(Util.FormatCash((int)level.pointRequirement));
            bgr_locked.SetActive(!isReached);
        }
    }

    /// <summary>One of the next level's benefits. The fewer there are, the larger each is drawn.</summary>
    private sealed class GainTile : Widget
    {
        /// <summary>
        /// Tiles at least this high put the value above the name; lower ones put both on one line.
        /// </summary>
        private const float LeastForTwoLines = 74;

        private VQSprite picture = null!;
        private Label lblName = null!, lblValue = null!;

        protected override void Layout(Area area)
        {
            bool isLarge = area.Height >= LeastForTwoLines;
            area = isLarge ? area.Well(10, 8) : area.Well(6, 3);
            // The picture is square until 32 % of the width is less than the height; then it gets
            // narrower, which leaves room for the texts.
            area.CutLeft(Math.Min(area.Height, area.Width * 0.32f), isLarge ? 10 : 6).Icon(out picture);
            if (isLarge)
            {
                // Caps the text block at 84 and centres it, so value and name stay together in a
                // tall tile. At 84 the value gets 58 %, about 49, and the name the remaining 35.
                area = area.Middle(area.Width, Math.Min(area.Height, 84));
                area.CutTop(area.Height * 0.58f, 0).Text(out lblValue, TextRole.LargeValue.Gold, TextAlign.Left);
            }
            else if (area.Width > 240) area.CutRight(82, 6).Text(out lblValue, TextRole.SmallValue.Gold, TextAlign.Right);
            else area.CutRight(66, 4).Text(out lblValue, TextRole.Caption.Gold, TextAlign.Right);
            // The name comes last in every case because it takes the room that the value has left.
            area.Text(out lblName, TextRole.Body, TextAlign.Left);
        }

        public void Refresh(VIPBenefit benefit)
        {
            picture.Set(benefit.Icon);
            lblName.SetText(benefit.Name);
            lblValue.SetText(benefit.Value);
        }
    }
}
