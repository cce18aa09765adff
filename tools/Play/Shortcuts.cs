/*
 * Puts the game into a wanted state by writing straight to its player data, running level, road
 * and server link. The methods that take a Step read their arguments from its words, and several
 * throw step.Fails when the game can't do what was asked. Benchmark and Opening are iterators:
 * they do nothing until enumerated, and need a game frame to pass between two values. The others
 * finish within the call. What is kept here from one call to the next is the stopped server's
 * function.
 */
using System.Diagnostics;
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>Play steps that give the player what would take hours to earn, so that a play gets to its subject quickly.</summary>
public static class Shortcuts
{
    /// <summary>Runs the benchmark scene, yielding for each frame the real duration of the previous one.</summary>
    public static IEnumerable<float> Benchmark()
    {
        // The scene need not be current right after this call, so zeros are yielded until it is.
        // The watch starts only then, which keeps loading out of the durations.
        Scenes.Load(CGame.BenchmarkScene);
        while (Scenes.CurrentIndex != CGame.BenchmarkScene) yield return 0;
        // Frames count as at least 1/60 s, as they would on a display.
        for (var watch = Stopwatch.StartNew(); Scenes.CurrentIndex == CGame.BenchmarkScene;)
        {
            float took = MathF.Max((float)watch.Elapsed.TotalSeconds, 1 / 60f);
            // Restarted before the yield, so that the next duration covers what the caller does
            // until it asks again.
            watch.Restart();
            yield return took;
        }
        Console.WriteLine($"benchmark: {User.Quality} at {Engine.Quality.Resolution}");
    }

    /// <summary>
    /// The first word picks the case, the second gives the amount or name. When a guard fails, the
    /// switch goes on to the later cases, so "fuel" without a car ends in an exception instead of
    /// doing nothing.
    /// </summary>
    public static void Have(Step step)
    {
        switch (step.Words[0])
        {
            // The number is the level wanted, but AddFuel takes a change: with 30 in the tank and
            // 100 wanted, it gets 70.
            case "fuel" when GameLogic.Instance is { vehicle: { } car } run: run.AddFuel(step.Number(1) - car._actualFuel); break;
            case "armor" when GameLogic.Instance is { vehicle: { } car } run: run.AddArmor(step.Number(1) - car._actualArmor); break;
            // Only counts upwards: with 3 crates and 5 wanted there are two pickups, with 7 there
            // is none.
            case "crates" when GameLogic.Instance is { } run:
                while (run.GetSupplyCrates() < step.Number(1)) run.PickupSupplyCrate();
                break;
            case "missions" when GameLogic.Instance is { gameMode: { } stage }:
                FinishMissions(stage, (int)step.Number(1));
                break;
            case "rage" when GameLogic.Instance?.vehicle is { } car:
                car.vehiclePhysics.AddBeastModeProgress(step.Number(1) + 0.5f, car.Node.Position, force: true);
                break;
            case "points" when PvPManager.gameMode is { mission: { } mission, tournamentData.ID: var id }:
                // The score passed is the difference to the saved one: 500 wanted with 320 saved
                // sends 180.
                PvPManager.SendMyLastScore(id, mission.type, 0, User.SelectedVehicle, User.SelectedWeapon, [], User.SelectedAvatar,
                    (int)(step.Number(1) - User.GetPVPSaveData(id).Score));
                break;
            case "vip": VIPSystem.Instance.SetPoints(step.Number(1)); break;
            case "gore": User.IsGoreModeEnabled = step.Number(1) > 0; break;
            case "gold": User.Params[eItemID.gold] = (int)step.Number(1); break;
            case "keys" when User.Energy_Story is { } keys:
                // Emptied first, so that the gift alone makes up the new number of keys.
                keys.ConsumeEnergy(keys.GetEnergies());
                keys.ReceiveGift((int)step.Number(1));
                break;
            case "ammo": User.SetAmmo(User.SelectedWeapon, (int)step.Number(1)); break;
            case "stage": User.ActualMissionLevel[eTier.tier1] = (int)step.Number(1); break;
            case "vehicle":
                User.AddVehicle(step.Member<eVehicle>(1));
                User.SelectedVehicle = step.Member<eVehicle>(1);
                break;
            case "weapon":
                User.AddWeapon(step.Member<ePartType>(1));
                User.SelectedWeapon = step.Member<ePartType>(1);
                break;
            case "box": User.AddMysteryBox((int)step.Number(1), 1); break;
            case "sales":
                (GameDatas.USE_FLASH_SALE, GameDatas.FLASH_SALE_START_DELAY) = (true, (int)step.Number(1));
                FlashSaleManager.Setup();
                GameDatas.ListSpecialOffers();
                GUI_2D.Instance?.Get<GUI_MainMenu>()?.RefreshSpecialBundle();
                break;
            case "runs": User.PlayCount = (int)step.Number(1); break;
            case "quest" when Enum.TryParse(step.Words[1], out Quest.eType kind):
                var quest = QuestSystem.GetAllAvailableQuests(kind).FirstOrDefault() ?? throw step.Fails("none of that kind is open");
                quest.OnEvent(quest.MissionType, quest.Param, additive: false);
                break;
            case "achievement":
                var level = AchievementSystem.achievements[step.Member<eAchievement>(1)];
                AchievementSystem.IncreaseValue(level.type, level.maxValue);
                break;
            // TryParse also accepts plain digits, so ContainsKey keeps out values for which the
            // player has no entry. "gold" has its own case above and doesn't get here.
            case var name when Enum.TryParse(name, out eItemID item) && User.Params.ContainsKey(item):
                User.Params[item] = (int)step.Number(1);
                User.OnParamChanged();
                break;
            default: throw step.Fails("nobody drives, or there is no such thing");
        }
    }

