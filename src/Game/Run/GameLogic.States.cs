using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The states of a run and what happens when it enters one.
public sealed partial class GameLogic
{
    private const string PauseHold = "pause";

    /// <summary>The codes of <see cref="GUI_HUD.HideEndOfGameComponents"/>. The last two show no banner.</summary>
    private enum Banner
    {
        OutOfFuel = 0,
        OutOfArmor = 1,
        EnduranceOver = 2,
        ChallengeCompleted = 3,
        TurretFinished = 4,
        None = -1,
    }

    private static readonly Vector3 duelStage = new(0, 0, -35);

    /// <summary>
    /// Rises with every death and every revive. An action scheduled at a death runs only if the number is unchanged, so a player who picks
    /// up fuel and dies again does not get the first death's ending.
    /// </summary>
    private int ending;

    /// <summary>True when the run has reached a final ending and only waits for its results.</summary>
    private bool isOver;

    /// <summary>How long such an ending is seen before its results come.</summary>
    private float endingTime;

    /// <summary>True once the run can no longer be revived. Some modes end a run without changing its state.</summary>
    public bool HasEnded => isOver || onEnded;

    /// <summary>Pauses the run when the window loses focus, unless a tutorial is running.</summary>
    public void PauseUnwatched()
    {
        if (State == eState.inprogress && User.ActualTutorialId == MenuTutorial.eID.none && GUI_2D.Instance?.Get<GUI_Pause>() == null)
            ChangeState(eState.paused);
    }

    /// <summary>The only way to change the state. Asking for the current state logs an error and changes nothing.</summary>
    public void ChangeState(eState newstate)
    {
        Debug.Log("state-" + newstate);
        if (newstate == State)
        {
            Debug.LogError("WHY?! - " + newstate);
            return;
        }
        if (newstate == eState.paused && HasEnded) return;
        if (State == eState.paused) Clock.Release(PauseHold);
        State = newstate;
        switch (newstate)
        {
            case eState.inprogress:
                // Beast mode may be on already: it outlasts a pause, and a rescuing nitro starts it just before the revive.
                if (vehicle is { vehiclePhysics.IsInBeastMode: true }) ResumeBeast();
                else PauseBeast();
                break;
            case eState.paused:
                hud?.Node.SetActive(false);
                GUI_2D.Instance?.Run(GUI_Pause.Open());
                Clock.Slow(PauseHold, 0);
                PauseBeast();
                break;
            case eState.endedFuel:
                DieOutOfFuel();
                break;
            case eState.endedArmor:
                DieOutOfArmor();
                break;
            case eState.enduranceEnded:
                StopVehicle();
                FreeVehicle();
                EndFor(Banner.EnduranceOver, 2);
                break;
            case eState.challengeCompleted:
                StopVehicle();
                vehicle?.RemoveHangingZombie();
                EndFor(Banner.ChallengeCompleted, 4);
                break;
            case eState.turretFinished:
                StopVehicle();
                FreeVehicle();
                IsTurretCompleted = true;
                TurretArena.instance?.Finished();
                EndFor(Banner.TurretFinished, 1);
                break;
            case eState.challengeFailed:
                StopVehicle();
                vehicle?.RemoveHangingZombie();
                vehicle?.vehicleEffects?.StopCrusherHitParticle();
                vehicle?.vehicleSound?.MuteMusicFull();
                EndFor(Banner.None, 4);
                break;
            case eState.pvpended:
                FreeVehicle();
                vehicle?.vehicleEffects?.StopCrusherHitParticle();
                StopVehicle();
                vehicle?.vehicleSound?.MuteMusicFull();
                EndFor(Banner.OutOfFuel, 4);
                PauseBeast();
                break;
            case eState.pvpintro:
                PlaceForDuel();
                GUI_2D.Instance?.Run(GUI_Loading_PVP.Open(isStartGame: false));
                break;
            case eState.pvpoutro:
                PlaceForDuel();
                break;
        }
    }

    private void StopVehicle() => vehicle?.vehiclePhysics.OutOfFuel(needChangeCam: false, needCarShaking: false);

