using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// One start screen for all modes, over a run that is built already; it takes tickets instead of keys and starts as soon as it is up.
/// Each mode has a start screen of its own, so nothing opens this one.
/// </summary>
public sealed partial class GUI_StartGame : GUI_Base
{
    private const float WidgetDistance = 200, ControlsHintDelay = 3;

    /// <summary>A widget's width plus a gap. In most windows it exceeds the spacing, so the widgets are scaled down.</summary>
    private const float WidgetWidth = GUI_Upgrade_Component.Width + 12;

    private StageAdvice? advice;
    private eTier _tier;
    private int _gmId;
    private GameMode? _gm;

    /// <summary>The tutorials for the car and for the weapon were shown.</summary>
    public static bool IsCarTutorialShown => Settings.GetInt("IsTut1S") == 1;
    public static bool IsWeaponTutorialShown => Settings.GetInt("IsTut2S") == 1;

    private static bool IsCustomizationUnlocked =>
        User.ActualMissionLevel.GetValueOrDefault(GameDatas.CUSTOMIZATION_UNLOCKLEVEL.tier) >= GameDatas.CUSTOMIZATION_UNLOCKLEVEL.levelID;

    public static IEnumerator<Wait> Open(eTier tier, int levelId) => Screens.ShowIE<GUI_StartGame>(tier, levelId);

    public GameMode? GetGameMode() => _gm;

    protected override void Wire()
    {
        OnCloseAction = OnBack;
        btn_start.Sound = SoundManager.eSoundClip2D.GUI_TimerTicket_Use_01;
        btn_start.Tapped(OnStart);
        btn_customization.Tapped(Screens.OnCustomize);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        go_upgrade_help.SetActive(false);
        (_tier, _gmId) = (Value<eTier>(values, 0), Value<int>(values, 1));
        _gm = MissionSystem.GetLevel(_tier, _gmId);
        ShowTask();
        btn_customization_lock.SetActive(!IsCustomizationUnlocked);
        btn_customization.IsEnabled = IsCustomizationUnlocked;
        foreach (var (type, model) in Cars) model.Node.SetActive(type == User.SelectedVehicle);
        if (advice == null)
        {
            advice = new StageAdvice(upgradeParent, RefreshAfterUpgrade);
            highlight_buttons.AddRange(upgradeParent.AllBelow<GUI_Button_Highlight>().Except(highlight_buttons));
        }
        Refresh();
        yield return Wait.For(base.Show([]));
        if (!IsUp) yield break;
        PluginManager.social?.LoadLeaderboards();
        StartScreen<GameMode>.ShowInterstitialIfDue();
        RunAction(OnStart);
    }

    private void ShowTask()
    {
        goMission.SetActive(_gm is Level);
        goEndurance.SetActive(_gm is GMEndurance);
        goChallenge.SetActive(_gm is GMChallenge);
        goTurret.SetActive(false);
        foreach (var (i, row) in missions.Index())
        {
            row.Node.SetActive(_gm is Level && i < _gm.missions.Count);
            if (row.Node.ActiveSelf) row.SetToAfterMatch(_gm!, i, _gm!.missionParams[i], _gm.IsMissionFinished(i));
        }
        if (_gm is GMEndurance league)
        {
            txt_endurance_task.SetText(league.Task_Text);
            txt_endurance_gameover.SetText(league.Task_GameOverText);
        }
        if (_gm is not GMChallenge challenge) return;
        txt_challenge_task.SetText(challenge.task.Description);
        txt_challenge_special.SetText(challenge.task.SpecialText);
    }

