using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The engine's sound and the run's music. One long sound revs up through all gears, followed by the loop of the top gear; the playback
/// position, not the speed, determines the gear. A hit rewinds the sound.
/// </summary>
public sealed partial class VehicleSound : Component, IStep
{
    private const float TorqueFollows = 2.3f;
    private static readonly List<VehicleSound> managers = [];

    // ---- set by the vehicle's template ----

    /// <summary>True to ignore all engine commands, for vehicles that nobody drives.</summary>
    public bool mute = true;

    /// <summary>Seconds into the acceleration at which each gear begins.</summary>
    public float[] GearTime = [];
    public AudioSource? Engine_Full, Engine_Max_Loop, Engine_Stop, PVP_Engine1, PVP_Engine2;

    // ---- the copies that play ----

    private AudioSource? engine_Full, engine_Max_Loop, engine_Stop, pvp_Engine1, pvp_Engine2, skidding, generalEngine;
    private int currentGear;
    private bool engineStarted, pauseSound;

    /// <summary>The position at which the acceleration sound resumes after a pause; 0 if it had ended.</summary>
    private float full_time;
    private float finalTorque;

    private static bool IsTurret => GameLogic.Instance?.gameMode?.LevelMode == GameMode.eLevelMode.turret;
    private float NextGearTime => currentGear + 1 < GearTime.Length ? GearTime[currentGear + 1] : engine_Full?.Clip?.Length ?? 0;

    protected override void OnCreated() => managers.Add(this);

    protected override void OnDestroyed()
    {
        managers.Remove(this);
        if (music.OrNull() is { } track) track.Node.Destroy();
    }

    /// <summary>Creates the sources of a run, each only once.</summary>
    public void Init()
    {
        var sounds = SoundManager.Instance;
        if (IsTurret)
        {
            generalEngine ??= Attach(sounds?.Play3D(SoundManager.eSoundClip3D.fx_vehicle_idle_4_turret, Node.Position, 99999));
            music ??= PickMusic(2);
            return;
        }
        music ??= PickMusic(0);
        engine_Full ??= Copy(Engine_Full);
        engine_Stop ??= Copy(Engine_Stop);
        engine_Max_Loop ??= Copy(Engine_Max_Loop);
        skidding ??= Attach(sounds?.Play3D(SoundManager.eSoundClip3D.fx_Car_TireSkid_loop, Node.Position, dontDestroy: true));
    }

    private AudioSource? Copy(AudioSource? template) => template?.CopyTo(new Node(template.Node.Name, Node));

    private AudioSource? Attach(AudioSource? source)
    {
        if (source == null) return null;
        source.Node.SetParent(Node, keepWorldPose: false);
        source.Node.LocalPosition = default;
        source.Stop();
        return source;
    }

    public void StartEngine(bool musicOn)
    {
        if (User.IsMusicEnabled && musicOn)
        {
            SoundManager.Instance?.PlayMenuMusic(false);
            music.OrNull()?.Play();
        }
        if (mute) return;
        if (AmbientSoundManager.Instance is { } ambience) ambience.pause = false;
        if (engineStarted) return;
        if (IsTurret)
        {
            generalEngine?.Play();
            return;
        }
        if (User.IsSoundEnabled && engine_Full != null)
        {
            engine_Full.Stop();
            engine_Full.Play();
            FollowWithLoop();
        }
        engineStarted = true;
    }

    /// <summary>Schedules the top gear's loop on the audio clock, so that a late frame leaves no gap.</summary>
    private void FollowWithLoop()
    {
        if (engine_Full != null) engine_Max_Loop?.PlayAt(engine_Full.EndsAt);
    }

    public void StopEngine()
    {
        if (mute) return;
        if (IsTurret)
        {
            generalEngine?.Stop();
            return;
        }
        if (!engineStarted) return;
        engine_Full?.Stop();
        engine_Max_Loop?.Stop();
        if (User.IsSoundEnabled) engine_Stop?.Play();
        engineStarted = false;
    }

