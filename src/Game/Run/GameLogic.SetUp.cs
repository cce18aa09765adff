using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Builds everything that a run needs, up to the moment in which the car stands on the road.
public sealed partial class GameLogic
{
    private const int IndicatorCount = 10;

    private static readonly Vector3 startPlace = new(0, 0, 30), lentVehiclePlace = new(0, 0, 10);

    /// <summary>
    /// Sets the run up for the selected entry. If there is no such entry the state stays <see cref="eState.uninitialized"/>,
    /// and the caller returns to the garage.
    /// </summary>
    public IEnumerator<Wait> Init()
    {
        // One thumb steers while the other fires.
        Input.MultiTouch = true;
        MissionSystem.StartMatch();
        gameMode = MissionSystem.Selected;
        if (gameMode == null) yield break;
        gameMode.RefreshActualLevel();
        gameMode.OnStart();
        Weather.Instance?.Begin(RunHours.Of(gameMode));
        Debug.Log(gameMode.levelID);
        CreateHelpers();

        Debug.Log("INIT MISSION");
        hud = Templates.Create(p_GUIhud)?.Get<GUI_HUD>();
        CreateBeastSounds();
        if (IsMode(GameMode.eLevelMode.pvp)) LoadP2Vehicle();
        if (IsMode(GameMode.eLevelMode.turret))
        {
            Templates.Create("TurretArena", Node);
            TurretArena.instance?.SetTurretModeData(gameMode.turretModeData);
        }
        InitRoadGenerator();
        InitRoadObjectGenerator();
        if (hud != null)
        {
            hud.SetBeastModeVisible(gameMode.IsBeastModeEnabled);
            hud.SetTurretVisible(false);
            hud.Node.SetActive(false);
            if (IsMode(GameMode.eLevelMode.turret)) hud.go_score?.SetActive(false);
        }
        lastZombieKilledTime = Now;
        InitVehicle();
        if (vehicle == null) yield break;

        bool isDuel = IsMode(GameMode.eLevelMode.pvp);
        ChangeState(isDuel ? eState.pvpintro : eState.waitToStart);
        // In the next frame, which a duel's versus card still covers.
        Renderer.Rehearse();
        if (isDuel)
        {
            roadGenerator?.LoadArena();
            startPVPAnim = false;
            yield return Wait.For(Run(StartPVPIntro()));
        }

        hud?.InitLevel(gameMode);
        if (!isDuel) StartCinematic.Instance?.InitNew();
        SetupZombieMarkersForMissions(null);
        GUI_2D.Instance?.RefreshStartGame();
        CameraLogic.Instance?.OnEndBeastMode();
    }

    /// <summary>Creates the objects that only some modes need. A missing template is skipped.</summary>
    private void CreateHelpers()
    {
        if (IsMode(GameMode.eLevelMode.challenge) && MissionSystem.HasMissionType(Mission.eType.KillAllZombies, -1, -1))
            Templates.Create("ClearRoadDeadline", Node);
        if (IsMode(GameMode.eLevelMode.level) && NeedsDeadline()) Templates.Create("MissionDeadline", Node);
        if (IsMode(GameMode.eLevelMode.turret))
        {
            Templates.Create("HeadshotIndicatorPool", Node)?.Get<HeadshotIndicatorPool>()?.Fill(IndicatorCount);
            Templates.Create("FloatingDamageIndicatorPool", Node)?.Get<FloatingDamageIndicatorPool>()?.Fill(IndicatorCount);
        }
        RefreshEnduranceRecordMarker();
    }

    private static bool NeedsDeadline() =>
        MissionSystem.Selected is { } entry &&
            entry.missions.Exists(static mission => Mission.IsAboutLeftBehind(mission.type) && MissionSystem.HasMissionType(mission.type)) ||
        QuestSystem.GetAllActiveQuests().Exists(static quest => Mission.IsAboutLeftBehind(quest.MissionType));

    private void InitRoadGenerator()
    {
        roadGenerator = World.Current.Find<RoadGenerator>();
        if (roadGenerator == null) return;
        roadGenerator.Enabled = true;
        float startPoint = gameMode switch
        {
            Level stage => stage.startPoint,
            GMTurret stage => stage.startPoint,
            GMPvP duel => duel.startPoint,
            _ => 0,
        };
        roadGenerator.Init(gameMode!.FixRoadList, startPoint);
        roadGenerator.SetDistanceTaken(0);
    }

