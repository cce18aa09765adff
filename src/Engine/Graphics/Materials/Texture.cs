namespace Sorvik.Engine;

/// <summary>A texture or texture array. It can be created on any thread and without a window, and is uploaded on first use.</summary>
public sealed partial class Texture
{
    private readonly Lock guard = new();
    private readonly List<Change> changes = [];
    private readonly bool isStack;

    private record struct Change(int Layer, int X, int Y, Picture Picture);

    /// <summary>An empty texture, to be filled with <see cref="Write"/>.</summary>
    public Texture(int width, int height, int layers = 1, bool stack = false)
    {
        (Width, Height, Layers, isStack) = (width, height, layers, stack || layers > 1);
    }

    public Texture(Picture picture) : this(picture.Width, picture.Height) => Write(picture);

    /// <summary>A texture array of equally large pictures; a shader picks a layer by index.</summary>
    public Texture(IReadOnlyList<Picture> layers) : this(layers[0].Width, layers[0].Height, layers.Count, stack: true)
    {
        for (int i = 0; i < layers.Count; i++) Write(layers[i], layer: i);
    }

    public static readonly Texture White = Plain("white", 255, 255, 255, 255);
    public static readonly Texture Black = Plain("black", 0, 0, 0, 255);
    public static readonly Texture Clear = Plain("clear", 0, 0, 0, 0);

    /// <summary>A soft round spot, its colour multiplied by its opacity.</summary>
    public static readonly Texture Dot = MakeDot();

    internal static readonly Texture WhiteStack = new([new Picture(1, 1, [255, 255, 255, 255])]) { Name = "white stack", Mipmaps = false };

    public string Name { get; set; } = "";
    public int Width { get; }
    public int Height { get; }
    public int Layers { get; }

    /// <summary>Turn this off for textures that are only drawn at their own size.</summary>
    public bool Mipmaps { get; init; } = true;

    /// <summary>Whether coordinates outside 0 to 1 wrap around; otherwise they are clamped.</summary>
    public bool Repeat { get; init; } = true;

    /// <summary>Linear filtering; when off, each texel is a sharp square.</summary>
    public bool Smooth { get; init; } = true;

    /// <summary>Replaces a rectangle whose top left corner is given. The picture must not be changed afterwards.</summary>
    public void Write(Picture picture, int x = 0, int y = 0, int layer = 0)
    {
        if (x < 0 || y < 0 || x + picture.Width > Width || y + picture.Height > Height || layer < 0 || layer >= Layers)
            throw new ArgumentException($"{picture.Width} x {picture.Height} pixels at {x}, {y}, {layer} lie outside texture '{Name}'");
        lock (guard) changes.Add(new Change(layer, x, y, picture));
    }

    private static Texture MakeDot()
    {
        const int Size = 64;
        var picture = new Picture(Size, Size);
        for (int i = 0; i < Size * Size; i++)
        {
            float x = (i % Size + 0.5f) / Size * 2 - 1, y = (i / Size + 0.5f) / Size * 2 - 1;
            float rest = Math.Max(0, 1 - x * x - y * y);
            picture.Pixels.AsSpan(i * 4, 4).Fill((byte)(rest * rest * 255));
        }
        return new Texture(picture) { Name = "dot", Repeat = false };
    }

    /// <summary>True when changes have not been uploaded yet.</summary>
    internal bool HasPendingChanges => changes.Count > 0;

    private static Texture Plain(string name, byte r, byte g, byte b, byte a) =>
        new(new Picture(1, 1, [r, g, b, a])) { Name = name, Mipmaps = false };
}
