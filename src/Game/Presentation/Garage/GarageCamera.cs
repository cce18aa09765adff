using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The pivot that carries the workshop's camera round the vehicle. A fixed view frames the vehicle beside the menu; in the free view the
/// player drags it round and zooms, and it sways by itself when left alone.
/// </summary>
public sealed class GarageCamera : Component, IStep
{
    private const float ViewChangeSpeed = 1.3f, SwayDelay = 2, LowestPitch = 5, HighestPitch = 40, Friction = 5;
    private const float NearestZoom = 0.62f, FarthestZoom = 1.25f, ZoomPerNotch = 0.07f, ZoomPerPinchedPixel = 0.004f;

    public static GarageCamera? instance { get => field.OrNull(); private set; }

    private readonly Vector3 DEFAULT_ANGLES = new(5, 317, 0);

    public required Camera cam;
    public bool isFreeCam = true;

    /// <summary>The camera's local depth on the pivot; negative is behind it.</summary>
    private float targetPos;

    // A view change turns the pivot (the first pair) and the camera on it (the second).
    private Quaternion sourceRot = Quaternion.Identity, targetRot = Quaternion.Identity;
    private Quaternion sourceRot2 = Quaternion.Identity, targetRot2 = Quaternion.Identity;

    private bool isDown;
    private Vector2 dragStart;

    /// <summary>Degrees a second.</summary>
    private float dragVelX, dragVelY;

    public bool Rotate = true;
    public Vector3 rotationCenter;
    public float current_CamDistance = 8, target_CamDistance = 8;
    private float lastYrotate;
    private readonly float fixRotateSpeed = 10;
    private float rotPercent;
    private bool stopRot = true;

    /// <summary>In pixels: a press in the bands at the top and at the bottom belongs to the menu.</summary>
    private readonly float _screenHeightMinus = 100;

    /// <summary>Seconds since the last drag, counted from minus <see cref="SwayDelay"/>.</summary>
    private float rotateTime;

    /// <summary>The factor on the free view's distance, set by the wheel or a pinch.</summary>
    private float zoom = 1;

    /// <summary>Read each time, since a desktop window can be resized.</summary>
    private static float _screenHeight => Screen.Height;

    protected override void OnCreated() => instance = this;

    protected override void OnFirstFrame()
    {
        Node.Euler = DEFAULT_ANGLES;
        (cam.Node.LocalEuler, cam.Node.LocalPosition) = (Vector3.Zero, new Vector3(10, 0.5f, -9));
        if (CGame.Instance?.storage?.GetVehicle(Showroom.Car) is { } vehicle) target_CamDistance = vehicle.cameraDistanceInGarage;
        Set(isFreeView: false, instant: true);
    }

    public void SetDefaultCamPos(bool instant) => Set(isFreeView: false, instant);

    public void Set(bool isFreeView, bool instant)
    {
        float wide = CGame.GetWidthAspectScale_WildScreen();
        if (isFreeView) SetFreeCam(true, new Vector4(DEFAULT_ANGLES, -11), Vector3.Zero, instant);
        else SetFreeCam(false, new Vector4(13, -25, 0, -11.5f / wide), new Vector3(3 * wide, 10, -2), instant);
    }

    /// <param name="vector">The pivot's angles, and in w the camera's depth. All zero keeps the last targets.</param>
    /// <param name="childCamRot">The camera's own angles on the pivot.</param>
    public void SetFreeCam(bool free, Vector4 vector, Vector3 childCamRot, bool instant)
    {
        if (isFreeCam && free) return;
        if (isFreeCam) lastYrotate = Node.LocalEuler.Y;
        isFreeCam = free;
        // Dragging is only read in the free view, which would miss the release of the tap that leaves it.
        (isDown, dragVelX, dragVelY, zoom) = (false, 0, 0, 1);
        if (vector != Vector4.Zero)
        {
            targetPos = vector.W;
            (sourceRot, sourceRot2) = (Node.Rotation, cam.Node.LocalRotation);
            targetRot = Angles.ToRotation(vector.X, free ? lastYrotate : vector.Y, vector.Z);
            targetRot2 = Angles.ToRotation(childCamRot);
            rotPercent = 0;
        }
        stopRot = false;
        if (!instant) return;
        (Node.Rotation, cam.Node.LocalRotation) = (targetRot, targetRot2);
        rotPercent = 1;
    }

