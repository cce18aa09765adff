using Sorvik.Game;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Balance;

public static class MissionKinds
{
    extension(Mission.eType type)
    {
        /// <summary>Something to keep to up to a place, rather than a number to collect.</summary>
        public bool IsRule => type is DontLoseArmor or DontHitZombie or DontUseWeapon or DontKillMoreZombiesThan or DontHaveBiggerComboThanX
            or DontKillZombiesLeftSide or DontKillZombiesRightSide or HaveXArmor or AvoidAllStrikers or AvoidAllFatZombies;

        public bool NeedsWeapon => new Mission(type, 1).IsShootingMission();
    }
}
