using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

// Asks the game server for the rewards of finished leagues.
public static partial class User
{
    public static void SERVER_GetUserRewards()
    {
        ServerCommunication.Instance.SetCommand(eCommand.GAME_GetUserRewards);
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
}
