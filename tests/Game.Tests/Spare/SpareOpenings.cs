/*
 * Supplies the arguments with which EveryScreen opens those screens of this folder that need some.
 * EveryScreen finds the class by reflection and merges its entries with those of the other
 * IOpenings.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Workshop;
using static Sorvik.Workshop.ModeScreens;
using static Sorvik.Workshop.StartScreens;

namespace Sorvik.Game.Tests;

/// <summary>
/// Created through reflection, so it needs a constructor without parameters.
/// </summary>
internal sealed class SpareOpenings : IOpenings
{
    /// <summary>
    /// The values are functions, so nodes and missions are made only when a screen is shown. A name
    /// may occur once among all openings, as merging them throws on a duplicate key.
    /// </summary>
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_MenuTutorial)] = () => ["GARAGE", "Spend your cash here.", null, new[] { new Node("Borrowed", GUI_2D.Instance!.Node) }],
        [nameof(GUI_ChallengeCompleted)] = () => [Entry<GMChallenge>()],
        [nameof(GUI_ExploreFinished)] = () => [Entry<GMExplore>(8), RewardScreens.Haul(), 25],
        [nameof(GUI_ExploreFailed)] = () => [Entry<GMExplore>(8), 0],
        [nameof(GUI_PVP_ChooseOpponent)] = SpareScreens.Choice,
        [nameof(GUI_BestMoments)] = () => [new Vector3(-400, -250, 0), SpareScreens.Moment],
        [nameof(GUI_StartGame)] = () => [Reach(eTier.tier1, 13).tier, 13],
        [nameof(GUI_SkipMission)] = () => [Reach(eTier.tier1, 13).missions.Count - 1, null, new Vector3(0, 100, 0)],
    };
}
