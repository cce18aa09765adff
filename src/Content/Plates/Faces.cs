/*
 * Builds the avatars as layered relief icons from shared outlines in one coordinate system, with
 * the face centred on x = 32. Get picks a face by id; most of them start with Face, which stacks
 * shoulders, neck, head, features and hair, and then add hats, glasses or beards on top. Layers
 * cover what was added before them, so the order of the Add calls is part of each drawing. Ground
 * gives the matching backdrop colour and wraps ids in the same way as Get.
 */
using Sorvik.Engine;
using static Sorvik.Content.Materials;
using static Sorvik.Engine.Outline;

namespace Sorvik.Content;

/// <summary>The twelve avatars that a player can choose, each dressed for a former job.</summary>
internal static class Faces
{
    private const uint Light = 0xE0A37C, Tanned = 0xBF7F55, Dark = 0x7C4A32, Pale = 0xDDB9A2;

    /// <summary>
    /// Spans x from 19 to 45. Headgear and hair are drawn to fit over this outline, so a change
    /// here shows skin at their edges or leaves gaps.
    /// </summary>
    private static readonly Outline head =
        Svg("M19 21 C19 11 25 7 32 7 C39 7 45 11 45 21 V30 C45 40 38.5 46.5 32 46.5 C25.5 46.5 19 40 19 30 Z");
    private static readonly Outline shoulders = Svg("M4 68 C4 55 14 50 25 48.5 H39 C50 50 60 55 60 68 Z");
    /// <summary>
    /// Only the left eye is given; Mirrored supplies the right one as well. The brows and the
    /// pupils are made in the same way, so an edit to one side changes both.
    /// </summary>
    private static readonly Outline eyes = Polygon(22.5f, 25.5f, 29.5f, 28, 29.5f, 30.5f, 24, 30).Mirrored();
    private static readonly Outline brows = Polygon(21.5f, 21.5f, 30, 24.5f, 30, 27, 21.5f, 24).Mirrored();
    private static readonly Outline nose = Polygon(32, 28, 35, 36, 29, 36);
    /// <summary>
    /// Reaches from 18 to 46 at its lower edge, one unit past the head on either side, so that no
    /// skin shows beside it.
    /// </summary>
    private static readonly Outline cap = Svg("M18 21 C17 8 25 3 32 3 C39 3 47 8 46 21 Z");
    private static readonly Outline shortHair =
        Svg("M18 24 C15 8 24 3 33 3 C42 3 49 9 46 24 L43 17 C37 16 33 14 29 13 C26 15 22 17 21 18 Z");
    /// <summary>
    /// The part that hangs behind the head. Face compares its hair argument with this field to
    /// decide whether to draw hair in two layers, so long hair must be passed as this outline.
    /// </summary>
    private static readonly Outline longHair =
        Svg("M17 50 C11 34 11 3 32 3 C53 3 53 34 47 50 L40 46 L44 20 C38 18 34 16 30 13 C27 16 23 19 20 20 L24 46 Z");
    /// <summary>
    /// The box cuts a slot from 27 to 37 across and 38.5 to 41.5 down. The beard is added after
    /// Face has drawn the mouth, and the mouth, from 27.5 to 36.5 and 39.5 to 41.3, shows through
    /// that slot.
    /// </summary>
    private static readonly Outline beard =
        Svg("M19 28 C21 36 26 35 32 35 C38 35 43 36 45 28 C47 44 39 52 32 52 C25 52 17 44 19 28 Z") - Box(27, 38.5f, 10, 3, 1);
    private static readonly Outline moustache =
        Svg("M32 36 C36 34.5 41 36 43 40 C39 39.5 36 40.5 32 39.5 C28 40.5 25 39.5 21 40 C23 36 28 34.5 32 36 Z");
    /// <summary>
    /// The box is the bridge: it spans x from 30 to 34 and joins the ring around 25.5 to its mirror
    /// image around 38.5.
    /// </summary>
    private static readonly Outline glasses = Ring(25.5f, 28.5f, 5, 2).Mirrored() + Box(30, 27.5f, 4, 2);
    private static readonly Outline shades =
        Svg("M18 24 H46 V29 C46 33 42 34 39 34 C35 34 33.5 31 33 29 H31 C30.5 31 29 34 25 34 C22 34 18 33 18 29 Z");

    /// <summary>The colour of the glow behind the face.</summary>
    public static uint Ground(int id) => id < 0 ? 0x3A4048 : grounds[id % grounds.Length];

