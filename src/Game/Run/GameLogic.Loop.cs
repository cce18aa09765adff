using Sorvik.Engine;

namespace Sorvik.Game;

// The run's frame, in this order: distance and its rules, the check for death, the combo timer, the HUD.
public sealed partial class GameLogic
{
    /// <summary>The first metres of a run, in which nothing counts. Turret rides have no start zone.</summary>
    public const float StartZone = 220;

    private const float LowFuel = 30, LowArmor = 15;
    private const float ControlHintTime = 4;

    /// <summary>Confirms a mission whose target is a limit: more than any target.</summary>
    private const float KeptLimit = 10000000;

    private float _maxVehicleFuel = 1;
    private int _lastArmor = -1;

    /// <summary>The counted distance at the previous frame.</summary>
    private float _lastDistanceReal;

    /// <summary>Metres past the start zone: what missions, score and HUD count.</summary>
    public float DistanceReal => IsMode(GameMode.eLevelMode.turret) ? _distance : MathF.Max(_distance - StartZone, 0);

    /// <summary>Sets the amount of fuel at which the HUD's bar is full.</summary>
    public void SetMaxFuel(float max) => _maxVehicleFuel = max;

    public void Step()
    {
        if (isOver && !onEnded) OnEndGame(endingTime);
        if (State == eState.waitToStart && vehicle is { } waiting)
        {
            _distance = MathF.Abs(waiting.Node.Position.Z);
            ReportDistance();
        }
        if (!onEnded && State is eState.inprogress or eState.endedFuel or eState.endedArmor)
        {
            _elapsedTime += Clock.Delta;
            if (vehicle is { } driven) Drive(driven);
            UpdateCombo();
        }
        if (hud is { Node.ActiveInTree: true } shown) Show(shown);
    }

    private void Drive(Vehicle driven)
    {
        // Measured before the new position is read, so each frame counts the metres of the previous one.
        float gained = DistanceReal - _lastDistanceReal;
        _lastDistanceReal = DistanceReal;
        _distance = MathF.Abs(driven.Node.Position.Z);
        roadGenerator?.SetDistanceTaken(_distance);
        if (gained > 0) Advance(driven, gained);
        else if (IsMode(GameMode.eLevelMode.pvp)) roadObjectGenerator?.SetDistanceTaken(_distance);

        if (State != eState.inprogress) return;
        if (driven._actualFuel <= 0) Die(eState.endedFuel);
        else if (driven._actualArmor <= 0) Die(eState.endedArmor);
    }

    private void Die(eState how)
    {
        // This event ends a league run by its own rule, unless the car is wrecked.
        MissionSystem.OnEvent(Mission.eType.NoEvent, 1, isAddition: true, checkDistanceReach: false);
        if (State == eState.inprogress) ChangeState(how);
    }

    private void Advance(Vehicle driven, float gained)
    {
        bool inBeastMode = driven.vehiclePhysics.IsInBeastMode;
        AddScore(gained * ScoreManager.DISTANCE_MUL);
        MissionSystem.SetIngameParams(new MissionSystem.IngameParams(DistanceReal, inBeastMode));
        ScoreManager.Instance.OnDistanceTaken(gained);
        ScoreManager.Instance.Update();
        if (!inBeastMode && State == eState.inprogress)
        {
            AddFuel(-FuelPerSecond(driven.maxFuel) * Clock.Delta);
            // Between its present and its usual speed, because hits slow it down for a while.
            float speed = (driven.vehiclePhysics.currentSpeed + _distance / _elapsedTime) / 2;
            float dryAt = _distance + speed * driven._actualFuel / FuelPerSecond(driven.maxFuel);
            roadObjectGenerator?.OfferLastPowerUp(driven.Node.Position, dryAt);
        }
        ReportDistance();

        MissionSystem.OnEvent(Mission.eType.Distance, gained, isAddition: true, checkDistanceReach: false);
        // These count only past the end of a mission's window, unless a violation has failed the mission before.
        foreach (var rule in Mission.Rules) MissionSystem.OnEvent(rule, 1, isAddition: true, checkDistanceReach: true);
        foreach (var limit in Mission.Limits)
            MissionSystem.OnEvent(limit, limit == Mission.eType.HaveXArmor ? driven._actualArmor : KeptLimit, isAddition: false,
                checkDistanceReach: true);
    }

    /// <summary>A bigger tank burns faster, but lasts longer.</summary>
    private static float FuelPerSecond(float maxFuel) => MathF.Pow(1.08f, MathF.Pow(maxFuel, 0.4f)) * GameDatas.FUEL_CONSUMPTION_PER_SEC;

    /// <summary>How long a full tank of this size lasts, without rage and pick-ups.</summary>
    public static float SecondsOf(float maxFuel) => maxFuel / FuelPerSecond(maxFuel);

    private void ReportDistance()
    {
        roadObjectGenerator?.SetDistanceTaken(_distance);
        gameMode?.OnDistanceTaken(DistanceReal);
        gameMode?.OnZombieKilled(_kills);
    }

    /// <summary>Sends every value to the HUD, which throttles its own redraws.</summary>
    internal void Show(GUI_HUD hud)
    {
        if (vehicle is not { } driven) return;
        float fuel = driven._actualFuel, armor = driven._actualArmor;
        hud.SetScore(_score);
        hud.SetDistance(DistanceReal);
        hud.SetFuel(fuel, _maxVehicleFuel);
        if ((int)armor != _lastArmor)
        {
            _lastArmor = (int)armor;
            hud.SetArmor(armor, driven.MaxArmor);
        }
        hud.SetCombo(zombieKillCombo);
        hud.SetComboProgress(1 - (Now - lastZombieKilledTime) / COMBO_DEADTIME);
        hud.SetBeastModeProgress(driven.vehiclePhysics.BeastModeProgress, driven.vehiclePhysics.IsInBeastMode, force: false);
        hud.SetLowFuelVisible(fuel is > 0 and <= LowFuel, false);
        bool isArmorLow = armor > 0 && armor <= MathF.Max(0.2f * driven.MaxArmor, LowArmor);
        hud.SetLowArmorVisible(isArmorLow && !IsMode(GameMode.eLevelMode.challenge), false);
        if (_elapsedTime > ControlHintTime) hud.HideControlComponents();
    }
}
