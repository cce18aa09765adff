namespace Sorvik.Game;

public enum eEvent
{
    LoggedIn = 35,
    LoggedInFailed = 36,
    CompleteQuest = 48,
    ClaimQuest = 49,
}
