/*
 * Takes the player from the logo to the first scene proper. Matinee waits out the logo clip and
 * calls LoadGame, which goes to LoadLevel directly or by way of the permission check in
 * StartAndroid. That check forms a loop through events: alert, button, request, answer, and back
 * to StartAndroid until everything is granted or the player quits. LoadLevel then picks the
 * benchmark, the garage or the intro.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Runs the first scene: builds the services, plays the logo, checks the permissions and chooses the next scene.</summary>
public sealed class VQSplash : Component
{
    public const string LogoClip = "GUI_Sorvik_Logo";

    private const string ReadStorage = "android.permission.READ_EXTERNAL_STORAGE";
    private const string WriteStorage = "android.permission.WRITE_EXTERNAL_STORAGE";
    /// <summary>
    /// Serves as both the button's label and the value that AlerButtonClicked compares, so the two
    /// must stay equal.
    /// </summary>
    private const string Yes = "Yes";
    private const int FirstAskingApiLevel = 23, RequestCode = 575757;

    public required Camera cam;
    public Color camBackgroundColor = Color.White;
    public required AnimationPlayer sorvikAnim;
    public AudioSource? sound;

    private readonly Permissions platform = Permissions.Current;

    protected override void OnCreated()
    {
        cam.Background = camBackgroundColor;
        _ = PluginManager.Instance;
    }

    // The sound output is opened at 44100 Hz and the profile is read before any scene, so neither needs doing here.
    protected override void OnFirstFrame()
    {
        Run(Matinee());
        GUI_2D.PaintAhead();
    }

    /// <summary>
    /// The permission service is held in a static property and can outlive this component, so its
    /// events must let go of the handlers. Removing one that was never added does nothing.
    /// </summary>
    protected override void OnDestroyed()
    {
        platform.AlertButtonClicked -= AlerButtonClicked;
        platform.AlertCancelled -= AlertCancelled;
        platform.RequestAnswered -= OnRequestPermission;
    }

    public IEnumerator<Wait> Matinee()
    {
        sorvikAnim.Play(LogoClip);
        sound?.Play();
        yield return Wait.Seconds(sorvikAnim.LengthOf(LogoClip));
        PluginManager.analytics?.TrackEvent(eEvent.Splash, false);
        LoadGame();
    }

    public static int getSDKInt() => Permissions.Current.ApiLevel;

    private void LoadGame()
    {
        Debug.Log("Splash: LoadGame");
        Debug.Log($"Splash: Android{getSDKInt()}");
        // The base Permissions reports 23, so 23 >= 23 enters StartAndroid there too; its
        // IsGranted returns true and LoadLevel follows without an alert.
        if (getSDKInt() >= FirstAskingApiLevel) StartAndroid();
        else LoadLevel();
    }

    public void StartAndroid()
    {
        Debug.Log("Splash: StartAndroid");
        if (platform.IsGranted(ReadStorage) && platform.IsGranted(WriteStorage))
        {
            Debug.Log("Splash: load level");
            LoadLevel();
            return;
        }
        Debug.Log("Alert");
        // Removed first: the alert comes back after every refusal.
        platform.AlertButtonClicked -= AlerButtonClicked;
        platform.AlertButtonClicked += AlerButtonClicked;
        platform.AlertCancelled -= AlertCancelled;
        platform.AlertCancelled += AlertCancelled;
        platform.ShowAlert("Permission needed!",
            "The game needs permissions to read game datas from the storage. Do you grant access to the file?", Yes, "Exit Game");
    }

    private void AlerButtonClicked(string button)
    {
        if (button != Yes)
        {
            Application.Quit();
            return;
        }
        platform.RequestAnswered -= OnRequestPermission;
        platform.RequestAnswered += OnRequestPermission;
        platform.Request([ReadStorage, WriteStorage], RequestCode);
    }

    /// <summary>
    /// Dismissing the alert counts as agreeing, so the request still goes out; only the other
    /// button quits.
    /// </summary>
    private void AlertCancelled() => AlerButtonClicked(Yes);

    /// <summary>
    /// A single refusal, such as true then false, starts the check over and shows the alert again.
    /// </summary>
    private void OnRequestPermission(IReadOnlyList<bool> result)
    {
        if (result.All(static granted => granted)) LoadLevel();
        else StartAndroid();
    }

    public void LoadLevel()
    {
        Debug.Log("Splash: LoadLevel");
        // LoadSettings runs first on every platform; its failure leads to the benchmark except on
        // iOS. With tier1 at level 1, enough memory and no intro begun yet, the intro is loaded;
        // level 2 goes to the garage.
        if (!Benchmark.LoadSettings() && !OperatingSystem.IsIOS()) Scenes.Load("Benchmark");
        else if (User.ActualMissionLevel[eTier.tier1] > 1 || Benchmark.IsLowMemory() || VQIntro.WasPlayed) Scenes.Load("Garage");
        else
        {
            (CGame.ActualTier, CGame.ActualLevelId) = (eTier.tier1, 0);
            Scenes.Load("Intro");
        }
    }
}
