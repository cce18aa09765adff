using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.CameraLogic.eType;

namespace Sorvik.Game;

/// <summary>
/// The opening shot of a run: the camera stands at one of six places while the car tears past by itself, then swings in behind it and
/// the player takes the wheel. The run's root calls <see cref="InitNew"/> while it builds the run, and waits for <see cref="Play"/>.
/// </summary>
public sealed class StartCinematic : Component, IStep
{
    private const float LaunchSpeed = 40, Length = 2.5f, SteeringRate = 10;

    /// <summary>The shot that leans to either side, and the one with a moving camera that only a scene can ask for.</summary>
    private const int LeaningShot = 1, ScriptedShot = 7;

    /// <summary>By then the camera has left the extras behind.</summary>
    private const float ClearSetAfter = 1.5f;

    /// <summary>Places are on the road, but that of a camera which moves along is seen from the car.</summary>
    private static readonly (CameraLogic.eType Type, Vector3 Place, Vector3 Angles, float FieldOfView)[] shots =
    [
        (fix, new(-6, 0.5f, 74), new(-5, 59, 5), 45),
        (fix, new(10, 0.5f, 50), new(-8, -23, 0), 30),
        (fix, new(12, 27, 70), new(68, -45, 0), 40),
        (fix, new(2.3f, 0.1f, 77), new(350, 0, 0), 40),
        (follow_fix, new(2, 0.5f, -5), new(0, 0, 6), 55),
        (fix_followlook, new(8, 0.5f, 90), new(0, 150, 0), 35),
    ];

    private static readonly (float Target, float Seconds)[] weaving =
        [(1, 0.3f), (0, 0.7f), (-1, 0.25f), (1, 0.35f), (0, 0.6f), (-1, 0.4f), (1, 0.2f)];
    private static readonly (float Target, float Seconds)[] sweeping = [(1, 1), (0, 0.5f), (-1, 1.5f)];

    public static StartCinematic? Instance { get => field.OrNone(); private set; }

    /// <summary>The template of what stands about in the shot.</summary>
    public string p_set = "";

    /// <summary>Which shot.</summary>
    public int mode;
    public bool needMissionCinematicCamera;

    /// <summary>From -1 (left) to 1: what the car gets, and what the script wants.</summary>
    public float steering, steeringNeed;

    private VehiclePhysics? vhc;
    private Node? set;

    protected override void OnCreated() => Instance = this;

    /// <summary>Puts the camera at one of the shots.</summary>
    public void InitNew()
    {
        Enabled = true;
        // Until it plays it has no car: the last run's is gone.
        vhc = null;
        mode = Rng.Game.Range(0, shots.Length);
        Logger.Log("CAMERA - " + mode);
        var (type, place, angles, fieldOfView) = shots[mode];
        if (mode == LeaningShot) angles.Z = Rng.Game.Range(5f, 12f) * (Rng.Game.Value < 0.5f ? -1 : 1);
        CameraLogic.Instance?.SetFixed(type, place, angles, fieldOfView, instant: true);

        set?.Destroy();
        // A gunner and a duellist have scenes of their own.
        bool isOnRoad = GameLogic.Instance?.gameMode is { LevelMode: not (GameMode.eLevelMode.turret or GameMode.eLevelMode.pvp) };
        set = isOnRoad ? Templates.Create(p_set, Node) : null;
    }

    /// <summary>Lets the camera play one of its own clips.</summary>
    public void InitMissionCamera(int animIdx, float animTime)
    {
        (needMissionCinematicCamera, Enabled) = (true, true);
        CameraLogic.Instance?.PlayTutorialMonologue(animIdx, animTime);
    }

    /// <summary>Ends when the player has the wheel.</summary>
    public IEnumerator<Wait> Play()
    {
        if (GameLogic.Instance?.vehicle?.vehiclePhysics is not { } driven) yield break;
        vhc = driven;
        driven.isInputEnabled = false;
        yield return Wait.For(Play1());
        CameraLogic.Instance?.ResetFixed();
        // The script ends in the middle of a turn.
        driven.SetInput(0);
        driven.isInputEnabled = true;
        Enabled = false;
        if (set is { } played) After(ClearSetAfter, played.Destroy);
    }

    public IEnumerator<Wait> Play1() => Drive(Play1_Steering());

    public IEnumerator<Wait> Play2() => Drive(Play2_Steering());

    private IEnumerator<Wait> Play1_Steering() => Steer(weaving);

    private IEnumerator<Wait> Play2_Steering() => Steer(sweeping);

    private IEnumerator<Wait> Drive(IEnumerator<Wait> script)
    {
        Logger.Log("play1");
        vhc?.SetInstanceSpeed(LaunchSpeed);
        Run(script);
        Run(Play1_Camera());
        yield return Wait.Seconds(Length);
    }

    /// <summary>It outlasts the shot; its last turns reach nobody.</summary>
    private IEnumerator<Wait> Steer((float Target, float Seconds)[] script)
    {
        foreach (var (target, seconds) in script)
        {
            SetVhcInput(target);
            yield return Wait.Seconds(seconds);
        }
        SetVhcInput(0);
    }

    private void SetVhcInput(float i) => steeringNeed = i;

    private IEnumerator<Wait> Play1_Camera()
    {
        if (mode != ScriptedShot) yield break;
        var crane = new Vector3(30, 20, 40);
        yield return Wait.Seconds(0.2f);
        CameraLogic.Instance?.SetFixed(fix, crane, new Vector3(22, -45, 15), 40, instant: false);
        yield return Wait.Seconds(1);
        CameraLogic.Instance?.SetFixed(fix, crane, new Vector3(27, -35, 10), 15, instant: false);
        yield return Wait.Seconds(0.3f);
        CameraLogic.Instance?.SetFixed(fix_followlook, crane, new Vector3(27, -35, 10), 15, instant: false);
    }

    public void Step()
    {
        if (vhc.IsGone()) return;
        steering += (steeringNeed - steering) * Clock.Delta * SteeringRate;
        vhc.SetInput(steering);
        // There is no HUD yet that would hear the key.
        if ((GUI_Pause.IsKeyPressed || !World.Current.IsWatched) && GameLogic.Instance is { State: GameLogic.eState.waitToStart } run)
            run.ChangeState(GameLogic.eState.paused);
    }
}
