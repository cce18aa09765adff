using SkiaSharp;
using Sorvik.Engine;
using static Sorvik.Content.Materials;

namespace Sorvik.Content;

/// <summary>
/// The icon of program and window: a skull on a road sign. The compiler needs it before anything can be painted, so it is kept as a file,
/// which the workshop writes anew after a change.
/// </summary>
public static class ProgramIcon
{
    private static readonly int[] sizes = [16, 24, 32, 48, 64, 128, 256];

    private static ReliefIcon Draw() => new ReliefIcon()
        .Add(Glyphs.Shield.Scale(1.04f, 32, 32), Gold with { Bevel = 3.4f, Roundness = 0 })
        .Add(Glyphs.Shield.Scale(0.87f, 32, 31), Red with { Bevel = 2, Gradient = 0.4f, Face = 0.5f })
        .Add(Glyphs.Skull.Scale(0.66f).Move(0, -2), Bone with { Bevel = 2.2f, Face = 0.8f });

    /// <summary>An .ico file: a directory, then a PNG for each size.</summary>
    public static void Save(string path)
    {
        byte[][] pictures = [.. sizes.Select(static size =>
        {
            using var icon = Draw().Paint(size, size);
            using var data = icon.Encode(SKEncodedImageFormat.Png, 100);
            return data.ToArray();
        })];
        using var file = new BinaryWriter(File.Create(path));
        file.Write((ushort)0);
        file.Write((ushort)1);
        file.Write((ushort)sizes.Length);
        int at = 6 + 16 * sizes.Length;
        for (int i = 0; i < sizes.Length; i++)
        {
            // 256 is written as 0.
            file.Write((byte)sizes[i]);
            file.Write((byte)sizes[i]);
            file.Write((ushort)0);
            file.Write((ushort)1);
            file.Write((ushort)32);
            file.Write(pictures[i].Length);
            file.Write(at);
            at += pictures[i].Length;
        }
        foreach (byte[] picture in pictures) file.Write(picture);
    }
}
