namespace Sorvik.Game;

/// <summary>A tutorial of the run, and its effect on game time while <see cref="GUI_TutorialIngame"/> shows it.</summary>
public sealed record IngameTutorial(IngameTutorial.eTutorialId ID, bool NeedToStopGame, bool SlowDownTimeScale)
{
    public enum eTutorialId
    {
        none = 0,
        selectControl_and_killZombies = 1,
        useWeapon = 2,
        beastmode = 3,
        beastmode2 = 4,
        jumper = 5,
        fatZombie = 6,
        combo = 7,
        turretMode = 8,
    }
}
