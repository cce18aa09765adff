/*
 * Instance gives null on each read, so callers need a path without it.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class RoadControll : Component
{
    public static RoadControll? Instance => null;

    public void ResetDirection() { }
}
