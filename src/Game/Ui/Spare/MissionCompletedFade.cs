using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>For a label or picture: makes it half transparent once its mission is over.</summary>
public sealed class MissionCompletedFade : Component
{
    private Color original;

    private Color faded => original with { A = original.A / 2 };

    protected override void OnCreated() => original = Node.Get<Quad>()?.Color ?? Node.Get<Label>()?.Color ?? Color.White;

    public void SetFade(bool b)
    {
        var color = b ? faded : original;
        if (Node.Get<Label>() is { } text) text.Color = color;
        if (Node.Get<Quad>() is { } picture) picture.Color = color;
    }
}
