using System.Numerics;
using System.Runtime.CompilerServices;

namespace Sorvik.Engine;

/// <summary>The full-screen texture that lies over a driving frame, by the same formulas as in Lens.glsl.</summary>
internal sealed unsafe class SoftOverlay
{
    private Texture? texture;
    private int shrink, width, height;

    /// <summary>The texture as the world's pictures are stored: the bottom row first, and each colour multiplied by its opacity.</summary>
    private Vector4[] pixels = [];
    private Vector4 shares;
    private SoftStretch? stretch;

    public int LineLength => stretch!.LineLength;

    /// <summary>Returns false if there is none.</summary>
    public bool Begin(PostEffects post, int toWidth, int toHeight)
    {
        if (post.Overlay is not { } overlay || post.OverlayStrength <= 0) return false;
        // Only an enlarged picture can be stretched, and a world with few lines may be smaller than the texture.
        int needed = Math.Max((overlay.Width + toWidth - 1) / toWidth, (overlay.Height + toHeight - 1) / toHeight);
        if (overlay != texture || needed != shrink) Read(overlay, needed);
        SoftStretch.Fit(ref stretch, width, height, toWidth, toHeight);
        shares = new Vector4(post.OverlayStrength) * new Vector4(1, 1, 1, post.OverlayOpacity);
        return true;
    }

    private void Read(Texture overlay, int needed)
    {
        (texture, shrink) = (overlay, needed);
        // Stretching needs two columns at least.
        (width, height) = (Math.Max(2, overlay.Width / shrink), overlay.Height / shrink);
        uint[] from = overlay.ReadPixels();
        pixels = new Vector4[width * height];
        for (int i = 0; i < pixels.Length; i++)
        {
            int corner = (height - 1 - i / width) * shrink * overlay.Width + Math.Min(i % width * shrink, overlay.Width - shrink);
            for (int part = 0; part < shrink * shrink; part++)
            {
                var color = Pack.Open(from[corner + part / shrink * overlay.Width + part % shrink]);
                pixels[i] += color * new Vector4(color.W, color.W, color.W, 1) / (shrink * shrink);
            }
        }
    }

    public void ReadLine(int row, float* line)
    {
        fixed (Vector4* from = pixels) stretch!.ReadLine(from, row, shares, line);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public EightColors Over(in EightColors colors, float* line, int column) => stretch!.Over(colors, line, column);
}
