/*
 * Fills the price groups from an ItemRequirement and plays the burst that follows a purchase.
 * Refresh activates one group for the well, writes the amounts, and falls back to the free text if
 * there were none. It also keeps the requirement, from which PlayBuyFx later chooses its effect;
 * before the first Refresh with a requirement there is nothing to play.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A button with a price. It shows gold, else cash, else a token, marks a price that the player can't pay, and shows 0 as free.
/// </summary>
public sealed partial class GUI_BuyButton : Component
{
    internal const float FxTime = 0.5f;

    private static readonly Color goldOk = new(0.92f, 0.92f, 0.7f);

    /// <summary>The price shown last.</summary>
    public ItemRequirement? requirement;

    private bool isPlayingBuyFx;

    public void Refresh(string? title, ItemRequirement? req, bool needFree)
    {
        // Without a requirement the button keeps what it showed before.
        if (req == null) return;
        requirement = req;
        if (title != null) lbl_title.SetText(title);
        int gold = req.Get(eItemID.gold), coins = req.Get(eItemID.coin);
        go_Gold.Node.SetActive(gold >= 1);
        go_Coin.Node.SetActive(gold < 1 && coins > 0);
        go_Token.Node.SetActive(gold < 1 && coins < 1);

        tokenTag.Node.SetActive(false);
        bool isPriced = false;
        if (coins > 0) Show(go_Coin, eItemID.coin, coins, GUI_2D.colOk);
        if (gold > 0) Show(go_Gold, eItemID.gold, gold, goldOk);
        // Of several kinds of tokens, only the last one is shown.
        for (int i = 0; i < User.rewardTypesCount; i++)
        {
            var kind = User.rewardTypes[i];
            if (req.GetByIndex(i) <= 0 || kind is eItemID.coin or eItemID.gold) continue;
            // With 500 cash and 2 tokens the cash has the well, so the tokens go to the corner
            // tag; tokens alone take the well.
            var group = go_Token.Node.ActiveSelf ? go_Token : tokenTag;
            // When the purchase is free the tag stays hidden, as the well already says so.
            group.Node.SetActive(!needFree || group == go_Token);
            if (CGame.Instance?.storage is { } storage) group.Icon.Set(storage.GetRewardIcon(kind, isBig: false));
            Show(group, kind, req.GetByIndex(i), Color.White);
        }
        // Only the look changes: the button still takes taps when the price can't be paid.
        btn.LooksDisabled = !needFree && !req.IsProgressCompleted();
        if (isPriced) return;
        // No amount above 0 was found, so the coin group carries the free text, without its icon.
        go_Coin.Node.SetActive(true);
        go_Token.Node.SetActive(false);
        go_Coin.Show(Localization.Localize("LBL_free"), canPay: true, go_Coin.Label.Color, isFree: true);

        void Show(PriceGroup group, eItemID kind, int amount, Color ok)
        {
            group.Show(needFree ? Localization.Localize("LBL_free") : Util.FormatCash(amount), needFree || User.Params[kind] >= amount, ok,
                needFree);
            isPriced = true;
        }
    }

    /// <summary>Lets cash or gold fly out of the button, after a successful purchase.</summary>
    public IEnumerator<Wait> PlayBuyFx()
    {
        if (isPlayingBuyFx || GUI_2D.Instance is not { } screens) yield break;
        var effect = requirement?.Get(eItemID.coin) > 0 ? screens.goBuyFxCoin
            : requirement?.Get(eItemID.gold) > 0 ? screens.goBuyFxGold
            : null;
        if (effect == null) yield break;
        isPlayingBuyFx = true;
        try
        {
            effect.Position = Node.Position + new Vector3(0, 0, -0.5f);
            // Must come before Play, which starts no flight on an inactive node.
            effect.SetActive(true);
            effect.Get<Burst>()?.Play();
            yield return Wait.Seconds(FxTime);
        }
        finally
        {
            effect.SetActive(false);
            isPlayingBuyFx = false;
        }
    }
}
