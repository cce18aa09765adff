using System.Runtime.InteropServices;
using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>A picture in memory: four bytes a pixel (red, green, blue, alpha, not premultiplied), the top row first.</summary>
public sealed class Picture
{
    public Picture(int width, int height, byte[]? pixels = null)
    {
        (Width, Height, Pixels) = (width, height, pixels ?? new byte[width * height * 4]);
        if (Pixels.Length != width * height * 4)
            throw new ArgumentException($"{Pixels.Length} bytes are no picture of {width} x {height} pixels");
    }

    public int Width { get; }
    public int Height { get; }
    public byte[] Pixels { get; }

    public ReadOnlySpan<byte> this[int x, int y] => Pixels.AsSpan((y * Width + x) * 4, 4);

    public static Picture Load(Stream file)
    {
        using var bitmap = SKBitmap.Decode(file) ?? throw new InvalidDataException("This file is no picture");
        return From(bitmap);
    }

    public static Picture Load(string path)
    {
        using var file = File.OpenRead(path);
        return Load(file);
    }

    /// <summary>Copies the pixels of a Skia bitmap.</summary>
    public static Picture From(SKBitmap bitmap)
    {
        var picture = new Picture(bitmap.Width, bitmap.Height);
        var format = new SKImageInfo(bitmap.Width, bitmap.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var pixmap = bitmap.PeekPixels();
        unsafe
        {
            fixed (byte* to = picture.Pixels)
                if (!pixmap.ReadPixels(format, (nint)to, bitmap.Width * 4)) throw new InvalidDataException("The picture can't be read");
        }
        return picture;
    }

    /// <summary>A blurred copy; the radius is in pixels.</summary>
    public Picture Blurred(float radius)
    {
        var format = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var from = SKImage.FromPixelCopy(format, Pixels);
        using var to = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(to);
        using var blur = SKImageFilter.CreateBlur(radius, radius, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = blur };
        canvas.DrawImage(from, 0, 0, SKSamplingOptions.Default, paint);
        return From(to);
    }

    /// <summary>A part of it; x and y are those of its upper left corner.</summary>
    public Picture Crop(int x, int y, int width, int height)
    {
        var part = new Picture(width, height);
        for (int row = 0; row < height; row++)
            Pixels.AsSpan(((y + row) * Width + x) * 4, width * 4).CopyTo(part.Pixels.AsSpan(row * width * 4));
        return part;
    }

    /// <summary>Writes a PNG file.</summary>
    public void Save(string path)
    {
        using var file = File.Create(path);
        Save(file);
    }

    public void Save(Stream file) => Save(file, SKEncodedImageFormat.Png, 100);

    /// <summary>Writes a lossy WebP file, which is much smaller; a quality of 100 is the best.</summary>
    public void Save(Stream file, int quality) => Save(file, SKEncodedImageFormat.Webp, quality);

    private void Save(Stream file, SKEncodedImageFormat kind, int quality)
    {
        var format = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pin = GCHandle.Alloc(Pixels, GCHandleType.Pinned);
        try
        {
            using var image = SKImage.FromPixels(format, pin.AddrOfPinnedObject());
            using var data = image.Encode(kind, quality);
            data.SaveTo(file);
        }
        finally
        {
            pin.Free();
        }
    }

    /// <summary>The largest difference of any channel between two pictures of one size, and the mean of all differences.</summary>
    public (int Largest, float Mean) Difference(Picture other)
    {
        if (Width != other.Width || Height != other.Height) throw new ArgumentException("The pictures differ in size");
        int largest = 0;
        long sum = 0;
        for (int i = 0; i < Pixels.Length; i++)
        {
            int difference = Math.Abs(Pixels[i] - other.Pixels[i]);
            largest = Math.Max(largest, difference);
            sum += difference;
        }
        return (largest, sum / (float)Pixels.Length);
    }
}
