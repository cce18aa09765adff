using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The magazines that the player has for a weapon, and the button that buys one more. Its screen wires the button.</summary>
public sealed class AmmoRow : Widget
{
    public GUI_BuyButton btnUpgradeAmmo = null!;

    private Node goPrice = null!;
    private VQSprite vqAmmoIcon = null!;
    private Label lblAmmo = null!, lblAmmoPrice = null!;

    /// <param name="offer">What the ammo logic offers; null or a maxed one hides the button.</param>
    public void Refresh(WeaponDatas weapon, GUI_Upgrade_Component.UpgradeProperties? offer)
    {
        if (WeaponCollection.GetCollection(weapon.collection) is { } family) vqAmmoIcon.Set(family.ammoIcon);
        lblAmmo.SetText("x" + User.GetAmmo(weapon.collection));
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
        lblAmmoPrice = offer.Own(out goPrice).IconText(VQSpriteData.eVQSprite.cash_small, "", TextRole.SmallValue);
        room.CutLeft(Math.Min(room.Height, room.Width * 0.4f), 6).Icon(out vqAmmoIcon);
        room.CutBottom(26, 0).Text("GARAGE_magazines", TextRole.Note, TextAlign.Left);
        room.Text(out lblAmmo, TextRole.LargeValue, TextAlign.Left);
    }
}
