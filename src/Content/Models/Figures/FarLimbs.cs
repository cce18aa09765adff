using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// Distant figures are assembled from separate limbs, like a jointed doll. In a single coarse mesh, long triangles would hang between a
/// raised arm and the body like a cape, and an elbow would have no vertices to bend at.
/// </summary>
public sealed class FarLimb(int limb, Simplifier mesh, float share)
{
    /// <summary>Fewer triangles can't enclose a limb.</summary>
    private const int LeastTriangles = 12;

    public Shape Reduce(int trianglesOfAll) => mesh.Reduce(Math.Max(LeastTriangles, (int)(trianglesOfAll * share)));

    /// <summary>Whether a bone belongs to it.</summary>
    public bool Has(int bone) => FarLimbs.LimbOf(bone) == limb;
}

public static class FarLimbs
{
    public const int FirstLevel = 2;

    /// <summary>The trunk is 0.</summary>
    public static int LimbOf(int bone) => (FigureBone)bone switch
    {
        FigureBone.RightUpperArm => 1,
        FigureBone.RightForearm or FigureBone.RightHand or FigureBone.RightFingers => 2,
        FigureBone.LeftUpperArm => 3,
        FigureBone.LeftForearm or FigureBone.LeftHand or FigureBone.LeftFingers => 4,
        FigureBone.RightThigh => 5,
        FigureBone.RightShin or FigureBone.RightFoot => 6,
        FigureBone.LeftThigh => 7,
        FigureBone.LeftShin or FigureBone.LeftFoot => 8,
        _ => 0,
    };

    /// <summary>Splits a part into limbs; empty for parts that are rigid or a single limb.</summary>
    public static List<FarLimb> Divide(FigurePartPlan plan)
    {
        var limbs = plan.Body.Pieces.Where(piece => !piece.Cut).GroupBy(piece => LimbOf(piece.Tag)).ToArray();
        if (limbs.Length < 2 || plan.Rigid != null) return [];
        // The limbs overlap, so that no gap opens when they bend. Cells this large merge toes and fingers.
        float overlap = 0.016f * plan.Build.Thickness, loose = 0.09f * plan.Build.Thickness, cell = plan.Cell * 2.6f;
        var shapes = limbs.Select(limb =>
        {
            var own = limb.ToArray();
            var others = plan.Body.Pieces.Where(piece => !piece.Cut && LimbOf(piece.Tag) != limb.Key).ToArray();
            float Field(Vector3 p)
            {
                float border = (Nearest(own, p) - Nearest(others, p)) / 2 - overlap;
                return border > 0.1f ? border : MathF.Max(plan.Field(p), border);
            }
            var (low, high) = Bounds(own, loose);
            var shape = Mesher.Make(Field, Vector3.Max(low, plan.Low), Vector3.Min(high, plan.High), cell);
            shape.RemoveFragments(0.0006f);
            return (limb.Key, Shape: shape);
        }).Where(limb => limb.Shape.TriangleCount > 0).ToArray();

        float total = shapes.Sum(limb => Weight(limb.Shape));
        return [.. shapes.Select(limb => new FarLimb(limb.Key, new Simplifier(limb.Shape), Weight(limb.Shape) / total))];
    }

    /// <summary>Small limbs need more triangles for their size than large ones.</summary>
    private static float Weight(Shape shape)
    {
        float area = 0;
        for (int i = 0; i < shape.Triangles.Count; i += 3) area += shape.AreaNormal(i).Length();
        return MathF.Sqrt(area);
    }

    private static float Nearest(Sculpt.Piece[] pieces, Vector3 p)
    {
        float nearest = float.MaxValue;
        foreach (ref readonly var piece in pieces.AsSpan()) nearest = MathF.Min(nearest, piece.Distance(p));
        return nearest;
    }

    private static (Vector3 Low, Vector3 High) Bounds(Sculpt.Piece[] pieces, float margin)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var piece in pieces)
        {
            var reach = new Vector3(margin
                + MathF.Max(MathF.Max(piece.RadiusA, piece.RadiusB), MathF.Max(piece.Radii.X, MathF.Max(piece.Radii.Y, piece.Radii.Z))));
            low = Vector3.Min(low, Vector3.Min(piece.A, piece.B) - reach);
            high = Vector3.Max(high, Vector3.Max(piece.A, piece.B) + reach);
        }
        return (low, high);
    }
}
