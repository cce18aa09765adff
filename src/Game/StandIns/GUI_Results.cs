using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Goes on to the next stage after a moment, or at once with Enter.</summary>
public class GUI_Results : GUI_Base
{
    public Result? result;

    protected override void Layout(Area screen) => isHideBackgroundGUI = false;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        result = (Result)values[0]!;
        yield return Wait.For(base.Show(values));
        Run(GoOn());
    }

    private static IEnumerator<Wait> GoOn()
    {
        for (double end = Clock.RealTime + 3; Clock.RealTime < end && !Input.WentDown(Key.Enter);) yield return Wait.Frame;
        CGame.DestroyGamelogic();
        CGame.SetLevel(CGame.eLevel.Garage);
    }
}