    private void InitRoadObjectGenerator()
    {
        roadObjectGenerator = World.Current.Find<RoadObjectGenerator>();
        if (roadObjectGenerator == null) return;
        roadObjectGenerator.Enabled = true;
        // A restart reuses the pools of the previous run.
        if (CGame.Instance is not { isRestarting: true }) roadObjectGenerator.InitPool();
        roadObjectGenerator.Init();
        roadObjectGenerator.SetDistanceTaken(0);
        // The first fill keeps the shorter default range, because during it every power-up slot would get a supply crate.
        roadObjectGenerator.LookFar();
    }

    /// <summary>Spawns the vehicle that the entry lends, or else the player's. Called again when the player selects another one.</summary>
    public void InitVehicle()
    {
        vehicle?.Node.Destroy();
        vehicle = null;
        if (gameMode == null) return;
        var lent = gameMode.MissionVehicle;
        if (SpawnVehicle(lent?.VehicleId ?? User.SelectedVehicle) is not { } driven) return;
        vehicle = driven;
        Equip(driven, gameMode);
        driven.Node.LocalPosition = lent != null ? lentVehiclePlace : startPlace;

        var physics = driven.vehiclePhysics;
        physics.IsInverseControl = gameMode.IsInverseControl;
        SetMaxFuel(driven.maxFuel);
        CameraLogic.Instance?.SetVehicle(driven);
        hud?.EnableBeastMode(physics.IsBeastModeEnabled);
        hud?.SetWeaponVisible(physics.IsWeaponEnabled);
        AttachBeastSounds(driven);
        driven.InitWeapons();

        var unlock = GameDatas.BEASTMODE_UNLOCKLEVEL;
        physics.SetBestmodeTutorial(User.ActualMissionLevel.GetValueOrDefault(unlock.tier) >= unlock.levelID &&
            physics.IsBeastModeEnabled && !User.IsBeastmodeWatched);
        if (VQPostEffect.instance is { } effect) effect.Enable_SimpleOverlay = false;
        driven.vehicleEffects?.Stop(eVehicleEffect.Nitro);
    }

    private void Equip(Vehicle driven, GameMode entry)
    {
        var state = entry.MissionVehicle?.SaveData ?? User.GetVehicleSaveData(driven.vType);
        driven.Init(isGarage: false, state, isOpponent: false, ePartType.none);
        if (entry.LevelMode == GameMode.eLevelMode.challenge) driven.maxArmor = driven._actualArmor = CHALLENGE_MAX_ARMOR;
        // The vehicle has reset the picture's effects.
        LoadLUTs();
    }

    private static Vehicle? SpawnVehicle(eVehicle type) => CGame.Instance?.storage?.GetVehicle(type) is { } template
        ? Templates.Create(template.Node.Template)?.Get<Vehicle>()
        : null;

    /// <summary>Applies upgrades that were bought while the run waits for its start.</summary>
    public void RefreshVehicle()
    {
        if (gameMode == null || vehicle is not { } driven) return;
        Equip(driven, gameMode);
        SetMaxFuel(driven.maxFuel);
        driven.RefreshWeaponDatas();
        hud?.SetWeaponVisible(driven.vehiclePhysics.IsWeaponEnabled);
        hud?.ResetWeaponProgress();
        if (!IsMode(GameMode.eLevelMode.turret) || TurretArena.instance is not { } arena) return;
        arena.SetTurretModeData(gameMode.turretModeData);
        arena.Init();
    }

    /// <summary>Shows the league's better players along the road. Called again when the ranking has come from the server.</summary>
    public void RefreshEnduranceRecordMarker()
    {
        if (gameMode is not GMEndurance { isRecordMarkerEnabled: true } entry) return;
        enduranceRecordMarker = enduranceRecordMarker.OrNull()
            ?? Templates.Create("EnduranceRecordMarkerManager", Node)?.Get<EnduranceRecordMarkerManager>();
        enduranceRecordMarker?.SetRecords(EnduranceManager.Instance.GetRanks(entry.levelID));
    }
}
