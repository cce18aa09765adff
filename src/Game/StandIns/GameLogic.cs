using Sorvik.Engine;

namespace Sorvik.Game;

public sealed class GameLogic : Component
{
    private static GameLogic? instance;
    public static GameLogic? Instance => instance.OrNone();

    protected override void OnCreated() => instance = this;

    public void SetupZombieMarkersForMissions(RoadObject? roadObject) { }
}
