using System.Reflection;

namespace Sorvik.Content;

/// <summary>The text files that are built into this assembly.</summary>
internal static class Resources
{
    public static TextReader? Open(string name) =>
        Assembly.GetExecutingAssembly().GetManifestResourceStream(name) is { } stream ? new StreamReader(stream) : null;
}
