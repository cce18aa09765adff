/*
 * Three key layouts without logic of their own: each hands a list of names and nine keys to the
 * base constructor by position, so the order carries the meaning.
 */
using static Sorvik.Engine.Key;

namespace Sorvik.Game;

// Not in ControlManager.profiles, so detection never selects them.
public sealed class PAppleMFI() : IControlProfile([],
    Joystick14, Joystick13, Left, Right, Up, Down, Joystick15, Joystick12, Joystick13);
public sealed class PKeyboard() : IControlProfile(["Keyboard"],
    Enter, Escape, Left, Right, Up, Down, Control, Shift, A);
public sealed class PUSBWirelessGamepad() : IControlProfile(["USB WirelessGamepad "],
    Joystick2, Joystick1, Left, Right, Up, Down, Joystick4, Joystick5, Joystick1);
