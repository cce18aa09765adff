using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Several things sold together as one product of the store.</summary>
public class DBundle(int id, string? name, float sale, eIAP iap, int durationHour, int displayOrder, bool isAvailable)
    : DItem(eItemID.bundle, id, name, null, displayOrder)
{
    /// <summary>What is in it; none before the first item is added.</summary>
    public DReward? Reward { get; set; }

    /// <summary>The table has no cell for one.</summary>
    public string Description => "";

    /// <summary>The percentage printed on its card.</summary>
    public float Sale => sale;

    public eIAP IAP => iap;

    /// <summary>The number of the price grade, 1 to 100: the dearer, the more VIP points.</summary>
    public int VipTier { get; set; } = GradeOf(iap);

    public int DurationHour => durationHour;

    /// <summary>Its table puts it on sale, whatever the time and whatever the player owns.</summary>
    public bool IsListed => isAvailable;

    private static int GradeOf(eIAP iap)
    {
        const string Grade = "bundle_tier_";
        string name = iap.ToString();
        return name.StartsWith(Grade) ? int.Parse(name[Grade.Length..]) : 1;
    }

    public void AddItem(DItem item, int amount) => (Reward ??= new DReward()).AddItem(item, amount);

    public DItem? GetItem(eItemID itemID) => Reward?.GetItem(itemID).Item;

    public float GetVipPoint() => GameDatas.GetVipPoint(VipTier);

    /// <summary>Off the shelf as soon as the player has anything in it that one can have only once.</summary>
    public override bool IsAvailable() => isAvailable && (Reward == null || !Reward.Items.Keys.Any(IsOwnedForGood));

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
/// A link in the chain of special offers, of which one at a time is on sale. A buyer is offered something greater next
/// (0: the same again), somebody who lets it run out something smaller (-1: the chain ends).
/// </summary>
public sealed class DBundleSpecialOffer(
    int id, string? name, float sale, eIAP iap, int durationHour, int displayOrder, bool isAvailable,
    int greaterBundleID, int smallerBundleID)
    : DBundleTimeLimited(id, name, sale, iap, durationHour, displayOrder, isAvailable, DateTime.MinValue, DateTime.MinValue)
{
    public int GreaterBundleID => greaterBundleID;
    public int SmallerBundleID => smallerBundleID;

    /// <summary>On sale from that moment on for the hours of its table. The earliest date of all takes it off the shelf.</summary>
    public void InitAvailability(DateTime startTime) => (StartTime, EndTime) = (startTime, GameDatas.EndOfSale(startTime, DurationHour));

    public void ExtendAvailability(DateTime endTime) => EndTime = endTime;
}
