using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>A picture that is drawn into and read by later passes. Its fourth channel holds glow.</summary>
internal sealed unsafe class RenderTarget
{
    private readonly uint framebuffer;
    private readonly uint depth;

    public RenderTarget(int width, int height, bool withDepth)
    {
        var gl = Device.Gl;
        (Width, Height) = (width, height);
        Color = Texture.ForDrawing(width, height);
        framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D, Color.DeviceId, 0);
        if (withDepth)
        {
            depth = gl.GenRenderbuffer();
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
            gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Depth24Stencil8, (uint)width, (uint)height);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment,
                RenderbufferTarget.Renderbuffer, depth);
        }
        var status = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"A picture of {width} x {height} can't be drawn into ({status})");
    }

    /// <summary>The size of the part in use, which begins in the lower left corner.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }
    public Texture Color { get; }
    public uint Id => framebuffer;

    /// <summary>Uses only a part from now on: a picture of another size would need new memory, which costs a frame.</summary>
    public void Use(int width, int height) => (Width, Height) = (width, height);

    public void Delete()
    {
        Device.Gl.DeleteFramebuffer(framebuffer);
        if (depth != 0) Device.Gl.DeleteRenderbuffer(depth);
        Color.Delete();
    }
}
