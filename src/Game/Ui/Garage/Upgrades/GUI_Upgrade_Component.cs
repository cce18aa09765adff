/*
 * Shows one upgrade and handles its taps. Wire connects the buttons and does the first Refresh,
 * which asks UpgradeLogic for fresh properties, keeps them and activates the buyable row, the
 * ammunition row or the countdown. Step moves the countdown from those kept properties without
 * asking the profile, so a change made elsewhere appears only after another Refresh. A tap leads
 * either to the logic's Upgrade, followed by a Refresh and OnUpgraded, or to the popup of the
 * running timer.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// One upgrade as a row of a start screen: its value, level and price, or the countdown while it is being built. It buys by itself; the
/// screen only places it and says when to refresh.
/// </summary>
public sealed partial class GUI_Upgrade_Component : Widget, IStep
{
    /// <summary>The size that <see cref="Instantiate"/> gives it.</summary>
    public const float Width = 380, Height = 112;

    private const float LongestGlowDelay = 5;
    private const int RecommendationColor = 2;

    public eUpgradeType currentType;

    /// <summary>Called after a purchase made through this row.</summary>
    public Action? OnUpgraded;

    /// <summary>
    /// What the last Refresh showed, null before the first. The countdown, the lock test on a tap
    /// and HasRecommendation all rely on it, so they are only as recent as that Refresh.
    /// </summary>
    private UpgradeProperties? _properties;

    /// <summary>
    /// The type is set before the widget joins the node, because the Refresh in Wire reads it and
    /// would otherwise find the enum's default, car_fuel.
    /// </summary>
    public static GUI_Upgrade_Component Instantiate(eUpgradeType type, Node? parent)
    {
        var node = new Node($"upgrade_{type}", parent) { Layer = GUI_2D.layer };
        var widget = node.Add(new GUI_Upgrade_Component { currentType = type });
        widget.Place(Area.Around(node, Width, Height));
        return widget;
    }

    protected override void Wire()
    {
        foreach (var row in (GeneralData[])[generalDatas, general2Datas]) row.btn_upgrade.TappedSilently(OnUpgrade);
        timerDatas.btn_speedup.TappedSilently(OnSpeedUpUpgrade);
        Refresh();
    }

    public void Refresh() => Refresh(UpgradeLogic.Get(currentType).GetProperties());

    public bool CanUpgrade() => UpgradeLogic.Get(currentType).CanUpgrade();

    public bool HasRecommendation() => _properties is { recommendation_value: not 0 };

    /// <summary>
    /// The row and icon follow the type in the properties, but taps act on currentType, so pass
    /// properties of that same type.
    /// </summary>
    public void Refresh(UpgradeProperties properties)
    {
        _properties = properties;
        // Null stands for the timer row. It is null only when timerProperties is set, which the
        // forced access below depends on.
        var row = properties.IsTimer() ? null : properties.type == eUpgradeType.ammo ? general2Datas : generalDatas;
        generalDatas.go.SetActive(row == generalDatas);
        general2Datas.go.SetActive(row == general2Datas);
        timerDatas.go.SetActive(row == null);
        if (row != null) Fill(row, properties);
        else Fill(timerDatas, properties.timerProperties!);
        foreach (var decoration in upgradeDatas)
        {
            decoration.go.SetActive(decoration.type == properties.type);
            if (decoration.type != properties.type) continue;
            for (int i = 0; i < decoration.gos.Count; i++) decoration.gos[i].SetActive(i == (int)properties.weaponCollection);
        }
    }

    private static void Fill(GeneralData row, UpgradeProperties shown)
    {
        row.lbl_value.SetText(shown.value);
        row.lbl_value_add_vip.Node.SetActive(shown.vipBonus > 0);
        row.lbl_value_add_vip.SetText($"+{shown.vipBonus}");
        row.go_maxed.SetActive(shown.IsMaxed());
        row.btn_upgrade.Node.SetActive(!shown.IsMaxed());
        // Level 2 of 5 fills 0.4 of the bar. A maximum of 0 would divide by zero, so the bar then
        // keeps its last share.
        if (shown.maxLevel != 0) row.progress.FilledShare = shown.level / (float)shown.maxLevel;
        row.go_lock.SetActive(shown.isLocked);
        row.go_Recommendation.SetActive(shown.recommendation_value > 0);
        if (shown.recommendation_value > 0)
            row.lbl_recommendation.SetText(
                Localization.Translate("REQUIRED: {0}", Util.Colorize(shown.recommendation_value, RecommendationColor)));
        row.btn_upgrade.Refresh(shown.upgradeValue, shown.upgradeRequirement, needFree: false);
    }

    /// <summary>
    /// The time is written here as well as in Step, so it is right even while
    /// ForceForbidUpdateTimers holds Step back. The bar of the time left is set only by Step.
    /// </summary>
    private static void Fill(TimerData row, TimerProperties timer)
    {
        row.Properties = timer;
        row.lbl_value_old.SetText(timer.value_old);
        row.lbl_value_new.SetText(timer.value_new);
        row.lbl_time.SetText(TimerSteps.Text(timer.GetRechargeCountdown()));
        row.btn_speedup.IsHighlighted = true;
        row.progress.FilledShare = timer.level / (float)Math.Max(1, timer.maxLevel);
    }

    public void Step()
    {
        if (_properties?.timerProperties is { } timer && !User.ForceForbidUpdateTimers)
            TimerSteps.Show(timerDatas.lbl_time, timerDatas.pb, timer.GetRechargeCountdown(), timer.maxCountdown);
    }

    public void PlayHighLight() => generalDatas.btn_upgrade.btn.IsHighlighted = general2Datas.btn_upgrade.btn.IsHighlighted = true;

    public void StopHighlight() => generalDatas.btn_upgrade.btn.IsHighlighted = general2Datas.btn_upgrade.btn.IsHighlighted = false;

    /// <summary>An affordable upgrade begins to glow after a random delay, so that several rows don't pulse in step.</summary>
    public void UpdateHighight(bool show)
    {
        // Switching off takes effect at once; only the glow itself waits.
        if (!show || !CanUpgrade()) StopHighlight();
        else
            Util.CallWithDelay(Rng.Effects.Range(0, LongestGlowDelay), () =>
            {
                // During the delay the row may have been removed or the money spent, so both are
                // tested again.
                if (!IsAlive) return;
                if (CanUpgrade()) PlayHighLight();
                else StopHighlight();
            });
    }

    public IEnumerator<Wait> OnUpgrade()
    {
        if (_properties is { isLocked: true }) yield break;
        var category = currentType switch
        {
            eUpgradeType.car_fuel => eTimerType.car_fuel,
            eUpgradeType.car_armor => eTimerType.car_armor,
            eUpgradeType.weapon_reload => eTimerType.weapon_reload,
            eUpgradeType.weapon_damage => eTimerType.weapon_damage,
            _ => eTimerType.car,
        };
        // Tested before logic.Upgrade, which would open the same popup but with the heading for a
        // blocked tap.
        if (User.GetTimerSaveDataByCategory(category) is { } running)
        {
            yield return Await(GUI_TimerInProgress.Open(running, selfSpeedUp: true));
            yield break;
        }
        var logic = UpgradeLogic.Get(currentType);
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(logic.Upgrade());
        // The purchase can take many frames, and the screen may have dropped this row meanwhile.
        if (!IsAlive) yield break;
        // Upgrade gives no result, so the row is refreshed and OnUpgraded called even if nothing
        // was bought.
        Refresh(logic.GetProperties());
        OnUpgraded?.Invoke();
    }

    public IEnumerator<Wait> OnSpeedUpUpgrade()
    {
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        Click();
        // Only the type comes from the shown data; the timer is looked up anew, since it may have
        // ended after the last Refresh. In that case the tap opens nothing.
        if (timerDatas.Properties is { } shown && User.GetTimerSaveDataByCategory(shown.type) is { } running)
            Launch(GUI_TimerInProgress.Open(running, selfSpeedUp: true));
    }
}
