using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>
/// Judges how a run's camera shows its car, by small pictures of what it sees: one with the car, one without it and one of the car alone.
/// Fire and smoke are left out, because an explosion may hide a wreck. Needs a window, since nothing is drawn without one.
/// </summary>
internal sealed class Critic
{
    private const int Width = 160, Height = 90;

    /// <summary>Layers that nothing else is drawn on.</summary>
    private const int CarAlone = 31, Fire = 30;

    /// <summary>No material has this colour, so it shows only where nothing is drawn.</summary>
    private static readonly Color nothing = new(1, 0, 1);

    /// <summary>Rays that point down at least this much end on the ground.</summary>
    private const float Downward = 0.06f;

    /// <param name="Size">The share of the picture that the car would fill if nothing stood before it.</param>
    /// <param name="Seen">The share of the picture in which the car shows.</param>
    /// <param name="Hole">The share of the picture in which there should be ground and is nothing.</param>
    public readonly record struct View(float Size, float Seen, float Hole)
    {
        /// <summary>At least half of the car shows, and it is large enough to be recognised.</summary>
        public bool ShowsCar => Seen > 0.004f && Seen > 0.4f * Size;

        public bool EndsTheWorld => Hole > 0.002f;
    }

    private readonly Camera camera = new Node("Critic").Add(new Camera { Enabled = false, Clear = ClearMode.Color, Background = nothing });
    private readonly List<(Node Node, int Layer)> parts = [];

    public View Look(Vehicle car, Camera seen)
    {
        camera.Node.Place(seen.Node.Position, seen.Node.Rotation);
        (camera.FieldOfView, camera.Near, camera.Far) = (seen.FieldOfView, seen.Near, seen.Far);
        parts.Clear();
        foreach (var part in car.Node.AllBelow<CarMesh>(inactiveToo: false)) PutOn(CarAlone, part.Node);
        foreach (var flames in World.Current.FindAll<ParticleSystem>()) PutOn(Fire, flames.Node);
        var all = Take(~(1 << Fire));
        var without = Take(~(1 << Fire | 1 << CarAlone));
        var alone = Take(1 << CarAlone);
        foreach (var (node, layer) in parts) node.Layer = layer;

        int size = 0, shown = 0, hole = 0;
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                if (!IsNothing(alone[x, y]))
                {
                    size++;
                    if (Differ(all[x, y], without[x, y])) shown++;
                }
                if (IsNothing(all[x, y]) && PointsDown(x, y)) hole++;
            }
        const float Pixels = Width * Height;
        return new View(size / Pixels, shown / Pixels, hole / Pixels);
    }

    private void PutOn(int layer, Node part)
    {
        parts.Add((part, part.Layer));
        part.Layer = layer;
    }

    private Picture Take(int layers)
    {
        camera.LayerMask = layers;
        return camera.Photograph(Width, Height) ?? throw new InvalidOperationException("Without a window there is nothing to judge");
    }

    /// <summary>By more than a black wreck from the night behind it.</summary>
    private static bool Differ(ReadOnlySpan<byte> a, ReadOnlySpan<byte> b)
    {
        const int Noticed = 8;
        return Math.Abs(a[0] - b[0]) > Noticed || Math.Abs(a[1] - b[1]) > Noticed || Math.Abs(a[2] - b[2]) > Noticed;
    }

    private static bool IsNothing(ReadOnlySpan<byte> pixel) => pixel[0] > 250 && pixel[1] < 5 && pixel[2] > 250;

    private bool PointsDown(int x, int y)
    {
        float slope = MathF.Tan(camera.FieldOfView * Angles.ToRadians / 2);
        var way = new Vector3((2 * (x + 0.5f) / Width - 1) * slope * Width / Height, (1 - 2 * (y + 0.5f) / Height) * slope, 1);
        return Vector3.Normalize(Vector3.Transform(way, camera.Node.Rotation)).Y < -Downward;
    }
}
