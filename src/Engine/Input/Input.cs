using System.Numerics;

namespace Sorvik.Engine;

public enum TouchPhase { Began, Moved, Held, Ended, Cancelled }

/// <summary>One finger, or the mouse (id 0). Positions are pixels with y up.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Movement, TouchPhase Phase)
{
    public bool IsMouse => Id == 0;
}

/// <summary>One input event. The window and scripted plays send the same events.</summary>
public readonly record struct InputEvent(InputKind Kind, int Code = 0, Vector2 Position = default, string? Text = null);

/// <summary>
/// What an event's code and position mean. Buttons: the code is 0 (primary), 1 or 2. Fingers: the code is their id, from 1. Wheel: the
/// position is the scroll amount. Pad: the code is the number of pads, and x is the left stick's deflection. PointerPushed: the position is
/// the mouse movement while the pointer is captured. ButtonCancelled, FingerCancelled: the system took the press away.
/// </summary>
public enum InputKind
{
    KeyDown, KeyUp, ButtonDown, ButtonUp, PointerMoved, Wheel, FingerDown, FingerMoved, FingerUp, Text, Stick, FingerCancelled, Pad,
    PointerPushed, ButtonCancelled,
}

/// <summary>
/// The horizontal and vertical axes of a controller's sticks and d-pad. A stick event has the axis as its code and the deflection as its x.
/// </summary>
public enum StickAxis { H1, V1, H2, V2, H3, V3 }

/// <summary>The input state of this frame. It changes only between frames, so every reader sees the same.</summary>
public static class Input
{
    private static readonly Queue<InputEvent> pending = new();
    private static readonly bool[] keyHeld = new bool[(int)Key.Count], keyDown = new bool[(int)Key.Count], keyUp = new bool[(int)Key.Count];
    private static readonly bool[] held = new bool[3], down = new bool[3], up = new bool[3];
    private static readonly List<Touch> touches = [];
    private static readonly List<Touch> endingLate = [];
    private static readonly float[] sticks = new float[6];

    /// <summary>
    /// The finger that also acts as the pointer and its primary button, so that menus can ignore touch; 0 if there is none.
    /// </summary>
    private static int leadingFinger;

    /// <summary>Raised for each event in order as a frame takes it in; recordings listen here.</summary>
    public static event Action<InputEvent>? EventTaken;

    public static Vector2 Pointer { get; private set; }
    public static Vector2 PointerMovement { get; private set; }
    public static float Wheel { get; private set; }

    /// <summary>
    /// While captured, the pointer is hidden and fixed, and the mouse reports only <see cref="PointerMovement"/>,
    /// unlimited by the screen's edges.
    /// </summary>
    public static bool IsPointerCaptured { get; set; }

    /// <summary>What a letter key is labelled with: a French keyboard has Q where others have A. The window asks the system.</summary>
    public static Func<Key, string> LetterOn { get; set; } = AmericanLetter;

    internal static string AmericanLetter(Key key) => key.ToString();

    /// <summary>Characters typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>The fingers on the screen, in the order in which they came; the pressed mouse is touch 0.</summary>
    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>When off, additional fingers are ignored.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>True when a game pad is plugged in, whose left stick sets <see cref="Acceleration"/>.</summary>
    public static bool CanTilt => Acceleration != Vector3.Zero;

    /// <summary>The tilt of the device in g, x sideways; zero without a pad.</summary>
    public static Vector3 Acceleration { get; set; }

    /// <summary>The names of the connected game controllers.</summary>
    public static IReadOnlyList<string> Joysticks { get; set; } = [];

    /// <summary>How far a stick is pushed, from -1 (left, down) to 1.</summary>
    public static float Stick(StickAxis axis) => sticks[(int)axis];

    public static bool IsHeld(Key key) => keyHeld[(int)key];
    public static bool WentDown(Key key) => keyDown[(int)key];
    public static bool WentUp(Key key) => keyUp[(int)key];
    public static bool ButtonHeld(int button) => held[button];

    /// <summary>True in the frame of the press, also when the release came in the same frame.</summary>
    public static bool ButtonWentDown(int button) => down[button];
    public static bool ButtonWentUp(int button) => up[button];

    /// <summary>True in the frame in which a press of the pointer ends without the player having let go: nothing is meant by it.</summary>
    public static bool IsPressCancelled { get; private set; }

    /// <summary>True in a frame in which any key, button or finger went down.</summary>
    public static bool AnythingWentDown { get; private set; }

    /// <summary>The key that went down last.</summary>
    public static Key LastKey { get; private set; }

    public static void Post(InputEvent happened) => pending.Enqueue(happened);

    /// <summary>Lets go of everything, as when the window loses the focus.</summary>
    public static void ReleaseAll()
    {
        for (int key = 0; key < keyHeld.Length; key++)
            if (keyHeld[key]) Post(new InputEvent(InputKind.KeyUp, key));
        for (int button = 0; button < held.Length; button++)
            if (held[button] && (button > 0 || leadingFinger == 0)) Post(new InputEvent(InputKind.ButtonCancelled, button, Pointer));
        foreach (var touch in touches)
            if (touch.Id > 0) Post(new InputEvent(InputKind.FingerCancelled, touch.Id, touch.Position));
    }

