using System.Numerics;

namespace Sorvik.Engine;

/// <summary>The drawing order. Solid objects are drawn from near to far, so that hidden pixels cost nothing.</summary>
public enum Queue { Ground, Solid, Decal, Shadow, FadingShadow, Sky, Transparent }

/// <summary>How a pixel is blended with the target.</summary>
public enum Blend
{
    Off,
    Alpha,
    /// <summary>Colour already multiplied by opacity: with opacity 0 it only adds light.</summary>
    Premultiplied,
    Add,
    /// <summary>
    /// Like <see cref="Premultiplied"/>, but with the coverage in a second output colour, so that the first one's alpha can hold glow.
    /// </summary>
    Sprite,
    /// <summary>Twice the product: middle grey changes nothing, one picture both darkens and brightens.</summary>
    Multiply,
}

/// <summary>
/// How things are drawn: one file <c>Shaders/NAME.glsl</c> in any of our projects. The file says everything: code of both stages,
/// values with their defaults, and in <c>#pragma</c> lines its queue, blending, depth use and keywords (see Shaders/README.md).
/// </summary>
public sealed partial class Shader
{
    private static readonly Dictionary<string, Shader> known = [];
    private static readonly List<string> keywordNames = [];
    private static readonly Lock guard = new();

    private readonly ShaderSource source;

    private Shader(string name, ShaderSource source) => (Name, this.source) = (name, source);

    /// <summary>True if the output depends only on vertices and material, not on light or time.</summary>
    internal bool IsFlat => Name is "Interface" or "Picture";

    /// <summary>A shader that draws nothing.</summary>
    public static Shader None { get; } = new("", ShaderSource.Empty);

    public string Name { get; }
    public Queue Queue => source.Queue;
    public Blend Blend => source.Blend;

    /// <summary>The shader of that name. Throws for an unknown name, which is a programming error.</summary>
    public static Shader Get(string name) => Find(name) ?? throw new ArgumentException($"There is no shader '{name}'");

    public static Shader? Find(string name)
    {
        lock (guard)
        {
            if (known.TryGetValue(name, out var shader)) return shader;
            return ShaderSource.Find(name) is { } source ? known[name] = new Shader(name, source) : null;
        }
    }

    /// <summary>The code of both stages for every set of the shader's keywords, as the driver's compiler gets it.</summary>
    public IEnumerable<(string Keywords, string Vertex, string Fragment)> Variants()
    {
        for (int set = 0; set < 1 << source.Keywords.Length; set++)
        {
            string[] keywords = [.. source.Keywords.Where((_, index) => (set & 1 << index) != 0)];
            var (vertex, fragment) = ShaderProgram.Texts(source.Code, keywords);
            yield return (string.Join('-', keywords), vertex, fragment);
        }
    }

    /// <summary>The names of all shaders in our projects.</summary>
    public static IEnumerable<string> Names => ShaderSource.Names;

    internal bool Finds(ValueName name, out Vector4 value) => source.Numbers.TryGetValue(name.Id, out value);
    internal bool FindsTexture(ValueName name) => source.Textures.ContainsKey(name.Id);

    /// <summary>Each keyword is one bit, so that a set of keywords is compared as one number.</summary>
    internal static ulong KeywordBit(string keyword)
    {
        lock (guard)
        {
            int index = keywordNames.IndexOf(keyword);
            if (index < 0)
            {
                index = keywordNames.Count;
                if (index == 64) throw new InvalidOperationException("There are 64 shader keywords already");
                keywordNames.Add(keyword);
            }
            return 1ul << index;
        }
    }
}
