using Sorvik.Engine;

namespace Sorvik.Game;

// The chain of special offers: one at a time is on sale, and what the player does with it decides on the next.
public static partial class GameDatas
{
    /// <summary>An offer that expired while the game was closed is extended once, by this long.</summary>
    public const int SPECIAL_OFFER_EXTRA_TIME_MINUTES = 10;

    private const string ExtendedSetting = "SpecialOfferWasExtended";

    /// <summary>The id of the current offer; 0 or less when there is no offer. Stored in the profile with its start time.</summary>
    public static int CurrentSpecialOfferID;

    private static long specialOfferStartTimeTicks;

    /// <summary>When the current offer began. Reading it before any offer has begun sets it to now.</summary>
    public static long SpecialOfferStartTimeTicks
    {
        get => specialOfferStartTimeTicks < 0 ? specialOfferStartTimeTicks = Clock.Now.Ticks : specialOfferStartTimeTicks;
        set => specialOfferStartTimeTicks = value;
    }

    private static bool SpecialOfferWasExtended
    {
        get => Settings.GetInt(ExtendedSetting) >= 1;
        set => Settings.Set(ExtendedSetting, value ? 1 : 0);
    }

    private static void SetupSpecialOffers() => (CurrentSpecialOfferID, specialOfferStartTimeTicks) = (1, -1);

    public static List<DBundleSpecialOffer> GetAllSpecialOffer() => [.. bundles.OfType<DBundleSpecialOffer>()];

    public static DBundleSpecialOffer? GetSpecialOfferByID(int id) => GetAllSpecialOffer().Find(offer => offer.SpecialID == id);

    /// <summary>Null also while the table has it off sale. The chain waits then.</summary>
    public static DBundleSpecialOffer? GetCurrentSpecialOffer() =>
        GetSpecialOfferByID(CurrentSpecialOfferID) is { IsListed: true } offer ? offer : null;

    /// <summary>Puts the whole chain on sale, as another table would. Plays and tests call it.</summary>
    public static void ListSpecialOffers()
    {
        foreach (var offer in GetAllSpecialOffer()) offer.IsListed = true;
        InitCurrentSpecialOfferAvailability();
    }

    public static List<DBundleSpecialOffer> GetSpecialOffersForShop() => GetAllSpecialOffer().FindAll(offer => offer.IsAvailable());

    /// <summary>Restores the current offer's sale window. Called after the bundles or the profile were loaded.</summary>
    public static void InitCurrentSpecialOfferAvailability()
    {
        if (GetCurrentSpecialOffer() is not { } offer) return;
        if (SpecialOfferStartTimeTicks <= 0)
        {
            StartSpecialOffer(offer);
            return;
        }
        var now = Clock.Now;
        // A start in the future means that the clock was set back; the offer must stay visible, and end some day.
        SpecialOfferStartTimeTicks = Math.Min(SpecialOfferStartTimeTicks, now.Ticks);
        offer.InitAvailability(new DateTime(SpecialOfferStartTimeTicks));
        var shortest = now.AddMinutes(SPECIAL_OFFER_EXTRA_TIME_MINUTES);
        if (offer.EndTime >= shortest) return;
        if (SpecialOfferWasExtended)
        {
            SetNextSpecialOffer(offer, bought: false);
            return;
        }
        offer.ExtendAvailability(shortest);
        SpecialOfferWasExtended = true;
    }

    /// <summary>Advances the chain after an offer was bought or has expired. Ignores any offer but the current one.</summary>
    public static void SetNextSpecialOffer(DBundleSpecialOffer? current, bool bought)
    {
        if (current is null || current.SpecialID != CurrentSpecialOfferID) return;
        if (!bought) CurrentSpecialOfferID = current.SmallerBundleID;
        else if (current.GreaterBundleID > 0) CurrentSpecialOfferID = current.GreaterBundleID;
        if (bought) current.InitAvailability(DateTime.MinValue);
        StartSpecialOffer(GetCurrentSpecialOffer());
    }

    private static void StartSpecialOffer(DBundleSpecialOffer? offer)
    {
        var now = Clock.Now;
        offer?.InitAvailability(now);
        SpecialOfferStartTimeTicks = now.Ticks;
        SpecialOfferWasExtended = false;
    }
}
