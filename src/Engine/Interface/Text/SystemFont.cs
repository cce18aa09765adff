using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>
/// An installed font for a script that the game's own typeface lacks. Our build of Skia finds no fonts by itself, so the usual files are
/// looked for in the usual folders, and only when one of their letters is first needed.
/// </summary>
internal sealed class SystemFont
{
    /// <summary>Each font lists its candidate files, best first; "#2" is the font's index in a collection.</summary>
    public static readonly SystemFont
        Japanese = new(1, 0.92f, "NotoSansCJK-Bold.ttc", "NotoSansCJK-Regular.ttc", "NotoSansCJK-VF.ttc", "NotoSansCJKjp-Bold.otf",
            "YuGothB.ttc", "meiryob.ttc", "msgothic.ttc", " W6.ttc", "ipagp.ttf"),
        Korean = new(2, 0.92f, "NotoSansCJK-Bold.ttc#1", "NotoSansCJK-Regular.ttc#1", "NotoSansCJK-VF.ttc#1", "NotoSansCJKkr-Bold.otf",
            "malgunbd.ttf", "malgun.ttf", "AppleSDGothicNeo.ttc", "NanumGothicBold.ttf"),
        Chinese = new(3, 0.92f, "NotoSansCJK-Bold.ttc#2", "NotoSansCJK-Regular.ttc#2", "NotoSansCJK-VF.ttc#2", "NotoSansCJKsc-Bold.otf",
            "msyhbd.ttc", "msyh.ttc", "simhei.ttf", "Hiragino Sans GB.ttc", "STHeiti Medium.ttc", "wqy-microhei.ttc", "wqy-zenhei.ttc",
            "DroidSansFallbackFull.ttf"),
        Thai = new(4, 1.05f, "NotoSansThai-Bold.ttf", "LeelaUIb.ttf", "leelawdb.ttf", "tahomabd.ttf", "Thonburi.ttc", "Loma-Bold.otf",
            "Loma-Bold.ttf", "Garuda-Bold.otf", "Garuda-Bold.ttf");

    private static readonly SystemFont[] all = [Japanese, Korean, Chinese, Thai];
    private static readonly Lazy<string[]> installed = new(FindFiles);

    private readonly Lazy<SKTypeface?> typeface;

    private SystemFont(int number, float scale, params string[] files)
    {
        (Number, Scale) = (number, scale);
        typeface = new Lazy<SKTypeface?>(() => files.Select(Open).FirstOrDefault(found => found != null));
    }

    /// <summary>The font's number, from 1 up; 0 stands for the game's own typeface.</summary>
    public int Number { get; }

    /// <summary>The factor that makes the letters look as large as those of the game's own typeface.</summary>
    public float Scale { get; }

    /// <summary>Null when none of its files is installed.</summary>
    public SKTypeface? Typeface => typeface.Value;

    public static SystemFont ByNumber(int number) => all[number - 1];

    private static SKTypeface? Open(string file)
    {
        string[] parts = file.Split('#');
        string? path = Array.Find(installed.Value, path => path.EndsWith(parts[0], StringComparison.OrdinalIgnoreCase));
        return path == null ? null : SKTypeface.FromFile(path, parts.Length > 1 ? int.Parse(parts[1]) : 0);
    }

    private static string[] FindFiles()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders =
            OperatingSystem.IsWindows()
                ? [Environment.GetFolderPath(Environment.SpecialFolder.Fonts), $"{home}/AppData/Local/Microsoft/Windows/Fonts"]
            : OperatingSystem.IsMacOS() ? ["/System/Library/Fonts", "/Library/Fonts", $"{home}/Library/Fonts"]
            : ["/usr/share/fonts", "/usr/local/share/fonts", $"{home}/.local/share/fonts", $"{home}/.fonts"];
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = 4 };
        return [.. folders.Where(Directory.Exists).SelectMany(folder => Directory.EnumerateFiles(folder, "*", everywhere))];
    }
}
