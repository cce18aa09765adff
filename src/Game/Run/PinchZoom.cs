using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Measures a two-finger pinch. The garage camera zooms by it.</summary>
public sealed class PinchZoom : Component, IStep
{
    public float perspectiveZoomSpeed = 0.5f, orthoZoomSpeed = 0.5f;

    /// <summary>The pinch of the last frame: positive when the fingers moved closer.</summary>
    public float pinchDelta;

    public void Step()
    {
        pinchDelta = 0;
        if (Input.Touches is not [var a, var b]) return;
        float before = Vector2.Distance(a.Position - a.Movement, b.Position - b.Movement);
        pinchDelta = (before - Vector2.Distance(a.Position, b.Position)) * orthoZoomSpeed;
    }
}
