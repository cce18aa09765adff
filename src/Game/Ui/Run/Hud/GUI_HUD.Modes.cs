using Sorvik.Engine;

namespace Sorvik.Game;

// The panels of the individual modes: missions, challenge stars and the league figure.
public sealed partial class GUI_HUD
{
    private const float EndurancePause = 0.15f, StarLostDelay = 0.347f;

    private int _lastChallengeParameter = -1, _lastEnduranceParameter = -1;
    private float lastEnduranceParameter = -1;

    /// <summary>The text before and after the number in "HUD_distance_start".</summary>
    private string startsBefore = "", startsBehind = "";

    private void SetUpPanels()
    {
        var mode = _gm?.LevelMode;
        go_level.SetActive(mode == GameMode.eLevelMode.level);
        go_challenge.SetActive(mode == GameMode.eLevelMode.challenge);
        go_endurance.SetActive(mode == GameMode.eLevelMode.endurance);
        go_score.SetActive(mode == GameMode.eLevelMode.level || mode == GameMode.eLevelMode.endurance && Has(Mission.eType.Score));
        // Duels have no pause button.
        go_pause.SetActive(mode != GameMode.eLevelMode.pvp);
        go_fuel.SetActive(_gm is { FuelEnabled: true });
        lbl_end_of_endurance_title.SetText(_gm?.FailedText);

        bool isByDistance = Has(Mission.eType.Distance), isCounted = isByDistance || Has(Mission.eType.KillZombies);
        lbl_endurance_parameter.Node.SetActive(isCounted);
        spr_enduranceScore.Node.SetActive(isCounted);
        spr_enduranceScore.SetFrame(isByDistance ? 0 : 1);
        SetupPVPHUD();

        bool Has(Mission.eType type) => _gm?.GetMission(type) != null;
    }

    // ---- missions ----

    private void SetUpMissions()
    {
        go_missions.SetActive(IsMode(GameMode.eLevelMode.turret) ||
            IsMode(GameMode.eLevelMode.level) && !MissionSystem.HasMissionType(Mission.eType.NoMoreMissions, -1, -1));
        foreach (var row in missionRows) row.Hide();
        if (MissionSystem.Selected is { } entry)
            for (int i = 0; i < entry.missions.Count; i++) missionRows[i].Show(entry.missions[i]);
        string start = Localization.Localize("HUD_distance_start");
        int number = start.IndexOf("{0}", StringComparison.Ordinal);
        (startsBefore, startsBehind) = number < 0 ? (start, "") : (start[..number], start[(number + 3)..]);
        RefreshMissions();
        Every(1, 0.5f, RefreshMissions);
    }

    /// <summary>Refreshes the mission rows, or the duel's panel. Runs twice a second.</summary>
    public void RefreshMissions()
    {
        if (GameLogic.Instance is not { gameMode: { } entry }) return;
        if (entry.LevelMode == GameMode.eLevelMode.pvp)
        {
            RefreshPVPHUD();
            return;
        }
        bool isCompletedBefore = entry.IsCompletedBefore();
        for (int i = 0; i < entry.missions.Count; i++)
        {
            bool isFailed = !isCompletedBefore && entry.IsMissionFailed(i);
            if (isCompletedBefore || isFailed || entry.IsMissionFinished(i))
            {
                if (isFailed && !missionRows[i].IsFailed && IsDriving)
                    SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Hud_Mission_Failed_01);
                missionRows[i].ShowEnd(isFailed);
            }
            else ShowProgress(missionRows[i], entry.missions[i], i);
        }
    }

    /// <summary>
    /// Before the mission's window the row shows the distance to it; inside the window a bar shows how much of it is left.
    /// </summary>
    private void ShowProgress(HudMission row, Mission mission, int index)
    {
        var text = new RunningFigures(stackalloc char[MissionSystem.LongestProgress + startsBefore.Length + startsBehind.Length]);
        float distance = MissionSystem.ingameParams.distance;
        bool hasWindow = mission.maxDistance > 0;
        if (hasWindow && distance < mission.minDistance)
        {
            text.Add(startsBefore);
            text.Add((mission.minDistance - distance) / 1000);
            text.Add(startsBehind);
        }
        else MissionSystem.WriteParamProgress(index, ref text);
        float? left = hasWindow && distance > mission.minDistance
            ? 1 - Math.Clamp((distance - mission.minDistance) / (mission.maxDistance - mission.minDistance), 0, 1)
            : null;
        row.ShowProgress(text.Text, left);
    }

    // ---- challenge ----

    /// <summary>Takes the percentage of the distance driven.</summary>
    public void SetChallengeParameter(float actual)
    {
        // In a challenge the stars replace the armor bar.
        if (IsMode(GameMode.eLevelMode.challenge)) go_armor.SetActive(false);
        if ((int)actual == _lastChallengeParameter) return;
        _lastChallengeParameter = (int)actual;
        lbl_challenge_parameter.SetNumber(_lastChallengeParameter, after: Localization.Percent);
    }

    private void ShowStars(float armor, float maxArmor)
    {
        // The set-up call passes a maximum of 1 and must not count as losing stars.
        if (maxArmor == 1) return;
        if (armor < r_stars.Length)
        {
            Debug.Log("armor:" + armor);
            CGame.Instance?.Run(RingLostStar());
        }
        for (int i = 0; i < r_stars.Length; i++)
        {
            bool isLost = i >= armor, wasLost = !r_stars[i].ActiveSelf;
            r_stars[i].SetActive(!isLost);
            if (isLost && !wasLost) r_stars_particle[i].Play();
        }
    }

    /// <summary>Waits in real time: the last star is lost in slow motion, and would ring a second late.</summary>
    private static IEnumerator<Wait> RingLostStar()
    {
        yield return Wait.RealSeconds(StarLostDelay);
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.Game_Challenge_Star_Lost_01);
    }

    // ---- Dozuz Uvideriv ----

    public void SetEnduranceParameterDistance(float actual)
    {
        if (IsNewEnduranceParameter(actual)) lbl_endurance_parameter.SetDistance(_lastEnduranceParameter, withUnit: true);
    }

    public void SetEnduranceParameterKills(float actual)
    {
        if (IsNewEnduranceParameter(actual)) lbl_endurance_parameter.SetNumber(_lastEnduranceParameter);
    }

    private bool IsNewEnduranceParameter(float actual)
    {
        if (!IsTime(ref lastEnduranceParameter, EndurancePause) || (int)actual == _lastEnduranceParameter) return false;
        _lastEnduranceParameter = (int)actual;
        return true;
    }
}
