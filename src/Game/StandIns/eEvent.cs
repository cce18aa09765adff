namespace Sorvik.Game;

public enum eEvent
{
    CompleteQuest = 48,
    ClaimQuest = 49,
}
