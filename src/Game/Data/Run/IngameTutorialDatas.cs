using static Sorvik.Game.IngameTutorial.eTutorialId;

namespace Sorvik.Game;

/// <summary>The tutorials of a run. The menu tutorial picks them by their index in this list.</summary>
public static class IngameTutorialDatas
{
    public static readonly IReadOnlyList<IngameTutorial> Datas =
    [
        Lesson(selectControl_and_killZombies),
        Lesson(beastmode),
        Lesson(beastmode2),
        Lesson(useWeapon),
        Lesson(jumper),
        Lesson(fatZombie),
        Lesson(combo),
        Lesson(turretMode),
    ];

    private static IngameTutorial Lesson(IngameTutorial.eTutorialId id) => new(id, NeedToStopGame: true, SlowDownTimeScale: false);
}
