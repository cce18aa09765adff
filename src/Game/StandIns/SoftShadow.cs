/*
 * Component whose calls return at once, so Init, SetStart and Refresh may come in any order.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class SoftShadow : Component
{
    public void Init(Body rigb) { }
    public void SetStart() { }
    public void Refresh() { }
}
