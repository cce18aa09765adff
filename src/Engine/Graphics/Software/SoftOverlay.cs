using System.Numerics;
using System.Runtime.CompilerServices;

namespace Sorvik.Engine;

/// <summary>The full-screen texture that lies over a driving frame, by the same formulas as in Lens.glsl.</summary>
internal sealed unsafe class SoftOverlay
{
    /// <summary>The texture as the world's pictures are stored: the bottom row first, and each colour multiplied by its opacity.</summary>
    private sealed record Drawn(int Width, int Height, Vector4[] Pixels);

    private Texture? texture;
    private uint[] texels = [];

    /// <summary>The texture at its own size, at half of it, and so on.</summary>
    private readonly Dictionary<int, Drawn> sizes = [];
    private Drawn drawn = null!;
    private Vector4 shares;
    private SoftStretch? stretch;

    public int LineLength => stretch!.LineLength;

    /// <summary>Returns false if there is none.</summary>
    public bool Begin(PostEffects post, int toWidth, int toHeight)
    {
        if (post.Overlay is not { } overlay || post.OverlayStrength <= 0) return false;
        // Only an enlarged picture can be stretched, and a world with few lines may be smaller than the texture.
        int shrink = Math.Max((overlay.Width + toWidth - 1) / toWidth, (overlay.Height + toHeight - 1) / toHeight);
        if (overlay != texture)
        {
            (texture, texels) = (overlay, overlay.ReadPixels());
            sizes.Clear();
            // The lines may fall during the drive, which has no time for this.
            (sizes[1], sizes[2]) = (Shrunk(overlay, 1), Shrunk(overlay, 2));
        }
        if (!sizes.TryGetValue(shrink, out drawn!)) sizes[shrink] = drawn = Shrunk(overlay, shrink);
        SoftStretch.Fit(ref stretch, drawn.Width, drawn.Height, toWidth, toHeight);
        shares = new Vector4(post.OverlayStrength) * new Vector4(1, 1, 1, post.OverlayOpacity);
        return true;
    }

    private Drawn Shrunk(Texture overlay, int shrink)
    {
        // Stretching needs two columns at least.
        int width = Math.Max(2, overlay.Width / shrink), height = Math.Max(1, overlay.Height / shrink);
        var pixels = new Vector4[width * height];
        for (int i = 0; i < pixels.Length; i++)
        {
            int left = i % width * shrink, top = (height - 1 - i / width) * shrink;
            for (int part = 0; part < shrink * shrink; part++)
            {
                int x = Math.Min(left + part % shrink, overlay.Width - 1), y = Math.Min(top + part / shrink, overlay.Height - 1);
                var color = Pack.Open(texels[y * overlay.Width + x]);
                pixels[i] += color * new Vector4(color.W, color.W, color.W, 1) / (shrink * shrink);
            }
        }
        return new Drawn(width, height, pixels);
    }

    public void ReadLine(int row, float* line)
    {
        fixed (Vector4* from = drawn.Pixels) stretch!.ReadLine(from, row, shares, line);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public EightColors Over(in EightColors colors, float* line, int column) => stretch!.Over(colors, line, column);
}
