using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The sounds of a weapon. It keeps the sources that the sound manager creates and replays them, so that a shot does not allocate. They
/// move with the vehicle, because the camera would otherwise leave each shot behind before it has faded.
/// </summary>
public sealed class WeaponVoice : Component, IStep
{
    private readonly Dictionary<SoundManager.eSoundClip3D, Queue<AudioSource>> kept = [];
    private AudioSource? loop;

    /// <summary>Weapons of one family share their sounds, each at its own pitch.</summary>
    public float Pitch { get; init; } = 1;

    /// <summary>How many copies of one sound may play at once; a further shot replaces the oldest.</summary>
    public int Overlap { get; init; } = 1;

    /// <summary>Returns null when sound is off or unavailable.</summary>
    public AudioSource? Play(SoundManager.eSoundClip3D clip)
    {
        if (!User.IsSoundEnabled) return null;
        if (!kept.TryGetValue(clip, out var copies)) kept[clip] = copies = new Queue<AudioSource>(Overlap);
        var sound = copies.Count < Overlap ? SoundManager.Instance?.Play3D(clip, Node.Position, dontDestroy: true) : copies.Dequeue();
        if (sound == null) return null;
        if (sound.Node.Parent == Node) sound.Play();
        else (sound.Node.Parent, sound.Pitch) = (Node, Pitch);
        copies.Enqueue(sound);
        return sound;
    }

    /// <summary>One of several variants.</summary>
    public void Play(SoundManager.eSoundClip3D first, int variants)
    {
        if (SoundManager.Instance is { } sounds) Play(sounds.Vary(first, variants));
    }

    public void StartLoop(SoundManager.eSoundClip3D clip)
    {
        loop ??= Play(clip);
        loop?.Loop = true;
    }

    public void StopLoop()
    {
        loop?.Stop();
        loop = null;
    }

    // No shots are heard while the game is paused.
    public void Step()
    {
        if (Clock.Scale == 0) loop?.Pause();
        else loop?.Resume();
    }
}
