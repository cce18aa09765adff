using Sorvik.Game;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>
/// The step "endings": a driver who ignores the road is wrecked, or one who keeps to its edge runs out of fuel, again and again in every
/// landscape, and each time the pictures up to the offer of a revive are judged.
/// </summary>
internal sealed class Endings(Step step)
{
    private const int FramesPerSecond = 60, FramesPerLook = 6;
    private const float Tank = 40;

    /// <summary>The longest drive in frames, after which the car is wrecked even without an accident.</summary>
    private const int LongestDrive = 12 * FramesPerSecond;

    /// <summary>The time in frames that a driver needs to reach the edge of the road.</summary>
    private const int ToTheEdge = 4 * FramesPerSecond;

    /// <summary>A camera that moves so many metres across the road within a frame has jumped.</summary>
    private const float Jump = 2;

    /// <summary>The frames until the cut to the shot of the wreck.</summary>
    private const int Cut = 3;

    /// <summary>So many looks in a row in which the car is hidden are a fault.</summary>
    private const int Hidden = 4;

    private static readonly (string Name, Road.eID[] Roads)[] lands =
    [
        ("city", [Road.eID.urban1, Road.eID.urban2, Road.eID.urban3, Road.eID.urban4]),
        ("alley", [Road.eID.urban_alley_in, .. Enumerable.Repeat(Road.eID.urban_alley_loop, 20)]),
        ("tunnel", [Road.eID.tunnel1]),
        ("desert", [Road.eID.desert1]),
        ("forest", [Road.eID.forest1, Road.eID.forest2, Road.eID.forest3]),
    ];

    /// <summary>Drives along one edge of the road, where there is least room for a camera.</summary>
    private sealed class EdgePilot(bool isLeft) : Autopilot
    {
        protected override float BestLane(Vehicle car, List<RoadObject> things)
        {
            var edges = car.vehiclePhysics.GetCurrentRoadWidth();
            return isLeft ? edges.X + HalfCar : edges.Y - HalfCar;
        }
    }

    private readonly GameLogic.eState ending = step.Words[0] switch
    {
        "wreck" => GameLogic.eState.endedArmor,
        "fuel" => GameLogic.eState.endedFuel,
        _ => throw step.Fails("a run ends by wreck or fuel"),
    };

    private bool IsWreck => ending == GameLogic.eState.endedArmor;

    /// <summary>The frames until a revive is offered.</summary>
    private int Shown => (IsWreck ? 4 : 5) * FramesPerSecond - FramesPerLook;

    private int looks, seen, jumps, ends, lost;

    /// <summary>Yields once per frame.</summary>
    public IEnumerable<int> Frames()
    {
        int number = (int)step.Number(1);
        for (int i = 0; i < lands.Length; i++)
        {
            foreach (int frame in Begin(lands[i].Roads)) yield return frame;
            var critic = new Critic();
            for (int done = i; done < number; done += lands.Length)
            {
                Autopilot driver = IsWreck ? new BlindPilot(done) : new EdgePilot(isLeft: done % 2 == 0);
                foreach (int frame in Drive(driver)) yield return frame;
                foreach (int frame in Judge(critic)) yield return frame;
                foreach (int frame in Revive()) yield return frame;
            }
            Console.WriteLine($"{step.Words[0]}, {lands[i].Name} and before: {this}");
        }
        if (jumps + ends + lost > 0) throw step.Fails($"{this}");
    }

    public override string ToString() => $"the car shows in {seen} of {looks} pictures and was lost {lost} times, " +
        $"the camera jumped {jumps} times, the world ended in {ends} pictures";

    private static GameLogic Run => GameLogic.Instance!;

    private static IEnumerable<int> Begin(Road.eID[] roads)
    {
        var last = GameLogic.Instance;
        MissionSystem.GetLevel(CGame.ActualTier, CGame.ActualLevelId)!.FixRoadList = roads;
        CGame.SetLevel(CGame.eLevel.Mission);
        while (GameLogic.Instance == last || GameLogic.Instance is not { State: GameLogic.eState.inprogress, DistanceReal: > 0 })
            yield return 0;
    }

    private IEnumerable<int> Drive(Autopilot driver)
    {
        var car = Run.vehicle!;
        Run.AddFuel(Tank - car._actualFuel);
        // The next hit is the last.
        Run.AddArmor((IsWreck ? 1 : Tank) - car._actualArmor);
        for (int frame = 0; Run.State != ending; frame++)
        {
            if (IsWreck && frame > LongestDrive) Run.AddArmor(-car._actualArmor);
            if (!IsWreck && frame > ToTheEdge) Run.AddFuel(-car._actualFuel);
            driver.Step();
            yield return frame;
        }
        driver.LetGo();
    }

    private IEnumerable<int> Judge(Critic critic)
    {
        var camera = CameraLogic.Instance!.mainCamera!;
        int hidden = 0;
        float place = 0;
        for (int frame = 0; frame < Shown; frame++)
        {
            yield return frame;
            if (frame > Cut && MathF.Abs(camera.Node.Position.X - place) > Jump) jumps++;
            place = camera.Node.Position.X;
            if (frame % FramesPerLook != 0) continue;
            var view = critic.Look(Run.vehicle!, camera);
            looks++;
            hidden = view.ShowsCar ? 0 : hidden + 1;
            if (view.ShowsCar) seen++;
            if (hidden == Hidden) lost++;
            if (view.EndsTheWorld) ends++;
        }
    }

    private IEnumerable<int> Revive()
    {
        GUI_2D.Instance!.Run(Run.Revive(ending, (int)Tank, (int)Tank));
        for (int i = 0; i < FramesPerSecond || Run.State != GameLogic.eState.inprogress; i++) yield return i;
    }
}
