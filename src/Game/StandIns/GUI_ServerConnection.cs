/*
 * Lets a connection check end at once without reporting a result.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_ServerConnection : GUI_Base
{
    public IEnumerator<Wait> CheckConnection()
    {
        yield break;
    }
}
