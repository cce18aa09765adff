using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Sorvik.Engine;

// The left stick of a game pad acts as the tilt sensor.
public sealed unsafe partial class Window
{
    private bool looksForPads;
    private int padCount;

    /// <summary>Called after the first frame: on some systems the search for pads takes a good part of a second.</summary>
    private void LookForPads()
    {
        if (looksForPads) return;
        looksForPads = true;
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Warn($"Game pads can't be used: {SDL_GetError()}");
    }

    private void TakePad(in SDL_Event happened)
    {
        if (happened.Type == SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION)
        {
            if (happened.gaxis.Axis == SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX) PostPad(happened.gaxis.value / (float)short.MaxValue);
            return;
        }
        if (happened.Type == SDL_EventType.SDL_EVENT_GAMEPAD_ADDED)
        {
            if (SDL_OpenGamepad(happened.gdevice.which) != null) padCount++;
        }
        else if (SDL_GetGamepadFromID(happened.gdevice.which) is var pad && pad != null)
        {
            SDL_CloseGamepad(pad);
            padCount--;
        }
        PostPad(0);
    }

    private void PostPad(float push) => Input.Post(new InputEvent(InputKind.Pad, padCount, new Vector2(push, 0)));
}
