using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Several things sold together as one product of the store.</summary>
public class DBundle(int id, string? name, float sale, eIAP iap, int durationHour, int displayOrder, bool isAvailable)
    : DItem(eItemID.bundle, id, name, null, displayOrder)
{
    /// <summary>The contents; null until the first item is added.</summary>
    public DReward? Reward { get; set; }

    /// <summary>Always empty: the bundle table has no description.</summary>
    public string Description => "";

    /// <summary>The percentage printed on its card.</summary>
    public float Sale => sale;

    public eIAP IAP => iap;

    /// <summary>The number of the price grade, 1 to 100: the dearer, the more VIP points.</summary>
    public int VipTier { get; set; } = GradeOf(iap);

    public int DurationHour => durationHour;

    /// <summary>The table's on-sale switch, regardless of time and of what the player owns.</summary>
    public bool IsListed { get; internal set; } = isAvailable;

    private static int GradeOf(eIAP iap)
    {
        const string Grade = "bundle_tier_";
        string name = iap.ToString();
        return name.StartsWith(Grade) ? int.Parse(name[Grade.Length..]) : 1;
    }

    public void AddItem(DItem item, int amount) => (Reward ??= new DReward()).AddItem(item, amount);

    public DItem? GetItem(eItemID itemID) => Reward?.GetItem(itemID).Item;

    public float GetVipPoint() => GameDatas.GetVipPoint(VipTier);

    /// <summary>Unavailable once the player owns any of its one-time items.</summary>
    public override bool IsAvailable() => IsListed && (Reward == null || !Reward.Items.Keys.Any(IsOwnedForGood));

    private static bool IsOwnedForGood(DItem item) => item.ItemID switch
    {
        eItemID.vehicle => User.HasVehicle((eVehicle)item.SpecialID),
        eItemID.weapon => User.HasWeapon((ePartType)item.SpecialID),
        eItemID.unlimitedStoryEnergy => User.HasIAP_UnlimitedStoryEnergy,
        eItemID.unlimitedTurretEnergy => User.HasIAP_UnlimitedTurretEnergy,
        eItemID.unlimitedChallengeEnergy => User.HasIAP_UnlimitedChallengeEnergy,
        eItemID.unlimitedEnduranceEnergy => User.HasIAP_UnlimitedEnduranceEnergy,
        eItemID.unlimitedPVPEnergy => User.HasIAP_UnlimitedPVPEnergy,
        _ => false,
    };

    /// <summary>Whether it stays in the store; if not, the countdown gives the seconds that are left.</summary>
    public virtual bool IsPermanent() => true;

    public virtual double GetRechargeCountdown() => 0;
}

/// <summary>A bundle that is on sale between two moments.</summary>
public class DBundleTimeLimited(
    int id, string? name, float sale, eIAP iap, int durationHour, int displayOrder, bool isAvailable, DateTime startTime, DateTime endTime)
    : DBundle(id, name, sale, iap, durationHour, displayOrder, isAvailable)
{
    public DateTime StartTime { get; protected set; } = startTime;
    public DateTime EndTime { get; protected set; } = endTime;

    public bool IsActive => StartTime < Clock.Now && Clock.Now < EndTime;

    public override bool IsAvailable() => base.IsAvailable() && IsActive;

    public override bool IsPermanent() => false;

    public override double GetRechargeCountdown() => (EndTime - Clock.Now).TotalSeconds;
}

/// <summary>
/// One of a chain of special offers, of which one at a time is on sale. After a purchase the greater offer follows (0 repeats this one);
/// after expiry the smaller one does (-1 ends the chain).
/// </summary>
public sealed class DBundleSpecialOffer(
    int id, string? name, float sale, eIAP iap, int durationHour, int displayOrder, bool isAvailable,
    int greaterBundleID, int smallerBundleID)
    : DBundleTimeLimited(id, name, sale, iap, durationHour, displayOrder, isAvailable, DateTime.MinValue, DateTime.MinValue)
{
    public int GreaterBundleID => greaterBundleID;
    public int SmallerBundleID => smallerBundleID;

    /// <summary>
    /// Starts the sale at this time, for <see cref="DBundle.DurationHour"/> hours. <see cref="DateTime.MinValue"/> ends it.
    /// </summary>
    public void InitAvailability(DateTime startTime) => (StartTime, EndTime) = (startTime, GameDatas.EndOfSale(startTime, DurationHour));

    public void ExtendAvailability(DateTime endTime) => EndTime = endTime;
}
