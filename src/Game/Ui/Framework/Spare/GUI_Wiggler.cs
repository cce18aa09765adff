using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Jumps nervously around its place, some times a second.</summary>
public sealed class GUI_Wiggler : Component, IStep
{
    public float fps = 20;
    public float amount = 5;

    private Vector3 pos;
    private float time;

    protected override void OnCreated() => (pos, time) = (Node.Position, 1 / fps);

    public void Step()
    {
        time -= Clock.Delta;
        if (time > 0) return;
        time = 1 / fps;
        // Keep the depth, which the screen sets.
        pos.Z = Node.Position.Z;
        Node.Position = pos + new Vector3(Rng.Effects.InDisc() * amount, 0);
    }
}

/// <summary>Drifts gently around its place: it is always on the way to somewhere near.</summary>
public sealed class GUI_Wiggler2 : Component, IFixedStep
{
    public float fps = 20;
    public float smooth = 1;
    public float amplitude = 2;
    public bool lockZ;

    private Vector3 center, destination, vel;
    private float time;

    protected override void OnCreated() => center = Node.Position;

    public void FixedStep()
    {
        time -= Clock.Delta;
        if (time <= 0)
        {
            time = 1 / fps;
            // A place in a ball: the cube root keeps the middle from being crowded.
            var direction = Vector3.Transform(Vector3.UnitZ,
                Quaternion.CreateFromYawPitchRoll(Rng.Effects.Range(0, MathF.Tau), MathF.Asin(Rng.Effects.Range(-1f, 1)), 0));
            destination = center + direction * MathF.Cbrt(Rng.Effects.Value) * amplitude;
            if (lockZ) destination.Z = center.Z;
        }
        // A spring that is damped so that it never swings beyond its end.
        float pull = 2 / smooth, fade = MathF.Exp(-pull * Clock.Delta);
        var away = Node.Position - destination;
        var change = (vel + away * pull) * Clock.Delta;
        vel = (vel - change * pull) * fade;
        Node.Position = destination + (away + change) * fade;
    }
}
