/*
 * Translates scan codes through a table that is built once and only read afterwards. From looks up
 * the code of a key event; LetterOn goes the other way, from a key to its label, and asks SDL for
 * the current layout.
 */
using SDL;
using static SDL.SDL3;
using static SDL.SDL_Scancode;

namespace Sorvik.Engine;

/// <summary>Maps the system's scan codes to our keys; both go by position on the keyboard.</summary>
internal static class Keys
{
    private static readonly Key[] byScancode = Build();

    /// <summary>
    /// The cast turns a negative code into a huge one, so one comparison guards both ends of the
    /// table.
    /// </summary>
    public static Key From(SDL_Scancode code) => (uint)code < byScancode.Length ? byScancode[(int)code] : Key.None;

    /// <summary>What the player's keyboard has in the place of an American letter. A Cyrillic or Greek one has Latin letters too.</summary>
    public static string LetterOn(Key key)
    {
        // Needs a key from A to Z: Key.C is 2 after Key.A and so gives SDL_SCANCODE_C.
        var code = SDL_GetKeyFromScancode(SDL_SCANCODE_A + (key - Key.A), SDL_Keymod.SDL_KMOD_NONE, true);
        // On a French keyboard Key.Q gives "A". A name that is empty or longer than one character
        // falls back to the American letter.
        return SDL_GetKeyName(code) is { Length: 1 } name ? name : Input.AmericanLetter(key);
    }

    private static Key[] Build()
    {
        var keys = new Key[512];
        for (int i = 0; i < 26; i++) keys[(int)SDL_SCANCODE_A + i] = Key.A + i;
        // SDL puts 0 after 9, so it can't join this loop and is set below.
        for (int i = 0; i < 9; i++) keys[(int)SDL_SCANCODE_1 + i] = Key.D1 + i;
        for (int i = 0; i < 12; i++) keys[(int)SDL_SCANCODE_F1 + i] = Key.F1 + i;
        Set(Key.D0, SDL_SCANCODE_0);
        Set(Key.Left, SDL_SCANCODE_LEFT);
        Set(Key.Right, SDL_SCANCODE_RIGHT);
        Set(Key.Up, SDL_SCANCODE_UP);
        Set(Key.Down, SDL_SCANCODE_DOWN);
        Set(Key.Space, SDL_SCANCODE_SPACE);
        Set(Key.Enter, SDL_SCANCODE_RETURN, SDL_SCANCODE_KP_ENTER);
        Set(Key.Escape, SDL_SCANCODE_ESCAPE, SDL_SCANCODE_AC_BACK);
        Set(Key.Tab, SDL_SCANCODE_TAB);
        Set(Key.Backspace, SDL_SCANCODE_BACKSPACE);
        Set(Key.Delete, SDL_SCANCODE_DELETE);
        Set(Key.Home, SDL_SCANCODE_HOME);
        Set(Key.End, SDL_SCANCODE_END);
        Set(Key.PageUp, SDL_SCANCODE_PAGEUP);
        Set(Key.PageDown, SDL_SCANCODE_PAGEDOWN);
        Set(Key.Shift, SDL_SCANCODE_LSHIFT);
        Set(Key.RightShift, SDL_SCANCODE_RSHIFT);
        Set(Key.Control, SDL_SCANCODE_LCTRL);
        Set(Key.RightControl, SDL_SCANCODE_RCTRL);
        Set(Key.Alt, SDL_SCANCODE_LALT, SDL_SCANCODE_RALT);
        return keys;

        void Set(Key key, params ReadOnlySpan<SDL_Scancode> codes)
        {
            foreach (var code in codes) keys[(int)code] = key;
        }
    }
}
