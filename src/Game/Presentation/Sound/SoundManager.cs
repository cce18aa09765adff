using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Plays interface sounds (2-D) and world sounds (3-D) by name, each as a copy of a template in the scene. A name without a template is
/// silent. A caller that gets the copy may move, parent and stop it.
/// </summary>
public sealed partial class SoundManager : Component, IStep
{
    private static SoundManager? instance;
    public static SoundManager? Instance => instance.OrNull();

    public string audioSnapshot_base = "Snapshot_Base";
    public string audioSnapshot_beast = "Snapshot_Beast";
    public string audioSnapshot_popup = "Snapshot_PopUp";

    /// <summary>The templates, set by the scene.</summary>
    public List<AudioSource?> l_sounds3D = [], l_sounds2D = [];

    /// <summary>The music of a run: two tracks for the road, then two for the turret.</summary>
    public List<AudioSource> InGameMusics = [];

    public AudioSource? menuMusic;

    private readonly Dictionary<string, AudioSource> sounds3D = new(StringComparer.Ordinal), sounds2D = new(StringComparer.Ordinal);
    private readonly List<AudioSource> sources3D = [];

    /// <summary>
    /// Copies to destroy when their repeats are over. Timed by the audio clock, because slow motion doesn't slow sounds down.
    /// </summary>
    private readonly List<(Node Copy, double End)> ending = [];

    /// <summary>
    /// One-shot copies are pooled, because a horde plays dozens a second. Don't keep such a copy beyond the end of its sound: it will be
    /// reused for another.
    /// </summary>
    private readonly List<(AudioSource Copy, double End, Stack<AudioSource> Home)> lent = new(64);
    private readonly Stack<AudioSource> spare = new(64), spare2D = new(16);

    /// <summary>The variant played last, by the first of its kind.</summary>
    private readonly Dictionary<eSoundClip3D, int> lastVariants = [];

    // Cached, because Enum.ToString allocates and a horde plays sounds in every frame.
    private static readonly Dictionary<eSoundClip3D, string> names3D =
        Enum.GetValues<eSoundClip3D>().ToDictionary(clip => clip, clip => clip.ToString());
    private static readonly Dictionary<eSoundClip2D, string> names2D =
        Enum.GetValues<eSoundClip2D>().ToDictionary(clip => clip, clip => clip.ToString());

    /// <summary>World sounds play only while the run's camera is active.</summary>
    private static bool IsRoadHeard =>
        CameraLogic.Instance is { mainCamera: { IsAlive: true, Enabled: true } camera } && camera.Node.ActiveInTree;

    protected override void OnCreated()
    {
        instance = this;
        LoadSounds();
    }

    public void LoadSounds()
    {
        Load(l_sounds3D, sounds3D);
        Load(l_sounds2D, sounds2D);

        static void Load(List<AudioSource?> templates, Dictionary<string, AudioSource> byName)
        {
            foreach (var template in templates)
                if (template != null && !byName.TryAdd(template.Node.Name, template))
                    Logger.Log($"Dictionary - sound already contains : {template.Node.Name} key!");
        }
    }

    public AudioSource? GetSound3D(string name) => sounds3D.GetValueOrDefault(name);
    public AudioSource? GetSound2D(string name) => sounds2D.GetValueOrDefault(name);

    private AudioSource? Find(eSoundClip3D clip) => names3D.TryGetValue(clip, out string? name) ? GetSound3D(name) : null;
    private AudioSource? Find(eSoundClip2D clip) => names2D.TryGetValue(clip, out string? name) ? GetSound2D(name) : null;

    public void Step()
    {
        for (int i = ending.Count - 1; i >= 0; i--)
        {
            if (ending[i].End > AudioMixer.Time) continue;
            if (ending[i].Copy.IsAlive) ending[i].Copy.Destroy();
            ending.RemoveAt(i);
        }
        for (int i = lent.Count - 1; i >= 0; i--)
        {
            var (copy, end, home) = lent[i];
            if (end > AudioMixer.Time) continue;
            lent.RemoveAt(i);
            if (!copy.IsAlive) continue;
            copy.Stop();
            copy.Node.Parent = Node;
            home.Push(copy);
        }
    }

    // ---- interface sounds ----

    public void PlayMenuMusic(bool play)
    {
        if (menuMusic.OrNull() is not { } music) return;
        if (!play || !User.IsMusicEnabled) music.Stop();
        else if (!music.IsPlaying) music.Play();
    }

    public void Play2D(eSoundClip2D clip)
    {
        if (!User.IsSoundEnabled || Find(clip) is not { Clip: not null } template || HasJustBegun(template.Clip)) return;
        var copy = spare2D.Count == 0 ? template.CopyTo(new Node(template.Node.Name, Node)) : spare2D.Pop().CopySettings(template);
        copy.Play();
        lent.Add((copy, AudioMixer.Time + copy.Length, spare2D));
    }

