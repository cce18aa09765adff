using System.Text;
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class ServerCommunication
{
    /// <summary>The result code that stands for "this client is too old", whatever the reply said.</summary>
    private const int OutdatedCode = 10000;

    /// <summary>How much of a reply is logged: whole, that of a login would bury the log under all tables.</summary>
    private const int LoggedLength = 200;

    public IEnumerator<Wait> WaitForRequest(Task<byte[]> posted, RequestFinished? req, Action<string>? onFailed, bool isErrorReport = false)
    {
        // At least one frame, also for a server in this process: callers finish what they were doing before a handler runs.
        do yield return Wait.Frame;
        while (!posted.IsCompleted);

        if (!posted.IsCompletedSuccessfully)
        {
            string error = posted.Exception?.GetBaseException().Message ?? "the request was cancelled";
            Log.Warn($"WWW Error: {error}");
            onFailed?.Invoke(error);
            Fail();
            yield break;
        }

        byte[] body = posted.Result;
        Log.Info($"WWW request finished: {body.Length}");
        if (body.Length == 0)
        {
            HasError = false;
            yield break;
        }

        string? text = null;
        try
        {
            text = Util.DecompressBytes(body);
            Debug.Log($"www = {text.AsSpan(0, Math.Min(text.Length, LoggedLength))}");
            Read(text, req, onFailed);
        }
        catch (Exception error)
        {
            text ??= Encoding.UTF8.GetString(body);
            Log.Error($"Exception - {error}\nwww: {text}");
            // A report about the reply to a report could go on for ever.
            if (!isErrorReport) LogError(DescribeFailure(error, text));
            onFailed?.Invoke(error.Message);
            Fail();
        }
    }

    private void Read(string text, RequestFinished? req, Action<string>? onFailed)
    {
        if (JsonFields.Parse(text) is not JsonObject reply)
        {
            Log.Warn("The game server's reply is no JSON object");
            Fail();
            return;
        }

        if (reply.Int("sVersion") > CLIENT_VERSION) HasNewVersion = true;
        int code = HasNewVersion ? OutdatedCode : Whole(reply, "errorCode") ?? 0;
        if (code >= 1)
        {
            onFailed?.Invoke($"error code: {code}");
            CheckConnection();
        }

        if (reply.Long("stime") is { } seconds and not 0) SetServerTime(seconds);
        HasError = code != 0;
        if (code == 0 && Whole(reply, "userID") is { } userID) req?.Invoke(new ResponseMsg(userID, reply["data"], 0, 0));
    }

    /// <summary>A number that decides what becomes of the whole reply: one that can't be read fails it.</summary>
    internal static int? Whole(JsonObject reply, string key) =>
        reply[key] == null ? null : reply.Int(key) ?? throw new FormatException($"the reply's {key} is no whole number");

    private void SetServerTime(long seconds)
    {
        if (seconds is < 0 or > 253402300799)
        {
            Log.Warn($"The game server's time can't be: {seconds}");
            return;
        }
        serverDiffTimeTicks = DateTime.UnixEpoch.AddSeconds(seconds).Ticks - Clock.Now.Ticks;
    }

    private void Fail()
    {
        HasError = true;
        CheckConnection();
    }

    private static void CheckConnection()
    {
        if (GUI_2D.Instance is { } screens) screens.Run(screens.CheckConnection());
    }
}
