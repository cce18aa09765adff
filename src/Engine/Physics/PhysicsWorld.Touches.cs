using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Sorvik.Engine;

/// <summary>A collision of two solid colliders, where one body is dynamic or both are kinematic.</summary>
public readonly record struct Contact(Collider Own, Collider Other, Vector3 Point, Vector3 Normal);

/// <summary>A component that is notified when a collider of its object or of its body hits something solid.</summary>
public interface IContacts
{
    void OnContact(in Contact contact);
}

/// <summary>A component that is notified when a collider enters or leaves its trigger, or when its own collider enters a trigger.</summary>
public interface ITriggers
{
    void OnTriggerEnter(Collider own, Collider other);
    void OnTriggerLeave(Collider own, Collider other) { }
}

/// <summary>
/// Contact and trigger events. The physics library reports contacts only for dynamic bodies and has no triggers, so this part detects the
/// rest. All events are delivered after the step, in a deterministic order.
/// </summary>
public sealed partial class PhysicsWorld
{
    private record struct Meeting(Collider A, int EpochA, Collider B, int EpochB, bool Entered, Vector3 Point, Vector3 Normal)
    {
        /// <summary>
        /// Captured at the time of contact: the first handler may turn a wreck into a trigger, and the second must still get a hit.
        /// </summary>
        public bool IsTrigger { get; } = A.IsTrigger || B.IsTrigger;
    }

    private readonly Dictionary<(ColliderShape A, ColliderShape B), (int Step, int Epoch)> inside = [];
    private readonly List<Meeting> meetings = [];
    private readonly List<Meeting> telling = [];
    private readonly Action<IDynamicTreeProxy, IDynamicTreeProxy> onPair;
    private readonly Action<Arbiter> onContact;
    private int stepNumber;

    private void FindTouches()
    {
        stepNumber++;
        simulation.DynamicTree.EnumerateOverlaps(onPair, false);
        FindSleepingTouches();
        foreach (var (pair, seen) in inside)
        {
            // A pair missing from the list may only be asleep.
            if (seen.Step == stepNumber || pair.A.RigidBody != null && pair.B.RigidBody != null && Touch(pair.A, pair.B)) continue;
            inside.Remove(pair);
            // A collider that was disabled in the meantime raises no leave event.
            if (seen.Epoch == pair.A.Owner.Epoch + pair.B.Owner.Epoch) Note(pair.A, pair.B, false);
        }
    }

    private void OnPair(IDynamicTreeProxy one, IDynamicTreeProxy two)
    {
        var (a, b) = ((ColliderShape)one, (ColliderShape)two);
        if (a.ShapeId > b.ShapeId) (a, b) = (b, a);
        if (CanPush(a, b) || !Touch(a, b)) return;
        ref var seen = ref CollectionsMarshal.GetValueRefOrAddDefault(inside, (a, b), out bool known);
        int epoch = a.Owner.Epoch + b.Owner.Epoch;
        if (!known || seen.Epoch != epoch) Note(a, b, true);
        seen = (stepNumber, epoch);
    }

    /// <summary>The physics library reports the contacts of such a pair itself.</summary>
    private static bool CanPush(ColliderShape a, ColliderShape b) => !a.Trigger && !b.Trigger && (IsFree(a) || IsFree(b));

    private static bool IsFree(ColliderShape shape) => shape.RigidBody!.MotionType == MotionType.Dynamic;

    private static bool Touch(ColliderShape a, ColliderShape b) =>
        !JBoundingBox.Disjoint(a.WorldBoundingBox, b.WorldBoundingBox)
        && NarrowPhase.Overlap(a, b, a.RigidBody!.Orientation, b.RigidBody!.Orientation, a.RigidBody.Position, b.RigidBody.Position);

    private void Note(ColliderShape a, ColliderShape b, bool entered) =>
        meetings.Add(new Meeting(a.Owner, a.Owner.Epoch, b.Owner, b.Owner.Epoch, entered, default, default));

    /// <summary>Called in the middle of a step, once for each of the two bodies, so the contact is only recorded here.</summary>
    private void OnContactBegan(Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        if (FindShape(arbiter.Body1, data.Key.Key1, data.Key.Key2) is not { } a ||
            FindShape(arbiter.Body2, data.Key.Key1, data.Key.Key2) is not { } b)
            return;
        var normal = (Vector3)data.Contact0.Normal;
        var point = (Vector3)(arbiter.Body1.Position + data.Contact0.RelativePosition1);
        if (a.ShapeId > b.ShapeId) (a, b, normal) = (b, a, -normal);
        meetings.Add(new Meeting(a.Owner, a.Owner.Epoch, b.Owner, b.Owner.Epoch, true, point, normal));
    }

    private static ColliderShape? FindShape(RigidBody body, ulong one, ulong two)
    {
        foreach (var shape in body.Shapes)
            if (shape.ShapeId == one || shape.ShapeId == two) return (ColliderShape)shape;
        return null;
    }

    /// <summary>Calls the game's handlers, which may freely disable, move, re-parent and destroy objects.</summary>
    internal void DeliverEvents()
    {
        if (meetings.Count == 0) return;
        meetings.Sort(static (x, y) =>
        {
            int order = Id(x.A).CompareTo(Id(y.A));
            if (order == 0) order = Id(x.B).CompareTo(Id(y.B));
            return order != 0 ? order : y.Entered.CompareTo(x.Entered);
        });
        telling.AddRange(meetings);
        meetings.Clear();
        for (int i = 0; i < telling.Count; i++)
        {
            var meeting = telling[i];
            if (i > 0 && telling[i - 1].A == meeting.A && telling[i - 1].B == meeting.B && telling[i - 1].Entered == meeting.Entered)
                continue;
            if (IsOver(meeting)) continue;
            Notify(meeting.A, meeting.B, meeting, meeting.Normal);
            if (IsOver(meeting)) continue;
            Notify(meeting.B, meeting.A, meeting, -meeting.Normal);
        }
        telling.Clear();

        static ulong Id(Collider collider) => collider.Shape?.ShapeId ?? 0;
        // True if an earlier handler of this step has disabled one of the colliders, or returned it to its pool and reused it.
        static bool IsOver(in Meeting meeting) => meeting.EpochA != meeting.A.Epoch || meeting.EpochB != meeting.B.Epoch;
    }

    private static void Notify(Collider own, Collider other, in Meeting meeting, Vector3 normal)
    {
        if (!own.IsAlive) return;
        Notify(own.Node, own, other, meeting, normal);
        if (own.Body is { IsAlive: true } body && body.Node != own.Node) Notify(body.Node, own, other, meeting, normal);
    }

    private static void Notify(Node node, Collider own, Collider other, in Meeting meeting, Vector3 normal)
    {
        for (int i = 0; i < node.Components.Count; i++)
        {
            var component = node.Components[i];
            if (!component.IsAlive) continue;
            try
            {
                if (!meeting.IsTrigger)
                {
                    if (meeting.Entered && component is IContacts contacts)
                        contacts.OnContact(new Contact(own, other, meeting.Point, normal));
                }
                else if (component is ITriggers triggers)
                {
                    if (meeting.Entered) triggers.OnTriggerEnter(own, other);
                    else triggers.OnTriggerLeave(own, other);
                }
            }
            catch (Exception error)
            {
                Log.Error($"{component.GetType().Name} on '{node.Name}' met '{other.Node.Name}'", error);
            }
        }
    }
}
