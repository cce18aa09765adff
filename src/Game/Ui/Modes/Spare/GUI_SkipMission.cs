using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Asks under a mission's row whether to skip it for gold. The start screen skips without asking, so nothing opens it.</summary>
public sealed class GUI_SkipMission : GUI_Base
{
    private const float HalfWidth = 200, DropBack = -50;

    private Node go_anim = null!;
    private Button btn_close = null!, btn_skip = null!;
    private Burst ps_upgrade_golds = null!;
    private Label lbl_coins = null!;
    private int _idx, _levelId, golds;
    private eTier _tier;
    private Node? goHighLightted;
    private bool isSkipInProgress;

    /// <param name="row">The mission row that the opener has highlighted; closing removes the highlight.</param>
    public static IEnumerator<Wait> Open(int idx, Node? row, Vector3 anchor) => Screens.ShowIE<GUI_SkipMission>(idx, row, anchor);

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 360, 190, "SKIP_title");
        (go_anim, showFrom, hideTo) = (goAnim!, Side.None, Side.None);
        CloseButton(out btn_close);
        var face = panel.ButtonFace(out btn_skip, PlateColor.Green);
        lbl_coins = face.CutRight(130, 8).Inset(0, 6).Well(6, 4).IconText(VQSpriteData.eVQSprite.gold_small, "", TextRole.Value.Gold);
        face.Text("SKIP_pay", TextRole.Value);
        ps_upgrade_golds = panel.AsNode("sparks").Burst(VQSpriteData.eVQSprite.gold_small);
    }

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_skip.Sound = null;
        btn_skip.Tapped(OnSkip);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        (_idx, goHighLightted) = (Value<int>(values, 0), Value<Node?>(values, 1, whenAbsent: null));
        _tier = User.LastSelectedTier;
        _levelId = User.ActualMissionLevel.GetValueOrDefault(_tier);
        golds = MissionSystem.GetLevel(_tier, _levelId)?.skipPrice ?? 0;
        lbl_coins.SetText(Util.FormatCash(golds));
        var place = Value<Vector3>(values, 2) + new Vector3(0, -100, -10);
        float furthest = CGame.GetScreenWidth() * 0.5f - HalfWidth;
        go_anim.LocalPosition = place with { X = Math.Clamp(place.X, -furthest, furthest), Z = -10 };
        instantShow = true;
        return base.Show([]);
    }

    private IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        Click();
        yield return Await(Leave());
    }

    private IEnumerator<Wait> OnSkip() => Skip(() => GUI_MissionDatas.AskForGold(golds, () => Skip(OnClose)));

    private IEnumerator<Wait> Skip(dOnIEnumerator whenShort)
    {
        if (!IsUp || !inputEnabled || isSkipInProgress) yield break;
        if (!MissionSystem.SkipMission(_idx))
        {
            yield return Await(whenShort());
            yield break;
        }
        isSkipInProgress = true;
        Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
        ps_upgrade_golds.Play();
        yield return Wait.Seconds(GUI_BuyButton.FxTime);
        MissionSystem.OnMatchFinished();
        Screens.RefreshStartGame();
        User.SaveData();
        yield return Await(Leave());
    }

    private IEnumerator<Wait> Leave()
    {
        inputEnabled = false;
        goHighLightted.OrNull()?.Get<GUI_HighlightObject>()?.Highlight(false, DropBack);
        return Screens.CloseIE(this);
    }
}
