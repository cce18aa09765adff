/*
 * Holds the state of a run and registers itself as the shared instance when created. Its vehicle
 * and marker calls have no effect.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GameLogic : Component
{
    public enum eState
    {
        uninitialized = 0,
        waitToStart = 1,
        inprogress = 2,
    }

    private static GameLogic? instance;
    public static GameLogic? Instance => instance.OrNone();

    /// <summary>
    /// Starts as uninitialized, the enum's 0, until other code moves it on.
    /// </summary>
    public eState State;
    public bool IsPlayingIntro;

    protected override void OnCreated() => instance = this;

    public void InitVehicle() { }
    public void RefreshVehicle() { }
    public void SetupZombieMarkersForMissions(RoadObject? roadObject) { }
}
