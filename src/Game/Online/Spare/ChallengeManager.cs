namespace Sorvik.Game;

/// <summary>Tells the game server of a completed challenge. A report that fails is neither logged nor repeated.</summary>
public sealed class ChallengeManager
{
    public static ChallengeManager Instance => field ??= new();

    public void AddChallengeCompleted(int levelID, int stars)
    {
        var server = ServerCommunication.Instance;
        server.SetCommand(eCommand.GAME_AddChallengeCount);
        server.AddParams("l", levelID.ToString());
        server.AddParams("st", stars.ToString());
        server.StartGameRequest(OnChallengeCompletedAdded, OnChallengeCompletedAddedFailed);
    }

    public void OnChallengeCompletedAdded(ResponseMsg reply) { }

    public void OnChallengeCompletedAddedFailed(string error) { }
}
