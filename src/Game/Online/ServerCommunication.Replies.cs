using System.Text;
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class ServerCommunication
{
    /// <summary>The result code that stands for "this client is too old", whatever the reply said.</summary>
    private const int OutdatedCode = 10000;

    /// <summary>Characters of a reply that are logged. A whole login reply would flood the log with balance tables.</summary>
    private const int LoggedLength = 200;

    /// <summary>Any later time is a mistake. The league counts the hours to midnight, which fails on the last day that there is.</summary>
    private static readonly long latestServerTime = new DateTimeOffset(3000, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    public IEnumerator<Wait> WaitForRequest(Task<byte[]> posted, RequestFinished? req, Action<string>? onFailed, bool isErrorReport = false)
    {
        // Always wait a frame, even for the local server, so that no callback runs before the caller has returned.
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
            // Reporting a failed error report could loop for ever.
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
        int code = HasNewVersion ? OutdatedCode : CheckedInt(reply, "errorCode") ?? 0;
        // Set before the check below, which reads it.
        HasError = code != 0;
        if (code >= 1)
        {
            onFailed?.Invoke($"error code: {code}");
            CheckConnection();
        }

        if (reply.Long("stime") is { } seconds and not 0) SetServerTime(seconds);
        if (code == 0 && CheckedInt(reply, "userID") is { } userID) req?.Invoke(new ResponseMsg(userID, reply["data"], 0, 0));
    }

    /// <summary>Reads an integer that the whole reply depends on. Null when it is missing; throws when it is malformed.</summary>
    internal static int? CheckedInt(JsonObject reply, string key) =>
        reply[key] == null ? null : reply.Int(key) ?? throw new FormatException($"the reply's {key} is no whole number");

    private void SetServerTime(long seconds)
    {
        if (seconds < 0 || seconds > latestServerTime)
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
