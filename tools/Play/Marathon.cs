/*
 * Plays a chain of stages and stops at the first run that fails a check. Frames is an iterator:
 * the caller plays a frame for each element, and the autopilot acts only when the next one is
 * asked for. For each run it equips the player, loads the stage, drives until the results appear,
 * checks the run and adds it to the totals.
 */
using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>
/// Drives the stages of the story one after the other, round and round, each from the loading of its scene to its results.
/// </summary>
internal static class Marathon
{
    private const float LongestRun = 900;
    private const int RunsPerReport = 20;

    public static IEnumerable<float> Frames(Step step, float frameLength)
    {
        var stages = MissionSystem.MissionLevels.OfType<Level>().ToList();
        var autopilot = new Autopilot();
        // The optional second number is the index of the first run, so a later part of the chain
        // can be played alone: with 20 stages, index 45 is stage 5 in round 2.
        int errors = Log.ErrorCount, runs = (int)step.Number(0), first = step.Words.Length > 1 ? (int)step.Number(1) : 0, kills = 0;
        double began = Clock.RealTime, metres = 0;
        for (int i = first; i < first + runs; i++)
        {
            var stage = stages[i % stages.Count];
            Equip(stage, round: i / stages.Count);
            // Taken before the stage loads: while the instance is still this one, a results screen
            // may belong to the previous run.
            var last = GameLogic.Instance;
            Shortcuts.Stage(stage.tier, stage.levelID);
            double start = Clock.RealTime;
            while (GameLogic.Instance == last || GUI_2D.Instance?.Get<GUI_Results>() == null)
            {
                if (Clock.RealTime - start > LongestRun) throw Fails($"no results, '{GameState.FrontScreen()}' is in front");
                autopilot.Step();
                yield return frameLength;
            }
            if (GameLogic.Instance is not { DistanceReal: > 0 } run || run.gameMode != stage) throw Fails("it was not driven");
            if (Log.ErrorCount > errors) throw Fails("there is an error in the log");
            if ((i + 1 - first) % RunsPerReport == 0) ReportMemory(i + 1 - first);
            (metres, kills) = (metres + run.DistanceReal, kills + run.Kills);

            PlayException Fails(string why) => step.Fails($"run {i + 1}, {stage.tier} {stage.levelID}: {why}");
        }
        Console.WriteLine($"{runs} runs: {(Clock.RealTime - began) / 3600:0.0} hours of play, {metres / 1000:0} km, {kills} kills");
    }

    /// <summary>
    /// No collection is forced, so the figure for objects can include garbage.
    /// </summary>
    private static void ReportMemory(int runs) => Console.WriteLine(
        $"after {runs} runs: process {Environment.WorkingSet >> 20} MB, objects {GC.GetTotalMemory(false) >> 20} MB");

    /// <summary>Each round uses another vehicle of the chapter and another weapon; the first round has no weapon.</summary>
    private static void Equip(Level stage, int round)
    {
        var vehicles = VehicleDatas.datas.Where(vehicle => vehicle.tier == stage.tier).ToList();
        User.AddVehicle(vehicles[round % vehicles.Count].vType);
        User.SelectedVehicle = vehicles[round % vehicles.Count].vType;
        if (round == 0) return;
        var weapons = WeaponDatas.datas.Where(weapon => weapon.partType != ePartType.weapon_rifle_turret).ToList();
        // Round 0 has returned above, so round 1 takes the first weapon; with 4 weapons, round 5
        // takes it again.
        User.AddWeapon(weapons[(round - 1) % weapons.Count].partType);
        User.SelectedWeapon = weapons[(round - 1) % weapons.Count].partType;
    }
}
