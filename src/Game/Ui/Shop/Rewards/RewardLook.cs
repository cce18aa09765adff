using Sorvik.Engine;
using static Sorvik.Game.eItemID;

namespace Sorvik.Game;

/// <summary>
/// The look of an item kind on a reward card: its background, that background's colour, and one of three sparkle effects.
/// </summary>
public sealed record RewardLook(int Background, Color Color, int Particle)
{
    /// <summary>For everything that belongs to no group: cars, weapons, skulls, VIP points.</summary>
    public static readonly RewardLook Plain = new(0, Color.Rgb(0x8C8880), 0);

    private static readonly RewardLook
        ammo = new(1, Color.Rgb(0xD8641C), 2), refills = new(2, Color.Rgb(0x2FAE9C), 3), cash = new(3, Color.Rgb(0x5FAE42), 1),
        bars = new(4, Color.Rgb(0xFFB81A), 2), tickets = new(5, Color.Rgb(0x9A55E0), 2), bronze = new(6, Color.Rgb(0xCF7440), 2),
        boxes = new(7, Color.Rgb(0xD6452E), 2), silver = new(8, Color.Rgb(0x94B2D6), 1), golden = new(9, Color.Rgb(0xF2CC3A), 2),
        keys = new(10, Color.Rgb(0x3F9FE8), 3);

    public static readonly RewardLook[] All = [Plain, ammo, refills, cash, bars, tickets, bronze, boxes, silver, golden, keys];

    /// <summary>The name of the background material, and of its texture in the asset pack.</summary>
    public string BackgroundName => "Reward_Item_Card_Background_" + Background;

    public Material Material => NamedMaterials.Find(BackgroundName)!;

    public static RewardLook? Of(eItemID item) => item switch
    {
        >= ammo_minigun and <= ammo_rifle => ammo,
        >= refillStoryEnergy and <= refillPVPEnergy or >= unlimitedStoryEnergy and <= unlimitedPVPEnergy => refills,
        >= energy_story and <= energy_turret => keys,
        coin => cash,
        gold => bars,
        >= timerTicket0 and <= timerTicket3 => tickets,
        mysteryBox => boxes,
        _ => GameDatas.TokenOf(item)?.Grade switch { 0 => bronze, 1 => silver, 2 => golden, _ => null },
    };

    public static RewardLook OrPlain(eItemID item) => Of(item) ?? Plain;
}
