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

    /// <exception cref="InvalidDataException">It is no picture, or a part is missing.</exception>
    public static Picture Load(Stream file)
    {
        using var codec = SKCodec.Create(file) ?? throw new InvalidDataException("This file is no picture");
        using var bitmap = Decode(codec);
        return From(bitmap);
    }

    /// <summary>Unlike Skia's own shortcut, it takes no file that was cut: what is missing there would stay empty.</summary>
    private static SKBitmap Decode(SKCodec codec)
    {
        var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) is var result and not SKCodecResult.Success)
        {
            bitmap.Dispose();
            throw new InvalidDataException($"The picture can't be read ({result})");
        }
        return bitmap;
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

    /// <summary>The same for a file that is kept, and has to be whole after a power failure: this waits for the disk.</summary>
    public void Save(string path, int quality)
    {
        using var file = new MemoryStream();
        Save(file, quality);
        SafeFile.WriteWhole(path, file.ToArray());
    }

    /// <summary>
    /// Writes a lossy file with the colors on the left and their opacity as gray on the right, because lossy formats destroy the color of
    /// transparent pixels.
    /// </summary>
    public void SaveHalves(Stream file, int quality)
    {
        var both = new Picture(Width * 2, Height);
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                var from = this[x, y];
                int left = (y * both.Width + x) * 4, right = left + Width * 4;
                from[..3].CopyTo(both.Pixels.AsSpan(left, 3));
                both.Pixels.AsSpan(right, 3).Fill(from[3]);
                both.Pixels[left + 3] = both.Pixels[right + 3] = 255;
            }
        both.Save(file, quality);
    }

    /// <summary>Reads what <see cref="SaveHalves"/> has written.</summary>
    public static Picture LoadHalves(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("This file is no picture");
        using var both = Decode(codec);
        var picture = new Picture(both.Width / 2, both.Height);
        var pixels = both.GetPixelSpan();
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++)
            {
                int left = (y * both.Width + x) * 4, to = (y * picture.Width + x) * 4;
                pixels.Slice(left, 3).CopyTo(picture.Pixels.AsSpan(to));
                picture.Pixels[to + 3] = pixels[left + picture.Width * 4 + 1];
            }
        return picture;
    }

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
