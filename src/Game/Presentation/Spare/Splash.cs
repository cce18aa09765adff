using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A plain alternative to <see cref="VQSplash"/>: one picture that fills the window while the next scene loads.</summary>
public sealed class Splash : Component
{
    private const float LongestFrame = 10;

    public required Node splashImage;

    protected override void OnCreated()
    {
        float height = 2 * (Camera.Main?.HalfHeight ?? InterfaceSpace.Height / 2);
        splashImage.LocalScale = new Vector3(height * Screen.Width / Screen.Height, height, 1);
        Clock.LongestFrame = LongestFrame;
    }

    protected override void OnFirstFrame()
    {
        if (User.ActualMissionLevel[eTier.tier1] > 0)
        {
            Scenes.Load("Garage");
            return;
        }
        (CGame.ActualTier, CGame.ActualLevelId) = (eTier.tier1, 0);
        Scenes.Load("Endless");
    }
}
