/*
 * Steers by searching simulated futures. On every sixth frame `Step` turns the road's objects into
 * `Spot` rectangles through `See`, lets `Choose` extend candidate paths key by key with `Follow`,
 * and queues the winner's first key. `Hold` then posts the oldest queued key as input. The queue
 * and the held key carry over between frames, so `Step` has to run once per frame for the
 * simulated times to match the game.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>
/// Drives a challenge like a practised player, who knows how the car responds and plans a line through the next gaps.
/// The pilot has human limits: keys only, at most ten changes a second, a reaction time of 0.2 s, and a view of 110 m.
/// </summary>
public sealed class ChallengePilot
{
    private const int FramesPerKey = 6, KeysBehind = 2, KeysAhead = 16, LinesKept = 80;
    private const float Sight = 110, Tick = 1 / 60f, HalfWidth = 1.15f, HalfLength = 2.6f;
    private const float Crash = 100, Miss = 60, NearMiss = 6, SafeRoom = 0.9f, KeyChange = 0.15f;

    /// <summary>An object ahead, as a rectangle on the road relative to the car.</summary>
    private readonly record struct Spot(float X, float Z, float HalfX, float HalfZ, float Speed, bool IsPrey);

    /// <summary>A candidate path, as far as it has been simulated.</summary>
    private readonly record struct Line(float X, float Steering, float Cost, int FirstKey, int LastKey);

    /// <summary>
    /// Two entries of six frames each delay a choice by 12 frames, or 0.2 s. `Choose` runs before
    /// the enqueue, so it sees exactly the keys that will act before its own.
    /// </summary>
    private readonly Queue<int> coming = new(Enumerable.Repeat(0, KeysBehind));
    private int frame, held;

    public void Step()
    {
        if (GameLogic.Instance is not { State: GameLogic.eState.inprogress, vehicle: { } car, roadObjectGenerator: { } road })
        {
            LetGo();
            return;
        }
        if (frame++ % FramesPerKey != 0) return;
        coming.Enqueue(Choose(car, [.. road.GetActiveRoadObjects().Distinct().Select(thing => See(thing, car)).OfType<Spot>()]));
        Hold(coming.Dequeue());
    }

    public void LetGo() => Hold(0);

    /// <summary>
    /// Posts only changes, and releases the old key before pressing the opposite one, so both are
    /// never down together.
    /// </summary>
    private void Hold(int key)
    {
        if (key == held) return;
        if (held != 0) Input.Post(new InputEvent(InputKind.KeyUp, (int)(held < 0 ? Key.Left : Key.Right)));
        if (key != 0) Input.Post(new InputEvent(InputKind.KeyDown, (int)(key < 0 ? Key.Left : Key.Right)));
        held = key;
    }

    /// <summary>
    /// Null means that the planner ignores the thing. `Speed` counts towards the car, hence the
    /// negated walking speed of prey.
    /// </summary>
    private static Spot? See(RoadObject thing, Vehicle car)
    {
        var place = thing is RoadObject_ZombieFat crusher ? crusher.jumpTarget.Position : thing.Node.Position;
        float ahead = place.Z - car.Node.Position.Z;
        if (!thing.isActive || ahead is < -8 or > Sight || thing.IsHit && thing is not RoadObject_Car) return null;
        if (thing is RoadObject_ZombieNormal { type: zombie_normal } zombie)
        {
            // The lower bound of 1 keeps the time finite and positive when the zombie walks away
            // as fast as the car drives.
            float meets = ahead / MathF.Max(car.vehiclePhysics.Speed - zombie.walkVel.Z, 1);
            return ClearRoadDeadline.instance != null && ahead > 0
                ? new Spot(place.X + zombie.walkVel.X * meets, ahead, 0, 0, -zombie.walkVel.Z, IsPrey: true)
                : null;
        }
        // Ramps count as obstacles despite their usual worth.
        if (Autopilot.UsualWorth(thing) >= 0 && thing.type != ramp || thing.Node.GetBelow<BoxCollider>() is not { } box) return null;
        var half = box.Size * box.Node.Scale / 2;
        // Extents of the turned box along the road's axes: half sizes of 1 by 3, turned by 90
        // degrees, reach 3 aside and 1 ahead.
        var reach = Vector3.Abs(box.Node.Right) * half.X + Vector3.Abs(box.Node.Forward) * half.Z;
        return new Spot(place.X, ahead, reach.X, reach.Z, (thing as RoadObject_ZombieStriker)?.speed ?? 0, false);
    }

    /// <summary>The first key of the best line that follows the key presses already queued.</summary>
    private int Choose(Vehicle car, Spot[] spots)
    {
        var start = new Line(car.Node.Position.X, car.vehiclePhysics.currentSteering, 0, 0, held);
        int step = 0;
        foreach (int key in coming) start = Follow(start, key, step++, car.vehiclePhysics, spots);
        List<Line> lines = [start];
        for (; step < KeysBehind + KeysAhead; step++)
        {
            var next = new List<Line>();
            foreach (var line in lines)
                for (int key = -1; key <= 1; key++)
                    next.Add(Follow(step == KeysBehind ? line with { FirstKey = key } : line, key, step, car.vehiclePhysics, spots));
            // Sorting first makes `DistinctBy` keep the cheapest of nearly equal lines, within
            // about half a metre and 4 degrees. It also leaves the best line at index 0.
            lines = [.. next.OrderBy(static line => line.Cost)
                .DistinctBy(static line => (MathF.Round(line.X * 2), MathF.Round(line.Steering / 4))).Take(LinesKept)];
        }
        return lines[0].FirstKey;
    }

    /// <summary>
    /// Simulates one key for six frames and adds its cost; `step` places it in time, so step 2
    /// covers 0.2 to 0.3 s.
    /// </summary>
    private static Line Follow(Line line, int key, int step, VehiclePhysics car, Spot[] spots)
    {
        var (x, steering, cost) = (line.X, line.Steering, line.Cost + (key == line.LastKey ? 0 : KeyChange));
        var (handling, speed) = (car.vParamsSealedModified, MathF.Max(car.Speed, 20));
        for (int i = 0; i < FramesPerKey; i++)
        {
            float sideways = MathF.Sin(steering * Angles.ToRadians) * speed * 1.2f, room = (x < 0 ? x - car.roadLeft : car.roadRight - x);
            // Near the road's edge the game overrides the steering.
            float wheel = key * x <= 0 || room >= 3 ? key : room < 0.5f ? 0 : key * MathF.Max(0, 1 - MathF.Abs(sideways) / 4 / room);
            // Turns at full rate until 10 degrees from the target angle, then ever more slowly.
            steering += handling.turnSpeed * Math.Clamp((wheel * handling.maxTurnAngle - steering) / 10, -1, 1) * Tick * 50;
            x = Math.Clamp(x + sideways * Tick, car.roadLeft, car.roadRight);
        }
        float from = step * FramesPerKey * Tick, to = from + FramesPerKey * Tick;
        foreach (var spot in spots)
        {
            float pace = speed + spot.Speed, meets = (spot.Z - spot.HalfZ - HalfLength) / pace;
            // An obstacle counts in each step during which it overlaps the car lengthwise, prey
            // only in the step that reaches it.
            if (meets >= to || (spot.IsPrey ? meets : (spot.Z + spot.HalfZ + HalfLength) / pace) < from) continue;
            float Aside(float time) => MathF.Abs(float.Lerp(line.X, x, Math.Clamp((time - from) / (to - from), 0, 1)) - spot.X);
            if (spot.IsPrey) cost += Aside(meets) > HalfWidth ? Miss + Aside(meets) : NearMiss * Aside(meets);
            else
            {
                // Overlap makes a crash dearer, so the shallowest hit wins if none can be avoided:
                // a gap of -0.3 costs 100.3, one of 0.45 costs 3, and from 0.9 it is free.
                float gap = MathF.Min(Aside(meets), Aside((spot.Z + spot.HalfZ + HalfLength) / pace)) - spot.HalfX - HalfWidth;
                cost += gap < 0 ? Crash - gap : NearMiss * MathF.Max(0, 1 - gap / SafeRoom);
            }
        }
        // The small square term draws the car to the middle when nothing else matters: 5 m aside
        // costs 0.1.
        return line with { X = x, Steering = steering, Cost = cost + 0.004f * x * x, LastKey = key };
    }
}
