using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Marks, in a scene in which patterns are laid out by hand, the object whose children appear together. No run reads it.</summary>
public sealed class RoadObjectPatternGroup : Component
{
    /// <summary>In percent.</summary>
    public float probability = 100;
}

/// <summary>Notes, in such a scene, what is being worked on. No run reads it.</summary>
public sealed class RoadObject_PatternEditor : Component
{
    /// <summary>What the patterns of the scene are laid out under.</summary>
    public Node? patternsParent;
    public RoadObjectPattern? patternToEdit;
}
