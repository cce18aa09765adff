using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Switches the workshop's room, effects and sounds: the menus turn them off while a full screen covers them.</summary>
public sealed class Garage3D : Component
{
    private const int FadeSteps = 10;
    private const float FadeStepSeconds = 0.1f;

    public static Garage3D? instance { get => field.OrNull(); private set; }

    public required Node go_model, go_effects;
    public Node? go_sounds;

    /// <summary>The music's volume at the start and at the end of its fade.</summary>
    private float oSoundVolume = 1, sSoundVolume;

    public AudioSource? menuMusic;

    protected override void OnCreated() => instance = this;

    public bool is3DEnabled() => go_model.ActiveSelf;

    public void Enable3D(bool enable)
    {
        go_model.SetActive(enable);
        go_effects.SetActive(enable);
    }

    public void Mute_Sounds(bool mute) => go_sounds.OrNull()?.SetActive(!mute);

    /// <summary>Room and sounds together, for the screens that stand in the workshop.</summary>
    public void Present(bool shown)
    {
        Enable3D(shown);
        Mute_Sounds(!shown || !User.IsSoundEnabled);
    }

    /// <summary>Fades the menu music out before the intro is played again.</summary>
    public IEnumerator<Wait> MuteMusic()
    {
        if (menuMusic.OrNull() is not { } music) yield break;
        (oSoundVolume, sSoundVolume) = (music.Volume, 0);
        for (int step = 0; step <= FadeSteps && music.IsAlive; step++)
        {
            music.Volume = float.Lerp(oSoundVolume, sSoundVolume, step / (float)FadeSteps);
            yield return Wait.Seconds(FadeStepSeconds);
        }
    }
}

/// <summary>Lets the welding torch at the back of the workshop flash now and then.</summary>
public sealed class GarageEffects : Component
{
    public required ParticleSystem sparksLight;

    // Switching the room off ends the coroutine, so it starts with each activation.
    protected override void OnEnabled() => Run(Flash());

    private IEnumerator<Wait> Flash()
    {
        while (true)
        {
            yield return Wait.Seconds(Rng.Effects.Range(1f, 4f));
            sparksLight.Play();
        }
    }
}

/// <summary>Keeps the room's back light opposite the camera, so that shadows and the floor's sheen turn with the view.</summary>
public sealed class GarageLightRotate : Component, IStep
{
    private const float DegreesPerMetre = 6.25f, YawInTheMiddle = 190;

    public void Step()
    {
        if (Camera.Main is not { } camera) return;
        Node.Euler = Node.Euler with { Y = DegreesPerMetre * camera.Node.Position.X + YawInTheMiddle };
        camera.Light?.SunDirection = -Node.Forward;
    }
}
