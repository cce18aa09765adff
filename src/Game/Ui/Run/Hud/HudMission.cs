/*
 * Builds one mission row as three overlapping panels, of which one is visible at a time: progress,
 * done or failed. Place creates the nodes that the other methods use, so it has to run first. Show
 * then fills in a mission, and the HUD's half-second refresh switches the panels through
 * ShowProgress or ShowEnd. The row stores no state besides which panel is active.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One row of the HUD's mission list: the progress, or a done or failed mark.</summary>
internal sealed class HudMission
{
    private Node row = null!, goInProgress = null!, goMissionCompleted = null!, goMissionFailed = null!, bed = null!;
    private Label txt_missionTitle = null!, txt_missionValue = null!, txt_completedTitle = null!, txt_failedTitle = null!;
    private Gauge progressBar = null!;
    private VQSprite vqKind = null!;

    public void Place(Area strip)
    {
        strip = strip.AsNode("mission");
        row = strip.Node;
        strip.Plate(static (width, height) => new StripPlate(width, height));
        strip.CutLeft(strip.Height, 2).Inset(4).Icon(out vqKind);
        strip = strip.Inset(0, 3);
        strip.CutRight(8, 0);

        txt_completedTitle = PlaceEnd(strip.AsNode(out goMissionCompleted), VQSpriteData.eVQSprite.icon_check,
            "HUD_mission_done", TextStyles.DisplayGreen);
        var failed = strip.AsNode(out goMissionFailed);
        Clips.WhenShown(goMissionFailed, "stamp", Clips.Stamp);
        txt_failedTitle = PlaceEnd(failed.Body(), VQSpriteData.eVQSprite.choose_no,
            "HUD_mission_failed", TextStyles.DisplayRed);

        var open = strip.AsNode(out goInProgress);
        // Title and figure have a line each: side by side, a long figure would shrink until nobody can read it.
        var figures = open.CutBottom(24, 0);
        // The title takes what is left of the panel after the 24 units cut for the figure's line.
        open.Text(out txt_missionTitle, TextRole.Small, TextAlign.Left);
        var bar = figures.Inset(0, 7).CutRight(figures.Width * 0.5f).AsNode(out bed);
        bar.Color(Color.Rgb(0x0D0A0C).WithAlpha(0.8f), "bed");
        bar.Inset(1, 1).Line(out progressBar, Color.Rgb(0xFFC31F));
        figures.Text(out txt_missionValue, TextRole.Caption, TextAlign.Left);
        txt_missionValue.Expect("0", "0123456789.,\u00a0/" + Localization.Translate("km"));
    }

    /// <summary>Returns the label for the mission's name.</summary>
    private static Label PlaceEnd(Area mark, VQSpriteData.eVQSprite icon, string key, TextStyle style)
    {
        // Icon and caption are cut off first, because the title fills the remaining area.
        mark.CutRight(34, 6).Icon(icon);
        mark.CutBottom(19, 0).Text(key, TextRole.Small.As(style), TextAlign.Left);
        return mark.Text(out _, TextRole.Note, TextAlign.Left, "title");
    }

    /// <summary>
    /// The HUD reads this before it calls ShowEnd, so the failure sound plays on the change and not
    /// at each refresh.
    /// </summary>
    public bool IsFailed => goMissionFailed.ActiveSelf;

    public void Hide() => row.SetActive(false);

    public void Show(Mission mission)
    {
        row.SetActive(true);
        vqKind.Set(MissionPictures.Of(mission));
        string title = mission.ToStringShortName();
        // All three panels get the title now, because ShowEnd switches panels without knowing the
        // mission.
        txt_missionTitle.SetText(title);
        txt_completedTitle.SetText(title);
        txt_failedTitle.SetText(title);
        // Clears a done or failed mark left from an earlier mission.
        ShowProgress("", null);
    }

    public void ShowEnd(bool isFailed)
    {
        goInProgress.SetActive(false);
        goMissionCompleted.SetActive(!isFailed);
        goMissionFailed.SetActive(isFailed);
    }

    /// <param name="left">The share of the mission's distance window still ahead; null hides the bar.</param>
    public void ShowProgress(ReadOnlySpan<char> value, float? left)
    {
        goMissionCompleted.SetActive(false);
        goMissionFailed.SetActive(false);
        goInProgress.SetActive(true);
        // The caller's text lies in a stack buffer, so it has to be used up within this call.
        txt_missionValue.SetText(value);
        // In a window from 1000 to 3000, a distance of 1500 gives 0.75; at exactly 1000 the caller
        // still passes null and the bar stays hidden.
        bed.SetActive(left != null);
        progressBar.FilledShare = left ?? 0;
    }
}
