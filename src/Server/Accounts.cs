using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Server;

/// <summary>All accounts, in one JSON file; without a file they live as long as the process.</summary>
internal sealed class Accounts
{
    private static readonly JsonSerializerOptions readable = new() { WriteIndented = true };

    /// <summary>Requests are answered on the game's main thread, which must not stand still for long.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(0.2);

    private readonly SafeFile? file;
    private readonly Dictionary<int, Account> accounts = [];
    private string saved = "";

    public Accounts(string path, Action<string> report)
    {
        if (path == "") return;
        file = new SafeFile(path, patience, report);
        accounts = file.Read(Parse) ?? [];
        saved = ToText();
    }

    private static Dictionary<int, Account> Parse(byte[] content) =>
        JsonNode.Parse(content)!.AsArray().Select(entry => Account.Read(entry!.AsObject())).ToDictionary(account => account.Id);

    private string ToText() => new JsonArray([.. accounts.Values.Select(account => account.ToJson())]).ToJsonString(readable);

    public Account? Find(int id) => accounts.GetValueOrDefault(id);

    /// <summary>The player's account: a new one for a client that has no id yet, or whose account was lost.</summary>
    public Account Enter(int id)
    {
        if (Find(id) is { } known) return known;
        if (id < 1) id = accounts.Count == 0 ? 1 : accounts.Keys.Max() + 1;
        return accounts[id] = new Account(id);
    }

    /// <summary>Saves if anything has changed.</summary>
    public void Save()
    {
        if (file == null) return;
        string text = ToText();
        if (text != saved && file.Write(Encoding.UTF8.GetBytes(text))) saved = text;
    }
}
