namespace Sorvik.Game;

/// <summary>The story's chapters, and the pseudo-chapters under which the catalogue keeps the entries of the other game modes.</summary>
public enum eTier
{
    none = 0,
    tier1 = 1,
    tier2 = 2,
    tier3 = 3,
    tier4 = 4,
    tier_MAX = 5, // bounds chapters 1 to 4; the fifth came later and lies behind it
    tier5 = 6,

    gm_endurance = 101,
    gm_challenge = 102,
    gm_explore = 103,
    gm_pvp = 104,
    gm_turret = 105,
    MAX = 106,
}
