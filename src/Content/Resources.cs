using System.Reflection;

namespace Sorvik.Content;

/// <summary>The text files that are built into this assembly.</summary>
internal static class Resources
{
    public static TextReader? Open(string name) =>
        Assembly.GetExecutingAssembly().GetManifestResourceStream(name) is { } stream ? new StreamReader(stream) : null;

    /// <summary>All files of a folder as one text, in the order of their names. Null when there are none.</summary>
    public static TextReader? OpenAll(string folder)
    {
        var texts = Assembly.GetExecutingAssembly().GetManifestResourceNames()
            .Where(name => name.StartsWith(folder, StringComparison.Ordinal)).Order(StringComparer.Ordinal).Select(ReadAll).ToList();
        return texts.Count == 0 ? null : new StringReader(string.Join('\n', texts));
    }

    private static string ReadAll(string name)
    {
        using var reader = Open(name)!;
        return reader.ReadToEnd();
    }
}
