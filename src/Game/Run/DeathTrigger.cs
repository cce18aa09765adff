using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A kill zone. The run scene has one below the road, for a vehicle that falls through.</summary>
public sealed class DeathTrigger : Component, ITriggers
{
    private int hitInFrame = -1;

    public void OnTriggerEnter(Collider own, Collider other)
    {
        // A vehicle has several colliders and dies once: in a challenge each death costs a star.
        if (other.Node.Layer != Layers.Find("Vehicle") || hitInFrame == Clock.Frame) return;
        hitInFrame = Clock.Frame;
        GameLogic.Instance?.vehicle?.OnCollideRoadObject(RoadObject.eRoadObjectType.death_trigger);
    }
}
