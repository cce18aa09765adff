using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Built into a piece of scenery: reports an event of its own for everything that comes into its trigger.</summary>
public sealed class CompleteMissionTrigger : Component, ITriggers
{
    public Mission.eType missionType;

    public void OnTriggerEnter(Collider own, Collider other) => MissionSystem.OnEvent(missionType, 1);
}
