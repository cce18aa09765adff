using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The sounds of a weapon. It keeps the copies that the sound manager gives it and plays them again, so that a shot does not allocate;
/// and they travel with the vehicle, or the camera would leave each shot behind before it has died away.
/// </summary>
public sealed class WeaponVoice : Component, IStep
{
    private readonly Dictionary<SoundManager.eSoundClip3D, Queue<AudioSource>> kept = [];
    private AudioSource? loop;

    /// <summary>The weapons of a family share their sounds, each at a pitch of its own.</summary>
    public float Pitch { get; init; } = 1;

    /// <summary>How often one sound may ring at once; a further shot takes the place of the oldest.</summary>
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

    // Nothing is fired while the game is paused.
    public void Step()
    {
        if (Clock.Scale == 0) loop?.Pause();
        else loop?.Resume();
    }
}
