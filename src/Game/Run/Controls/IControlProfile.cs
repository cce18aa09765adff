/*
 * Holds, for each kind of controller, the keys behind the game's nine buttons; the classes carry
 * data only. ControlManager.DetectController picks the first entry of its profiles list that knows
 * a connected joystick's name, and GetButton and UpdateInput then index mapping by button number.
 * A new controller therefore needs a class here and an entry in that list. Where one key serves
 * two buttons, UpdateInput tries the lower number first.
 */
using Sorvik.Engine;
using static Sorvik.Engine.Key;

namespace Sorvik.Game;

/// <summary>A kind of game controller: the names under which it reports itself, and the key behind each of the game's buttons.</summary>
public abstract class IControlProfile
{
    /// <summary>The joystick names that select this profile; only exact matches count.</summary>
    public string[] controllerNames = ["default"];

    /// <summary>One key for each <see cref="ControlManager.eControlButton"/>, in its order.</summary>
    public Key[] mapping = [Space, Escape, Left, Right, Up, Down, Control, RightControl, Escape];

    protected IControlProfile() { }

    /// <summary>
    /// Keys go in the order OK, BACK, LEFT, RIGHT, UP, DOWN, NITRO, FIRE, PAUSE; a shorter list
    /// would make UpdateInput index past its end.
    /// </summary>
    protected IControlProfile(string[] names, params Key[] keys) => (controllerNames, mapping) = (names, keys);
}

/// <summary>
/// First in ControlManager.profiles, so its mapping also applies while no controller is connected.
/// Escape must stay in the BACK place, or the Escape key would not send BACK then.
/// </summary>
public sealed class PAmazonGamepad() : IControlProfile(["Amazon Fire Game Controller"],
    Joystick0, Escape, Joystick4, Joystick5, Up, Down, Joystick0, Joystick1, Joystick1);
public sealed class PAmazonRemote() : IControlProfile(["", "Amazon Fire TV Remote"],
    Joystick0, Escape, Left, Right, Up, Down, Up, Joystick1, Escape);
public sealed class PNexusPlayerGamepad() : IControlProfile(["ASUS Gamepad"],
    Joystick0, Escape, Left, Right, Up, Down, Joystick4, Joystick5, Escape);
public sealed class PNexusPlayerRemote() : IControlProfile(["Google Nexus Remote"],
    Joystick0, Escape, Left, Right, Up, Down, Up, Joystick0, Escape);
public sealed class PMogaProAndroid() : IControlProfile(["Moga Pro HID"],
    Joystick0, Joystick1, Left, Right, Up, Down, Joystick4, Joystick5, Joystick1);
public sealed class PAndroidTVGamepad() : IControlProfile(["Gamepad"],
    Joystick0, Joystick1, Left, Right, Up, Down, Joystick4, Joystick5, Joystick1);
public sealed class PAndroidTVRemote() : IControlProfile(["touch-input", "navigation-input"],
    Joystick0, Escape, Left, Right, Up, Down, Up, Joystick0, Escape);
/// <summary>
/// OK is on Joystick2 here, not on Joystick0 as in the other profiles.
/// </summary>
public sealed class PGenericAndroidGamepad() : IControlProfile(["Broadcom Bluetooth HID"],
    Joystick2, Joystick1, Left, Right, Up, Down, Joystick4, Joystick5, Joystick1);
public sealed class PNVidiaShieldController() : IControlProfile(["nvidia_Corporation nvidia_joypad"],
    Joystick0, Escape, Left, Right, Up, Down, Joystick4, Joystick5, Escape);
/// <summary>
/// Keep each spelling as it stands, because a name selects the profile only if it matches exactly.
/// </summary>
public sealed class PPlayStation3Android() : IControlProfile(
    ["", "PLAYSTATION(R)3 Controller", "SHENGHIC 2009/0708ZXW-V1Inc. PLAYSTATION(R)3Conteroller", "Sony PLAYSTATION(R)3 Controller"],
    Joystick0, Joystick1, Left, Right, Up, Down, Joystick4, Joystick5, Joystick1);
public sealed class PSamsungGP20() : IControlProfile(["Samsung Game Pad EI-GP20"],
    Joystick0, Joystick1, Left, Right, Up, Down, Joystick4, Joystick5, Joystick1);
public sealed class PPlayStation4Android() : IControlProfile(["Sony Computer Entertainment Wireless Controller"],
    Joystick0, Joystick1, Left, Right, Up, Down, Joystick4, Joystick5, Joystick1);
/// <summary>
/// Joystick1 is both BACK and PAUSE: a press sends BACK, and PAUSE only if BACK was the last button
/// sent.
/// </summary>
public sealed class PXbox360Android() : IControlProfile(["Microsoft X-Box 360 pad"],
    Joystick0, Joystick1, Left, Right, Up, Down, Joystick4, Joystick5, Joystick1);
