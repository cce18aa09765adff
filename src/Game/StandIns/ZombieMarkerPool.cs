/*
 * Answers Get with null and ignores Fill and Put, so callers must cope without a marker.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class ZombieMarkerPool : Component
{
    public static ZombieMarkerPool? instance { get => field.OrNone(); private set; }

    public void Fill(int count) { }
    public AlwaysLookAt? Get() => null;
    public void Put(AlwaysLookAt marker) { }
}
