/*
 * Runs the popup from choice to payment. Show stores the recipe, the slot's kind of timer and a
 * multiplier of 1; Choose changes the multiplier, and Refresh derives texts, colours and prices
 * from these fields. OnForgeStart pays cash and leaves the timer running, while
 * OnForgeInstantFinish pays gold, adds the same kind of timer, speeds it up by its full length and
 * hands it to User.CompleteTimer. Both test IsSlotFree before they pay and add the timer right
 * after. When cash or gold is short, the popup closes and GUI_NotEnoughPopup asks for the rest.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Asks how many tokens of one recipe to forge, and starts that in a slot for cash or does it at once for gold.</summary>
public sealed partial class GUI_ForgeStart : GUI_Base
{
    private DTokenConvert tokenConvert = null!;
    private int slotIdx = -1, tokenMultiplier = 1, instantGold;
    private eTimerType timerType;
    /// <summary>
    /// Stays set once Refresh or SetFree has set it, so a later Refresh doesn't bring the price
    /// back.
    /// </summary>
    private bool isFree;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(DTokenConvert recipe, int slot) => Screens.ShowIE<GUI_ForgeStart>(recipe, slot);

    /// <summary>
    /// The whole batch takes this long: a recipe of 60 seconds, chosen three times, runs for 180.
    /// </summary>
    private float Seconds => tokenConvert.Timer * tokenMultiplier;

    /// <summary>The profile stores one timer of each kind: tokens paid into a busy slot would be lost.</summary>
    private bool IsSlotFree => User.GetTimerSaveData(timerType) == null;

    protected override void Wire()
    {
        OnCloseAction = OnCloseTapped;
        btn_forge_start.Commits(OnForgeStart);
        btn_forge_start_free.Commits(OnForgeStart);
        btn_forge_instant.Tapped(OnForgeInstantFinish);
        // The handlers click for themselves, because the sound depends on whether the payment goes
        // through.
        btn_forge_start.Sound = btn_forge_start_free.Sound = btn_forge_instant.btn.Sound = null;
        btn_get_more.Tapped(OnGetMore);
        // The multiplier is read at the tap, not here, so Init may set it later in Show.
        foreach (var button in forgeMultiplierButtons) button.btn_bgr.Tapped(() => Choose(button.multiplier));
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        (tokenConvert, slotIdx, tokenMultiplier) = (Value<DTokenConvert>(values, 0), Value<int>(values, 1), 1);
        for (int i = 0; i < forgeMultiplierButtons.Length; i++) forgeMultiplierButtons[i].Init(tokenConvert.InputAmount, i + 1);
        // The slot serves only to pick the kind of timer; an index outside TimerTypes leaves
        // timerType as it is.
        if (slotIdx >= 0 && slotIdx < GUI_InventoryForgeSlot.TimerTypes.Length) timerType = GUI_InventoryForgeSlot.TimerTypes[slotIdx];
        lblInfo.SetText(Token.Of(tokenConvert.Input)?.GotGrade switch
        {
            Mission.eType.GetTokenBronze => Localization.Translate("How many bronze items to forge?"),
            Mission.eType.GetTokenSilver => Localization.Translate("How many silver items to forge?"),
            _ => "",
        });
        Refresh();
        yield return Wait.For(base.Show([]));
        MenuTutorial.Show(MenuTutorial.eID.forge, 5);
        yield return Wait.For(UntilClosed());
    }

    private void Choose(int multiplier)
    {
        tokenMultiplier = multiplier;
        Refresh();
    }

    public void Refresh()
    {
        var (recipe, k) = (tokenConvert, tokenMultiplier);
        // Everything scales with k: a recipe that takes 5 tokens needs 15 at k = 3, and the count
        // reads "12/15" in the danger colour when the player has 12.
        bool isEnough = User.HasEnoughResources(recipe.ConvertFrom * k);
        goForgeAvailable.SetActive(isEnough);
        goForgeLocked.SetActive(!isEnough);
        lblNotEnoughTokenDesc.SetText(Localization.Translate("You need {0} items to forge a better one.", recipe.InputAmount));
        vqTokenFrom.ShowItem(recipe.Input);
        vqTokenTo.ShowItem(recipe.Output);
        lblForgeTokenCount.SetText($"{User.Params[recipe.Input]}/{recipe.InputAmount * k}");
        lblForgeTokenCount.Color = isEnough ? Color.White : GUI_2D.colDanger;
        lblForgeTokenCountTo.SetText($"x{k}");
        lblForgeCoin.SetText(Util.FormatCash(recipe.PriceCoin * k));
        lblForgeCoin.Color = User.Params[eItemID.coin] >= recipe.PriceCoin * k ? Color.White : GUI_2D.colDanger;
        lblForgeCoinTime.SetText(Util.GetFormattedTime3(Seconds));
        lblForgeFreeCoinTime.SetText(Util.GetFormattedTime3(Seconds));
        // Kept in a field, so that a tap charges the very price that the button shows.
        instantGold = InstantPrice();
        btn_forge_instant.Refresh(Localization.Localize("FORGE_instant"), ItemRequirement.Init(0, instantGold), false);

        // Has to come before the two start buttons are switched, since isFree decides which of
        // them is visible.
        if (User.ActualTutorialId == MenuTutorial.eID.forge && MenuTutorial.ActualTutorialIdx == 5) isFree = true;
        btn_forge_start.Node.SetActive(!isFree);
        btn_forge_start_free.Node.SetActive(isFree);
        foreach (var button in forgeMultiplierButtons) button.Refresh(k, User.HasEnoughResources(recipe.ConvertFrom * button.multiplier));
    }

    private int InstantPrice()
    {
        // Odd recipe types cost the silver price and even ones the gold price, once per multiple:
        // an odd type at multiplier 3 costs three silver prices. A type outside the range is
        // priced by its duration instead.
        if (tokenConvert.Type is > DTokenConvert.eType.none and < DTokenConvert.eType.max)
            return tokenMultiplier *
                ((int)tokenConvert.Type % 2 == 1 ? GameDatas.FORGE_TOKEN_SILVER_INSTANT_PRICE : GameDatas.FORGE_TOKEN_GOLD_INSTANT_PRICE);
        Log.Warn("token forge type not set!");
        return 2 * TimerManager.GetEarlyGoldByTime(Seconds, Seconds, GameDatas.GetSpeedUpMultiplier(timerType));
    }

    /// <summary>Starting costs no cash; the tokens are taken all the same.</summary>
    public void SetFree()
    {
        isFree = true;
        Refresh();
    }

    // ---- button coroutines; they may read the popup's fields after it has closed ----

    public IEnumerator<Wait> OnForgeStart()
    {
        // A free start passes a price of 0 on to User.StartConvertToken, which still gets the
        // multiplier for the tokens.
        int price = isFree ? 0 : tokenConvert.PriceCoin * tokenMultiplier;
        if (User.Params[eItemID.coin] < price)
        {
            Click();
            yield return Wait.For(CloseAndAskFor(eItemID.coin, price));
            yield break;
        }
        // The slot is tested first, so that a busy one ends this before anything is paid. If the
        // payment is refused, the popup stays open.
        if (!IsSlotFree || !User.StartConvertToken(tokenConvert.Type, price, tokenMultiplier)) yield break;
        StartTimer(needSound: true);
        Click(SoundManager.eSoundClip2D.GUI_Button_Forge_01);
        Screens.Get<GUI_Inventory>()?.Refresh();
        yield return Await(OnClose());
        Track(eEvent.StartForge, []);
    }

    public IEnumerator<Wait> OnForgeInstantFinish()
    {
        if (User.Params[eItemID.gold] >= instantGold)
        {
            Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
            using (HoldInput()) yield return Wait.For(btn_forge_instant.PlayBuyFx());
            // The effect took some frames, in which the popup may have gone or the slot may have
            // been filled. The gold is compared again below for the same reason; a player who was
            // short from the start gets there without the effect.
            if (!IsAlive || !IsSlotFree) yield break;
        }
        if (User.Params[eItemID.gold] < instantGold)
        {
            Click();
            yield return Wait.For(CloseAndAskFor(eItemID.gold, instantGold));
            yield break;
        }
        // Gold was sufficient, but the exchange was refused: the popup gives way to the store's
        // chests for the input token.
        if (!User.StartConvertTokenGold(tokenConvert.Type, instantGold, tokenMultiplier))
        {
            Click();
            yield return Await(OnClose());
            yield return Await(Screens.ShowStore(GUI_Store.eOpenType.chests, [tokenConvert.Input]));
            yield break;
        }
        // The timer is added in the frame of the payment, so that after a quit the tokens wait in the slot.
        var timer = StartTimer(needSound: false);
        // Rounded up to whole seconds, so that no fraction is left over: 90.2 becomes 91.
        User.SpeedUpTimer(timer, (int)MathF.Ceiling(Seconds));
        Track(eEvent.SpendGold, new() { ["Placement"] = "ForgeInstant", ["Gold"] = instantGold });
        yield return Await(OnCloseInstant());
        // The next popup blurs a snapshot of the screen; wait a frame so that this popup is no longer in it.
        yield return Wait.Frame;
        yield return Await(User.CompleteTimer(timer, force: true));
    }

    public IEnumerator<Wait> OnGetMore() => CloseAndAskFor(tokenConvert.Input, tokenConvert.InputAmount * tokenMultiplier);

    /// <summary>
    /// Call it only after the payment has succeeded: it adds the timer without testing the slot or
    /// the tokens.
    /// </summary>
    private TimerSaveData StartTimer(bool needSound)
    {
        long end = Clock.Now.AddSeconds(Seconds).Ticks;
        var timer = new TimerSaveData(timerType, (int)tokenConvert.Type, 0, Seconds, end, true, tokenMultiplier);
        User.AddTimer(timer, needSound);
        return timer;
    }

    /// <summary>
    /// Takes the full amount needed and asks only for what is missing: with 15 needed and 12 owned,
    /// the next popup gets 3. The difference is taken after the popup has closed.
    /// </summary>
    private IEnumerator<Wait> CloseAndAskFor(eItemID item, int needed)
    {
        yield return Await(OnClose());
        yield return Await(GUI_NotEnoughPopup.Open(item, needed - User.Params[item]));
    }

    /// <summary>
    /// Adds the facts shared by all forge events to the caller's dictionary, so each call needs a
    /// fresh one.
    /// </summary>
    private void Track(eEvent happened, Dictionary<string, object> facts)
    {
        (facts["LevelID"], facts["Tier"]) = (User.LastSelectedLevelId, User.LastSelectedTier);
        (facts["ConvertFrom"], facts["ConvertTo"], facts["TokenMultiplier"]) = (tokenConvert.Input, tokenConvert.Output, tokenMultiplier);
        PluginManager.analytics?.TrackEvent(happened, facts, false);
    }

    /// <summary>
    /// No iterator: the click sounds as soon as this is called, and the returned coroutine does the
    /// closing.
    /// </summary>
    private IEnumerator<Wait> OnCloseTapped()
    {
        if (inputEnabled) Click(SoundManager.eSoundClip2D.GUI_Button_Close_01);
        return OnClose();
    }

    public IEnumerator<Wait> OnClose()
    {
        // The first call turns input off, so a second one ends here at once instead of closing
        // twice.
        if (!inputEnabled) yield break;
        inputEnabled = false;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(Screens.CloseIE(this));
    }

    /// <summary>
    /// Skips the input test and closes the popup at once, without a closing coroutine to wait for,
    /// so that the result can follow.
    /// </summary>
    public IEnumerator<Wait> OnCloseInstant()
    {
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        Screens.CloseImmediate<GUI_ForgeStart>();
    }
}
