using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A large card for one item, as loot boxes, offers and the forge show it: framed and shining in the colour of its kind, or bare.</summary>
public sealed class GUI_RewardItemCard : Component
{
    public enum eRewardItemParticleType
    {
        none = 0,
        simple = 1,
        special = 2,
        popup = 3,
    }

    private const string SimpleClip = "Reward_Crate_Items", SpecialClip = "Reward_Crate_Items_Special";

    /// <summary>What the three sparkles scatter.</summary>
    private static readonly VQSpriteData.eVQSprite[] sparks =
        [VQSpriteData.eVQSprite.star_grey, VQSpriteData.eVQSprite.star_gold, VQSpriteData.eVQSprite.icon_nitro_glow];

    private float size;

    public Quad card = null!;
    public Node hasBackground = null!, noBackground = null!;

    // The second of each stands on the bare face.
    public VQSprite icon = null!, icon2 = null!;
    public Label lbl_name = null!, lbl_name2 = null!, lbl_count = null!, lbl_count2 = null!;

    /// <summary>Every kind gets the same card; the caller gives it its place.</summary>
    public static GUI_RewardItemCard InstantiateCardForReward(eItemID type) => Create("Reward_Item_Card", 230, 310);

    /// <summary>A smaller one, for the lesser items of an offer.</summary>
    public static GUI_RewardItemCard InstantiateCardForBundleReward(eItemID type) => Create("Reward_Item_Card_InBundle", 150, 210);

    private static GUI_RewardItemCard Create(string name, float width, float height)
    {
        var made = new GUI_RewardItemCard { size = height };
        Templates.Build(name, null, node => node.Add(made).Layout(Area.Around(node, width, height)));
        return made;
    }

    public void Set(DItem item, int count, bool needCardBackground, bool needName, eRewardItemParticleType particleType)
    {
        GUI_2D.Instance?.SetRewardGUI(item, count, icon, lbl_count, lbl_name, false);
        GUI_2D.Instance?.SetRewardGUI(item, count, icon2, lbl_count2, lbl_name2, false);
        lbl_name.Color = lbl_name2.Color = Color.White;
        hasBackground.SetActive(needCardBackground);
        noBackground.SetActive(!needCardBackground);
        lbl_name.Node.SetActive(needName);
        lbl_name2.Node.SetActive(needName);
        lbl_count.Node.SetActive(count != 0);
        lbl_count2.Node.SetActive(count != 0);
        SetCardBackGround(item.ItemID, particleType);
        if (particleType == eRewardItemParticleType.simple) Node.Get<AnimationPlayer>()!.Play(SimpleClip);
        if (particleType == eRewardItemParticleType.special) Node.Get<AnimationPlayer>()!.Play(SpecialClip);
        Node.SetLayerBelow(GUI_2D.layer);
    }

    /// <summary>A kind without a look of its own keeps the plain card and does not sparkle.</summary>
    public void SetCardBackGround(eItemID type, eRewardItemParticleType particleType)
    {
        if (RewardLook.Of(type) is not { } look) return;
        card.Color = look.Color;
        if (particleType == eRewardItemParticleType.none) return;

        var effect = Area.Around(new Node($"RewardItemCardParticle_{look.Particle}", card.Node.Parent), size, size);
        // Behind the frame: only what reaches beyond the card is seen.
        effect.Node.SetChildIndex(0);
        bool isSpecial = particleType == eRewardItemParticleType.special;
        if (particleType != eRewardItemParticleType.simple) effect.TurningRays(size * (isSpecial ? 2 : 1.5f)).Color = look.Color;
        var burst = effect.Burst(sparks[look.Particle - 1]);
        (burst.Adds, burst.Spread, burst.Size, burst.Speed, burst.Seconds) = (true, 360, 40, size * 2.4f, isSpecial ? 1.4f : 0.8f);
        burst.Count = isSpecial ? 32 : 14;
        burst.Play();
    }

    private void Layout(Area area)
    {
        Node.Add(new AnimationPlayer().Add(SimpleClip, Clips.Dealt).Add(SpecialClip, Clips.DealtWithPomp));
        var body = area.Body();
        Face(body.Own(out hasBackground).PrizeCard(out card), out icon, out lbl_name, out lbl_count);
        Face(body.Own(out noBackground), out icon2, out lbl_name2, out lbl_count2);
        card.Color = RewardLook.PlainColor;
        noBackground.SetActive(false);
    }

    private void Face(Area room, out VQSprite picture, out Label name, out Label count)
    {
        room.CutTop(size * 0.2f, 0).Text(out name, TextStyles.Name, size * 0.095f);
        room.CutBottom(size * 0.2f, 0).Text(out count, TextStyles.Display, size * 0.16f);
        room.Icon(out picture);
    }
}
