using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>
/// Turns any outline into a lit, bevelled, worn object. Nothing of the interface is drawn flat: icons, plates, titles and
/// rivets are all stacks of such shapes. It may run on any thread.
/// </summary>
public sealed partial class Relief
{
    [ThreadStatic]
    private static Relief? own;

    private readonly HeightMap map = new();
    private byte[] mask = [];
    private uint[] pixels = [];

    private Relief() { }

    /// <summary>
    /// Draws the shape with the canvas's current transform. <paramref name="frame"/> is the area over which the material's gradient runs,
    /// so that the letters of a word can share one; null uses the shape's bounds. The area <paramref name="covered"/> is skipped, because
    /// something else will cover it.
    /// </summary>
    public static void Draw(SKCanvas canvas, Outline shape, ReliefPaint paint, SKRect? frame = null, SKRect covered = default) =>
        (own ??= new Relief()).Paint(canvas, shape, paint, frame, covered);

    private void Paint(SKCanvas canvas, Outline shape, ReliefPaint paint, SKRect? frame, SKRect covered)
    {
        var matrix = canvas.TotalMatrix;
        float scale = MathF.Sqrt(MathF.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
        using var path = new SKPath();
        shape.Path.Transform(in matrix, path);
        if (path.IsEmpty || scale <= 0) return;
        float bevel = paint.Bevel * scale;
        float reach = Math.Max(bevel + 2, paint.Wear == null ? 0 : WearReach * scale);
        var area = SKRectI.Ceiling(path.TightBounds);
        // The height map needs a border of empty pixels.
        area.Inflate(2, 2);
        // Only the canvas's visible part is needed, plus the margin that affects it.
        var visible = canvas.DeviceClipBounds;
        visible.Inflate((int)reach + 2, (int)reach + 2);
        area.Intersect(visible);
        int width = area.Width, lines = area.Height;
        if (width < 3 || lines < 3) return;
        FillMask(path, area);

        map.Build(mask, width, lines, bevel, paint.Roundness, (int)MathF.Ceiling(reach));
        // Padding, because vector stores write past the last pixel.
        int room = width * lines + Vector<float>.Count;
        if (pixels.Length < room) pixels = new uint[room];
        var hole = SKRectI.Floor(matrix.MapRect(covered));
        hole.Offset(-area.Left, -area.Top);
        Shade(paint, area, matrix.MapRect(frame ?? shape.Bounds), scale, covered.IsEmpty ? default : hole);

        var format = new SKImageInfo(width, lines, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var image = SKImage.FromPixels(format, pin.AddrOfPinnedObject());
            canvas.Save();
            canvas.ResetMatrix();
            canvas.DrawImage(image, area.Left, area.Top, SKSamplingOptions.Default);
            canvas.Restore();
        }
        finally
        {
            pin.Free();
        }
    }

    private void FillMask(SKPath path, SKRectI area)
    {
        int size = area.Width * area.Height;
        if (mask.Length < size) mask = new byte[size];
        Array.Clear(mask, 0, size);
        var pin = GCHandle.Alloc(mask, GCHandleType.Pinned);
        try
        {
            var format = new SKImageInfo(area.Width, area.Height, SKColorType.Alpha8, SKAlphaType.Premul);
            using var surface = SKSurface.Create(format, pin.AddrOfPinnedObject(), area.Width);
            using var fill = new SKPaint { IsAntialias = true, Color = SKColors.Black };
            surface.Canvas.Translate(-area.Left, -area.Top);
            surface.Canvas.DrawPath(path, fill);
        }
        finally
        {
            pin.Free();
        }
    }
}
