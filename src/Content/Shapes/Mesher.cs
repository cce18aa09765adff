/*
 * Samples a signed distance function on a grid and builds triangles along its zero level, block by
 * block. Make keeps the blocks that hold both signs, has AddPoints number the vertices of all of
 * them, and then has AddSquares join these, in that order because a quad at a block's low side
 * uses points of its neighbours. Snap, Normal and Openness need no blocks: they query a field
 * directly to refine positions, get normals and estimate shading.
 */
using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// Turns a distance field into triangles (surface nets): one vertex in every cell that the surface crosses, one quad for every crossed
/// edge. Blocks that lie wholly inside or outside are skipped after a single sample.
/// </summary>
public static class Mesher
{
    private const int Cells = 8;
    /// <summary>
    /// One more sample than cells along each side: neighbouring blocks both hold the samples on
    /// their shared face, so each finds its crossings alone.
    /// </summary>
    private const int Corners = Cells + 1;

    private sealed class Block
    {
        /// <summary>
        /// Distances with x running fastest, then y, then z, the order in which Sample fills them.
        /// </summary>
        public readonly float[] Field = new float[Corners * Corners * Corners];
        /// <summary>
        /// For each cell, the index of its vertex in the shape's points, or -1 where the surface
        /// does not cross it.
        /// </summary>
        public readonly int[] Point = new int[Cells * Cells * Cells];
    }

    /// <param name="field">Negative inside; its slope must not exceed about 1.4.</param>
    /// <param name="cell">Size of a cell, in metres: no detail can be smaller than two of them.</param>
    public static Shape Make(Func<Vector3, float> field, Vector3 low, Vector3 high, float cell)
    {
        var shape = new Shape();
        var blocks = new Dictionary<(int X, int Y, int Z), Block>();
        // 0.87 is just over half the diagonal of a unit cube, and 1.4 is the allowed slope. With
        // cells of 0.01 the reach is about 0.097: if the distance at the middle is larger, the
        // sign cannot change within the block. A steeper field would leave holes.
        float size = cell * Cells, reach = size * 0.87f * 1.4f;
        // The added one makes the blocks reach past the high corner: an extent of 2.5 blocks gives
        // 3, and exactly 2 also gives 3.
        var count = (high - low) / size + Vector3.One;
        for (int z = 0; z < (int)count.Z; z++)
            for (int y = 0; y < (int)count.Y; y++)
                for (int x = 0; x < (int)count.X; x++)
                {
                    var corner = low + new Vector3(x, y, z) * size;
                    if (MathF.Abs(field(corner + new Vector3(size / 2))) > reach) continue;
                    var block = new Block();
                    if (Sample(block, field, corner, cell)) blocks[(x, y, z)] = block;
                }
        foreach (var (at, block) in blocks) AddPoints(shape, block, low + new Vector3(at.X, at.Y, at.Z) * size, cell);
        foreach (var (at, block) in blocks) AddSquares(shape, blocks, at, block);
        return shape;
    }

    /// <summary>Moves every vertex onto the surface, which the cells only approximate.</summary>
    public static void Snap(Shape shape, Func<Vector3, float> field, float step)
    {
        for (int i = 0; i < shape.Points.Count; i++)
        {
            var point = shape.Points[i];
            // Each round moves by the distance read there, but by at most one step, so a vertex
            // travels no more than three steps in all. Positive distances move it inward.
            for (int round = 0; round < 3; round++)
            {
                float distance = field(point);
                point -= Normal(field, point, step * 0.5f) * Math.Clamp(distance, -step, step);
            }
            shape.Points[i] = point;
        }
    }

    /// <summary>The outward normal; details smaller than <paramref name="step"/> are smoothed over.</summary>
    public static Vector3 Normal(Func<Vector3, float> field, Vector3 p, float step)
    {
        // Four samples at the corners of a tetrahedron instead of six along the axes.
        var (a, b, c, d) = (new Vector3(1, -1, -1), new Vector3(-1, -1, 1), new Vector3(-1, 1, -1), Vector3.One);
        // The four directions sum to zero, so a constant part of the field cancels out, and a
        // linear field gives its gradient times 4 * step.
        var normal = a * field(p + a * step) + b * field(p + b * step) + c * field(p + c * step) + d * field(p + d * step);
        return normal.LengthSquared() < 1e-20f ? Vector3.UnitY : Vector3.Normalize(normal);
    }

    /// <summary>Ambient occlusion, from 0 (covered) to 1 (open), estimated from the field's distances along the normal.</summary>
    public static float Openness(Func<Vector3, float> field, Vector3 p, Vector3 normal, float near, float far, float strength = 1)
    {
        const int looks = 5;
        float covered = 0, weight = 1, total = 0;
        for (int i = 0; i < looks; i++)
        {
            // The distances grow by a constant factor: near 0.01 and far 0.16 give 0.01, 0.02,
            // 0.04, 0.08 and 0.16. Near must be above zero. Over an open plane the field equals
            // the distance walked, so nothing counts as covered. Nearer looks weigh more.
            float way = near * MathF.Pow(far / near, i / (looks - 1f));
            covered += Math.Clamp(1 - field(p + normal * way) / way, 0, 1) * weight;
            total += weight;
            weight *= 0.8f;
        }
        return Math.Clamp(1 - strength * covered / total, 0, 1);
    }

