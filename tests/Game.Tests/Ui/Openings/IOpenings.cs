namespace Sorvik.Game.Tests;

/// <summary>The values with which <see cref="EveryScreen"/> opens the screens of one subject. It finds all such classes itself.</summary>
internal interface IOpenings
{
    /// <summary>By the screen's name. A function may also prepare the state that its screen needs.</summary>
    Dictionary<string, Func<object?[]>> Values { get; }
}
