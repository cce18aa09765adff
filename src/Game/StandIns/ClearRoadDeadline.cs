/*
 * Accepts the call to show a deadline and draws nothing; instance stays null until other code sets
 * it.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class ClearRoadDeadline : Component
{
    public static ClearRoadDeadline? instance;

    public void EnableVisual() { }
}
