/*
 * Turns held keys into a steering value for the car.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public static class ControlManager
{
    /// <summary>
    /// Right counts 1 and left -1, so holding both gives 0; D with the right arrow still gives 1.
    /// </summary>
    public static float GetCarInput() =>
        (Input.IsHeld(Key.Right) || Input.IsHeld(Key.D) ? 1 : 0) - (Input.IsHeld(Key.Left) || Input.IsHeld(Key.A) ? 1 : 0);

    public static void UpdateInput() { }
}