    /// <summary>Clears all held keys and queued events, for tests.</summary>
    public static void Reset()
    {
        pending.Clear();
        touches.Clear();
        endingLate.Clear();
        (leadingFinger, MultiTouch, IsPointerCaptured) = (0, true, false);
        foreach (var states in (ReadOnlySpan<bool[]>)[keyHeld, keyDown, keyUp, held, down, up]) Array.Clear(states);
        Array.Clear(sticks);
        (Pointer, PointerMovement, Wheel, Typed, Acceleration, Joysticks) = (default, default, 0, "", default, []);
        IsPressCancelled = AnythingWentDown = false;
    }

    internal static void BeginFrame()
    {
        Array.Clear(keyDown);
        Array.Clear(keyUp);
        Array.Clear(down);
        Array.Clear(up);
        (PointerMovement, Wheel, Typed) = (default, 0, "");
        IsPressCancelled = AnythingWentDown = false;
        touches.RemoveAll(static touch => touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled);
        for (int i = 0; i < touches.Count; i++) touches[i] = touches[i] with { Phase = TouchPhase.Held, Movement = default };
        foreach (var touch in endingLate) MoveTouch(touch.Id, touch.Position, touch.Phase);
        endingLate.Clear();
        while (pending.TryDequeue(out var happened))
        {
            EventTaken?.Invoke(happened);
            Take(happened);
        }
    }

    private static void Take(in InputEvent happened)
    {
        int code = happened.Code;
        switch (happened.Kind)
        {
            case InputKind.Pad:
                // The steering ignores a phone's tilt below 0.06 g and is at full lock by 0.15: the stick's travel covers that span.
                float push = happened.Position.X;
                Acceleration = code == 0 ? Vector3.Zero : new Vector3(MathF.Sign(push) * 0.04f + push * 0.11f, -1, 0);
                break;
            case InputKind.KeyDown:
                if (!keyHeld[code]) (keyDown[code], AnythingWentDown, LastKey) = (true, true, (Key)code);
                keyHeld[code] = true;
                break;
            case InputKind.KeyUp:
                if (keyHeld[code]) keyUp[code] = true;
                keyHeld[code] = false;
                break;
            case InputKind.PointerMoved:
                MovePointer(happened.Position);
                break;
            case InputKind.PointerPushed:
                PointerMovement += happened.Position;
                break;
            case InputKind.ButtonDown:
                MovePointer(happened.Position);
                down[code] = held[code] = AnythingWentDown = true;
                if (code == 0) touches.Insert(0, new Touch(0, Pointer, default, TouchPhase.Began));
                break;
            case InputKind.ButtonUp:
            case InputKind.ButtonCancelled:
                MovePointer(happened.Position);
                LetGo(code, isCancelled: happened.Kind == InputKind.ButtonCancelled);
                break;
            case InputKind.Wheel:
                Wheel += happened.Position.Y;
                break;
            case InputKind.FingerDown:
                PutFinger(code, happened.Position);
                break;
            case InputKind.FingerMoved:
                MoveTouch(code, happened.Position, TouchPhase.Moved);
                if (code == leadingFinger) MovePointer(happened.Position);
                break;
            case InputKind.FingerUp:
            case InputKind.FingerCancelled:
                LiftFinger(code, happened.Position, isCancelled: happened.Kind == InputKind.FingerCancelled);
                break;
            case InputKind.Text:
                Typed += happened.Text;
                break;
            case InputKind.Stick:
                sticks[code] = happened.Position.X;
                break;
        }
    }

    /// <summary>A button that was held when the window lost the focus is released once more when the player really lets go.</summary>
    private static void LetGo(int button, bool isCancelled)
    {
        if (!held[button]) return;
        (up[button], held[button]) = (true, false);
        IsPressCancelled |= isCancelled;
        if (button == 0) MoveTouch(0, Pointer, isCancelled ? TouchPhase.Cancelled : TouchPhase.Ended);
    }

    private static void PutFinger(int id, Vector2 place)
    {
        if (held[0] && !MultiTouch) return;
        AnythingWentDown = true;
        touches.Add(new Touch(id, place, default, TouchPhase.Began));
        if (held[0]) return;
        (leadingFinger, Pointer) = (id, place);
        down[0] = held[0] = true;
    }

    private static void LiftFinger(int id, Vector2 place, bool isCancelled)
    {
        MoveTouch(id, place, isCancelled ? TouchPhase.Cancelled : TouchPhase.Ended);
        if (id != leadingFinger) return;
        MovePointer(place);
        (leadingFinger, up[0], held[0]) = (0, true, false);
        IsPressCancelled |= isCancelled;
    }

    private static void MovePointer(Vector2 to)
    {
        PointerMovement += to - Pointer;
        Pointer = to;
        if (held[0]) MoveTouch(0, to, TouchPhase.Moved);
    }

    private static void MoveTouch(int id, Vector2 to, TouchPhase phase)
    {
        for (int i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            if (touch.Id != id || touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled) continue;
            // A touch that begins and ends within one frame is ended in the next, so that readers of the phase see it begin.
            if (touch.Phase == TouchPhase.Began && phase != TouchPhase.Moved) endingLate.Add(new Touch(id, to, default, phase));
            if (touch.Phase == TouchPhase.Began) phase = TouchPhase.Began;
            touches[i] = touch with { Position = to, Movement = touch.Movement + to - touch.Position, Phase = phase };
            return;
        }
    }
}
