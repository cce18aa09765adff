using System.Numerics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Server;

/// <summary>
/// All accounts, in one JSON file with a checksum; without a file they live as long as the process. The first versions wrote no checksum,
/// only the list of accounts.
/// </summary>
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
        if (file.Barrier is { } barrier) report($"{barrier}: nothing is written over it, and the accounts last until the end");
        saved = ToText();
    }

    private static Dictionary<int, Account> Parse(byte[] content)
    {
        var data = JsonNode.Parse(content)!;
        if (data is JsonObject summed)
        {
            data = summed["accounts"]!;
            if ((string?)summed["sum"] != Sum(data)) throw new FormatException("its checksum is wrong");
        }
        return data.AsArray().Select(entry => Account.Read(entry!.AsObject())).ToDictionary(account => account.Id);
    }

    private string ToText()
    {
        var list = new JsonArray([.. accounts.Values.Select(account => account.ToJson())]);
        return new JsonObject { ["sum"] = Sum(list), ["accounts"] = list }.ToJsonString(readable);
    }

    /// <summary>A CRC of the data, whatever spaces are between them.</summary>
    private static string Sum(JsonNode data)
    {
        uint sum = uint.MaxValue;
        foreach (byte value in Encoding.UTF8.GetBytes(data.ToJsonString())) sum = BitOperations.Crc32C(sum, value);
        return sum.ToString("X8");
    }

    public Account? Find(int id) => accounts.GetValueOrDefault(id);

    /// <summary>The player's account: a new one for a client that has no id yet, or whose account was lost.</summary>
    public Account Enter(int id)
    {
        if (Find(id) is { } known) return known;
        if (id < 1) id = accounts.Count == 0 ? 1 : accounts.Keys.Max() + 1;
        return accounts[id] = new Account(id);
    }

    /// <summary>Saves if anything has changed, or if the file is gone. Returns false if it couldn't.</summary>
    public bool Save()
    {
        if (file == null) return true;
        string text = ToText();
        if (text == saved && !file.HasVanished) return true;
        if (!file.Write(Encoding.UTF8.GetBytes(text))) return false;
        saved = text;
        return true;
    }
}
