using System.Reflection;
using System.Runtime.CompilerServices;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// The game's static numbers, flags, texts and null references as they were after its first start. They are found by reflection, so
/// that a new one can't be forgotten. Catalogues and other objects are built anew by <see cref="Boot.Start"/>.
/// </summary>
public static class StaticState
{
    private static (FieldInfo Field, object? Value)[]? firstValues;

    /// <summary>Only the first call counts. Make it after the start and before the first frame.</summary>
    public static void Remember() => firstValues ??=
    [
        .. typeof(Boot).Assembly.GetTypes()
            .Where(static type => !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(static field => field is { IsInitOnly: false, IsLiteral: false })
            .Select(static field => (Field: field, Value: field.GetValue(null)))
            .Where(static entry => entry.Value is null or ValueType or string),
    ];

    /// <summary>Does nothing before <see cref="Remember"/>.</summary>
    public static void Restore()
    {
        foreach (var (field, value) in firstValues ?? []) field.SetValue(null, value);
    }
}
