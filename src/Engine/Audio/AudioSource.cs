namespace Sorvik.Engine;

/// <summary>Groups of sounds that share a volume in the mixer.</summary>
public enum SoundGroup { Interface, Effects, Vehicle, Ambience, Music }

/// <summary>
/// Plays one sound, positional or not.
/// Its state follows the audio clock rather than the device, so the game behaves the same with and without a sound device.
/// </summary>
public sealed class AudioSource : Component
{
    private double startedAt;
    private float startedFrom;
    private float pitch = 1, variation = 1;
    private bool paused;
    private SoundClip? clip;

    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            Stop();
            clip = value;
        }
    }

    /// <summary>Other recordings of the same sound. Each play takes another one than the last.</summary>
    public SoundClip[] Takes { get; set; } = [];

    /// <summary>Each play is up to this many semitones higher or lower, so that it isn't heard as the same sound again.</summary>
    public float PitchVariation { get; set; }

    public float Volume { get; set; } = 1;
    public bool Loop { get; set; }
    public SoundGroup Group { get; set; } = SoundGroup.Effects;

    /// <summary>True for a 3-D sound at its object's position; false for a non-positional one.</summary>
    public bool InWorld { get; set; }

    /// <summary>Within this distance a positional sound plays at full volume.</summary>
    public float NearDistance { get; set; } = 8;

    /// <summary>Beyond this distance the sound gets no quieter.</summary>
    public float FarDistance { get; set; } = 200;

    /// <summary>When voices run out, the sound with the lowest priority is dropped first.</summary>
    public int Priority { get; set; }

    internal int Voice = -1;

    public float Pitch
    {
        get => pitch;
        set
        {
            value = Math.Clamp(value, 0.01f, 4);
            if (value == pitch) return;
            if (IsStarted && !paused && AudioMixer.Time > startedAt) (startedFrom, startedAt) = (PlaybackTime, AudioMixer.Time);
            pitch = value;
            AudioMixer.Retune(this);
        }
    }

    /// <summary>The pitch of this play, with its random variation.</summary>
    public float HeardPitch => pitch * variation;

    /// <summary>How long one play lasts, in seconds.</summary>
    public float Length => (clip?.Length ?? 0) / HeardPitch;

    /// <summary>True from the request to play until the end, including while paused or scheduled.</summary>
    internal bool IsStarted { get; private set; }

    /// <summary>The mixer moves it when the device's clock has drifted away from ours.</summary>
    internal double StartsAt { get => startedAt; set => startedAt = value; }
    internal float StartsFrom => startedFrom;

    public bool IsPaused => paused;
    public bool IsPlaying => IsStarted && !paused && !IsOver;

    internal bool IsOver => !paused && AudioMixer.Time >= EndsAt;

    /// <summary>The <see cref="AudioMixer.Time"/> of its end.</summary>
    public double EndsAt => clip == null ? 0 : Loop ? double.PositiveInfinity : startedAt + (clip.Length - startedFrom) / HeardPitch;

    /// <summary>Seconds into the sound.</summary>
    public float PlaybackTime
    {
        get
        {
            if (clip == null || !IsStarted) return 0;
            double time = startedFrom + (paused ? 0 : Math.Max(0, AudioMixer.Time - startedAt) * HeardPitch);
            return (float)(Loop && clip.Length > 0 ? time % clip.Length : Math.Min(time, clip.Length));
        }
        set
        {
            startedFrom = Math.Clamp(value, 0, clip?.Length ?? 0);
            if (!IsStarted) return;
            startedAt = Math.Max(startedAt, AudioMixer.Time);
            AudioMixer.Restart(this);
        }
    }

    public void Play() => PlayAt(AudioMixer.Time);

    /// <summary>Schedules the start at an <see cref="AudioMixer.Time"/>, for gapless playback. Call it again to reschedule.</summary>
    public void PlayAt(double time)
    {
        if (clip == null || !Node.ActiveInTree) return;
        Vary();
        if (IsStarted && startedAt <= AudioMixer.Time) startedFrom = 0;
        (IsStarted, paused, startedAt) = (true, false, Math.Max(time, AudioMixer.Time));
        AudioMixer.Restart(this);
        AudioMixer.Began?.Invoke(this);
    }

    private void Vary()
    {
        if (Takes.Length > 1) Clip = Takes[(Math.Max(0, Array.IndexOf(Takes, clip)) + Rng.Effects.Range(1, Takes.Length)) % Takes.Length];
        if (PitchVariation > 0) variation = MathF.Pow(2, Rng.Effects.Range(-PitchVariation, PitchVariation) / 12);
    }

    public void Stop()
    {
        (IsStarted, paused, startedFrom) = (false, false, 0);
        AudioMixer.Release(this);
    }

    public void Pause()
    {
        if (!IsStarted || paused) return;
        startedFrom = PlaybackTime;
        paused = true;
        AudioMixer.Release(this);
    }

    public void Resume()
    {
        if (!IsStarted || !paused) return;
        (paused, startedAt) = (false, AudioMixer.Time);
        AudioMixer.Restart(this);
    }

    /// <summary>A new source on another object with the same sound and settings, not yet playing.</summary>
    public AudioSource CopyTo(Node node) => node.Add(new AudioSource()).CopySettings(this);

    /// <summary>Copies the sound and the settings of another source.</summary>
    public AudioSource CopySettings(AudioSource other)
    {
        (Clip, Volume, Loop, Pitch) = (other.clip, other.Volume, other.Loop, other.pitch);
        (Takes, PitchVariation, variation) = (other.Takes, other.PitchVariation, 1);
        (Group, Priority, InWorld, NearDistance, FarDistance) =
            (other.Group, other.Priority, other.InWorld, other.NearDistance, other.FarDistance);
        return this;
    }

    protected override void OnDisabled() => Stop();
}

/// <summary>The point from which positional sounds are heard. The one enabled last is used.</summary>
public sealed class AudioListener : Component
{
    protected override void OnEnabled() => AudioMixer.Listener = this;
}
