using System.Numerics;
using SkiaSharp;
using static Sorvik.Content.PaintMap;

namespace Sorvik.Content;

/// <summary>
/// Draws the gaps of doors, bonnet and boot as lines: a dark gap with a light edge below it looks like a bevel without any triangles.
/// Middle grey changes nothing.
/// </summary>
internal sealed class SeamMap : IDisposable
{
    public const int Size = 1024;

    private readonly SKBitmap bitmap = new(new SKImageInfo(Size, Size, SKColorType.Gray8));
    private readonly SKCanvas canvas;
    private readonly PaintMap map;

    public SeamMap(PaintMap map)
    {
        this.map = map;
        canvas = new SKCanvas(bitmap);
        canvas.Clear(new SKColor(128, 128, 128));
    }

    public byte[] Pixels => bitmap.Bytes;

    public void Dispose()
    {
        canvas.Dispose();
        bitmap.Dispose();
    }

    /// <summary>Draws a panel gap through points on the car, in the car's own metres.</summary>
    public void Seam(Area area, float round, bool close, params ReadOnlySpan<Vector3> places)
    {
        var points = Array.ConvertAll(places.ToArray(), place => map.Place(place, area) * Size is var p ? new SKPoint(p.X, p.Y) : default);
        using var path = PatternBrush.Path(path => path.AddPoly(points, close));
        using var corners = SKPathEffect.CreateCorner(round * Size / Length);
        using var brush = new SKPaint { Style = SKPaintStyle.Stroke, IsAntialias = true, PathEffect = corners };
        canvas.Save();
        canvas.Translate(1.6f, 1.6f);
        (brush.StrokeWidth, brush.Color) = (1.8f, new SKColor(190, 190, 190));
        canvas.DrawPath(path, brush);
        canvas.Restore();
        (brush.StrokeWidth, brush.Color) = (2.4f, new SKColor(14, 14, 14));
        canvas.DrawPath(path, brush);
    }

    /// <summary>From the sill to the belt, between two places along the car.</summary>
    public void Door(float front, float rear, float sill, float belt, float lean = 0) =>
        Seam(Area.Side, 0.06f, close: false, new(0, belt, front + lean), new(0, sill, front), new(0, sill, rear), new(0, belt, rear));

    /// <summary>A lid on top: half of its width at both ends.</summary>
    public void Lid(float front, float rear, float frontHalf, float rearHalf) =>
        Seam(Area.Top, 0.1f, close: true, new(-frontHalf, 0, front), new(frontHalf, 0, front), new(rearHalf, 0, rear),
            new(-rearHalf, 0, rear));
}
