using Sorvik.Engine;

namespace Sorvik.Game;

// The back key, prices, lists, the pause and other popups depend on whether a tutorial is current, so none may stay current unseen.
public static partial class MenuTutorial
{
    /// <summary>
    /// Seconds in which the player could act but saw nothing of the tutorial: then its step is shown again, or, if that can't be, it ends.
    /// </summary>
    private const float PointAgainAfter = 0.3f, EndAfter = 2;

    /// <summary>What the last spotlight lit. Null after other steps.</summary>
    private static Node? pointedAt;

    /// <summary>The screen of that, unless it belongs to the top bar.</summary>
    private static GUI_Base? PointedOn => pointedAt?.GetAbove<GUI_Base>();

    /// <summary>True once the player has used it. If no step follows, perhaps because he lacks the money, the tutorial is over.</summary>
    private static bool isFollowed;

    private static float unseen;

    /// <summary>Called every frame. Any screen that opens closes the spotlight, whether or not it belongs to the tutorial.</summary>
    internal static void Watch(GUI_2D screens)
    {
        var spotlight = screens.Get<GUI_MenuHighlight>();
        bool isIdle = User.ActualTutorialId == eID.none && spotlight == null;
        if (isIdle || spotlight is { HasWayOn: true } or { isHided: true } || IsExplaining(screens) || IsBusy(screens))
        {
            unseen = 0;
            return;
        }
        unseen += Clock.RealDelta;
        if (unseen > PointAgainAfter && CanPointAgain(screens)) Show(User.ActualTutorialId, --ActualTutorialIdx);
        else if (unseen > EndAfter)
        {
            Log.Info($"The tutorial {User.ActualTutorialId} has nothing more to show, and ends");
            Abandon();
            screens.Close<GUI_MenuHighlight>();
        }
        else return;
        unseen = 0;
    }

    /// <summary>Called when a screen has accepted a tap. While the spotlight is on, only what it lights can be tapped.</summary>
    internal static void OnTap(GUI_2D screens) => isFollowed |= screens.Get<GUI_MenuHighlight>() != null;

    private static bool IsExplaining(GUI_2D screens) =>
        screens.Get<GUI_TutorialIngame>() != null || screens.Get<GUI_WelcomePopup>() != null;

    /// <summary>
    /// Whether the next step may be on its way. A screen without the top bar leads nowhere else and has to be answered first.
    /// </summary>
    private static bool IsBusy(GUI_2D screens) =>
        GUI_2D.isShowing || GUI_CrossFader.IsFading || screens.IsBetweenMenus || screens.GetActualGUIButNotTutorial() switch
        {
            null => false,
            { CanRunAction: false } or GUI_MainMenu { isShowEnded: false } => true,
            var front => !front.HasTopBar && front != PointedOn,
        };

    private static bool CanPointAgain(GUI_2D screens) =>
        ActualTutorialIdx > 0 && !isFollowed && pointedAt.OrNull() is { ActiveInTree: true } &&
        (PointedOn is not { } screen || screen == screens.GetActualGUIButNotTutorial());
}
