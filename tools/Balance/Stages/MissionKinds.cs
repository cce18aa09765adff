using Sorvik.Game;

namespace Sorvik.Balance;

public static class MissionKinds
{
    extension(Mission.eType type)
    {
        /// <summary>True for a mission that forbids something up to a place, rather than asking for a number.</summary>
        public bool IsRule => new Mission(type, 1).IsRule;

        public bool NeedsWeapon => new Mission(type, 1).IsShootingMission();
    }
}
