using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Moves its object along a spline at a constant speed. Turret rides add one to the vehicle.</summary>
public sealed class CatmullRomMover : Component, IStep
{
    public CatmullRomSpline spline = null!;

    /// <summary>Metres a second.</summary>
    public float speed = 0.5f;

    /// <summary>The accepted error of a frame's distance; also the parameter step taken when the search fails.</summary>
    public float threshold = 0.5f;

    /// <summary>The first parameter step to try in a frame, and the most tries.</summary>
    public float maxStep = 0.5f, maxIterations = 100;

    /// <summary>The position on the path, as a spline parameter.</summary>
    public float t;
    public Vector3 prevPos;
    public bool isMoving;

    protected override void OnFirstFrame() => Init();

    public void Init()
    {
        t = 0;
        Node.Position = prevPos = spline.GetPoint(0);
    }

    public void StartMoving() => isMoving = true;

    public void PauseMoving() => isMoving = false;

    public void StopMoving()
    {
        isMoving = false;
        Init();
    }

    public void Step()
    {
        // The search would creep forward while the game is paused.
        if (!isMoving || Clock.Delta == 0) return;
        t = FindNextPlace(Clock.Delta * speed);
        var place = Node.Position = spline.GetPoint(t);
        if (place != prevPos) Node.Rotation = Angles.Look(place - prevPos);
        prevPos = place;
        if (t >= spline.GetMaxT()) isMoving = false;
    }

    /// <summary>Equal parameter steps are not equal distances, so the step is halved or grown until it covers the wanted one.</summary>
    private float FindNextPlace(float goal)
    {
        float step = maxStep, end = spline.GetMaxT();
        for (int tries = 0; tries < maxIterations; tries++)
        {
            float candidate = MathF.Min(t + step, end);
            float missing = goal - Vector3.Distance(Node.Position, spline.GetPoint(candidate));
            if (MathF.Abs(missing) < threshold || missing > 0 && candidate == end) return candidate;
            step *= missing < 0 ? 0.5f : 1.5f;
        }
        Debug.Log("ITERATION REACHED");
        return Math.Clamp(t + (speed < 0 ? -threshold : threshold), 0, end);
    }
}
