using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The root of one run: its state, its counters and references to the objects involved. <see cref="CGame"/> creates it from a template and
/// destroys it, with its vehicle and HUD, when the player leaves or restarts the run.
/// </summary>
public sealed partial class GameLogic : Component, IStep
{
    public enum eState
    {
        /// <summary>Not set up yet.</summary>
        uninitialized = 0,
        waitToStart = 1,
        inprogress = 2,
        paused = 3,
        endedFuel = 4,
        endedArmor = 5,

        /// <summary>A league run has ended by its own rule.</summary>
        enduranceEnded = 6,
        challengeCompleted = 7,
        turretFinished = 8,
        challengeFailed = 9,
        pvpintro = 10,
        pvpoutro = 11,
        pvpended = 12,
        pvpoutroended = 13,
    }

    /// <summary>In a challenge armor counts stars.</summary>
    public const int CHALLENGE_MAX_ARMOR = 3;

    private static GameLogic? instance;
    public static GameLogic? Instance => instance.OrNull();

    // ---- the objects of the run ----

    /// <summary>The catalogue entry being played; null until the run is set up.</summary>
    public GameMode? gameMode;

    public Vehicle? vehicle { get => field.OrNull(); set; }

    /// <summary>The rival of a duel, who is seen before and after the race.</summary>
    public Vehicle? p2vehicle { get => field.OrNull(); set; }

    public GUI_HUD? hud { get => field.OrNull(); set; }

    /// <summary>The template that the HUD is made from.</summary>
    public string p_GUIhud = "GUI_HUD";

    public RoadGenerator? roadGenerator { get => field.OrNull(); set; }
    public RoadObjectGenerator? roadObjectGenerator { get => field.OrNull(); set; }
    private EnduranceRecordMarkerManager? enduranceRecordMarker;

    // ---- state ----

    public eState State { get; internal set; }

    /// <summary>True while the opening shot plays.</summary>
    public bool IsPlayingIntro { get; internal set; }

    /// <summary>
    /// Whether a run is going on: from its opening shot through pauses, death and a possible revive, until its results are up. False while
    /// a run is only built and waits behind its start screen. Whatever must not disturb a driving player asks this.
    /// </summary>
    public static bool IsGoingOn =>
        Instance is { areResultsUp: false } run && (run.IsPlayingIntro || run.State is not (eState.uninitialized or eState.waitToStart));

    private bool areResultsUp;

    /// <summary>True once the end was processed: the results are coming or shown.</summary>
    public bool onEnded { get; private set; }

    /// <summary>True when the finish of a turret stage was reached.</summary>
    public bool IsTurretCompleted { get; private set; }

    /// <summary>Revives bought in this run.</summary>
    public int reviveCount { get; private set; }

    /// <summary>Set by the loading screen of a duel when its intro may begin.</summary>
    public bool startPVPAnim;

    // ---- counters ----

    /// <summary>Beast modes started; the vehicle counts them.</summary>
    public int beastModeCount;

    /// <summary>Set by the HUD when the player fires.</summary>
    public bool usedWeaponThisRound;

    /// <summary>Kills counted for the mission that limits them; -1 once the limit is reached.</summary>
    public int missionKilledZombies;

    private float _score;
    private int _kills;
    private float _distance;
    private float _elapsedTime;
    private int _coinsCollected;
    private int cratesPickedUp;

    public float Score => _score;
    public int Kills => _kills;

    /// <summary>Metres from the origin of the road.</summary>
    public float Distance => _distance;
    public int CoinsCollected => _coinsCollected;

    /// <summary>Seconds of driving, including the coasting after a death.</summary>
    public float ElapsedTime() => _elapsedTime;

    public Vector3 GetVehiclPosition() => vehicle?.Node.Position ?? Vector3.Zero;

    private bool IsMode(GameMode.eLevelMode mode) => gameMode?.LevelMode == mode;

    private static float Now => (float)Clock.Time;

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        Clock.Release(PauseHold);
        Input.MultiTouch = false;
        hud?.Node.Destroy();
        hud = null;
        roadObjectGenerator?.OnDestroyScene();
        vehicle?.Node.Destroy();
        p2vehicle?.Node.Destroy();
    }
}
