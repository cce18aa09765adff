namespace Sorvik.Engine;

/// <summary>Where a small picture lies on a sheet: what to draw it with, and its left, top, right and bottom border from 0 to 1.</summary>
internal readonly record struct SheetCell(Material Material, float Left, float Top, float Right, float Bottom);

/// <summary>
/// Texture atlases for small pictures, mostly letters, so that a whole screen is drawn in a few calls.
/// Pictures are added one by one and evicted all at once. The sheets themselves stay: whoever has shown something from one still holds it.
/// </summary>
internal static class Sheets
{
    private const int Size = 2048, Border = 1;

    /// <summary>Everything visible at one time fits on two sheets, so when this many are full, most of their contents are unused.</summary>
    private const int Enough = 3;

    private sealed class Sheet
    {
        public readonly Texture Texture = new(Size, Size) { Mipmaps = false, Repeat = false, Name = "sheet" };
        public readonly Material Material = new("Interface", "sheet");
        public readonly List<Shelf> Shelves = [];
        public int Used;

        public Sheet() => Material.MainTexture = Texture;

        public void Clear()
        {
            Shelves.Clear();
            Used = 0;
        }
    }

    private sealed class Shelf(int top, int height)
    {
        public readonly int Top = top, Height = height;
        public int Used;
    }

    private static readonly List<Sheet> sheets = [];

    /// <summary>Changes when the sheets are cleared; a cell from an earlier generation must be painted again.</summary>
    public static int Generation { get; private set; } = 1;

    /// <summary>Premultiplied pixels, four bytes each.</summary>
    public static SheetCell Add(int width, int height, byte[] pixels)
    {
        var framed = Frame(width, height, pixels);
        foreach (var sheet in sheets)
            if (Place(sheet, framed.Width, framed.Height) is { } place) return Write(sheet, place.X, place.Y, framed);
        var added = new Sheet();
        sheets.Add(added);
        var (x, y) = Place(added, framed.Width, framed.Height) ??
            throw new ArgumentException($"{width} x {height} pixels are too many for a sheet");
        return Write(added, x, y, framed);
    }

    /// <summary>Clears the sheets once enough are full. Not while a frame is drawn, because it may show what lies on them.</summary>
    public static void MakeRoom()
    {
        if (sheets.Count <= Enough || sheets[Enough].Used == 0) return;
        foreach (var sheet in sheets) sheet.Clear();
        Generation++;
    }

    /// <summary>Puts a clear border around a picture: drawn stretched, it would otherwise show a line of its neighbours' pixels.</summary>
    private static Picture Frame(int width, int height, byte[] pixels)
    {
        var framed = new Picture(width + 2 * Border, height + 2 * Border);
        for (int row = 0; row < height; row++)
            pixels.AsSpan(row * width * 4, width * 4).CopyTo(framed.Pixels.AsSpan(((row + Border) * framed.Width + Border) * 4));
        return framed;
    }

    /// <summary>Allocates the sheets that a walk through the menus fills. Each would hold up the frame that first needs it.</summary>
    public static void Reserve()
    {
        while (sheets.Count < 2) sheets.Add(new Sheet());
        foreach (var sheet in sheets) sheet.Texture.Prepare();
    }

    /// <summary>Shelf packing: picks the lowest shelf that is high enough without wasting much height.</summary>
    private static (int X, int Y)? Place(Sheet sheet, int width, int height)
    {
        Shelf? best = null;
        foreach (var shelf in sheet.Shelves)
            if (shelf.Height >= height && shelf.Height <= height + 4 + height / 4 && shelf.Used + width <= Size &&
                (best == null || shelf.Height < best.Height))
                best = shelf;
        if (best == null)
        {
            int room = (height + 3) / 4 * 4;
            if (sheet.Used + room > Size || width > Size) return null;
            best = new Shelf(sheet.Used, room);
            sheet.Shelves.Add(best);
            sheet.Used += room;
        }
        int x = best.Used;
        best.Used += width;
        return (x, best.Top);
    }

    private static SheetCell Write(Sheet sheet, int x, int y, Picture framed)
    {
        sheet.Texture.Write(framed, x, y);
        return new SheetCell(sheet.Material, (x + Border) / (float)Size, (y + Border) / (float)Size,
            (x + framed.Width - Border) / (float)Size, (y + framed.Height - Border) / (float)Size);
    }
}
