/*
 * Init picks one track into music, StartEngine plays it, and the mute methods fade it with one
 * coroutine at a time. That coroutine reads its two volumes from shared fields, so they are set
 * before it starts. The loading screen's engines are copied when played and destroyed after their
 * clip's length.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// The music of a run, and the two engines on the arena's loading screen. Fades continue while the game is paused.
public sealed partial class VehicleSound
{
    /// <summary>
    /// Ten such waits bring the music to its end volume in about 1.5 s; twenty silence an engine in
    /// about 3 s.
    /// </summary>
    private const float FadeStep = 0.15f;

    private AudioSource? music;
    private Routine? musicFade;

    /// <summary>The start and end volume of a fade; unmuting restores the first.</summary>
    private float oSoundVolume = 1, sSoundVolume = 0.5f;

    private static AudioSource? PickMusic(int first)
    {
        if (SoundManager.Instance is not { } sounds || sounds.InGameMusics.Count <= first) return null;
        // The upper bound is exclusive: first = 2 with three tracks can only give index 2.
        var track = sounds.InGameMusics[Rng.Effects.Range(first, Math.Min(first + 2, sounds.InGameMusics.Count))];
        track.Clip?.Prepare();
        // This node has no parent, so OnDestroyed has to destroy it.
        return track.CopyTo(new Node(track.Node.Name));
    }

    public void MuteMusic() => FadeFromNow(0.5f);
    public void MuteMusicFull() => FadeFromNow(0);

    private void FadeFromNow(float share)
    {
        if (music.OrNull() is not { } track) return;
        (oSoundVolume, sSoundVolume) = (track.Volume, track.Volume * share);
        StartFade();
    }

    public void StopMusic()
    {
        MuteMusicFull();
        AmbientSoundManager.Instance?.Stop();
        SoundManager.Instance?.PlayMenuMusic(true);
        Logger.Log("AmbientStop");
    }

    /// <summary>The coroutine runs on the application root, so that it survives the vehicle being disabled.</summary>
    private void StartFade()
    {
        musicFade?.Stop();
        musicFade = ((Component?)CGame.Instance ?? this).Run(MVolumeDown());
    }

    private IEnumerator<Wait> MVolumeDown()
    {
        for (int i = 0; i <= 10 && music.OrNull() is { } track; i++)
        {
            track.Volume = float.Lerp(oSoundVolume, sSoundVolume, i / 10f);
            yield return Wait.RealSeconds(FadeStep);
        }
    }

    public void UnMuteMusic()
    {
        // A fade left running would overwrite the restored volume at its next step.
        musicFade?.Stop();
        if (music.OrNull() is { } track) track.Volume = oSoundVolume;
    }

    public void PlayPVPEngine(bool opponent)
    {
        if (!User.IsSoundEnabled) return;
        // By reference, so that a new copy lands in the field that FadeOutPVPEngine reads.
        ref var source = ref opponent ? ref pvp_Engine2 : ref pvp_Engine1;
        source = source.OrNull() ?? Copy(opponent ? PVP_Engine2 : PVP_Engine1);
        if (source is not { Clip: { } clip }) return;
        source.Play();
        Run(DestroyAfter(source.Node, clip.Length));
    }

    private static IEnumerator<Wait> DestroyAfter(Node node, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        // The copy hangs below the vehicle's node and may have gone with it during the wait.
        if (node.IsAlive) node.Destroy();
    }

    public void FadeOutPVPEngine(bool opponent)
    {
        if (User.IsSoundEnabled) Run(IE_PVPEngineSoundDown(opponent ? pvp_Engine2 : pvp_Engine1));
    }

    private static IEnumerator<Wait> IE_PVPEngineSoundDown(AudioSource? source)
    {
        for (int i = 0; i <= 20 && source.OrNull() is { } engine; i++)
        {
            // Counts down from 1, whatever the volume was before: i = 5 gives 0.75.
            engine.Volume = 1 - i / 20f;
            yield return Wait.RealSeconds(FadeStep);
        }
    }
}
