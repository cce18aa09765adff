/*
 * Builds the errands that lead from the hub into a run of each mode. An errand's test picks an
 * entry and checks the energy for it, and Enter then names the button for whatever screen is in
 * front, step by step through the lists, car, weapon and start. The entry is chosen anew at each
 * look, so nothing has to be reset when the story moves on or a tournament ends. Limits per day
 * and per entry come from the diary, which Gamer updates as each run begins.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>The ways into a run of each mode. Each day begins with a few runs of the side modes; the story gets the rest.</summary>
internal sealed class Runs(Diary diary, Habit habit)
{
    /// <summary>
    /// These serve as errand names, as keys of the diary's counters and as the payer during a run.
    /// ModeOf must return the same name that Side was given, or the daily limit would count
    /// nothing.
    /// </summary>
    public const string Story = "story", Challenges = "challenges", Turret = "turret", Leagues = "leagues", Arena = "arena";

    private const int ChallengesADay = 3, RidesADay = 1, LeagueRunsADay = 1, DuelsADay = 3;

    /// <summary>Tries after which a challenge's last stars or a ride's last mission are given up.</summary>
    private const int MostTries = 3;

    /// <summary>Runs of one stage after which gold is paid to skip its open missions.</summary>
    private readonly int runsBeforeSkipping = habit switch { Habit.Stubborn => int.MaxValue, Habit.Hasty => 1, _ => 7 };

    /// <summary>
    /// An earlier mode goes first when several are wanted. The energy is passed as a function,
    /// because its value must be read at each test and not when the list is built.
    /// </summary>
    public Errand[] SideModes =>
    [
        Side(Challenges, ChallengesADay, static () => User.Energy_Challenge, NextWithPrize<GMChallenge>, static hub => hub.btnChallenge),
        Side(Turret, RidesADay, static () => User.Energy_Turret, NextWithPrize<GMTurret>, static hub => hub.btnTurret),
        Side(Leagues, LeagueRunsADay, static () => User.Energy_Endurance, NewestLeague, static hub => hub.btnTournament),
        Side(Arena, DuelsADay, static () => User.Energy_PVP, Tournament, static hub => hub.btnArena),
    ];

    /// <summary>
    /// Has neither a daily limit nor a need to be at home, so Gamer lists it last; placed earlier,
    /// it would starve the errands behind it while there is energy.
    /// </summary>
    public Errand NextStage => new(Story, static () => HasKeyFor(Gear.Stage, User.Energy_Story),
        screen => Enter(screen, Gear.Stage, static hub => hub.btnStory));

    public static string ModeOf(GameMode entry) =>
        entry switch { GMChallenge => Challenges, GMTurret => Turret, GMEndurance => Leagues, GMPvP => Arena, _ => Story };

    /// <summary>
    /// Meant for rides and challenges only: whatever is not a GMTurret is looked up among the
    /// challenge stars.
    /// </summary>
    public static bool HasPrizeLeft(GameMode entry) => entry is GMTurret ride
        ? ride.GetSkullCount() < ride.missions.Count
        : User.GetChallengeActualStar(entry.levelID) < GameLogic.CHALLENGE_MAX_ARMOR;

    private Errand Side(string name, int runsADay, Func<EnergySystem?> keys, Func<GameMode?> choose, Func<GUI_MainMenu, Component> tile)
    {
        // The result of choose is not null here, because Gamer asks for a button only after
        // IsWanted has held.
        return new(name, IsWanted, screen => Enter(screen, choose()!, tile));

        // Side runs can follow one another without a visit to the hub, but do not break in between
        // two tries of a story stage. With a limit of 3, the fourth run is refused, as 3 < 3 is
        // false.
        bool IsWanted() => (Chores.IsAtHome || diary.LastMode != Story) && diary.RunsToday(name) < runsADay &&
            choose() is { } entry && HasKeyFor(entry, keys());
    }

    /// <summary>
    /// False also when there is no energy system, since a comparison with null is false.
    /// </summary>
    private static bool HasKeyFor(GameMode entry, EnergySystem? keys) => keys?.GetEnergies() >= entry.Energy;

    /// <summary>
    /// Rides are exempt from the check for a suitable car.
    /// </summary>
    private static IEnumerable<T> Open<T>() where T : GameMode => MissionSystem.MissionLevels.OfType<T>()
        .Where(static entry => entry.IsUnlocked() && (entry is GMTurret || Gear.CarFor(entry) != null));

    /// <summary>
    /// Takes the entry with the fewest tries, and the first of equals: with 2, 1 and 3 tries the
    /// second is chosen, while the third has been given up. Null when none is left.
    /// </summary>
    private GameMode? NextWithPrize<T>() where T : GameMode =>
        Open<T>().Where(entry => HasPrizeLeft(entry) && diary.Tries(entry) < MostTries).MinBy(diary.Tries);

    private static GameMode? NewestLeague() => Open<GMEndurance>()
        .Where(static league => league.IsAvailable()).MaxBy(static league => (league.RequiredTier, league.RequiredLevel));

    private static bool IsArenaOpen => User.IsLevelCompleted(GameDatas.PVP_UNLOCK_LEVEL.tier, GameDatas.PVP_UNLOCK_LEVEL.levelID);

    /// <summary>The running tournament that allows the newest car.</summary>
    private static GameMode? Tournament() => !IsArenaOpen ? null : PvPManager.tournaments?
        .Where(static tournament => tournament.IsStarted() && !tournament.IsEnded()).Select(static tournament => new GMPvP(tournament, 0))
        .Where(static duel => duel.IsUnlocked() && Gear.CarFor(duel) != null).MaxBy(static duel => Gear.CarFor(duel)!.GetSortValue());

    /// <summary>
    /// Null makes Gamer look for a way out of the screen. The checks of tier and game mode thus
    /// keep him from starting through a popup that belongs to another entry. Duels are compared by
    /// tournament ID, because Tournament returns a new object at each call.
    /// </summary>
    private Node? Enter(GUI_Base screen, GameMode entry, Func<GUI_MainMenu, Component> tile) => (screen, entry) switch
    {
        (GUI_MainMenu hub, _) => tile(hub).Node,
        (GUI_Story chapters, Level) => chapters.GetPanel(entry.tier)?.Node,
        (GUI_Story_Tier map, Level) => map.storyLevels.Find(card => card.GameMode == entry)?.btnBgr.Node,
        (GUI_Challenge list, GMChallenge) => list.GetChallengePanel(entry.levelID)?.Node,
        (GUI_Turret list, GMTurret) => list.GetTurretPanel(entry.levelID)?.Node,
        (GUI_Endurance list, GMEndurance) => list.GetEndurancePanel(entry.levelID)?.Node,
        (GUI_PVP, GMPvP duel) => screen.Find<GUI_PVP_Panel>(card => card.gameMode?.tournamentData.ID == duel.tournamentData.ID)?.Node,
        (GUI_PVP_ArenaInfo, GMPvP) => screen.Named("btnStart"),
        (GUI_CarSelect_Popup cars, _) when cars.gameMode?.tier == entry.tier => ChooseCar(cars, Gear.CarFor(entry)),
        (GUI_WeaponSelect_Popup weapons, _) when weapons.gameMode?.tier == entry.tier => ChooseWeapon(weapons, entry),
        (GUI_StartGame_Story start, Level) when start.GetGameMode() == entry => Start(start, entry),
        (GUI_StartGame_Challenge, GMChallenge) or (GUI_StartGame_Turret, GMTurret) => screen.Named("btn_start"),
        (GUI_Endurance_Info, GMEndurance) => screen.Named("btnStart") ?? screen.Named("btnJoinAndPlay"),
        _ => null,
    };

    /// <summary>
    /// Takes two looks: the first taps the card of the wanted car, and the next finds it selected
    /// and goes on.
    /// </summary>
    private static Node? ChooseCar(GUI_CarSelect_Popup cars, VehicleDatas? car) =>
        GUI_CarSelect_Popup.SelectedVehicle == car ? cars.goContinue : cars.slots.Find(slot => slot.vehicleData == car)?.btnBgr.Node;

    /// <summary>
    /// The steps are ordered: own a weapon, select the best one, fill up for a shooting duel, go
    /// on. Each look returns the first step still open.
    /// </summary>
    private static Node? ChooseWeapon(GUI_WeaponSelect_Popup weapons, GameMode entry)
    {
        if (Gear.WeaponFor(entry) is not { } weapon) return weapons.Named("btnBuyWeapon");
        if (GUI_WeaponSelect_Popup.SelectedWeapon != weapon) return weapons.slots.Find(slot => slot.weaponData == weapon)?.btnBgr.Node;
        bool isShootout = entry is GMPvP && PvPManager.gameMode?.mission?.type is Mission_PVP.eType.ShootZombies;
        // In a shooting duel the need does not end with a purchase, so magazines are bought until
        // CanUpgrade refuses; only then comes the button to go on.
        return Magazine(weapons, isShootout) ?? weapons.goContinue;
    }

    /// <summary>
    /// Tries equals the runs already made, as it is raised when a run begins; by default skipping
    /// is thus first considered after seven.
    /// </summary>
    private Node? Start(GUI_StartGame_Story start, GameMode stage)
    {
        // Buttons are numbered from 1: if mission 0 is finished and mission 1 is open, this taps
        // btn_skip2. At least one mission must be open, as First throws otherwise. Gold is checked
        // again for each further mission.
        if (diary.Tries(stage) >= runsBeforeSkipping && User.Params[eItemID.gold] >= stage.skipPrice && !stage.IsLastLevel())
            return start.Named($"btn_skip{Enumerable.Range(0, stage.missions.Count).First(i => !stage.IsMissionFinished(i)) + 1}");
        return Magazine(start, Gear.LacksAmmo(stage)) ?? start.btn_start.Node;
    }

    /// <summary>The button that buys a magazine; null when none is needed or the gamer can't pay for or carry one more.</summary>
    private static Node? Magazine(GUI_Base screen, bool isNeeded) =>
        isNeeded && new GUI_Upgrade_Component.UpgradeLogic_Ammo().CanUpgrade() ? screen.Named("btnUpgradeAmmo") : null;
}
