using Sorvik.Engine;

namespace Sorvik.Game;

// Beast mode's sounds and HUD controls. The vehicle reports when the mode starts, runs and ends.
public sealed partial class GameLogic
{
    private const float FadePerSecond = 1.5f;

    private AudioSource? audio_beastmode_start { get => field.OrNull(); set; }
    private AudioSource? audio_beastmode_loop { get => field.OrNull(); set; }
    private AudioSource? audio_beastmode_loop_heart { get => field.OrNull(); set; }
    private float audio_beastmode_loop_start_volume = 1;

    private ReusableRoutine BeastFadeIn => field ??= new(FadeBeastIn());
    private ReusableRoutine BeastFadeOut => field ??= new(FadeBeastOut());

    /// <summary>The picture over the whole screen while beast mode lasts.</summary>
    public Texture? beastModeOverlay;

    /// <summary>True while beast mode sets the mixer.</summary>
    public bool IsRageLoud => User.IsSoundEnabled && !HasEnded && vehicle is { vehiclePhysics.IsInBeastMode: true };

    private void CreateBeastSounds()
    {
        if (!User.IsSoundEnabled || SoundManager.Instance is not { } sounds) return;
        audio_beastmode_start = sounds.Play3D(SoundManager.eSoundClip3D.fx_Game_Beast_Start, Node.Position, dontDestroy: true);
        audio_beastmode_loop = sounds.Play3D(SoundManager.eSoundClip3D.fx_Game_Beast_Loop, Node.Position, dontDestroy: true);
        audio_beastmode_loop_heart = sounds.Play3D(SoundManager.eSoundClip3D.fx_Game_Beast_Heartbeat_01, Node.Position, dontDestroy: true);
    }

    /// <summary>Parents the three sounds to the vehicle and stops them until beast mode starts.</summary>
    private void AttachBeastSounds(Vehicle owner)
    {
        if (audio_beastmode_loop is { } loop) audio_beastmode_loop_start_volume = loop.Volume;
        foreach (var sound in (ReadOnlySpan<AudioSource?>)[audio_beastmode_start, audio_beastmode_loop, audio_beastmode_loop_heart])
        {
            if (sound == null) continue;
            sound.Node.Parent = owner.Node;
            sound.Stop();
        }
    }

    /// <summary>Silences the beast mode sounds for a pause or the end of the run.</summary>
    public void PauseBeast()
    {
        if (audio_beastmode_start == null) return;
        audio_beastmode_start.Pause();
        audio_beastmode_loop?.Pause();
        audio_beastmode_loop_heart?.Pause();
    }

    /// <summary>The popup of the pause has left the mixer as it is for normal driving.</summary>
    private void ResumeBeast()
    {
        if (!User.IsSoundEnabled || SoundManager.Instance is not { } sounds) return;
        sounds.TransitionSnapShot(sounds.audioSnapshot_beast, 1);
        audio_beastmode_start?.Resume();
        audio_beastmode_loop?.Resume();
        audio_beastmode_loop_heart?.Resume();
    }

    public void OnStartBeastMode()
    {
        if (!User.IsSoundEnabled || SoundManager.Instance is not { } sounds) return;
        sounds.TransitionSnapShot(sounds.audioSnapshot_beast, 1);
        PlayUnlessPlaying(audio_beastmode_start);
        PlayUnlessPlaying(audio_beastmode_loop_heart);
        // The loop may still be fading out from the last beast mode, and would fall silent during this one.
        bool isFadingOut = BeastFadeOut.IsRunning;
        BeastFadeOut.Stop();
        if (audio_beastmode_loop is { } loop && (isFadingOut || !loop.IsPlaying)) BeastFadeIn.Start(this);
    }

    private IEnumerable<Wait> FadeBeastIn()
    {
        var loop = audio_beastmode_loop!;
        loop.Play();
        for (float t = 0; t < 1 && loop.IsAlive; t += FadePerSecond * Clock.Delta)
        {
            loop.Volume = t * audio_beastmode_loop_start_volume;
            yield return Wait.Frame;
        }
        loop.Volume = audio_beastmode_loop_start_volume;
    }

    private static void PlayUnlessPlaying(AudioSource? sound)
    {
        if (sound is { IsPlaying: false }) sound.Play();
    }

    /// <summary>Raises the loop's pitch as the bar empties. <paramref name="progress"/> goes from 1 to 0.</summary>
    public void OnBeastMode(float progress)
    {
        if (User.IsSoundEnabled && audio_beastmode_loop is { } loop) loop.Pitch = float.Lerp(2, 1, Math.Clamp(progress, 0, 1));
    }

    public void OnEndBeastMode()
    {
        if (!User.IsSoundEnabled || SoundManager.Instance is not { } sounds) return;
        sounds.TransitionSnapShot(sounds.audioSnapshot_base, 1.5f);
        audio_beastmode_start?.Stop();
        audio_beastmode_loop_heart?.Stop();
        if (audio_beastmode_loop is { IsPlaying: true }) BeastFadeOut.Start(this);
    }

    private IEnumerable<Wait> FadeBeastOut()
    {
        var loop = audio_beastmode_loop!;
        float volume = loop.Volume;
        for (float t = 0; t < 1 && loop.IsAlive; t += FadePerSecond * Clock.Delta)
        {
            loop.Volume = (1 - t) * volume;
            yield return Wait.Frame;
        }
        loop.Stop();
    }

    /// <summary>Shows the buttons for what this run and this vehicle allow.</summary>
    public void RefreshWeaponAndBeastMode()
    {
        if (hud is not { } shown || vehicle is not { } driven) return;
        shown.SetBeastModeVisible(gameMode is { IsBeastModeEnabled: true });
        shown.EnableBeastMode(driven.vehiclePhysics.IsBeastModeEnabled);
        shown.SetWeaponVisible(driven.vehiclePhysics.IsWeaponEnabled);
    }
}
