using Sorvik.Engine;

namespace Sorvik.Game;

// What happens when the player looks away, leaves or comes back.
public sealed partial class CGame
{
    public void OnAppPause(bool paused)
    {
        if (paused) GoToBackground();
        else ComeBack();
    }

    private void GoToBackground()
    {
        Debug.Log("The program goes to the background");
        HasApplicationPause = true;
        User.SERVER_UpdateUserSaveData(holdMyData: true);
        CountPlayTime();
        User.SaveData();
        EnduranceManager.Instance.ResetLoadGroupTimes();
        var office = AdminTool.Instance;
        office.Send_UpdateUserInfo();
        office.Send_Progress();
        office.Send_VehicleSaveData();
        office.Send_WeaponSaveData();
        office.Send_BulkTransactions();
    }

    private void ComeBack()
    {
        QuestSystem.Load();
        // Time in the background is no play time.
        lastPlayTime = (float)Clock.RealTime;
        if (_started && Level == eLevel.Garage) User.SERVER_GetUserRewards();
    }

    public void OnAppFocus(bool focused)
    {
        if (focused) return;
        GameLogic.Instance?.PauseUnwatched();
        User.SaveData();
    }

    /// <summary>Saves locally and sends nothing to the server; the quit popup uploads the profile itself.</summary>
    public void OnAppQuit()
    {
        RoadControll.Instance?.ResetDirection();
        GameLogic.Instance?.SettleBeforeQuit();
        MissionSystem.PayMissions();
        CountPlayTime();
        User.SaveData();
    }

    internal static void CountPlayTime()
    {
        float now = (float)Clock.RealTime;
        User.PlayTime += now - lastPlayTime;
        lastPlayTime = now;
    }
}
