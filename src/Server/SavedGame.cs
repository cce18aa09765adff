using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <summary>
/// The server's copy of a player's profile.
/// It belongs to the account that stored it, so knowing somebody's social network name gives no access to his game.
/// </summary>
internal sealed record SavedGame(string SocialId, int Version, string Profile)
{
    /// <summary>Stores the client's profile, or returns the stored one when "md" is 0.</summary>
    public static JsonNode? Store(Account account, Request request)
    {
        if (request.Text("md") == "0" && account.Game is { } held)
            return new JsonObject { ["sdv"] = held.Version, ["sd"] = held.Profile };

        if (request.Text("usd") is { Length: > 0 } profile)
            account.Game = new SavedGame(request.Text("fbID") ?? "", request.Int("sdv"), profile);
        return new JsonObject { ["sdv"] = request.Int("sdv") };
    }

    public static JsonNode? Fetch(Account account, Request request)
    {
        var data = new JsonObject();
        if (account.Game is { } held && held.SocialId == request.Text("fbID")) data["sd"] = held.Profile;
        return data;
    }
}
