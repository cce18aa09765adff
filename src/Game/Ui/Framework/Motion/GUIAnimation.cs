using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Interface tweens. Each returns a coroutine that does nothing until it is started, and ends with the motion or when its node is
/// destroyed. They run on real time, so that popups move while the game is paused.
/// A movement of speed s takes 1/s seconds.
/// </summary>
public static partial class GUIAnimation
{
    private const int Local = 1;

    /// <summary>Hides what is about to be shown by a movement.</summary>
    public static void PrepareAnimation(Node? go) => go.OrNull()?.SetActive(false);

    /// <summary>Moves with an ease-out. <paramref name="space"/> is 1 for local positions, 0 for world positions.</summary>
    public static IEnumerator<Wait> PlayAnim(Node? go, Vector3 startPos, Vector3 endPos, float speed, int space) =>
        Play(go, speed, (node, t) =>
        {
            var place = Vector3.Lerp(startPos, endPos, MathF.Sqrt(t));
            if (space == Local) node.LocalPosition = place;
            else node.Position = place;
        });

    public static IEnumerator<Wait> PlayScale(Node? go, Vector3 startScale, Vector3 endScale, float speed) =>
        Play(go, speed, (node, t) => node.LocalScale = Vector3.Lerp(startScale, endScale, MathF.Sqrt(t)));

    public static IEnumerator<Wait> PlayRotation(Node? go, Quaternion startRot, Quaternion endRot, float speed, int space) =>
        Play(go, speed, (node, t) =>
        {
            var turn = Quaternion.Lerp(startRot, endRot, MathF.Sqrt(t));
            if (space == Local) node.LocalRotation = turn;
            else node.Rotation = turn;
        });

    /// <summary>Moves from the current position, overshoots the end and settles.</summary>
    public static IEnumerator<Wait> PlayPositionBounce(Node? go, Vector3 endPos, float speed)
    {
        if (go.IsGone()) yield break;
        var start = go.Position;
        yield return Wait.For(Play(go, speed, (node, t) => node.Position = Util.Berp2(start, endPos, t)));
    }

    /// <summary>Runs a number up or down: <paramref name="type"/> 1 as an amount, 2 as metres driven.</summary>
    public static IEnumerator<Wait> PlayNumberCounting(Label? label, float number, float speed, int type, float numberFrom)
    {
        if (type is not (1 or 2)) return Play(label.OrNull()?.Node, speed, static (_, _) => { });
        return Play(label.OrNull()?.Node, speed, (_, t) =>
        {
            int shown = (int)MathF.Round(numberFrom + (number - numberFrom) * t);
            label.SetText(type == 1 ? Util.FormatCash(shown) : Util.FormatDistance(shown));
        });
    }

    /// <summary>Trembles around its place and comes to rest there.</summary>
    public static IEnumerator<Wait> PlayShake(Node? go, float speed, float intensity)
    {
        if (go.IsGone()) yield break;
        var place = go.Position;
        yield return Wait.For(Play(go, speed, (node, _) => node.Position = place + new Vector3(Rng.Effects.InDisc() * intensity, 0)));
        if (!go.IsGone()) go.Position = place;
    }

    /// <summary>Swells once by a twentieth.</summary>
    public static IEnumerator<Wait> PlayPulse(Node? go, float speed)
    {
        if (go.IsGone()) yield break;
        Vector3 small = go.LocalScale, large = small * 1.05f;
        yield return Wait.For(Play(go, speed, (node, t) => node.LocalScale = Vector3.Lerp(small, large, t)));
        yield return Wait.For(Play(go, speed, (node, t) => node.LocalScale = Vector3.Lerp(large, small, t)));
    }

    /// <summary>Calls back with 0 at once and in each frame with the share of the time that has passed, the last time with 1.</summary>
    private static IEnumerator<Wait> Play(Node? go, float speed, Action<Node, float> write)
    {
        double last = Clock.RealTime;
        for (float t = 0; t < 1;)
        {
            if (go.IsGone()) yield break;
            t = Math.Min(1, t + (float)(Clock.RealTime - last) * speed);
            last = Clock.RealTime;
            write(go, t);
            yield return Wait.Frame;
        }
    }
}
