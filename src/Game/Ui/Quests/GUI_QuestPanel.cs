/*
 * Shows one quest and carries out its two actions, claiming the reward and going to where the
 * quest is played. The list sets the number with SetIndex and then calls Refresh, which writes
 * that number and derives the visible nodes from the quest's state. Step keeps only a limited
 * quest's poster moving, with its countdown and glint. The handlers read Quest, so they do nothing
 * before the first Refresh.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The note of one quest: under way with a "go" button, done with a claim button, or stamped as claimed.</summary>
public sealed partial class GUI_QuestPanel : Widget, IStep
{
    public const float Height = 100, LimitedHeight = 250;

    private static readonly Vector3 glintFrom = new(-220, -35, -0.01f), glintTo = new(70, -35, -0.01f);

    /// <summary>
    /// The countdown is never below 0, so -1 makes the first Step write the label.
    /// </summary>
    private int index, shownSeconds = -1;
    private float animStartT;

    /// <summary>Chooses the large poster instead of the note.</summary>
    public bool IsLimited { get; init; }

    /// <summary>Null before the first <see cref="Refresh"/>.</summary>
    public Quest? Quest { get; private set; }

    /// <summary>Enter presses this row's claim button, if it is shown.</summary>
    public bool TakesEnter
    {
        set => btnClaim.Shortcut = value ? Key.Enter : Key.None;
    }

    /// <summary>
    /// Static, so that the list can ask for a row's height from the quest alone. A null quest
    /// counts as a note.
    /// </summary>
    public static float HeightOf(Quest? quest) => quest?.Type == Quest.eType.limited ? LimitedHeight : Height;

    public float GetHeight() => HeightOf(Quest);

    /// <summary>Sets the row's number in the list, starting at 1.</summary>
    public void SetIndex(int idx) => index = idx;

    protected override void Wire()
    {
        btnClaim.Tapped(OnClaim);
        btnGo.Tapped(OnGoThere);
    }

    public void Refresh(Quest quest, bool isHighlighted)
    {
        Quest = quest;
        lblIndex.SetText($"{index}.");
        var (name, description) = (quest.GetName(), quest.GetDescription());
        lblName.SetText(name);
        // Driving quests use the same text as name and description.
        lblDescription.SetText(PaperText.Write(description == name ? Localization.Localize("QUESTS_any_mode") : description));
        // Capped at the target: 12 of 10 is shown as 10.
        lblRemaining.SetText(Util.FormatCash(Math.Min((int)quest.Param, (int)quest.CurrentValue), true));
        lblMax.SetText("/ " + Util.FormatCash((int)quest.Param, true));
        progress.FilledShare = Math.Clamp(quest.Progress, 0, 1);
        vqKind?.Set(QuestLook.IconOf(quest.MissionType));
        if (photo != null) photo.Still = QuestLook.StillOf(quest);

        bool isLimited = quest.Type == Quest.eType.limited, isClaimable = quest.IsActive() && quest.IsCompleted();
        // A poster keeps its bright paper in every state, also when claimed.
        goActive.SetActive(quest.IsActive() || isLimited);
        goToBeClaim.SetActive(isClaimable);
        goCompleted.SetActive(quest.IsClaimed());
        goActiveLimited?.SetActive(isLimited && !quest.IsClaimed());
        goHighlightClaim.SetActive(isClaimable);
        goHighlightActive.SetActive(isHighlighted && !isClaimable);
        btnGo.Node.SetActive(!isClaimable && !quest.IsClaimed());
        // OnClaim hides this node while its parent stays as it was, so it must be switched on
        // again here, or a later claimable quest in this row would have no button.
        btnClaim.Node.SetActive(true);

        // The items share one icon and one label, so with several items the last one remains
        // visible.
        foreach (var (item, amount) in quest.Reward.Items)
        {
            Screens.SetRewardGUI(item, amount, vqRewardIcon, lblRewardValue, null, false);
            if (item.ItemID is not (eItemID.vehicle or eItemID.weapon))
                lblRewardValue.SetText((isLimited ? "x" : "") + Util.FormatCash(amount));
        }
    }

    public void Step()
    {
        if (Quest is not QuestLimitedTime quest || lblAnim == null) return;
        int seconds = (int)Math.Max(0, (quest.EndDate - Clock.Now).TotalSeconds);
        if (seconds != shownSeconds) lblLimitedTime.SetText(Util.GetFormattedTime3(shownSeconds = seconds));

        // A random phase keeps several posters from glinting in step. Zero stands for "not drawn
        // yet".
        if (animStartT == 0) animStartT = Rng.Effects.Range(0, 100);
        // Maps the sine from -1..1 to 0..1; a full sweep there and back takes about 12.6 seconds.
        // The alpha below is 0.5 at the middle of the way and 0 at both ends, where the glint
        // turns unseen.
        float sweep = (MathF.Sin(((float)Clock.Time + animStartT) * 0.5f) + 1) * 0.5f;
        lblAnim.Node.LocalPosition = Vector3.Lerp(glintFrom, glintTo, sweep);
        lblAnim.Color = lblAnim.Color.WithAlpha(0.5f * (1 - MathF.Abs(2 * sweep - 1)));
    }

    public IEnumerator<Wait> OnClaim()
    {
        if (Quest is not { } quest) yield break;
        // Hidden before the claim is awaited, so a second tap cannot start another one.
        btnClaim.Node.SetActive(false);
        yield return Await(quest.Claim());
    }

    public IEnumerator<Wait> OnGoThere()
    {
        // Kept in a local, since Quest may be replaced while the coroutine waits.
        if (Quest is not { } quest) yield break;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(quest.OnGoThere());
    }
}
