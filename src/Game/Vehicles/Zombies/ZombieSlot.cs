using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A place on the vehicle's side where one grabber can hang.</summary>
public sealed class ZombieSlot : Component
{
    /// <summary>A grabber that is thrown off alive is placed this many metres behind the vehicle.</summary>
    private const float DroppedBehind = 100;

    public RoadObject_ZombieJumper? zombie { get => field.OrNull(); private set; }

    /// <summary>The grabber's parent before it was attached; restored when it lets go.</summary>
    private Node? preParent;

    public bool IsLeft => Node.LocalPosition.X < 0;
    public bool IsEmpty => zombie == null;
    public RoadObject_ZombieJumper? GetZombie() => zombie;

    public bool Attach(RoadObject_ZombieJumper grabber)
    {
        if (!IsEmpty) return false;
        (zombie, preParent) = (grabber, grabber.Node.Parent);
        grabber.Node.Parent = Node;
        return true;
    }

    public void DeAttach(RoadObject_ZombieJumper grabber)
    {
        if (zombie != grabber) return;
        grabber.Node.Parent = preParent.OrNull();
        zombie = null;
    }

    /// <param name="onHit">Kills the grabber, which then detaches itself.</param>
    public void RemoveZombie(bool onHit)
    {
        if (zombie is not { } grabber) return;
        if (onHit)
        {
            grabber.health = 0;
            grabber.OnHit(RoadObject.eCollisionObject.standingObject, grabber.Node.Position);
            return;
        }
        DeAttach(grabber);
        grabber.Node.Position -= V3.forward * DroppedBehind;
    }
}
