using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The root of a scene: one in the garage, one in the run scene. Everybody finds the scene's shared things through it, and what must
/// outlive a screen runs on it. Its static fields outlive scenes too: they say what to play next.
/// </summary>
public sealed partial class CGame : Component, IStep, IAppEvents
{
    /// <summary>The kind of a scene; its value is the scene's index.</summary>
    public enum eLevel
    {
        Splash = 0,
        Garage = 1,
        Mission = 2,
    }

    /// <summary>The indices of the scenes that have no application root.</summary>
    public const int IntroScene = 3, BenchmarkScene = 4;

    private const string FirstLoginSetting = "vqflogin";
    private const float RunShadowDistance = 130, GarageShadowDistance = 15;

    private static CGame? instance;
    public static CGame? Instance => instance.OrNull();

    /// <summary>The kind of the current scene, or of the next one while a switch is under way.</summary>
    public static eLevel Level = eLevel.Mission;

    /// <summary>The stage to play; the id is -1 while none was chosen since the program started.</summary>
    public static eTier ActualTier = eTier.none;
    public static int ActualLevelId = -1;

    /// <summary>True when the program runs on this device for the first time.</summary>
    public static bool isFirstLogin;

    /// <summary>False until the start-up sequence enables it: before that, the screen manager ignores a lost connection.</summary>
    public static bool connectionCheckEnabled;

    /// <summary>The moment of <see cref="Clock.RealTime"/> up to which the profile's play time is counted.</summary>
    public static float lastPlayTime;

    private static bool isWarnedOfDisk;

    /// <summary>Set by the scene's builder. <see cref="p_Gamelogic"/> names the template of the run's root.</summary>
    public Storage? storage;
    public Texture? GarageCubemap;
    public Texture? WorldCubemap;
    public string p_Gamelogic = "GameLogic";

    public Camera? MainCamera { get; private set; }

    /// <summary>True when the start-up sequence has ended; only then may timers complete.</summary>
    public bool _started;

    /// <summary>True from when the program went to the background until the server's copy of the profile is up to date.</summary>
    public bool HasApplicationPause;

    /// <summary>Resets the static state to its values at the program's start.</summary>
    internal static void Setup()
    {
        Level = eLevel.Mission;
        (ActualTier, ActualLevelId) = (eTier.none, -1);
        isFirstLogin = connectionCheckEnabled = isWarnedOfDisk = false;
        needToLoadNewScreen = true;
        FirstMenu = null;
        lastPlayTime = 0;
        LastVideoAction = LastVideoFailedAction = LastShareAction = null;
    }

    protected override void OnCreated()
    {
        instance = this;
        MainCamera = Camera.Main;
        Weather.Instance?.Reset();
        GUI_Base.actualZ = 0;
        User.completeTimerCount = 0;
        _ = PluginManager.Instance;
        PushNotificationHandler.RegisterForRemoteNotifications();
        World.Current.Find("Localization")?.Get<Localization>()?.Awaken();
        NoteFirstLogin();
        ChooseStage();
        EnterScene();
        MenuTutorial.Abandon();
        GameDatas.UpdateTokenConverts();
        GameDatas.UpdateVideos();
    }

    private static void NoteFirstLogin()
    {
        if (isFirstLogin) return;
        isFirstLogin = Settings.GetInt(FirstLoginSetting) != 1;
        Settings.Set(FirstLoginSetting, 1);
    }

    /// <summary>A developer's choice first, then what was chosen since the start, then what the player played last.</summary>
    private static void ChooseStage()
    {
        if (DEBUG_Game.ActualLevelId != -1 && DEBUG_Game.ActualTier != eTier.none)
            (ActualTier, ActualLevelId) = (DEBUG_Game.ActualTier, DEBUG_Game.ActualLevelId);
        if (ActualLevelId != -1) return;
        // A new profile names stage 0, which does not exist.
        (ActualTier, ActualLevelId) = User.LastSelectedLevelId < 1 ? (eTier.tier1, 1) : (User.LastSelectedTier, User.LastSelectedLevelId);
    }

    private void EnterScene()
    {
        Showroom.Reset();
        Level = Scenes.CurrentIndex is var index && Enum.IsDefined((eLevel)index) ? (eLevel)index : eLevel.Splash;
        if (Level == eLevel.Mission)
        {
            Quality.ShadowDistance = RunShadowDistance;
            MissionSystem.Select(ActualTier, ActualLevelId);
            // With developer switches the start-up sequence logs in first and then starts the run.
            if (!DEBUG_Game.IsDebugEnabled()) Run(StartMission());
        }
        if (Level == eLevel.Garage)
        {
            MissionSystem.Select(User.LastSelectedTier, User.LastSelectedLevelId);
            if (User.ActualMissionLevel.TryGetValue(ActualTier, out int stage) && stage < 1) User.ActualMissionLevel[ActualTier] = 1;
            Publish(GarageCubemap);
            Quality.ShadowDistance = GarageShadowDistance;
        }
    }

    /// <summary>Sets the cube map that the scene's shiny materials reflect.</summary>
    private static void Publish(Texture? cubemap)
    {
        if (cubemap != null) Material.Global.Set("_Cube", cubemap);
    }

    protected override void OnFirstFrame()
    {
        ListenToServices();
        if (GUI_2D.Instance is { } screens) screens.Run(StartIE());
    }

    public void Step()
    {
        User.CheckTimers();
        if (_started) PvPManager.KeepCalendar();
        QuestSystem.CheckDay();
        ControlManager.UpdateInput();
        if (!Settings.IsFailing) isWarnedOfDisk = false;
        else if (!isWarnedOfDisk && _started) GUI_2D.Instance?.WarnOfDisk(static () => isWarnedOfDisk = true);
    }

    protected override void OnDestroyed() => StopListening();
}
