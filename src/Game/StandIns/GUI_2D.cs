/*
 * Opens and closes the game's screens by type. ShowIE turns the type's name into a template
 * lookup, creates the screen under this node and waits for its Show; Get and the closing methods
 * search the world for a screen that already exists. RegisterPlainScreens has to run before those
 * screens can be shown, and OnCreated makes this object the shared Instance. The ways to the hub
 * and to the start screen skip menus and drive CGame directly.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_2D : Component
{
    private static GUI_2D? instance;
    public static GUI_2D? Instance => instance.OrNone();

    public GUI_TopBar? guiTopBar;
    public GUI_Notification? guiNotification;

    protected override void OnCreated() => instance = this;

    /// <summary>Makes the templates of the screens that a run can't do without.</summary>
    public static void RegisterPlainScreens()
    {
        // Each name must equal the type's name, because ShowIE looks templates up by
        // typeof(T).Name. GUI_HUD is no GUI_Base, so it can't be opened with ShowIE, and CloseAll
        // passes it by.
        Templates.Register("GUI_HUD", static node => node.Add<GUI_HUD>());
        Templates.Register(nameof(GUI_Pause), static node => node.Add<GUI_Pause>());
        Templates.Register(nameof(GUI_Revive), static node => node.Add<GUI_Revive>());
        Templates.Register(nameof(GUI_Results), static node => node.Add<GUI_Results>());
        Templates.Register(nameof(GUI_Loading_PVP), static node => node.Add<GUI_Loading_PVP>());
    }

    /// <summary>
    /// Searches the whole world, not just this node, and gives null when no such screen is open.
    /// </summary>
    public T? Get<T>() where T : GUI_Base => World.Current.Find<T>();

    /// <summary>Shows a screen that has a template; any other ends like one that was closed at once.</summary>
    public IEnumerator<Wait> ShowIE<T>(params object?[] values) where T : GUI_Base
    {
        Log.Info($"{typeof(T).Name} ({string.Join(", ", values)})");
        // Waits for Show, not for closing: GUI_Revive's Show ends while its screen stays open and
        // counts down.
        if (Templates.Create(typeof(T).Name, Node)?.Get<T>() is { } screen) yield return Wait.For(screen.Show(values));
    }

    /// <summary>
    /// Being an iterator, it closes nothing until it is run; CloseImmediate acts on the call
    /// itself.
    /// </summary>
    public IEnumerator<Wait> CloseIE<T>() where T : GUI_Base
    {
        Get<T>()?.Node.Destroy();
        yield break;
    }

    public void CloseImmediate<T>() where T : GUI_Base => Get<T>()?.Node.DestroyNow();

    public IEnumerator<Wait> CloseAll()
    {
        // Works on whatever screens exist when the iterator is first advanced, not when CloseAll
        // is called.
        foreach (var screen in World.Current.FindAll<GUI_Base>()) screen.Node.Destroy();
        yield break;
    }

    /// <summary>There are no menus yet: the way to the hub leads straight to the player's next story stage.</summary>
    public IEnumerator<Wait> OnMap()
    {
        // Lets a frame pass before the level changes, so the caller's current step can finish.
        yield return Wait.Frame;
        var stage = User.GetMaxLevel();
        (CGame.ActualTier, CGame.ActualLevelId) = (stage.tier, stage.levelID);
        // The tier and level id are set first, so that they are in place when the level switches.
        CGame.SetLevel(CGame.eLevel.Mission);
    }

    /// <summary>There are no start screens yet: the run starts.</summary>
    public IEnumerator<Wait> ShowStartGame(eTier tier, int levelId)
    {
        // The mission runs on the root, so this ends without waiting for it; without a CGame
        // nothing starts.
        if (CGame.Instance is { } root) root.Run(root.StartMission());
        yield break;
    }

    public IEnumerator<Wait> CloseStartGame()
    {
        yield break;
    }

    /// <summary>
    /// A null reward still reaches Show as one null value in the array. GUI_GetReward_2D is not
    /// among the plain screens, so this ends at once unless other code registers a template.
    /// </summary>
    public IEnumerator<Wait> ShowReward2D(DReward? reward, bool needRainParticle) => ShowIE<GUI_GetReward_2D>(reward);

    public IEnumerator<Wait> ShowExplore(GMExplore? gmExplore) => ShowIE<GUI_Scavenge>(gmExplore);

    public IEnumerator<Wait> ShowStore(GUI_Store.eOpenType tab, List<eItemID>? filter) => ShowIE<GUI_Store>(tab, filter);

    public IEnumerator<Wait> OnGarage() => ShowIE<GUI_Garage>();
    public IEnumerator<Wait> OnWeapons() => ShowIE<GUI_Weapons>();

    /// <summary>
    /// Reports that no check is needed, which matches CheckConnection ending at once.
    /// </summary>
    public bool NeedToCheckConnection() => false;

    public IEnumerator<Wait> CheckConnection()
    {
        yield break;
    }

    public IEnumerator<Wait> ShowReward(DReward reward) => ShowIE<GUI_GetReward_2D>(reward);

    public bool HasOnlyOnePopup() => false;
    public bool HasValideTimerGUI() => true;
    public void RefreshStartGame() { }
    public void RefreshAfterUpgradeStartGame() { }
    public void RefreshTopBarEnegy() { }
    public void ShowTopBar(Node? parent, bool force) { }
    public void HideTopBar() { }
    public void HideBackgrounds(bool isForce) { }
    public void ShowMap(bool fullMap) { }
    public void HideMap() { }
}
