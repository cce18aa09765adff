using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A small, blurred and darkened screenshot, used as the backdrop of a popup.
/// </summary>
internal static class BlurredScreen
{
    /// <summary>The colour that shows it as it was taken; screens may colour it otherwise.</summary>
    public static readonly Color Neutral = new(0.5f, 0.5f, 0.5f);

    private const int Height = 192;

    /// <summary>In units of the interface.</summary>
    private const float Radius = 7;

    private const float Covered = 0.66f;

    /// <summary>Out of any window.</summary>
    private static readonly Vector3 aside = new(10_000, 0, 0);

    private static readonly byte[] cover = [0x0A, 0x07, 0x0C];

    /// <summary>Takes the picture at a width and height. Tests, which have no window, replace it.</summary>
    internal static Func<int, int, Picture?> Photograph = Renderer.Photograph;

    /// <summary>Null without a window.</summary>
    public static Material? Take()
    {
        // Leave the cross-fade out of the screenshot, which is about to be lifted, and the toasts, which stay in front of the popup.
        var (black, toasts) = (GUI_CrossFader.Instance?.fader, GUI_2D.Instance?.guiNotification?.Node);
        black?.Enabled = false;
        toasts?.LocalPosition += aside;
        var picture = Photograph((int)(Height * Screen.Aspect), Height);
        toasts?.LocalPosition -= aside;
        black?.Enabled = true;
        if (picture == null) return null;
        picture = picture.Blurred(Radius * Height / InterfaceSpace.Height);
        for (int i = 0; i < picture.Pixels.Length; i++)
        {
            // Twice as bright as it is shown, so that its neutral colour is the same as that of all backdrops.
            if (i % 4 == 3) picture.Pixels[i] = 255;
            else picture.Pixels[i] = (byte)Math.Min(255, 2 * (picture.Pixels[i] * (1 - Covered) + cover[i % 4] * Covered));
        }
        return new Material("Interface", "blurred screen") { MainTexture = new Texture(picture) { Mipmaps = false, Repeat = false } };
    }
}
