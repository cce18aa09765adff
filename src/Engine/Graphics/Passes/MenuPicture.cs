using System.Numerics;
using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>
/// Keeps a menu in an offscreen buffer, because the back buffer may be lost at every swap.
/// A small change then costs a small redraw and a copy. If the window keeps its back buffer, even the copy is skipped.
/// </summary>
internal sealed class MenuPicture
{
    /// <summary>As a share of the window. For larger changes, a full redraw is cheaper than the copy.</summary>
    private const float LargestPiece = 0.4f;

    private RenderTarget? target;
    private bool isCurrent;

    /// <summary>Returns the framebuffer in which to draw a frame with that changed area: this buffer, or 0 for the window.</summary>
    public uint Begin(Vector4 change, int width, int height)
    {
        if (Device.KeepsPicture)
        {
            isCurrent = false;
            Cut(change, width, height);
            return 0;
        }
        var size = Vector2.Min(new Vector2(change.Z, change.W), Vector2.One) - Vector2.Max(new Vector2(change.X, change.Y), -Vector2.One);
        if (size.X * size.Y / 4 > LargestPiece)
        {
            isCurrent = false;
            return 0;
        }
        if (target == null || target.Width != width || target.Height != height)
        {
            target?.Delete();
            target = new RenderTarget(width, height, withDepth: true);
            isCurrent = false;
        }
        if (isCurrent) Cut(change, width, height);
        isCurrent = true;
        return target.Id;
    }

    private static void Cut(Vector4 change, int width, int height)
    {
        // One extra pixel on every side covers the anti-aliased edges of letters.
        int left = Pixel(change.X, width) - 1, bottom = Pixel(change.Y, height) - 1;
        int right = Pixel(change.Z, width) + 2, top = Pixel(change.W, height) + 2;
        Device.Gl.Enable(EnableCap.ScissorTest);
        Device.Gl.Scissor(left, bottom, (uint)Math.Max(0, right - left), (uint)Math.Max(0, top - bottom));

        static int Pixel(float place, int length) => (int)MathF.Floor((Math.Clamp(place, -1, 1) + 1) / 2 * length);
    }

    /// <summary>Copies the picture into the window, unless it was drawn there.</summary>
    public void End()
    {
        var gl = Device.Gl;
        gl.Disable(EnableCap.ScissorTest);
        if (!isCurrent) return;
        Renderer.Report.Begin("copy");
        Device.Bind(FramebufferTarget.ReadFramebuffer, target!.Id);
        Device.Bind(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, target.Width, target.Height, 0, 0, target.Width, target.Height, ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest);
        Device.Bind(FramebufferTarget.Framebuffer, 0);
    }
}
