using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>
/// Drives down a filled road roughly as a person would: looks ahead, now and then chooses a place across the road, and slightly misses it.
/// Counts the kills, coins and crashes.
/// </summary>
/// <param name="Sight">How far ahead the driver plans, in metres.</param>
/// <param name="Pause">Metres between two decisions.</param>
/// <param name="Error">How far the driver misses the chosen place, in metres.</param>
internal sealed record TestDriver(string Name, float Sight, float Pause, float Error)
{
    public static readonly TestDriver[] All = [new("careful", 150, 25, 0.35f), new("par", 115, 40, 0.7f), new("clumsy", 85, 60, 1.1f)];

    /// <summary>
    /// In metres: sideways way per metre ahead, half the car's width, how near a zombie or coin must be, and the edge of the road.
    /// </summary>
    private const float Steering = 0.1f, HalfCar = 1.05f, Reach = 0.45f, Edge = 7.9f;

    public record struct Take(float Kills, float Coins, float Crashes);

    /// <summary>Returns the figures per kilometre.</summary>
    public Take Drive(Course course, Rng random)
    {
        var take = new Take();
        float x = 0, target = 0, decidesAt = 0;
        int next = 0;
        for (float z = PatternComposer.StartLength; z < course.Length; z++)
        {
            if (z >= decidesAt)
            {
                target = Decide(course, next, x, z) + Error * (random.Value + random.Value - 1) * 1.7f;
                decidesAt = z + Pause * random.Range(0.7f, 1.3f);
            }
            x = Math.Clamp(x + Math.Clamp(target - x, -Steering, Steering), -Edge, Edge);
            for (; next < course.Spots.Count && course.Spots[next].Place.Y < z; next++) Meet(course.Spots[next], x, ref take);
        }
        float km = (course.Length - PatternComposer.StartLength) / 1000;
        return new Take(take.Kills / km, take.Coins / km, take.Crashes / km);
    }

    private static void Meet(in Course.Spot spot, float x, ref Take take)
    {
        if (MathF.Abs(spot.Place.X - x) > HalfCar + (spot.Thing.IsObstacle ? spot.Thing.Width / 2 : Reach)) return;
        // These cost no armor.
        if (spot.Thing.Supply is Supply.Craters or Supply.Boulders or Supply.Meteors) return;
        if (spot.Thing.IsObstacle || spot.Thing.Supply == Supply.Strikers) take.Crashes++;
        else if (spot.Thing.Type == RoadObject.eRoadObjectType.powerup_coin) take.Coins++;
        else if (spot.Thing.Supply is Supply.Zombies or Supply.Grabbers or Supply.Crushers) take.Kills++;
    }

    /// <summary>The place across the road that promises most, counting what lies on the way there.</summary>
    private float Decide(Course course, int first, float x, float z)
    {
        var (best, found) = (float.MinValue, x);
        for (float aim = -Edge; aim <= Edge; aim += 0.4f)
        {
            float worth = -MathF.Abs(aim - x) * 0.08f;
            for (int i = first; i < course.Spots.Count && course.Spots[i].Place.Y < z + Sight; i++)
            {
                var (thing, place) = course.Spots[i];
                float way = MathF.Max(place.Y - z, 0) * Steering;
                float there = x + Math.Clamp(aim - x, -way, way);
                float room = MathF.Abs(place.X - there) - HalfCar;
                float soon = 1 - 0.5f * (place.Y - z) / Sight;
                if (thing.IsObstacle || thing.Supply == Supply.Strikers) worth -= room < thing.Width / 2 + 0.5f ? 9 * soon : 0;
                else if (room < Reach) worth += (thing.Supply == Supply.Nothing ? 0.5f : 1) * soon;
            }
            if (worth > best) (best, found) = (worth, aim);
        }
        return found;
    }

    /// <summary>Prints what stands on a kilometre of each stage, and each driver's kills, coins and crashes there.</summary>
    public static void Print()
    {
        Console.WriteLine($"{"",-28}{"zomb",5}{"coin",5}{"hurd",5}{"crat",5}{"fire",5}{"boul",5}" +
            $"{"mete",5}{"ramp",5}{"barr",5}{"stri",5}{"grab",5}{"crus",5}" +
            $"   kills / coins / crashes: {string.Join(", ", All.Select(driver => driver.Name))}");
        foreach (string path in SetPlan.All.Keys)
        {
            var course = new Course(path, 25_000, new Rng(1));
            Console.Write($"{path["Patterns/".Length..],-28}");
            for (var supply = Supply.Zombies; supply < Supply.COUNT; supply++)
                Console.Write($"{course.PerKilometre(thing => thing.Supply == supply && thing.Letter != '^'),5:0.0}");
            foreach (var driver in All)
            {
                var take = driver.Drive(course, new Rng(2));
                Console.Write($"   {take.Kills,4:0.0} {take.Coins,4:0.0} {take.Crashes,4:0.0}");
            }
            Console.WriteLine();
        }
    }
}
