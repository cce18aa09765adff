/*
 * Shows a weapon with its damage and reload figures and starts its evolution on the weapon timer.
 * Init fills the labels and the price, and Show and Hide only animate the panel and switch the
 * tokens in the top bar, so Init has to be called separately for the weapon that is to be seen. A
 * tap on the evolve button runs OnEvolve, which either opens the popup of a timer that is already
 * running or goes through GarageTrade.Buy. StartBuilding is handed to that purchase as its
 * callback and starts the timer.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// A panel that evolves the selected weapon on a build timer. No screen of the game holds one: the armory evolves at once. The Workshop's
/// scene "weapon-evolve" shows it.
/// </summary>
public sealed class GUI_WeaponEvolve : Widget
{
    /// <summary>
    /// Takes the second token place in the top bar while the panel is open; Hide puts the weapon
    /// upgrade token there again.
    /// </summary>
    private const eItemID NoTokens = (eItemID)(-1);
    private const int ShownTokenPrice = 2;

    public GUI_BuyButton btnEvolve = null!;
    public Button btnClose = null!;
    private Node goAnim = null!;
    private Quad mshWeapon1 = null!;
    private Label lblName = null!, lblLvl1 = null!, lblLvl2 = null!, lblDamage1 = null!, lblReload1 = null!;
    /// <summary>
    /// A copy of the lookup in RefreshTimer, null when there is no weapon timer. It doesn't follow
    /// the timer by itself, so refresh it before relying on it.
    /// </summary>
    private TimerSaveData? timerSaveData;

    protected override void Layout(Area area)
    {
        var panel = area.Middle(760, 460).InFront(nameof(goAnim), 2).Solid();
        goAnim = panel.Node;
        var room = panel.Panel("GARAGE_evolve", PlateColor.Red);
        panel.At(panel.Width / 2 - 18, panel.Height / 2 - 14, 66, 66).Button(out btnClose, "", PlateColor.Red, button_close);
        room.CutBottom(92).Middle(300, 92).BuyButton(out btnEvolve, PlateColor.Yellow);
        var window = room.CutLeft(340).Well();
        window.Backlight(0.45f);
        window.CutOut(out mshWeapon1);
        var rows = room.Rows(4);
        rows[0].Text(out lblName, TextRole.Heading, TextAlign.Left);
        var levels = rows[1].Columns(3, 4);
        levels[0].Text(out lblLvl1, TextRole.Value, TextAlign.Left);
        levels[1].Inset(8).ArrowRight();
        levels[2].Text(out lblLvl2, TextRole.Value.Gold, TextAlign.Left);
        lblDamage1 = rows[2].IconText(upgrade_damage, "", TextRole.Value, TextAlign.Left);
        lblReload1 = rows[3].IconText(upgrade_cooldown, "", TextRole.Value, TextAlign.Left);
    }

    protected override void Wire()
    {
        btnClose.Tapped(OnClose);
        btnEvolve.TappedSilently(OnEvolve);
        // The panel starts hidden, and Show has to activate it.
        Node.SetActive(false);
    }

    public void Init(WeaponDatas wd)
    {
        int level = User.GetWeaponSaveData(wd.partType).evolveLevel;
        lblName.SetText(wd.Name);
        mshWeapon1.Show(CGame.Instance?.storage?.GetWeaponSprite(wd.partType, false));
        lblLvl1.SetText("Level 1");
        lblLvl2.SetText("Level 2");
        // The last upgrade step at this evolve level is shown: five values give index 4. A missing
        // list counts as one value and gives index 0. The reload figure below works the same way.
        lblDamage1.SetText(Util.FormatCash((int)wd.GetDamageUpgradeValue(level, (wd.GetDamageUpgradeValues(level)?.Count ?? 1) - 1)));
        lblReload1.SetText(Util.FormatCash((int)wd.GetCooldownUpgradeValue(level, (wd.GetCooldownUpgradeValues(level)?.Count ?? 1) - 1)));
        var price = new ItemRequirement();
        price.Set(eItemID.token_weapon_gold, ShownTokenPrice);
        btnEvolve.Refresh(Localization.Localize("GARAGE_evolve"), price, needFree: false);
    }

    public IEnumerator<Wait> Show()
    {
        // The node must be active before its animation is prepared and played.
        Node.SetActive(true);
        GUIAnimation.PrepareAnimation(goAnim);
        // Only X and Y are reset, so the panel keeps its depth in front of the rest.
        goAnim.LocalPosition = goAnim.LocalPosition with { X = 0, Y = 0 };
        // Launched and not awaited, so the top bar changes while the panel moves in. Without a top
        // bar this step is skipped.
        if (Screens.guiTopBar is { } bar) Launch(bar.SetTokens(eItemID.token_weapon_bronze, NoTokens, true));
        yield return Await(GUIAnimation.PlayShowAnim_TOP(goAnim));
    }

    public IEnumerator<Wait> Hide()
    {
        if (Screens.guiTopBar is { } bar) Launch(bar.SetTokens(eItemID.token_weapon_bronze, eItemID.token_weapon_upgrade_bronze, true));
        yield return Await(GUIAnimation.PlayHideAnim_BOTTOM(goAnim));
        // The panel may have been destroyed during the animation, and its node must not be touched
        // then.
        if (IsAlive) Node.SetActive(false);
    }

    public IEnumerator<Wait> OnClose() => Hide();

    public void RefreshTimer() => timerSaveData = User.GetTimerSaveData(eTimerType.weapon);

    /// <summary>Works on the weapon that is selected at the tap, and charges that weapon's own price.</summary>
    public IEnumerator<Wait> OnEvolve()
    {
        // The field may be stale since the last tap, so it is read again before the choice between
        // popup and purchase.
        RefreshTimer();
        if (timerSaveData != null)
        {
            Launch(GUI_TimerInProgress.Open(timerSaveData));
            yield break;
        }
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        // Read after the highlight has closed. If the selection has no data, the method ends
        // before anything is bought.
        if (WeaponDatas.GetDatas(Showroom.Weapon) is not { } weapon) yield break;
        if (weapon.Requirement.IsProgressCompleted()) Screens.Get<GUI_Weapons>()?.onlyForceRefresh = true;
        // The sale condition is passed as a function, so it looks up the timer afresh when called,
        // and a timer started since the check above counts.
        yield return Await(GarageTrade.Buy(weapon.Requirement, "Not specified", () => StartBuilding(weapon), btnEvolve,
            isOnSale: static () => User.GetTimerSaveData(eTimerType.weapon) == null));
    }

    private static void StartBuilding(WeaponDatas weapon)
    {
        // The part type is passed both as the timer's id and as its extra parameter. The timer
        // popup casts the id back to ePartType to find the weapon's picture.
        GarageTrade.StartTimer(eTimerType.weapon, (int)weapon.partType, weapon.timer, extraParam: (int)weapon.partType);
        if (GameDatas.USE_TIMER_FOR_WEAPON_BUY) Screens.Get<GUI_Weapons>()?.RefreshWeapon(forceRefresh: false);
        GarageTrade.Report(eEvent.BuyNewWeapon, ("WeaponID", $"{weapon.partType}"), ("Early", "false"));
        // Only a weapon with an evolve clip adds to its collection's count.
        if (GUI_Evolve_Weapon.ClipOf(weapon.partType) != null) GUI_Weapons.CountEvolution(weapon.collection);
    }
}
