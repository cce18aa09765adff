using Sorvik.Game;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Balance;

public static class MissionKinds
{
    extension(Mission.eType type)
    {
        /// <summary>True for a mission that forbids something up to a place, rather than asking for a number.</summary>
        public bool IsRule => type is DontLoseArmor or DontHitZombie or DontUseWeapon or DontKillMoreZombiesThan or DontHaveBiggerComboThanX
            or DontKillZombiesLeftSide or DontKillZombiesRightSide or HaveXArmor or AvoidAllStrikers or AvoidAllFatZombies;

        public bool NeedsWeapon => new Mission(type, 1).IsShootingMission();

        public bool WantsAmmo(bool isOneRun) => new Mission(type, 1, isOneRun).WantsAmmo();
    }
}
