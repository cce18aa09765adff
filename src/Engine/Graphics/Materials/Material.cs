using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// A shader and its parameter values. Numbers and textures have separate name spaces.
/// A value that the material does not set comes from <see cref="Global"/>, or failing that from the shader's default.
/// </summary>
public sealed class Material
{
    private record struct Number(int Id, Vector4 Value);
    private record struct Slot(int Id, Texture? Texture, Vector4 Place);

    private static readonly ValueName color = "_Color", mainTexture = "_MainTex", mainPlace = "_MainTex_ST";

    private static int made;

    /// <summary>Tells materials apart for whoever must not hold them.</summary>
    internal readonly int Serial = Interlocked.Increment(ref made);

    private Number[] numbers = [];
    private Slot[] slots = [];
    private Shader shader;
    private ulong keywords;

    public Material(Shader shader, string name = "")
    {
        this.shader = shader;
        Name = name;
    }

    public Material(string shader, string name = "") : this(Shader.Get(shader), name) { }

    /// <summary>Values for all materials that don't set them themselves.</summary>
    public static Material Global { get; } = new(Shader.None, "global");

    public string Name { get; set; }

    /// <summary>Can be replaced at any time; the material keeps its values.</summary>
    public Shader Shader
    {
        get => shader;
        set
        {
            shader = value;
            Version++;
        }
    }

    /// <summary>Incremented on every change.</summary>
    internal int Version { get; private set; }

    internal ulong Keywords => keywords;

    /// <summary>Multiplies the texture; channels may exceed 1.</summary>
    public Color Color
    {
        get => TryGet(color, out var value) ? new Color(value.X, value.Y, value.Z, value.W) : Color.White;
        set => Set(color, value);
    }

    public Texture? MainTexture
    {
        get => GetTexture(mainTexture);
        set => Set(mainTexture, value);
    }

    /// <summary>Tiling and offset of the main texture. A negative scale mirrors it.</summary>
    public Vector2 TextureScale
    {
        get => GetPlace(mainTexture).Scale;
        set => SetPlace(mainTexture, value, TextureOffset);
    }

    public Vector2 TextureOffset
    {
        get => GetPlace(mainTexture).Offset;
        set => SetPlace(mainTexture, TextureScale, value);
    }

    /// <summary>Whether the shader knows a number, colour or vector of that name.</summary>
    public bool Has(ValueName name) => shader.Finds(name, out _);

    /// <summary>Whether the shader has a texture of that name.</summary>
    public bool HasTexture(ValueName name) => shader.FindsTexture(name);

    public float GetNumber(ValueName name) => GetVector(name).X;

    public Vector4 GetVector(ValueName name) => TryGet(name, out var value) ? value : default;

    private bool TryGet(ValueName name, out Vector4 value) =>
        Finds(name, out value) || Global.Finds(name, out value) || shader.Finds(name, out value);

    public Color GetColor(ValueName name)
    {
        var value = GetVector(name);
        return new Color(value.X, value.Y, value.Z, value.W);
    }

    /// <summary>The texture that was set, or null, in which case the shader's default (usually white) is drawn.</summary>
    public Texture? GetTexture(ValueName name) =>
        FindsTexture(name, out var texture, out _) || Global.FindsTexture(name, out texture, out _) ? texture : null;

    public (Vector2 Scale, Vector2 Offset) GetPlace(ValueName name)
    {
        var place = FindsTexture(name, out _, out var found) ? found : new Vector4(1, 1, 0, 0);
        return (new Vector2(place.X, place.Y), new Vector2(place.Z, place.W));
    }

    public void Set(ValueName name, float value) => Set(name, new Vector4(value, 0, 0, 0));

    public void Set(ValueName name, Vector4 value)
    {
        foreach (ref var number in numbers.AsSpan())
        {
            if (number.Id != name.Id) continue;
            if (number.Value == value) return;
            number.Value = value;
            Version++;
            return;
        }
        numbers = [.. numbers, new Number(name.Id, value)];
        Version++;
    }

    public void Set(ValueName name, Texture? texture) => SetSlot(name, texture, null);

    public void SetPlace(ValueName name, Vector2 scale, Vector2 offset)
    {
        FindsTexture(name, out var texture, out _);
        SetSlot(name, texture, new Vector4(scale, offset.X, offset.Y));
    }

    public bool IsOn(string keyword) => (keywords & Shader.KeywordBit(keyword)) != 0;

    /// <summary>Enables or disables a shader keyword.</summary>
    public void Switch(string keyword, bool on)
    {
        ulong bit = Shader.KeywordBit(keyword);
        ulong wanted = on ? keywords | bit : keywords & ~bit;
        if (wanted == keywords) return;
        keywords = wanted;
        Version++;
    }

    /// <summary>An independent copy with the same values and name.</summary>
    public Material Copy() => new(shader, Name) { numbers = [.. numbers], slots = [.. slots], keywords = keywords };

    internal bool Finds(ValueName name, out Vector4 value)
    {
        foreach (ref readonly var number in numbers.AsSpan())
        {
            if (number.Id != name.Id) continue;
            value = number.Value;
            return true;
        }
        value = default;
        return false;
    }

    internal bool FindsTexture(ValueName name, out Texture? texture, out Vector4 place)
    {
        foreach (ref readonly var slot in slots.AsSpan())
        {
            if (slot.Id != name.Id) continue;
            (texture, place) = (slot.Texture, slot.Place);
            return true;
        }
        (texture, place) = (null, new Vector4(1, 1, 0, 0));
        return false;
    }

    /// <summary>Scale and offset of the main texture.</summary>
    internal (Vector2 Scale, Vector2 Offset) MainPlace => GetPlace(mainTexture);

    /// <summary>
    /// Whether both materials can be batched into one draw call. Colour and main texture transform may differ, since they are baked into
    /// the vertices, unless the shader reads that transform itself. Everything else must be equal.
    /// </summary>
    internal bool DrawsLike(Material other)
    {
        if (ReferenceEquals(this, other)) return true;
        if (shader != other.shader || keywords != other.keywords) return false;
        return Covers(other) && other.Covers(this);
    }

    private bool Covers(Material other)
    {
        foreach (ref readonly var number in numbers.AsSpan())
            if (number.Id != color.Id && number.Value != other.GetVector(new ValueName(number.Id))) return false;
        foreach (ref readonly var slot in slots.AsSpan())
        {
            other.FindsTexture(new ValueName(slot.Id), out var texture, out var place);
            if (texture != slot.Texture || place != slot.Place && (slot.Id != mainTexture.Id || Has(mainPlace))) return false;
        }
        return true;
    }

    private void SetSlot(ValueName name, Texture? texture, Vector4? place)
    {
        foreach (ref var slot in slots.AsSpan())
        {
            if (slot.Id != name.Id) continue;
            var wanted = new Slot(name.Id, texture, place ?? slot.Place);
            if (slot == wanted) return;
            slot = wanted;
            Version++;
            return;
        }
        slots = [.. slots, new Slot(name.Id, texture, place ?? new Vector4(1, 1, 0, 0))];
        Version++;
    }
}
