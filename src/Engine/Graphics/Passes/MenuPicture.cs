using System.Numerics;
using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>
/// Keeps the picture of a menu in which only a little changes. The window's own picture may be lost with every swap; this one is not,
/// so that a small change costs a small piece and a copy. A window that keeps its picture needs not even the copy.
/// </summary>
internal sealed class MenuPicture
{
    /// <summary>Of the window; beyond this drawing all of it costs less than the copy.</summary>
    private const float LargestPiece = 0.4f;

    private RenderTarget? target;
    private bool isCurrent;

    /// <summary>Where to draw a frame in which that much has changed: here, or into the window itself.</summary>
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
        // A pixel more on every side: letters are smoothed at their borders.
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
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, target!.Id);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, target.Width, target.Height, 0, 0, target.Width, target.Height, ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }
}
