/*
 * Component without state or behaviour of its own, a type to attach to a node.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class MeatGrinder : Component
{
}
