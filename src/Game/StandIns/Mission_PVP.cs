/*
 * Pairs one kind of PvP mission with the value reached so far. The kinds are numbered from 1, so a
 * default value of 0 matches none of them.
 */
namespace Sorvik.Game;

public sealed class Mission_PVP(Mission_PVP.eType type)
{
    public enum eType
    {
        KillZombies = 1,
        ShootZombies = 2,
        DestroyExplosives = 3,
        Combo = 4,
        Distance = 5,
        Score = 6,
        KillLeftSide = 7,
        KillRightSide = 8,
        StayRightLongest = 9,
        StayLeftLongest = 10,
        Jump = 11,
    }

    /// <summary>
    /// The initializer reads the constructor parameter of the same name; afterwards the field is
    /// independent and may be changed.
    /// </summary>
    public eType type = type;
    public float current;
}
