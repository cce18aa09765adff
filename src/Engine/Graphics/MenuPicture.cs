using System.Numerics;
using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>
/// Keeps the picture of a menu in which only a little changes. The window's own picture is lost with every swap; this one is not,
/// so that a small change costs a small piece and a copy.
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
        if (isCurrent) Cut(change);
        isCurrent = true;
        return target.Id;
    }

    private void Cut(Vector4 change)
    {
        // A pixel more on every side: letters are smoothed at their borders.
        int left = Pixel(change.X, target!.Width) - 1, bottom = Pixel(change.Y, target.Height) - 1;
        int right = Pixel(change.Z, target.Width) + 2, top = Pixel(change.W, target.Height) + 2;
        Device.Gl.Enable(EnableCap.ScissorTest);
        Device.Gl.Scissor(left, bottom, (uint)Math.Max(0, right - left), (uint)Math.Max(0, top - bottom));

        static int Pixel(float place, int length) => (int)MathF.Floor((Math.Clamp(place, -1, 1) + 1) / 2 * length);
    }

    /// <summary>Copies the picture into the window.</summary>
    public void End()
    {
        var gl = Device.Gl;
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, target!.Id);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, target.Width, target.Height, 0, 0, target.Width, target.Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }
}
