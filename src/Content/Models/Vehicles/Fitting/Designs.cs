using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The parts of one car: for each place those that can be bought, from the plainest to the best, in the order of their numbers.
/// </summary>
internal sealed record Designs
{
    /// <summary>What a new car wears until something else takes its place.</summary>
    public IReadOnlyList<(ePartType Part, Action<Fitter> Build)> Stock { get; init; } = [];

    public required IReadOnlyList<Action<Fitter>> FrontBumpers { get; init; }
    public required IReadOnlyList<Action<Fitter>> BackBumpers { get; init; }
    public required IReadOnlyList<Action<Fitter>> Roofs { get; init; }
    public required IReadOnlyList<Action<Fitter>> Sides { get; init; }
    public required IReadOnlyList<Action<Fitter>> Windows { get; init; }
}
