using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Covers everything with a hint while the next scene is loaded. Nothing closes it: it goes with its scene.</summary>
public sealed partial class GUI_Loading : GUI_Base
{
    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Loading>();

    internal override bool IsForRuns => true;

    internal override bool HasStartedRun => true;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        // Any opening value switches the hint off.
        lbl_hint.SetText(values.Length == 0 ? HintDatas.GetRandomHint() : "");
        car.Show(CGame.Instance?.storage?.GetVehicleSprite(User.SelectedVehicle, isNotAvailable: false));
        GUI_2D.Instance?.MoveTopBarToBack();
        yield return Wait.For(base.Show([]));
        // This frame is the last one before the scene changes.
        GUI_CrossFader.Clear();
    }
}
