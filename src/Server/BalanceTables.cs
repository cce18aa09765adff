using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <summary>The balance tables for login replies: always all of them, because clients don't keep them across restarts.</summary>
internal sealed class BalanceTables(IReadOnlyDictionary<string, string> tables)
{
    /// <summary>The version of the tables: a hash of their texts, so that nobody has to increment it.</summary>
    private readonly int id = Math.Max(1,
        BitConverter.ToInt32(MD5.HashData(Encoding.UTF8.GetBytes(string.Concat(tables.Values)))) & int.MaxValue);

    public JsonObject ToJson()
    {
        var all = new JsonObject { ["id"] = id };
        foreach (var (name, text) in tables) all[name] = text;
        return all;
    }
}
