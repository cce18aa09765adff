using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Names the layers of what meets on the road. Whoever keeps two of them apart says so here.</summary>
internal static class GameLayers
{
    private const int First = 10;

    public static void Setup()
    {
        string[] names = ["Road", "Vehicle", "Zombie", "RoadObject", "ZombieStrikerAnimCollider", "Deadline", "RoadWidth"];
        for (int i = 0; i < names.Length; i++) Layers.Name(First + i, names[i]);
        // Only the vehicle changes the width of its road.
        for (int layer = 0; layer < 32; layer++)
            if (layer != Layers.Find("Vehicle")) Layers.SetMeet(Layers.Find("RoadWidth"), layer, false);
    }
}
