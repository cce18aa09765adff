namespace Sorvik.Engine;

/// <summary>
/// A picture, or a stack of pictures of one size, that shaders read. It can be made on any thread and without a window;
/// the graphics card gets it when it is first drawn with.
/// </summary>
public sealed partial class Texture
{
    private readonly Lock guard = new();
    private readonly List<Change> changes = [];
    private readonly bool isStack;

    private record struct Change(int Layer, int X, int Y, Picture Picture);

    /// <summary>An empty one, to be filled with <see cref="Write"/>.</summary>
    public Texture(int width, int height, int layers = 1, bool stack = false)
    {
        (Width, Height, Layers, isStack) = (width, height, layers, stack || layers > 1);
    }

    public Texture(Picture picture) : this(picture.Width, picture.Height) => Write(picture);

    /// <summary>A stack of equally large pictures; a shader picks one by number.</summary>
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

    /// <summary>Smaller copies for the distance. Off for pictures that are drawn at their own size.</summary>
    public bool Mipmaps { get; init; } = true;

    /// <summary>Outside 0 to 1 it goes on from the other side; otherwise its border goes on.</summary>
    public bool Repeat { get; init; } = true;

    /// <summary>Off: a texel stays a sharp square.</summary>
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

    /// <summary>Something was written that the graphics card does not have yet.</summary>
    internal bool HasNews => changes.Count > 0;

    private static Texture Plain(string name, byte r, byte g, byte b, byte a) =>
        new(new Picture(1, 1, [r, g, b, a])) { Name = name, Mipmaps = false };
}
