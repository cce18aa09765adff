using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// A zombie that runs from one verge to the other, right before the vehicle.
public partial class RoadObject_ZombieNormal
{
    /// <summary>Metres before the vehicle at which it starts, and its pace: it is about in the middle when the vehicle arrives.</summary>
    private const float CrossesAt = 105, CrossingPace = 7;

    private bool willCross;

    /// <summary>Call this after the zombie was placed on a verge.</summary>
    public void WaitToCross()
    {
        (willCross, willAttack, speed, walkVel) = (true, false, 0, Vector3.Zero);
        walkDir = new Vector3(-MathF.Sign(Node.Position.X), 0, 0);
        Node.Rotation = Angles.Look(walkDir);
        SetHeight(Upright);
        actor.Play("idle_1");
    }

    private void Cross(Vehicle vehicle)
    {
        PlaceShadow(force: false);
        bool isOver = Node.Position.X * walkDir.X > Road.eDefaultRoadWidth - 1;
        if (speed == 0 && !isOver && Node.Position.Z < vehicle.Node.Position.Z + CrossesAt)
        {
            speed = CrossingPace;
            actor.CrossFade("run", 0.2f);
        }
        else if (speed > 0 && isOver)
        {
            (speed, willCross) = (0, false);
            actor.CrossFade("idle_2", 0.3f);
        }
        walkVel = walkDir * speed;
    }
}
