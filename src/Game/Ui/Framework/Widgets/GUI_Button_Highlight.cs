using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Makes a button glow while its screen is in front; the screen keeps it in its list.</summary>
public sealed class GUI_Button_Highlight : Component
{
    public bool IsPlayable = true;

    private Glow? ps_highlight => Node.Get<Glow>();

    public void Play()
    {
        if (IsPlayable && ps_highlight is { IsPlaying: false }) ps_highlight.Play();
    }

    public void Stop()
    {
        if (ps_highlight is { IsPlaying: true }) ps_highlight.Stop();
    }
}
