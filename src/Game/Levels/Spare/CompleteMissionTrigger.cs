using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>For scenery templates: reports a mission event whenever a collider enters the trigger.</summary>
public sealed class CompleteMissionTrigger : Component, ITriggers
{
    public Mission.eType missionType;

    public void OnTriggerEnter(Collider own, Collider other) => MissionSystem.OnEvent(missionType, 1);
}