    /// <summary>
    /// One colour for each avatar. The length is also what Get wraps ids by, so 12 gives face 0 and
    /// 14 gives face 2. Another avatar needs a colour here and a case of its own there; the last
    /// arm of that switch takes whatever has no case, which is now only 11.
    /// </summary>
    private static readonly uint[] grounds =
        [0xD8641C, 0x2F7FC4, 0x1C8480, 0xC43C1E, 0x6A7A3A, 0xD89A1C, 0x7A3AC0, 0x2F6FA4, 0xB8302A, 0x4A4F6A, 0x5C9420, 0xC0561C];

    /// <summary>Any id gives a face; a negative one gives a faceless silhouette.</summary>
    public static ReliefIcon Get(int id) => (id < 0 ? -1 : id % grounds.Length) switch
    {
        -1 => new ReliefIcon().Add(shoulders, Ink with { Bevel = 4 }).Add(head, Ink with { Bevel = 5, Face = 0.7f }),
        // Drove a school bus.
        0 => Face(Light, 0x5D6B3A).Add(moustache, Hair(0x6B4528)).Add(cap, Paint(0xE0A01A) with { Bevel = 3 })
            .Add(Box(16, 18, 32, 5, 2), Ink with { Bevel = 1.5f }),
        // Insurance clerk.
        1 => Face(Pale, 0x3A5A8A, longHair, 0x9A3A1E).Add(Polygon(29, 49, 35, 49, 37, 66, 27, 66), Red with { Bevel = 1.5f })
            .Add(glasses, Ink with { Bevel = 0.8f }),
        // Dentist.
        2 => Face(Tanned, 0x9CC8C4, shortHair, 0x2A2420)
            .Add(Svg("M20 33 H44 C44 43 38 48 32 48 C26 48 20 43 20 33 Z"), Teal with { Bevel = 2, Face = 0.7f })
            .Add(Oval(32, 12, 6), Silver with { Bevel = 2 }).Add(Box(18, 11, 28, 2.5f), Ink with { Bevel = 0.8f }),
        // Delivered pizza.
        3 => Face(Light, 0xC8281E, shortHair, 0x3A2416).Add(cap, Red with { Bevel = 3 })
            .Add(Svg("M14 20 C22 16 42 16 50 20 L46 24 H18 Z"), Red with { Bevel = 2, Face = 0.4f })
            .Add(Star(32, 12, 5, 2.3f, 5), Yellow with { Bevel = 1.2f }),
        // Retired.
        4 => Face(Light, 0x6A5A48).Add(beard, Hair(0xC8C4BC)).Add(Svg("M18 26 C15 18 18 14 20 12 V24 Z").Mirrored(), Hair(0xC8C4BC)),
        // Crash test engineer.
        5 => Face(Tanned, 0xE0A01A).Add(Svg("M15 22 C14 6 24 1 32 1 C40 1 50 6 49 22 Z"), Yellow with { Bevel = 4 })
            .Add(Svg("M32 4 A8 8 0 0 1 40 12 H32 Z M32 12 V20 A8 8 0 0 1 24 12 Z"), Ink with { Bevel = 0.8f })
            .Add(Box(13, 20, 38, 4, 2), Yellow with { Bevel = 1.5f, Face = 0.4f }),
        // Night nurse.
        6 => Face(Dark, 0xB8C4D0, longHair, 0x1C1416)
            .Add(Svg("M19 14 L22 2 C28 0 36 0 42 2 L45 14 C38 10 26 10 19 14 Z"), White with { Bevel = 2 })
            .Add(Glyphs.Plus.Scale(0.11f).Move(0, -25.5f), Red with { Bevel = 0.5f }),
        // Traffic warden.
        7 => Face(Tanned, 0x24405E).Add(shades, Ink with { Bevel = 2, Face = 0.7f })
            .Add(Svg("M13 13 C16 3 48 3 51 13 L46 20 H18 Z"), Paint(0x24405E) with { Bevel = 3 })
            .Add(Svg("M17 19 H47 L44 24 C36 21 28 21 20 24 Z"), Ink with { Bevel = 1.5f, Face = 0.7f })
            .Add(Glyphs.Shield.Scale(0.13f).Move(0, -20), Gold with { Bevel = 0.8f }),
        // Stunt driver.
        8 => Face(Light, 0xE8E4DC)
            .Add(Svg("M13 34 C10 8 22 1 32 1 C42 1 54 8 51 34 V42 L43 50 V24 H21 V50 L13 42 Z"), White with { Bevel = 4, Roundness = 0.8f })
            .Add(Box(28, 1.5f, 8, 20), Red with { Bevel = 1 }).Add(Box(21, 23, 22, 9, 3), Glass with { Bevel = 2, Face = 0.4f }),
        // Gravedigger.
        9 => Face(Pale, 0x2A2A30).Add(beard, Hair(0x3A3230))
            .Add(Svg("M8 20 C18 15 46 15 56 20 C50 24 14 24 8 20 Z"), Ink with { Bevel = 2, Face = 0.7f })
            .Add(Svg("M18 19 L21 3 C28 0 36 0 43 3 L46 19 C38 16 26 16 18 19 Z"), Ink with { Bevel = 3, Face = 0.7f })
            .Add(Polygon(18.5f, 15, 45.5f, 15, 46, 19, 18, 19), Bone with { Bevel = 1 }),
        // Vegetarian.
        10 => Face(Dark, 0x4A7A1E, longHair, 0x2A1A12).Add(Box(17.5f, 14, 29, 5.5f, 2), Green with { Bevel = 1.5f })
            .Add(Svg("M38 14 C38 6 44 2 52 2 C52 10 47 14 40 15 Z"), Green with { Bevel = 2, Face = 0.7f }),
        // Never passed the driving test.
        _ => Face(Light, 0x3A3A44, shortHair, 0xC87A1E)
            .Add(Svg("M14 8 L22 12 L24 0 L31 8 L38 -1 L41 9 L51 5 L46 18 C38 12 26 12 18 18 Z"), Hair(0xC87A1E))
            .Add(Box(17, 23, 30, 3), Ink with { Bevel = 0.8f }).Add(Oval(25.5f, 28, 6.5f).Mirrored(), Steel with { Bevel = 2 })
            .Add(Oval(25.5f, 28, 4.5f).Mirrored(), Orange with { Bevel = 2, Face = 0.7f }),
    };

