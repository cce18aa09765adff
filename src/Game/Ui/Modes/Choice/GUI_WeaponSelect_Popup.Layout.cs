/*
 * Builds the weapon choice's widgets in the rooms that ChoiceFrame hands out: buttons, two
 * requirement rows, the ammo row and the zombie health display. Nothing is decided here; Refresh
 * later switches the nodes, and Show writes the health figure.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_WeaponSelect_Popup
{
    public Node goUpgradeWeaponBig = null!, goUpgradeWeaponSmall = null!, goBuyWeapon = null!;

    private Button btnUpgradeWeaponBig = null!, btnUpgradeWeaponSmall = null!, btnBuyWeapon = null!;
    private Node goBuyWeaponFX = null!, Damage = null!, Reload = null!;
    private Label lblRecommendation = null!, lblRecommendationDamage = null!, lblRecommendationReload = null!, lblZombieHP = null!;
    private AmmoRow goStatAmmo = null!;

    protected override void Layout(Area screen)
    {
        var rooms = ChoiceFrame(screen, "CHOICE_weapon_title");
        Group(rooms.BigButton, out goUpgradeWeaponBig)
            .Button(out btnUpgradeWeaponBig, "CHOICE_upgrade_weapon", PlateColor.Green, Key.Enter);
        Group(rooms.SmallButton, out goUpgradeWeaponSmall).Button(out btnUpgradeWeaponSmall, "CHOICE_upgrade", PlateColor.Steel);
        var buy = Group(rooms.BigButton, out goBuyWeapon);
        // Lies inside the buy group, so it shows only while buying is offered, and Refresh lights
        // it for weapon_rifle alone.
        var glow = buy.AsNode(out goBuyWeaponFX).Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, new(buy.Width, buy.Height));
        buy.Button(out btnBuyWeapon, "CHOICE_buy_weapon", PlateColor.Green, Key.Enter);

        // Cut off before Rows divides the rest, so the heading takes no space from a row.
        lblRecommendation = rooms.Requirements.CutTop(24, 0).Text("CHOICE_required", TextRole.Note, TextAlign.Left);
        var rows = rooms.Requirements.Rows(2, 2);
        lblRecommendationDamage = RequirementRow(rows[0].AsNode(out Damage), upgrade_damage, "CHOICE_damage");
        lblRecommendationReload = RequirementRow(rows[1].AsNode(out Reload), upgrade_cooldown, "CHOICE_reload");
        // Stays hidden until Refresh finds an owned weapon that isn't a turret's in an endurance
        // or pvp entry.
        rooms.Extra.Put(out goStatAmmo).Node.SetActive(false);

        var health = rooms.Header.Inset(0, 5).Well(8, 3);
        health.CutLeft(health.Height, 8).Icon(icon_skull_2);
        // Cuts go from the edge inward: the percent sign first, then the number to its left, and
        // the caption takes what remains.
        health.CutRight(26, 2).Text("CHOICE_percent", TextRole.SmallValue.Red, TextAlign.Left);
        health.CutRight(66, 4).Text(out lblZombieHP, TextRole.SmallValue.Red, TextAlign.Right);
        health.Text("CHOICE_zombie_health", TextRole.Body, TextAlign.Left);
    }
}
