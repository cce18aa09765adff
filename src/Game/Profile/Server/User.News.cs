/*
 * Keeps the news list and the two notices in step with the server. TakeNotices compares the ids in
 * the login reply with the stored ones and requests what is newer; the request handlers then take
 * over the reply and refresh the main menu. The notices live in Settings, which their properties
 * read and write on each use, while News is a list in memory that LoadNews fills and SaveNews
 * writes back. LoadNews has to run before the login reply is taken: an empty list counts as id -1,
 * so the news would be requested again.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

// News, the what's-new notice and the attention notice. The login reply carries only their newest ids; a message is fetched when its id is
// newer than the stored one.
public static partial class User
{
    public static readonly List<Article> News = [];

    /// <summary>-1 when there is no notice.</summary>
    public static int AttentionID
    {
        get => Settings.GetInt("atID", -1);
        set => Settings.Set("atID", value);
    }

    public static string AttentionTitle
    {
        get => Settings.GetText("atTi");
        set => Settings.Set("atTi", value);
    }

    public static string AttentionMessage
    {
        get => Settings.GetText("atMe");
        set => Settings.Set("atMe", value);
    }

    public static int WhatsNewID
    {
        get => Settings.GetInt("wnID", -1);
        set => Settings.Set("wnID", value);
    }

    public static string WhatsNewTitle
    {
        get => Settings.GetText("wnTi");
        set => Settings.Set("wnTi", value);
    }

    public static string WhatsNewDescription
    {
        get => Settings.GetText("wnDe");
        set => Settings.Set("wnDe", value);
    }

    private static void TakeNotices(JsonObject data)
    {
        // An id of -1 withdraws the stored notice. A higher id than the stored one requests the
        // new text; an equal, lower or missing id changes nothing.
        if (data.Int("at") is { } attention)
        {
            if (attention == -1)
            {
                (AttentionID, AttentionTitle, AttentionMessage) = (-1, "", "");
                GUI_2D.Instance?.Get<GUI_MainMenu>()?.UpdateAttention();
                SaveData();
            }
            else if (attention > AttentionID) ServerCommunication.Instance.GetAttention();
        }
        // A missing id makes the comparison with null false, so nothing is requested. With 7
        // stored, 8 triggers a request and 7 doesn't.
        if (data.Int("wn") > WhatsNewID) ServerCommunication.Instance.GetWhatsNew();
        if (data.Int("ne") > GetLastNewsID()) ServerCommunication.Instance.GetNews();
    }

    // ---- news ----

    /// <summary>The newest article comes first.</summary>
    public static int GetLastNewsID() => News.Count > 0 ? News[0].id : -1;

    public static void LoadNews()
    {
        News.Clear();
        // Splitting before parsing works because SaveNews leaves no bare '|' inside an article;
        // the JSON parser turns the escape back into the character.
        foreach (string piece in Settings.GetText("NEWS").Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (JsonFields.Parse(piece) is JsonObject data)
                News.Add(new Article(data.Int("id") ?? 0, data.Text("Title") ?? "", data.Text("Contents") ?? "", data.Long("date") ?? 0));
            else Log.Warn($"A stored news article can't be read: {piece}");
        }
    }

    /// <summary>Articles are separated by '|', so that character is escaped inside them.</summary>
    public static void SaveNews() => Settings.Set("NEWS", string.Join('|', News.Select(article => new JsonObject
    {
        ["id"] = article.id,
        ["Title"] = article.Title,
        ["Contents"] = article.Contents,
        ["date"] = article.date,
    }.ToJsonString(compact).Replace("|", "\\u007c"))));

    public static void OnNewsRequestSuccess(ResponseMsg msg)
    {
        if (msg.data is not JsonArray list) return;
        // The reply replaces the whole list, and its order is kept, so GetLastNewsID relies on the
        // server sending the newest article first.
        News.Clear();
        foreach (var data in list.Objects())
        {
            if (!data.TryInt("id", out int id)) continue;
            // Dates are kept as ticks; one that is missing or unreadable becomes 0.
            long date = StoredText.Time(data.Text("date"))?.Ticks ?? 0;
            News.Add(new Article(id, data.Text("title") ?? "", data.Text("message") ?? "", date));
        }
        needToSaveUserData = true;
        GUI_2D.Instance?.Get<GUI_MainMenu>()?.UpdateNews();
    }

    public static void OnNewsRequestFailed(string obj)
    {
        Log.Warn($"User - OnNewsRequestFailed: {obj}");
        Debug.Log($"news error: {obj}");
    }

    // ---- the notices ----

    public static void OnWhatsNewRequestSuccess(ResponseMsg msg)
    {
        if (msg.data is not JsonObject data || !data.TryInt("id", out int id)) return;
        // Stored before the texts are checked, so a notice without a title or message isn't
        // requested again at the next login.
        WhatsNewID = id;
        if (id <= 0 || data.Text("message") is not { } message || data.Text("title") is not { } title) return;
        (WhatsNewDescription, WhatsNewTitle) = (message, title);
        if (GUI_2D.Instance is { } screens && screens.Get<GUI_MainMenu>() is { } menu) screens.Run(menu.UpdateWhatsNew());
    }

    public static void OnWhatsNewRequestFailed(string obj)
    {
        Log.Warn($"User - OnWhatsNewRequestFailed: {obj}");
        Debug.Log($"whats new error: {obj}");
    }

    public static void OnAttentionRequestCompleted(ResponseMsg msg)
    {
        // A reply without an id leaves the old notice in place, while missing texts are stored as
        // empty ones.
        if (msg.data is not JsonObject data || !data.TryInt("id", out int id)) return;
        (AttentionID, AttentionMessage, AttentionTitle) = (id, data.Text("message") ?? "", data.Text("title") ?? "");
        SaveData();
        GUI_2D.Instance?.Get<GUI_MainMenu>()?.UpdateAttention();
    }

    public static void OnAttentionRequestFailed(string error) => Log.Warn($"User - OnAttentionRequestFailed: {error}");
}
