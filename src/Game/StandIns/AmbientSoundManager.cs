/*
 * Plays no sound: Instance is always null, so callers must allow for that, and only Stop changes
 * any state.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class AmbientSoundManager : Component
{
    public static AmbientSoundManager? Instance => null;

    public bool pause_;

    public void Init(Road roadStart) { }
    public void SetNewRoad(Road road) { }
    public void OnDistanceTaken(float d) { }
    public void Stop() => pause_ = true;
}
