using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A stop on the route of a <see cref="Character3D"/>, with what the character does there.</summary>
public sealed class WayPoint : Component
{
    /// <summary>One of these clips is played on arrival. When empty, the character's own idle clips are used.</summary>
    public string[] overrideAnims = [];

    /// <summary>On arrival the character takes this node's rotation.</summary>
    public bool overrideRotation;

    /// <summary>Seconds to stay on a mission route; negative means a random time.</summary>
    public int waitingTime = -1;
}
