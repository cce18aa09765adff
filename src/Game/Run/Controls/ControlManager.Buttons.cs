using Sorvik.Engine;

namespace Sorvik.Game;

// Game controllers: detecting one, and turning its buttons and sticks into events.
public static partial class ControlManager
{
    public enum eControlButton { OK = 0, BACK = 1, LEFT = 2, RIGHT = 3, UP = 4, DOWN = 5, NITRO = 6, FIRE = 7, PAUSE = 8, MAX = 9 }

    private const eControlButton None = (eControlButton)(-1);
    private const float Pushed = 0.5f;

    /// <summary>The profiles, in the order in which detection tries them.</summary>
    public static readonly IReadOnlyList<IControlProfile> profiles =
    [
        new PAmazonGamepad(), new PAmazonRemote(), new PNexusPlayerGamepad(), new PNexusPlayerRemote(), new PMogaProAndroid(),
        new PAndroidTVGamepad(), new PAndroidTVRemote(), new PGenericAndroidGamepad(), new PNVidiaShieldController(),
        new PPlayStation3Android(), new PSamsungGP20(), new PPlayStation4Android(), new PXbox360Android(),
    ];

    public static event Action<eControlButton>? OnButtonPressed;

    /// <summary>Raised with true when a controller is found and with false when it is lost.</summary>
    public static event Action<bool>? OnControllerConnected;

    public static bool IsControllerConnected { get; private set; }

    private static IControlProfile currentProfile = profiles[0];

    /// <summary>The last button sent. It is not sent again until a frame without input has passed.</summary>
    private static eControlButton lastKey = None;

    /// <summary>True while a stick is held; it must return to the centre before it sends another direction.</summary>
    private static bool block;

    /// <summary>Resets all state at start-up.</summary>
    internal static void Setup()
    {
        (IsControllerConnected, currentProfile, lastKey, block) = (false, profiles[0], None, false);
        (curAc, GetAxisH, lastSteerKey, mousePressesButton) = (default, 0, 0, false);
        (OnButtonPressed, OnControllerConnected) = (null, null);
    }

    /// <param name="checkAxis">A stick pushed that way counts like the arrow key.</param>
    public static bool GetButton(eControlButton key, bool checkAxis)
    {
        var k = currentProfile.mapping[(int)key];
        return Input.IsHeld(k) || checkAxis && k is Key.Left or Key.Right or Key.Up or Key.Down && AxisToKey() == k;
    }

    private static Key? AxisToKey()
    {
        foreach (var axis in (ReadOnlySpan<StickAxis>)[StickAxis.H1, StickAxis.H2, StickAxis.H3])
            if (MathF.Abs(Input.Stick(axis)) > Pushed) return Input.Stick(axis) < 0 ? Key.Left : Key.Right;
        foreach (var axis in (ReadOnlySpan<StickAxis>)[StickAxis.V1, StickAxis.V2, StickAxis.V3])
            if (MathF.Abs(Input.Stick(axis)) > Pushed) return Input.Stick(axis) < 0 ? Key.Down : Key.Up;
        return null;
    }

    /// <summary>Detects the connected controller. The first matching profile wins, whatever the order of the joysticks.</summary>
    public static void DetectController()
    {
        foreach (var profile in profiles)
        {
            foreach (string joystick in Input.Joysticks)
            {
                if (!profile.controllerNames.Contains(joystick)) continue;
                currentProfile = profile;
                if (IsControllerConnected) return;
                IsControllerConnected = true;
                OnControllerConnected?.Invoke(true);
                return;
            }
        }
        if (!IsControllerConnected) return;
        currentProfile = profiles[0];
        OnControllerConnected?.Invoke(false);
        IsControllerConnected = false;
    }

    /// <summary>Called once a frame; sends at most one button or stick direction. Without a controller only Escape counts.</summary>
    public static void UpdateInput()
    {
        if (!IsControllerConnected)
        {
            if (!Input.WentDown(Key.Escape)) return;
            lastKey = None;
        }
        bool any = false;
        for (var button = eControlButton.OK; button <= eControlButton.PAUSE; button++)
        {
            if (!Input.WentDown(currentProfile.mapping[(int)button])) continue;
            any = true;
            if (Raise(button)) return;
        }
        var direction = AxisToKey();
        if (!block && ButtonOf(direction) is { } pushed) any |= Raise(pushed);
        block = direction != null;
        if (!any) lastKey = None;
    }

    private static bool Raise(eControlButton button)
    {
        if (OnButtonPressed == null || button == lastKey) return false;
        lastKey = button;
        OnButtonPressed(button);
        return true;
    }

    private static eControlButton? ButtonOf(Key? arrow) => arrow switch
    {
        Key.Left => eControlButton.LEFT,
        Key.Right => eControlButton.RIGHT,
        Key.Up => eControlButton.UP,
        Key.Down => eControlButton.DOWN,
        _ => null,
    };
}
