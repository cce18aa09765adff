namespace Sorvik.Engine;

/// <summary>An animation curve defined by a few keys. It is constant before the first key and after the last.</summary>
public sealed class Curve
{
    /// <summary>A point with its incoming and outgoing slopes.</summary>
    public readonly record struct Key(float Time, float Value, float In = 0, float Out = 0);

    private readonly Key[] keys;

    public Curve(params Key[] keys)
    {
        if (keys.Length == 0) throw new ArgumentException("A curve needs a point");
        for (int i = 1; i < keys.Length; i++)
            if (keys[i].Time < keys[i - 1].Time) throw new ArgumentException("The points of a curve must follow each other in time");
        this.keys = keys;
    }

    /// <summary>Eases in and out at each point.</summary>
    public static Curve Smooth(params (float Time, float Value)[] points) =>
        new(Array.ConvertAll(points, point => new Key(point.Time, point.Value)));

    /// <summary>Straight from point to point.</summary>
    public static Curve Linear(params (float Time, float Value)[] points)
    {
        var keys = new Key[points.Length];
        for (int i = 0; i < keys.Length; i++)
            keys[i] = new Key(points[i].Time, points[i].Value, i > 0 ? Slope(i - 1) : 0, i < keys.Length - 1 ? Slope(i) : 0);
        return new Curve(keys);

        float Slope(int from)
        {
            float way = points[from + 1].Time - points[from].Time;
            return way > 0 ? (points[from + 1].Value - points[from].Value) / way : 0;
        }
    }

    /// <summary>A smooth curve through all points that never overshoots; used for shapes.</summary>
    public static Curve Through(params (float Time, float Value)[] points)
    {
        var keys = new Key[points.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            float before = i > 0 ? Slope(i - 1) : Slope(i), after = i < keys.Length - 1 ? Slope(i) : before;
            // The harmonic mean of the neighbouring slopes prevents overshoot.
            float slope = before * after <= 0 ? 0 : 2 * before * after / (before + after);
            keys[i] = new Key(points[i].Time, points[i].Value, slope, slope);
        }
        return new Curve(keys);

        float Slope(int from) => from < 0 || from + 1 >= points.Length
            ? 0
            : (points[from + 1].Value - points[from].Value) / (points[from + 1].Time - points[from].Time);
    }

    public IReadOnlyList<Key> Keys => keys;
    public float End => keys[^1].Time;

    public float At(float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;
        int next = 1;
        while (keys[next].Time <= time) next++;
        ref readonly var a = ref keys[next - 1];
        ref readonly var b = ref keys[next];
        float way = b.Time - a.Time, t = (time - a.Time) / way;
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * way * a.Out + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * way * b.In;
    }
}
