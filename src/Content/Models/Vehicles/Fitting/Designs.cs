using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The parts that can be bought for one car, for each mounting place from the plainest to the best, in the order of their numbers.
/// </summary>
internal sealed record Designs
{
    /// <summary>The stock parts, which a new car has until they are replaced.</summary>
    public IReadOnlyList<(ePartType Part, Action<Fitter> Build)> Stock { get; init; } = [];

    public required IReadOnlyList<Action<Fitter>> FrontBumpers { get; init; }
    public required IReadOnlyList<Action<Fitter>> BackBumpers { get; init; }
    public required IReadOnlyList<Action<Fitter>> Roofs { get; init; }
    public required IReadOnlyList<Action<Fitter>> Sides { get; init; }
    public required IReadOnlyList<Action<Fitter>> Windows { get; init; }
}
