/*
 * Adds flat marks to a stretch through stretch.Mark, giving the middle across and along the road,
 * the width and length, a turn in degrees and a strength. Lines and Crossing follow fixed
 * patterns, while Wear scatters its marks with the stretch's random numbers. RoadMaker.Lay calls
 * Lines before Wear, and RoadMesher.Marked turns the placed marks into a mesh.
 */
namespace Sorvik.Content;

/// <summary>Paints lines, cracks and stains on the road.</summary>
public static class RoadMarks
{
    /// <summary>Longer marks are split into pieces of this length, so that they follow the road's bend.</summary>
    private const float Piece = 10;

    private const float LineWidth = 0.34f;

    public static void Lines(Stretch stretch, float from, float to)
    {
        // Pieces keep their full length: a range of 25 m is painted up to 30 m, while a remainder
        // of up to 1 m is dropped.
        for (float z = from; z < to - 1; z += Piece)
        {
            float middle = z + Piece / 2;
            stretch.Mark(Mark.DoubleLine, 0, middle, 0.5f, Piece);
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                stretch.Mark(Mark.YellowLine, side * (Ground.RoadEdge - 0.75f), middle, LineWidth, Piece, strength: 0.9f);
                // The dash covers 0.4 to 4 m of each piece, which leaves a gap of 6.4 m before the
                // next.
                stretch.Mark(Mark.Dash, side * Ground.RoadEdge / 2, z + 2.2f, LineWidth, 3.6f);
            }
        }
    }

    /// <summary>A zebra crossing, with an arrow in each lane before it.</summary>
    public static void Crossing(Stretch stretch, float z)
    {
        // Twelve bars, from -8.25 to 8.25.
        for (float x = -8.25f; x < 8.5f; x += 1.5f) stretch.Mark(Mark.Bar, x, z, 0.85f, 4.5f, 0, 0.85f);
        // The lanes' middles lie at a quarter and three quarters of the road's half width. The two
        // on the left point towards the driver.
        for (int lane = 0; lane < 4; lane++)
            stretch.Mark(Mark.Arrow, (lane - 1.5f) * Ground.RoadEdge / 2, z - 14, 2.6f, 6, lane < 2 ? 180 : 0, 0.8f);
    }

    /// <summary>Cracks, tar, skid marks and blood, in a different mix for each landscape.</summary>
    public static void Wear(Stretch stretch, float from, float to)
    {
        var rng = stretch.Rng;
        float length = to - from;
        float X(float edge = 7.5f) => rng.Range(-edge, edge);
        // Keeps a mark's middle that far from both ends, so the range must be longer than twice
        // the half.
        float Z(float half) => rng.Range(from + half, to - half);
        // The counts grow with the length and are rounded down: 60 m gets 12 cracks, 2 and 3 tar
        // marks, 4 skids and one each of patch, blood and oil.
        for (int i = 0; i < (int)(length / 5); i++)
        {
            float size = rng.Range(3f, 6.5f);
            // The upper bound is exclusive, hence the + 1. The pick relies on the order of the
            // Mark values between Cracks1 and Net.
            stretch.Mark((Mark)rng.Range((int)Mark.Cracks1, (int)Mark.Net + 1), X(6.5f), Z(4), size, size,
                rng.Range(0, 4) * 90, rng.Range(0.6f, 1f));
        }
        for (int i = 0; i < (int)(length / 25); i++) stretch.Mark(Mark.Tar1, X(7), Z(6), 2.5f, 11, rng.Range(0, 2) * 180, 0.7f);
        for (int i = 0; i < (int)(length / 18); i++) stretch.Mark(Mark.Tar2, X(4.5f), Z(3), 3.5f, 9, 90 + rng.Range(-8f, 8f), 0.7f);
        // At most one message for each call, with a chance of one half at 210 m. It is hardly
        // turned, so that it stays readable.
        if (rng.Chance(length / 420))
            stretch.Mark((Mark)rng.Range((int)Mark.Help, (int)Mark.NoHope + 1), stretch.Side() * 2.4f,
                Z(7), 4.2f, 11, rng.Range(-4f, 4f), 0.75f);
        for (int i = 0; i < (int)(length / 14); i++)
            stretch.Mark(rng.Chance(0.5f) ? Mark.Skid1 : Mark.Skid2, X(6), Z(7), 2, rng.Range(7f, 13f),
                rng.Range(-14f, 14f) + (rng.Chance(0.5f) ? 180 : 0), rng.Range(0.7f, 1f));
        for (int i = 0; i < (int)(length / 50); i++)
            stretch.Mark(Mark.Patch, X(6), Z(3), rng.Range(2f, 3.5f), rng.Range(2.5f, 5f), 0, 0.55f);
        for (int i = 0; i < (int)(length / 45); i++)
            stretch.Mark(rng.Chance(0.5f) ? Mark.Blood1 : Mark.Blood2, X(), Z(2), 2.4f, rng.Range(2f, 4f),
                rng.Range(0, 4) * 90, rng.Range(0.5f, 0.85f));
        for (int i = 0; i < (int)(length / 60); i++) stretch.Mark(Mark.Oil, X(5), Z(3), 3, 4, 0, 0.7f);
        if (rng.Chance(length / 300)) stretch.Mark(Mark.Scorch, X(5), Z(4), 5, 6, 0, 0.6f);
    }
}
