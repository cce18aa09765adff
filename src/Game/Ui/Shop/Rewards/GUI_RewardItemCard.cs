using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A large card for one item, as loot boxes, offers and the forge show it: framed and shining in the colour of its kind, or bare.
/// </summary>
public sealed partial class GUI_RewardItemCard : Component
{
    public enum eRewardItemParticleType
    {
        none = 0,
        simple = 1,
        special = 2,
        popup = 3,
    }

    public Quad card = null!;
    public Node hasBackground = null!, noBackground = null!;

    // The fields ending in 2 belong to the face without a background.
    public VQSprite icon = null!, icon2 = null!;
    public Label lbl_name = null!, lbl_name2 = null!, lbl_count = null!, lbl_count2 = null!;

    /// <summary>The item kind is ignored: all kinds use the same template. The caller positions the card.</summary>
    public static GUI_RewardItemCard InstantiateCardForReward(eItemID type) => Create(CardTemplate);

    /// <summary>A smaller card, for the minor items of an offer.</summary>
    public static GUI_RewardItemCard InstantiateCardForBundleReward(eItemID type) => Create(BundleTemplate);

    private static GUI_RewardItemCard Create(string template) => Templates.Create(template)!.Get<GUI_RewardItemCard>()!;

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
        Util.SetLayerRecursive(Node, GUI_2D.layer);
    }

    /// <summary>A kind without a look of its own keeps the plain card and does not sparkle.</summary>
    public void SetCardBackGround(eItemID type, eRewardItemParticleType particleType)
    {
        if (RewardLook.Of(type) is not { } look) return;
        card.Material = look.Material.Copy();
        if (particleType == eRewardItemParticleType.none) return;

        var effect = Templates.Create(ParticleTemplate + look.Particle, card.Node.Parent)!;
        // Behind the frame: only what reaches beyond the card is seen.
        effect.SetChildIndex(0);
        effect.Get<AnimationPlayer>()!.Play(particleType switch
        {
            eRewardItemParticleType.popup => PopupSparkle,
            eRewardItemParticleType.special => SpecialSparkle,
            _ => SimpleSparkle,
        });
    }
}
