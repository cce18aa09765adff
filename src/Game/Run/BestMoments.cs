using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A captured picture, and the caller's rating of the moment.</summary>
public sealed record Shot(Picture rt_shot, float epicness)
{
    /// <summary>The middle of the picture, cropped to 4:3.</summary>
    public Picture shot => BestMoments.ConvertRT(rt_shot);
}

/// <summary>
/// Photographs the vehicle from one of several poses and keeps the last two pictures. The game never takes one, so the vehicles set up
/// neither a camera nor poses.
/// </summary>
public sealed class BestMoments : Component
{
    private const int Kept = 2;

    /// <summary>The size of the next picture, in pixels.</summary>
    public static int width = 1000, height = 650;

    /// <summary>The camera's local positions to choose from, and the Euler angles that go with each.</summary>
    public List<Vector3> rPoses = [], rRotats = [];

    /// <summary>The oldest first.</summary>
    public List<Shot> shots = [];

    /// <summary>The capture camera; inactive except while it takes a picture.</summary>
    public Camera? camera;
    public bool isEnabled = true;

    public void SetEnabled(bool e) => isEnabled = e;

    /// <summary>Called for kills and explosions. It has no effect.</summary>
    public void AddEvent() { }

    private static void CalcSize()
    {
        width = Math.Min(1024, Screen.Width);
        height = (int)(width / (float)Screen.Width * Screen.Height);
    }

    public IEnumerator<Wait> TakePicture(float epicness)
    {
        if (!isEnabled || camera.IsGone() || rPoses.Count == 0) yield break;
        CalcSize();
        yield return Wait.EndOfFrame;
        int place = Rng.Effects.Range(0, rPoses.Count);
        camera.Node.LocalEuler = rRotats[place];
        camera.Node.LocalPosition = rPoses[place];
        if (camera.Photograph(width, height) is not { } picture) yield break;
        shots.Add(new Shot(picture, epicness));
        yield return Wait.EndOfFrame;
        if (shots.Count > Kept) shots.RemoveAt(0);
    }

    public static Picture ConvertRT(Picture rt)
    {
        int h = rt.Height, w = Math.Min(h / 3 * 4, rt.Width);
        return rt.Crop((rt.Width - w) / 2, 0, w, h);
    }
}
