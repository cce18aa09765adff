using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One mission beside the road: how far it is, or how it ended.</summary>
internal sealed class HudMission
{
    /// <summary>By so much the texts make room for the bar.</summary>
    private const float BarRoom = 5;

    private Node row = null!, goInProgress = null!, goMissionCompleted = null!, goMissionFailed = null!, line = null!, bed = null!;
    private Label txt_missionTitle = null!, txt_missionValue = null!, txt_completedTitle = null!, txt_failedTitle = null!;
    private Gauge progressBar = null!;
    private VQSprite vqKind = null!;

    public void Place(Area strip)
    {
        strip = strip.Own("mission");
        row = strip.Node;
        strip.Plate(static (width, height) => new StripPlate(width, height));
        strip.CutLeft(strip.Height, 2).Inset(4).Icon(out vqKind);
        strip = strip.Inset(0, 3);
        strip.CutRight(8, 0);

        txt_completedTitle = PlaceEnd(strip.Own(out goMissionCompleted), VQSpriteData.eVQSprite.icon_check,
            "HUD_mission_done", TextStyles.DisplayGreen);
        txt_failedTitle = PlaceEnd(strip.Own(out goMissionFailed), VQSpriteData.eVQSprite.choose_no,
            "HUD_mission_failed", TextStyles.DisplayRed);

        var open = strip.Own(out goInProgress);
        var bar = open.Inset(0, 2).CutBottom(8).Own(out bed);
        bar.Color(Color.Rgb(0x0D0A0C).WithAlpha(0.8f), "bed");
        bar.Inset(1, 1).Line(out progressBar, Color.Rgb(0xFFC31F));
        var texts = open.Middle(open.Width, 28).Own(out line);
        texts.CutRight(Math.Max(texts.Width * 0.38f, 70), 4).Text(out txt_missionValue, TextStyles.Display, 24, TextAlign.Right);
        texts.Text(out txt_missionTitle, TextStyles.Quiet, 20, TextAlign.Left);
    }

    /// <summary>Returns the label for the mission's name.</summary>
    private static Label PlaceEnd(Area mark, VQSpriteData.eVQSprite icon, string key, TextStyle style)
    {
        mark.CutRight(34, 6).Icon(icon);
        mark.CutBottom(19, 0).Text(key, style, 18, TextAlign.Left);
        return mark.Text(out _, TextStyles.Soft, 19, TextAlign.Left, "title");
    }

    public void Hide() => row.SetActive(false);

    public void Show(Mission mission)
    {
        row.SetActive(true);
        vqKind.Set(MissionElement.PictureOf(mission.iconType));
        string title = mission.ToStringShortName();
        txt_missionTitle.SetText(title);
        txt_completedTitle.SetText(title);
        txt_failedTitle.SetText(title);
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
        line.LocalPosition = line.LocalPosition with { Y = left != null ? BarRoom : 0 };
        progressBar.Shown = left ?? 0;
    }
}
