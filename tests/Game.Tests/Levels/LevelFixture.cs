using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Levels;

/// <summary>A player in the garage, who can be put into the middle of a run.</summary>
public abstract class LevelFixture : ProfileFixture
{
    protected LevelFixture() => new Node("Localization").Add<Localization>().Awaken();

    /// <summary>Starts a run of an entry, past the start zone, in a car that stands still.</summary>
    protected static GameLogic Enter(GameMode entry)
    {
        MissionSystem.Select(entry.tier, entry.levelID);
        if (entry is Level) User.ActualMissionLevel[entry.tier] = entry.levelID;
        MissionSystem.OnResetLastMatchData();
        MissionSystem.StartMatch();

        VehicleTemplates.Register();
        var run = new Node("run").Add<GameLogic>();
        run.vehicle = Templates.Create("Vehicle_musclecar")!.Get<Vehicle>();
        run.vehicle!._actualArmor = entry is GMChallenge ? 3 : 50;
        run.vehicle._actualFuel = 50;
        run.gameMode = entry;
        entry.OnStart();
        run.State = GameLogic.eState.inprogress;
        return run;
    }

    /// <summary>A story stage with these missions, in the middle of a run.</summary>
    protected static Level Play(params Mission[] missions)
    {
        var stage = (Level)MissionSystem.GetLevel(eTier.tier1, 5)!;
        stage.missions = [.. missions];
        Array.Clear(stage.missionParams);
        Enter(stage);
        return stage;
    }

    protected static void Reach(float metres, bool inBeastMode = false) => MissionSystem.SetIngameParams(new(metres, inBeastMode));

    /// <summary>Puts the car further down the road and lets the run notice.</summary>
    protected static void DriveTo(float metres)
    {
        GameLogic.Instance!.vehicle!.Node.Position = new Vector3(0, 0, metres + GameLogic.StartZone);
        GameLoop.Frame(0.01f);
        GameLoop.Frame(0.01f);
    }
}
