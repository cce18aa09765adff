using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The hints of the loading screen and the pause popup. Each appears once the player has come far enough to need it.</summary>
public static class HintDatas
{
    /// <param name="level">The stage of the chapter that must be reached.</param>
    /// <param name="text">A text key.</param>
    public sealed record Hint(eTier tier, int level, string text)
    {
        public string GetText() => Localization.Localize(text);
    }

    public static readonly Hint[] hints =
    [
        new(eTier.tier1, 7, "HINT_kill_to_beast"),
        new(eTier.tier1, 0, "HINT_missions"),
        new(eTier.tier1, 0, "HINT_cash_reward"),
        new(eTier.tier1, 0, "HINT_upgrade"),
        new(eTier.tier1, 2, "HINT_customize"),
        new(eTier.tier1, 14, "HINT_shotgun"),
        new(eTier.tier1, 0, "HINT_free_reward"),
        new(eTier.tier1, 3, "HINT_different_cars"),
        new(eTier.tier1, 3, "HINT_parts"),
        new(eTier.tier1, 10, "HINT_follow_rodoro"),
        new(eTier.tier1, 0, "HINT_recommendation"),
        new(eTier.tier1, 2, "HINT_recommendation_2"),
        new(eTier.tier1, 0, "HINT_handling"),
        new(eTier.tier1, 0, "HINT_hit_zombies"),
        new(eTier.tier1, 4, "HINT_shoot"),
        new(eTier.tier1, 0, "HINT_iq"),
        new(eTier.tier1, 2, "HINT_combo"),
        new(eTier.tier1, 4, "HINT_weapon"),
        new(eTier.tier1, 2, "HINT_achievements"),
        new(eTier.tier1, 2, "HINT_challenges"),
        new(eTier.tier1, 10, "HINT_endurance"),
        new(eTier.tier1, 6, "HINT_explore"),
    ];

    public static string GetRandomHint() =>
        Rng.Effects.Pick(Array.FindAll(hints, hint => hint.level <= User.ActualMissionLevel.GetValueOrDefault(hint.tier))).GetText();
}
