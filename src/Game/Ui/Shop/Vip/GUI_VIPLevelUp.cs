/*
 * Shows the reached VIP level as a medal next to a list of its benefits. Show takes the level from
 * its values and stores it in newLevel before MakeLayout, because Layout sizes the list by that
 * level. The texts and rows are filled in next, and the base class's Show is returned to the
 * caller. For the entrance, PrepareShowAnim makes the body transparent, and PlayShowAnim plays the
 * clip together with the sparks and the sound.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Announces a new VIP level with its benefits. The profile opens it when the level's timer completes.</summary>
public sealed class GUI_VIPLevelUp : GUI_Base
{
    private const string ShowClip = "GUI_VipLevelUP";
    private const int LevelColor = 7;

    private Button btn_ok = null!;
    private Label lbl_newLevel = null!, lblNumber = null!;
    private DataList<BenefitRow> benefits = null!;
    private Burst sparks = null!;
    private int newLevel;

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open(int level) => Screens.ShowIE<GUI_VIPLevelUp>(level);

    protected override void Layout(Area screen)
    {
        isHideBackgroundGUI = false;
        Clips.On(Node, ShowClip, Clips.Swell);
        var body = screen.Body();
        // PrepareShowAnim sets the opacity on this node, so it has to be assigned here.
        goAnim = body.Node;
        body.TurningRays(1300).Color = Color.Rgb(0xB070FF).WithAlpha(0.5f);
        float listHeight = BenefitRow.HeightOf(VIPSystem.GetVIPLevelInfo(newLevel));
        // 4 benefits make 2 rows, 108 high: 304 + 108 = 412, so the minimum of 500 applies. 8
        // benefits make 216, and the block grows to 520.
        var all = body.Middle(1100, Math.Max(304 + listHeight, 500));
        all.CutTop(80).Text(out lbl_newLevel, TextRole.Score.Leaning);
        all.CutBottom(76).Middle(280, 76).Button(out btn_ok, "LBL_ok", PlateColor.Yellow, Key.Enter);
        var medal = all.CutLeft(250).Middle(250, 250).AsNode("medal");
        medal.Icon(VQSpriteData.eVQSprite.icon_vip_button_back);
        medal.Middle(120, 100).Text(out lblNumber, TextRole.Jackpot.Gold);
        sparks = medal.AsNode(nameof(sparks)).Burst(VQSpriteData.eVQSprite.star_gold);
        (sparks.Spread, sparks.Count, sparks.Speed, sparks.Size, sparks.Seconds) = (360, 24, 700, 44, 0.9f);
        var room = all.Middle(all.Width, 124 + listHeight).AsNode("panel").Panel("VIP_benefits", PlateColor.Violet);
        room.ListGrid(out benefits, (room.Width - 8) / 2, BenefitRow.Pitch);
    }

    protected override void Wire()
    {
        OnCloseAction = OnOk;
        btn_ok.Tapped(OnOk);
        btn_ok.Sound = null;
    }

    /// <summary>
    /// Not an iterator: the level is read and the layout made as soon as this is called, and only
    /// the returned coroutine runs over several frames.
    /// </summary>
    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        newLevel = Value<int>(values, 0);
        MakeLayout();
        lbl_newLevel.SetText(Localization.Localize("VIP_reached", Util.Colorize(newLevel, LevelColor)));
        lblNumber.SetText(newLevel.ToString());
        // For a level without an entry the list is not filled, but title and medal still show the
        // number.
        if (VIPSystem.GetVIPLevelInfo(newLevel) is { } row) BenefitRow.Show(benefits, row);
        return base.Show([]);
    }

    /// <summary>Starts transparent; the show clip fades it in.</summary>
    protected override void PrepareShowAnim() => goAnim!.Get<Group>()!.Opacity = 0;

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        var player = Node.Get<AnimationPlayer>()!;
        player.Play(ShowClip);
        sparks.Play();
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Riff_Level_Up_01);
        // The length is read from the clip, so the wait follows when the clip is changed; 0.1
        // seconds are added after its end.
        yield return Wait.Seconds(player.LengthOf(ShowClip) + 0.1f);
    }

    public IEnumerator<Wait> OnOk() => Dismiss();
}
