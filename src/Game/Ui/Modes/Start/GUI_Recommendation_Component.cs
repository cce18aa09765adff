using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A tile with the car or weapon that a stage requires. Its button leads to where that is sold.
/// </summary>
public sealed class GUI_Recommendation_Component : Widget
{
    private const float IconWidth = 180;

    private VQSprite goIcon = null!;
    private Label lblName = null!;
    private Button btnSelect = null!;
    private WeaponDatas? weaponData;
    private VehicleDatas? vehicleData;

    /// <summary>A car comes before a weapon. With neither the tile keeps its look and does nothing.</summary>
    public void Init(VehicleDatas? vehicle, WeaponDatas? weapon)
    {
        (vehicleData, weaponData) = (vehicle, weapon);
        var storage = CGame.Instance?.storage;
        if (vehicle != null) Draw(vehicle.vehicleName, storage?.GetVehicleSprite(vehicle.vType, false));
        else if (weapon != null) Draw(weapon.Name, storage?.GetWeaponSprite(weapon.partType, false));
    }

    private void Draw(string name, Sprite? picture)
    {
        lblName.SetText(name);
        RewardPicture.Show(goIcon, picture);
    }

    public IEnumerator<Wait> OnSelect()
    {
        if (weaponData != null) yield return Await(GUI_Weapons.Visit(weaponData.partType));
        else if (vehicleData != null) yield return Await(GUI_Garage.Visit(vehicleData.vType));
    }

    protected override void Layout(Area area)
    {
        var room = area.Tile();
        room.CutBottom(52, 4).Button(out btnSelect, "START_show_me", PlateColor.Steel);
        room.CutTop(34, 0).Text(out lblName, TextRole.Name);
        room.At(0, 0, IconWidth, IconWidth).Icon(out goIcon);
    }

    protected override void Wire() => btnSelect.Tapped(OnSelect);
}
