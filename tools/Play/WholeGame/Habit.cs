namespace Sorvik.Play.WholeGame;

/// <summary>What a <see cref="Gamer"/> does otherwise than most players.</summary>
internal enum Habit
{
    None,

    /// <summary>Never pays to skip a mission, however long it takes.</summary>
    Stubborn,

    /// <summary>Buys nothing, also no upgrades, until a stage needs it or was lost several times.</summary>
    Thrifty,

    /// <summary>Pays to skip whatever missions are open after one run, and saves his gold for that.</summary>
    Hasty,
}
