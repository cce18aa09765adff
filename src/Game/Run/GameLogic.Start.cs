using Sorvik.Engine;

namespace Sorvik.Game;

// From the built run to the moment in which the player drives.
public sealed partial class GameLogic
{
    /// <summary>Clears the screen and starts the run that <see cref="Init"/> has built.</summary>
    public IEnumerator<Wait> StartMission()
    {
        if (GUI_2D.Instance is { } screens)
        {
            yield return Wait.For(screens.Run(screens.CloseStartGame()));
            if (screens.Get<GUI_Results>() != null) yield return Wait.For(screens.Run(screens.CloseIE<GUI_Results>()));
            screens.HideBackgrounds(isForce: false);
        }
        User.PlayCount++;
        // After a restart, a duel's intro may still be playing.
        while (State == eState.pvpintro) yield return Wait.Frame;
        yield return Wait.For(PlayCinematicIntro());
    }

    private IEnumerator<Wait> PlayCinematicIntro()
    {
        IsPlayingIntro = true;
        try
        {
            bool isDuel = IsMode(GameMode.eLevelMode.pvp);
            hud?.Node.SetActive(isDuel);
            vehicle?.vehiclePhysics.Wakeup();
            if (isDuel && hud is { } shown) GUI_2D.Instance?.Run(shown.ShowPVPMission());
            if (!IsMode(GameMode.eLevelMode.turret) && StartCinematic.Instance is { } cinematic)
                yield return Wait.For(Run(cinematic.Play()));
            // The player may have paused in the opening shot's last frame.
            while (State == eState.paused) yield return Wait.Frame;

            hud?.Node.SetActive(true);
            // A duel is in progress since the end of its intro.
            if (State != eState.inprogress) ChangeState(eState.inprogress);
            ClearRoadDeadline.instance?.EnableVisual();
            if (IsMode(GameMode.eLevelMode.turret)) TurretArena.instance?.StartGame();
            if (!World.Current.IsWatched) PauseUnwatched();
        }
        finally
        {
            IsPlayingIntro = false;
        }
    }
}
