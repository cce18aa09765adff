using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>While its node is active, a click or Enter speeds up what is shown, but skips nothing.</summary>
public sealed class FastForward : Component, IStep
{
    private const float Factor = 5;

    public void Step()
    {
        if (Input.WentDown(Key.Enter) || Input.ButtonWentDown(0)) Clock.Slow(nameof(FastForward), Factor);
    }

    protected override void OnDisabled() => Clock.Release(nameof(FastForward));
}
