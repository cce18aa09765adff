using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Flashes an overlay at the edges of the picture after a hard hit.</summary>
public sealed class HitCameraEffect : Component
{
    private const float Peak = 0.7f, Rise = 0.05f, Fall = 0.85f;

    /// <summary>Covers the whole view of <see cref="cam"/>.</summary>
    public MeshRenderer? plane;
    public Camera? cam;

    private readonly ReusableRoutine playing;
    private float shown;

    public HitCameraEffect() => playing = new(Playing());

    protected override void OnFirstFrame() => plane?.Node.SetActive(false);

    /// <summary>A hit during a flash continues from the overlay's current opacity.</summary>
    public void PlayEffect()
    {
        if (User.IsGoreModeEnabled && plane != null) playing.Start(this);
    }

    private IEnumerable<Wait> Playing()
    {
        plane!.Node.SetActive(true);
        while (shown < Peak)
        {
            Show(MathF.Min(shown + Peak * Clock.Delta / Rise, Peak));
            yield return Wait.Frame;
        }
        for (float t = 0; t < 1; t += Clock.Delta / Fall)
        {
            Show(Peak * (1 - t));
            yield return Wait.Frame;
        }
        Show(0);
        plane.Node.SetActive(false);
    }

    private void Show(float alpha)
    {
        shown = alpha;
        plane!.Look = plane.Look with { Tint = plane.Look.Tint with { W = alpha } };
        if (cam.OrNull() is { } camera) Stretch(camera);
    }

    private void Stretch(Camera camera)
    {
        var size = Util.GetCameraPlaneSize(camera);
        plane!.Node.LocalScale = new Vector3(size, 1);
    }
}
