namespace Sorvik.Engine;

/// <summary>Materials that data asks for by name, such as the sky of a stage. Each is made once and then shared.</summary>
public static class NamedMaterials
{
    private static readonly Dictionary<string, Lazy<Material>> known = [];

    public static void Register(string name, Func<Material> make) => known[name] = new Lazy<Material>(make);

    /// <summary>Null for an unknown name.</summary>
    public static Material? Find(string name) => known.GetValueOrDefault(name)?.Value;
}
