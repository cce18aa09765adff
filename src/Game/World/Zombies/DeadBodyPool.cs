using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The corpses on the road, which some zombies eat. Each returns to the pool when the vehicle has passed it.</summary>
public sealed class DeadBodyPool : Component
{
    private const float PassedBy = 30;

    public static DeadBodyPool? Instance { get => field.OrNull(); private set; }

    public Pool pool = new();

    protected override void OnCreated()
    {
        Instance = this;
        pool.Init(Node);
    }

    public void PutBody(Vector3 position, Quaternion rotation) => pool.Spawn(position, rotation);

    /// <summary>Called with the vehicle's position along the road. Bodies are despawned only while the run is in progress.</summary>
    public void UpdatePool(float distance)
    {
        if (GameLogic.Instance is not { State: GameLogic.eState.inprogress, vehicle: not null }) return;
        for (int i = pool.actived_objects.Count - 1; i >= 0; i--)
            if (distance > pool.actived_objects[i].Node.Position.Z + PassedBy) pool.actived_objects[i].Deactivate();
    }

    public void DeactivateBodies()
    {
        for (int i = pool.actived_objects.Count - 1; i >= 0; i--) pool.actived_objects[i].Deactivate();
    }
}

/// <summary>A corpse on the road. It has no behavior.</summary>
public sealed class DeadBody : PoolObject
{
}
