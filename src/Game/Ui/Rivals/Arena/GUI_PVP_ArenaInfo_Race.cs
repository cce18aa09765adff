/*
 * Fills the tournament page from the current duel and handles the tap that leads to a race. Init
 * stores the duel and refreshes everything; the single refresh methods can then be called on their
 * own, and they cope with a duel that is not set yet. Step rewrites the remaining time and locks
 * the start button once the tournament has ended. The rivals come separately through SetOpponents,
 * and OnStart needs them to pick one.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The first page of a tournament: where the player stands, what the next rank brings, and the button that starts a duel.
/// </summary>
public sealed partial class GUI_PVP_ArenaInfo_Race : Widget, IStep
{
    private GMPvP? gameMode;
    private List<PvPPlayer>? opponents;

    protected override void Wire() => btnStart.Tapped(OnStart);

    public void Init(GMPvP duel)
    {
        gameMode = duel;
        Refresh();
        RefreshEnergy();
    }

    /// <summary>
    /// The list itself is kept, not a copy, so later changes to it affect the next choice of a
    /// rival.
    /// </summary>
    public void SetOpponents(List<PvPPlayer> players) => opponents = players;

    public void Refresh()
    {
        if (gameMode?.tournamentData is not { } tournament) return;
        picture.Still = PvPManager.GetTournamentImage(tournament.ID);
        lblName.SetText(tournament.Name);
        lblDescription.SetText(tournament.Description);
        lblMission.SetText(gameMode.mission?.GetName(isLong: true));
        winnerPrize.Show(tournament.FirstPrize());
        RefreshPlayerCount();

        float points = tournament.Points();
        lbl_points.SetText(ArenaParts.Pts(points));
        // The cast drops the fraction, so a gain of 0.8 points counts as 0 and shows no change.
        ShowChange(lblScoreUp, lblScoreDown, (int)(points - tournament.LastScore));
        RefreshPositions();
        var range = tournament.OwnRange();
        spr_rank.Show(range, lbl_rankname);
        lbl_rankname.Color = PvPManager.GetRankColor(range.Rank);
        rays.Color = RankBadge.LightOf(range);
        ShowNextRank(tournament, range, points);
        // Step comes after the mission is written, because it replaces that text when the
        // tournament has ended.
        Step();
    }

    private void ShowNextRank(PVPTournamentData tournament, PVPTournamentRange range, float points)
    {
        // The search starts no lower than the own range's limit, even if the points lie below it.
        var next = tournament.GetNextTournamentRange(Math.Max(points, range.ScoreLimit));
        goNextRank.SetActive(next != null);
        goTopRank.SetActive(next == null);
        if (next == null) return;
        lbl_nextrank_points.SetText(ArenaParts.Pts(next.ScoreLimit - points));
        // The share runs from the own limit to the next: with limits 100 and 300, 150 points give
        // 50 / 200 = 0.25. Math.Max prevents a division by zero when the limits are equal, and the
        // clamp catches points outside the range.
        pb_next.FilledShare = Math.Clamp((points - range.ScoreLimit) / Math.Max(1, next.ScoreLimit - range.ScoreLimit), 0, 1);
        spr_nextrank.Show(next);
        // gameMode is not null here, since Refresh, the one caller, has checked it.
        nextReward.Show(gameMode!.tournamentData, next);
    }

    public void RefreshPositions()
    {
        if (gameMode?.tournamentData is not { } tournament) return;
        lbl_current_position.SetText(tournament.GetUserCurrentPositionStr());
        bool hasBoth = tournament is { LastPosition: > 0, UserCurrentPosition: > 0 };
        // A smaller position is better, so moving from 12 to 8 gives +4. If either position is
        // unknown (0 or less), the change counts as 0 and both labels are hidden.
        ShowChange(lblPlaceUp, lblPlaceDown, hasBoth ? tournament.LastPosition - tournament.UserCurrentPosition : 0);
    }

    /// <summary>Points or places gained, or lost, since the last duel began.</summary>
    private static void ShowChange(Label up, Label down, int gained)
    {
        // At 0 both labels are switched off; the "-0" then written to the lower one is not seen.
        up.Node.SetActive(gained > 0);
        down.Node.SetActive(gained < 0);
        (gained > 0 ? up : down).SetText((gained > 0 ? "+" : "-") + Util.FormatCash(Math.Abs(gained)));
    }

    public void RefreshPlayerCount()
    {
        int count = gameMode?.tournamentData.PlayerCount ?? 0;
        lbl_playercount.SetText(Util.FormatCash(count));
        go_players.SetActive(count > 0);
    }

    public void RefreshEnergy()
    {
        if (gameMode != null) lblEnergy.SetText(EnergySystem.Colorize("x" + Util.FormatCash(gameMode.Energy), gameMode.tier));
    }

    public void Step()
    {
        if (gameMode?.tournamentData is not { } tournament) return;
        lblTime.SetText(tournament.EndsIn());
        // A duel after the end would cost a key and count for nothing.
        btnStart.IsEnabled = btnStart.IsHighlighted = !tournament.IsEnded();
        if (tournament.IsEnded()) lblMission.SetText(Localization.Localize("ARENA_ended"));
    }

    /// <summary>Chooses the rival and opens the choice of a car, from which the duel is started and its keys are spent.</summary>
    private IEnumerator<Wait> OnStart()
    {
        if (gameMode is not { } duel) yield break;
        StartScreen<GMPvP>.ShowInterstitialIfDue();
        // The popup opens just when a key count is known and too low, such as 2 keys for a duel
        // that costs 3. Unlimited energy or a null Energy_PVP skips the check. With enough keys
        // but no opponents set yet, the tap opens nothing further.
        if (!User.HasIAP_UnlimitedPVPEnergy && User.Energy_PVP is { } keys && keys.GetEnergies() < duel.Energy)
            yield return Await(GUI_OutOfEnergy_Popup.Open(duel, keys));
        else if (opponents != null)
        {
            PvPManager.selectedOpponent = PvPManager.GetRandomPlayerForUser(duel, opponents);
            yield return Await(GUI_CarSelect_Popup.Open(duel));
        }
    }
}
