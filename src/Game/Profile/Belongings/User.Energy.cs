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

    /// <summary>All of them; none before that login.</summary>
    private static EnergySystem[] keyPools = [];

    /// <summary>
    /// Builds the pools from the current tuning and VIP level, and loads their saved state. At a second login or a new VIP level the pools
    /// only take the new figures: an open popup may be about to fill one.
    /// </summary>
    public static void InitEnergySystem()
    {
        var vip = VIPSystem.Instance;
        Renew(ref Energy_Story, new(story, GameDatas.ENERGY_STORY_MAX + vip.ExtraMaxEnergyStory,
            GameDatas.ENERGY_STORY_RECHARGETIME, GameDatas.ENERGY_STORY_REFILL_PRICE,
            eItemID.energy_story, eItemID.refillStoryEnergy, eIAP.unlimitedStoryEnergy, icon_energy_story));
        Renew(ref Energy_Challenge, new(challenge, GameDatas.ENERGY_CHALLENGE_MAX + vip.ExtraMaxEnergyChallenge,
            GameDatas.ENERGY_CHALLENGE_RECHARGETIME, GameDatas.ENERGY_CHALLENGE_REFILL_PRICE,
            eItemID.energy_challenge, eItemID.refillChallengeEnergy, eIAP.unlimitedChallengeEnergy, icon_energy_challenge));
        Renew(ref Energy_Endurance, new(endurance, GameDatas.ENERGY_ENDURANCE_MAX + vip.ExtraMaxEnergyEndurance,
            GameDatas.ENERGY_ENDURANCE_RECHARGETIME, GameDatas.ENERGY_ENDURANCE_REFILL_PRICE,
            eItemID.energy_endurance, eItemID.refillEnduranceEnergy, eIAP.unlimitedEnduranceEnergy, icon_energy_tournament));
        Renew(ref Energy_PVP, new(pvp, GameDatas.ENERGY_PVP_MAX + vip.ExtraMaxEnergyPVP,
            GameDatas.ENERGY_PVP_RECHARGETIME, GameDatas.ENERGY_PVP_REFILL_PRICE,
            eItemID.energy_pvp, eItemID.refillPVPEnergy, eIAP.unlimitedPVPEnergy, icon_energy_arena));
        Renew(ref Energy_Turret, new(turret, GameDatas.ENERGY_TURRET_MAX + vip.ExtraMaxEnergyTurret,
            GameDatas.ENERGY_TURRET_RECHARGETIME, GameDatas.ENERGY_TURRET_REFILL_PRICE,
            eItemID.energy_turret, eItemID.refillTurretEnergy, eIAP.unlimitedTurretEnergy, icon_energy_turret));
        keyPools = [Energy_Story!, Energy_Challenge!, Energy_Endurance!, Energy_PVP!, Energy_Turret!];
    }

    private static void Renew(ref EnergySystem? pool, EnergySystem tuned)
    {
        if (pool != null)
        {
            pool.Retune(tuned);
            return;
        }
        pool = tuned;
        pool.Load();
    }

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
