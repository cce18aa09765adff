using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A bar whose filling is the width of its own object. An animation may drive it through a field.</summary>
public sealed class Progressbar : Component, IStep
{
    public bool isAnimated;
    public float progress_for_animation;

    /// <summary>From 0 to 1, and beyond when the bar may leave its bed.</summary>
    public void SetProgress(float p) => Node.LocalScale = Node.LocalScale with { X = p };

    public void Step()
    {
        if (isAnimated) SetProgress(progress_for_animation);
    }
}
