using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Shows the damage of a shot as a number that jumps up from the target and fades. Far away it is larger, to stay readable.
/// </summary>
public sealed class FloatingDamageIndicator : Component
{
    private const float Fall = 20, EndDrift = 0.15f, DriftChange = 0.75f;
    private const float FarAway = 80, GrowthFarAway = 3;

    /// <summary>The most that it is scaled and lifted over the camera, for each metre of distance: else it would fill the view.</summary>
    private const float Largest = 0.09f, Highest = 0.16f;

    public Label text = null!;

    private float duration;
    private Vector3 startPos;

    private ReusableRoutine Animation => field ??= new(Animate());

    /// <summary>Called for every hit, so it must not allocate.</summary>
    public void Show(float damage, float duration, Vector3 pos)
    {
        Span<char> digits = stackalloc char[40];
        damage.TryFormat(digits, out int length, "F0");
        text.SetText(digits[..length], fit: true, eFont.Font1);
        (this.duration, startPos) = (duration, pos);
        Animation.Start(this);
    }

    private IEnumerable<Wait> Animate()
    {
        Node.Position = startPos;
        float rise = Rng.Effects.Range(5f, 8f), drift = Rng.Effects.Range(-5f, 5f);
        for (float t = 0; t <= duration; t += Clock.Delta)
        {
            Node.LocalPosition += new Vector3(drift, rise, 0) * Clock.Delta;
            rise -= Fall * Clock.Delta;
            drift += (EndDrift - drift) * Math.Clamp(Clock.Delta * DriftChange, 0, 1);
            text.Color = new Color(1, 1, 1, 1 - t / duration);
            Node.FaceCamera();
            if (Camera.Main is { } camera) Fit(camera.Node.Position);
            yield return Wait.Frame;
        }
        FloatingDamageIndicatorPool.instance?.Put(this);
    }

    private void Fit(Vector3 eye)
    {
        float distance = Vector3.Distance(eye, Node.Position);
        Node.LocalScale = new Vector3(MathF.Min(MathF.Min(distance / FarAway, 1) * GrowthFarAway + 1, Largest * distance));
        if (Node.Position.Y > eye.Y + Highest * distance) Node.Position = Node.Position with { Y = eye.Y + Highest * distance };
    }
}

public sealed class FloatingDamageIndicatorPool : SignPool<FloatingDamageIndicator>
{
    private const float ShownFor = 0.8f;

    public static FloatingDamageIndicatorPool? instance { get => field.OrNull(); private set; }

    protected override string StandardSample => "FloatingDamageIndicator";

    protected override void OnCreated() => instance = this;

    public void Show(float damage, Vector3 pos) => Get().Show(damage, ShownFor, pos);
}
