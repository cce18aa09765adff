/*
 * Accepts the request to remove a slot's zombie and does nothing.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class ZombieSlot : Component
{
    public void RemoveZombie(bool onHit) { }
}
