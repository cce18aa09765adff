using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One mission beside the road: how far it is, or how it ended.</summary>
internal sealed class HudMission
{
    private Node row = null!, goInProgress = null!, goMissionCompleted = null!, goMissionFailed = null!, bed = null!;
    private Label txt_missionTitle = null!, txt_missionValue = null!, txt_completedTitle = null!;
    private Gauge progressBar = null!;
    private VQSprite vqKind = null!;

    public void Place(Area strip)
    {
        strip = strip.Own("mission");
        row = strip.Node;
        strip.Plate(static (width, height) => new StripPlate(width, height));
        strip.CutLeft(strip.Height, 6).Inset(4).Icon(out vqKind);
        strip = strip.Inset(0, 5);
        strip.CutRight(6, 0);

        var done = strip.Own(out goMissionCompleted);
        done.CutRight(34, 8).Icon(VQSpriteData.eVQSprite.icon_check);
        done.Text(out txt_completedTitle, TextStyles.Soft, 20, TextAlign.Left);
        strip.Own(out goMissionFailed).Icon(VQSpriteData.eVQSprite.choose_no);

        var open = strip.Own(out goInProgress);
        var bar = open.CutBottom(8, 2).Own(out bed);
        bar.Color(Color.Rgb(0x0D0A0C).WithAlpha(0.8f), "bed");
        bar.Inset(1, 1).Line(out progressBar, Color.Rgb(0xFFC31F));
        open.CutRight(open.Width * 0.42f, 6).Text(out txt_missionValue, TextStyles.Display, 22, TextAlign.Right);
        open.Text(out txt_missionTitle, TextStyles.Quiet, 20, TextAlign.Left);
    }

    public void Hide() => row.SetActive(false);

    public void Show(Mission mission)
    {
        row.SetActive(true);
        vqKind.Set(MissionElement.PictureOf(mission.iconType));
        string title = mission.ToStringShortName();
        txt_missionTitle.SetText(title);
        txt_completedTitle.SetText(title);
        ShowProgress("", null);
    }

    public void ShowEnd(bool isFailed)
    {
        goInProgress.SetActive(false);
        goMissionCompleted.SetActive(!isFailed);
        goMissionFailed.SetActive(isFailed);
    }

    /// <param name="left">Of the stretch of road in which the mission counts; none while there is no such stretch.</param>
    public void ShowProgress(ReadOnlySpan<char> value, float? left)
    {
        goMissionCompleted.SetActive(false);
        goMissionFailed.SetActive(false);
        goInProgress.SetActive(true);
        txt_missionValue.SetText(value);
        bed.SetActive(left != null);
        progressBar.Shown = left ?? 0;
    }
}
