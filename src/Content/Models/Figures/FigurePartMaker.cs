/*
 * Holds the plan of a figure part and turns it into one mesh with several levels of detail. Make
 * samples the plan's field into a fine mesh and simplifies it for each level; from
 * FarLimbs.FirstLevel on, it uses separate limbs if the part has them. AddLevel gives each
 * triangle a view of the atlas and appends to vertex and index lists that the levels share, and
 * Vertex and Weigh fill in the packed data and the bones. Field and Paint are called for many
 * points, and from several threads when parts are built in parallel, so they should depend on
 * nothing but their arguments.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The paint at one point of a surface. <c>Dress</c> 1 takes the tint of the clothes or the hair, 0 that of the skin.</summary>
public record struct Paint(Vector3 Color, float Dress = 0, float Gloss = 0, float Glow = 0)
{
    /// <summary>The share that is blood, red or green by the gore setting. There <see cref="Color"/> only changes the brightness.</summary>
    public float Blood { get; init; }

    /// <summary>Blends another paint over this one.</summary>
    public readonly Paint Under(Paint top, float share)
    {
        // Callers pass plain ramps such as (rust - 0.05f) * 5, which run below 0 and above 1, and
        // rely on this clamp.
        share = Math.Clamp(share, 0, 1);
        return new Paint(Vector3.Lerp(Color, top.Color, share), Dress + (top.Dress - Dress) * share,
            Gloss + (top.Gloss - Gloss) * share, Glow + (top.Glow - Glow) * share)
        {
            Blood = Blood + (top.Blood - Blood) * share,
        };
    }
}

/// <summary>One head, torso, pair of legs or piece of armour, before it becomes triangles and a picture.</summary>
public sealed record FigurePartPlan(
    string Name, FigureBuild Build, Sculpt Body, Func<Vector3, float> Field, Func<Vector3, Vector3, Paint> Paint)
{
    /// <summary>
    /// The field is sampled only between these corners, so they must enclose the surface.
    /// </summary>
    public required Vector3 Low, High;
    public required float Cell;
    public required int[] Triangles;
    public required SkinView[] Views;
    /// <summary>
    /// Passed on to the simplifier of the near levels; null when the part sets none.
    /// </summary>
    public Func<Vector3, float>? Importance;

    /// <summary>Rigid parts follow one bone, whatever the body below them does.</summary>
    public FigureBone? Rigid;
}

/// <summary>Turns a part into skinned meshes, one for each level of detail.</summary>
public static class FigurePartMaker
{
    public static void Make(FigurePartPlan plan, SkinAtlas atlas, AssetOutput output)
    {
        // Snap and the removal of loose bits come before the simplifier, so that the near levels
        // all start from the cleaned mesh.
        var full = Mesher.Make(plan.Field, plan.Low, plan.High, plan.Cell);
        Mesher.Snap(full, plan.Field, plan.Cell);
        full.RemoveFragments(0.0006f);
        var near = new Simplifier(full, plan.Importance);
        var limbs = FarLimbs.Divide(plan);
        var vertices = new List<FigurePartVertex>();
        var indices = new List<uint>();
        var parts = new List<MeshPart>();
        for (int level = 0; level < plan.Triangles.Length; level++)
        {
            int first = indices.Count;
            // Divide returns an empty list for rigid parts and single limbs, which then keep using
            // the near simplifier at far levels too.
            if (level < FarLimbs.FirstLevel || limbs.Count == 0)
            {
                var shape = near.Reduce(plan.Triangles[level]);
                if (level < FarLimbs.FirstLevel) Mesher.Snap(shape, plan.Field, plan.Cell);
                AddLevel(plan, atlas, shape, null, vertices, indices);
            }
            else
                foreach (var limb in limbs) AddLevel(plan, atlas, limb.Reduce(plan.Triangles[level]), limb, vertices, indices);
            // Records which stretch of the shared index list belongs to this level.
            parts.Add(new MeshPart(first, indices.Count - first));
        }
        output.Mesh<FigurePartVertex>($"figures/{plan.Name}", vertices.ToArray(), indices.ToArray(), v => v.Position, parts.ToArray());
    }

    private static void AddLevel(
        FigurePartPlan plan, SkinAtlas atlas, Shape shape, FarLimb? limb, List<FigurePartVertex> vertices, List<uint> indices)
    {
        var normals = new Vector3[shape.Points.Count];
        // A coarse mesh can't show fine folds, so its normals sample the field with a larger step.
        float step = MathF.Max(plan.Cell, MathF.Sqrt(0.6f / shape.TriangleCount) * 0.25f);
        // A level with 120 triangles samples about 0.018 to each side; with 1300 the formula gives
        // 0.005, and the cell size takes over if it is larger.
        for (int i = 0; i < normals.Length; i++) normals[i] = Mesher.Normal(plan.Field, shape.Points[i], step);
        // A point on the border of two views needs one vertex for each, as its texture coordinates
        // differ. The table lasts for one call, so limbs don't share vertices.
        var made = new Dictionary<(int Point, int View, bool Wrapped), uint>();
        for (int t = 0; t < shape.Triangles.Count; t += 3)
        {
            var middle = (shape.Points[shape.Triangles[t]] + shape.Points[shape.Triangles[t + 1]]
                + shape.Points[shape.Triangles[t + 2]]) / 3;
            // The tiny addition gives a triangle without area the direction +Z; otherwise
            // Normalize would divide by zero and give NaN.
            var facing = Vector3.Normalize(shape.AreaNormal(t) + new Vector3(0, 0, 1e-12f));
            // Chosen once for the whole triangle, because its three corners must lie in the same
            // picture.
            int view = ViewFor(plan, middle, facing);
            float center = plan.Views[view].Place(middle).X;
            for (int k = 0; k < 3; k++)
            {
                int point = shape.Triangles[t + k];
                var place = plan.Views[view].Place(shape.Points[point]);
                // On a view that wraps, a triangle across the seam would stretch over the whole
                // picture. With its middle at 0.97 and a corner at 0.01, the corner moves to 1.
                bool wrapped = plan.Views[view].Wraps && MathF.Abs(place.X - center) > 0.5f;
                if (wrapped) place.X = center > 0.5f ? 1 : 0;
                if (!made.TryGetValue((point, view, wrapped), out uint index))
                {
                    index = (uint)vertices.Count;
                    made[(point, view, wrapped)] = index;
                    vertices.Add(Vertex(plan, limb, shape.Points[point], normals[point], atlas.Map(plan.Name, view, place)));
                }
                indices.Add(index);
            }
        }
    }

    private static int ViewFor(FigurePartPlan plan, Vector3 at, Vector3 facing)
    {
        int best = 0;
        // On a tie the earlier view wins, so the order of Views matters.
        for (int i = 1; i < plan.Views.Length; i++)
            if (plan.Views[i].Faces(at, facing) > plan.Views[best].Faces(at, facing)) best = i;
        return best;
    }

    private static FigurePartVertex Vertex(FigurePartPlan plan, FarLimb? limb, Vector3 p, Vector3 normal, Vector2 uv)
    {
        // Only gloss and glow are stored in the vertex; the paint's colour is not.
        var paint = plan.Paint(p, normal);
        var vertex = new FigurePartVertex
        {
            X = Fixed(p.X),
            Y = Fixed(p.Y),
            Z = Fixed(p.Z),
            NormalX = (sbyte)(normal.X * 127),
            NormalY = (sbyte)(normal.Y * 127),
            NormalZ = (sbyte)(normal.Z * 127),
            Openness = (byte)(127 * Mesher.Openness(plan.Field, p, normal, 0.015f, 0.17f, 0.85f)),
            U = (ushort)(Math.Clamp(uv.X, 0, 1) * 65535),
            V = (ushort)(Math.Clamp(uv.Y, 0, 1) * 65535),
            Gloss = (byte)(255 * Math.Clamp(paint.Gloss, 0, 1)),
            Glow = (byte)(255 * Math.Clamp(paint.Glow, 0, 1)),
        };
        Weigh(plan, limb, p, ref vertex);
        return vertex;
    }

    /// <summary>
    /// Clamping comes before the cast, so a point out of range stops at the limit and doesn't wrap
    /// to the other side.
    /// </summary>
    private static short Fixed(float value) => (short)Math.Clamp(value * FigurePartVertex.Scale, short.MinValue, short.MaxValue);

    /// <summary>Weights a vertex to the two nearest bones; the second matters only near the border between them.</summary>
    private static void Weigh(FigurePartPlan plan, FarLimb? limb, Vector3 p, ref FigurePartVertex vertex)
    {
        if (plan.Rigid is { } rigid)
        {
            // SecondWeight stays 0, so the bone takes the full weight.
            vertex.Bone = vertex.SecondBone = (byte)rigid;
            return;
        }
        // Bones without a piece keep the largest value and so lose to any that has one. For a far
        // limb only its own bones count, which keeps an arm from being weighted to the trunk.
        Span<float> distance = stackalloc float[FigureBuild.BoneCount];
        distance.Fill(float.MaxValue);
        foreach (var piece in plan.Body.Pieces)
            if (!piece.Cut && (limb?.Has(piece.Tag) ?? true)) distance[piece.Tag] = MathF.Min(distance[piece.Tag], piece.Distance(p));
        int first = 0;
        for (int i = 1; i < distance.Length; i++)
            if (distance[i] < distance[first]) first = i;
        // Only a starting value; if the final pair isn't joined, the weight below becomes 0.
        int second = first == 0 ? 1 : 0;
        for (int i = 0; i < distance.Length; i++)
            if (i != first && distance[i] < distance[second] && AreJoined(i, first)) second = i;
        bool jaw = first == (int)FigureBone.Jaw || second == (int)FigureBone.Jaw;
        // The width of the blend. It is much narrower at the jaw and grows with thick builds.
        float reach = (jaw ? 0.014f : 0.055f) * MathF.Max(1, plan.Build.Thickness * 0.9f);
        float near = AreJoined(first, second) ? MathF.Max(0, 1 - (distance[second] - distance[first]) / reach) : 0;
        vertex.Bone = (byte)first;
        vertex.SecondBone = (byte)second;
        // Falls from one half at the border to 0 at reach. Equal halves there mean that nothing
        // jumps where first and second change places. Halfway, near is 0.5 and the byte is 31,
        // about an eighth.
        vertex.SecondWeight = (byte)(255 * 0.5f * near * near);
    }

    private static bool AreJoined(int a, int b) => (int)FigureBuild.Parents[a] == b || (int)FigureBuild.Parents[b] == a;
}
