using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The turntable on the workshop's bench. While the weapons screen is open it shows a weapon and borrows the camera.</summary>
public sealed class ArmoryBench : Component, ILateStep
{
    private const float FieldOfView = 30, SwingDegrees = 16, SwingSpeed = 0.45f, ArrivalSeconds = 0.35f;

    /// <summary>The margin beside the weapon and the camera's least distance, in metres.</summary>
    private const float Air = 0.3f, Nearest = 3.2f;

    /// <summary>The light from beside the camera: gunmetal needs far more of it than paint.</summary>
    private static readonly ValueName fillLight = "_FillLight";
    private static readonly Vector4 benchLamp = new(2.4f, 2.1f, 1.7f, 0), roomFill = new(0.42f, 0.34f, 0.26f, 0);

    public static ArmoryBench? Instance { get => field.OrNull(); private set; }

    private (Vector3 Position, Quaternion Rotation, float FieldOfView) borrowed;
    private Node? model;
    private ePartType shown = ePartType.none;
    private double shownAt;
    private float covered, reach;
    private Vector3 middle;

    public required Node Turntable { get; init; }

    /// <summary>From the weapon towards the camera.</summary>
    public required Vector3 ViewDirection { get; init; }

    public bool IsShowing => shown != ePartType.none;

    protected override void OnCreated() => Instance = this;

    /// <param name="coveredRight">What the menu covers at the right of the window, in interface units.</param>
    public void Show(ePartType weapon, float coveredRight)
    {
        covered = coveredRight;
        if (weapon == shown || GarageCamera.instance is not { } pivot) return;
        if (!IsShowing)
        {
            borrowed = (pivot.cam.Node.LocalPosition, pivot.cam.Node.LocalRotation, pivot.cam.FieldOfView);
            pivot.Pause();
            Material.Global.Set(fillLight, benchLamp);
        }
        (shown, shownAt) = (weapon, Clock.Time);
        model?.DestroyNow();
        model = new Node("Weapon", Turntable);
        CGame.Instance?.storage?.GetWeapon(weapon)?.CopyTo(model);
        // The model is for display only and must not aim or fire.
        foreach (var rules in model.AllBelow<Weapon>()) rules.Enabled = false;
        var outline = new List<Vector3>();
        foreach (var mesh in model.AllBelow<CarMesh>()) mesh.AddOutline(outline);
        // Long barrels reach far ahead of the stand: the camera looks at the middle of the whole.
        float front = outline.Max(point => Turntable.ToLocal(point).Z), back = outline.Min(point => Turntable.ToLocal(point).Z);
        (middle, reach) = (Turntable.ToWorld(Vector3.UnitZ * (front + back) / 2), (front - back) / 2 + Air);
        LateStep();
    }

    public void Leave()
    {
        if (!IsShowing) return;
        shown = ePartType.none;
        Material.Global.Set(fillLight, roomFill);
        model?.Destroy();
        model = null;
        if (GarageCamera.instance is not { } pivot) return;
        (pivot.cam.Node.LocalPosition, pivot.cam.Node.LocalRotation, pivot.cam.FieldOfView) = borrowed;
        pivot.Resume();
    }

    public void LateStep()
    {
        if (model == null || GarageCamera.instance?.cam is not { } camera) return;
        float age = (float)(Clock.Time - shownAt), arrived = Util.Sinerp(0, 1, Math.Min(1, age / ArrivalSeconds));
        model.LocalEuler = new Vector3(0, SwingDegrees * MathF.Sin(age * SwingSpeed) + 50 * (1 - arrived), 0);
        model.LocalScale = new Vector3(0.8f + 0.2f * arrived);

        // Far enough for the weapon to fit beside the menu, and shifted so that it stands in the middle of that room.
        float tangent = MathF.Tan(FieldOfView / 2 * Angles.ToRadians), halfHeight = InterfaceSpace.Height / 2;
        float distance = Math.Max(Nearest, reach / tangent * halfHeight / ((InterfaceSpace.Width - covered) / 2));
        float metresPerUnit = distance * tangent / halfHeight;
        var look = Angles.Look(-ViewDirection);
        var shift = new Vector3(covered / 2 * metresPerUnit, 0.3f - 90 * metresPerUnit, -distance);
        camera.Node.Place(middle + Vector3.Transform(shift, look), look);
        camera.FieldOfView = FieldOfView;
    }
}
