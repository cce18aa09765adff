using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Puts one bundle after another on sale for a short time, with a pause between them. Each phase is the profile's flash sale timer,
/// whose success flag tells a sale from a pause. The hub shows the banner.
/// </summary>
public sealed class FlashSaleManager
{
    private const eIAP FirstBigTier = eIAP.bundle_tier_25;

    /// <summary>The factor by which the printed discount grows for each price grade that the bundle drops.</summary>
    private const float SalePerGrade = 1.1f;

    private static FlashSaleManager? instance;

    private readonly TimeSpan flashSaleTime = TimeSpan.FromSeconds(GameDatas.FLASH_SALE_DURATION);
    private TimerSaveData? tsd;
    private int lastBundleID;

    /// <summary>The bundle of the current or the last sale. It is not cleared when the sale ends.</summary>
    public DBundleTimeLimited? CurrentFlashSaleBundle;

    /// <summary>The first use starts the cycle.</summary>
    public static FlashSaleManager Instance
    {
        get
        {
            if (instance == null) (instance = new FlashSaleManager()).StartCycle();
            return instance;
        }
    }

    private FlashSaleManager() { }

    /// <summary>Resets the state to that at program start.</summary>
    public static void Setup() => instance = null;

    public TimerSaveData? TimerSaveData => tsd ??= User.GetTimerSaveData(eTimerType.flash_sale);

    /// <summary>The bundle on sale; -1 during a pause.</summary>
    public int SpecialID => TimerSaveData is { isSuccessful: true } sale ? sale.id : -1;

    /// <summary>Seconds until the current phase ends; -1 when none runs.</summary>
    public double GetRechargeCountdown() => TimerSaveData?.GetRechargeCountdown() ?? -1;

    private void StartCycle()
    {
        // Phases don't survive a restart.
        User.RemoveTimer(eTimerType.flash_sale);
        if (!GameDatas.USE_FLASH_SALE) return;
        if (GameDatas.FLASH_SALE_START_DELAY < 1) GUI_2D.Instance?.Run(TimerCompleted(false));
        else Pause(GameDatas.FLASH_SALE_START_DELAY);
    }

    /// <summary>Starts the next phase unless one runs.</summary>
    /// <param name="delayed">True after a sale, so that a pause comes first.</param>
    public void StartFlashSale(bool delayed)
    {
        tsd = User.GetTimerSaveData(eTimerType.flash_sale);
        if (tsd != null || !GameDatas.USE_FLASH_SALE) return;
        if (delayed && GameDatas.FLASH_SALE_COOLDOWN > 0) Pause(GameDatas.FLASH_SALE_COOLDOWN);
        else if (GameDatas.FLASH_SALE_DURATION > 0 && (CurrentFlashSaleBundle = GetNewFlashSale(lastBundleID)) is { } sale)
        {
            lastBundleID = sale.SpecialID;
            StartTimer(sale.SpecialID, GameDatas.FLASH_SALE_DURATION, sale.EndTime, isSale: true);
        }
        GUI_2D.Instance?.Get<GUI_MainMenu>()?.RefreshFlashSale();
    }

    private void Pause(int seconds) => StartTimer(0, seconds, Clock.Now.AddSeconds(seconds), isSale: false);

    private void StartTimer(int id, int seconds, DateTime end, bool isSale)
    {
        tsd = new TimerSaveData(eTimerType.flash_sale, id, 0, seconds, end.Ticks, isSale, 0);
        User.AddTimer(tsd, needSound: false);
    }

    /// <summary>Waits a frame, so that whoever completed the timer can finish first.</summary>
    public IEnumerator<Wait> TimerCompleted(bool delayed)
    {
        yield return Wait.Frame;
        StartFlashSale(delayed);
    }

    /// <summary>Ends the current phase at once.</summary>
    public void CompleteTimer()
    {
        tsd = null;
        if (User.GetTimerSaveData(eTimerType.flash_sale) is not { } phase) return;
        User.RemoveTimer(eTimerType.flash_sale);
        GUI_2D.Instance?.Run(TimerCompleted(phase.isSuccessful));
    }

    /// <summary>Picks the next bundle, cheap ones more often. Null when there is none to sell.</summary>
    public DBundleTimeLimited? GetNewFlashSale(int exceptID)
    {
        var candidates = GameDatas.bundles
            .Where(bundle => bundle.SpecialID != exceptID && bundle.SpecialID != GameDatas.CurrentSpecialOfferID)
            .Where(static bundle => GradeOf(bundle.IAP) > 0 && (bundle is DBundleSpecialOffer || bundle.IsAvailable()))
            .OrderBy(static bundle => GradeOf(bundle.IAP)).ToList();
        if (candidates.Count == 0) return null;
        var cheap = candidates.FindAll(static bundle => GradeOf(bundle.IAP) < GradeOf(FirstBigTier));
        var big = candidates[cheap.Count..];
        bool wantsBig = Rng.Game.Range(0, 100) < GameDatas.FLASH_SALE_BIG_BUNDLE_CHANCE;
        var picked = Rng.Game.Pick(big.Count > 0 && (cheap.Count == 0 || wantsBig) ? big : cheap);
        return CopyBundle(picked, Clock.Now, Clock.Now + flashSaleTime, GameDatas.FLASH_SALE_DISCOUNT);
    }

    /// <summary>The copy shares its contents with the catalogue's bundle.</summary>
    public static DBundleTimeLimited? CopyBundle(DBundle? db, DateTime start, DateTime end, int discountLevel) => db is null ? null
        : new DBundleTimeLimited(db.SpecialID, db.Name, (int)(db.Sale * MathF.Pow(SalePerGrade, discountLevel)),
            GetLowerBundleTier(db.IAP, discountLevel), 0, db.DisplayOrder, db.IsListed, start, end)
        {
            Reward = db.Reward,
        };

    /// <summary>Lowers a price by some grades. A product without a grade keeps its price.</summary>
    public static eIAP GetLowerBundleTier(eIAP tier, int discountLevel) => GradeOf(tier) is >= 0 and var grade
        ? GameDatas.bundlePrices[Math.Clamp(grade - discountLevel, 0, GameDatas.bundlePrices.Count - 1)]
        : tier;

    private static int GradeOf(eIAP tier) => GameDatas.bundlePrices.ToList().IndexOf(tier);

    /// <summary>Opens the sale's popup once no other popup or level-up is pending. The coroutine ends when the popup is open.</summary>
    public IEnumerator<Wait> ShowCurrentOffer()
    {
        yield return Wait.For(SpecialOfferManager.UntilPlayerIsFree());
        if (CurrentFlashSaleBundle is not { } sale) yield break;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(OfferPopup.Open(sale, isFlashSale: true));
        PluginManager.analytics?.TrackEvent(eEvent.TapFlashSale, new Dictionary<string, object>
        {
            ["FlashSaleItemID"] = sale.SpecialID.ToString(),
            ["FlashSaleName"] = sale.Name,
            ["TierID"] = ((int)User.LastSelectedTier).ToString(),
            ["LevelID"] = User.LastSelectedLevelId.ToString(),
        }, false);
    }
}
