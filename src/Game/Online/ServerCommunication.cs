using System.Net;
using System.Security.Cryptography;
using System.Text;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The client of the game server. A caller sets the fields of a command with <see cref="AddParams"/> and posts them with
/// <see cref="StartGameRequest"/>, without yielding in between. Its callbacks run on the main thread in a later frame.
/// Nothing is retried automatically: after an error the connection screen offers a retry.
/// </summary>
public sealed partial class ServerCommunication
{
    /// <summary>The version of this client's protocol. A server with a newer one locks the client out.</summary>
    public const int CLIENT_VERSION = 6;
    public const int PLATFORM_ID = 0;
    public const int BALANCE_VERSION_ID = 10;

    public static ServerCommunication Instance { get; private set; } = new();

    private readonly OrderedDictionary<string, string> _params = [];

    /// <summary>Server time minus device time, in ticks; long.MinValue until a reply has carried the time.</summary>
    private long serverDiffTimeTicks = long.MinValue;

    /// <summary>True once a login reply has been handled.</summary>
    public bool IsLoggedIn { get; set; }

    /// <summary>True once the login has succeeded or failed: the game may then be played.</summary>
    public bool IsGameplayEnabled { get; set; }

    /// <summary>True if the last reply was an error.</summary>
    public bool HasError { get; private set; }

    /// <summary>True if the server speaks a newer protocol; all requests fail until the game is updated.</summary>
    public bool HasNewVersion { get; private set; }

    private ServerCommunication() { }

    /// <summary>Resets all state to what it is at program start.</summary>
    public static void Setup() => Instance = new ServerCommunication();

    public void ClearParams() => _params.Clear();

    /// <summary>Sets a field of the next request. Fields are sent in the order in which they were first set.</summary>
    public void AddParams(string key, string val) => _params[key] = val;

    public void SetCommand(eCommand command) => AddParams("cmd", ((int)command).ToString());

    /// <summary>Posts the pending fields with the player's id. Without an account nothing is sent.</summary>
    /// <param name="onUnanswered">Called when neither other callback is: nothing sent, an empty reply, or a scene change.</param>
    public void StartGameRequest(RequestFinished? req, Action<string>? onFailed, Action? onUnanswered = null) =>
        StartForPlayer(req, onFailed, withUser: true, onUnanswered);

    public void StartGameRequestWithoutUser(RequestFinished? req, Action<string>? onFailed) =>
        StartForPlayer(req, onFailed, withUser: false);

    private void StartForPlayer(RequestFinished? req, Action<string>? onFailed, bool withUser, Action? onUnanswered = null)
    {
        if (User.ID == -1)
        {
            ClearParams();
            onUnanswered?.Invoke();
            return;
        }
        if (withUser) AddParams("userID", User.ID.ToString());
        AddParams("cv", CLIENT_VERSION.ToString());
        Post(req, onFailed, onUnanswered);
    }

    /// <summary>The coroutine that waits for the reply to the latest request.</summary>
    internal Routine? LatestRequest { get; private set; }

    private void Post(RequestFinished? req, Action<string>? onFailed, Action? onUnanswered = null, bool isErrorReport = false)
    {
        byte[] form = FormOf(_params);
        ClearParams();

        // The coroutine runs on the scene's root, so a scene change cancels it: its callbacks belong to the old scene.
        if (CGame.Instance is { Node.ActiveInTree: true } root)
        {
            LatestRequest = root.Run(Await(ServerLink.Post(form)));
            return;
        }
        Log.Warn("A request to the game server was made outside every scene; its reply is lost");
        onUnanswered?.Invoke();

        IEnumerator<Wait> Await(Task<byte[]> posted)
        {
            bool isAnswered = false;
            try
            {
                yield return Wait.For(WaitForRequest(posted, Succeed, Refuse, isErrorReport));
            }
            finally
            {
                if (!isAnswered) onUnanswered?.Invoke();
            }

            void Succeed(ResponseMsg reply)
            {
                isAnswered = true;
                req?.Invoke(reply);
            }

            void Refuse(string error)
            {
                isAnswered = true;
                onFailed?.Invoke(error);
            }
        }
    }

    /// <summary>The body of a request with these fields and the tag.</summary>
    internal static byte[] FormOf(OrderedDictionary<string, string> pending)
    {
        var fields = new OrderedDictionary<string, string>(pending);
        AddTag(fields);
        return Encoding.ASCII.GetBytes(string.Join('&',
            fields.Select(field => $"{WebUtility.UrlEncode(field.Key)}={WebUtility.UrlEncode(field.Value)}")));
    }

    /// <summary>Appends the tag by which a server recognizes this game's requests.</summary>
    public static void AddTag(IDictionary<string, string> fields)
    {
        string tag = PlatformData.ServerTag;
        fields["p1"] = tag.Length.ToString();
        fields["p2"] = tag;
        fields["p3"] = Md5Sum(tag);
    }

    public static string Md5Sum(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>The device's time corrected by the last reply's offset; DateTime.MinValue before any reply.</summary>
    public DateTime GetServerTime() =>
        serverDiffTimeTicks == long.MinValue ? DateTime.MinValue : Clock.Now.AddTicks(serverDiffTimeTicks);
}
