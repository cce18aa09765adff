using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Blocks the game while something is missing: the network, the server's answer, a newer version, or a new player's choice of how to sign
/// in. <see cref="GUI_2D.CheckConnection"/> opens it, and makes it check again after every reply.
/// </summary>
public sealed partial class GUI_ServerConnection : GUI_Base
{
    public enum eState
    {
        loading = 0,
        loaded = 1,
        error_noNet = 2,
        error_noServer = 3,
        login_guest_attention = 4,
        loaded_FB = 5,
        newVersion = 6,
    }

    /// <summary>The least seconds that the screen stays open, so that it never just flickers.</summary>
    public const float FIX_WAITING_TIME = 2;

    private const string ClosedOnceSetting = "vq_scns";
    private const float RetryDelay = 1;

    private double timeAtShow;

    /// <summary>Set to false when the screen decides to close, which releases the opener.</summary>
    private bool isShown2 = true;

    public eState State { get; private set; } = eState.loaded;

    /// <summary>True once the screen was closed on this device; guests are then not told again where their game is stored.</summary>
    public static bool IsNotificationShowed
    {
        get => Settings.GetInt(ClosedOnceSetting) == 1;
        set => Settings.Set(ClosedOnceSetting, value ? 1 : 0);
    }

    /// <summary>The coroutine ends when the game may go on.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_ServerConnection>();

    internal override bool IsForRuns => true;

    protected override void Wire()
    {
        btn_login_fb.Tapped(SignIn);
        btn_login_guest_fb.Tapped(SignIn);
        btn_login_guest.Tapped(OnGuest);
        btn_login_guest_ok.Tapped(OnClose);
        btn_fb_logged_in.Tapped(OnClose);
        btn_retry_nointernet.Tapped(CheckConnection);
        btn_new_version.Tapped(OnNewVersion);
        btn_retry_noserver.Tapped(OnServerRetry);
        foreach (var button in Node.AllBelow<Button>()) button.Sound = null;
        foreach (var panel in Panels) panel.SetActive(false);
    }

    /// <summary>In the order of <see cref="eState"/>.</summary>
    private Node[] Panels =>
        [goLoading, goLoaded, goErrorNoNet, goErrorServerIssue, goGuestLoginAttention, goLoaded_FB, goNewVersionAvailable];

    public override IEnumerator<Wait> Show(object?[] values)
    {
        int shown = Rng.Effects.Range(0, backgrounds.Length);
        for (int i = 0; i < backgrounds.Length; i++) backgrounds[i].SetActive(i == shown);
        lbl_version.SetText($"v{Application.Version} " +
            $"({ServerCommunication.CLIENT_VERSION}.{ServerCommunication.PLATFORM_ID}.{ServerCommunication.BALANCE_VERSION_ID})");
        // A reply may ask for a check while the screen is still coming up.
        timeAtShow = Clock.WallTime;
        // A picture that is not cached yet takes a second to photograph. Shown last, it uses up the minimum time and doesn't add to it.
        splash.SetActive(false);
        yield return Wait.For(base.Show([]));
        timeAtShow = Clock.WallTime;
        if (IsAlive) splash.SetActive(true);
        Launch(CheckConnection());
        while (IsAlive && isShown && isShown2) yield return Wait.Frame;
    }

    public IEnumerator<Wait> CheckConnection()
    {
        while (IsUp && FindState() is null && Clock.WallTime - timeAtShow < FIX_WAITING_TIME)
        {
            ChangeState(eState.loading);
            yield return Wait.Frame;
        }
        if (!IsUp) yield break;
        if (FindState() is { } state)
        {
            ChangeState(state);
            if (state == eState.error_noServer) Log.Warn("SERVER ERROR");
            if (state == eState.error_noNet && GUI_2D.IsInRunScene) yield return Await(Screens.LeaveRun());
            yield break;
        }
        isShown2 = false;
        yield return Wait.EndOfFrame;
        if (!ServerCommunication.Instance.HasNewVersion) yield return Await(OnClose());
    }

    /// <summary>The reason why the screen stays open; null for a registered player whose connection works.</summary>
    private eState? FindState()
    {
        var server = ServerCommunication.Instance;
        if (!Screens.IsInternetReachable()) return eState.error_noNet;
        if (!server.IsGameplayEnabled) return eState.loading;
        if (server.HasNewVersion) return eState.newVersion;
        if (server.HasError) return eState.error_noServer;
        if (User.IsAvatarSet && User.ID > 0) return null;
        if (PluginManager.social?.IsLoggedIn(eSocialAdapter.Facebook) == true) return eState.loaded_FB;
        return State == eState.login_guest_attention ? State : eState.loaded;
    }

    public void ChangeState(eState st)
    {
        State = st;
        foreach (var (i, panel) in Panels.Index()) panel.SetActive(i == (int)st);
    }

    /// <summary>The result arrives through the check after the next requests.</summary>
    private static void SignIn() => PluginManager.social?.Login(eSocialAdapter.Facebook);

    private IEnumerator<Wait> OnGuest()
    {
        if (IsNotificationShowed) yield return Await(OnClose());
        else ChangeState(eState.login_guest_attention);
        // The notice's button is also on Enter; waiting a frame keeps this key press from reaching it.
        yield return Wait.Frame;
    }

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        IsNotificationShowed = true;
        yield return Await(Close());
    }

    public IEnumerator<Wait> OnServerRetry()
    {
        Click();
        ChangeState(eState.loading);
        yield return Wait.RealSeconds(RetryDelay);
        User.SERVER_CheckConnection();
    }

    public IEnumerator<Wait> OnNewVersion()
    {
        Click();
        Links.Open(PlatformData.StoreLink);
        yield return Wait.Frame;
    }
}
