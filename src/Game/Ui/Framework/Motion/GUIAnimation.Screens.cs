using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Show and hide motions: a show overshoots its place and settles; a hide backs off briefly, then leaves.</summary>
public static partial class GUIAnimation
{
    private static readonly Vector3 up = new(0, 50, 0), right = new(50, 0, 0);

    public static IEnumerator<Wait> PlayShowAnim_TOP(Node? go) => Show(go, up * 14, -up);
    public static IEnumerator<Wait> PlayShowAnim_BOTTOM(Node? go) => Show(go, up * -14, up);
    public static IEnumerator<Wait> PlayShowAnim_LEFT(Node? go) => Show(go, right * -26, right);
    public static IEnumerator<Wait> PlayShowAnim_RIGHT(Node? go) => Show(go, right * 26, -right);

    public static IEnumerator<Wait> PlayHideAnim_TOP(Node? go) => Hide(go, -up, up * 19);
    public static IEnumerator<Wait> PlayHideAnim_BOTTOM(Node? go) => Hide(go, up, up * -19);
    public static IEnumerator<Wait> PlayHideAnim_LEFT(Node? go) => Hide(go, right, right * -25);
    public static IEnumerator<Wait> PlayHideAnim_RIGHT(Node? go) => Hide(go, -right, right * 25);

    /// <summary>The node's current position is its resting place.</summary>
    private static IEnumerator<Wait> Show(Node? go, Vector3 from, Vector3 beyond)
    {
        if (go.IsGone()) yield break;
        go.SetActive(true);
        var place = go.Position;
        yield return Move(go, place + from, place + beyond, 4);
        yield return Move(go, place + beyond, place, 6);
    }

    /// <summary>Leaves the node active, off screen.</summary>
    private static IEnumerator<Wait> Hide(Node? go, Vector3 back, Vector3 to)
    {
        if (go.IsGone()) yield break;
        var place = go.Position;
        yield return Move(go, place, place + back, 5);
        yield return Move(go, place + back, place + to, 3);
    }

    /// <summary>
    /// The application root hosts each move, so that a started move finishes even if the screen's coroutines are stopped.
    /// </summary>
    private static Wait Move(Node go, Vector3 from, Vector3 to, float speed)
    {
        var steps = PlayAnim(go, from, to, speed, 0);
        return CGame.Instance is { Node.ActiveInTree: true } application ? Wait.For(application.Run(steps)) : Wait.For(steps);
    }
}
