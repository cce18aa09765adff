/*
 * One static list for the whole program; it outlives a scene, so whoever adds an object must also
 * remove it.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class TriggerObject : Component
{
    public static readonly List<TriggerObject> triggerObjects = [];
}
