using Silk.NET.OpenGL;
using GlFormat = Silk.NET.OpenGL.PixelFormat;

namespace Sorvik.Engine;

/// <summary>The texture's copy on the graphics card.</summary>
public sealed unsafe partial class Texture
{
    private uint id;
    private int session;

    internal TextureTarget Target => isStack ? TextureTarget.Texture2DArray : TextureTarget.Texture2D;

    ~Texture() => Delete();

    internal uint DeviceId => id;

    /// <summary>Creates the texture of a render target.</summary>
    internal static Texture ForDrawing(int width, int height)
    {
        var texture = new Texture(width, height) { Mipmaps = false, Repeat = false };
        texture.Bind();
        return texture;
    }

    internal void Delete()
    {
        if (id == 0) return;
        Device.DiscardTexture(id, session);
        GC.RemoveMemoryPressure(Bytes);
        id = 0;
    }

    private long Bytes => Math.Max(1, (long)Width * Height * Layers * (int)(asset?.Format ?? PixelFormat.Rgba8));

    /// <summary>Uploads the texture now, so that the first frame using it does not stall. Main thread only.</summary>
    public void Prepare()
    {
        if (Device.IsReady) Bind();
    }

    /// <summary>The pixels as the device has them, the first row first.</summary>
    internal uint[] ReadPixels()
    {
        uint[] pixels = new uint[Width * Height];
        Bind();
        fixed (uint* to = pixels) Device.Gl.GetTexImage(Target, 0, GlFormat.Rgba, PixelType.UnsignedByte, to);
        return pixels;
    }

    /// <summary>Binds the texture to the active unit, uploading pending changes first.</summary>
    internal void Bind()
    {
        var gl = Device.Gl;
        if (id == 0 || session != Device.Session) Make(gl);
        gl.BindTexture(Target, id);
        if (changes.Count > 0) Send(gl);
    }

    private void Make(GL gl)
    {
        if (id != 0) throw new InvalidOperationException($"Texture '{Name}' belongs to a window that was closed");
        (id, session) = (gl.GenTexture(), Device.Session);
        // Otherwise .NET sees a small object, and lets hundreds of megabytes of unused pictures pile up.
        GC.AddMemoryPressure(Bytes);
        gl.BindTexture(Target, id);
        int levels = asset is { } made ? made.Levels - skipped : Mipmaps ? 1 + (int)MathF.Log2(Math.Max(Width, Height)) : 1;
        if (asset is { } ready) MakeLevels(gl, ready);
        else for (int level = 0; level < levels; level++)
        {
            var (width, height) = ((uint)Math.Max(1, Width >> level), (uint)Math.Max(1, Height >> level));
            if (isStack)
                gl.TexImage3D(Target, level, InternalFormat.Rgba8, width, height, (uint)Layers, 0, GlFormat.Rgba,
                    PixelType.UnsignedByte, null);
            else gl.TexImage2D(Target, level, InternalFormat.Rgba8, width, height, 0, GlFormat.Rgba, PixelType.UnsignedByte, null);
        }
        gl.TexParameter(Target, TextureParameterName.TextureMaxLevel, levels - 1);
        int wrap = (int)(Repeat ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        gl.TexParameter(Target, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(Target, TextureParameterName.TextureWrapT, wrap);
        gl.TexParameter(Target, TextureParameterName.TextureMagFilter, (int)(Smooth ? TextureMagFilter.Linear : TextureMagFilter.Nearest));
        // No trilinear filtering: in a software renderer it doubles the cost of each texel.
        var smaller = (Mipmaps, Smooth) switch
        {
            (true, true) => TextureMinFilter.LinearMipmapNearest,
            (true, false) => TextureMinFilter.NearestMipmapNearest,
            (false, true) => TextureMinFilter.Linear,
            _ => TextureMinFilter.Nearest,
        };
        gl.TexParameter(Target, TextureParameterName.TextureMinFilter, (int)smaller);
    }

    private void Send(GL gl)
    {
        lock (guard)
        {
            foreach (var (layer, x, y, picture) in changes)
                fixed (byte* pixels = picture.Pixels)
                {
                    var (width, height) = ((uint)picture.Width, (uint)picture.Height);
                    if (isStack) gl.TexSubImage3D(Target, 0, x, y, layer, width, height, 1, GlFormat.Rgba, PixelType.UnsignedByte, pixels);
                    else gl.TexSubImage2D(Target, 0, x, y, width, height, GlFormat.Rgba, PixelType.UnsignedByte, pixels);
                }
            changes.Clear();
        }
        if (!Mipmaps) return;
        // Mesa's software driver draws the mipmaps. If it is busy meanwhile, it goes on believing that it draws into this texture,
        // and waits for all earlier drawing whenever the texture is used.
        if (Device.IsSoftware) gl.Finish();
        gl.GenerateMipmap(Target);
    }
}
