using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A small card with one kind of thing that the player has got. The crate strip and the stage reward deal them.</summary>
public sealed class GUI_Reward_Item : Component
{
    private const string DealClip = "GUI_Results_Reward_Crate_Items";

    private Quad background = null!;
    private Burst particles = null!;

    public Label lbl_name = null!, lbl_qty = null!;
    public VQSprite icon = null!;

    /// <summary>Makes a card that springs up at that place.</summary>
    public static GUI_Reward_Item Deal(Node parent, Vector3 place, Vector2 size, DItem item, int qty)
    {
        var card = new GUI_Reward_Item();
        var node = Templates.Build(nameof(GUI_Reward_Item), parent, node => node.Add(card).Layout(Area.Around(node, size.X, size.Y)));
        node.LocalPosition = place;
        card.Init(item, qty);
        Clips.On(node, DealClip, Clips.Dealt).Play();
        card.particles.Play();
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Reward_Item_01);
        return card;
    }

    public void Init(DItem item, int qty)
    {
        GUI_2D.Instance?.SetRewardGUI(item, qty, icon, lbl_qty, lbl_name, shortenFormat: false);
        // SetRewardGUI tints the name by item, which clashes with the coloured background.
        lbl_name.Color = Color.White;
        background.Material = RewardLook.OrPlain(item.ItemID).Material;
        // A car or a weapon has a picture of its own, and no icon to scatter.
        particles.Icon = icon.spriteData == VQSpriteData.eVQSprite.none ? VQSpriteData.eVQSprite.star_gold : icon.spriteData;
    }

    private void Layout(Area card)
    {
        var room = card.Body().PrizeCard(out background);
        room.CutTop(44, 0).Text(out lbl_name, TextRole.Body);
        room.CutBottom(42, 0).Text(out lbl_qty, TextRole.Value);
        room.Icon(out icon);
        particles = card.AsNode("particles").Burst(VQSpriteData.eVQSprite.star_gold);
        (particles.Adds, particles.Count, particles.Spread, particles.Size) = (true, 8, 360, 34);
    }
}