    private static bool Sample(Block block, Func<Vector3, float> field, Vector3 corner, float cell)
    {
        bool inside = false, outside = false;
        int at = 0;
        for (int z = 0; z < Corners; z++)
            for (int y = 0; y < Corners; y++)
                for (int x = 0; x < Corners; x++)
                {
                    float value = field(corner + new Vector3(x, y, z) * cell);
                    block.Field[at++] = value;
                    // Zero counts as outside, here and in the sign tests of AddPoints and
                    // AddSquares, which have to agree.
                    inside |= value < 0;
                    outside |= value >= 0;
                }
        return inside && outside;
    }

    private static void AddPoints(Shape shape, Block block, Vector3 corner, float cell)
    {
        Span<float> values = stackalloc float[8];
        int at = 0;
        for (int z = 0; z < Cells; z++)
            for (int y = 0; y < Cells; y++)
                for (int x = 0; x < Cells; x++, at++)
                {
                    int signs = 0;
                    for (int i = 0; i < 8; i++)
                    {
                        // Bits 0, 1 and 2 of i are the steps along x, y and z: i = 5 is the corner
                        // at (1, 0, 1).
                        values[i] = block.Field[(x + (i & 1)) + Corners * ((y + (i >> 1 & 1)) + Corners * (z + (i >> 2)))];
                        if (values[i] < 0) signs |= 1 << i;
                    }
                    block.Point[at] = -1;
                    if (signs is 0 or 255) continue;
                    var sum = Vector3.Zero;
                    int crossings = 0;
                    for (int i = 0; i < 8; i++)
                        for (int axis = 1; axis <= 4; axis <<= 1)
                        {
                            int j = i | axis;
                            // Skipping axes already set in i visits each of the cell's 12 edges
                            // once, from its low end. Past this line the signs differ, so the
                            // division cannot be by zero: values of -0.01 and 0.03 give t = 0.25.
                            if (j == i || (signs >> i & 1) == (signs >> j & 1)) continue;
                            float t = values[i] / (values[i] - values[j]);
                            var from = new Vector3(i & 1, i >> 1 & 1, i >> 2);
                            sum += from + (new Vector3(j & 1, j >> 1 & 1, j >> 2) - from) * t;
                            crossings++;
                        }
                    block.Point[at] = shape.Points.Count;
                    shape.Points.Add(corner + (new Vector3(x, y, z) + sum / crossings) * cell);
                }
    }

    private static void AddSquares(Shape shape, Dictionary<(int X, int Y, int Z), Block> blocks, (int X, int Y, int Z) at, Block block)
    {
        // Callers go at most one cell below the block, where -1 becomes 7 in the neighbour. A
        // neighbour that was not kept yields -1 and Quad drops the square, so a surface that runs
        // out of the sampled box ends in an open edge.
        int PointOf(int x, int y, int z)
        {
            var from = block;
            if (x < 0 || y < 0 || z < 0)
            {
                if (!blocks.TryGetValue((at.X - (x < 0 ? 1 : 0), at.Y - (y < 0 ? 1 : 0), at.Z - (z < 0 ? 1 : 0)), out from!)) return -1;
                (x, y, z) = ((x + Cells) % Cells, (y + Cells) % Cells, (z + Cells) % Cells);
            }
            return from.Point[x + Cells * (y + Cells * z)];
        }
        for (int z = 0; z < Cells; z++)
            for (int y = 0; y < Cells; y++)
                for (int x = 0; x < Cells; x++)
                {
                    // Each cell handles the three edges that leave its low corner, so no edge is
                    // done twice. Those on the block's high sides belong to the next block.
                    float here = block.Field[x + Corners * (y + Corners * z)];
                    bool inside = here < 0;
                    if (inside != block.Field[x + 1 + Corners * (y + Corners * z)] < 0)
                        Quad(shape, inside, PointOf(x, y - 1, z - 1), PointOf(x, y, z - 1), PointOf(x, y, z), PointOf(x, y - 1, z));
                    if (inside != block.Field[x + Corners * (y + 1 + Corners * z)] < 0)
                        Quad(shape, inside, PointOf(x - 1, y, z - 1), PointOf(x - 1, y, z), PointOf(x, y, z), PointOf(x, y, z - 1));
                    if (inside != block.Field[x + Corners * (y + Corners * (z + 1))] < 0)
                        Quad(shape, inside, PointOf(x - 1, y - 1, z), PointOf(x, y - 1, z), PointOf(x, y, z), PointOf(x - 1, y, z));
                }
    }

    private static void Quad(Shape shape, bool facesUpTheAxis, int a, int b, int c, int d)
    {
        if (a < 0 || b < 0 || c < 0 || d < 0) return;
        // The corners arrive so that (b - a) x (c - a) points up the axis, which is outward when
        // the low end is inside. Otherwise swapping b and d turns the square over and keeps both
        // diagonals.
        if (!facesUpTheAxis) (b, d) = (d, b);
        // The shorter diagonal folds less.
        if (Vector3.DistanceSquared(shape.Points[a], shape.Points[c]) < Vector3.DistanceSquared(shape.Points[b], shape.Points[d]))
        {
            shape.Add(a, b, c);
            shape.Add(a, c, d);
        }
        else
        {
            shape.Add(a, b, d);
            shape.Add(b, c, d);
        }
    }
}
