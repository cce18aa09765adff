using Sorvik.Engine;

namespace Sorvik.Game;

// The keys of the mode whose screen is in front. Other screens show the VIP level in their place.
public sealed partial class GUI_TopBar
{
    private EnergySystem? energy;
    private int lastEnergyTimer = -1;

    /// <summary>The modes in the order in which the clips of their keys are numbered.</summary>
    private static readonly EnergySystem.eType[] refillOrder =
    [
        EnergySystem.eType.story, EnergySystem.eType.challenge, EnergySystem.eType.endurance, EnergySystem.eType.turret,
        EnergySystem.eType.pvp
    ];

    public void InitEnergy(eTier gmTier)
    {
        this.gmTier = gmTier;
        RefreshEnergy();
    }

    public void RefreshEnergy()
    {
        btn_vip.SetActive(gmTier == eTier.none);
        btn_energy.SetActive(gmTier != eTier.none);
        energy = gmTier switch
        {
            eTier.gm_endurance => User.Energy_Endurance,
            eTier.gm_challenge => User.Energy_Challenge,
            eTier.gm_pvp => User.Energy_PVP,
            eTier.gm_turret => User.Energy_Turret,
            _ => User.Energy_Story,
        };
        if (energy == null) return;
        goEnergyNormal.SetActive(!energy.IsInfinty());
        goEnergyInfinite.SetActive(energy.IsInfinty());
        lbl_energy.SetText(EnergySystem.Colorize($"{energy.GetEnergies()}/{energy.MaxEnergy}", gmTier));
        go_energy_recharge.SetActive(!energy.IsMaxEnergy());
        // Without a countdown below it, the number stands level with the other amounts.
        lbl_energy.Node.LocalPosition = lbl_energy.Node.LocalPosition with { Y = energy.IsMaxEnergy() ? -RechargeHeight / 2 : 0 };
        vqIcon.Set(energy.Sprite);
    }

    private void RefreshRechargeTime()
    {
        if (energy == null || energy.IsMaxEnergy()) return;
        int seconds = (int)MathF.Ceiling(energy.GetTimer());
        if (seconds == lastEnergyTimer) return;
        lastEnergyTimer = seconds;
        lbl_energy_recharge.SetText(Util.ToTimeString(seconds, needDays: true));
    }

    /// <summary>Plays the animation of a spent key. The start screens wait for it.</summary>
    public IEnumerator<Wait> PlayEnergyConsuming(EnergySystem.eType type)
    {
        psEnergyKey.Icon = KeyOf(type);
        animEnergy.Play(EnergyConsuming);
        yield return Wait.Seconds(animEnergy.LengthOf(EnergyConsuming) + 0.2f);
    }

    public IEnumerator<Wait> PlayEnergyRefill(EnergySystem.eType type)
    {
        int number = Array.IndexOf(refillOrder, type) + 1;
        if (number > 0) animEnergy.Play(EnergyRefill + number);
        yield return Wait.Frame;
    }

    private static VQSpriteData.eVQSprite KeyOf(EnergySystem.eType type) => type switch
    {
        EnergySystem.eType.turret => VQSpriteData.eVQSprite.icon_energy_turret,
        EnergySystem.eType.challenge => VQSpriteData.eVQSprite.icon_energy_challenge,
        EnergySystem.eType.endurance => VQSpriteData.eVQSprite.icon_energy_tournament,
        EnergySystem.eType.pvp => VQSpriteData.eVQSprite.icon_energy_arena,
        _ => VQSpriteData.eVQSprite.icon_energy_story,
    };
}
