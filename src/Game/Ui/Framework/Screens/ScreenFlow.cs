global using static Sorvik.Game.ScreenFlow;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Shorthands for screen coroutines, imported into the whole game by a global using.</summary>
public static class ScreenFlow
{
    /// <summary>The screen manager. Code that also runs in a scene without one asks <see cref="GUI_2D.Instance"/> instead.</summary>
    public static GUI_2D Screens => GUI_2D.Instance ?? throw new InvalidOperationException("This scene has no screen manager");

    /// <summary>Runs a routine on the screen manager, where it outlives any screen, and waits for its end.</summary>
    public static Wait Await(IEnumerator<Wait> steps) => Wait.For(Screens.Run(steps));

    /// <summary>Starts a routine on the screen manager and does not wait.</summary>
    public static void Launch(IEnumerator<Wait> steps) => Screens.Run(steps);

    /// <summary>Plays a sound of the interface; by default the click of a button.</summary>
    public static void Click(SoundManager.eSoundClip2D sound = SoundManager.eSoundClip2D.GUI_Button_01) =>
        SoundManager.Instance?.Play2D(sound);
}
