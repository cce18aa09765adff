using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The physics layers of the run, and which of them collide.</summary>
public static class GameLayers
{
    public const int Road = 10, Vehicle = 11, Zombie = 12, RoadObject = 13, ZombieStrikerAnimCollider = 14, Deadline = 15, RoadWidth = 16;

    /// <summary>The only road objects besides zombies that bullets hit.</summary>
    public const int Roadblock = 17, Explosive = 18;

    /// <summary>Weak spots, which only the turret's test for a critical hit sees, through the body around them.</summary>
    public const int WeakSpot = 19;

    /// <summary>Pieces of broken objects, which touch only the road and the vehicle.</summary>
    public const int Debris = 20;

    /// <summary>
    /// Fallen zombies. The vehicle throws them once and then drives over them, because its hull would push them along for ever.
    /// Arms and legs touch only the road.
    /// </summary>
    public const int Ragdoll = 21, RagdollLimbs = 22;

    public static void Setup()
    {
        Layers.Name(Road, "Road");
        Layers.Name(Vehicle, "Vehicle");
        Layers.Name(Zombie, "Zombie");
        Layers.Name(RoadObject, "RoadObject");
        Layers.Name(ZombieStrikerAnimCollider, "ZombieStrikerAnimCollider");
        Layers.Name(Deadline, "Deadline");
        Layers.Name(RoadWidth, "RoadWidth");
        Layers.Name(Roadblock, "Roadblock");
        Layers.Name(Explosive, "Explosive");
        Layers.Name(WeakSpot, "WeakSpot");
        Layers.Name(Debris, "Debris");
        Layers.Name(Ragdoll, "Ragdoll");
        Layers.Name(RagdollLimbs, "Ragdoll limbs");
        // Animated zombies do not collide with the road.
        Layers.SetCollides(Zombie, Road, false);
        Layers.SetCollides(ZombieStrikerAnimCollider, Road, false);
        for (int other = 0; other < 32; other++)
        {
            // Only the vehicle reacts to triggers that change the road's width.
            if (other != Vehicle) Layers.SetCollides(RoadWidth, other, false);
            if (other is not (Road or Vehicle)) Layers.SetCollides(Debris, other, false);
            if (other is not (Road or Zombie or RoadObject or Roadblock or Explosive)) Layers.SetCollides(Ragdoll, other, false);
            if (other != Road) Layers.SetCollides(RagdollLimbs, other, false);
        }
        Layers.SetPushedBy(Debris, Vehicle);
    }
}
