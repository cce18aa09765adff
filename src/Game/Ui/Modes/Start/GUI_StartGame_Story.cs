using Sorvik.Engine;
using static Sorvik.Game.GUI_Upgrade_Component;

namespace Sorvik.Game;

/// <summary>
/// Before a stage of the story: its three missions, which gold can skip, the weapon's ammo, and a warning about weak gear.
/// </summary>
public sealed partial class GUI_StartGame_Story : StartScreen<GameMode>
{
    /// <summary>Decides the warning and the ammo row; its own widgets stay hidden here.</summary>
    private StageAdvice? advice;

    private UpgradeLogic? ammoLogic;
    private bool needMoreAmmo, ammoWarningShowed;

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open(eTier tier, int levelId) => Screens.ShowIE<GUI_StartGame_Story>(tier, levelId);

    public GUI_BuyButton btnUpgradeAmmo => goAmmo.btnUpgradeAmmo;

    protected override EnergySystem? Keys => User.Energy_Story;

    protected override void Wire()
    {
        base.Wire();
        btnUpgradeAmmo.btn.Sound = null;
        btnUpgradeAmmo.Tapped(OnUpgradeAmmo);
    }

    protected override void Fill(GameMode entry)
    {
        MakeLayout();
        MissionSystem.OnResetLastMatchData();
        ammoLogic = UpgradeLogic.Get(eUpgradeType.ammo);
        lblNavigation.SetText(Localization.Translate("Story / {0}", StageName.Of(entry.tier, entry.levelID)));
        lblStage.SetNumber(entry.levelID);
        advice ??= new StageAdvice(upgradeParent, RefreshAfterUpgrade);
        guiMissionDatas.Init();
        ammoWarningShowed = false;
    }

    protected override void RefreshPage(GameMode entry)
    {
        if (advice == null) return;
        var applicable = advice.Refresh(entry);
        advice.HideAll();
        lbl_recommendation_warning.Node.Parent!.SetActive(advice.IsWarning);
        goAmmo.Node.SetActive(applicable.Contains(advice.upgrAmmo.Node));
        if (WeaponDatas.GetDatas(User.SelectedWeapon) is { } weapon)
        {
            goAmmo.Refresh(weapon, ammoLogic?.GetProperties(), (int)(entry.GetRequirement(RequirementType.ammo)?.param2 ?? 0));
            needMoreAmmo = User.GetAmmo(weapon.collection) == 0 && (advice.upgrAmmo.HasRecommendation() || HasActiveShootingMission());
            ammoFX.SetActive(needMoreAmmo && goAmmo.Node.ActiveSelf);
        }
        guiMissionDatas.Refresh();
        picture.Still = StagePictures.WithPlayer(entry);
    }

    public bool HasActiveShootingMission() => _gm is { } stage && stage.NeedsWeapon();

    protected override void ShowTutorial() => MenuTutorial.Show(MenuTutorial.eID.welcome, 5);

    /// <summary>The ammo warning shows once; the second tap starts even without ammo.</summary>
    protected override IEnumerator<Wait>? WarningBeforeStart()
    {
        if (!needMoreAmmo || ammoWarningShowed) return null;
        ammoWarningShowed = true;
        return GUI_InfoPopup.Open(Localization.Translate("Buy Ammo"), Localization.Translate("You need ammo for a mission!"));
    }

    protected override void OnAccepted(GameMode entry) => guiMissionDatas.SetInputEnabled(false);

    protected override void OnHandOver() => MenuTutorial.Complete(MenuTutorial.eID.welcome, true);

    protected override IEnumerator<Wait> ShowList(GameMode entry) => GUI_Story_Tier.Open(entry.tier);

    public IEnumerator<Wait> OnUpgradeAmmo()
    {
        if (ammoLogic == null) yield break;
        yield return Await(ammoLogic.Upgrade());
        if (IsUp) RefreshAfterUpgrade();
        // The second half of a double click must not buy another magazine.
        yield return Wait.Seconds(GUI_BuyButton.FxTime);
    }

    public override IEnumerator<Wait> Hide()
    {
        advice?.Release();
        return base.Hide();
    }
}
