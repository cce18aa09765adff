using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A mode's keys have run out: counts down to the next one and sells a full pool for gold. The first refill is free.</summary>
public sealed partial class GUI_OutOfEnergy_Popup : GUI_Base
{
    private GameMode gameMode = null!;
    private EnergySystem? energy;
    private bool isFree;
    private int goldPrice;

    /// <summary>The coroutine ends when the popup is shown.</summary>
    public static IEnumerator<Wait> Open(GameMode gameMode, EnergySystem energy) => Screens.ShowIE<GUI_OutOfEnergy_Popup>(gameMode, energy);

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btnRefill.Sound = null;
        btnRefill.Commits(OnRefill);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        (gameMode, energy) = (Value<GameMode>(values, 0), Value<EnergySystem>(values, 1));
        Refresh();
        yield return Wait.For(base.Show([]));
        if (!IsUp) yield break;
        MenuTutorial.Start(MenuTutorial.eID.outOfEnergy);
    }

    public void SetFree()
    {
        isFree = true;
        Refresh();
    }

    public void Refresh()
    {
        if (energy == null) return;
        goldPrice = isFree ? 0 : energy.RefillGoldPrice;
        lblRefillPrice.SetText(goldPrice == 0 ? Localization.Localize("LBL_free") : Util.FormatCash(goldPrice));
        btnRefill.Shortcut = goldPrice == 0 ? Key.Enter : Key.None;
        lblIAPPrice.SetText(StorePrices.TextOf(energy.UnlimitedIAPID) ?? "-");
        foreach (var icon in (VQSprite[])[vqEnergyIcon, vqEnergyIcon2, vqEnergyIcon3]) icon.Set(energy.Sprite);
        string mode = (energy == User.Energy_Turret ? eTier.gm_turret : gameMode.tier) switch
        {
            eTier.gm_endurance => "Dozuz Uvideriv",
            eTier.gm_challenge => "Challenge",
            eTier.gm_pvp => "Arena",
            eTier.gm_turret => "Turret",
            _ => "Story",
        };
        lblTitle.SetText(Localization.Translate($"in {mode}"));
        lblIAPTitle.SetText(Localization.Translate($"{mode} keys"));
    }

    public override void Step()
    {
        base.Step();
        if (energy == null) return;
        lblTime.SetText(Util.GetFormattedTime3(energy.GetTimer(), needDays: true));
        lblRefillPrice.Style = User.Params[eItemID.gold] < goldPrice ? TextStyles.DisplayRed : TextStyles.DisplayGold;
    }

    public IEnumerator<Wait> OnRefill()
    {
        if (!inputEnabled || energy is not { } pool) yield break;
        // The pool may have recharged while the popup was open.
        if (goldPrice > 0 && pool.IsMaxEnergy())
        {
            yield return Wait.For(OnClose());
            yield break;
        }
        if (User.Params[eItemID.gold] < goldPrice)
        {
            Launch(GUI_MissionDatas.AskForGold(goldPrice, null));
            yield break;
        }
        inputEnabled = false;
        Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
        User.Params[eItemID.gold] -= goldPrice;
        pool.RefillEnergies();
        User.OnParamChanged();

        yield return Await(Leave());
        yield return Await(Screens.ShowReward(new DReward([new(new DItem(pool.RefillItemID, 0), 1)])));
        MenuTutorial.Complete(MenuTutorial.eID.outOfEnergy, true);
        if (Screens.guiTopBar is { } bar) Launch(bar.PlayEnergyRefill(pool.Type));
    }

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click(SoundManager.eSoundClip2D.GUI_Button_Close_01);
        yield return Await(Leave());
    }

    private IEnumerator<Wait> Leave()
    {
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(Screens.CloseIE(this));
    }
}
