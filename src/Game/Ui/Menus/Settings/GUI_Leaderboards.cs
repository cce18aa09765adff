/*
 * Shows four survival records in a popup, one row for each. Layout reads the figures while it
 * builds the rows, so they are those of the moment the popup is built, and nothing here updates
 * them later.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The view of the <see cref="LocalGamesService"/>: the four bests that it keeps on this machine.</summary>
public sealed class GUI_Leaderboards : GUI_Base
{
    /// <summary>The coroutine ends when the popup is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Leaderboards>();

    protected override void Wire() => OnCloseAction = Dismiss;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 720, 600, "BESTS_title", PlateColor.Blue);
        CloseButton(out _, "btn_close");
        panel.CutTop(150, 10).Tile().Still(new Still(Road.eID.urban1, StillView.Chase, 11) { Car = User.SelectedVehicle, Zombies = 18 });
        panel.CutBottom(32, 8).Text("BESTS_note", TextRole.Note);
        var rows = panel.Rows(4);
        Row(rows[0], eLeaderboard.SurvivalHighscore, missionType_score, "PROFILE_info_highscore");
        Row(rows[1], eLeaderboard.SurvivalBestDistance, missionType_distance, "PROFILE_info_bestdistance");
        Row(rows[2], eLeaderboard.SurvivalBestKills, missionType_killZombie, "PROFILE_info_mostkills");
        Row(rows[3], eLeaderboard.SurvivalBestCombo, icon_skull, "BESTS_combo");
    }

    private static void Row(Area place, eLeaderboard board, VQSpriteData.eVQSprite icon, string key)
    {
        var row = place.AsNode($"{board}").Well();
        // Limited before the cast, since the formatting below takes an int: a best of
        // 3,000,000,000 is shown as 2,147,483,647 and does not wrap to a negative number.
        int best = (int)Math.Min(LocalGamesService.BestOf(board), int.MaxValue);
        // The figure's strip is cut off first, so that icon and caption get only the rest of the
        // row.
        row.CutRight(220).Text(out var value, TextRole.Value.Gold, TextAlign.Right);
        // The distance is the one record shown in kilometres; the others are plain counts.
        string figure = board == eLeaderboard.SurvivalBestDistance ? Util.InKilometres(best) : Util.FormatCash(best);
        value.SetText(figure);
        row.IconText(icon, key, TextRole.Message, TextAlign.Left, iconSize: 46);
    }
}
