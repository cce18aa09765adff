namespace Sorvik.Content;

/// <summary>A chord by its name, as "Em" or "C". All notes are semitones above an E.</summary>
public readonly record struct Chord(int Root, bool IsMinor)
{
    /// <summary>The natural minor scale on E, in which all tracks are written.</summary>
    private static readonly int[] scale = [0, 2, 3, 5, 7, 8, 10];

    public int Third => Root + (IsMinor ? 3 : 4);
    public int Fifth => Root + 7;

    public static Chord Of(string name) =>
        new("EF G A BC D".IndexOf(name[0]) + (name.Contains('#') ? 1 : 0), name.EndsWith('m'));

    public bool Has(int note) => Same(note, Root) || Same(note, Third) || Same(note, Fifth);

    /// <summary>
    /// The note of the scale beside the next chord's root, on this chord's side: a bass walks over it. Neighbours like F and E have none
    /// between them, so the bass stays.
    /// </summary>
    public int LeadTo(Chord next)
    {
        int way = Root > next.Root ? 1 : -1, note = next.Root + way;
        while (note != Root && !InScale(note)) note += way;
        return note;
    }

    /// <summary>A second voice below a melody, by a third or a little more. It leaves the chord only under short passing notes.</summary>
    public int Below(int note, bool isLong)
    {
        int below = note - 3;
        while (isLong || Has(note) || !InScale(note) ? !Has(below) : !InScale(below)) below--;
        return below;
    }

    private static bool InScale(int note) => scale.Contains((note + 24) % 12);

    private static bool Same(int note, int other) => (note - other) % 12 == 0;
}
