/*
 * Accepts a request to fill the pool and creates no indicators, whatever the count.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class FloatingDamageIndicatorPool : Component
{
    public void Fill(int count) { }
}
