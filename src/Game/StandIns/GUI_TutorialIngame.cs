/*
 * Lets the confirmation of a tutorial step end at once.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_TutorialIngame : GUI_Base
{
    public IEnumerator<Wait> OnOk()
    {
        yield break;
    }
}
