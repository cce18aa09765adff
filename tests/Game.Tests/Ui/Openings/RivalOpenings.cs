/*
 * Supplies the values for endurance and duel screens, built on League and Duel. Some screens get
 * these objects directly, others inside a Result, and two read prepared state instead.
 */
using static Sorvik.Workshop.RivalScreens;

namespace Sorvik.Game.Tests;

internal sealed class RivalOpenings : IOpenings
{
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_Endurance)] = () => [League()],
        [nameof(GUI_Endurance_Info)] = () => [League()],
        [nameof(GUI_Results_Endurance)] = () => [new Result { GameMode = League(), CashReward = 1_234_567, CashRewardVIP = 123_456 }],
        [nameof(GUI_GetReward_Endurance)] = () => [new EnduranceReward(League().levelID, 4, 0, true), new DItem(eItemID.gold, 0), 15],
        [nameof(GUI_Endurance_LevelUp)] = () => [League().levelID, eLeagueID.diamond],
        [nameof(GUI_PVP)] = List,
        [nameof(GUI_PVP_ArenaInfo)] = Arena,
        [nameof(GUI_PVP_History)] = () => [Duel()],
        [nameof(GUI_PVP_ScoreChanged)] = () => [Duel()],
        [nameof(GUI_PVP_Ended)] = () => [Duel().tournamentData],
        [nameof(GUI_Results_Pvp)] = () => [new Result { GameMode = Duel() }],
        [nameof(GUI_PVP_RankUp)] = () =>
        {
            // Called for its effect alone, as the popup takes no values; the score to announce is
            // then left in PvPManager.
            Duel();
            PvPManager.NeedToHandleLevelUpScore = 13_120;
            return [];
        },
        [nameof(GUI_Loading_PVP)] = () =>
        {
            // The duel is set up but not passed on; the screen gets only the flag.
            Duel();
            return [true];
        },
    };
}
