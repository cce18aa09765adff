namespace Sorvik.Engine;

/// <summary>
/// The name of a material's value. A text converts by itself; code that sets a value in every frame keeps the name
/// in a static field, so that it is looked up once.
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
