using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Parks the vehicle that the <see cref="Showroom"/> shows in the middle of the workshop.</summary>
public sealed class GarageLogic : Component
{
    public static GarageLogic? Instance { get => field.OrNull(); private set; }

    private Vehicle? vehicle;

    /// <summary>The shadow on the floor. A vehicle scales it to its own size when it is parked.</summary>
    public Material? softShadow;

    protected override void OnCreated() => Instance = this;

    public void Init() => LoadVehicle(Showroom.Car);

    public Vehicle? GetVehicle() => vehicle.OrNull();

    public void LoadVehicle(eVehicle vType)
    {
        // Long vehicles are looked at from further away.
        if (CGame.Instance?.storage?.GetVehicle(vType) is { } template)
            GarageCamera.instance?.target_CamDistance = template.cameraDistanceInGarage;
        if (GetVehicle() is { } shown && shown.vType == vType)
        {
            shown.Node.SetActive(true);
            return;
        }
        GetVehicle()?.Node.DestroyNow();
        vehicle = Create(vType);
        vehicle?.Node.Place(Vector3.Zero, Angles.ToRotation(0, 180, 0));
    }

    /// <summary>A vehicle that stands still, wearing what the profile has fitted to it.</summary>
    internal static Vehicle? Create(eVehicle vType)
    {
        if (CGame.Instance?.storage?.GetVehicle(vType) is not { } template) return null;
        var made = Templates.Create(template.Node.Template)?.Get<Vehicle>();
        made?.Init(isGarage: true, User.GetVehicleSaveData(vType), isOpponent: false, ePartType.none);
        return made;
    }
}
