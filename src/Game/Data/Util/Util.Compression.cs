using System.IO.Compression;
using System.Text;

namespace Sorvik.Game;

/// <summary>Texts as gzip, the form in which the game's servers send them.</summary>
public static partial class Util
{
    /// <summary>A size limit against broken or malicious data. Real replies are far smaller.</summary>
    private const int LongestText = 16 << 20;

    public static string CompressString(string source) => Convert.ToBase64String(CompressBytes(Encoding.UTF8.GetBytes(source)));

    public static string DecompressString(string zip) => DecompressBytes(Convert.FromBase64String(zip));

    public static byte[] CompressBytes(byte[] source)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(source);
        return packed.ToArray();
    }

    /// <summary>Throws when the data is not gzip.</summary>
    public static string DecompressBytes(byte[] zip) =>
        DecompressString(zip) is { Length: > 0 } text
            ? Encoding.UTF8.GetString(text)
            : throw new InvalidDataException("there is no text in it");

    /// <summary>Undoes <see cref="CompressBytes"/>.</summary>
    public static byte[] DecompressString(byte[] zip)
    {
        using var gzip = new GZipStream(new MemoryStream(zip), CompressionMode.Decompress);
        using var text = new MemoryStream(zip.Length * 5);
        byte[] block = new byte[1 << 16];
        for (int read; (read = gzip.Read(block)) > 0;)
        {
            text.Write(block, 0, read);
            if (text.Length > LongestText) throw new InvalidDataException($"the text is longer than {LongestText} bytes");
        }
        return text.ToArray();
    }
}
