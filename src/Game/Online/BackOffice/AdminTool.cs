using System.Text;
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The client of the back office, which is told what the player owns and spends, and may grant rewards. Nothing waits for its replies, and
/// failed requests are not repeated: the next pause reports the state again.
/// </summary>
public sealed partial class AdminTool
{
    public enum eCommand
    {
        updateUserInfo = 1,
        login = 2,
        transaction = 4,
        progress = 5,
        vehicleSaveData = 6,
        weaponSaveData = 7,
        consumeManagedReward = 8,
    }

    /// <summary>A reply of the back office. Callbacks get a <see cref="ResponseMsg"/> instead.</summary>
    public sealed record AdminToolResponse(int userID = -1, JsonNode? data = null, int errorCode = 0, long stime = 0);

    public delegate void AdminToolRequestFinished(AdminToolResponse response);

    public static AdminTool Instance { get; private set; } = new();

    /// <summary>Where every request goes; null while the back office in this process answers.</summary>
    public static string? URL =>
        PlatformData.BackOfficeAddress is { Length: > 0 } address ? $"{address.TrimEnd('/')}/QRX_LIVE_1/AdminTool/QRX/interface.php" : null;

    private readonly OrderedDictionary<string, string> _params = [];
    private DReward? managedReward;

    private AdminTool() { }

    /// <summary>Resets all state to what it is at program start.</summary>
    public static void Setup() => Instance = new AdminTool();

    public void ClearParams() => _params.Clear();

    public void AddParams(string key, string val) => _params[key] = val;

    public static string Md5Sum(string text) => ServerCommunication.Md5Sum(text);

    // ---- the reward that the back office may grant ----

    /// <summary>The hub pays it, and then calls <see cref="Send_ConsumeManagedReward"/>.</summary>
    public DReward? GetManagedReward() => managedReward;

    public void Send_Login()
    {
        Begin(eCommand.login);
        AddParams("coin", User.Params[eItemID.coin].ToString());
        AddParams("gold", User.Params[eItemID.gold].ToString());
        Post(OnLoginResponseArrived, OnLoginFailed);
    }

    /// <summary>One bad entry rejects the whole list: otherwise a part would be paid, but all of it acknowledged.</summary>
    public void OnLoginResponseArrived(ResponseMsg msg)
    {
        if (msg.data?["managed"] is not JsonArray list) return;
        var reward = new DReward();
        foreach (var entry in list) reward.AddItem(new DItem((eItemID)Number(entry, "currencyID"), -1), Number(entry, "amount"));
        managedReward = reward;

        static int Number(JsonNode? entry, string key) =>
            int.Parse((string?)entry?[key] ?? throw new FormatException($"a managed reward has no {key}"));
    }

    public void OnLoginFailed(string error) => Debug.Log("LOGIN FAILED");

    public void Send_ConsumeManagedReward()
    {
        managedReward = new DReward();
        Begin(eCommand.consumeManagedReward);
        Post();
    }

    // ---- requests ----

    /// <summary>Posts the pending fields as the game server's client does: only for a player with an account.</summary>
    public void StartGameRequest(RequestFinished? req, Action<string>? onFailed)
    {
        if (User.ID != -1)
        {
            AddParams("userID", User.ID.ToString());
            AddParams("cv", ServerCommunication.CLIENT_VERSION.ToString());
            Post(req, onFailed);
        }
        ClearParams();
    }

    private void Begin(eCommand command)
    {
        ClearParams();
        AddParams("cmd", ((int)command).ToString());
        AddParams("userID", User.ID.ToString());
    }

    private void Post(RequestFinished? req = null, Action<string>? onFailed = null)
    {
        var posted = ServerLink.PostToBackOffice(URL, ServerCommunication.FormOf(_params));
        CGame.Instance?.Run(WaitForRequest(posted, req, onFailed));
    }

    public IEnumerator<Wait> WaitForRequest(Task<byte[]> posted, RequestFinished? req, Action<string>? onFailed)
    {
        do yield return Wait.Frame;
        while (!posted.IsCompleted);

        if (!posted.IsCompletedSuccessfully)
        {
            string error = posted.Exception?.GetBaseException().Message ?? "the request was cancelled";
            Debug.Log($"WWW Error: {error}");
            onFailed?.Invoke(error);
            yield break;
        }
        string body = Encoding.UTF8.GetString(posted.Result);
        Debug.Log($"AdminTool request finished: {body}");
        if (body == "") yield break;
        try
        {
            string text = Util.DecompressString(body);
            Debug.Log($"www = {text}");
            if (JsonFields.Parse(text) is not JsonObject reply) yield break;
            int code = ServerCommunication.CheckedInt(reply, "errorCode") ?? 0;
            if (code >= 1) onFailed?.Invoke($"error code: {code}");
            else if (code == 0) req?.Invoke(new ResponseMsg(User.ID, reply, 0, 0));
        }
        catch (Exception error)
        {
            Debug.Log($"Exception - {error}");
            onFailed?.Invoke(error.Message);
        }
    }
}
