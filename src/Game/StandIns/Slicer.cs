/*
 * Component that adds nothing to its base class but a type of its own.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class Slicer : Component
{
}
