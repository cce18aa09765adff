using Sorvik.Engine;

namespace Sorvik.Game;

// Small things that many screens ask the root for.
public sealed partial class CGame
{
    /// <summary>The run's vehicle, else the one in the garage, else null.</summary>
    public Vehicle? GetVehicle() => GameLogic.Instance?.vehicle ?? GarageLogic.Instance?.GetVehicle();

    /// <summary>Mounts a weapon on the present vehicle and selects it, unless it is mounted already.</summary>
    public void SetupWeapon(ePartType partType)
    {
        if (WeaponDatas.GetDatas(partType) == null || GetVehicle() is not { } vehicle) return;
        if (vehicle.vehicleModel.GetAddedPart(partType) != null || storage?.GetWeapon(partType) is not { } weapon) return;
        vehicle.vehicleModel.SetUpPart(weapon, true);
        User.SelectedWeapon = partType;
    }

    // ---- the interface's size: always 768 high, as wide as the window's shape makes it ----

    public static int GetScreenHeight() => (int)InterfaceSpace.Height;

    public static int GetScreenWidth() => InterfaceSpace.Width;

    public static float GetWidthAspectScale() => GetScreenWidth() / 1024f;

    public static float GetWidthAspectScale_WildScreen() => GetScreenWidth() / 1136f;

    public static float GetScreenAspectScale() => GetScreenWidth() / 768f / 1.3333334f;

    public static bool IsWideScreen() => GetScreenWidth() / 768f > 1.7f;

    // ---- popups that were shown once and for all on this device ----

    public static bool WasPermanentPoppedUp
    {
        get => Settings.GetInt("Popup_01") == 1;
        set => Settings.Set("Popup_01", value ? 1 : 0);
    }

    public static bool WasNoAdsPoppedUp
    {
        get => Settings.GetInt("Popup_02") == 1;
        set => Settings.Set("Popup_02", value ? 1 : 0);
    }
}
