using System.Numerics;
using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>
/// A picture that quads can show: a whole texture, a part of one, or a <see cref="Drawing"/>, which is painted on a worker thread
/// at the window's own scale and again when that changes.
/// </summary>
public sealed class Image
{
    private const int LargestOnSheet = 256 * 256, WidestOnSheet = 1024;

    /// <summary>
    /// The minimum height in pixels of a strip painted by one thread; shorter strips would mostly repeat their neighbours' work.
    /// </summary>
    private const int LeastStrip = 140;

    /// <summary>How many windows all large pictures together may fill, at four bytes per pixel.</summary>
    private const int MostWindows = 12;

    private static readonly Dictionary<Drawing, Image> drawn = [];
    private static readonly Dictionary<Type, Action<Drawing, SKCanvas>> painters = [];

    private readonly Drawing? drawing;
    private Task<Picture>? painting;
    private float paintingScale, scale;
    private int generation;
    private int usedInFrame;

    static Image() => Screen.Resized += ForgetUnused;

    private Image(Drawing drawing)
    {
        this.drawing = drawing;
        Size = new Vector2(drawing.Width, drawing.Height);
        Margin = drawing.Margin;
    }

    /// <summary>A part of a texture: left, top, right and bottom border from 0 to 1.</summary>
    public Image(Material material, Vector2 size, float left = 0, float top = 0, float right = 1, float bottom = 1)
    {
        Material = material;
        Size = size;
        (Left, Top, Right, Bottom) = (left, top, right, bottom);
    }

    /// <summary>A whole texture with premultiplied alpha, like the pack's pictures.</summary>
    public Image(Texture texture, Vector2 size) : this(new Material("Interface", texture.Name) { MainTexture = texture }, size) { }

    /// <summary>The drawing that is shown; null for a texture.</summary>
    public Drawing? Drawing => drawing;

    /// <summary>In units, without the margin.</summary>
    public Vector2 Size { get; }

    /// <summary>How far the picture reaches beyond its size, in units.</summary>
    public float Margin { get; }

    public bool IsBeingPainted => painting is { IsCompleted: false };

    internal Material? Material { get; private set; }
    internal float Left { get; private set; }
    internal float Top { get; private set; }
    internal float Right { get; private set; } = 1;
    internal float Bottom { get; private set; } = 1;

    /// <summary>
    /// The size in pixels, margin included, of a picture that is drawn one to one and must be snapped to pixels; otherwise 0.
    /// </summary>
    internal Vector2 Pixels { get; private set; }

    /// <summary>
    /// Registers the painter for a kind of drawing.
    /// Its canvas is in units, with the origin at the top left. The painter may be called on any thread.
    /// </summary>
    public static void Painter<T>(Action<T, SKCanvas> paint) where T : Drawing =>
        painters[typeof(T)] = (drawing, canvas) => paint((T)drawing, canvas);

    public static bool HasPainter(Type kind) => painters.ContainsKey(kind);

    /// <summary>The shared picture of a drawing. Painting starts now, so that it is ready when it is first shown.</summary>
    public static Image Of(Drawing drawing)
    {
        if (!drawn.TryGetValue(drawing, out var image)) drawn[drawing] = image = new Image(drawing);
        image.usedInFrame = Clock.Frame;
        if (Device.IsReady) image.Begin();
        return image;
    }

