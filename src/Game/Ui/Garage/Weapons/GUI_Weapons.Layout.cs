/*
 * Builds the controls of the armory and stores them in the fields that the rest of the class fills
 * in. Layout starts from the workshop frame, then adds the card, the upgrade band, the tile list
 * and the evolve hint. Areas are consumed as they are cut, so each step gets the room that earlier
 * cuts left over, and changing their order moves things. Several parts share one place on purpose
 * and are switched by RefreshOwnership and RefreshTimer.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Weapons
{
    /// <summary>Template of the 3-D set that is photographed where the scene has no bench.</summary>
    public const string BenchSet = "ArmoryBenchSet";

    /// <summary>
    /// Used as TilePitch, so it also sizes the selection marker: at 240 the marker starts at 120,
    /// half a pitch, and is 230 wide.
    /// </summary>
    private const float CARD_WIDTH = 240;

    /// <summary>
    /// The order is a contract: PlaceStats, the figures and the rows in RefreshStats are paired by
    /// position, so a changed or added row must be changed in RefreshStats too.
    /// </summary>
    private static readonly (VQSpriteData.eVQSprite Icon, string Key)[] stats =
        [(ammo_rifle, "GARAGE_magazine"), (upgrade_cooldown, "GARAGE_fire_rate"), (missionType_kill, "GARAGE_angle")];

    public GUI_BuyButton btnBuy = null!, btnUpgradeDamage = null!, btnUpgradeReload = null!, btnUpgradeAmmo = null!;
    private Button btnCloseWeaponEvolveDisabled = null!;
    private Node go_owned_weapon = null!, go_available_weapon = null!, go_locked_weapon = null!, goStatAmmo = null!;
    private Node buttonHighlightDamage = null!, buttonHighlightReload = null!;
    private Node goWeaponEvolveDisabled = null!, goWeaponEvolveDisabledBG = null!, goWeaponEvolveDisabledAnim = null!;
    private Label lbl_name = null!, lbl_name1 = null!, lbl_desc = null!, damageValue = null!, reloadValue = null!;
    private Label lblAmmo = null!, lblMagazines = null!;
    private Label[] figures = [];
    private Quad mshWeapon2 = null!;
    /// <summary>
    /// Stays null when an ArmoryBench exists, because then PlaceLargePicture isn't called; users
    /// must go through a null check.
    /// </summary>
    private Quad? mshWeaponIcon;
    private VQSprite vqAmmoIcon = null!;
    private List<VQSprite> damageSprites = [], reloadSprites = [];

    private protected override float TilePitch => CARD_WIDTH;

    protected override void Layout(Area screen)
    {
        StandInWorkshop(screen);
        if (ArmoryBench.Instance == null) PlaceLargePicture(screen);
        PlaceCorners(screen);

        var (header, body) = PlaceCard(screen);
        header.Text(out lbl_name, TextRole.Heading, TextAlign.Left);
        body.CutTop(88, 8).Text(out lbl_desc, TextRole.Body, TextAlign.Left);
        PlaceStats(body, stats);
        // Takes the same body area as the stats panel, which PlaceStats puts in front, so the two
        // are alternatives and not neighbours.
        var own = body.AsNode("figures");
        figures = [.. own.Rows(stats.Length, 6).Zip(stats, static (row, stat) => PlaceFigure(row, stat.Icon, stat.Key))];
        go_hideForCarStats = [own.Node];

        PlaceUpgrades(Band(screen).AsNode(out go_owned_weapon));
        // Band gives a fresh rectangle on each call, so the buy button, the lock and the timer
        // overlap at the right end. The lock comes after the buy button because it has to cover
        // it.
        Band(screen).CutRight(CardWidth).AsNode(out go_available_weapon).Inset(0, 4).BuyButton(out btnBuy, PlateColor.Yellow);
        go_locked_weapon = PlaceLock(Band(screen).CutRight(CardWidth), nameof(go_locked_weapon));
        Band(screen).CutRight(CardWidth + 90).Put(out go_timer);
        PlaceList(screen);

        var picture = PlaceEvolveHint(screen, "GARAGE_evolve_weapon_hint", out goWeaponEvolveDisabled, out goWeaponEvolveDisabledBG,
            out goWeaponEvolveDisabledAnim, out btnCloseWeaponEvolveDisabled);
        picture.CutBottom(30, 0).Text(out lbl_name1, TextRole.Name);
        picture.CutOut(out mshWeapon2);
    }

    /// <summary>Opened between two runs, the armory has no workshop behind it: pictures replace the bench and the model.</summary>
    private void PlaceLargePicture(Area screen)
    {
        screen.Still(Still.Of(BenchSet));
        var room = Between(screen, CardBottom, CardTop + 60);
        // The cut piece is dropped: this just keeps the picture from running under the card.
        room.CutRight(CardWidth);
        room.Backlight(0.2f);
        mshWeaponIcon = room.CutOut(out _, nameof(mshWeaponIcon));
    }

    /// <summary>One of the weapon's own figures, which no upgrade changes.</summary>
    private static Label PlaceFigure(Area row, VQSpriteData.eVQSprite icon, string key)
    {
        var room = row.Well(10, 6);
        room.CutLeft(44, 10).Icon(icon);
        // Cut before the caption is placed, so that the caption gets the width that remains.
        room.CutRight(84, 6).Text(out var figure, TextRole.Value, TextAlign.Right);
        room.Text(key, TextRole.Body.Soft, TextAlign.Left);
        return figure;
    }

    private void PlaceUpgrades(Area band)
    {
        // The width is read before the cut, so it's that of the whole band: at 1300 the evolve
        // button gets 230, at 1200 still 150.
        PlaceEvolve(band.CutRight(band.Width > 1200 ? 230 : 150, 10));
        var rows = band.Middle(1200, band.Height).Columns(3, 8);
        var (figure, level) = PlaceUpgrade(rows[0], upgrade_damage, out _, out btnUpgradeDamage);
        figure.Text(out damageValue, TextRole.LargeValue, TextAlign.Left);
        damageSprites = PlacePips(level);
        (figure, level) = PlaceUpgrade(rows[1], upgrade_cooldown, out _, out btnUpgradeReload);
        figure.Text(out reloadValue, TextRole.LargeValue, TextAlign.Left);
        reloadSprites = PlacePips(level);
        (figure, level) = PlaceUpgrade(rows[2].AsNode(out goStatAmmo), ammo_rifle, out vqAmmoIcon, out btnUpgradeAmmo);
        figure.Text(out lblAmmo, TextRole.LargeValue, TextAlign.Left);
        level.Text(out lblMagazines, TextRole.Note);
        (buttonHighlightDamage, buttonHighlightReload) = (PlaceWarning(band, btnUpgradeDamage), PlaceWarning(band, btnUpgradeReload));
    }
}
