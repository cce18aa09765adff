using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Aiming. The angles are relative to the world, not the vehicle, so the aim stays where it is when the path bends.
public sealed partial class WeaponTurretArena
{
    /// <summary>Limits in degrees: X for pitch, Y for yaw.</summary>
    public float minAngleX = -20, maxAngleX = 20, minAngleY = -60, maxAngleY = 60;

    /// <summary>Degrees per pixel of pointer or finger movement.</summary>
    public float rotateSpeed = 0.125f;
    public float pitch, yaw;

    /// <summary>The visible gun. It trails the aim slightly, which gives it weight; the view and the shots never lag.</summary>
    public Node model = null!;

    /// <summary>The share of the remaining angle that the model turns in a second.</summary>
    public float modelRotationRate = 0.1f;

    private Vector2 modelAngles;

    public void UpdateRotation()
    {
        if (GUI_2D.Instance?.HasPopup() == true) return;
        var movement = ReadMovement();
        pitch = Math.Clamp(pitch - movement.Y * rotateSpeed, minAngleX, maxAngleX);
        yaw = Math.Clamp(yaw + movement.X * rotateSpeed, minAngleY, maxAngleY);
        Node.Rotation = Angles.ToRotation(pitch, yaw, 0);
        modelAngles = Vector2.Lerp(modelAngles, new Vector2(pitch, yaw), MathF.Min(Clock.Delta * modelRotationRate, 1));
        model.Rotation = Angles.ToRotation(modelAngles.X, modelAngles.Y, 0);
    }

    /// <summary>
    /// The movement of the first finger on the right half of the screen, or of the captured pointer if no finger is down.
    /// </summary>
    private static Vector2 ReadMovement()
    {
        bool hasFingers = false;
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            if (touch.IsMouse) continue;
            if (touch.Position.X > Screen.Width / 2) return touch.Movement;
            hasFingers = true;
        }
        return Input.IsPointerCaptured && !hasFingers ? Input.PointerMovement : default;
    }
}
