using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_2D : Component
{
    private static GUI_2D? instance;
    public static GUI_2D? Instance => instance.OrNone();

    public GUI_TopBar? guiTopBar;
    public GUI_Notification? guiNotification;

    protected override void OnCreated() => instance = this;

    public T? Get<T>() where T : GUI_Base => World.Current.Find<T>();

    public IEnumerator<Wait> ShowIE<T>(params object?[] values) where T : GUI_Base
    {
        Log.Info($"{typeof(T).Name} ({string.Join(", ", values)})");
        yield break;
    }

    public IEnumerator<Wait> CloseIE<T>() where T : GUI_Base
    {
        Get<T>()?.Node.Destroy();
        yield break;
    }

    public IEnumerator<Wait> ShowReward2D(DReward? reward, bool needRainParticle) => ShowIE<GUI_GetReward_2D>(reward);

    public IEnumerator<Wait> ShowExplore(GMExplore? gmExplore) => ShowIE<GUI_Scavenge>(gmExplore);

    public IEnumerator<Wait> CheckConnection()
    {
        yield break;
    }

    public IEnumerator<Wait> ShowReward(DReward reward) => ShowIE<GUI_GetReward_2D>(reward);

    public bool HasOnlyOnePopup() => false;
    public bool HasValideTimerGUI() => true;
    public void RefreshStartGame() { }
    public void RefreshAfterUpgradeStartGame() { }
}
