using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

/// <summary>
/// A trigger that follows the vehicle in story runs with missions about leaving nothing behind. Any intact zombie, barrel or barrier that
/// enters it is reported as missed.
/// </summary>
public sealed class MissionDeadline : Component, IStep, ITriggers
{
    private const int MarkedWherePlaced = 2;

    public static MissionDeadline? instance { get => field.OrNull(); private set; }

    /// <summary>Metres behind the vehicle.</summary>
    public float leftBehind = 5;

    /// <summary>An optional marker that shows where the deadline is. The story's template has no such marker.</summary>
    public Node? visual;

    protected override void OnCreated() => instance = this;

    public void EnableVisual()
    {
        if (visual != null) After(3, () => visual.SetActive(true));
    }

    /// <summary>Adds a trigger box across the whole road.</summary>
    internal static void AddWall(Node node)
    {
        node.Layer = Layers.Find("Deadline");
        node.Add(new BoxCollider { IsTrigger = true, Size = new Vector3(60, 30, 2) });
    }

    /// <summary>Follows the vehicle of the run.</summary>
    internal static void Follow(Node node, float distance)
    {
        if (GameLogic.Instance?.vehicle is { } vehicle) node.Position = new Vector3(0, 0, vehicle.Node.Position.Z - distance);
    }

    public void Step() => Follow(Node, leftBehind);

    public void OnTriggerEnter(Collider own, Collider other)
    {
        if (other.Node.Get<RoadObject>() is not { health: > 0, IsHit: false } left) return;
        bool isMarked = left.useZombieMarker == MarkedWherePlaced;
        switch (left.type)
        {
            case barrel:
                Fail(Mission.eType.BlowUpAllBarrels);
                if (isMarked) Fail(Mission.eType.DestroyMarkedBarrels);
                break;
            case roadblock_brick when isMarked:
                Fail(Mission.eType.DestroyMarkedBarriers);
                break;
            case > MIN_ZOMBIE and < MAX_ZOMBIE:
                Fail(Mission.eType.KillAllZombies);
                if (isMarked) Fail(Mission.eType.KillMarkedZombies);
                if (left.type is zombie_jumper or zombie_jumper_2 or zombie_jumper_3) Fail(Mission.eType.KillAllGrabbers);
                // A striker has two colliders; counting only its trigger reports it once.
                if (left.type != zombie_striker || !other.IsTrigger) break;
                MissionSystem.OnEvent(Mission.eType.AvoidStrikers, 1);
                Fail(Mission.eType.KillAllStrikers);
                break;
        }
    }

    private static void Fail(Mission.eType type) => MissionSystem.OnEvent(type, -1);
}
