namespace Sorvik.Engine;

/// <summary>
/// The interned name of a material value.
/// Strings convert implicitly; code that sets a value every frame keeps the name in a static field to avoid the lookup.
/// </summary>
public readonly record struct ValueName(int Id)
{
    private static readonly Lock guard = new();
    private static readonly Dictionary<string, int> ids = [];
    private static readonly List<string> names = [];

    public static implicit operator ValueName(string name)
    {
        lock (guard)
        {
            if (ids.TryGetValue(name, out int id)) return new ValueName(id);
            names.Add(name);
            return new ValueName(ids[name] = names.Count - 1);
        }
    }

    public override string ToString()
    {
        lock (guard) return names[Id];
    }
}
