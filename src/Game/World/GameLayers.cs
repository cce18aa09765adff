using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The layers of what meets on the road. Whoever keeps two of them apart says so here.</summary>
public static class GameLayers
{
    public const int Road = 10, Vehicle = 11, Zombie = 12, RoadObject = 13, ZombieStrikerAnimCollider = 14, Deadline = 15, RoadWidth = 16;

    /// <summary>Pieces of what was broken: they fall on the road and are pushed by the vehicle, and touch nothing else.</summary>
    public const int Debris = 20;

    public static void Setup()
    {
        Layers.Name(Road, "Road");
        Layers.Name(Vehicle, "Vehicle");
        Layers.Name(Zombie, "Zombie");
        Layers.Name(RoadObject, "RoadObject");
        Layers.Name(ZombieStrikerAnimCollider, "ZombieStrikerAnimCollider");
        Layers.Name(Deadline, "Deadline");
        Layers.Name(RoadWidth, "RoadWidth");
        Layers.Name(Debris, "Debris");
        for (int other = 0; other < 32; other++)
        {
            // Only the vehicle changes the width of its road.
            if (other != Vehicle) Layers.SetMeet(RoadWidth, other, false);
            if (other is not (Road or Vehicle)) Layers.SetMeet(Debris, other, false);
        }
        Layers.SetYields(Debris, Vehicle);
    }
}
