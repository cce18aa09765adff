using Sorvik.Engine;

namespace Sorvik.Game;

// Chooses the rows that lead to the missing item, quickest first, until the popup is full.
public sealed partial class GUI_NotEnoughPopup
{
    private void InitObjects()
    {
        foreach (var row in goObjects) row.Node.DestroyNow();
        goObjects.Clear();
        hasMysterybox = false;

        AddOffer();
        AddCurrency();
        if (GameDatas.IsForgeable(itemID) && GameDatas.GetTokenConvertByItemID(itemID) is { } conversion)
            Add(pGoForge)?.Init(itemID, conversion);
        if (itemID != eItemID.gold &&
            Choose(GameDatas.GetMysteryBoxDatasByReward([itemID]).FindAll(static box => box.IsAvailable())) is { } chosen)
        {
            Add(pGoStoreChest)?.Init(itemID, chosen, needCount);
            hasMysterybox = User.GetMysteryBox(chosen.SpecialID) == 0;
        }

        // The remaining routes end at the hub. A run that is left that way from its revive offer would never end, nor be paid.
        if (Screens.Get<GUI_Revive>() != null) return;
        if (User.GetTimerSaveData(eTimerType.explore) == null) AddStage(pGoScavenge, MissionSystem.GetAllExploreLevelByReward);
        AddStage(pGoChallenge, MissionSystem.GetAllChallengeLevelByReward);
        AddStage(pGoTurret, MissionSystem.GetAllTurretLevelByReward);
        if (GameDatas.IsBountyUnlocked() &&
            Choose(BountySystem.GetBountiesByReward([itemID]).FindAll(static bounty => bounty.IsAvailable())) is { } bounty)
            Add(pGoBounty)?.Init(itemID, bounty);
    }

    private void AddOffer()
    {
        if (GameDatas.GetCurrentSpecialOffer() is { Reward.Items.Count: > 0 } offer)
            Add(pGoSpecialOffer)?.Init(itemID, offer, isFlashSale: false);
        else if (FlashSaleManager.Instance.CurrentFlashSaleBundle is { Reward.Items.Count: > 0 } sale)
            Add(pGoSpecialOffer)?.Init(itemID, sale, isFlashSale: true);
    }

    private void AddCurrency()
    {
        if (itemID == eItemID.coin)
        {
            Add(pGoStory)?.Init(itemID);
            Add(pGoStoreCoins)?.Init(itemID, needCount);
            Add(pGoVideoCoins)?.Init(itemID, DVideo.eType.coin);
        }
        else if (itemID == eItemID.gold)
        {
            Add(pGoStoreGold)?.Init(itemID, needCount);
            Add(pGoVideoGold)?.Init(itemID, DVideo.eType.gold);
        }
    }

    /// <summary>A stage that pays the item, or else a lower grade of it, which the forge can raise.</summary>
    private void AddStage<T>(RowTemplate<GUI_NotEnoughGameMode> template, Func<List<eItemID>, List<T>> stagesThatPay) where T : GameMode
    {
        var stages = stagesThatPay([itemID]);
        if (stages.Count == 0 && GameDatas.GetBeforeTokens(itemID) is { } lower) stages = stagesThatPay(lower);
        if (Choose(stages) is { } stage) Add(template)?.Init(itemID, stage);
    }

    /// <summary>Null when the list is empty or the popup has no room for another row.</summary>
    private T? Choose<T>(List<T> choice) where T : class => choice.Count > 0 && HasSpace() ? Rng.Game.Pick(choice) : null;

    private T? Add<T>(RowTemplate<T> template) where T : GUI_NotEnoughPopupItem, new()
    {
        if (!HasSpace()) return null;
        var row = template.Make(goParent, rowWidth, Key.D1 + goObjects.Count);
        AddObject(row, goObjects.Count);
        return row;
    }
}
