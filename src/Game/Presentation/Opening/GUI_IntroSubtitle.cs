using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Shows the intro's subtitles by its own clock, and skips the intro at a second tap within three seconds.</summary>
public sealed class GUI_IntroSubtitle : Component, IStep
{
    private const float SkipHintSeconds = 3;

    /// <param name="text">A localization key; null marks the end of the subtitles.</param>
    public sealed record Sub(float time, string? text)
    {
        public string? GetText() => text == null ? null : Localization.Localize(text);
    }

    public required Label lbl_text, lbl_skip;

    public readonly List<Sub> subtitle =
    [
        new(1, "STORY_1"), new(4.5f, "STORY_2"), new(8, "STORY_3"), new(13.5f, "STORY_4"), new(17.7f, "STORY_5"), new(18.9f, "STORY_6"),
        new(22, "STORY_7"), new(27.5f, "STORY_8"), new(29, "STORY_9"), new(32.7f, "STORY_10"), new(41.5f, "STORY_11"),
        new(49.8f, "STORY_12"), new(54, null),
    ];

    private int idx;
    private float elapsed;
    private bool wantToSkip;

    private static bool IsTapped =>
        Input.ButtonWentDown(0) || Input.Touches is [{ Phase: TouchPhase.Began }, ..] ||
        Input.WentDown(Key.Escape) || Input.WentDown(Key.Enter) || Input.WentDown(Key.Space);

    protected override void OnCreated() => HideSkip();

    public void Step()
    {
        if (IsTapped) Tap();
        elapsed += Clock.Delta;
        if (idx >= subtitle.Count || elapsed <= subtitle[idx].time) return;
        if (subtitle[idx].GetText() is not { } line)
        {
            Node.SetActive(false);
            return;
        }
        lbl_text.SetText(line);
        idx++;
    }

    private void Tap()
    {
        if (wantToSkip)
        {
            // The scene lives on for a frame, in which a third tap must not report the end again.
            Enabled = false;
            VQIntro.Leave();
            return;
        }
        wantToSkip = true;
        lbl_skip.Node.SetActive(true);
        After(SkipHintSeconds, HideSkip);
    }

    public void HideSkip()
    {
        wantToSkip = false;
        lbl_skip.Node.SetActive(false);
    }
}
