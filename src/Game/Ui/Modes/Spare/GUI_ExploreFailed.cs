/*
 * Tells the player of a failed expedition with a fixed text and a greyed picture, and stays until
 * it is closed.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>An expedition came back with nothing.</summary>
public sealed class GUI_ExploreFailed : ExploreResult
{
    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(GMExplore place, int videoBonus) => Screens.ShowIE<GUI_ExploreFailed>(place, videoBonus);

    protected override void Layout(Area screen)
    {
        Page(screen, 460, "EXPEDITION_failure", PlateColor.Steel).Text("EXPEDITION_failure_text", TextRole.Message);
        // Has to follow Page, which creates the picture.
        buildingIcon.Grey = 0.75f;
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        // The indexes follow the order in which Open passes its arguments.
        ShowPlace(Value<GMExplore>(values, 0), Value<int>(values, 1));
        yield return Wait.For(base.Show([]));
        yield return Wait.For(UntilClosed());
    }
}
