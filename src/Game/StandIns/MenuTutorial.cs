/*
 * Complete records a tutorial through User.CompleteTutorial, whatever checkAfterComplete says;
 * Show and CheckTutorialsAfterLevelUp return at once.
 */
namespace Sorvik.Game;

public static partial class MenuTutorial
{
    public static int ActualTutorialIdx;

    public static void Show(eID id, int idx) { }
    public static void Complete(eID id, bool checkAfterComplete) => User.CompleteTutorial(id);
    public static void CheckTutorialsAfterLevelUp() { }
}
