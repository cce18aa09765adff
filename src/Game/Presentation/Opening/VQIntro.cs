using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Runs the intro scene: starts the film's three clips, its sound and its subtitles together, then goes to the garage.</summary>
public sealed class VQIntro : Component
{
    public const string CameraClip = "Intro_Camera", ObjectsClip = "Intro_Roadobjects", CarClip = "Intro_Car_Revving";

    private const string PlayedSetting = "WasIntroPlayed";
    private const float SecondsBefore = 1, SecondsAfter = 2;

    public required AnimationPlayer anim, anim2, anim3;
    public AudioSource? narration;
    public required Node go;
    public required Component text;

    /// <summary>True once the intro has begun on this device, whether or not it was watched to its end.</summary>
    public static bool WasPlayed => Settings.GetInt(PlayedSetting) != 0;

    protected override void OnCreated() => Material.Global.Set("_VQ_WEATHER_AMBIENT_COLOR", Color.White);

    protected override void OnFirstFrame()
    {
        Window.Current?.LetScreenSleep(false);
        Settings.Set(PlayedSetting, 1);
        Run(Matinee());
        PluginManager.analytics?.TrackEvent(eEvent.IntroStarted, false);
    }

    public IEnumerator<Wait> Matinee()
    {
        yield return Wait.Seconds(SecondsBefore);
        text.Enabled = true;
        go.SetActive(true);
        anim.Play(CameraClip);
        anim2.Play(ObjectsClip);
        anim3.Play(CarClip);
        narration?.Play();
        yield return Wait.Seconds(anim.LengthOf(CameraClip) + SecondsAfter);
        Leave();
    }

    internal static void Leave()
    {
        PluginManager.analytics?.TrackEvent(eEvent.IntroEnded, false);
        Scenes.Load("Garage");
    }
}
