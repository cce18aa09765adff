using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Zooms the workshop's camera so that the parked vehicle, with all that it wears, stays inside the part of the window that the menu leaves
/// free. The views only say from where the camera looks; vehicles and windows differ too much for one field of view.
/// </summary>
public sealed class GarageLens : Component, ILateStep
{
    private const float Narrowest = 24, FreeView = 35, Easing = 7, MeasureEvery = 0.2f;

    private readonly List<Vector3> outline = [];
    private readonly List<CarMesh> meshes = [];
    private readonly List<AnimationPlayer> players = [];
    private Vehicle? measured;
    private double measuredAt;

    public required GarageCamera Pivot { get; init; }

    /// <summary>What the menu covers at the left, bottom, right and top of the window, in interface units.</summary>
    public Vector4 Covered { get; set; }

    public void LateStep()
    {
        if (!Pivot.Enabled || !Pivot.cam.Enabled || GarageLogic.Instance?.GetVehicle() is not { } vehicle) return;
        if (vehicle != measured || Clock.Time > measuredAt + MeasureEvery) Measure(vehicle);
        float wanted = Pivot.isFreeCam ? FreeView : FittingAngle();
        Pivot.cam.FieldOfView = float.Lerp(Pivot.cam.FieldOfView, wanted, Math.Min(1, Clock.Delta * Easing));
    }

    private void Measure(Vehicle vehicle)
    {
        players.Clear();
        vehicle.Node.CollectBelow(players, inactiveToo: false);
        // Measuring while a part is still flying in would make the zoom jump.
        if (vehicle == measured && players.Exists(static player => player.IsAnyPlaying)) return;
        (measured, measuredAt) = (vehicle, Clock.Time);
        meshes.Clear();
        outline.Clear();
        vehicle.Node.CollectBelow(meshes, inactiveToo: false);
        foreach (var mesh in meshes) mesh.AddOutline(outline);
    }

    private float FittingAngle()
    {
        float halfWidth = InterfaceSpace.Width / 2f, halfHeight = InterfaceSpace.Height / 2;
        float tangent = MathF.Tan(Narrowest / 2 * Angles.ToRadians);
        var view = Pivot.cam.View;
        foreach (var point in outline)
        {
            var seen = Vector3.Transform(point, view);
            float across = halfWidth - (seen.X < 0 ? Covered.X : Covered.Z), upright = halfHeight - (seen.Y < 0 ? Covered.Y : Covered.W);
            float reach = Math.Max(MathF.Abs(seen.X) / Math.Max(across, 1), MathF.Abs(seen.Y) / Math.Max(upright, 1));
            tangent = Math.Max(tangent, reach * halfHeight / Math.Max(seen.Z, 1));
        }
        return 2 * MathF.Atan(tangent) * Angles.ToDegrees;
    }
}

/// <summary>Hides one side of the room with its furniture while the orbiting camera stands in it or behind it.</summary>
public sealed class CutawaySide : Component, ILateStep
{
    public required Node Side { get; init; }

    /// <summary>The side shows while the camera is on the positive side of this plane.</summary>
    public required Plane Inside { get; init; }

    public void LateStep()
    {
        if (Camera.Main is { } camera) Side.SetActive(Plane.DotCoordinate(Inside, camera.Node.Position) > 0);
    }
}