    public void Step()
    {
        if (mute || pauseSound || !engineStarted || !User.IsSoundEnabled || currentGear + 1 >= GearTime.Length ||
            engine_Full == null || IsTurret)
            return;
        if (GearTime[currentGear + 1] >= engine_Full.PlaybackTime) return;
        Node.Get<Vehicle>()?.RaiseShifting(1);
        currentGear++;
    }

    public void CarHit(float speedFallBackInPercent)
    {
        if (mute || speedFallBackInPercent <= 0.1f || !engineStarted || IsTurret) return;
        if (engine_Full is { Clip: { } clip } full)
        {
            if (full.IsPlaying)
            {
                Rewind(full);
                if (full.PlaybackTime <= 0) full.PlaybackTime = 0.01f;
                FollowWithLoop();
            }
            else
            {
                engine_Max_Loop?.Stop();
                if (User.IsSoundEnabled)
                {
                    full.Play();
                    full.PlaybackTime = clip.Length - 0.01f;
                    Rewind(full);
                    FollowWithLoop();
                }
            }
        }
        currentGear = Math.Max(currentGear - 1, 0);
        Node.Get<Vehicle>()?.RaiseShifting(-1);
    }

    /// <summary>Rewinds to the beginning of the first gear, unless the sound has not passed it yet.</summary>
    private void Rewind(AudioSource full)
    {
        if (GearTime.Length > 0 && full.PlaybackTime > GearTime[0]) full.PlaybackTime = GearTime[0];
    }

    public void Skidding(bool play)
    {
        if (IsTurret || skidding == null) return;
        if (!play || !User.IsSoundEnabled)
        {
            skidding.Stop();
            return;
        }
        if (skidding.IsPlaying) return;
        skidding.Loop = true;
        skidding.Play();
    }

    public void Pause(bool pause)
    {
        if (mute) return;
        pauseSound = pause;
        if (IsTurret)
        {
            if (pause) generalEngine?.Stop();
            else if (generalEngine is { IsPlaying: false }) generalEngine.Play();
            return;
        }
        // An engine that never ran, or has died, must not start when a pause ends.
        if (User.IsSoundEnabled && engineStarted)
        {
            if (pause) PauseEngine();
            else ResumeEngine();
        }
        if (pause) skidding?.Pause();
        else skidding?.Resume();
    }

    public static void PauseAll(bool pause)
    {
        foreach (var sound in managers) sound.Pause(pause);
    }

    private void PauseEngine()
    {
        if (engine_Full is { IsPlaying: true })
        {
            full_time = engine_Full.PlaybackTime;
            engine_Full.Pause();
            engine_Max_Loop?.Stop();
        }
        else engine_Max_Loop?.Pause();
    }

    private void ResumeEngine()
    {
        if (full_time != 0 && engine_Full != null)
        {
            engine_Full.Play();
            engine_Full.PlaybackTime = full_time;
            full_time = 0;
            FollowWithLoop();
        }
        else if (engine_Max_Loop is { IsPaused: true }) engine_Max_Loop.Resume();
        else if (engine_Max_Loop is { IsPlaying: false }) engine_Max_Loop.Play();
    }

    /// <summary>The smoothed revs within the current gear; the camera falls back as they rise.</summary>
    public float GetTorque()
    {
        float revved = 1;
        if (engine_Full is { IsPlaying: true } full && currentGear < GearTime.Length)
            revved = (full.PlaybackTime - GearTime[currentGear]) / (NextGearTime - GearTime[currentGear]);
        return finalTorque = float.Lerp(finalTorque, MathF.Max(revved, 0), MathF.Min(Clock.Delta * TorqueFollows, 1));
    }

    public float GetRPM()
    {
        if (engine_Full is not { IsPlaying: true } && engine_Stop is not { IsPlaying: true } || currentGear >= GearTime.Length) return 1;
        return Math.Clamp(((engine_Full?.PlaybackTime ?? 0) - GearTime[currentGear]) / (NextGearTime - GearTime[currentGear]), 0, 1);
    }
}