    /// <summary>Paints a drawing now, for tests and for whoever wants its pixels.</summary>
    public static Picture Paint(Drawing drawing, float pixelsPerUnit)
    {
        int width = InPixels(drawing.Width, drawing, pixelsPerUnit), height = InPixels(drawing.Height, drawing, pixelsPerUnit);
        var picture = new Picture(width, height);
        if (!painters.TryGetValue(drawing.GetType(), out var paint))
        {
            Log.Error($"Nobody can paint a {drawing.GetType().Name}");
            return picture;
        }
        // Large pictures are painted in strips on several threads, because the player is waiting.
        int strips = Math.Clamp(height / LeastStrip, 1, Environment.ProcessorCount);
        if (strips == 1) PaintRows(picture, 0, height);
        else Parallel.For(0, strips, strip => PaintRows(picture, height * strip / strips, height * (strip + 1) / strips));
        return picture;

        unsafe void PaintRows(Picture picture, int from, int to)
        {
            fixed (byte* pixels = picture.Pixels)
            {
                // Each strip clips a canvas of the whole picture, so that dirt and scratches continue across strips.
                var format = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
                using var surface = SKSurface.Create(format, (nint)pixels, width * 4);
                var canvas = surface.Canvas;
                canvas.ClipRect(new SKRect(0, from, width, to));
                canvas.Scale(pixelsPerUnit);
                canvas.Translate(drawing.Margin, drawing.Margin);
                paint(drawing, canvas);
            }
        }
    }

    /// <summary>Called when it is about to be drawn: waits for the painter, because a screen without its plates looks broken.</summary>
    internal void Prepare()
    {
        usedInFrame = Clock.Frame;
        if (drawing == null || IsCurrent) return;
        Begin();
        try
        {
            Keep(painting!.GetAwaiter().GetResult());
        }
        catch (Exception error)
        {
            Log.Error($"{drawing} can't be painted", error);
            Keep(new Picture(1, 1));
        }
        painting = null;
    }

    /// <summary>A picture is stale when its sheet was cleared or the window was resized.</summary>
    private bool IsCurrent =>
        Material != null && scale == InterfaceSpace.PixelsPerUnit && (generation == 0 || generation == Sheets.Generation);

    private void Begin()
    {
        float wanted = InterfaceSpace.PixelsPerUnit;
        if (IsCurrent || painting != null && paintingScale == wanted) return;
        paintingScale = wanted;
        painting = Task.Run(() => Paint(drawing!, wanted));
    }

    private void Keep(Picture picture)
    {
        scale = paintingScale;
        Pixels = new Vector2(picture.Width, picture.Height);
        if (picture.Width * picture.Height <= LargestOnSheet && picture.Width <= WidestOnSheet)
        {
            var cell = Sheets.Add(picture.Width, picture.Height, picture.Pixels);
            (Material, Left, Top, Right, Bottom) = (cell.Material, cell.Left, cell.Top, cell.Right, cell.Bottom);
            generation = Sheets.Generation;
            return;
        }
        DropOldest(picture.Width * picture.Height);
        var texture = new Texture(picture.Width, picture.Height) { Mipmaps = false, Repeat = false };
        texture.Write(picture);
        Material = new Material("Interface") { MainTexture = texture };
        (Left, Top, Right, Bottom, generation) = (0, 0, 1, 1, 0);
    }

    /// <summary>Each window size has drawings of its own. Dragging the window's border would pile them up.</summary>
    private static void ForgetUnused()
    {
        foreach (var (drawing, image) in drawn)
            if (image.usedInFrame < Clock.Frame - 1) drawn.Remove(drawing);
    }

    /// <summary>Evicts the large pictures that were shown least recently; they are repainted when needed again.</summary>
    private static void DropOldest(int coming)
    {
        long most = MostWindows * Screen.Pixels;
        while (true)
        {
            long sum = coming;
            Image? oldest = null;
            foreach (var image in drawn.Values)
            {
                if (image.Material == null || image.generation != 0) continue;
                sum += (long)(image.Pixels.X * image.Pixels.Y);
                if (image.usedInFrame < Clock.Frame - 1 && (oldest == null || image.usedInFrame < oldest.usedInFrame)) oldest = image;
            }
            if (sum <= most || oldest == null) return;
            oldest.Material = null;
        }
    }

    /// <summary>Rounds to whole pixels, so that the picture can be aligned with the window's pixels.</summary>
    private static int InPixels(float length, Drawing drawing, float scale) =>
        Math.Max(1, (int)MathF.Round((length + 2 * drawing.Margin) * scale));
}