    /// <summary>Two things of one frame may ring alike. Played twice, the same samples would only be louder.</summary>
    private bool HasJustBegun(SoundClip clip)
    {
        foreach (var (copy, end, home) in lent)
            if (home == spare2D && copy.Clip == clip && end == AudioMixer.Time + copy.Length) return true;
        return false;
    }

    public void PlayRandom2D(eSoundClip2D clip, int max, int loop) => Play2D(clip + Rng.Effects.Range(0, max));

    /// <summary>Plays a copy that the caller must stop and destroy.</summary>
    public AudioSource? Play2DLoop(eSoundClip2D clip)
    {
        if (!User.IsSoundEnabled || Find(clip) is not { Clip: not null } template) return null;
        var copy = template.CopyTo(new Node(template.Node.Name));
        copy.Loop = true;
        copy.Play();
        return copy;
    }

    // ---- world sounds ----

    /// <summary>Plays it <paramref name="loop"/> times; 0 plays until the caller stops it.</summary>
    public AudioSource? Play3D(eSoundClip3D clip, Vector3 pos, int loop) =>
        IsRoadHeard ? Play3D(Find(clip), pos, loop, dontDestroy: false) : null;

    public AudioSource? Play3D(eSoundClip3D clip, Vector3 pos, int loop, bool one)
    {
        if (!IsRoadHeard) return null;
        if (one) ForgetEnded();
        return Play3D(clip, pos, loop);
    }

    /// <summary>Plays it once; the caller may keep the copy for later.</summary>
    public AudioSource? Play3D(eSoundClip3D clip, Vector3 pos, bool dontDestroy) =>
        IsRoadHeard ? Play3D(Find(clip), pos, 1, dontDestroy) : null;

    public AudioSource? PlayRandom3D(eSoundClip3D clip, Vector3 pos, int max, int loop) =>
        Play3D(Vary(clip, max), pos, loop);

    /// <summary>One of several variants at random, but not the one before.</summary>
    public eSoundClip3D Vary(eSoundClip3D first, int count)
    {
        int variant = lastVariants.TryGetValue(first, out int last) && count > 1
            ? (last + Rng.Effects.Range(1, count)) % count
            : Rng.Effects.Range(0, count);
        lastVariants[first] = variant;
        return first + variant;
    }

    /// <summary>Called before an object goes: the sounds that move with it, as a zombie's groan, are heard to their end.</summary>
    public void LetFinish(Node speaker)
    {
        foreach (var (copy, _, _) in lent)
            if (copy.IsAlive && copy.Node.Parent == speaker) copy.Node.Parent = Node;
    }

    public AudioSource? Play3D(AudioSource? template, Vector3 pos, int loop, bool dontDestroy)
    {
        if (!User.IsSoundEnabled || template is not { Clip: not null }) return null;
        bool isLent = loop == 1 && !dontDestroy, isNew = !isLent || spare.Count == 0;
        var copy = isNew ? template.CopyTo(new Node(template.Node.Name, Node)) : spare.Pop().CopySettings(template);
        copy.Node.Position = pos;
        if (loop != 1) copy.Loop = true;
        copy.Play();
        if (isLent) lent.Add((copy, AudioMixer.Time + copy.Length, spare));
        if (dontDestroy || !isNew) return copy;
        if (loop > 1) ending.Add((copy.Node, AudioMixer.Time + (double)loop * copy.Length));
        // Destroyed copies are pruned whenever the list is full, so that a long drive doesn't make it grow.
        if (sources3D.Count == sources3D.Capacity) ForgetEnded();
        sources3D.Add(copy);
        return copy;
    }

    public void Stop3D(eSoundClip3D clip)
    {
        ForgetEnded();
        if (Find(clip)?.Clip is not { } sound) return;
        foreach (var source in sources3D)
            if (source.Clip?.Kind == sound.Kind) source.Stop();
    }

    public void StopAll3D()
    {
        Debug.Log("Stopping all 3D sound sources...");
        ForgetEnded();
        foreach (var source in sources3D) source.Stop();
    }

    private void ForgetEnded() => sources3D.RemoveAll(static source => !source.IsAlive);

    public void TransitionSnapShot(string snapshot, float time) => AudioMixer.BlendTo(snapshot, time);

    /// <summary>Restores the mixer when a popup closes. A rage behind it goes on as loudly as before.</summary>
    public void LeavePopup() =>
        TransitionSnapShot(GameLogic.Instance is { IsRageLoud: true } ? audioSnapshot_beast : audioSnapshot_base, 1);
}
