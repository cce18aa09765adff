/*
 * Runs two offers side by side, each with a refresh that decides whether its banner is shown, and
 * a countdown that rewrites the time and reacts when it has run out. When a special offer expires
 * or is bought, GameDatas sets the next one, which is then read back into the static
 * specialBundle. ShowSpecialBundleOnce opens one of the two by itself, and a return to the program
 * calls it again after a pause.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// The banners of the special offer and the flash sale, and the offer that pops up by itself.
public sealed partial class GUI_MainMenu : IAppEvents
{
    private const int RunsBeforeOffers = 8;

    private static readonly TimeSpan betweenPopups = TimeSpan.FromMinutes(5);

    /// <summary>Which picture stands for an offer without a car; drawn once while the program runs.</summary>
    public static int specialOfferIndex = -1;

    public static DBundleSpecialOffer? specialBundle;
    public static bool isSpecialBundlePoppedUp;

    /// <summary>From then on, coming back to the program may pop up an offer again.</summary>
    public static DateTime nextSpecialBundlePopUpTime = DateTime.MaxValue;

    /// <summary>
    /// Negative times are never written as text, so the start value -1 can't suppress a real one.
    /// </summary>
    private int lastSpecialOfferTime = -1, lastFlashSaleTime = -1;

    public void RefreshSpecialBundle()
    {
        specialBundle = GameDatas.GetCurrentSpecialOffer();
        ShowBanner(go_specialOffer, specialBundle != null);
        if (specialBundle == null) return;
        var car = specialBundle.GetItem(eItemID.vehicle);
        goSpecialCar.SetActive(car != null);
        // An offer with a car hides all these pictures, and an index of -1 shows none.
        for (int i = 0; i < specialofferPics.Length; i++) specialofferPics[i].SetActive(car == null && i == specialOfferIndex);
        if (car != null && CGame.Instance?.storage?.GetVehicleSprite((eVehicle)car.SpecialID, false).GetMaterial() is { } picture)
            mshSpecialCar.Material = picture;
    }

    private void CountSpecialOfferDown()
    {
        // The current offer may have changed elsewhere, so the bundle is read anew before its time
        // is counted.
        if (specialBundle != null && specialBundle.SpecialID != GameDatas.CurrentSpecialOfferID) RefreshSpecialBundle();
        if (specialBundle == null) return;
        int seconds = WholeSeconds(specialBundle.GetRechargeCountdown());
        // Expiry is tested in every frame, not only when the seconds change: the follow-up offer may have expired as well.
        if (seconds < 0) CheckNextSpecialOffer(bought: false);
        else if (seconds != lastSpecialOfferTime) lbl_specialOfferTimeLimit.SetText(Util.ToTimeString(seconds, needDays: true));
        lastSpecialOfferTime = seconds;
    }

    /// <summary>
    /// Rounds up and keeps the cast in range: 0.4 gives 1, -0.4 gives 0 and -1.2 gives -1. For the
    /// callers, time has therefore run out only a full second after the end.
    /// </summary>
    private static int WholeSeconds(double seconds) => (int)Math.Clamp(Math.Ceiling(seconds), int.MinValue, int.MaxValue);

    public void CheckNextSpecialOffer(bool bought)
    {
        if (specialBundle == null) return;
        // The next offer must be set first, because the refresh reads whatever is current.
        GameDatas.SetNextSpecialOffer(specialBundle, bought);
        RefreshSpecialBundle();
    }

    public void RefreshFlashSale()
    {
        var timer = GameDatas.USE_FLASH_SALE ? FlashSaleManager.Instance.TimerSaveData : null;
        // A sale past its end is completed, and this call leaves its banner as it is. Without a
        // timer, or with one that isn't successful, the banner is hidden.
        if (timer != null && timer.EndDate < Clock.Now) FlashSaleManager.Instance.CompleteTimer();
        else ShowBanner(go_flashSale, timer is { isSuccessful: true });
    }

    private void CountFlashSaleDown()
    {
        if (!GameDatas.USE_FLASH_SALE) return;
        int seconds = WholeSeconds(FlashSaleManager.Instance.GetRechargeCountdown());
        if (seconds < 0) RefreshFlashSale();
        else if (seconds != lastFlashSaleTime) lbl_flashSaleTimeLimit.SetText(Util.ToTimeString(seconds, needDays: true));
        lastFlashSaleTime = seconds;
    }

    public void ShowSpecialBundleOnce()
    {
        if (MissionSystem.needToHandleLevelUp || User.ActualTutorialId != MenuTutorial.eID.none) return;
        // Nothing pops up over another screen, nor while both banners are hidden.
        if (Screens.GetActualGUI() is not GUI_MainMenu || !go_specialOffer.ActiveSelf && !go_flashSale.ActiveSelf) return;
        if (User.PlayCount < RunsBeforeOffers) return;
        (isSpecialBundlePoppedUp, nextSpecialBundlePopUpTime) = (true, Clock.Now + betweenPopups);
        bool isSaleOn = GameDatas.USE_FLASH_SALE && User.GetTimerSaveData(eTimerType.flash_sale) is { isSuccessful: true } sale &&
            sale.GetRechargeCountdown() > 0;
        // While both offers are running, chance decides evenly between them; otherwise the one
        // that is running opens.
        if (GameDatas.CurrentSpecialOfferID >= 1 && (!isSaleOn || Rng.Game.Value < 0.5f)) Launch(OpenSpecialOffer());
        else if (isSaleOn) Launch(FlashSaleManager.Instance.ShowCurrentOffer());
    }

    void IAppEvents.OnAppPause(bool pauseStatus)
    {
        // After a pop-up at 12:00, a return at 12:04 does nothing, while one at 12:06 may open an
        // offer again.
        if (!pauseStatus && Clock.Now > nextSpecialBundlePopUpTime) ShowSpecialBundleOnce();
    }

    void IAppEvents.OnAppFocus(bool focused) { }
    void IAppEvents.OnAppQuit() { }

    private static IEnumerator<Wait> OnSpecialOffer()
    {
        if (specialBundle is not { } bundle) yield break;
        var parameters = LastStage();
        (parameters["BundleItemID"], parameters["BundleName"]) = ($"{bundle.SpecialID}", bundle.Name);
        PluginManager.analytics?.TrackEvent(eEvent.TapSpecialOffer, parameters, false);
        Click();
        yield return Await(OpenSpecialOffer());
    }

    private static IEnumerator<Wait> OpenSpecialOffer()
    {
        // Without a bundle there is nothing to open, and a popup that is already on screen doesn't
        // get a second one on top.
        if (specialBundle is not { } bundle || Screens.Get<OfferPopup>() is { Node.ActiveInTree: true }) yield break;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(OfferPopup.Open(bundle, isFlashSale: false));
    }

    private static IEnumerator<Wait> OnFlashSale()
    {
        // This method is no iterator, so Click runs at the call itself and not when the returned
        // routine takes its first step.
        Click();
        return FlashSaleManager.Instance.ShowCurrentOffer();
    }
}
