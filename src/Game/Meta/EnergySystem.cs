using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The keys of one game mode. Starting a run costs some; below its maximum the pool regains one after each recharge time,
/// also while the game is closed. The profile owns the pools and steps them.
/// </summary>
public sealed class EnergySystem(
    EnergySystem.eType type, int maxEnergy, float rechargeTime, int refilllGoldPrice,
    eItemID itemID, eItemID refillItemID, eIAP unlimitedIapID, VQSpriteData.eVQSprite sp)
{
    public enum eType { none = 0, story = 1, turret = 2, challenge = 3, endurance = 4, pvp = 5 }

    /// <summary>The text colour of each mode, from the story on.</summary>
    private static readonly string[] colorCodes = ["CCCCCC", "D1D1D1", "FFD09B", "AFBDFF", "B6B6B6"];

    private DateTime _lastEnergy = Clock.Now;
    private int _energyCount;

    /// <summary>Raised once for each regained key.</summary>
    public static Action? OnGetEnergy { get; set; }

    public eType Type => type;
    public int MaxEnergy => maxEnergy;
    private float RechargeTime => rechargeTime;
    public int RefillGoldPrice => refilllGoldPrice;
    public eItemID RefillItemID => refillItemID;
    public eIAP UnlimitedIAPID => unlimitedIapID;
    public VQSpriteData.eVQSprite Sprite => sp;

    public int GetEnergies() => _energyCount;

    public bool IsMaxEnergy() => _energyCount >= maxEnergy;

    /// <summary>Seconds until the next key; 0 when the pool is full.</summary>
    public float GetTimer() => IsMaxEnergy() ? 0 : MathF.Max(0, rechargeTime - SecondsSinceLast());

    /// <summary>
    /// Takes the figures of another pool, after a change of the tuning or the VIP level. The keys stay, as far as they fit.
    /// </summary>
    public void Retune(EnergySystem tuned)
    {
        (maxEnergy, rechargeTime, refilllGoldPrice) = (tuned.MaxEnergy, tuned.RechargeTime, tuned.RefillGoldPrice);
        _energyCount = Math.Min(_energyCount, maxEnergy);
    }

    public void Update()
    {
        if (IsMaxEnergy()) return;
        // A long absence regains several keys at once; the rest of the last period is dropped.
        for (float elapsed = SecondsSinceLast(); elapsed >= rechargeTime && !IsMaxEnergy(); elapsed -= rechargeTime)
        {
            _energyCount++;
            _lastEnergy = Clock.Now;
            OnGetEnergy?.Invoke();
        }
    }

    /// <summary>Spends keys for a run. Returns false and spends nothing when there are too few.</summary>
    public bool ConsumeEnergy(int value)
    {
        if (_energyCount < value) return false;
        // The recharge clock starts when a key is spent from a full pool.
        if (_energyCount == maxEnergy) _lastEnergy = Clock.Now;
        _energyCount -= value;
        return true;
    }

    public void RefillEnergies()
    {
        _energyCount = maxEnergy;
        _lastEnergy = Clock.Now;
    }

    public void ReceiveGift(int amount) => _energyCount = Math.Min(maxEnergy, _energyCount + amount);

    /// <summary>Whether the player has bought unlimited keys for this mode.</summary>
    public bool IsInfinty() => type switch
    {
        eType.story => User.HasIAP_UnlimitedStoryEnergy,
        eType.turret => User.HasIAP_UnlimitedTurretEnergy,
        eType.challenge => User.HasIAP_UnlimitedChallengeEnergy,
        eType.endurance => User.HasIAP_UnlimitedEnduranceEnergy,
        eType.pvp => User.HasIAP_UnlimitedPVPEnergy,
        _ => false,
    };

    public void Load()
    {
        _energyCount = Math.Clamp(StoredText.Int(Settings.GetText(itemID + "_count")) ?? maxEnergy, 0, maxEnergy);
        _lastEnergy = StoredText.Time(Settings.GetText(itemID + "_last")) ?? Clock.Now;
        MoveFutureToNow();
    }

    /// <summary>Called when the device's clock has gone back: otherwise no key would come before it has caught up.</summary>
    public void MoveFutureToNow()
    {
        if (_lastEnergy > Clock.Now) _lastEnergy = Clock.Now;
    }

    /// <summary>Puts the next key off, though never beyond one whole recharge time.</summary>
    public void Delay(TimeSpan by)
    {
        _lastEnergy += by;
        MoveFutureToNow();
    }

    public void Save()
    {
        Settings.Set(itemID + "_last", StoredText.Of(_lastEnergy));
        Settings.Set(itemID + "_count", _energyCount.ToString());
    }

    /// <summary>A text in the colour of a mode.</summary>
    public static string Colorize(string s, eTier tier)
    {
        var mode = tier switch
        {
            eTier.gm_turret => eType.turret,
            eTier.gm_challenge => eType.challenge,
            eTier.gm_endurance => eType.endurance,
            eTier.gm_pvp => eType.pvp,
            _ => eType.story,
        };
        return Util.Colorize(s, colorCodes[mode - eType.story]);
    }

    /// <summary>Developer tool: pretends that the last key came at another time.</summary>
    public void DEBUG_TimeTravel(TimeSpan span) => _lastEnergy += span;

    private float SecondsSinceLast() => (float)(Clock.Now - _lastEnergy).TotalSeconds;
}
