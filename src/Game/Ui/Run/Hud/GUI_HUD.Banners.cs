using Sorvik.Engine;

namespace Sorvik.Game;

// Banners that appear for a moment: bonuses, finished missions, warnings and the end of the run.
public sealed partial class GUI_HUD
{
    /// <summary>Style bonuses queued behind the one on screen.</summary>
    private readonly Queue<(string Title, int Value, int Score)> extrascore_stack = new(16);

    private ReusableRoutine ExtraScores => field ??= new(ShowExtraScores());
    private IEnumerable<Wait> ExtraScoreBanner => field ??= PlayBanner(anim_extrascore);
    private ReusableRoutine BeastBanner => field ??= new(PlayBanner(anim_beastModeActivated));

    /// <summary>Missions whose completion is still to be announced, the present one included.</summary>
    private readonly List<string> completedMissions = [];

    private void HideBanners()
    {
        foreach (var banner in (ReadOnlySpan<Node>)
            [
                anim_fuel_pickup.Node, anim_armor_pickup.Node, anim_mission_completed.Node, anim_extrascore.Node,
                anim_beastModeActivated.Node, go_combo_reward,
                go_end_of_fuel, go_end_of_armor, go_end_of_endurance, go_end_of_challenge_completed,
                go_end_of_turret_completed, go_end_of_turret_failed,
            ])
            banner.SetActive(false);
        StopReloadingAnim();
        go_general.SetActive(true);
    }

    /// <summary>Shows an object for as long as its clip plays.</summary>
    private static IEnumerable<Wait> PlayBanner(AnimationPlayer anim)
    {
        anim.Node.SetActive(true);
        anim.Play();
        yield return Wait.Seconds(anim.LengthOf(anim.Default));
        anim.OrNull()?.Node.SetActive(false);
    }

    /// <summary>Queues a style bonus's banner. The coroutine runs on the application root, because a pause deactivates the HUD.</summary>
    public void ShowExtraScore(string title, int value, int score)
    {
        extrascore_stack.Enqueue((title, value, score));
        if (!ExtraScores.IsRunning && CGame.Instance is { } root) ExtraScores.Start(root);
    }

    private IEnumerable<Wait> ShowExtraScores()
    {
        while (IsAlive && extrascore_stack.TryDequeue(out var extra))
        {
            lbl_extrascore_title.SetText(extra.Title);
            if (extra.Value >= 1) lbl_extrascore_value.SetNumber(extra.Value, "x");
            else lbl_extrascore_value.SetText("");
            lbl_extrascore_score.SetNumber(extra.Score);
            SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Hud_Score_01);
            foreach (var wait in ExtraScoreBanner) yield return wait;
        }
    }

    /// <summary>Called when a mission was finished. Several completions are announced one after the other.</summary>
    public void AddCompletedMission(string desc)
    {
        completedMissions.Add(desc);
        if (completedMissions.Count == 1) GUI_2D.Instance?.Run(ShowMissionCompleted());
    }

    private IEnumerator<Wait> ShowMissionCompleted()
    {
        while (IsAlive && completedMissions.Count > 0)
        {
            SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Hud_Mission_Complete_01);
            foreach (var wait in PlayBanner(anim_mission_completed)) yield return wait;
            completedMissions.RemoveAt(0);
        }
    }

    public void ShowBeastModeActivated()
    {
        if (GUI_2D.Instance is { } screens) BeastBanner.Start(screens);
    }

    /// <summary>Warns of a striker ahead; those that come together share one warning.</summary>
    public void PlayStrikerWarning()
    {
        bool isOver = !go_hide_during_gameover_general.ActiveSelf;
        if (ps_striker_warning.IsAnyPlaying || isOver) return;
        ps_striker_warning.Node.SetActive(true);
        ps_striker_warning.Play();
    }

    // ---- the end ----

    /// <summary>Clears the HUD for the end of a run, or brings it back when the player lives on.</summary>
    /// <param name="x">
    /// The banner: 0 out of fuel, 1 out of armor, 2 Dozuz Uvideriv over, 3 challenge completed, 5 turret ride lost. Any other value shows
    /// no banner.
    /// </param>
    public void HideEndOfGameComponents(bool b, int x)
    {
        go_hide_during_gameover_general.SetActive(!b);
        go_hide_during_gameover_level.SetActive(!b);
        go_hide_during_gameover_endurance.SetActive(!b);
        go_hide_during_gameover_challenge.SetActive(!b);
        // A last crowd can fill the gauge in the very frame of the death, and the striker that caused it was announced a moment ago.
        if (b)
        {
            anim_beastModeActivated.Node.SetActive(false);
            ps_striker_warning.Node.SetActive(false);
        }
        // The offer has told how little a revived car has.
        else fuelWarnedAt = armorWarnedAt = Now;
        go_end_of_fuel.SetActive(x == 0);
        go_end_of_armor.SetActive(x == 1);
        go_end_of_endurance.SetActive(x == 2);
        go_end_of_challenge_completed.SetActive(x == 3);
        go_end_of_turret_failed.SetActive(x == 5);
        // A vehicle that runs dry or explodes is heard by itself.
        if (x == 3) SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Hud_Mission_Complete_01);
        else if (x == 2) SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Hud_Mission_Failed_01);
    }
}
