namespace Sorvik.Game;

/// <summary>
/// The item kinds that the profile counts and a price can ask for, by ascending number; cash and gold come first. It stands apart
/// from the profile so that prices can be made before a profile exists.
/// </summary>
public static class RewardTypes
{
    public static readonly eItemID[] All = Array.FindAll(Enum.GetValues<eItemID>(), id => id >= 0);

    /// <summary>The place of a kind in <see cref="All"/>, -1 for what nobody can count.</summary>
    public static int IndexOf(eItemID id) => Array.IndexOf(All, id);
}
