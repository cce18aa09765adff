using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

// Requesting, paying and confirming the rewards of finished leagues.
public static partial class User
{
    /// <summary>The number of the last reward that was collected. The server repeats all later ones.</summary>
    public static int LastPaidEnduranceReward;

    public static void SERVER_GetUserRewards()
    {
        ServerCommunication.Instance.SetCommand(eCommand.GAME_GetUserRewards);
        ServerCommunication.Instance.AddParams("rp", LastPaidEnduranceReward.ToString());
        ServerCommunication.Instance.StartGameRequest(OnUserGetReward, OnUserGetRewardFailed);
    }

    public static void OnUserGetReward(ResponseMsg msg)
    {
        if (msg.userID != -1 && ID != -1 && msg.data is JsonObject data)
        {
            Log.Info("OnUserGetReward...");
            TakeEnduranceRewards(data, EnduranceManager.Instance.SetLeagueID);
            if (data["r"] is JsonArray) EnduranceManager.Instance.ResetLoadGroupTimes();
        }
        GUI_2D.Instance?.Get<GUI_MainMenu>()?.Refresh();
    }

    public static void OnUserGetRewardFailed(string error) => Log.Warn($"User - OnUserGetRewardFailed: {error}");

    /// <summary>Queues the unpaid rewards of a reply, and resets the best scores when the server says so.</summary>
    private static void TakeEnduranceRewards(JsonObject data, Action<int, eLeagueID>? setLeague = null)
    {
        bool isAnyNew = false;
        foreach (var entry in data.Objects("r"))
        {
            if (entry.Int("levelID") is not { } level || entry.Int("leagueID") is not { } league) continue;
            if (entry.Int("position") is not { } position) continue;
            int newLeague = entry.Int("newLeagueID") ?? league, number = entry.Int("id") ?? 0;
            if (number > 0 && (number <= LastPaidEnduranceReward || EnduranceRewards.Exists(claim => claim.Number == number))) continue;
            EnduranceRewards.Add(new EnduranceReward(level, league, position, qualified: league < newLeague) { Number = number });
            setLeague?.Invoke(level, (eLeagueID)newLeague);
            isAnyNew = true;
        }
        if (isAnyNew)
        {
            EnduranceManager.Instance.ResetRanks();
            EnduranceManager.Instance.ResetLoadGroupTimes();
        }
        if (data.Text("rs") == "1")
            foreach (var level in MissionSystem.MissionLevels)
                if (level.LevelMode == GameMode.eLevelMode.endurance) level.BestScore = 0;
    }

    /// <summary>
    /// Pays the oldest queued reward and marks it as paid in the same frame; null when the queue is empty. Rewards of locked or removed
    /// stages are discarded.
    /// </summary>
    public static EnduranceReward? CollectEnduranceReward()
    {
        while (EnduranceRewards.Count > 0)
        {
            var claim = EnduranceRewards[0];
            EnduranceRewards.RemoveAt(0);
            LastPaidEnduranceReward = Math.Max(LastPaidEnduranceReward, claim.Number);
            needToSaveUserData = true;
            if (claim.gmEndurance?.IsUnlocked() != true) continue;
            AddReward(claim.rewards, true);
            return claim;
        }
        return null;
    }
}
