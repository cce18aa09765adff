using System.Text.Json;
using System.Text.Json.Serialization;

namespace Sorvik.Server;

/// <summary>What the server knows of a player. His id is all that identifies him, so a server listens on its own machine only.</summary>
public sealed class Account
{
    public int Id { get; init; }
    public string Name { get; set; } = "";
    public int Avatar { get; set; }
    public SavedGame? Game { get; set; }

    /// <summary>By stage.</summary>
    public Dictionary<int, LeagueStanding> Leagues { get; init; } = [];
    public List<LeagueReward> Rewards { get; init; } = [];
    /// <summary>The day for which the leagues' scores count.</summary>
    public int LeagueDay { get; set; }
    /// <summary>A new day has begun and the client has not been told yet.</summary>
    public bool IsNewLeagueDay { get; set; }

    /// <summary>Points by tournament.</summary>
    public Dictionary<int, int> ArenaScores { get; init; } = [];
    /// <summary>What the player reaches of late in each kind of duel.</summary>
    public Dictionary<int, float> DuelResults { get; init; } = [];
}

/// <summary>All accounts, in one JSON file; without a file they live as long as the process.</summary>
internal sealed class Accounts
{
    private readonly string file;
    private readonly SortedDictionary<int, Account> accounts = [];
    private byte[] saved = [];

    public Accounts(string file)
    {
        this.file = file;
        if (!File.Exists(file)) return;
        try
        {
            saved = File.ReadAllBytes(file);
            foreach (var account in JsonSerializer.Deserialize(saved, AccountJson.Default.ListAccount) ?? [])
                accounts[account.Id] = account;
        }
        catch (JsonException)
        {
            // Kept for whoever can still read it. The clients log in with their old ids and get them again.
            File.Move(file, file + ".damaged", overwrite: true);
        }
    }

    public Account? Find(int id) => accounts.GetValueOrDefault(id);

    /// <summary>The player's account: a new one for a client that has no id yet, or whose account was lost.</summary>
    public Account Enter(int id)
    {
        if (Find(id) is { } known) return known;
        if (id < 1) id = accounts.Count == 0 ? 1 : accounts.Keys.Last() + 1;
        return accounts[id] = new Account { Id = id };
    }

    /// <summary>Writes what has changed: a new file takes the old one's place, so that a crash leaves one of the two whole.</summary>
    public void Save()
    {
        if (file == "") return;
        byte[] text = JsonSerializer.SerializeToUtf8Bytes([.. accounts.Values], AccountJson.Default.ListAccount);
        if (text.AsSpan().SequenceEqual(saved)) return;
        string fresh = file + ".new";
        using (var stream = File.Create(fresh))
        {
            stream.Write(text);
            stream.Flush(flushToDisk: true);
        }
        File.Move(fresh, file, overwrite: true);
        saved = text;
    }
}

[JsonSourceGenerationOptions(WriteIndented = true)]
[JsonSerializable(typeof(List<Account>))]
internal sealed partial class AccountJson : JsonSerializerContext;
