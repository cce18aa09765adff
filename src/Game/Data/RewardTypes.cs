namespace Sorvik.Game;

/// <summary>
/// The item kinds that the profile counts and a price can ask for, in ascending order, cash and gold first. Separate from the profile so
/// that prices can be built before it is loaded.
/// </summary>
public static class RewardTypes
{
    public static readonly eItemID[] All = Array.FindAll(Enum.GetValues<eItemID>(), id => id >= 0);

    /// <summary>The index of a kind in <see cref="All"/>, or -1.</summary>
    public static int IndexOf(eItemID id) => Array.IndexOf(All, id);
}
