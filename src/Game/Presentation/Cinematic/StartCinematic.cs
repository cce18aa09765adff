using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.CameraLogic.eType;

namespace Sorvik.Game;

/// <summary>
/// The opening shot of a run: the camera stands at one of six places while a script drives the car past. Once the car has left the picture,
/// the film cuts to the view from behind it, and the player takes over. <see cref="GameLogic"/> calls <see cref="InitNew"/> while it sets
/// the run up, and waits for <see cref="Play"/>.
/// </summary>
public sealed class StartCinematic : Component, IStep
{
    private const float LaunchSpeed = 40, Length = 2.5f, SteeringRate = 10;

    /// <summary>How long the shot goes on without the car, in seconds: the mob still flies.</summary>
    private const float Aftermath = 0.2f;

    /// <summary>The shot with a random roll, and the one with a moving camera, which <see cref="InitNew"/> never chooses.</summary>
    private const int LeaningShot = 1, ScriptedShot = 7;

    /// <summary>Seconds after the hand-over at which the extras are out of sight and are destroyed.</summary>
    private const float ClearSetAfter = 1.5f;

    /// <summary>After this time the camera that drives along is some 9 m behind the car, and stays there.</summary>
    private const float SettleTime = 1;

    /// <summary>Places are world positions, except for follow_fix, where the place is an offset from the car.</summary>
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

    public static StartCinematic? Instance { get => field.OrNull(); private set; }

    /// <summary>The template of the extras and props in the shot.</summary>
    public string p_set = "";

    /// <summary>The index of the shot.</summary>
    public int mode;
    public bool needMissionCinematicCamera;

    /// <summary>The steering that the car gets, and the script's target for it: from -1 (left) to 1.</summary>
    public float steering, steeringNeed;

    private VehiclePhysics? vhc;
    private Node? set;

    protected override void OnCreated() => Instance = this;

    /// <summary>Puts the camera at one of the shots.</summary>
    public void InitNew()
    {
        Enabled = true;
        // The previous run's vehicle is destroyed; Play takes the new one.
        vhc = null;
        do mode = Rng.Game.Range(0, shots.Length);
        while (!IsInTheOpen(shots[mode].Place));
        Logger.Log("CAMERA - " + mode);
        var (type, place, angles, fieldOfView) = shots[mode];
        if (mode == LeaningShot) angles.Z = Rng.Game.Range(5f, 12f) * (Rng.Game.Value < 0.5f ? -1 : 1);
        CameraLogic.Instance?.SetFixed(type, place, angles, fieldOfView, instant: true);

        set?.Destroy();
        // Turret stages and duels have their own sets.
        bool isOnRoad = GameLogic.Instance?.gameMode is { LevelMode: not (GameMode.eLevelMode.turret or GameMode.eLevelMode.pvp) };
        set = isOnRoad ? Templates.Create(p_set, Node) : null;
    }

    /// <summary>False for a place inside a house or above a roof: in alleys the walls are near, and tunnels have a ceiling.</summary>
    private static bool IsInTheOpen(Vector3 place)
    {
        const float AlleyWall = 7, Ceiling = 6;
        if (GameLogic.Instance?.roadGenerator?.GetRoad(place.Z) is not { } road) return true;
        float along = place.Z - road.StartZ;
        bool isAlley = road.patternType == RoadObjectPattern.ePattern.Alley, hasRoof = along > road.roofFrom && along < road.roofTo;
        return !(isAlley && MathF.Abs(place.X) > AlleyWall || hasRoof && place.Y > Ceiling);
    }

    /// <summary>Plays one of the run camera's monologue clips.</summary>
    public void InitMissionCamera(int animIdx, float animTime)
    {
        (needMissionCinematicCamera, Enabled) = (true, true);
        CameraLogic.Instance?.PlayTutorialMonologue(animIdx, animTime);
    }

    /// <summary>Plays the shot, and ends when the player has control.</summary>
    public IEnumerator<Wait> Play()
    {
        if (GameLogic.Instance?.vehicle?.vehiclePhysics is not { } driven) yield break;
        vhc = driven;
        driven.isInputEnabled = false;
        // This camera has to find the car first. If that were seen, the car would be a dot for the shot's first second.
        if (CameraLogic.Instance is { type: follow_fix } camera) camera.Settle(SettleTime);
        yield return Wait.For(Play1());
        // In a duel the camera follows the car already.
        if (CameraLogic.Instance is { type: not follow } shot) shot.CutToFollow();
        // The script is cut off in the middle of a turn, so the steering is reset.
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
        bool wasSeen = false;
        for (float time = 0, gone = 0; time < Length && gone < Aftermath; time += Clock.Delta)
        {
            bool isSeen = CameraLogic.Instance?.SeesTarget ?? true;
            wasSeen |= isSeen;
            gone = wasSeen && !isSeen ? gone + Clock.Delta : 0;
            yield return Wait.Frame;
        }
    }

    /// <summary>A script is longer than the shot. Its last steps have no effect, because this component is disabled by then.</summary>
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
        // The HUD, which normally handles the pause key and a loss of focus, isn't shown yet.
        if ((GUI_Pause.IsKeyPressed || !World.Current.IsWatched) && GameLogic.Instance is { State: GameLogic.eState.waitToStart } run)
            run.ChangeState(GameLogic.eState.paused);
    }
}
