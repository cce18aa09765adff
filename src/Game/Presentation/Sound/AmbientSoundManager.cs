using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The ambient sound of a run. Each stretch of road names one, and they cross-fade over the last metres before a seam.
/// <see cref="RoadGenerator"/> reports new stretches and the distance driven.
/// </summary>
public sealed class AmbientSoundManager : Component
{
    private const float FadeDistance = 100;

    private static AmbientSoundManager? instance;
    public static AmbientSoundManager? Instance => instance.OrNull();

    /// <summary>Set by the scene, indexed by <see cref="Road.eAmbientSound"/>. A null entry is silent.</summary>
    public AudioSource?[] ambients = [];

    /// <summary>Set by <see cref="Stop"/>, and cleared when the vehicle's engine starts again.</summary>
    public bool pause;

    /// <summary>The sounds of the stretch that is being left and of the one ahead.</summary>
    private AudioSource? RoadStart, RoadEnd;

    /// <summary>The z position of the seam between those stretches.</summary>
    private float z2;

    /// <summary>The stretches behind that one, with where each begins: the road is placed long before the car reaches it.</summary>
    private readonly Queue<(AudioSource? Sound, float Seam)> ahead = new(8);

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        foreach (var ambient in ambients)
            if (ambient.OrNull() is { } source) source.Stop();
    }

    private AudioSource? Of(Road road)
    {
        bool isNight = Weather.Hour == Hour.Moon && road.ambientType != Road.eAmbientSound.tunnel;
        var sound = isNight ? Road.eAmbientSound.night : road.ambientType;
        return (int)sound < ambients.Length ? ambients[(int)sound] : null;
    }

    public void Init(Road roadStart)
    {
        RoadStart = RoadEnd = Of(roadStart);
        z2 = roadStart.EndZ;
        ahead.Clear();
    }

    public void SetNewRoad(Road road) => ahead.Enqueue((Of(road), road.StartZ));

    public void OnDistanceTaken(float d)
    {
        if (pause || !User.IsSoundEnabled) return;
        while ((RoadStart == RoadEnd || d >= z2) && ahead.TryDequeue(out var next))
        {
            if (RoadStart != RoadEnd) SetVolume(RoadStart, 0);
            (RoadStart, RoadEnd, z2) = (RoadEnd, next.Sound, next.Seam);
        }
        float left = Math.Clamp((z2 - d) / FadeDistance, 0, 1);
        if (RoadStart == RoadEnd) SetVolume(RoadStart, 1);
        else
        {
            SetVolume(RoadStart, left);
            SetVolume(RoadEnd, 1 - left);
        }
    }

    private static void SetVolume(AudioSource? source, float volume)
    {
        if (source == null) return;
        source.Volume = volume;
        if (volume > 0 && !source.IsPlaying) source.Play();
        else if (volume == 0 && source.IsPlaying) source.Stop();
    }

    public void Stop()
    {
        RoadStart?.Stop();
        RoadEnd?.Stop();
        pause = true;
    }
}
