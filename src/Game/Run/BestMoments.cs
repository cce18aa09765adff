using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One picture, and how great the moment was.</summary>
public sealed record Shot(Picture rt_shot, float epicness)
{
    /// <summary>Its middle, four wide by three high.</summary>
    public Picture shot => BestMoments.ConvertRT(rt_shot);
}

/// <summary>
/// Photographs the vehicle from one of several places and keeps the last two pictures. Nothing asks for one yet: the run only reports
/// its great moments.
/// </summary>
public sealed class BestMoments : Component
{
    private const int Kept = 2;

    /// <summary>The size of the next picture, in pixels.</summary>
    public static int width = 1000, height = 650;

    /// <summary>Where the camera may stand, seen from its parent, and how it is turned there.</summary>
    public List<Vector3> rPoses = [], rRotats = [];

    /// <summary>The oldest first.</summary>
    public List<Shot> shots = [];

    /// <summary>Its object is switched off but for the moment of a picture.</summary>
    public Camera? camera;
    public bool isEnabled = true;

    public void SetEnabled(bool e) => isEnabled = e;

    /// <summary>The run tells of kills and explosions here.</summary>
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
