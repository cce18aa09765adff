using Sorvik.Engine;

namespace Sorvik.Game;

// The way from the garage into a run, back, and round again.
public sealed partial class CGame
{
    private const float ControlsHintDelay = 3;

    /// <summary>
    /// False only between a restart and the next start: the run is built already, in the loaded scene.
    /// </summary>
    public static bool needToLoadNewScreen = true;

    /// <summary>True while a restart rebuilds the run, which then reuses the pools of the old one.</summary>
    public bool isRestarting;

    /// <summary>Switches to another scene; the current one goes on until the end of the next frame.</summary>
    public static void SetLevel(eLevel level)
    {
        Level = level;
        Weather.Instance?.Reset();
        needToLoadNewScreen = true;
        TriggerObject.triggerObjects.Clear();
        if (Instance is { Node.ActiveInTree: true } root) root.Run(LoadLevelCo((int)level));
        else Scenes.Load((int)level);
    }

    private static IEnumerator<Wait> LoadLevelCo(int level)
    {
        Debug.Log($"Unloading current scene... '{Scenes.CurrentName}'");
        Scenes.Load(level);
        yield return Wait.Frame;
        Debug.Log($"Loading new scene: {(eLevel)level}");
    }

    /// <summary>Ends the run at once, with its HUD and its vehicle.</summary>
    public static void DestroyGamelogic() => GameLogic.Instance?.Node.DestroyNow();

    /// <summary>Builds a run for the stage that the profile names as the last selected.</summary>
    public IEnumerator<Wait> InitGamelogic()
    {
        if (Templates.Create(p_Gamelogic)?.Get<GameLogic>() is not { } run || GUI_2D.Instance is not { } screens)
        {
            GiveUpRun("the scene lacks the template of the run or the screen manager");
            yield break;
        }
        yield return Wait.For(screens.Run(run.Init()));
        if (run.IsAlive && run.State == GameLogic.eState.uninitialized) GiveUpRun("it could not be set up");
    }

    /// <summary>A run that can't be played must not leave the player on an empty road.</summary>
    private static void GiveUpRun(string why)
    {
        Log.Error($"The run of {User.LastSelectedTier}, {User.LastSelectedLevelId} ends before it began: {why}");
        MissionSystem.OnMatchCanceled();
        DestroyGamelogic();
        // The next start begins with the story again.
        (ActualTier, ActualLevelId) = (eTier.none, -1);
        (User.LastSelectedTier, User.LastSelectedLevelId) = (eTier.tier1, User.ActualMissionLevel[eTier.tier1]);
        SetLevel(eLevel.Garage);
    }

    /// <summary>Starts the run of the stage to play. The run scene does it by itself when it is loaded.</summary>
    public IEnumerator<Wait> StartMission()
    {
        MissionSystem.OnResetLastMatchData();
        GUI_2D.Instance?.HideTopBar();
        if (needToLoadNewScreen || GameLogic.Instance == null)
        {
            DestroyGamelogic();
            yield return Wait.For(InitGamelogic());
        }
        // Skipping a mission on the start screen switches mission events off, so a start in place switches them on again.
        else MissionSystem.StartMatch();
        if (GameLogic.Instance is not { gameMode: { } gameMode } run) yield break;
        yield return Wait.For(Run(run.StartMission()));

        GUI_2D.Instance?.HideBackgrounds(isForce: false);
        if (gameMode.LevelMode != GameMode.eLevelMode.turret) Util.CallWithDelay(ControlsHintDelay, ShowControlsHint);
        needToLoadNewScreen = true;
        yield return Wait.Frame;
    }

    internal static void ShowControlsHint()
    {
        // Skipped while another tutorial is open, which could then never be completed. The next run tries again.
        if (GameLogic.Instance is not { State: GameLogic.eState.inprogress } || GUI_2D.Instance?.Get<GUI_TutorialIngame>() != null) return;
        MenuTutorial.Start(MenuTutorial.eID.controls);
    }

    /// <summary>Builds the same run anew in the loaded scene and shows its start screen.</summary>
    public IEnumerator<Wait> RestartGame()
    {
        isRestarting = true;
        try
        {
            if (GameLogic.Instance is { } run)
            {
                run.roadGenerator?.OnRestartGame();
                run.roadObjectGenerator?.OnRestartGame();
            }
            DestroyGamelogic();
            MissionSystem.OnResetLastMatchData();
            StartCinematic.Instance?.InitNew();
            Run(InitGamelogic());
            if (GameLogic.Instance == null) yield break;
            needToLoadNewScreen = false;
            if (GUI_2D.Instance is { } screens) yield return Wait.For(screens.Run(screens.ShowStartGame(ActualTier, ActualLevelId)));
        }
        finally
        {
            isRestarting = false;
        }
    }
}
