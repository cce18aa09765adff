using Silk.NET.OpenGL;
using GlFormat = Silk.NET.OpenGL.PixelFormat;

namespace Sorvik.Engine;

/// <summary>Takes the picture of the world from a software driver, finishes it on all cores, and gives it back as a texture.</summary>
internal sealed unsafe class SoftPass
{
    private readonly SoftPostEffects finisher = new();
    private SoftPicture? before, after;
    private Texture? shown;

    /// <summary>The texture is valid until the next run. The picture fills the same part of it as that of the scene.</summary>
    public Texture Run(PostEffects post, bool smooths, RenderTarget scene)
    {
        var (width, height) = (scene.Color.Width, scene.Color.Height);
        if (shown == null || shown.Width != width || shown.Height != height)
        {
            shown?.Delete();
            (shown, before, after) = (Texture.ForDrawing(width, height), new SoftPicture(width, height), new SoftPicture(width, height));
        }
        (width, height) = (scene.Width, scene.Height);
        before!.Resize(width, height);
        after!.Resize(width, height);
        var gl = Device.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, scene.Id);
        gl.ReadPixels(0, 0, (uint)width, (uint)height, GlFormat.Rgba, PixelType.UnsignedByte, before.Pixels);
        finisher.Run(post, smooths, before, after);
        shown.Bind();
        gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, (uint)width, (uint)height, GlFormat.Rgba, PixelType.UnsignedByte, after.Pixels);
        return shown;
    }
}
