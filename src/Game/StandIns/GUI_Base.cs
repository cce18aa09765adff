/*
 * Is the common base by which GUI_2D finds, shows and closes screens.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_Base : Component
{
    public static float actualZ;

    /// <summary>
    /// Ends at once; screens with their own Show wait for this one before they go on.
    /// </summary>
    public virtual IEnumerator<Wait> Show(object?[] values)
    {
        yield break;
    }
}
