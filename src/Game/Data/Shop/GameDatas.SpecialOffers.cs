using Sorvik.Engine;

namespace Sorvik.Game;

// The chain of special offers: one at a time is on sale, and what the player does with it decides on the next.
public static partial class GameDatas
{
    /// <summary>An offer that ended while nobody was playing comes back for so long, once.</summary>
    public const int SPECIAL_OFFER_EXTRA_TIME_MINUTES = 10;

    private const string ExtendedSetting = "SpecialOfferWasExtended";

    /// <summary>The bundle on offer, 0 or less for none. The profile keeps it, together with the moment at which the offer began.</summary>
    public static int CurrentSpecialOfferID;

    private static long specialOfferStartTimeTicks;

    /// <summary>When the current offer began; now, if it has not yet.</summary>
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

    public static DBundleSpecialOffer? GetCurrentSpecialOffer() => GetSpecialOfferByID(CurrentSpecialOfferID);

    public static List<DBundleSpecialOffer> GetSpecialOffersForShop() => GetAllSpecialOffer().FindAll(offer => offer.IsAvailable());

    /// <summary>Puts the current offer on sale for what is left of its time, whenever the bundles or the profile were read.</summary>
    public static void InitCurrentSpecialOfferAvailability()
    {
        if (GetCurrentSpecialOffer() is not { } offer) return;
        if (SpecialOfferStartTimeTicks <= 0)
        {
            StartSpecialOffer(offer);
            return;
        }
        var now = Clock.Now;
        // A beginning in the future means that the clock was put back: the offer must not hide until then.
        offer.InitAvailability(new DateTime(Math.Min(SpecialOfferStartTimeTicks, now.Ticks)));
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

    /// <summary>Goes on to the next offer after this one was bought or has run out. Another than the current one changes nothing.</summary>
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
