using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One offer of the bounty hunter. It can be bought again and again, for as long as the skulls last.</summary>
public sealed class GUI_Bounty_Item : Widget
{
    private const int GoldLookFrom = 300;

    private readonly Label[] lblTitles = new Label[3], lblCounts = new Label[3];
    private Node goFirst = null!, goSilver = null!, goGold = null!, goLocked = null!, goSmallHighlinght = null!, goBigHighlinght = null!;
    private VQSprite vqChestIcon = null!;
    private bool inputEnabled = true;

    /// <summary>The offer's slot, from 1 to 6.</summary>
    public int displayOrder = 1;

    public GUI_BuyButton btn_buy = null!;
    public DBounty? bounty;

    public void Refresh(DBounty? offer)
    {
        if (offer is null) return;
        bounty = offer;
        var price = new ItemRequirement();
        price.Convert(offer.Price);
        btn_buy.Refresh(null, price, needFree: false);

        int look = offer.DisplayOrder <= 1 ? 0 : offer.Price?.GetFirstItem().Amount >= GoldLookFrom ? 2 : 1;
        goFirst.SetActive(look == 0);
        goSilver.SetActive(look == 1);
        goGold.SetActive(look == 2);
        bool canPay = User.HasEnoughResources(offer.Price);
        goLocked.SetActive(!canPay);
        goSmallHighlinght.SetActive(canPay && look < 2);
        goBigHighlinght.SetActive(canPay && look == 2);

        if (offer.Reward.GetFirstItem() is not ({ } item, var amount)) return;
        Screens.SetRewardGUI(item, amount, vqChestIcon, lblCounts[look], lblTitles[look], shortenFormat: false);
        if (item.ItemID == eItemID.mysteryBox && GameDatas.GetMysteryBoxData(item.SpecialID) is { } box)
            vqChestIcon.Set(box.GetSpriteData(large: true));
        lblTitles[look].Color = Color.White;
    }

    public IEnumerator<Wait> OnBuy()
    {
        if (!inputEnabled || bounty is not { } offer || !User.HasEnoughResources(offer.Price)) yield break;
        inputEnabled = false;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        inputEnabled = true;
        if (!User.HasEnoughResources(offer.Price)) yield break;

        Report(offer);
        Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
        Launch(btn_buy.PlayBuyFx());
        using (GUI_TopBar.HoldAmounts())
        {
            User.PayReward(offer.Price);
            User.AddReward(offer.Reward, true);
            Screens.Get<GUI_Bounty>()?.Refresh(needAnim: false);
            yield return Await(Screens.ShowReward2D(offer.Reward, false));
        }
        MenuTutorial.Show(MenuTutorial.eID.bountySystem, 2);
        yield return Wait.Frame;
    }

    private static void Report(DBounty offer)
    {
        QuestSystem.OnEvent(Mission.eType.BountyCollect, 1, additive: true);
        if (!User.IsCompletedTutorial(MenuTutorial.eID.bountySystem)) return;
        PluginManager.analytics?.TrackEvent(eEvent.CollectBounty, new Dictionary<string, object>
        {
            ["BountyItemID"] = offer.ItemID.ToString(),
            ["BountyID"] = offer.ID.ToString(),
            ["TierID"] = ((int)User.LastSelectedTier).ToString(),
            ["LevelID"] = User.LastSelectedLevelId.ToString(),
        }, false);
    }

    protected override void Layout(Area area)
    {
        Clips.WhenShown(Node, "deal", Clips.Dealt);
        var card = area.Body();
        var glow = card.AsNode(out goBigHighlinght).Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, new Vector2(card.Width, card.Height));
        Look(card.AsNode(out goFirst), 0, PlateColor.Orange, 0xFFB070);
        Look(card.AsNode(out goSilver), 1, PlateColor.Steel, 0xB8D4F4);
        Look(card.AsNode(out goGold), 2, PlateColor.Red, 0xFFD040);

        var room = card.Inset(14);
        var button = room.CutBottom(68, 56);
        room.CutTop(62, 0);
        room.Icon(out vqChestIcon);
        glow = button.AsNode(out goSmallHighlinght).Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, new Vector2(button.Width, button.Height));
        button.BuyButton(out btn_buy).Refresh(Localization.Localize("BOUNTY_trade"), new ItemRequirement(), needFree: false);
        room.CutBottom(52).CutRight(52).AsNode(out goLocked).Icon(VQSpriteData.eVQSprite.icon_lock);
    }

    private void Look(Area card, int look, PlateColor field, uint light)
    {
        var room = card.Tile(field);
        room.CutTop(60, 2).Well(8, 2).Text(out lblTitles[look], TextRole.Name, name: "title");
        room.CutBottom(68, 4);
        room.CutBottom(48, 4).Text(out lblCounts[look], TextRole.LargeValue, name: "count");
        room.Inset(-6, 0).Rays(Color.Rgb(light).WithAlpha(0.5f));
    }

    protected override void Wire()
    {
        btn_buy.Tapped(OnBuy);
        btn_buy.btn.Sound = null;
    }
}
