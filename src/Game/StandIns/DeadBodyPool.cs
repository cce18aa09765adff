/*
 * Takes distance updates for a pool without acting on them; Instance is null until other code sets
 * it.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class DeadBodyPool : Component
{
    public static DeadBodyPool? Instance;

    public void UpdatePool(float distance) { }
}
