using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Bends the drawn road, and turns the sky as the vehicle drives through the bend. Sits on the application root's object.
/// </summary>
public sealed class RoadControll : Component
{
    private const float SkyTurn = 0.01f;

    private static readonly ValueName rotation = "_Rotation";

    private static RoadControll? instance;
    public static RoadControll? Instance => instance.OrNull();

    /// <summary>The sky's current rotation in degrees; scenes choose the first value.</summary>
    public float defaultRot;

    private Vector4 dir;

    /// <summary>Sideways (x, to the right) and up (y), in metres at 100 m from the camera.</summary>
    public Vector4 Direction
    {
        get => dir;
        set
        {
            dir = value;
            SetDirection(value);
        }
    }

    protected override void OnCreated() => instance = this;

    /// <summary>Sends a bend to the shaders without storing it.</summary>
    public void SetDirection(Vector4 direction)
    {
        // The intro is played on a straight road.
        if (CGame.ActualLevelId == 0) direction = Vector4.Zero;
        Bend.Amount = new Vector2(direction.X, direction.Y);
        if (GameLogic.Instance?.vehicle is { } vehicle) defaultRot += direction.X * Clock.Delta * vehicle.vehiclePhysics.Speed * SkyTurn;
        Renderer.Sky?.Set(rotation, defaultRot);
    }

    /// <summary>Straightens the world for the 3-D menus that are shown in the run scene.</summary>
    public void ResetDirection() => SetDirection(Vector4.Zero);
}
