using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lets objects loose one after the other once the vehicle is near: mostly zombies that run at it.</summary>
public sealed class RoadObject_Spawner : RoadObject
{
    /// <param name="time">After so many seconds in the vehicle's sight.</param>
    /// <param name="isFixedRotation">It keeps the spawner's rotation.</param>
    public sealed record Spawnable(float time, eRoadObjectType roadObjectType, bool isFixedRotation = true);

    /// <summary>
    /// In the order of their times. It is the list of the pattern's element itself: what was let loose once does not come again when the
    /// same pattern is laid later in the run.
    /// </summary>
    public List<Spawnable> spawnables = [];

    /// <summary>The time in the vehicle's sight, over all its uses.</summary>
    private float lifetime;

    public override void UpdateObject()
    {
        base.UpdateObject();
        lifetime += Clock.Delta;
        if (spawnables.Count == 0 || lifetime < spawnables[0].time) return;
        var next = spawnables[0];
        spawnables.RemoveAt(0);
        var loose = RoadObjectGenerator.Instance?.SpawnRoadObject(next.roadObjectType, Node.Position, Node.Rotation, next.isFixedRotation,
            loadTargetMarker: false);
        if (loose is RoadObject_ZombieNormal zombie) zombie.willAttack = true;
    }

    /// <summary>Nothing comes before its time: <see cref="UpdateObject"/> alone lets loose.</summary>
    public void Spawn(Spawnable so) { }

    public override void OnExploded(Vector3 dir, float force, bool asShoot) { }
}
