using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>
/// Drives with the keys like a decent player: steers for pick-ups and zombies, avoids hazards, and fires at what stands ahead.
/// Plays and tests call <see cref="Step"/> before each frame.
/// </summary>
public class Autopilot
{
    protected const float HalfCar = 1.3f;
    private const float LaneStep = 0.5f, FireWithin = 70;

    /// <summary>Seconds for which the car still slides sideways after the key is let go.</summary>
    private const float Slide = 0.16f;

    /// <summary>
    /// The pilot assumes 1 m/s of sideways speed per degree of the car's turn angle above this, about half the real value.
    /// </summary>
    private const float UnfeltAngle = 6;

    /// <summary>Turret rides and challenges have pilots of their own.</summary>
    private readonly TurretPilot gunner = new();
    private readonly ChallengePilot challenger = new();

    private Key steering, firing;
    private readonly Queue<(Key Way, bool HasTarget)> decided = new(32);

    /// <summary>Scores driving through an object; negative for objects to avoid.</summary>
    public Func<RoadObject, float> Worth { get; init; } = UsualWorth;

    public bool Fires { get; init; } = true;

    /// <summary>The reaction time in frames, between seeing something and pressing the key.</summary>
    public int Delay { get; init; }

    public static float UsualWorth(RoadObject thing) => thing.type switch
    {
        powerup_fuel => 8,
        powerup_coin => 1,
        zombie_normal => 1.5f,
        ramp => 0.5f,
        > MIN_POWERUP and < MAX_POWERUP => 4,
        > MIN_ZOMBIE and < MAX_EXPLOSIVE or crater => -25,
        _ => 0,
    };

    /// <summary>How many metres ahead the pilot looks.</summary>
    protected virtual float Sight => 110;

    public void Step()
    {
        if (GameLogic.Instance?.gameMode is GMTurret)
        {
            gunner.Step();
            return;
        }
        if (GameLogic.Instance?.gameMode is GMChallenge)
        {
            challenger.Step();
            return;
        }
        // A car without fuel still rolls on, perhaps to a power-up.
        if (GameLogic.Instance is not
            { State: GameLogic.eState.inprogress or GameLogic.eState.endedFuel, vehicle: { } car, roadObjectGenerator: { } road })
        {
            LetGo();
            return;
        }
        var things = road.GetActiveRoadObjects();
        // A delayed pilot releases the key earlier, and allows for the key presses that are still queued.
        float miss = BestLane(car, things) - car.Node.Position.X - car.vehiclePhysics.velocity.X * (Slide + Delay * Clock.Delta);
        float swerve = (car.vehiclePhysics.vParamsSealedModified.maxTurnAngle - UnfeltAngle) * Clock.Delta;
        foreach (var (coming, _) in decided) miss -= coming == Key.Right ? swerve : coming == Key.Left ? -swerve : 0;
        decided.Enqueue((MathF.Abs(miss) < 0.5f ? Key.None : miss < 0 ? Key.Left : Key.Right,
            Fires && car.GetEquipedWeapon() is { magazines: > 0 } && HasTarget(car, things)));
        if (decided.Count <= Delay) return;
        var (way, hasTarget) = decided.Dequeue();
        Hold(ref steering, way);
        // Each press fires one shot, so the key is released in between.
        Hold(ref firing, hasTarget && firing == Key.None ? Key.Space : Key.None);
    }

    public void LetGo()
    {
        decided.Clear();
        Hold(ref steering, Key.None);
        Hold(ref firing, Key.None);
        gunner.LetGo();
        challenger.LetGo();
    }

    protected virtual float BestLane(Vehicle car, List<RoadObject> things)
    {
        var (place, edges) = (car.Node.Position, car.vehiclePhysics.GetCurrentRoadWidth());
        float best = place.X, bestWorth = float.MinValue;
        for (float lane = edges.X + HalfCar; lane <= edges.Y - HalfCar; lane += LaneStep)
        {
            float worth = WorthOfLane(lane) - 0.03f * MathF.Abs(lane - place.X);
            foreach (var thing in things)
            {
                // A leaping crusher counts as being at its landing ring.
                var there = thing is RoadObject_ZombieFat { jumpTarget: { ActiveSelf: true } ring } ? ring.Position : thing.Node.Position;
                var (x, ahead) = (there.X, there.Z - place.Z);
                if (ahead < 0 || ahead > Sight || thing.IsHit) continue;
                // How far sideways the car can get towards that lane before it reaches the object.
                float reach = MathF.Max(0, ahead - 8) * 0.15f;
                float passes = place.X + Math.Clamp(lane - place.X, -reach, reach);
                worth += WorthOfPassing(thing, x - passes) * (1.2f - ahead / Sight);
            }
            if (worth > bestWorth) (best, bestWorth) = (lane, worth);
        }
        return best;
    }

    protected virtual float WorthOfLane(float lane) => 0;

    /// <param name="aside">The object's offset to the right of the car's centre at the moment of passing.</param>
    protected virtual float WorthOfPassing(RoadObject thing, float aside)
    {
        float value = Worth(thing);
        return value * Closeness(thing, aside, value);
    }

    /// <summary>
    /// 1 where the car would touch the object. Beside a hazard it fades over a metre, so that the pilot aims for the middle of a gap.
    /// </summary>
    protected static float Closeness(RoadObject thing, float aside, float value)
    {
        float room = MathF.Abs(aside) - HalfCar - (value < 0 ? HalfWidth(thing) : 0);
        return room < 0 ? 1 : value < 0 ? 0.3f * MathF.Max(0, 1 - room) : 0;
    }

    /// <summary>Half the object's width across the road, allowing for cars that stand sideways.</summary>
    protected static float HalfWidth(RoadObject thing) => thing.type switch
    {
        roadblock_car or roadblock_explodingcar or explodable_car => 1 + 1.4f * MathF.Abs(thing.Node.Forward.X),
        > MIN_ROADBLOCK and < MAX_ROADBLOCK or crater => 1.65f,
        _ => 0.9f,
    };

    protected virtual bool HasTarget(Vehicle car, List<RoadObject> things)
    {
        foreach (var thing in things)
        {
            var to = thing.Node.Position - car.Node.Position;
            if (thing.type is > MIN_ZOMBIE and < MAX_ZOMBIE or barrel && !thing.IsHit && to.Z is > 10 and < FireWithin &&
                MathF.Abs(to.X) < 5)
                return true;
        }
        return false;
    }

    private static void Hold(ref Key held, Key key)
    {
        if (key == held) return;
        if (held != Key.None) Input.Post(new InputEvent(InputKind.KeyUp, (int)held));
        if (key != Key.None) Input.Post(new InputEvent(InputKind.KeyDown, (int)key));
        held = key;
    }
}
