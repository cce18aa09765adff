using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The crowd of a duel. The versus screen starts it, the results fade it out, and the arena screen stops it.</summary>
public static class ArenaSound
{
    public const string Name = "AMB_Arena";

    /// <summary>Null in a scene without an arena.</summary>
    public static AudioSource? Source => World.Current.Find(Name)?.Get<AudioSource>();
}