    /// <summary>
    /// Draws the parts that the dressed faces share, from back to front. Leaving out the hair gives
    /// a bare head, for avatars whose hat, helmet or beard is added by the caller. A hairColor of 0
    /// counts as not given, and the brows then turn brown.
    /// </summary>
    private static ReliefIcon Face(uint skin, uint clothes, Outline? hair = null, uint hairColor = 0)
    {
        var flesh = Paint(skin) with { Shine = 0.15f };
        var icon = new ReliefIcon().Add(shoulders, Paint(clothes) with { Bevel = 5, Roundness = 0.8f });
        // Long hair must come before the neck, ears and head, or it would hide them.
        if (hair == longHair) icon.Add(hair, Hair(hairColor));
        // The neck starts at y = 38, inside the head, and ends at 53, inside the shoulders. The
        // head, added later, covers the upper end.
        icon.Add(Box(26, 38, 12, 15, 4), flesh with { Bevel = 3, Face = 0.4f })
            .Add(Oval(18.5f, 29, 3, 4.5f).Mirrored(), flesh with { Bevel = 2 })
            .Add(head, flesh with { Bevel = 8, Roundness = 0.9f, Gradient = 0.22f })
            .Add(nose, flesh with { Bevel = 1.6f, Face = 0.66f })
            .Add(eyes, White with { Bevel = 0.5f })
            .Add(Oval(27, 28.8f, 1.7f).Mirrored(), Ink with { Bevel = 0.4f })
            .Add(brows, Hair(hairColor == 0 ? 0x4A3424 : hairColor))
            .Add(Box(27.5f, 39.5f, 9, 1.8f, 0.8f), Ink with { Bevel = 0.4f });
        if (hair == null) return icon;
        // Long hair gets a separate fringe in front, as its main part is already behind the head.
        // Short hair is one piece and goes on here, over the forehead.
        return icon.Add(hair == longHair ? Svg("M18 24 C15 6 24 3 32 3 C40 3 49 6 46 24 C42 19 36 17 31 12 C28 17 22 20 18 24 Z") : hair,
            Hair(hairColor));
    }

    /// <summary>
    /// Grain and a low shine set hair apart from the smooth skin, and the brows use the same paint.
    /// </summary>
    private static ReliefPaint Hair(uint color) => Paint(color) with { Bevel = 2, Shine = 0.12f, Grain = 0.12f };
}
