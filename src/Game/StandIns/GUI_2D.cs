using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_2D : Component
{
    private static GUI_2D? instance;
    public static GUI_2D? Instance => instance.OrNone();

    protected override void OnCreated() => instance = this;

    public IEnumerator<Wait> CheckConnection()
    {
        yield break;
    }
}