    /// <summary>Drops the zombies that cling to the vehicle.</summary>
    private void FreeVehicle()
    {
        vehicle?.RemoveHangingZombie();
        vehicle?.RemoveJumpers();
    }

    private void DieOutOfFuel()
    {
        ending++;
        MissionSystem.OnEvent(Mission.eType.Die_OutOfFuel, 1, isAddition: true, checkDistanceReach: false);
        vehicle?.vehiclePhysics.OutOfFuel(needChangeCam: false, needCarShaking: IsMode(GameMode.eLevelMode.level));
        FreeVehicle();
        vehicle?.vehicleEffects?.StopCrusherHitParticle();
        hud?.HideEndOfGameComponents(true, (int)Banner.OutOfFuel);
        OfferReviveOrEnd(5, IsMode(GameMode.eLevelMode.turret) ? 1 : 5);
        PauseBeast();
    }

    private void DieOutOfArmor()
    {
        ending++;
        MissionSystem.OnEvent(Mission.eType.Die_OutOfArmor, 1, isAddition: true, checkDistanceReach: false);
        vehicle?.vehiclePhysics.OutOfArmor();
        FreeVehicle();
        vehicle?.vehicleEffects?.StopCrusherHitParticle();
        hud?.HideEndOfGameComponents(true, (int)Banner.OutOfArmor);
        OfferReviveOrEnd(4, 4);
        if (IsMode(GameMode.eLevelMode.turret)) TurretArena.instance?.OutOfArmor();
        // A wreck's beast mode is over at once.
        OnEndBeastMode();
        PauseBeast();
    }

    /// <summary>A story run is offered up to two revives once they are unlocked. Any other death ends the run.</summary>
    private void OfferReviveOrEnd(float offerDelay, float endDelay)
    {
        var unlock = GameDatas.REVIVE_UNLOCKLEVEL;
        bool isAllowed = IsMode(GameMode.eLevelMode.level) && User.ActualMissionLevel.GetValueOrDefault(unlock.tier) > unlock.levelID;
        if (DEBUG_Game.AlwaysShowRevive || isAllowed && reviveCount == 0)
            AfterDeath(offerDelay, () => OfferRevive(GameDatas.REVIVE_GOLD_1));
        else if (isAllowed && reviveCount == 1)
            AfterDeath(offerDelay, () => OfferRevive(GameDatas.REVIVE_GOLD_2));
        else
        {
            vehicle?.vehicleSound?.MuteMusicFull();
            AfterDeath(endDelay, () => OnEndGame());
        }
    }

    private void OfferRevive(int gold)
    {
        // The offer photographs its backdrop before it shows, and the banner must not be on that picture.
        hud?.HideEndOfGameComponents(true, (int)Banner.None);
        GUI_2D.Instance?.Run(GUI_Revive.Open(reviveCount, gold, State));
    }

    private void AfterDeath(float seconds, Action action)
    {
        int death = ending;
        // The delayed call runs on the application root, which may outlive this run.
        Util.CallWithDelay(seconds, () =>
        {
            if (IsAlive && ending == death) action();
        });
    }

    /// <summary>Ends the run for good, whatever the rolling vehicle still picks up. The next frame pays it.</summary>
    private void EndFor(Banner banner, float seconds)
    {
        (isOver, endingTime) = (true, seconds);
        hud?.HideEndOfGameComponents(true, (int)banner);
    }

    /// <summary>Puts the vehicle at the start of a duel's cutscene, where only the clips move it.</summary>
    private void PlaceForDuel()
    {
        if (vehicle is { } mine)
        {
            if (mine.vehicleEffects != null) mine.vehicleEffects.DontClearWheelSmokes = true;
            SwitchVehicle(mine, false);
            mine.Node.Position = duelStage;
        }
        hud?.Node.SetActive(false);
    }

    /// <summary>Enables or disables a vehicle's behaviour. A disabled vehicle stays visible.</summary>
    private static void SwitchVehicle(Vehicle vehicle, bool on)
    {
        vehicle.Enabled = on;
        vehicle.vehiclePhysics.Enabled = on;
        vehicle.vehicleModel.Enabled = on;
        if (vehicle.vehicleEffects != null) vehicle.vehicleEffects.Enabled = on;
    }
}
