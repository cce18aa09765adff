using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <summary>All accounts, in one JSON file; without a file they live as long as the process.</summary>
internal sealed class Accounts
{
    private static readonly JsonSerializerOptions readable = new() { WriteIndented = true };

    private readonly string file;
    private readonly Dictionary<int, Account> accounts = [];
    private string saved = "";

    public Accounts(string file)
    {
        this.file = file;
        if (!File.Exists(file)) return;
        try
        {
            saved = File.ReadAllText(file);
            foreach (var entry in JsonNode.Parse(saved)!.AsArray())
            {
                var account = Account.Read(entry!.AsObject());
                accounts[account.Id] = account;
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The file may be intact and only locked. Leave it alone, and keep the accounts in memory for this run.
            this.file = "";
        }
        catch (Exception)
        {
            accounts.Clear();
            if (!TrySetAside()) this.file = "";
        }
    }

    /// <summary>Renames a damaged file so that it can be recovered. Clients that log in with their old ids keep them.</summary>
    private bool TrySetAside()
    {
        try
        {
            File.Move(file, file + ".damaged", overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public Account? Find(int id) => accounts.GetValueOrDefault(id);

    /// <summary>The player's account: a new one for a client that has no id yet, or whose account was lost.</summary>
    public Account Enter(int id)
    {
        if (Find(id) is { } known) return known;
        if (id < 1) id = accounts.Count == 0 ? 1 : accounts.Keys.Max() + 1;
        return accounts[id] = new Account(id);
    }

    /// <summary>Saves if anything has changed. A new file replaces the old one, so that a crash leaves one of them intact.</summary>
    public void Save()
    {
        if (file == "") return;
        string text = new JsonArray([.. accounts.Values.Select(account => account.ToJson())]).ToJsonString(readable);
        if (text == saved) return;
        string fresh = file + ".new";
        using (var stream = File.Create(fresh))
        {
            stream.Write(Encoding.UTF8.GetBytes(text));
            stream.Flush(flushToDisk: true);
        }
        File.Move(fresh, file, overwrite: true);
        saved = text;
    }
}