    /// <summary>Completes the first missions of the current stage, in a frame that changes nobody's gold.</summary>
    public static void FinishMissions(GameMode stage, int count)
    {
        // The skips need gold, so their price is lent first and the old amount written back last.
        // With 50 gold, a price of 100 and 2 missions, it rises to 250 and ends at 50.
        int gold = User.Params[eItemID.gold];
        User.Params[eItemID.gold] += stage.skipPrice * count;
        for (int i = 0; i < count; i++) MissionSystem.SkipMission(i);
        User.Params[eItemID.gold] = gold;
    }

    /// <summary>What a player's runs have made of the distance between crates by the tenth stage or so.</summary>
    private const float UsualLongestRun = 2500;

    /// <summary>Marks everything before the stage as completed, and everything after it as not begun.</summary>
    public static void Stage(Step step)
    {
        var (chapter, number) = ((eTier)(int)step.Number(0), (int)step.Number(1));
        // GetLevel also finds stages of other tiers, such as gm_endurance, so the chapter is
        // limited separately.
        if (chapter > eTier.tier4 || MissionSystem.GetLevel(chapter, number) == null) throw step.Fails("the story has no such stage");
        Stage(chapter, number);
    }

    /// <summary>
    /// Checks nothing itself, so the caller must name a stage that exists.
    /// </summary>
    public static void Stage(eTier chapter, int number)
    {
        // For chapter 2, stage 5, with 30 stages in the first chapter: tier1 gets 31, one past its
        // last stage, tier2 gets 5, tier3 and tier4 get 0.
        for (var tier = eTier.tier1; tier <= eTier.tier4; tier++)
            User.ActualMissionLevel[tier] = tier == chapter ? number
                : tier > chapter ? 0
                : MissionSystem.MissionLevels.Count(stage => stage.tier == tier) + 1;
        // Otherwise the road would have as many supply crates as a new player's.
        if ((chapter, number) != (eTier.tier1, 1)) User.CrateGenerateMaxDistance = MathF.Max(User.CrateGenerateMaxDistance, UsualLongestRun);
        Lessons.LeaveOnly();
        if (CGame.Level != CGame.eLevel.Mission || GameLogic.Instance == null) return;
        (CGame.ActualTier, CGame.ActualLevelId) = (chapter, number);
        // The level is Mission already; it is set again so that the new chapter and number take
        // effect.
        CGame.SetLevel(CGame.eLevel.Mission);
    }

