using System.Numerics;

namespace Sorvik.Engine;

/// <summary>How a track gets from one key to the next.</summary>
public enum Ease { Smooth, Linear, Step }

/// <summary>
/// A clip for plain objects, written as code: positions, rotations, scales, colours, active flags, component fields and timed events.
/// Objects are named by their path below the animation player ("card/lock"; "" is its own object). Missing objects are skipped.
/// </summary>
public sealed class TrackClip(float length, bool loops = false) : Clip(length, loops)
{
    private readonly List<Track> tracks = [];
    private readonly List<Event> events = [];

    private abstract record Track(string Path)
    {
        public abstract void Apply(Node node, float time, float share);
    }

    private sealed record Event(float Time, string Path, Action<Node> Call);

    public TrackClip Position(string path, Ease ease, params (float Time, Vector3 Value)[] keys) =>
        Add(new VectorTrack(path, ease, Widen(keys), static (node, value, share) =>
            node.LocalPosition = Vector3.Lerp(node.LocalPosition, value.AsVector3(), share)));

    /// <summary>Degrees as (pitch, yaw, roll); they may go beyond a whole turn.</summary>
    public TrackClip Turn(string path, Ease ease, params (float Time, Vector3 Value)[] keys) =>
        Add(new VectorTrack(path, ease, Widen(keys), static (node, value, share) =>
        {
            var turn = Angles.ToRotation(value.AsVector3());
            node.LocalRotation = share >= 1 ? turn : Quaternion.Slerp(node.LocalRotation, turn, share);
        }));

    public TrackClip Scale(string path, Ease ease, params (float Time, Vector3 Value)[] keys) =>
        Add(new VectorTrack(path, ease, Widen(keys), static (node, value, share) =>
            node.LocalScale = Vector3.Lerp(node.LocalScale, value.AsVector3(), share)));

    /// <summary>Switches an object on and off.</summary>
    public TrackClip Active(string path, params (float Time, bool On)[] keys) => Add(new ActiveTrack(path, keys));

    /// <summary>Animates a colour of a component through the setter <paramref name="set"/>.</summary>
    public TrackClip Color<T>(string path, Action<T, Vector4> set, Ease ease, params (float Time, Vector4 Value)[] keys) where T : class =>
        Add(new VectorTrack(path, ease, keys, (node, value, _) =>
        {
            if (node.Get<T>() is { } part) set(part, value);
        }));

    /// <summary>Animates a number of a component through the setter <paramref name="set"/>.</summary>
    public TrackClip Field<T>(string path, Action<T, float> set, Curve curve) where T : class => Add(new FieldTrack<T>(path, set, curve));

    /// <summary>Calls an operation of a component when the clip passes a time.</summary>
    public TrackClip Call<T>(float time, string path, Action<T> operation) where T : class
    {
        events.Add(new Event(time, path, node =>
        {
            if (node.Get<T>() is { } part) operation(part);
        }));
        events.Sort(static (a, b) => a.Time.CompareTo(b.Time));
        return this;
    }

    protected internal override void Apply(AnimationPlayer player, float time, float share)
    {
        foreach (var track in tracks)
            if (player.Target(track.Path) is { } node) track.Apply(node, time, share);
    }

    protected internal override void CallEvents(AnimationPlayer player, float after, float upTo)
    {
        foreach (var call in events)
            if (call.Time > after && call.Time <= upTo && player.Target(call.Path) is { } node) call.Call(node);
    }

    private TrackClip Add(Track track)
    {
        tracks.Add(track);
        return this;
    }

    private static (float, Vector4)[] Widen((float Time, Vector3 Value)[] keys) =>
        Array.ConvertAll(keys, key => (key.Time, new Vector4(key.Value, 0)));

    private sealed record VectorTrack(string Path, Ease Ease, (float Time, Vector4 Value)[] Keys,
        Action<Node, Vector4, float> Set) : Track(Path)
    {
        public override void Apply(Node node, float time, float share) => Set(node, At(time), share);

        private Vector4 At(float time)
        {
            int next = 0;
            while (next < Keys.Length && Keys[next].Time <= time) next++;
            if (next == 0) return Keys[0].Value;
            if (next == Keys.Length || Ease == Ease.Step) return Keys[next - 1].Value;
            float t = (time - Keys[next - 1].Time) / (Keys[next].Time - Keys[next - 1].Time);
            return Vector4.Lerp(Keys[next - 1].Value, Keys[next].Value, Ease == Ease.Smooth ? t * t * (3 - 2 * t) : t);
        }
    }

    private sealed record ActiveTrack(string Path, (float Time, bool On)[] Keys) : Track(Path)
    {
        public override void Apply(Node node, float time, float share)
        {
            // Before its first key it leaves the object as the game has set it.
            for (int i = Keys.Length - 1; i >= 0; i--)
            {
                if (Keys[i].Time > time) continue;
                node.SetActive(Keys[i].On);
                return;
            }
        }
    }

    private sealed record FieldTrack<T>(string Path, Action<T, float> Set, Curve Curve) : Track(Path) where T : class
    {
        public override void Apply(Node node, float time, float share)
        {
            if (node.Get<T>() is { } part) Set(part, Curve.At(time));
        }
    }
}
