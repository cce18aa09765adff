/*
 * Looks up how far to move two neighbouring glyphs together or apart. The constructor walks the
 * table once, from the kerning features to their lookups, and AddLookup keeps the offsets of the
 * pair subtables. Between asks Find for each of these in turn until one decides, and remembers the
 * answer. Find relies on Coverage and Class, which search the table's sorted glyph lists.
 * Positions are byte offsets from the start of the table.
 */
using System.Buffers.Binary;

namespace Sorvik.Engine;

/// <summary>
/// Kerning from the typeface's GPOS table. Skia reads only the older kern table, and large condensed titles fall apart without kerning.
/// </summary>
internal sealed class Kerning
{
    private const int PairLookup = 2, ExtensionLookup = 9;

    private readonly byte[] table;
    private readonly List<int> subtables = [];
    // Sized for the pairs of all texts, so that it doesn't allocate when a number first shows a new pair.
    private readonly Dictionary<uint, short> known = new(4096);

    public Kerning(byte[] table)
    {
        this.table = table;
        // A font without the table passes an empty array; no subtables are collected then, and
        // every pair gets 0.
        if (table.Length < 10) return;
        int features = Short(6), lookups = Short(8);
        // Several features may name the same lookup. The set keeps each once and in ascending
        // order, which matters because the first subtable that decides wins.
        var wanted = new SortedSet<int>();
        for (int i = 0; i < Short(features); i++)
        {
            int record = features + 2 + i * 6;
            if (BinaryPrimitives.ReadUInt32BigEndian(table.AsSpan(record)) != 0x6B65726E) continue; // "kern"
            int feature = features + Short(record + 4);
            // Feature offsets count from the feature list, not from the start of the table.
            for (int j = 0; j < Short(feature + 2); j++) wanted.Add(Short(feature + 4 + j * 2));
        }
        foreach (int index in wanted) AddLookup(lookups + Short(lookups + 2 + index * 2));
    }

    /// <summary>In font units; usually negative. Main thread only, because results are cached.</summary>
    public short Between(ushort left, ushort right)
    {
        uint pair = (uint)left << 16 | right;
        if (known.TryGetValue(pair, out short value)) return value;
        foreach (int subtable in subtables)
            if (Find(subtable, left, right) is { } found)
            {
                value = found;
                break;
            }
        // Pairs without kerning are stored as 0 as well, so they are searched only once.
        return known[pair] = value;
    }

    private void AddLookup(int lookup)
    {
        int kind = Short(lookup);
        for (int i = 0; i < Short(lookup + 4); i++)
        {
            int subtable = lookup + Short(lookup + 6 + i * 2);
            if (kind == ExtensionLookup)
            {
                if (Short(subtable + 2) != PairLookup) continue;
                // An extension only points to the real subtable, with a 32-bit offset counted from
                // the extension itself.
                subtable += (int)BinaryPrimitives.ReadUInt32BigEndian(table.AsSpan(subtable + 4));
            }
            else if (kind != PairLookup) continue;
            subtables.Add(subtable);
        }
    }

    /// <summary>The first subtable that covers the left letter and knows the right one decides.</summary>
    private short? Find(int subtable, ushort left, ushort right)
    {
        int covered = Coverage(subtable + Short(subtable + 2), left);
        if (covered < 0) return null;
        int format = Short(subtable + 4), second = Short(subtable + 6);
        // Only values that begin with a change of the advance (bit 2) after optional placements (bits 0 and 1) count here.
        if ((format & 4) == 0) return null;
        // Each set bit of a format stands for one 2-byte value. Format 7 with a second format of 0
        // gives a size of 6 and a skip of 4, past both placements.
        int skip = 2 * (format & 1) + (format & 2), size = 2 * (int.PopCount(format) + int.PopCount(second));
        if (Short(subtable) == 1)
        {
            int set = subtable + Short(subtable + 10 + covered * 2);
            for (int low = 0, high = Short(set) - 1; low <= high;)
            {
                int middle = (low + high) / 2, record = set + 2 + middle * (2 + size), glyph = Short(record);
                // The cast restores the sign: 0xFFCE becomes -50.
                if (glyph == right) return (short)Short(record + 2 + skip);
                if (glyph < right) low = middle + 1;
                else high = middle - 1;
            }
            return null;
        }
        // Here pairs are stored by class, in a matrix with one row per left class. With 10 right
        // classes and a size of 2, classes 2 and 3 lead to byte 16 + 23 * 2 = 62. This always
        // decides, even with 0, so later subtables are not asked.
        int leftClass = Class(subtable + Short(subtable + 8), left), rightClass = Class(subtable + Short(subtable + 10), right);
        return (short)Short(subtable + 16 + (leftClass * Short(subtable + 14) + rightClass) * size + skip);
    }

    /// <summary>
    /// Returns the glyph's index among those covered, or -1. A range from 10 to 20 whose first
    /// index is 5 gives 7 for glyph 12.
    /// </summary>
    private int Coverage(int at, ushort glyph)
    {
        bool ranges = Short(at) == 2;
        for (int low = 0, high = Short(at + 2) - 1; low <= high;)
        {
            int middle = (low + high) / 2, record = at + 4 + middle * (ranges ? 6 : 2);
            int first = Short(record), last = ranges ? Short(record + 2) : first;
            if (glyph < first) high = middle - 1;
            else if (glyph > last) low = middle + 1;
            else return ranges ? Short(record + 4) + glyph - first : middle;
        }
        return -1;
    }

    /// <summary>
    /// Glyphs that aren't listed belong to class 0, which has its own row and column in the matrix.
    /// </summary>
    private int Class(int at, ushort glyph)
    {
        if (Short(at) == 1)
        {
            int index = glyph - Short(at + 2);
            return index >= 0 && index < Short(at + 4) ? Short(at + 6 + index * 2) : 0;
        }
        for (int low = 0, high = Short(at + 2) - 1; low <= high;)
        {
            int middle = (low + high) / 2, record = at + 4 + middle * 6;
            if (glyph < Short(record)) high = middle - 1;
            else if (glyph > Short(record + 2)) low = middle + 1;
            else return Short(record + 4);
        }
        return 0;
    }

    /// <summary>
    /// Unsigned and big-endian; an offset beyond the table throws.
    /// </summary>
    private int Short(int at) => BinaryPrimitives.ReadUInt16BigEndian(table.AsSpan(at));
}
