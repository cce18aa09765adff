/*
 * Component with a list of Drawables that other code fills; SetNullLM and SetLM leave it
 * untouched.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class LmUpdater : Component
{
    public readonly List<Drawable> mRenderers = [];

    public void SetNullLM() { }
    public void SetLM(bool force) { }
}
