using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The soft shadow under a vehicle. It stays on the road when the vehicle jumps, and fades with the height.</summary>
public sealed class VehicleSoftShadow : Component
{
    private const float NoGround = -10, OverGround = 0.02f, SteepestSlope = 5;

    /// <summary>The shader keyword that hides a soft shadow outside tunnels, where from ultra up the sun's own shadow is enough.</summary>
    public const string UnderRoofs = "ROOFED";

    /// <summary>The blur's radius, as a share of the picture's width.</summary>
    private const float Softness = 0.06f;

    public required MeshRenderer renderer { get; init; }

    /// <summary>Photographs the vehicle once from above, against white, to get the shadow's outline.</summary>
    public Camera? camera;

    /// <summary>Draws that outline. Until it exists, the shadow is round.</summary>
    public Material? material;

    /// <summary>The picture's width in pixels; the length is twice that.</summary>
    public int res = 128;

    protected override void OnCreated()
    {
        if (Scenes.CurrentIndex == (int)CGame.eLevel.Garage) Node.SetActive(false);
    }

    protected override void OnFirstFrame()
    {
        if (Scenes.CurrentIndex > (int)CGame.eLevel.Garage) InitTexture();
    }

    public void InitTexture()
    {
        if (camera.OrNull() is not { } above || material == null) return;
        var seen = above.Photograph(res, 2 * res);
        above.Node.Destroy();
        if (seen == null) return;
        for (int at = 0; at < seen.Pixels.Length; at += 4)
        {
            var pixel = seen.Pixels.AsSpan(at, 4);
            bool isCovered = pixel[..3].ContainsAnyExcept(byte.MaxValue);
            pixel.Clear();
            if (isCovered) pixel[3] = byte.MaxValue;
        }
        material.MainTexture = new Texture(seen.Blurred(res * Softness)) { Name = "vehicle shadow", Repeat = false };
        // Alone, without the sun's shadow beside it, it has to hold the vehicle to the road.
        if (!Quality.Level.SunShadows) material.Color = Color.White.WithAlpha(0.9f);
        material.Switch(UnderRoofs, User.Quality >= eQuality.ultra);
        renderer.Material = material;
    }

    /// <param name="groundAngleX">In degrees. On a slope a flat spot would cut into the road, so it fades there too.</param>
    /// <param name="resetAll">Resets the shadow as for a vehicle standing on level ground.</param>
    public void Set(float groundY, float distFromGround, float groundAngleX, bool resetAll)
    {
        if (resetAll) (groundY, distFromGround, groundAngleX) = (0, 0, 0);
        if (groundY != NoGround) Node.SetActive(groundY > NoGround);
        if (!Node.ActiveSelf || Node.Parent is not { } vehicle) return;
        Node.Position = vehicle.Position with { Y = groundY + OverGround };
        Node.Rotation = Angles.ToRotation(0, vehicle.Euler.Y, 0);
        float opacity = (1 - MathF.Min(MathF.Abs(groundAngleX) / SteepestSlope, 1)) * Math.Clamp(1 - distFromGround, 0, 1);
        renderer.Look = renderer.Look with { Tint = Vector4.One with { W = opacity } };
    }
}
