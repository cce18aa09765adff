using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// Fits parts onto a finished body. Each finds its position by raycasts, so that one description serves all cars.
/// The building blocks are in this class's other files, one for each mounting place.
/// </summary>
internal sealed partial class Fitter(CarBody body, float detail)
{
    public CarPlan Car => body.Plan;

    /// <summary>The geometry built so far, in the car's space.</summary>
    public Solid Made { get; } = new() { Detail = detail };

    private bool IsFine => Made.IsFine;

    /// <summary>Named points that the game needs, with their sizes: pipes that spit fire, blades that turn.</summary>
    public List<(string Name, Vector3 Place, float Size)> Marks { get; } = [];

    private void Mark(string name, Vector3 place, float size = 1) => Marks.Add((name, place, size));

    // ---- finding the body's surface ----

    /// <summary>The z of the body's front at that x and y. If the ray passes below the body, it is retried higher up.</summary>
    public float NoseAt(float x, float y)
    {
        for (int i = 0; i < 5; i++)
            if (Seat(new Vector3(x, y + 0.05f * i, 6), -Vector3.UnitZ) is { } way) return 6 - way;
        return Car.Shape.Nose - 0.2f;
    }

    public float TailAt(float x, float y)
    {
        for (int i = 0; i < 5; i++)
            if (Seat(new Vector3(x, y + 0.05f * i, -6), Vector3.UnitZ) is { } way) return way - 6;
        return Car.Shape.Tail + 0.2f;
    }

    /// <summary>How far the body reaches to the side; 0 where the ray misses it.</summary>
    public float SideAt(float y, float z) => Seat(new Vector3(4, y, z), -Vector3.UnitX) is { } way && way < 4 ? 4 - way : 0;

    public float TopAt(float x, float z) => Seat(new Vector3(x, 6, z), -Vector3.UnitY) is { } way ? 6 - way : 0;

    /// <summary>A ray down the very middle might slip through between both halves.</summary>
    private float? Seat(Vector3 start, Vector3 way) =>
        body.Seats.Hit(MathF.Abs(start.X) < 0.001f ? start with { X = 0.001f } : start, way).Distance is var found
            && float.IsFinite(found) ? found : null;

    /// <summary>
    /// A line across the front (or the rear) that clears the body within a band of heights.
    /// A stiff line, as for a bumper, continues straight where the body's corners curve away.
    /// </summary>
    private Vector3[] Across(float y, float half, float gap, float band = 0.08f, bool atRear = false, bool stiff = true)
    {
        int steps = IsFine ? 8 : 4;
        var line = new Vector3[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float x = half * (2f * i / steps - 1), z = float.MinValue;
            for (int k = -1; k <= 1; k++)
                z = MathF.Max(z, atRear ? -TailAt(x, y + k * band) : NoseAt(x, y + k * band));
            line[i] = new Vector3(x, y, z + gap);
        }
        if (stiff)
        {
            float fall = 0.7f * half / steps;
            for (int i = 1; i <= steps; i++) line[i].Z = MathF.Max(line[i].Z, line[i - 1].Z - fall);
            for (int i = steps - 1; i >= 0; i--) line[i].Z = MathF.Max(line[i].Z, line[i + 1].Z - fall);
        }
        if (atRear)
            for (int i = 0; i <= steps; i++) line[i].Z = -line[i].Z;
        return line;
    }
}
