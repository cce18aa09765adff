/*
 * Shows one offer as a card and carries out its purchase. Layout builds three frames on top of
 * each other, and Refresh turns on the one that suits the offer, then fills in the price, the
 * reward and its picture. OnBuy pays, adds the reward and has the whole stall refreshed, because
 * every purchase changes what the other cards can still be bought with. GUI_Bounty creates the
 * cards, sets their slot and calls Refresh, which must run before a purchase is possible.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One offer of the bounty hunter. It can be bought again and again, for as long as the skulls last.</summary>
public sealed class GUI_Bounty_Item : Widget
{
    /// <summary>The set on which offers are photographed, and what an item's template there is called before its name.</summary>
    public const string Shelf = "BountyShelf", Loot = "Loot/";

    private const int GoldLookFrom = 300, CashInABundle = 500, MostContents = 10;

    /// <summary>
    /// Indexed by look: 0 for the first offer, 1 for silver, 2 for gold.
    /// </summary>
    private readonly Label[] lblTitles = new Label[3], lblCounts = new Label[3];
    private Node goFirst = null!, goSilver = null!, goGold = null!, goLocked = null!, goSmallHighlinght = null!, goBigHighlinght = null!;
    private VQSprite vqChestIcon = null!;
    /// <summary>
    /// Only one of the two shows a picture: the first for ordinary items, the second for loot
    /// boxes, which need room below for their contents.
    /// </summary>
    private StillPicture pile = null!, pileOfBoxes = null!;
    private Node goContents = null!;
    private VQSprite[] contents = [];
    private float contentsWidth;
    private bool inputEnabled = true;

    /// <summary>The offer's slot, from 1 to 6.</summary>
    public int displayOrder = 1;

    public GUI_BuyButton btn_buy = null!;
    public DBounty? bounty;

    public void Refresh(DBounty? offer)
    {
        // An empty slot changes nothing: the card keeps its last offer and its look.
        if (offer is null) return;
        bounty = offer;
        var price = new ItemRequirement();
        price.Convert(offer.Price);
        btn_buy.Refresh(null, price, needFree: false);

        // The first offer keeps its own look at any price. For the others the amount of the first
        // price item decides: 299 gives silver, 300 gives gold. An offer without a price gets
        // silver, since a comparison with null is false.
        int look = offer.DisplayOrder <= 1 ? 0 : offer.Price?.GetFirstItem().Amount >= GoldLookFrom ? 2 : 1;
        goFirst.SetActive(look == 0);
        goSilver.SetActive(look == 1);
        goGold.SetActive(look == 2);
        // The counts lie outside the frames, so hiding a frame does not hide its count.
        foreach (var (i, count) in lblCounts.Index()) count.Node.SetActive(i == look);
        bool canPay = User.HasEnoughResources(offer.Price);
        goLocked.SetActive(!canPay);
        goSmallHighlinght.SetActive(canPay && look < 2);
        goBigHighlinght.SetActive(canPay && look == 2);

        // A reward without a first item leaves the picture and texts as they were; the price and
        // the highlights are already up to date.
        if (offer.Reward.GetFirstItem() is not ({ } item, var amount)) return;
        Screens.SetRewardGUI(item, amount, vqChestIcon, lblCounts[look], lblTitles[look], shortenFormat: false);
        lblTitles[look].Color = Color.White;
        var box = item.ItemID == eItemID.mysteryBox ? GameDatas.GetMysteryBoxData(item.SpecialID) : null;
        // Must follow SetRewardGUI, which is given the same icon, so that the box's large sprite
        // is the one that stays.
        if (box != null) vqChestIcon.Set(box.GetSpriteData(large: true));
        var picture = PictureOf(item.ItemID, box, amount);
        pile.Still = box == null ? picture : null;
        pileOfBoxes.Still = box == null ? null : picture;
        // The flat icon appears only when there is no model to photograph.
        vqChestIcon.Node.SetActive(picture == null);
        ShowContents(box);
    }

    /// <summary>A pile that grows with the amount, so that ten boxes don't look like three. Null for what has no model.</summary>
    private static Still? PictureOf(eItemID item, DMysteryBox? box, int amount)
    {
        string template = box == null ? Loot + item : CrateStage.Crates + CrateOf(box.Type);
        if (!Templates.Has(template)) return null;
        // Coins are counted in bundles: 5000 coins are treated as 10 pieces. Fewer than 500 give
        // 0, which the next step raises to one.
        if (item == eItemID.coin) amount /= CashInABundle;
        // Grows much more slowly than the amount: 3 give 3 pieces, 10 give 4 and 100 give 10. A
        // single item would round to 2, so the upper limit is the amount itself. The inner Max
        // keeps that limit from falling below 1, for which Clamp would throw.
        int count = Math.Clamp((int)MathF.Round(1.8f * MathF.Pow(amount, 0.37f)), 1, Math.Max(1, amount));
        return Still.Of(Shelf) with { Pile = (template, count) };
    }

    /// <summary>Boxes that are won and not bought are of plain wood, as on their icon.</summary>
    private static string CrateOf(DMysteryBox.eType type) =>
        CrateStage.KindOf(type >= DMysteryBox.eType.road ? DMysteryBox.eType.m_box : type).Crate;

    /// <summary>The kinds of things that may be in the box, side by side.</summary>
    private void ShowContents(DMysteryBox? box)
    {
        goContents.SetActive(box != null);
        if (box == null || CGame.Instance?.storage is not { } storage) return;
        // Sorted before it is cut to ten, so that the priority decides which kinds are left out.
        // The limit equals the number of sprites that Layout made.
        eItemID[] inside = [.. box.Items.Where(static entry => entry.Amount >= 1 && entry.Item.ItemID != eItemID.none)
            .Select(static entry => entry.Item.ItemID).Distinct().OrderBy(GUI_Store_MysteryBox_Pack.GetItemPriority).Take(MostContents)];
        // Icons stand 44 apart while they fit and move closer when there are too many for the
        // strip.
        float pitch = Math.Min(44, contentsWidth / Math.Max(1, inside.Length)), size = Math.Min(pitch, 38);
        foreach (var (i, sprite) in contents.Index())
        {
            sprite.Node.SetActive(i < inside.Length);
            if (i >= inside.Length) continue;
            sprite.Set(storage.GetRewardIcon(inside[i], isBig: false));
            // Centres the row around 0: four icons at a pitch of 44 stand at -66, -22, 22 and 66.
            sprite.Node.LocalPosition = sprite.Node.LocalPosition with { X = (i - (inside.Length - 1) / 2f) * pitch };
            sprite.Node.LocalScale = new Vector3(size, size, 1);
        }
    }

    public IEnumerator<Wait> OnBuy()
    {
        if (!inputEnabled || bounty is not { } offer || !User.HasEnoughResources(offer.Price)) yield break;
        // Input is off while the highlight closes, so a second tap in that time cannot start
        // another purchase.
        inputEnabled = false;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        inputEnabled = true;
        // Checked again because the skulls may have been spent during the wait.
        if (!User.HasEnoughResources(offer.Price)) yield break;

        Report(offer);
        Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
        Launch(btn_buy.PlayBuyFx());
        // Covers the payment, the reward and its presentation, so the top bar's amounts are held
        // until the reward has been shown.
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
        // The quest counts every purchase, but analytics only hears of those made after the
        // tutorial is completed.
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
        // Runs when the node is activated, which is how InitBounties deals the cards one by one:
        // it hides each and shows it after a delay.
        Clips.WhenShown(Node, "deal", Clips.Dealt);
        var card = area.Body();
        var glow = card.AsNode(out goBigHighlinght).Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, new Vector2(card.Width, card.Height));
        Look(card.AsNode(out goFirst), 0, PlateColor.Orange, 0xFFB070);
        Look(card.AsNode(out goSilver), 1, PlateColor.Steel, 0xB8D4F4);
        Look(card.AsNode(out goGold), 2, PlateColor.Red, 0xFFD040);

        var room = card.Inset(14);
        var button = room.CutBottom(68, 4);
        // Leaves the title's place free: Look cuts 60 and a gap of 2 there, and the same 68 and 4
        // at the bottom for the button.
        room.CutTop(62, 0);
        pile = room.Still(name: nameof(pile));
        room.Inset(20, 30).Icon(out vqChestIcon);
        var inside = room.CutBottom(44, 2).AsNode(out goContents).Well(6, 2);
        contentsWidth = inside.Width;
        contents = [.. Enumerable.Range(0, MostContents).Select(i => inside.Icon(out _, name: $"content{i}"))];
        // Made after the strip for the contents was cut off, so this picture is the lower one,
        // while the pile above was given the whole room.
        pileOfBoxes = room.Still(name: nameof(pileOfBoxes));
        PlaceCounts(room.InFront("counts"));

        glow = button.AsNode(out goSmallHighlinght).Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, new Vector2(button.Width, button.Height));
        button.BuyButton(out btn_buy).Refresh(Localization.Localize("BOUNTY_trade"), new ItemRequirement(), needFree: false);
        room.InFront("lock", 0.2f).CutTop(48).CutRight(48).AsNode(out goLocked).Icon(VQSpriteData.eVQSprite.icon_lock);
    }

    private void PlaceCounts(Area picture)
    {
        // All three labels share one place; Refresh leaves a single one active.
        picture = picture.CutTop(50).Inset(10, 0);
        for (int look = 0; look < lblCounts.Length; look++)
            picture.Text(out lblCounts[look], TextRole.LargeValue, TextAlign.Left, $"count{look}");
    }

    private void Look(Area card, int look, PlateColor field, uint light)
    {
        var room = card.Tile(field);
        room.CutTop(60, 2).Well(8, 2).Text(out lblTitles[look], TextRole.Name, name: "title");
        room.CutBottom(68, 4);
        room.Inset(-6, 0).Rays(Color.Rgb(light).WithAlpha(0.5f));
    }

    protected override void Wire()
    {
        btn_buy.Tapped(OnBuy);
        // OnBuy plays its own sound, and only when the purchase goes through.
        btn_buy.btn.Sound = null;
    }
}
