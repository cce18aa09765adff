using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Stops a player without a weapon before a stage that needs one, and then lets the tutorial lead him to the weapons.</summary>
public sealed class GUI_NeedWeapon : GUI_Base
{
    private Label lbl_title = null!, lbl_desc = null!;
    private Button btn_close = null!;
    private VQSprite picture = null!;

    /// <summary>The coroutine ends when the popup is shown.</summary>
    /// <param name="weapon">The one that is needed; <see cref="ePartType.MIN_WEAPON"/> for any.</param>
    public static IEnumerator<Wait> Open(ePartType weapon) => Screens.ShowIE<GUI_NeedWeapon>(weapon);

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 700, 400, "", PlateColor.Red);
        lbl_title = TitleLabel;
        panel.CutBottom(76).Middle(320, 76).Button(out btn_close, "START_show_me", PlateColor.Yellow, Key.Enter);
        var left = panel.CutLeft(300);
        left.TurningRays(320).Color = GUI_2D.colAction.WithAlpha(0.3f);
        left.At(0, 0, 300, 300).Icon(out picture);
        panel.Text(out lbl_desc, TextRole.Message, TextAlign.Left);
    }

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_close.Sound = null;
        btn_close.Tapped(OnClose);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        var type = Value<ePartType>(values, 0);
        bool isAny = type == ePartType.MIN_WEAPON;
        lbl_title.SetText(isAny ? Localization.Localize("NEEDWEAPON_title_1")
            : Localization.Localize("NEEDWEAPON_title_2", WeaponDatas.GetDatas(type)?.Name ?? ""));
        lbl_desc.SetText(isAny ? Localization.Localize("NEEDWEAPON_desc_1") : "");
        RewardPicture.Show(picture, CGame.Instance?.storage?.GetWeaponSprite(type, false));
        return base.Show([]);
    }

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        yield return Await(Dismiss());
        User.RemoveTutorial(MenuTutorial.eID.buyWeapon);
        MenuTutorial.Start(MenuTutorial.eID.buyWeapon);
    }
}
