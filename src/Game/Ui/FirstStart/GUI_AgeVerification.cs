/*
 * Runs the age question. Show puts the picker on row 1 and waits until the screen closes, Step
 * swaps the continue buttons while the picker moves, and OnClose stores the age, sets gore mode
 * from it and closes the screen. The picker's snapped row is the one source of the age; no copy is
 * held here.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Asks once for the player's age, which decides whether the game begins with gore.</summary>
public sealed partial class GUI_AgeVerification : GUI_Base
{
    /// <summary>
    /// An age is its row plus 11, so the 89 rows cover 11 to 99.
    /// </summary>
    private const int AgeOfFirstRow = 11, Rows = 89;

    /// <summary>The coroutine ends when the player has confirmed an age.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_AgeVerification>();

    private int Row => scrollList.GetSnappedObjectIndex();

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_continue.Tapped(OnClose);
        // OnClose calls Click itself, so the button needs no sound of its own.
        btn_continue.Sound = null;
        btn_continue_disabled.IsEnabled = false;
        btn_policy.Tapped(static () => Links.Open(PlatformData.PrivacyPolicy));
        btn_tos.Tapped(static () => Links.Open(PlatformData.TermsOfService));
        btn_younger.Tapped(() => scrollList.SlideToSnapPoint(Row - 1));
        btn_older.Tapped(() => scrollList.SlideToSnapPoint(Row + 1));
        (btn_younger.Shortcut, btn_older.Shortcut) = (Key.Up, Key.Down);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        scrollList.SetSnapedObjectIndex(1);
        // Brings the container into line with the snapped index at once: row 1 lies one RowHeight
        // down, so the container moves up by as much.
        scrollList.container!.LocalPosition = scrollList.container.LocalPosition with { Y = RowHeight };
        yield return Wait.For(base.Show([]));
        yield return Wait.For(UntilClosed());
    }

    public override void Step()
    {
        base.Step();
        // The panel slides in from the top, so the snap centre is taken anew from wherever the
        // list is now.
        scrollList.snapCenter = scrollList.Node.Position.Y;
        btn_continue.Node.SetActive(Row != 0);
        btn_continue_disabled.Node.SetActive(Row == 0);
    }

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        // Keeps a second press during the fade from storing and closing again.
        inputEnabled = false;
        Click();
        User.Age = Row + AgeOfFirstRow;
        // The limit is inclusive: a player of exactly that age starts with gore.
        User.IsGoreModeEnabled = User.Age >= GameDatas.USER_GORE_MODE_AGE;
        User.SaveData();
        PluginManager.analytics?.TrackEvent(eEvent.ChooseAge, new() { ["Age"] = User.Age }, false);
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE(this));
    }
}
