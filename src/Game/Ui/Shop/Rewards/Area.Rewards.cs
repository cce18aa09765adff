using System.Numerics;
using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

// Layout helpers for screens that show rewards.
public sealed partial class Area
{
    /// <summary>Large rays are painted at this size and stretched: they are soft anyway.</summary>
    private const float RaysSize = 512;

    /// <summary>A fixed-size area around a node, for parts that are created after their screen's layout has run.</summary>
    public static Area Around(Node node, float width, float height) =>
        new(new LayoutRun(), node, -width / 2, -height / 2, width / 2, height / 2);

    /// <summary>Rotating rays of that diameter, centred on the area. The caller sets their colour.</summary>
    public Quad TurningRays(float diameter)
    {
        var wheel = AsNode("rays");
        Clips.WhenShown(wheel.Node, "turn", Clips.Wheel);
        float painted = Math.Min(diameter, RaysSize);
        var rays = wheel.AsNode("body").At(0, 0, painted, painted).Plate(static (width, height) => new RaysPlate(width, height));
        rays.Size = new Vector2(diameter);
        return rays;
    }

    /// <summary>Static rays that fill the area. Unlike rotating ones, they don't force an idle menu to redraw.</summary>
    public Quad Rays(Color color)
    {
        var rays = Plate(static (width, height) => new RaysPlate(width, height), "rays");
        rays.Color = color;
        return rays;
    }

    /// <summary>A card's frame with a plain background, whose material the caller replaces. Returns the room on it.</summary>
    public Area PrizeCard(out Quad background)
    {
        const float frame = 8;
        Plate(static (width, height) => new TilePlate(width, height));
        background = Inset(frame).Color(Engine.Color.White, nameof(background));
        background.Material = RewardLook.Plain.Material;
        return Inset(frame + 3);
    }

    /// <summary>A crate that bursts into a row of cards. The cards are as high as the area, and that distance apart.</summary>
    public GUI_Crate_Reward CrateStrip(
        out GUI_Crate_Reward strip, float distance = GUI_Crate_Reward.REWARD_DISTANCE,
        [CallerArgumentExpression(nameof(strip))] string name = "")
    {
        var area = AsNode(NameOf(name));
        strip = Take<GUI_Crate_Reward>(area.Node);
        strip.Place(area, distance);
        return strip;
    }

    /// <summary>An icon with its amount below, in a well.</summary>
    public GUI_RewardSlot RewardSlot(out GUI_RewardSlot slot, [CallerArgumentExpression(nameof(slot))] string name = "")
    {
        var area = AsNode(NameOf(name));
        slot = Take<GUI_RewardSlot>(area.Node);
        area.Plate(static (width, height) => new WellPlate(width, height));
        area = area.Inset(4);
        area.CutBottom(24, 0).Text(out slot.lbl_count, TextRole.Caption);
        area.Icon(out slot.vqs_icon);
        return slot;
    }
}
