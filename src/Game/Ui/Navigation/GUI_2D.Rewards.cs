using Sorvik.Engine;

namespace Sorvik.Game;

// Displays rewards, and presents them to the player.
public sealed partial class GUI_2D
{
    /// <summary>
    /// Fills a cell with an item: its icon or picture, how many, and what it is called. A cell may be filled again with anything else.
    /// </summary>
    public void SetRewardGUI(DItem item, int count, VQSprite sprite, Label? lblCount, Label? lblName, bool shortenFormat)
    {
        var id = item.ItemID;
        if (lblName != null)
        {
            lblName.SetText(GameDatas.GetItemName(id, false));
            lblName.Color *= GameDatas.GetItemColor(id);
        }
        string amount = Util.FormatCash(count, shortenFormat);
        switch (id)
        {
            case >= eItemID.gameMode_endurance and <= eItemID.gameMode_pvp:
                Fill(Icon(), "");
                break;
            case >= eItemID.unlimitedStoryEnergy and <= eItemID.unlimitedPVPEnergy:
                Fill(Icon(), Localization.Translate("Unlimited"));
                break;
            case >= eItemID.refillStoryEnergy and <= eItemID.refillPVPEnergy:
                Fill(Icon(), Localization.Translate("MAX"));
                break;
            case eItemID.vehicle:
                lblCount.SetText(VehicleDatas.GetVehicleDatas((eVehicle)item.SpecialID)?.vehicleName ?? "");
                RewardPicture.Show(sprite, CGame.Instance?.storage?.GetVehicleSprite((eVehicle)item.SpecialID, false));
                break;
            case eItemID.weapon:
                lblCount.SetText(WeaponDatas.GetDatas((ePartType)item.SpecialID)?.Name ?? "");
                RewardPicture.Show(sprite, CGame.Instance?.storage?.GetWeaponSprite((ePartType)item.SpecialID, false));
                break;
            case eItemID.mysteryBox:
                if (GameDatas.GetMysteryBoxData(item.SpecialID) is not { } box) return;
                Fill(box.GetSpriteData(large: false), "x" + amount);
                lblName.SetText(box.Name);
                break;
            case eItemID.vipPoint:
                Fill(Icon(), "+" + amount);
                break;
            case eItemID.tier:
                // Here the amount names the chapter.
                if (CGame.Instance?.storage?.GetTierData((eTier)count) is { } chapter) Fill(chapter.spriteId, "");
                break;
            case eItemID.forge or eItemID.bountySystem:
                Fill(Icon(), "");
                break;
            default:
                Fill(Icon(), "x" + amount);
                break;
        }

        VQSpriteData.eVQSprite Icon() => CGame.Instance?.storage?.GetRewardIcon(id, isBig: true) ?? VQSpriteData.eVQSprite.none;

        void Fill(VQSpriteData.eVQSprite icon, string text)
        {
            RewardPicture.Show(sprite, icon);
            lblCount.SetText(text);
        }
    }

    /// <summary>
    /// Presents a reward: first a popup for each new car and weapon, then the reward popup. A caller that has already paid passes
    /// the result of <see cref="NewsIn"/> from before the payment; otherwise whatever the player does not own counts as new.
    /// </summary>
    public IEnumerator<Wait> ShowReward(DReward reward, IReadOnlyCollection<DItem>? news = null)
    {
        guiNotification?.CloseNotification();
        foreach (var item in news ?? NewsIn(reward))
        {
            if (item.ItemID == eItemID.vehicle) yield return Await(GUI_Buy_Car.Open((eVehicle)item.SpecialID));
            if (item.ItemID == eItemID.weapon) yield return Await(GUI_Buy_Weapon.Open((ePartType)item.SpecialID));
        }
        yield return Await(ShowReward2D(reward, false));
    }

    /// <summary>The cars and weapons of a reward that the player does not own. Ask before the reward is paid.</summary>
    public static List<DItem> NewsIn(DReward reward) => reward.Items.Keys.Where(static item =>
        item.ItemID == eItemID.vehicle && !User.HasVehicle((eVehicle)item.SpecialID) ||
        item.ItemID == eItemID.weapon && !User.HasWeapon((ePartType)item.SpecialID)).ToList();

    /// <summary>Shows a reward without announcing what is new in it, and without VIP points that lead to no further level.</summary>
    public IEnumerator<Wait> ShowReward2D(DReward? reward, bool needRainParticle, string? title = null)
    {
        guiNotification?.CloseNotification();
        if (VIPSystem.Instance.IsAtTop && reward?.GetItem(eItemID.vipPoint).Item is { } points)
        {
            reward = new DReward(reward.Items);
            reward.SetItemAmount(points, 0);
            if (reward.GetFirstItem().Item == null) yield break;
        }
        yield return Await(GUI_GetReward_2D.Open(reward, title));
    }

    /// <summary>Opens loot boxes.</summary>
    public IEnumerator<Wait> ShowReward3D(DMysteryBox mysteryBox, int openCount, bool openForFree, bool openForReward) =>
        GUI_GetReward.Open(mysteryBox, openCount, openForFree, openForReward);

    /// <summary>Lets the top bar count cash and gold up by what a reward brought.</summary>
    public IEnumerator<Wait> AnimateTopBarCurrencyIE(DReward? rewards)
    {
        if (guiTopBar != null) yield return Await(guiTopBar.AnimateCurrencyIE(rewards));
    }
}
