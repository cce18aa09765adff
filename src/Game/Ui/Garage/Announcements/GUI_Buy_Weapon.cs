/*
 * Fills the celebration popup for a weapon. Open sends the weapon through Screens to Show, which
 * stores it with its data and fills the picture and name that Layout has placed. The picture's
 * swell is tied to its being shown, so no animation has to be started by hand. OnShowMe uses the
 * stored weapon to lead to the armory.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Announces a new weapon, bought or won.</summary>
public sealed class GUI_Buy_Weapon : Celebration
{
    private Button btn_ok = null!, btn_show_me = null!;
    private Quad weapon_icon = null!;
    private List<PictureEcho> particles = [];
    private Label lblName = null!;
    private ePartType weaponID;
    private WeaponDatas? weaponData;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(ePartType weapon) => Screens.ShowIE<GUI_Buy_Weapon>(weapon);

    protected override void Layout(Area screen)
    {
        var (stage, buttons) = PlaceCelebration(screen, "GARAGE_new_weapon", "GUI_Buy_Weapon", Color.Rgb(0xff7a3c));
        Clips.WhenShown(PlacePicture(stage, out weapon_icon, out particles, out lblName), "swell", Clips.Swell);
        PlaceButtons(buttons, out btn_ok, out btn_show_me);
    }

    protected override void Wire()
    {
        btn_ok.TappedSilently(OnCloseAction = OnOk);
        btn_show_me.TappedSilently(OnShowMe);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        weaponID = Value<ePartType>(values, 0);
        // May be null: the name is then set to null, and the popup still opens with its picture
        // and sound.
        weaponData = WeaponDatas.GetDatas(weaponID);
        ShowPicture(weapon_icon, particles, CGame.Instance?.storage?.GetWeaponSprite(weaponID, false));
        lblName.SetText(weaponData?.Name);
        return Celebrate(SoundManager.eSoundClip2D.GUI_PopUp_Riff_Unlock_01);
    }

    public IEnumerator<Wait> OnOk() => Leave();

    public IEnumerator<Wait> OnShowMe() => Leave(() => Launch(GUI_Weapons.Visit(weaponID)));
}