    public void Refresh()
    {
        if (_gm == null || advice == null) return;
        var applicable = advice.Refresh(_gm, unknownWeaponCounts: true);
        lbl_recommendation_warning.Node.SetActive(advice.IsWarning);
        advice.ShowOnly(applicable);
        float pitch = WidgetDistance * CGame.GetWidthAspectScale();
        for (int i = 0; i < applicable.Count; i++)
            applicable[i].LocalPosition = new Vector3((i + (1 - applicable.Count) / 2f) * pitch, 0, -0.5f);
        foreach (var widget in advice.Widgets) widget.Node.LocalScale = new Vector3(new Vector2(Math.Min(1, pitch / WidgetWidth)), 1);
        RefreshHighLight(RequirementType.ammo);
        if (MissionSystem.needToHandleLevelUp && !isHided) Launch(Screens.LeaveRun());
        SetLeftPanelVisible(true);
        btn_customization_badge.Show(IsCustomizationUnlocked && User.GetAvailablePlacementCount(CGame.Instance?.GetVehicle()) >= 1);
    }

    public override void OnGUILayoutChanged() => Refresh();

    public void RefreshAfterUpgrade()
    {
        Refresh();
        GameLogic.Instance?.RefreshVehicle();
        go_upgrade_help.SetActive(false);
    }

    public void RefreshHighLight(RequirementType type)
    {
        if (advice == null || GameLogic.Instance?.gameMode is not { requirements.Count: > 0 }) return;
        (type switch
        {
            RequirementType.fuel => advice.upgrFuel,
            RequirementType.armor => advice.upgrArmor,
            RequirementType.ammo => advice.upgrAmmo,
            RequirementType.damage => advice.upgrDamage,
            RequirementType.cooldown => advice.upgrReload,
            _ => null,
        })?.UpdateHighight(true);
    }

    public void SetLeftPanelVisible(bool isVisible) => goPanelLeft.SetActive(isVisible);

    public IEnumerator<Wait> OnStart()
    {
        if (!inputEnabled || User.completeTimerCount != 0) yield break;
        if (Screens.NeedToCheckConnection()) yield return Await(Screens.CheckConnection());
        if (!IsUp || GameLogic.Instance is not { gameMode: { } entry } run) yield break;
        if (entry is GMEndurance or GMChallenge)
        {
            var ticket = entry is GMEndurance ? eItemID.enduranceTicket : eItemID.challengeTicket;
            if (User.Params[ticket] < 1)
            {
                yield return Await(GUI_NotEnoughPopup.Open(ticket, 1));
                yield break;
            }
            TakeTicket(entry, ticket);
        }
        Screens.HideTopBar();
        yield return Await(Screens.CloseIE(this));
        yield return Await(run.StartMission());
        Screens.HideBackgrounds(isForce: false);
        if (entry.LevelMode != GameMode.eLevelMode.turret) Util.CallWithDelay(ControlsHintDelay, CGame.ShowControlsHint);
    }

    private static void TakeTicket(GameMode entry, eItemID ticket)
    {
        bool isLeague = entry is GMEndurance;
        PluginManager.analytics?.TrackEvent(isLeague ? eEvent.PlayEndurance : eEvent.PlayChallenge, new Dictionary<string, object>
        {
            ["Vehicle"] = User.SelectedVehicle.ToString(),
            ["Tier"] = $"{(int)User.LastSelectedTier}",
            ["UserLevel"] = $"{User.LastSelectedLevelId}",
        }, false);
        AchievementSystem.IncreaseFamily(isLeague ? eAchievement.Endurance_Level1 : eAchievement.Challenge_Level1);
        User.Params[ticket]--;
        User.OnParamChanged();
        User.SaveData();
        if (isLeague)
            GUI_Results_Endurance.myRankIdxBeforeMatch =
                (EnduranceManager.Instance.GetRanks(entry.levelID)?.Find(static row => row.isMe)?.rank ?? 0) - 1;
    }

    public IEnumerator<Wait> OnBack()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click();
        yield return Await(Screens.LeaveRun());
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        RefreshAfterUpgrade();
    }

    public override IEnumerator<Wait> Hide()
    {
        advice?.Release();
        return base.Hide();
    }
}
