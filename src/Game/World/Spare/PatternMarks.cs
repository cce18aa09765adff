using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Authoring aid: marks the object whose children spawn together. The game does not read it.</summary>
public sealed class RoadObjectPatternGroup : Component
{
    /// <summary>In percent.</summary>
    public float probability = 100;
}

/// <summary>Authoring aid: remembers the pattern that is being edited. The game does not read it.</summary>
public sealed class RoadObject_PatternEditor : Component
{
    /// <summary>The parent of the scene's patterns.</summary>
    public Node? patternsParent;
    public RoadObjectPattern? patternToEdit;
}
