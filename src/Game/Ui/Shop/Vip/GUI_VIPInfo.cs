/*
 * Fills the VIP screen and handles its taps. Show calls RefreshVIP before the base class shows the
 * screen, then waits until it is closed. RefreshVIP reads the player's level and points, sets
 * gained, has the layout made and fills it in; a tap on a level button leads to ShowBenefits,
 * which opens the panel that HideBenefits slides out again. In both refreshing methods the fields
 * that the layout reads are set before MakeLayout.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The player's VIP level, how far it is to the next one, and what each level brings.</summary>
public sealed partial class GUI_VIPInfo : GUI_Base
{
    /// <summary>The coroutine ends when the screen is closed.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_VIPInfo>();

    protected override void Wire()
    {
        OnCloseAction = OnBack;
        btnCloseBenefits.Tapped(HideBenefits);
        btnCloseBenefits.Sound = SoundManager.eSoundClip2D.GUI_Button_Close_01;
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        RefreshVIP();
        yield return Wait.For(base.Show([]));
        yield return Wait.For(UntilClosed());
    }

    /// <summary>Before the first login there is no table: then it shows level 1 and no others.</summary>
    public void RefreshVIP()
    {
        int level = VIPSystem.Instance.Level;
        // Null at the highest level; the fallbacks below all depend on that.
        var next = VIPSystem.GetVIPLevelInfo(level + 1);
        // Must precede MakeLayout, which sizes the tiles by the number of gains.
        gained = [.. next?.Gains ?? VIPSystem.GetVIPLevelInfo(level)?.Benefits ?? []];
        MakeLayout();
        float from = VIPSystem.GetVIPLevelInfo(level)?.pointRequirement ?? 0, to = next?.pointRequirement ?? from;
        lblVipLevel.SetText(level.ToString());
        lblVipPrevLevel.SetText(NameOf(level));
        lblVipPrevPoint.SetText(Points(from));
        lblVipNextLevel.SetText(NameOf(next?.level ?? level));
        lblVipNextPoint.SetText(Points(to));
        lblVipActualPoint.SetText(Points(User.VIPPoints));
        lblVipPrevLevel.Node.SetActive(next != null);
        lblVipPrevPoint.Node.SetActive(next != null);
        // With from = 100, to = 300 and 150 points the share is 50 / 200 = 0.25. At the highest
        // level to equals from, so the bar is full and nothing is divided by zero.
        progress = to > from ? Math.Clamp((User.VIPPoints - from) / (to - from), 0, 1) : 1;
        ShowProgress();
        goBenefits.SetActive(false);
        lblGains.SetText(Localization.Localize(next != null ? "VIP_next" : "VIP_benefits"));
        gains.Show(gained, static (tile, benefit) => tile.Refresh(benefit));
        lblHowTo.SetText(Localization.Localize("VIP_how", VIPSystem.VIP_POINTS_PER_GOLD, VIPSystem.VIP_POINTS_REWARDED_VIDEO));

        // Counts up from level 1 and stops at the first number without an entry, so level numbers
        // must have no gaps: a missing one would hide all that follow.
        var levels = Enumerable.Range(1, int.MaxValue - 1).Select(VIPSystem.GetVIPLevelInfo).TakeWhile(static row => row != null);
        vipButtons.Show(levels, (button, row) =>
        {
            button.Refresh(row!, level);
            button.card.Touch.Tapped(() => ShowBenefits(row!.level));
        });

        static string Points(float points) => $"({Util.FormatCash((int)points)})";
    }

    internal static string NameOf(int level) => Localization.Localize("VIP_level", level);

    public void ShowBenefits(int lvl)
    {
        if (VIPSystem.GetVIPLevelInfo(lvl) is not { } row) return;
        // Set before MakeLayout because the panel's height comes from this level's number of
        // benefits.
        explained = row;
        MakeLayout();
        lblbenefitsTitle.SetText(NameOf(lvl));
        BenefitRow.Show(benefits, row);
        Launch(Screens.ShowPopupAnim(goBenefits, goBenefitsAnim, goBenefitsBgr));
    }

    /// <summary>The button waits for this coroutine, so that no level can be opened while the panel is sliding out.</summary>
    public IEnumerator<Wait> HideBenefits() => Screens.HidePopupAnim(goBenefits, goBenefitsAnim, goBenefitsBgr);

    public IEnumerator<Wait> OnBack()
    {
        if (!inputEnabled) yield break;
        // A second call during the fade finds the flag cleared and ends at once, so the screen is
        // not closed twice.
        inputEnabled = false;
        Click(SoundManager.eSoundClip2D.GUI_Button_Close_01);
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE(this));
        // Opens the main menu if no other screen is left after closing, so the player does not end
        // up with an empty view.
        if (Screens.GetGUICount() == 0) yield return Await(GUI_MainMenu.Open());
    }
}
