using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Runs the scripted tutorials, one at a time. Screens and rules request a step whenever its moment may have come; it is shown only if it
/// is the next one of the current tutorial. The profile stores the current tutorial and the completed ones.
/// </summary>
public static partial class MenuTutorial
{
    private const float CheckDelay = 0.3f;

    /// <summary>The index of the current tutorial's next step.</summary>
    public static int ActualTutorialIdx;

    /// <summary>True while a mode is introduced: the lists of stages can't be scrolled then.</summary>
    public static bool freezescrollers;

    /// <summary>The contents of the box that the player opens in the tutorial.</summary>
    public static DReward? MysteryBoxTutorialReward;

    /// <summary>Resets the static state to its values at the program's start.</summary>
    internal static void Setup()
    {
        Forget();
        (pointedAt, isFollowed, unseen) = (null, false, 0);
    }

    /// <summary>Resets what belongs to the current tutorial alone.</summary>
    private static void Forget() => (ActualTutorialIdx, freezescrollers, MysteryBoxTutorialReward) = (0, false, null);

    /// <summary>Makes a tutorial the current one and asks for its first step. Does nothing if it is completed.</summary>
    public static void Start(eID id)
    {
        if (User.IsCompletedTutorial(id)) return;
        User.ActualTutorialId = id;
        ActualTutorialIdx = 0;
        Show(id, 0);
    }

    public static void Show(eID id, int idx) => GUI_2D.Instance?.Run(ShowIE(id, idx));

    /// <summary>Shows a step if it is due. The coroutine ends when the step is visible.</summary>
    public static IEnumerator<Wait> ShowIE(eID id, int idx)
    {
        if (GUI_2D.Instance is not { } screens) yield break;
        while (screens.HasOnlyOnePopup()) yield return Wait.Frame;
        if (!IsDue(id, idx) || User.IsCompletedTutorial(id)) yield break;

        screens.Close<GUI_VIPLevelUp>();
        screens.Get<GUI_MenuHighlight>()?.UnHighLight();
        yield return Wait.For(screens.CloseIE<GUI_MenuHighlight>());
        // Several callers may ask for the same step in one frame; only the first shows it.
        if (!IsDue(id, idx) || Get(id, idx) is not { } step) yield break;

        PluginManager.analytics?.TrackEvent(eEvent.MenuTutorial, new Dictionary<string, object>
        {
            ["TutorialID"] = id,
            ["TutorialIDNumeric"] = (int)id,
            ["SubTutorialIndex"] = idx,
        }, false);
        ActualTutorialIdx++;
        isFollowed = false;
        yield return Wait.For(screens.Run(step));
    }

    private static bool IsDue(eID id, int idx) => id == User.ActualTutorialId && idx == ActualTutorialIdx;

    /// <summary>A step's coroutine. Past the last step, or without its screen, completes the tutorial and returns null.</summary>
    public static IEnumerator<Wait>? Get(eID id, int idx)
    {
        pointedAt = null;
        var step = GUI_2D.Instance is not { } screens ? null : id switch
        {
            eID.welcome => WelcomeStep(screens, idx),
            eID.upgradeFuel or eID.upgradeArmor or eID.customization or eID.playAfterCustomization => GarageStep(screens, id, idx),
            eID.buyWeapon or eID.buyMagazine or eID.playAfterBuyWeapon => WeaponStep(screens, id, idx),
            eID.freeChest or eID.mysterybox => StoreStep(screens, id, idx),
            eID.quest => QuestStep(screens, idx),
            eID.showGameModeExplore => ExploreStep(screens, idx),
            eID.showGameModeEndurance => EnduranceStep(screens, idx),
            eID.showGameModeChallenge => ChallengeStep(screens, idx),
            eID.showGameModeTurret => TurretStep(screens, idx),
            eID.tierUnlock => ChapterStep(screens, idx),
            _ => RunStep(screens, id, idx),
        };
        if (step == null) Complete(id, true);
        return step;
    }

    /// <summary>Completes a tutorial if it is the current one. Its successor becomes current, but does not start yet.</summary>
    public static void Complete(eID id, bool checkAfterComplete)
    {
        if (id == User.ActualTutorialId) ActualTutorialIdx = 0;
        if (!User.CompleteTutorial(id)) return;
        GUI_2D.Instance?.Close<GUI_MenuHighlight>();
        Forget();
        User.ActualTutorialId = SuccessorOf(id);
        if (checkAfterComplete) Util.CallWithDelay(CheckDelay, CheckTutorialsAfterLevelUp);
    }

    private static eID SuccessorOf(eID id) => id switch
    {
        eID.upgradeFuel => eID.upgradeArmor,
        eID.upgradeArmor => eID.customization,
        eID.customization => eID.playAfterCustomization,
        eID.buyWeapon => eID.buyMagazine,
        eID.buyMagazine => eID.playAfterBuyWeapon,
        _ => eID.none,
    };

    /// <summary>Called when a scene begins, or when the tutorial has nothing more to show. It counts as completed.</summary>
    internal static void Abandon()
    {
        if (User.ActualTutorialId == eID.none) return;
        User.ForceCompleteTutorial(User.ActualTutorialId);
        User.ActualTutorialId = eID.none;
        Forget();
    }
}
