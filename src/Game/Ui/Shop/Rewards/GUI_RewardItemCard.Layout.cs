/*
 * Registers the templates from which reward cards and their sparkles are created, and lays both
 * out. RegisterTemplates has to run before any of these names is requested. Both card sizes share
 * one Layout, which derives its text sizes from the card's height. The clips address child nodes
 * by name, so "body" and "sparks" must stay as they are.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_RewardItemCard
{
    private const string CardTemplate = "Reward_Item_Card", BundleTemplate = "Reward_Item_Card_InBundle";
    private const string ParticleTemplate = "RewardItemCards/RewardItemCardParticle_";
    private const string SimpleClip = "Reward_Crate_Items", SpecialClip = "Reward_Crate_Items_Special";
    private const string SimpleSparkle = "RewardItemCardParticle", SpecialSparkle = "RewardItemCardParticle_Special",
        PopupSparkle = "RewardItemCardParticle_Popup";

    /// <summary>The two cards, their backgrounds and the three sparkles.</summary>
    internal static void RegisterTemplates()
    {
        Templates.Register(CardTemplate, static node => node.Add(new GUI_RewardItemCard()).Layout(Area.Around(node, 230, 310)));
        Templates.Register(BundleTemplate, static node => node.Add(new GUI_RewardItemCard()).Layout(Area.Around(node, 150, 210)));
        Templates.Register(ParticleTemplate + 1, static node => Sparkle(node, star_grey, Color.Rgb(0xC8DCF0)));
        Templates.Register(ParticleTemplate + 2, static node => Sparkle(node, star_gold, Color.Rgb(0xF2B43A)));
        Templates.Register(ParticleTemplate + 3, static node => Sparkle(node, icon_nitro_glow, Color.Rgb(0x3FB4E8)));
        // Each pass has its own name variable, so every factory loads its own texture.
        foreach (string name in RewardLook.All.Select(static look => look.BackgroundName))
            NamedMaterials.Register(name, () => new Material("Interface", name) { MainTexture = Texture.Find(name) });
    }

    /// <summary>
    /// Two faces lie on the same body, one framed and one bare. The framed one starts visible.
    /// </summary>
    private void Layout(Area area)
    {
        Node.Add(new AnimationPlayer().Add(SimpleClip, Clips.Dealt).Add(SpecialClip, Clips.DealtWithPomp));
        var body = area.Body();
        Face(body.AsNode(out hasBackground).PrizeCard(out card), out icon, out lbl_name, out lbl_count);
        Face(body.AsNode(out noBackground), out icon2, out lbl_name2, out lbl_count2);
        noBackground.SetActive(false);

        // Measures by the whole card, not by the room, which is smaller inside the frame; both
        // faces thus get equal text. On a card 310 high, name and count take 62 each, leaving the
        // picture 186 on the bare face and 164 on the framed one.
        void Face(Area room, out VQSprite picture, out Label name, out Label count)
        {
            room.CutTop(area.Height * 0.2f, 0).Text(out name, TextStyles.Name, area.Height * 0.095f);
            room.CutBottom(area.Height * 0.2f, 0).Text(out count, TextStyles.Display, area.Height * 0.16f);
            room.Icon(out picture);
        }
    }

    private static void Sparkle(Node node, VQSpriteData.eVQSprite spark, Color light)
    {
        var area = Area.Around(node, 310, 310);
        area.Body().TurningRays(470).Color = light;
        var sparks = area.AsNode("sparks").Burst(spark);
        (sparks.Adds, sparks.Count, sparks.Spread, sparks.Size, sparks.Speed, sparks.Seconds) = (true, 16, 360, 40, 740, 0.8f);
        // The player is created without PlaysOnEnable and holds all three clips, so one sparkle
        // template serves simple, special and popup cards; the clip is chosen by name.
        node.Add(new AnimationPlayer().Add(SimpleSparkle, Clips.Glint).Add(SpecialSparkle, Clips.Blaze).Add(PopupSparkle, Clips.Shine));
    }
}