    /// <summary>Yields once per frame. The opening shot is random, so the stage is restarted until the wanted one comes up.</summary>
    public static IEnumerable<int> Opening(Step step)
    {
        for (int tries = 0; tries < 100; tries++)
        {
            // Until the load is through, Instance is still the previous opening. Without this
            // reference its mode would be taken for the new one's.
            var last = StartCinematic.Instance;
            Scenes.Load((int)CGame.eLevel.Mission);
            while (StartCinematic.Instance == last || GameLogic.Instance is not { IsPlayingIntro: true }) yield return tries;
            if (StartCinematic.Instance!.mode == step.Number(0)) yield break;
        }
        // A hundred misses in a row count as proof that the shot doesn't exist.
        throw step.Fails("there is no such shot");
    }

    public static void Put(Step step)
    {
        if (GameLogic.Instance is not { vehicle: { } car, roadObjectGenerator: { } road }) throw step.Fails("nobody drives");
        // Handled before any number is read, because this word comes without a position.
        if (step.Words[0] == "nothing")
        {
            road.DeactivateAllObjects();
            return;
        }
        // The offsets run along the world's axes, whichever way the car points, and the height is
        // 0. A car at X 2, Z 100 with offsets 3 and 40 gives X 5, Z 140.
        var place = new Vector3(car.Node.Position.X + step.Number(1), 0, car.Node.Position.Z + step.Number(2));
        road.SpawnRoadObject(step.Member<RoadObject.eRoadObjectType>(0), place,
            Angles.ToRotation(0, step.Words.Length > 3 ? step.Number(3) : 0, 0), isFixedRotation: true, loadTargetMarker: false);
    }

    public static void Roads(Step step)
    {
        var stage = MissionSystem.GetLevel(CGame.ActualTier, CGame.ActualLevelId) ?? throw step.Fails("no stage is driven");
        // Each word names one road, in the order given. The list must be in place before SetLevel
        // starts the mission again.
        stage.FixRoadList = [.. step.Words.Select((_, i) => step.Member<Road.eID>(i))];
        CGame.SetLevel(CGame.eLevel.Mission);
    }

    /// <summary>
    /// Holds the server's function while it is stopped, and is null while it is up.
    /// </summary>
    private static Func<byte[], byte[]>? silencedServer;

    public static void Server(bool isUp)
    {
        if (isUp) ServerLink.LocalServer = silencedServer ?? ServerLink.LocalServer;
        // Must run before the next line replaces LocalServer. When the server is stopped twice in
        // a row, the function saved first is kept, not the one that throws.
        silencedServer = isUp ? null : silencedServer ?? ServerLink.LocalServer;
        if (!isUp) ServerLink.LocalServer = static _ => throw new IOException("the play has stopped the server");
    }

    /// <summary>The window is minimised and restored: the events of a real window, in its order.</summary>
    public static void Minimise()
    {
        Input.ReleaseAll();
        // Focus is lost before the pause and regained after it. No frame passes between the four
        // events.
        World.Current.AppFocus(false);
        World.Current.AppPause(true);
        World.Current.AppPause(false);
        World.Current.AppFocus(true);
    }

    public static void Quality(Step step)
    {
        QualitySetting.Set(User.Quality = step.Member<eQuality>(0));
        // A player can't change it during a run, so no run is prepared for that.
        if (GameLogic.IsGoingOn) Renderer.Rehearse();
    }
}
