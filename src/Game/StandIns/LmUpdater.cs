using Sorvik.Engine;

namespace Sorvik.Game;

public class LmUpdater : Component
{
    public void SetNullLM() { }
    public void SetLM(bool force) { }
}
