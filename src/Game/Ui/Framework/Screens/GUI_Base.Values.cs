namespace Sorvik.Game;

// How a screen reads the values it was opened with. Callers use its static Open method, whose parameters make the list.
public abstract partial class GUI_Base
{
    /// <summary>A value that must be there. A missing or wrong one fails with the screen, the index and the expected type.</summary>
    protected T Value<T>(object?[] values, int index) =>
        index < values.Length && values[index] is T value ? value : throw WrongValue<T>(values, index);

    /// <summary>A value that may be left out or null.</summary>
    protected T Value<T>(object?[] values, int index, T whenAbsent) =>
        index >= values.Length || values[index] == null ? whenAbsent : Value<T>(values, index);

    private ArgumentException WrongValue<T>(object?[] values, int index)
    {
        string found = index >= values.Length ? "missing" : values[index]?.GetType().Name ?? "null";
        return new ArgumentException($"{GetType().Name}: value {index} must be {typeof(T).Name}, but is {found}");
    }
}
