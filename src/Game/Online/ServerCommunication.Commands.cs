/*
 * Fills the pending fields for the login, the three Get queries and the error report, and hands
 * them to Post, which encodes and clears them at once. Calling Post directly skips the account
 * check of StartGameRequest, so userID may go out as -1. Replies come back through callbacks in a
 * later frame; those of the login end in User.OnLoggedIn or User.OnLoggedInFailed, unless the
 * scene has gone.
 */
using System.Runtime.InteropServices;
using System.Text.Json;
using Sorvik.Engine;

namespace Sorvik.Game;

// The requests that this class builds itself. Unlike all others they are also sent without an account, because only the login creates one.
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
        // Fields go out in the order in which they were set, so cmd comes sixth here but third in
        // Ask.
        SetCommand(eCommand.GAME_Login);
        AddParams("aID", User.SelectedAvatar.ToString());
        AddParams("pi", PLATFORM_ID.ToString());
        AddParams("bv", BALANCE_VERSION_ID.ToString());
        AddParams("rp", User.LastPaidEnduranceReward.ToString());
        AddParams("pt", User.PaidTournaments);
        Post(OnLoginReply, User.OnLoggedInFailed, OnLoginUnanswered);
    }

    private void OnLoginReply(ResponseMsg reply)
    {
        // Post already counts this reply as answered, so a userID of -1 has to be turned into a
        // failure here.
        if (reply.userID == -1) OnLoginUnanswered();
        else User.OnLoggedIn(reply);
    }

    /// <summary>Start-up waits for the login, so no answer counts as a failure. After a scene change the new scene logs in.</summary>
    private void OnLoginUnanswered()
    {
        if (CGame.Instance is not { Node.ActiveInTree: true }) return;
        // An empty reply, or one with error code 0, has cleared this flag before.
        HasError = true;
        User.OnLoggedInFailed("the reply names no account");
    }

    public void GetAttention() => Ask(eCommand.GAME_GetAttention, User.OnAttentionRequestCompleted, User.OnAttentionRequestFailed);

    public void GetWhatsNew() => Ask(eCommand.GAME_GetWhatsNew, User.OnWhatsNewRequestSuccess, User.OnWhatsNewRequestFailed);

    public void GetNews() => Ask(eCommand.GAME_GetNews, User.OnNewsRequestSuccess, User.OnNewsRequestFailed);

    /// <summary>Tells the server about a failure of this client.</summary>
    public void LogError(Dictionary<string, object> report)
    {
        AddParams("userID", User.ID.ToString());
        AddParams("cv", CLIENT_VERSION.ToString());
        SetCommand(eCommand.GAME_LogError);
        AddParams("pi", PLATFORM_ID.ToString());
        // The nested report travels as one JSON string, which Post URL-encodes like the other
        // fields.
        AddParams("data", JsonSerializer.Serialize(report));
        Post(OnErrorSent, OnErrorFailedToReport, isErrorReport: true);
    }

    public void OnErrorSent(ResponseMsg reply) { }

    public void OnErrorFailedToReport(string error) { }

    /// <summary>
    /// Passes no onUnanswered, so after an empty reply or a scene change neither callback runs.
    /// </summary>
    private void Ask(eCommand command, RequestFinished req, Action<string> onFailed)
    {
        AddParams("userID", User.ID.ToString());
        AddParams("cv", CLIENT_VERSION.ToString());
        SetCommand(command);
        AddParams("pi", PLATFORM_ID.ToString());
        Post(req, onFailed);
    }

    /// <summary>
    /// The reply is the unpacked text, or the raw body read as UTF-8 if unpacking failed.
    /// </summary>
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
