using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;

namespace Sorvik.Engine;

/// <summary>A shader file's text and parsed declarations. Parsing needs no OpenGL, so materials also work without a window.</summary>
internal sealed partial class ShaderSource
{
    private const string Folder = "Shaders/";

    public static readonly ShaderSource Empty = new("");

    private ShaderSource(string text)
    {
        var code = new StringBuilder();
        foreach (string line in text.Split('\n'))
        {
            // Splitting at '\r' too keeps files with Windows line ends working; the last word
            // would be "write\r" otherwise.
            string[] words = line.Split((char[])[' ', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (words is not ["#pragma", ..])
            {
                code.Append(line).Append('\n');
                continue;
            }
            // An empty line in its place keeps the line numbers of error messages.
            code.Append('\n');
            switch (words)
            {
                // The word must match the enum's spelling, including capitals, or Parse throws.
                case [_, "queue", var queue]: Queue = Enum.Parse<Queue>(queue); break;
                case [_, "blend", var blend]: Blend = Enum.Parse<Blend>(blend); break;
                // "off" gives no test and no writing, "write" gives both, and another word tests
                // without writing.
                case [_, "depth", var depth]: (DepthTest, DepthWrite) = (depth != "off", depth == "write"); break;
                case [_, "sides", var sides]: BothSides = sides == "both"; break;
                case [_, "keywords", .. var keywords]: Keywords = keywords; break;
                default: throw new InvalidDataException($"A shader has the unknown line '{line.Trim()}'");
            }
        }
        Code = code.ToString();
        // No preprocessor has run yet, so uniforms inside #if branches are found as well, and one
        // set of defaults serves all variants.
        foreach (Match match in Uniform().Matches(Code))
        {
            ValueName name = match.Groups["name"].Value;
            // A sampler can't have a value in GLSL, so the comment behind its declaration names
            // the default; arrays ignore it.
            if (match.Groups["type"].Value.StartsWith("sampler"))
                Textures[name.Id] = match.Groups["type"].Value == "sampler2DArray"
                    ? Texture.WhiteStack
                    : DefaultTexture(match.Groups["note"].Value);
            else Numbers[name.Id] = DefaultNumber(match.Groups["value"].Value);
        }
    }

    public string Code { get; }
    public Queue Queue { get; } = Queue.Solid;
    public Blend Blend { get; } = Blend.Off;
    public bool DepthTest { get; } = true;
    public bool DepthWrite { get; } = true;
    public bool BothSides { get; }
    public string[] Keywords { get; } = [];
    public Dictionary<int, Vector4> Numbers { get; } = [];
    public Dictionary<int, Texture> Textures { get; } = [];

    public static ShaderSource? Find(string name) => Read(name) is { } text ? new ShaderSource(text) : null;

    /// <summary>
    /// Dynamic assemblies are left out because they can't list resources. "Shaders/Sky.glsl"
    /// becomes "Sky", and a name that both a game and the engine have is listed once.
    /// </summary>
    public static IEnumerable<string> Names => AppDomain.CurrentDomain.GetAssemblies().Where(static assembly => !assembly.IsDynamic)
        .SelectMany(static assembly => assembly.GetManifestResourceNames())
        .Where(static name => name.StartsWith(Folder, StringComparison.Ordinal) && !name.Contains("/include/"))
        .Select(static name => Path.GetFileNameWithoutExtension(name[Folder.Length..])).Distinct();

    /// <summary>Looks through the resources of all our projects; the engine's own come last, so that a game may replace them.</summary>
    private static string? Read(string name)
    {
        var own = typeof(ShaderSource).Assembly;
        // Only assemblies loaded by now are searched, and the first that has the file wins.
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly != own && !assembly.IsDynamic && Read(assembly, name) is { } text) return text;
        return Read(own, name);
    }

    private static string? Read(Assembly assembly, string name)
    {
        using var stream = assembly.GetManifestResourceStream(Folder + name + ".glsl");
        if (stream == null) return null;
        using var reader = new StreamReader(stream);
        // Includes go through the search of all assemblies, so a game can replace an included file
        // too, and nested includes are expanded on the way.
        return Include().Replace(reader.ReadToEnd(), match => Read(match.Groups[1].Value)
            ?? throw new InvalidDataException($"Shader '{name}' includes the unknown '{match.Groups[1].Value}'"));
    }

    private static Texture DefaultTexture(string note) => note switch
    {
        "black" => Texture.Black,
        "clear" => Texture.Clear,
        "dot" => Texture.Dot,
        _ => Texture.White,
    };

    /// <summary>
    /// Without a value the text is empty and gives zero. "0.5" gives (0.5, 0, 0, 0), "vec4(1)"
    /// gives (1, 1, 1, 1) and "vec2(1, 2)" gives (1, 2, 0, 0).
    /// </summary>
    private static Vector4 DefaultNumber(string value)
    {
        // Skip the type name, or the 4 of "vec4(1)" would be read as a value.
        string values = value[(value.IndexOf('(') + 1)..];
        float[] numbers = [.. Number().Matches(values).Select(match => float.Parse(match.Value, CultureInfo.InvariantCulture))];
        return numbers switch
        {
            [] => default,
            // A single number fills all components of a vector.
            [var all] when value.Contains('(') => new Vector4(all),
            [var x] => new Vector4(x, 0, 0, 0),
            [var x, var y] => new Vector4(x, y, 0, 0),
            [var x, var y, var z] => new Vector4(x, y, z, 0),
            [var x, var y, var z, var w, ..] => new Vector4(x, y, z, w),
        };
    }

    [GeneratedRegex("""^#include "([^"]+)"\r?$""", RegexOptions.Multiline)]
    private static partial Regex Include();

    /// <summary>
    /// Only a declaration at the start of a line, with single spaces and a name beginning with an
    /// underscore, gets a default. "uniform sampler2D _Mask; // black" yields the note "black".
    /// </summary>
    [GeneratedRegex(@"^uniform (?<type>\w+) (?<name>_\w+)(?: = (?<value>[^;]+))?;(?: // (?<note>\w+))?", RegexOptions.Multiline)]
    private static partial Regex Uniform();

    /// <summary>
    /// Reads plain decimals such as "-1", "0.5" or ".5".
    /// </summary>
    [GeneratedRegex(@"-?\d*\.?\d+")]
    private static partial Regex Number();
}
