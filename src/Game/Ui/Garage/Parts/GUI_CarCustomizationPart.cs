/*
 * Shows one part as a tile in the parts panel and fits it to the parked vehicle on a tap. The
 * panel creates the tile under its own node and calls Init, which stores the vehicle, placement
 * and part before the first Refresh derives the icons, progress bar and badge from them. A tap
 * reaches OnBgr, which changes the vehicle model first and then has the panel record the selection
 * and refresh its tiles. The panel also calls OnBgr itself to fit a part that it was asked to open
 * at.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>One part in the strip of the parts panel. A tap tries it on, whether the player owns it or not.</summary>
public sealed class GUI_CarCustomizationPart : Widget
{
    public Button btn_bgr = null!;
    public Label lbl_title = null!;
    private Node go_noPart = null!, go_hasPart = null!, go_lockedPart = null!, go_equippedPart = null!, go_selected = null!,
        go_timerPart = null!;
    private Gauge go_noPart_progressbar = null!;
    private Badge go_badge = null!;
    private Quad picture = null!;

    private Vehicle _vehicle = null!;
    private ePartPlacement _placement;
    private Part _part = null!;
    /// <summary>
    /// Worked out in Refresh and read by SetSelected, so a refresh has to come before the selection
    /// is set.
    /// </summary>
    private bool _isBadged;

    /// <summary>
    /// Looked up on each use and taken as present, so a tile works only below the panel's node.
    /// </summary>
    private GUI_CarCustomization Panel => Node.GetAbove<GUI_CarCustomization>()!;

    public static Sprite PictureOf(eVehicle vehicle, ePartType part) =>
        new(default, System.Numerics.Vector2.One, $"parts/{vehicle}/{part}");

    public Part GetPart() => _part;

    public bool IsBadged() => _isBadged;

    protected override void Layout(Area area)
    {
        btn_bgr = area.Solid().Node.Get<Button>() ?? Node.Add<Button>();
        var glow = area.AsNode(out go_selected).Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, new(area.Width, area.Height));
        area.Plate(static (width, height) => new TilePlate(width, height, PlateColor.Teal));
        var room = area.Inset(7);
        var foot = room.CutBottom(24, 0);
        room.Color(Color.Rgb(0x9db4b4).WithAlpha(0.55f), "backdrop");
        room.CutOut(out picture);
        foot.Color(Color.Black.WithAlpha(0.6f));
        foot = foot.Inset(4, 1);
        foot.Text(out lbl_title, TextRole.Caption, TextAlign.Left);
        foot.Inset(0).CutRight(36).Middle(36, 16).AsNode(out go_noPart).Bar(out go_noPart_progressbar, PlateColor.Green);
        var mark = foot.CutRight(foot.Height);
        mark.AsNode(out go_hasPart).Icon(icon_garage);
        mark.Inset(-3).AsNode(out go_equippedPart).Icon(icon_check);
        mark.Inset(-3).AsNode(out go_lockedPart).Icon(icon_lock);
        room.Middle(46, 46).AsNode(out go_timerPart).Icon(icon_timer);
        area.Badge(out go_badge, isClaim: true);
    }

    protected override void Wire()
    {
        // The button itself stays silent because OnBgr clicks, and only when the tap changes the
        // fitted part.
        btn_bgr.Sound = null;
        btn_bgr.Tapped(() =>
        {
            // After the player's own choice, the panel must not return to the part that it was opened at.
            GUI_CarCustomization.lastPartType = ePartType.none;
            OnBgr();
        });
    }

    public GUI_CarCustomizationPart Init(int index, Vehicle vehicle, ePartPlacement placement, Part p)
    {
        (_vehicle, _placement, _part) = (vehicle, placement, p);
        // The panel sorts stock parts to the front, so index 0 gets the word and index 1 becomes
        // "01".
        lbl_title.SetText(index == 0 ? Localization.Translate("STOCK") : $"{index:00}");
        picture.Show(PictureOf(vehicle.vType, p.partType));
        Refresh();
        return this;
    }

    public void Refresh()
    {
        var model = _vehicle.vehicleModel;
        bool isLevelOk = _part.IsUnlocked(model.VehicleSaveData.evolveLevel), isOwned = User.HasPart(_vehicle.vType, _part.partType);
        // Ownership is part of isEquipped, so a part that is only being tried on never gets the
        // check mark, although the model already carries it.
        bool isHis = isOwned || model.IsStockPart(_part.partType), isEquipped = isOwned && model.GetAddedPart(_part.partType) != null;
        go_lockedPart.SetActive(!isLevelOk && !isOwned);
        go_noPart.SetActive(isLevelOk && !isHis);
        go_hasPart.SetActive(isHis && !isEquipped);
        SetEquipped(isEquipped);
        // Selection is cleared here, so the panel calls SetSelected after each tile's Refresh; a
        // Refresh on its own leaves the tile unselected.
        go_selected.SetActive(false);
        go_timerPart.SetActive(Panel.IsInstalling(_part));
        go_noPart_progressbar.FilledShare = _part.GetProgress();
        // If the placement has no best part, the comparison with null is false and no badge
        // appears.
        _isBadged = isLevelOk && !isHis && _part.IsProgressCompleted() &&
            model.GetBestPartAtPlacement(_placement)?.GetSortValue() < _part.GetSortValue() &&
            !PartDatas.IsShowed(_vehicle.vType, _part.partType);
        go_badge.Show(_isBadged);
    }

    public void SetEquipped(bool selected) => go_equippedPart.SetActive(selected);

    public void SetSelected(bool selected)
    {
        go_selected.SetActive(selected);
        // The part is only noted here. The panel passes the notes to PartDatas when it closes, so
        // the badge doesn't vanish under the player's first tap.
        if (selected && _isBadged) Panel.showedParts.Add(_part);
    }

    public void OnBgr()
    {
        // Ignores a tile whose vehicle isn't the panel's current one, and a part that is already
        // fitted, whether owned or previewed.
        if (Panel.vehicle != _vehicle || _vehicle.vehicleModel.GetAddedPart(_part.partType) != null) return;
        // The model has to change before the panel refreshes, since the tiles read the fitted part
        // from it.
        _vehicle.vehicleModel.SetUpPart(_part, animate: true);
        Click();
        Panel.OnPartSelected(_part);
        Panel.Refresh();
        Node.GetAbove<GUI_Garage>()?.RefreshVehicleInfos();
    }
}
