using System.Numerics;
using static Sorvik.Content.Skins;

namespace Sorvik.Content;

/// <summary>
/// The building blocks of the landmarks. The viewer stands at negative z; "proud" is how far a thing sticks out towards him.
/// </summary>
internal static class Facades
{
    /// <summary>A pixel font, three dots wide and five high, top row first.</summary>
    private static readonly Dictionary<char, string> letters = new()
    {
        ['A'] = "###" + "# #" + "###" + "# #" + "# #",
        ['C'] = "###" + "#  " + "#  " + "#  " + "###",
        ['D'] = "## " + "# #" + "# #" + "# #" + "## ",
        ['E'] = "###" + "#  " + "## " + "#  " + "###",
        ['F'] = "###" + "#  " + "## " + "#  " + "#  ",
        ['G'] = "###" + "#  " + "# #" + "# #" + "###",
        ['H'] = "# #" + "# #" + "###" + "# #" + "# #",
        ['I'] = "###" + " # " + " # " + " # " + "###",
        ['K'] = "# #" + "# #" + "## " + "# #" + "# #",
        ['L'] = "#  " + "#  " + "#  " + "#  " + "###",
        ['M'] = "# #" + "###" + "###" + "# #" + "# #",
        ['N'] = "###" + "# #" + "# #" + "# #" + "# #",
        ['O'] = "###" + "# #" + "# #" + "# #" + "###",
        ['P'] = "###" + "# #" + "###" + "#  " + "#  ",
        ['R'] = "###" + "# #" + "## " + "# #" + "# #",
        ['S'] = "###" + "#  " + "###" + "  #" + "###",
        ['T'] = "###" + " # " + " # " + " # " + " # ",
        ['U'] = "# #" + "# #" + "# #" + "# #" + "###",
        ['V'] = "# #" + "# #" + "# #" + "# #" + " # ",
        ['Y'] = "# #" + "# #" + "###" + " # " + " # ",
        ['9'] = "###" + "# #" + "###" + "  #" + "###",
    };

    /// <summary>A block around <paramref name="x"/> whose front stands at <paramref name="front"/>.</summary>
    public static void Body(this Solid s, int skin, float x, float width, float bottom, float top, float front = 0, float depth = 12)
    {
        s.Material = skin;
        s.Block(new(x - width / 2, bottom, front), new(x + width / 2, top, front + depth),
            MathF.Min(0.08f, MathF.Min(width, top - bottom) / 5));
    }

    /// <summary>A thin panel before the front: a door, a stripe.</summary>
    public static void Face(this Solid s, int skin, float x, float width, float bottom, float top, float proud = 0.1f, float depth = 0.3f)
    {
        s.Material = skin;
        s.Block(new(x - width / 2, bottom, -proud), new(x + width / 2, top, depth - proud));
    }

    /// <summary>An outline extruded backwards: a gable, an arch.</summary>
    public static void Shape(this Solid s, int skin, Vector2[] outline, float depth, float front = 0)
    {
        s.Material = skin;
        s.At(new Vector3(0, 0, front + depth / 2), _ => s.Plate(outline, depth, 0.05f));
    }

    /// <summary>Rows of framed windows around <paramref name="x"/>: some lit, some broken.</summary>
    public static void Windows(this Solid s, float x, int columns, int rows, float apart, float bottom, float floor, float proud = 0.1f)
    {
        for (int i = 0; i < columns * rows; i++)
        {
            float across = x + (i % columns - (columns - 1) / 2f) * apart, y = bottom + i / columns * floor;
            s.Face(Wall, across, apart * 0.8f, y - 0.15f, y + floor * 0.65f + 0.15f, proud);
            s.Face((i * 7 % 5) switch { 1 => Lit, 3 => Cabin, _ => Glass }, across, apart * 0.68f, y, y + floor * 0.65f, proud + 0.05f);
        }
    }

    /// <summary>A board with block letters, centred on a point.</summary>
    /// <param name="dot">The size of a dot in metres; a letter is five dots high.</param>
    public static void Sign(this Solid s, string text, int ink, int board, float x, float y, float dot, float proud = 0.3f)
    {
        float width = (text.Length * 4 - 1) * dot;
        s.Face(board, x, width + 2 * dot, y - 3.3f * dot, y + 3.3f * dot, proud);
        for (int i = 0; i < text.Length * 15; i++)
        {
            if (!letters.TryGetValue(text[i / 15], out string? dots) || dots[i % 15] == ' ') continue;
            float top = y + (2.5f - i % 15 / 3) * dot;
            s.Face(ink, x - width / 2 + (i / 15 * 4 + i % 3 + 0.5f) * dot, dot, top - dot, top, proud + 0.1f);
        }
    }
}
