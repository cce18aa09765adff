/*
 * Component whose Fill has an empty body, so it can be called with whatever count.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class HeadshotIndicatorPool : Component
{
    public void Fill(int count) { }
}
