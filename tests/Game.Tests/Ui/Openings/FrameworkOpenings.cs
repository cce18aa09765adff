/*
 * Supplies the values for highlights and general popups. They are built when a function is called,
 * because the highlight needs GUI_2D.Instance and its top bar to exist by then.
 */
using System.Numerics;

namespace Sorvik.Game.Tests;

internal sealed class FrameworkOpenings : IOpenings
{
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_MenuHighlight)] = () =>
            ["Tap here. It pays better than it looks.", new[] { GUI_2D.Instance!.guiTopBar!.btnGarage }, 0, new Vector3(0, -160, 0)],
        [nameof(GUI_NewMenuTutorial)] = () => [GUI_NewMenuTutorial.eType.ingame_howtoplay],
        [nameof(GUI_InfoPopup)] = () => ["Sorry", Localization.Localize("POPUP_no_internet")],
        ["GUI_GalleryPopup"] = () => ["The screen below is dimmed and takes no taps."],
    };
}