    public void Pause()
    {
        Enabled = false;
        Node.Get<AnimationPlayer>()?.Stop();
    }

    public void Resume()
    {
        Enabled = true;
        Node.Get<AnimationPlayer>()?.Play();
    }

    public bool IsValidInputPosition() => Input.Pointer.Y > _screenHeightMinus && Input.Pointer.Y < _screenHeight - _screenHeightMinus;

    public void Step()
    {
        float dt = Clock.Delta;
        if (isFreeCam) Sway(dt);
        if (!stopRot) ChangeView(dt);
        if (isFreeCam)
        {
            Drag(dt);
            zoom += (Node.Get<PinchZoom>()?.pinchDelta ?? 0) * ZoomPerPinchedPixel - Input.Wheel * ZoomPerNotch;
            zoom = Math.Clamp(zoom, NearestZoom, FarthestZoom);
        }
        current_CamDistance = float.Lerp(current_CamDistance, target_CamDistance * zoom, dt * 3);
        if (isFreeCam) targetPos = -current_CamDistance;
        var place = cam.Node.LocalPosition;
        cam.Node.LocalPosition = new Vector3(
            0, float.Lerp(place.Y, isFreeCam ? 0.5f : 0, dt), float.Lerp(place.Z, targetPos, dt * fixRotateSpeed));
    }

    private void Sway(float dt)
    {
        rotateTime = isDown ? -SwayDelay : rotateTime + dt;
        if (rotateTime <= 0) return;
        var wanted = Angles.ToRotation(DEFAULT_ANGLES with { Y = 30 * MathF.Sin(0.1f * (float)Clock.Time) + 305 });
        Node.Rotation = Quaternion.Slerp(Node.Rotation, wanted, dt * 0.15f * Math.Min(1, rotateTime / 3));
    }

    private void ChangeView(float dt)
    {
        rotPercent += dt * ViewChangeSpeed;
        stopRot = rotPercent > 0.99f;
        float share = MathF.Sin(rotPercent * MathF.PI / 2);
        Node.Rotation = stopRot ? targetRot : Quaternion.Slerp(sourceRot, targetRot, share);
        cam.Node.LocalRotation = stopRot ? targetRot2 : Quaternion.Slerp(sourceRot2, targetRot2, share);
    }

    private void Drag(float dt)
    {
        if (Input.ButtonWentDown(0) && IsValidInputPosition() && Input.Pointer.X < Screen.Width)
            (isDown, dragStart) = (true, Input.Pointer);
        if (Input.ButtonWentUp(0))
        {
            Node.LocalEuler = Node.LocalEuler with { Z = 0 };
            isDown = false;
        }
        if (!Rotate) return;
        if (isDown)
        {
            // Without the division, the same drag would turn the camera further at a lower frame rate.
            var moved = (dragStart - Input.Pointer) / Clock.Sixtieths;
            dragVelX = Math.Clamp(moved.X / Screen.Width * 4000, -200, 200);
            dragVelY = Math.Clamp(moved.Y / Screen.Height * 2500, -150, 150);
            dragStart = Input.Pointer;
        }
        else if (dragVelX != 0)
        {
            float kept = Math.Max(0, 1 - Friction * dt);
            (dragVelX, dragVelY) = (dragVelX * kept, dragVelY * kept);
        }
        else return;
        Orbit(-Vector3.UnitY, dragVelX * dt);
        if (Node.LocalEuler.X + dragVelY * dt is > LowestPitch and < HighestPitch) Orbit(Node.Right, dragVelY * dt);
    }

    private void Orbit(Vector3 axis, float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(axis, degrees * Angles.ToRadians);
        Node.Place(rotationCenter + Vector3.Transform(Node.Position - rotationCenter, turn), Quaternion.Normalize(turn * Node.Rotation));
    }
}
