/*
 * Drains SDL's event queue and passes each event on, either to Input as an InputEvent or to the
 * current World as a quit, pause or focus call. TakeEvents leads the way: it first brings the
 * pointer capture up to date, then hands every waiting event to Take, and last looks for button
 * releases that SDL missed. Positions leave here in pixels with y pointing up, whereas SDL's y
 * points down. The capture flag decides whether mouse motion is reported as a push or as a place.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Sorvik.Engine;

/// <summary>Translates system events into input and into the scene's application events.</summary>
public sealed unsafe partial class Window
{
    /// <summary>
    /// The finger in slot i has number i + 1. A lifted finger leaves default in its slot, so that
    /// the others keep their numbers.
    /// </summary>
    private readonly List<SDL_FingerID> fingers = [];
    private bool hadFocus, isMinimized;
    /// <summary>
    /// captures is a copy of Input.IsPointerCaptured, taken before the events, so that a whole
    /// batch is read in the same mode.
    /// </summary>
    private bool typing, captures;
    /// <summary>
    /// Null where no comparison is wanted; TakeButton then trusts SDL's events alone.
    /// </summary>
    private UnseenReleases? releases;

    /// <summary>Whether typed characters are reported; switched on while a text field is edited.</summary>
    public bool Typing
    {
        get => typing;
        set
        {
            if (typing == value) return;
            typing = value;
            if (value) SDL_StartTextInput(handle);
            else SDL_StopTextInput(handle);
        }
    }

    private void TakeEvents()
    {
        if (captures != Input.IsPointerCaptured)
        {
            captures = Input.IsPointerCaptured;
            if (!unattended) ApplyCapture();
        }
        SDL_Event happened;
        while (SDL_PollEvent(&happened)) Take(happened);
        // Has to follow the loop, or a release still waiting in the queue would look like a missed
        // one.
        if (releases != null) FindUnseenReleases(releases);
    }

    private void FindUnseenReleases(UnseenReleases releases)
    {
        float x, y;
        // If SDL believes no button to be held, Compare can find nothing, and the system need not
        // be asked.
        uint believed = (uint)SDL_GetMouseState(&x, &y), down = believed == 0 ? 0 : (uint)SDL_GetGlobalMouseState(null, null);
        var (released, pressed) = releases.Compare(believed, down, SDL_GetMouseFocus() == handle && SDL_GetKeyboardFocus() == handle);
        // SDL's buttons 1 to 3 are the ones that PostButton knows. No button is in both sets:
        // released ones are up, pressed ones down.
        for (byte button = 1; button <= 3; button++)
            if ((released & BitOf(button)) != 0) PostButton(InputKind.ButtonCancelled, button, x, y);
            else if ((pressed & BitOf(button)) != 0) PostButton(InputKind.ButtonDown, button, x, y);
    }

    /// <summary>
    /// The subtraction binds tighter than the shift: button 3 gives 1 &lt;&lt; 2 = 4, the same bit
    /// as in SDL's mouse state.
    /// </summary>
    private static uint BitOf(byte button) => 1u << button - 1;

    /// <summary>
    /// captures already holds the new mode here, while the window is still in the old one until the
    /// last line.
    /// </summary>
    private void ApplyCapture()
    {
        // X11 does not capture a pointer that is outside the window, as after Alt+Tab; a click would then go to another program.
        if (captures && SDL_GetMouseFocus() != handle) CenterPointer();
        // SDL moves the hidden pointer with the aim, and would show it in some corner. Once it is shown, XWayland doesn't let it be moved.
        if (!captures && SDL_GetKeyboardFocus() == handle) CenterPointer();
        SDL_SetWindowRelativeMouseMode(handle, captures);
    }

    /// <summary>
    /// Size and target are both in window units, so the pixel density plays no part.
    /// </summary>
    private void CenterPointer()
    {
        int width, height;
        SDL_GetWindowSize(handle, &width, &height);
        SDL_WarpMouseInWindow(handle, width / 2f, height / 2f);
    }

    private void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                RefreshSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                SetPace();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                Renderer.ForgetLast();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Minimize(true);
                break;
            // A minimised window may come back maximised, so both events end the pause.
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Minimize(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Focus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Focus(false);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                TakeKey(happened.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                // Copied into a managed string at once, because the memory belongs to SDL.
                Input.Post(new InputEvent(InputKind.Text, Text: Marshal.PtrToStringUTF8((nint)happened.text.text)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when captures:
                // Only y is negated: a push of 10 downwards arrives as -10.
                Input.Post(new InputEvent(InputKind.PointerPushed, Position: new Vector2(happened.motion.xrel, -happened.motion.yrel)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.Post(new InputEvent(InputKind.PointerMoved, Position: ToPixels(happened.motion.x, happened.motion.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                TakeButton(happened.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Post(new InputEvent(InputKind.Wheel, Position: new Vector2(happened.wheel.x, happened.wheel.y)));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                TakePad(happened);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(happened.tfinger);
                break;
        }
    }

    /// <summary>
    /// Closing the last window can bring both a close request and a quit event; IsOpen lets only
    /// the first reach the scene.
    /// </summary>
    private void Quit()
    {
        if (IsOpen) World.Current.AppQuit();
        IsOpen = false;
    }

    /// <summary>Ignores repeats: a window is also "restored" from being maximised, which does not end a pause.</summary>
    private void Minimize(bool minimized)
    {
        if (minimized == isMinimized) return;
        isMinimized = minimized;
        // Systems report focus loss and minimising in either order; the game relies on this one.
        if (minimized) Focus(false);
        // Focus(false) has cleared hadFocus by now, so a focus loss that the system reports later
        // is ignored. Restoring only ends the pause; the focus returns with its own event.
        World.Current.AppPause(minimized);
    }

    private void Focus(bool focused)
    {
        // Ignore focus loss if the window never had the focus, as on a display without a window manager.
        if (unattended || !focused && !hadFocus) return;
        hadFocus = focused;
        // Input is told before the scene, whose handlers may react to the loss.
        if (!focused) Input.ReleaseAll();
        World.Current.AppFocus(focused);
    }

    private void TakeKey(in SDL_KeyboardEvent happened)
    {
        // A held key counts as one press, and holding F11 doesn't flip the window back and forth.
        if (happened.repeat) return;
        bool alt = (happened.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        // The press that switches full screen is not posted as a key. Enter alone, or the one on
        // the keypad, goes on to the game.
        if (happened.down &&
            (happened.scancode == SDL_Scancode.SDL_SCANCODE_F11 || alt && happened.scancode == SDL_Scancode.SDL_SCANCODE_RETURN))
        {
            // The window follows a moment later.
            bool isWanted = !FullScreen;
            FullScreen = isWanted;
            Settings.Set(FullScreenSetting, isWanted ? 1 : 0);
            return;
        }
        var key = Keys.From(happened.scancode);
        if (key != Key.None) Input.Post(new InputEvent(happened.down ? InputKind.KeyDown : InputKind.KeyUp, (int)key));
    }

    private void TakeButton(in SDL_MouseButtonEvent happened)
    {
        // If SDL dropped the press, it is posted now, just before its release, so that the game
        // still sees a whole click. HidPress also clears its mark, so it must be asked only for
        // releases.
        if (!happened.down && releases?.HidPress(BitOf(happened.button)) == true)
            PostButton(InputKind.ButtonDown, happened.button, happened.x, happened.y);
        PostButton(happened.down ? InputKind.ButtonDown : InputKind.ButtonUp, happened.button, happened.x, happened.y);
    }

    private void PostButton(InputKind kind, byte button, float x, float y)
    {
        // SDL counts left, middle, right from 1; the game counts left, right, middle from 0. Other
        // buttons are dropped.
        int code = (SDLButton)button switch
        {
            SDLButton.SDL_BUTTON_LEFT => 0,
            SDLButton.SDL_BUTTON_RIGHT => 1,
            SDLButton.SDL_BUTTON_MIDDLE => 2,
            _ => -1,
        };
        // While captured, the event keeps the game's own pointer position instead of the system's.
        if (code >= 0) Input.Post(new InputEvent(kind, code, captures ? Input.Pointer : ToPixels(x, y)));
    }

    /// <summary>Fingers get the lowest free number from 1 up: the system's own numbers are of any size.</summary>
    private void TakeFinger(in SDL_TouchFingerEvent happened)
    {
        // Still negative below for a finger that has no number; its motion or release is then
        // ignored.
        int index = fingers.IndexOf(happened.fingerID);
        var kind = InputKind.FingerMoved;
        if (happened.type == SDL_EventType.SDL_EVENT_FINGER_DOWN)
        {
            kind = InputKind.FingerDown;
            // Finds the first free slot, since SDL gives no finger the ID 0. If fingers 1 and 2
            // are down and 1 lifts, the next to land becomes 1 again, and 2 stays 2.
            index = fingers.IndexOf(default);
            if (index < 0)
            {
                index = fingers.Count;
                fingers.Add(default);
            }
            fingers[index] = happened.fingerID;
        }
        else if (index < 0) return;
        else if (happened.type != SDL_EventType.SDL_EVENT_FINGER_MOTION)
        {
            kind = happened.type == SDL_EventType.SDL_EVENT_FINGER_UP ? InputKind.FingerUp : InputKind.FingerCancelled;
            // Frees the slot for the next finger; index still holds the number for the event
            // below.
            fingers[index] = default;
        }
        // SDL gives touches as fractions of the window: (0.25, 0.25) on 1280 x 720 becomes (320,
        // 540).
        Input.Post(new InputEvent(kind, index + 1, new Vector2(happened.x * Screen.Width, (1 - happened.y) * Screen.Height)));
    }

    /// <summary>
    /// Turns window units into pixels before flipping y. At density 2 and a height of 1440 pixels,
    /// (100, 50) becomes (200, 1340).
    /// </summary>
    private Vector2 ToPixels(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(handle);
        return new Vector2(x * density, Screen.Height - y * density);
    }
}
