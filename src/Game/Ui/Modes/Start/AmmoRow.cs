using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The magazines that the player has for a weapon, and the button that buys one more. Its screen wires the button.</summary>
public sealed class AmmoRow : Widget
{
    /// <summary><see cref="GUI_2D.colDanger"/> as markup writes it, for a number that is too low.</summary>
    private const string TooFew = "FF4A35";

    public GUI_BuyButton btnUpgradeAmmo = null!;

    private Node goPrice = null!;
    private VQSprite vqAmmoIcon = null!;
    private Label lblAmmo = null!, lblMagazines = null!, lblAmmoPrice = null!;

    /// <param name="offer">What the ammo logic offers; null or a maxed one hides the button.</param>
    /// <param name="needed">How many magazines the stage asks for. It is only shown if the player has fewer.</param>
    public void Refresh(WeaponDatas weapon, GUI_Upgrade_Component.UpgradeProperties? offer, int needed = 0)
    {
        if (WeaponCollection.GetCollection(weapon.collection) is { } family) vqAmmoIcon.Set(family.ammoIcon);
        int owned = User.GetAmmo(weapon.collection);
        lblAmmo.SetText(owned < needed ? $"{Util.Colorize($"x{owned}", TooFew)} / {needed}" : $"x{owned}");
        lblMagazines.SetText(Localization.Localize("GARAGE_magazines", Math.Max(owned, needed)));
        lblAmmoPrice.SetText(Util.FormatCash(weapon.GetAmmoPrice()));
        bool isOffered = offer != null && !offer.IsMaxed();
        btnUpgradeAmmo.Node.SetActive(isOffered);
        // The button shows the price itself.
        goPrice.SetActive(!isOffered);
        if (isOffered) btnUpgradeAmmo.Refresh(offer!.upgradeValue, offer.upgradeRequirement, needFree: false);
    }

    protected override void Layout(Area area)
    {
        var room = area.Well(8, 6);
        var offer = room.CutRight(Math.Min(200, room.Width * 0.48f), 6);
        offer.BuyButton(out btnUpgradeAmmo);
        lblAmmoPrice = offer.AsNode(out goPrice).IconText(VQSpriteData.eVQSprite.cash_small, "", TextRole.SmallValue);
        room.CutLeft(Math.Min(room.Height, room.Width * 0.3f), 6).Icon(out vqAmmoIcon);
        room.CutBottom(26, 0).Text(out lblMagazines, TextRole.Note, TextAlign.Left);
        room.Text(out lblAmmo, TextRole.LargeValue, TextAlign.Left);
    }
}
