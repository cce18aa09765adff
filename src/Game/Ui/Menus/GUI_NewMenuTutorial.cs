using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Explains a screen in three pictures, the first time it is opened on this device: the screen waits for <see cref="Check"/>. The first
/// lesson of a run opens it directly, with the kind of its page.
/// </summary>
public sealed partial class GUI_NewMenuTutorial : GUI_Base
{
    public enum eType
    {
        turret = 0,
        scavenge = 1,
        challenge = 2,
        tournament = 3,
        bounty = 4,
        forge = 5,
        chests = 6,
        ingame_howtoplay = 7,
        PvP = 8,
        garage = 9,
    }

    /// <summary>One bit for each kind that was shown. It belongs to the device, not to the profile.</summary>
    public const string ShownSetting = "NewMenuTut";

    /// <summary>Shows a page even if it was seen before, and ends when it is closed.</summary>
    public static IEnumerator<Wait> Open(eType page) => Screens.ShowIE<GUI_NewMenuTutorial>(page);

    /// <summary>The coroutine ends at once if the screen was explained before, otherwise when the player has closed the page.</summary>
    public static IEnumerator<Wait> Check(eType t)
    {
        if ((Settings.GetInt(ShownSetting) & 1 << (int)t) != 0 || GUI_2D.Instance is not { } screens) yield break;
        // Saved first, so that it is not shown again after a quit while it is open.
        Save(t);
        // Another screen's page may still be open below the caller, which would wait forever for a page that can't be closed.
        screens.CloseImmediate<GUI_NewMenuTutorial>();
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Button_01);
        yield return Wait.For(Open(t));
    }

    public static void Save(eType t) => Settings.Set(ShownSetting, Settings.GetInt(ShownSetting) | 1 << (int)t);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        OnCloseAction = OnBack;
        GuardBackKey();
        btnClose.Commits(OnClose);
        ShowPage(Value<eType>(values, 0));
        yield return Wait.For(base.Show([]));
        yield return Wait.For(UntilClosed());
    }

    /// <summary>The back key sounds like the button.</summary>
    private IEnumerator<Wait> OnBack()
    {
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Button_Close_01);
        return OnClose();
    }

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled || GUI_2D.Instance is not { } screens) yield break;
        inputEnabled = false;
        yield return Wait.For(screens.CloseIE<GUI_MenuHighlight>());
        yield return Wait.For(screens.CloseIE(this));
        if (screens.Get<GUI_TutorialIngame>() is { } lesson) yield return Wait.For(screens.Run(lesson.OnOk()));
    }
}
