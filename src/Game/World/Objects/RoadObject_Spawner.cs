using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Releases objects one after the other once the vehicle is near: mostly zombies that run at it.</summary>
public sealed class RoadObject_Spawner : RoadObject
{
    /// <param name="time">Seconds of the spawner's lifetime at which it is released.</param>
    /// <param name="isFixedRotation">True to keep the spawner's rotation.</param>
    public sealed record Spawnable(float time, eRoadObjectType roadObjectType, bool isFixedRotation = true);

    /// <summary>
    /// Sorted by time. This is the pattern element's own list, so an entry that was released does not return when the pattern is placed
    /// again.
    /// </summary>
    public List<Spawnable> spawnables = [];

    /// <summary>Seconds spent spotted, summed over all activations.</summary>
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
        if (loose is RoadObject_ZombieNormal zombie) zombie.SetWillAttack(true);
    }

    /// <summary>Does nothing: <see cref="UpdateObject"/> releases the entries.</summary>
    public void Spawn(Spawnable so) { }

    public override void OnExploded(Vector3 dir, float force, bool asShoot) { }
}
