using System.Runtime.InteropServices;
using System.Text.Json;
using Sorvik.Engine;

namespace Sorvik.Game;

// The requests that the client makes itself. Unlike the callers' ones they are sent without an account too:
// the login is how a player gets one.
public sealed partial class ServerCommunication
{
    public void Login()
    {
        var furthest = User.GetMaxLevel();
        AddParams("userID", User.ID.ToString());
        AddParams("cv", CLIENT_VERSION.ToString());
        AddParams("ti", ((int)furthest.tier).ToString());
        AddParams("ml", furthest.levelID.ToString());
        AddParams("lb", User.LastBalanceVersion.ToString());
        AddParams("cmd", "1004");
        AddParams("aID", User.SelectedAvatar.ToString());
        AddParams("pi", PLATFORM_ID.ToString());
        AddParams("bv", BALANCE_VERSION_ID.ToString());
        Post(User.OnLoggedIn, User.OnLoggedInFailed);
    }

    public void GetAttention() => Ask("1017", User.OnAttentionRequestCompleted, User.OnAttentionRequestFailed);

    public void GetWhatsNew() => Ask("1018", User.OnWhatsNewRequestSuccess, User.OnWhatsNewRequestFailed);

    public void GetNews() => Ask("1020", User.OnNewsRequestSuccess, User.OnNewsRequestFailed);

    /// <summary>Tells the server about a failure of this client, as command 9999.</summary>
    public void LogError(Dictionary<string, object> report)
    {
        AddParams("userID", User.ID.ToString());
        AddParams("cv", CLIENT_VERSION.ToString());
        AddParams("cmd", "9999");
        AddParams("pi", PLATFORM_ID.ToString());
        AddParams("data", JsonSerializer.Serialize(report));
        Post(OnErrorSent, OnErrorFailedToReport, isErrorReport: true);
    }

    public void OnErrorSent(ResponseMsg reply) { }

    public void OnErrorFailedToReport(string error) { }

    private void Ask(string command, RequestFinished req, Action<string> onFailed)
    {
        AddParams("userID", User.ID.ToString());
        AddParams("cv", CLIENT_VERSION.ToString());
        AddParams("cmd", command);
        AddParams("pi", PLATFORM_ID.ToString());
        Post(req, onFailed);
    }

    private static Dictionary<string, object> DescribeFailure(Exception error, string reply) => new()
    {
        ["type"] = "clientSide",
        ["exception"] = error.ToString(),
        ["wwwResponse"] = reply,
        ["version"] = typeof(ServerCommunication).Assembly.GetName().Version?.ToString() ?? "",
        ["platform"] = RuntimeInformation.RuntimeIdentifier,
        ["device"] = new Dictionary<string, string>
        {
            ["model"] = RuntimeInformation.ProcessArchitecture.ToString(),
            ["name"] = RuntimeInformation.OSDescription,
            ["gpu"] = Renderer.DeviceName,
        },
    };
}
