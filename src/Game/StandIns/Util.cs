/*
 * CallWithDelay returns at once and does not invoke the action.
 */
namespace Sorvik.Game;

public static partial class Util
{
    public static void CallWithDelay(float delay, Action action) { }
}
