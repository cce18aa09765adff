using System.Numerics;

namespace Sorvik.Game;

/// <summary>Target filters shared by rifle, shotgun and minigun. They work in place on the caller's list, without allocating.</summary>
internal static class Targets
{
    public static List<RoadObject> SpottedExplosives(List<RoadObject> into) =>
        KeepSpotted(RoadObjectGenerator.Instance?.GetActiveExplosives(into), into);

    public static List<RoadObject> SpottedZombies(List<RoadObject> into) =>
        KeepSpotted(RoadObjectGenerator.Instance?.GetActiveZombies(into), into);

    private static List<RoadObject> KeepSpotted(List<RoadObject>? filled, List<RoadObject> list)
    {
        if (filled == null) list.Clear();
        list.RemoveAll(static found => !found.isSpotted);
        return list;
    }

    /// <summary>Keeps what is within range of one point, and within the angle as seen from another. Both limits are inclusive.</summary>
    public static void KeepInCone(List<RoadObject> list, Vector3 from, float range, Vector3 apex, Vector3 direction, float angle)
    {
        int kept = 0;
        for (int i = 0; i < list.Count; i++)
        {
            var place = list[i].Node.Position;
            if (Vector3.Distance(from, place) <= range && GroundAngle(place - apex, direction) <= angle) list[kept++] = list[i];
        }
        list.RemoveRange(kept, list.Count - kept);
    }

    /// <summary>The angle in degrees as seen from above; 90 for a vertical direction.</summary>
    public static float GroundAngle(Vector3 first, Vector3 second)
    {
        Vector2 one = new(first.X, first.Z), other = new(second.X, second.Z);
        return one == default || other == default ? 90 : MathF.Abs(Util.Angle(one, other));
    }

    /// <summary>Insertion sort: the lists are short and nearly sorted, and a comparer would allocate.</summary>
    public static void SortByDistance(List<RoadObject> list, Vector3 from)
    {
        for (int i = 1; i < list.Count; i++)
            for (int at = i; at > 0 && Away(list[at]) < Away(list[at - 1]); at--)
                (list[at], list[at - 1]) = (list[at - 1], list[at]);

        float Away(RoadObject thing) => Vector3.DistanceSquared(thing.Node.Position, from);
    }

    /// <summary>Moves the objects of some types to the end of another list, keeping their order.</summary>
    public static void Move(List<RoadObject> from, List<RoadObject> to, params ReadOnlySpan<RoadObject.eRoadObjectType> types)
    {
        for (int i = 0; i < from.Count; i++)
        {
            if (!types.Contains(from[i].type)) continue;
            to.Add(from[i]);
            from.RemoveAt(i--);
        }
    }

    /// <summary>Throws a zombie that a shot has left dead. Only the normal kind and grabbers are light enough.</summary>
    public static void PushIfDead(RoadObject target, Vector3 impulse)
    {
        if (target is RoadObject_ZombieNormal { health: <= 0 } zombie) zombie.Push(impulse);
    }

    /// <summary>The unit vector from one point to another; zero when they are equal.</summary>
    public static Vector3 Toward(Vector3 from, Vector3 to) => from == to ? Vector3.Zero : Vector3.Normalize(to - from);
}
