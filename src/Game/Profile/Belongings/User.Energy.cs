using static Sorvik.Game.EnergySystem.eType;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

// The key pools, one for each mode. They are null until the first login has ended.
public static partial class User
{
    public static EnergySystem? Energy_Story;
    public static EnergySystem? Energy_Challenge;
    public static EnergySystem? Energy_Endurance;
    public static EnergySystem? Energy_PVP;
    public static EnergySystem? Energy_Turret;

    /// <summary>Builds the pools from the current tuning and VIP level, and loads their saved state.</summary>
    public static void InitEnergySystem()
    {
        // At a second login or a new VIP level, keys that were spent since the last save must not come back.
        foreach (var pool in EnergyPools) pool?.Save();

        var vip = VIPSystem.Instance;
        Energy_Story = new(story, GameDatas.ENERGY_STORY_MAX + vip.ExtraMaxEnergyStory,
            GameDatas.ENERGY_STORY_RECHARGETIME, GameDatas.ENERGY_STORY_REFILL_PRICE,
            eItemID.energy_story, eItemID.refillStoryEnergy, eItemID.unlimitedStoryEnergy,
            eIAP.unlimitedStoryEnergy, icon_energy_story);
        Energy_Challenge = new(challenge, GameDatas.ENERGY_CHALLENGE_MAX + vip.ExtraMaxEnergyChallenge,
            GameDatas.ENERGY_CHALLENGE_RECHARGETIME, GameDatas.ENERGY_CHALLENGE_REFILL_PRICE,
            eItemID.energy_challenge, eItemID.refillChallengeEnergy, eItemID.unlimitedChallengeEnergy,
            eIAP.unlimitedChallengeEnergy, icon_energy_challenge);
        Energy_Endurance = new(endurance, GameDatas.ENERGY_ENDURANCE_MAX + vip.ExtraMaxEnergyEndurance,
            GameDatas.ENERGY_ENDURANCE_RECHARGETIME, GameDatas.ENERGY_ENDURANCE_REFILL_PRICE,
            eItemID.energy_endurance, eItemID.refillEnduranceEnergy, eItemID.unlimitedEnduranceEnergy,
            eIAP.unlimitedEnduranceEnergy, icon_energy_tournament);
        Energy_PVP = new(pvp, GameDatas.ENERGY_PVP_MAX + vip.ExtraMaxEnergyPVP,
            GameDatas.ENERGY_PVP_RECHARGETIME, GameDatas.ENERGY_PVP_REFILL_PRICE,
            eItemID.energy_pvp, eItemID.refillPVPEnergy, eItemID.unlimitedPVPEnergy,
            eIAP.unlimitedPVPEnergy, icon_energy_arena);
        Energy_Turret = new(turret, GameDatas.ENERGY_TURRET_MAX + vip.ExtraMaxEnergyTurret,
            GameDatas.ENERGY_TURRET_RECHARGETIME, GameDatas.ENERGY_TURRET_REFILL_PRICE,
            eItemID.energy_turret, eItemID.refillTurretEnergy, eItemID.unlimitedTurretEnergy,
            eIAP.unlimitedTurretEnergy, icon_energy_turret);
        foreach (var pool in EnergyPools) pool?.Load();
    }

    private static EnergySystem?[] EnergyPools => [Energy_Challenge, Energy_Endurance, Energy_PVP, Energy_Story, Energy_Turret];

    private static EnergySystem? EnergyRefilledBy(eItemID item) => item switch
    {
        eItemID.refillStoryEnergy => Energy_Story,
        eItemID.refillTurretEnergy => Energy_Turret,
        eItemID.refillChallengeEnergy => Energy_Challenge,
        eItemID.refillEnduranceEnergy => Energy_Endurance,
        eItemID.refillPVPEnergy => Energy_PVP,
        _ => null,
    };
}
