using Silk.NET.OpenGL;
using GlFormat = Silk.NET.OpenGL.PixelFormat;

namespace Sorvik.Engine;

/// <summary>Textures from the pack, with their mipmaps. Their pixels are unpacked only for the upload.</summary>
public sealed unsafe partial class Texture
{
    private readonly TextureAsset? asset;

    private readonly int skipped;

    /// <summary>Leaves out the <paramref name="skip"/> largest mipmap levels, which a small window would never show.</summary>
    public Texture(TextureAsset asset, int skip = 0)
        : this(Math.Max(1, asset.Width >> skip), Math.Max(1, asset.Height >> skip), asset.Layers)
    {
        (this.asset, skipped) = (asset, skip);
        Mipmaps = asset.Levels - skip > 1;
    }

    private static readonly Dictionary<string, WeakReference<Texture>> loaded = [];

    /// <summary>The texture of that name from the pack, shared while anybody references it; null for an unknown name.</summary>
    public static Texture? Find(string asset)
    {
        lock (loaded)
        {
            if (loaded.TryGetValue(asset, out var known) && known.TryGetTarget(out var texture)) return texture;
            if (!Assets.Has(asset)) return null;
            texture = new Texture(Assets.Texture(asset)) { Name = asset };
            loaded[asset] = new WeakReference<Texture>(texture);
            return texture;
        }
    }

    /// <summary>Does the slow part of the upload now, on any thread.</summary>
    internal void Unpack()
    {
        if (id == 0) _ = asset?.Level(0).Length;
    }

    private void MakeLevels(GL gl, in TextureAsset ready)
    {
        var (inner, format) = ready.Format switch
        {
            PixelFormat.R8 => (InternalFormat.R8, GlFormat.Red),
            PixelFormat.Rg8 => (InternalFormat.RG8, GlFormat.RG),
            _ => (InternalFormat.Rgba8, GlFormat.Rgba),
        };
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        for (int level = 0; level < ready.Levels - skipped; level++)
        {
            var (width, height) = ((uint)Math.Max(1, Width >> level), (uint)Math.Max(1, Height >> level));
            fixed (byte* pixels = ready.Level(level + skipped))
            {
                if (isStack) gl.TexImage3D(Target, level, inner, width, height, (uint)Layers, 0, format, PixelType.UnsignedByte, pixels);
                else gl.TexImage2D(Target, level, inner, width, height, 0, format, PixelType.UnsignedByte, pixels);
            }
        }
        ready.Release();
    }
}
