using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Combines touches, mouse, keys, tilt and sticks into one steering value, which the vehicle reads once a frame. Controller buttons are in
/// ControlManager.Buttons.cs.
/// </summary>
public static partial class ControlManager
{
    /// <summary>The width for which the two zones at the left edge were measured.</summary>
    private const float refWidth = 1334;
    private const float ZoneLeft = 220, ZoneRight = 500;

    private const float StickDeadZone = 0.1f;

    /// <summary>The tilt's gain, and the time constant of its filter in seconds.</summary>
    private const float sensH = 5, smooth = 0.05f;

    /// <summary>The acceleration of a device at rest, and the smoothed current one.</summary>
    private static readonly Vector3 zeroAc = Vector3.Zero;
    private static Vector3 curAc;
    private static float GetAxisH;

    /// <summary>The steering key that was pressed last, while it is held.</summary>
    private static int lastSteerKey;

    private const int Mouse = 0;
    private static bool mousePressesButton;

    /// <summary>From -1 (left) to 1 (right).</summary>
    public static float GetCarInput()
    {
        NoteButton();
        float s = User.ControlInUse switch
        {
            eControl.tilt => ControlTilt(),
            eControl.touch => ControlTouch(),
            _ => ControlTouch2(),
        };
        if (!IsControllerConnected) return s;
        float a = Input.Stick(StickAxis.H1);
        foreach (var axis in (ReadOnlySpan<StickAxis>)[StickAxis.H2, StickAxis.H3])
            if (MathF.Abs(Input.Stick(axis)) > MathF.Abs(a)) a = Input.Stick(axis);
        if (MathF.Abs(a) < StickDeadZone)
        {
            if (GetButton(eControlButton.LEFT, false)) return -1;
            if (GetButton(eControlButton.RIGHT, false)) return 1;
        }
        return MathF.Abs(a) > MathF.Abs(s) ? a : s;
    }

    /// <summary>
    /// Steering by the arrow keys or A and D, which override touches. With both directions held the later one counts, so that a quick
    /// change of direction needs no clean release.
    /// </summary>
    public static int GetKeyInput()
    {
        bool left = Input.IsHeld(Key.Left) || Input.IsHeld(Key.A), right = Input.IsHeld(Key.Right) || Input.IsHeld(Key.D);
        if (Input.WentDown(Key.Left) || Input.WentDown(Key.A)) lastSteerKey = -1;
        if (Input.WentDown(Key.Right) || Input.WentDown(Key.D)) lastSteerKey = 1;
        if (left != right) lastSteerKey = left ? -1 : 1;
        return left || right ? lastSteerKey : 0;
    }

    /// <summary>Steers towards the half of the screen that is touched.</summary>
    private static float ControlTouch()
    {
        if (GetKeyInput() is not 0 and var key) return key;
        return LastTouch() is { } x ? MathF.Sign(x - 0.5f * Screen.Width) : 0;
    }

    /// <summary>Two zones at the left edge; the rest of the screen is for other buttons.</summary>
    private static float ControlTouch2()
    {
        if (GetKeyInput() is not 0 and var key) return key;
        float k = Screen.Width / refWidth;
        return LastTouch() switch
        {
            { } x when x < ZoneLeft * k => -1,
            { } x when x > ZoneLeft * k && x < ZoneRight * k => 1,
            _ => 0,
        };
    }

    private static float? LastTouch()
    {
        for (int i = Input.Touches.Count - 1; i >= 0; i--)
            if (Input.Touches[i].Id != Mouse || !mousePressesButton) return Input.Touches[i].Position.X;
        return null;
    }

    /// <summary>
    /// A mouse press that began on a button, such as fire or pause, does not steer. Its first frame tells, also while a key steers.
    /// </summary>
    private static void NoteButton()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i] is { Id: Mouse, Phase: TouchPhase.Began })
                mousePressesButton = GUI_2D.Instance?.tappedDownObject?.Get<Button>() != null;
    }

    private static float ControlTilt()
    {
        curAc += (Input.Acceleration - zeroAc - curAc) * MathF.Min(Clock.Delta / smooth, 1);
        return GetAxisH = Math.Clamp(curAc.X * sensH, -1, 1);
    }
}
