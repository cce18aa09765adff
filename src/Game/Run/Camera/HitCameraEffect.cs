using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A hard hit stains the edges of the picture for a moment.</summary>
public sealed class HitCameraEffect : Component
{
    private const float Peak = 0.7f, Rise = 0.05f, Fall = 0.85f;

    /// <summary>Covers the whole view of <see cref="cam"/>.</summary>
    public MeshRenderer? plane;
    public Camera? cam;

    protected override void OnFirstFrame() => plane?.Node.SetActive(false);

    public void PlayEffect()
    {
        if (User.IsGoreModeEnabled) Run(Playing());
    }

    private IEnumerator<Wait> Playing()
    {
        if (plane == null) yield break;
        plane.Node.SetActive(true);
        for (float t = 0; t < 1; t += Clock.Delta / Rise)
        {
            Show(Peak * t);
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
        plane!.Look = plane.Look with { Tint = plane.Look.Tint with { W = alpha } };
        if (cam.OrNone() is { } camera) Stretch(camera);
    }

    private void Stretch(Camera camera)
    {
        var size = Util.GetCameraPlaneSize(camera);
        plane!.Node.LocalScale = new Vector3(size, 1);
    }
}
