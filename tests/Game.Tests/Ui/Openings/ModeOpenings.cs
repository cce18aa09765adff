/*
 * Supplies the values for the lists, start popups and results of the game modes. Start popups get
 * ids or an entry, while results wrap an entry in a Result. The three lists take no values and
 * share Explained, which only prepares state.
 */
using static Sorvik.Workshop.ModeScreens;

namespace Sorvik.Game.Tests;

internal sealed class ModeOpenings : IOpenings
{
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_Challenge)] = Explained,
        [nameof(GUI_Turret)] = Explained,
        [nameof(GUI_Scavenge)] = Explained,
        [nameof(GUI_StartGame_Challenge)] = () => [eTier.gm_challenge, Entry<GMChallenge>(8).levelID],
        [nameof(GUI_StartGame_Turret)] = () => [eTier.gm_turret, Entry<GMTurret>(1).levelID],
        [nameof(GUI_Results_Challenge)] = () =>
            [new Result
                { GameMode = Entry<GMChallenge>(), IsJustCompleted = true, Armor = 2, CrateReward = Workshop.RewardScreens.Haul() }],
        [nameof(GUI_Results_Turret)] = () => [new Result { GameMode = Entry<GMTurret>() }],
        [nameof(GUI_ScavengeStart_Popup)] = () => [Entry<GMExplore>(8)],
        [nameof(GUI_Scavenge_Progress)] = () => [Expedition(Entry<GMExplore>(8), 4000)],
    };

    /// <summary>A list opens its explainer over itself the first time.</summary>
    private static object?[] Explained()
    {
        // Must run before the list opens, or the explainer would cover the screen under test.
        Workshop.Lessons.SkipMenus();
        return [];
    }
}
