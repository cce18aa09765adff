using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.GUI_Upgrade_Component;

namespace Sorvik.Workshop;

/// <summary>The real garage with a rich player.</summary>
public static class GarageScenes
{
    public static readonly (string Name, Action Build)[] All =
    [
        ("garage-rich", static () => InGarage(static _ => { })),
        ("garage-complete", static () => InGarage(static _ => OwnEverything())),
        ("upgrade-rows", static () => InGarage(UpgradeRows)),
        ("try-on", static () => InGarage(static garage => garage.Run(TryOnEverything(garage)))),
    ];

    /// <summary>Gives the player half the story, a rifle, and plenty of every currency.</summary>
    public static void MakeRich()
    {
        StartScreens.Reach(eTier.tier2, 9);
        User.AddWeapon(ePartType.weapon_rifle);
        User.SelectedWeapon = ePartType.weapon_rifle;
        foreach (var kind in User.rewardTypes.Where(static kind => $"{kind}".StartsWith("token_"))) User.Params[kind] = 900;
        (User.Params[eItemID.coin], User.Params[eItemID.gold]) = (9_000_000, 2_000);
        User.OnParamChanged();
    }

    /// <summary>Every car, weapon and part, each at the top of its last level: nothing is left to buy.</summary>
    private static void OwnEverything()
    {
        StartScreens.Reach(eTier.tier4, 21);
        foreach (var car in VehicleDatas.datas)
        {
            User.AddVehicle(car.vType);
            var own = User.GetVehicleSaveData(car.vType);
            while (car.IsEvolveEnabled(own.evolveLevel)) own.evolveLevel++;
            (own.fuelLevel, own.armorLevel) = (99, 99);
            own.CheckValues(car.vType);
            foreach (var part in GameDatas.partdatas.Where(part => part.vehicleID == car.vType)) User.AddPart(car.vType, part.partType);
        }
        foreach (var gun in WeaponDatas.datas)
        {
            User.AddWeapon(gun.partType);
            var own = User.GetWeaponSaveData(gun.partType);
            while (gun.IsEvolveEnabled(own.evolveLevel)) own.evolveLevel++;
            (own.damageLevel, own.cooldownLevel) = (WeaponDatas.UPGRADE_PER_LEVEL, WeaponDatas.UPGRADE_PER_LEVEL);
        }
        GUI_2D.Instance!.Get<GUI_Garage>()!.RefreshVehicleInfos();
    }

    internal static void InGarage(Action<GUI_Garage> then)
    {
        Roadrot.Program.StartData();
        Roadrot.Program.RegisterScenes();
        CGame.FirstMenu = GUI_Garage.Open;
        QuickStart.AtHub();
        var director = new Node("Director");
        World.Current.KeepAcrossScenes(director);
        director.Add<Director>().Run(WaitForGarage(then));
    }

    private sealed class Director : Component;

    private static IEnumerator<Wait> WaitForGarage(Action<GUI_Garage> then)
    {
        while (!ServerCommunication.Instance.IsGameplayEnabled) yield return Wait.Frame;
        MakeRich();
        while (GUI_2D.Instance?.Get<GUI_Garage>() is not { inputEnabled: true }) yield return Wait.Frame;
        then(GUI_2D.Instance.Get<GUI_Garage>()!);
    }

    /// <summary>Shows all five rows while armor is being built, with tickets that shorten the work.</summary>
    private static void UpgradeRows(GUI_Garage garage)
    {
        User.AddTimer(new TimerSaveData(eTimerType.car_armor, (int)User.SelectedVehicle, 0, 3600, Clock.Now.AddMinutes(40).Ticks, true, 0),
            false);
        User.Params[eItemID.timerTicket1] = 2;
        foreach (var type in Enum.GetValues<eUpgradeType>())
            Instantiate(type, garage.Node).Node.LocalPosition =
                new Vector3(-340 + (int)type % 2 * (Width + 10), 220 - (int)type / 2 * (Height + 10), -3);
    }

    /// <summary>Every part of every car in its close-up, as one contact sheet a car in the player's folder.</summary>
    private static IEnumerator<Wait> TryOnEverything(GUI_Garage garage)
    {
        const int CellWidth = 480, CellHeight = 280, Columns = 5;
        foreach (var car in CGame.Instance!.storage!.vehicleTypes)
        {
            User.AddVehicle(car);
            User.SelectedVehicle = car;
            var vehicle = GarageLogic.Instance!.GetVehicle()!;
            var parts = vehicle.GetAllPart().FindAll(part => !vehicle.vehicleModel.IsStockPart(part.partType));
            var sheet = new Picture(Columns * CellWidth, (parts.Count + Columns - 1) / Columns * CellHeight);
            foreach (var (index, part) in parts.Index())
            {
                vehicle.vehicleModel.SetUpPart(part, animate: false);
                var view = vehicle.vehicleModel.GetDummy(part.partPlacement) ?? vehicle.vehicleModel.GetDummy(ePartPlacement.Wheel)!;
                GarageCamera.instance!.SetFreeCam(false, view.camPos, Vector3.Zero, instant: true);
                yield return Wait.Seconds(0.1f);
                bool isWholeCar = part.partPlacement is ePartPlacement.Paint or ePartPlacement.Wheel;
                Frame(isWholeCar ? vehicle.Node : vehicle.vehicleModel.GetAddedPart(part.partType)!.Node, CellWidth / (float)CellHeight);
                if (Camera.Main!.Photograph(CellWidth, CellHeight) is { } cell)
                    for (int y = 0; y < CellHeight; y++)
                        cell.Pixels.AsSpan(y * CellWidth * 4, CellWidth * 4).CopyTo(
                            sheet.Pixels.AsSpan(((index / Columns * CellHeight + y) * sheet.Width + index % Columns * CellWidth) * 4));
                vehicle.vehicleModel.CheckOwnedParts();
                vehicle.vehicleModel.CheckStockParts(animate: false);
            }
            sheet.Save(Path.Combine(Settings.Folder, $"parts-{car}.png"));
        }
    }

    /// <summary>Turns and zooms the camera so that the object fills the picture, with a margin that shows where it is mounted.</summary>
    private static void Frame(Node subject, float aspect)
    {
        const float Margin = 1.2f;
        var (camera, outline) = (Camera.Main!, new List<Vector3>());
        foreach (var mesh in subject.AllBelow<CarMesh>()) mesh.AddOutline(outline);
        camera.Node.LookAt((outline.Aggregate(Vector3.Min) + outline.Aggregate(Vector3.Max)) / 2);
        float tangent = outline.Select(camera.Node.ToLocal).Max(seen => Math.Max(MathF.Abs(seen.X) / aspect, MathF.Abs(seen.Y)) / seen.Z);
        camera.FieldOfView = 2 * MathF.Atan(Margin * tangent) * Angles.ToDegrees;
    }
}
