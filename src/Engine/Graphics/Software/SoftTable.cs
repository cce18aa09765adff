using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;

namespace Sorvik.Engine;

/// <summary>
/// Blends a frame's colour lookup tables into one, as Tables.glsl does: 128 slices, from no blue to full blue, of 16 x 16 colours,
/// with more red to the right and more green in each row.
/// </summary>
internal sealed unsafe class SoftTable
{
    private const int Side = PostEffectsPass.TableSide, Slices = PostEffectsPass.MergedSlices, Count = Slices * Side * Side;

    private readonly ConditionalWeakTable<Texture, Vector4[]> sources = [];
    private readonly Action<int> merge;

    /// <summary>Some values more, because the neighbours of the last colour are read too.</summary>
    private readonly uint[] merged = new uint[Count + Side + 2];
    private Blend blend;
    private bool isMerged;

    /// <summary>Everything that the merged table depends on.</summary>
    private record struct Blend(Vector4[]? Table, float Share, Vector4[]? Next, float NextShare, Vector4[]? State, float StateShare);

    public SoftTable() => merge = Merge;

    /// <summary>How many pieces there are to merge: none while nothing changes.</summary>
    public (int Times, Action<int> Body) Merging => (isMerged ? 0 : Slices, merge);

    /// <summary>Returns false if no table has any weight.</summary>
    public bool Begin(PostEffects post)
    {
        var now = new Blend(Source(post.Table, post.TableShare), post.TableShare,
            Source(post.NextTable, post.TableShare * post.NextTableShare), post.NextTableShare,
            Source(post.StateTable, post.StateTableShare), post.StateTableShare);
        bool isUsed = now.Table != null || now.State != null;
        isMerged = !isUsed || now == blend;
        if (isUsed) blend = now;
        return isUsed;
    }

    private Vector4[]? Source(Texture? table, float share) =>
        table == null || share <= 0 ? null : sources.GetValue(table, static table => Array.ConvertAll(table.ReadPixels(), Pack.Open));

    private void Merge(int slice)
    {
        var to = merged.AsSpan(slice * Side * Side, Side * Side);
        for (int i = 0; i < to.Length; i++)
        {
            var color = new Vector4(i % Side, i / Side, (Side - 1f) * slice / (Slices - 1), 0) / (Side - 1);
            if (blend.Table != null)
            {
                var graded = LookUp(blend.Table, color);
                if (blend.Next != null) graded = Vector4.Lerp(graded, LookUp(blend.Next, color), blend.NextShare);
                color = Vector4.Lerp(color, graded, blend.Share);
            }
            if (blend.State != null) color = Vector4.Lerp(color, LookUp(blend.State, color), blend.StateShare);
            to[i] = Pack.Unit(color);
        }
    }

    /// <summary>The colour that a table has for another one. Its 16 slices lie side by side.</summary>
    private static Vector4 LookUp(Vector4[] table, Vector4 color)
    {
        const int Row = Side * Side;
        var at = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * (Side - 1);
        int red = Math.Min((int)at.X, Side - 2), green = Math.Min((int)at.Y, Side - 2), slice = Math.Min((int)at.Z, Side - 2);
        int first = green * Row + slice * Side + red;
        return Vector4.Lerp(InSlice(first), InSlice(first + Side), at.Z - slice);

        Vector4 InSlice(int corner) => Vector4.Lerp(
            Vector4.Lerp(table[corner], table[corner + 1], at.X - red),
            Vector4.Lerp(table[corner + Row], table[corner + Row + 1], at.X - red), at.Y - green);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public EightColors LookUp(in EightColors colors)
    {
        var (red, right) = Place(colors.Red);
        var (green, up) = Place(colors.Green);
        var blue = Vector256.ConvertToInt32Native(Shown(colors.Blue) * (Slices - 1) + Vector256.Create(0.5f));
        // Whatever the colours are, this stays inside the table.
        var at = (blue * (Side * Side) + green * Side + red) & Vector256.Create(Count - 1);
        fixed (uint* table = merged)
        {
            var lower = EightColors.Mix(Read(table, at), Read(table + 1, at), right);
            var upper = EightColors.Mix(Read(table + Side, at), Read(table + Side + 1, at), right);
            return EightColors.Mix(lower, upper, up) * Vector256.Create(1 / 255f);
        }

        static Vector256<float> Shown(Vector256<float> value) =>
            Vector256.MinNative(Vector256.MaxNative(value, default), Vector256<float>.One);

        // The column or row before the colour, and how far it is from there to the next.
        static (Vector256<int> Before, Vector256<float> Way) Place(Vector256<float> value)
        {
            var at = Shown(value) * (Side - 1);
            var before = Vector256.Min(Vector256.ConvertToInt32Native(at), Vector256.Create(Side - 2));
            return (before, at - Vector256.ConvertToSingle(before));
        }

        static EightColors Read(uint* from, Vector256<int> at) => EightColors.Unpack(Avx2.GatherVector256(from, at, sizeof(uint)));
    }
}
