/*
 * Names events by explicit numbers with gaps, so adding one shifts no other.
 */
namespace Sorvik.Game;

public enum eEvent
{
    LevelCompleted = 6,
    RewardedVideo = 8,
    SkipMission = 25,
    SpendGold = 31,
    MissionCompleted = 33,
    LoggedIn = 35,
    LoggedInFailed = 36,
    CompleteQuest = 48,
    ClaimQuest = 49,
}
