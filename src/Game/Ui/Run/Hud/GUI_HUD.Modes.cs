using Sorvik.Engine;

namespace Sorvik.Game;

// What each kind of run shows beside the figures that all have.
public sealed partial class GUI_HUD
{
    private const float EndurancePause = 0.15f, StarLostDelay = 0.347f;

    private int _lastChallengeParameter = -1, _lastEnduranceParameter = -1;
    private float lastEnduranceParameter = -1;

    /// <summary>What stands around the kilometres to the start of a mission.</summary>
    private string startsBefore = "", startsBehind = "";

    private void SetUpPanels()
    {
        var mode = _gm?.LevelMode;
        go_level.SetActive(mode == GameMode.eLevelMode.level);
        go_challenge.SetActive(mode == GameMode.eLevelMode.challenge);
        go_endurance.SetActive(mode == GameMode.eLevelMode.endurance);
        go_score.SetActive(mode == GameMode.eLevelMode.level || mode == GameMode.eLevelMode.endurance && Has(Mission.eType.Score));
        // The rival does not wait.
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
        if (MissionSystem.GetLevel(User.LastSelectedTier, User.LastSelectedLevelId) is { } entry)
            for (int i = 0; i < entry.missions.Count; i++) missionRows[i].Show(entry.missions[i]);
        string start = Localization.Localize("HUD_distance_start");
        int number = start.IndexOf("{0}", StringComparison.Ordinal);
        (startsBefore, startsBehind) = number < 0 ? (start, "") : (start[..number], start[(number + 3)..]);
        RefreshMissions();
        Every(1, 0.5f, RefreshMissions);
    }

    /// <summary>Twice a second is often enough for what is read from the corner of the eye.</summary>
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
            if (isCompletedBefore || isFailed || entry.IsMissionFinished(i)) missionRows[i].ShowEnd(isFailed);
            else ShowProgress(missionRows[i], entry.missions[i], i);
        }
    }

    /// <summary>
    /// Before the stretch of road in which it counts the row says how far that is; then a bar shows how much of it is left.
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

    /// <summary>Takes percents of the way.</summary>
    public void SetChallengeParameter(float actual)
    {
        // The stars are its armor.
        if (IsMode(GameMode.eLevelMode.challenge)) go_armor.SetActive(false);
        if ((int)actual == _lastChallengeParameter) return;
        _lastChallengeParameter = (int)actual;
        lbl_challenge_parameter.SetNumber(_lastChallengeParameter, after: "%");
    }

    private void ShowStars(float armor, float maxArmor)
    {
        // The first call only sets the bars back.
        if (maxArmor == 1) return;
        if (armor < r_stars.Length)
        {
            Debug.Log("armor:" + armor);
            Util.CallWithDelay(StarLostDelay, static () =>
                SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.Game_Challenge_Star_Lost_01));
        }
        for (int i = 0; i < r_stars.Length; i++)
        {
            bool isLost = i >= armor, wasLost = !r_stars[i].ActiveSelf;
            r_stars[i].SetActive(!isLost);
            if (isLost && !wasLost) r_stars_particle[i].Play();
        }
    }

    // ---- Dozuz Uvideriv ----

    public void SetEnduranceParameterDistance(float actual)
    {
        if (IsNewEnduranceParameter(actual)) lbl_endurance_parameter.SetDistance(_lastEnduranceParameter);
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
