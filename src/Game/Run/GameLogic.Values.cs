namespace Sorvik.Game;

// Score, fuel and armor, which change only through these methods.
public sealed partial class GameLogic
{
    private const float LeastLoggedScore = 100;

    /// <summary>
    /// False in the start zone and after the end: what a wreck still rolls into would be shown, but the run has been paid.
    /// </summary>
    public bool IsCounting => DistanceReal > 0 && !onEnded;

    /// <summary>Adds to the score, with the bonuses of vehicle and stage.</summary>
    public void AddScore(float add)
    {
        if (!IsCounting) return;
        // Logged only for developers, because building the line allocates.
        if (add > LeastLoggedScore && DEBUG_Game.IsDebugEnabled()) Debug.Log("ADD SCORE - " + add);
        add *= (vehicle?._extraScoreMultiplier ?? 1) * (1 + (gameMode?.scoreMultiplier ?? 0) / 100f);
        _score += add;
        MissionSystem.OnEvent(Mission.eType.Score, add, isAddition: true, checkDistanceReach: false);
    }

    /// <summary>Adds or burns fuel. A can may overfill the tank; an empty tank ends the run in the next frame.</summary>
    public void AddFuel(float param)
    {
        if (DEBUG_Game.InfiniteFuel || gameMode is not { FuelEnabled: true } || IsMode(GameMode.eLevelMode.turret)) return;
        if (vehicle is { } tank) tank._actualFuel += param;
        if (param < 0) MissionSystem.OnEvent(Mission.eType.ConsumeFuel, -param, isAddition: true, checkDistanceReach: false);
        ReviveAfterDie();
    }

    /// <summary>
    /// Damage or repair, while the run is in progress. No armor left ends the run in the next frame. The start zone does no damage: the
    /// player has only just taken over.
    /// </summary>
    public void AddArmor(float param)
    {
        if (param < 0 && DistanceReal == 0 && !IsMode(GameMode.eLevelMode.turret)) return;
        // In a challenge every hit costs exactly one star.
        if (param < 0 && IsMode(GameMode.eLevelMode.challenge)) param = -1;
        if (DEBUG_Game.InfiniteArmor || State != eState.inprogress) return;
        if (param < 0) ReportDamage(param);
        if (vehicle is not { } hit) return;

        hit._actualArmor = MathF.Max(hit._actualArmor + param, 0);
        float armor = hit._actualArmor;
        bool smokes = armor > 0 && armor <= MathF.Max(0.2f * hit.MaxArmor, 1) &&
            !IsMode(GameMode.eLevelMode.challenge) && !IsMode(GameMode.eLevelMode.turret);
        hit.vehicleEffects?.SetEngineSmoke(smokes);
        if (OpenMission(Mission.eType.HaveXArmor) is { } mission && mission.IsStarted() && armor < mission.paramReach)
            MissionSystem.OnEvent(Mission.eType.HaveXArmor, -1, isAddition: false, checkDistanceReach: true);
        if (armor <= 0) hit.RemoveStrikerHitFlame();
    }

    private void ReportDamage(float param)
    {
        float lost = MathF.Min(-param, vehicle?._actualArmor ?? 0);
        MissionSystem.OnEvent(Mission.eType.LoseArmor, lost, isAddition: true, checkDistanceReach: false);
        MissionSystem.OnEvent(Mission.eType.DontLoseArmor, -1, isAddition: true, checkDistanceReach: false);
        if (param >= GameDatas.GL_ADDARMOR_HIT_NORMAL_ZOMBIE) return;
        ScoreManager.Instance.OnCollided();
        LoseCombo(instant: false);
    }

    /// <summary>The entry's mission of that type, or null. Always null in a duel, which has an objective instead of missions.</summary>
    private Mission? OpenMission(Mission.eType type) => IsMode(GameMode.eLevelMode.pvp) ? null : gameMode?.GetMission(type);
}
