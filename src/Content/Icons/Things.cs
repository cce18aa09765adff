/*
 * Builds icons by stacking painted outlines on a ReliefIcon; a later layer lies over the earlier
 * ones, so the order of the Add calls decides what is hidden. Small builders such as Note, Ingot,
 * Bundle, Head and Round return a fresh icon that larger ones embed, often with a scale, shift and
 * turn. Icons that depend on a size, rank or kind are built anew per call, while the static fields
 * are built once and shared. Loops here drop the result of Add and rely on it changing the icon in
 * place, so adding to a shared field would alter it for all its readers.
 */
using Sorvik.Engine;
using static Sorvik.Content.Materials;
using static Sorvik.Engine.Outline;

namespace Sorvik.Content;

/// <summary>Icons of objects that the player can hold, drive, shoot or earn.</summary>
internal static class Things
{
    // ---- currencies differ by outline, not only by colour ----

    private static ReliefIcon Note(float x, float y, float turn) => new ReliefIcon()
        .Add(Box(x, y, 46, 25, 1.5f).Turn(turn), Banknote with { Bevel = 1.8f })
        .Add((Box(x + 3.5f, y + 3.5f, 39, 18) - Box(x + 5.5f, y + 5.5f, 35, 14) + Oval(x + 23, y + 12.5f, 6.2f)).Turn(turn),
            Banknote with { Bevel = 1, Face = 0.84f });

    /// <summary>
    /// The bevels, the inner disc and the skull are all fractions of size, the radius of the coin,
    /// so it keeps its look at any scale. For size 14 the rim has a bevel of 2.8, the sunk disc a
    /// radius of 10.08 and the skull a scale of 0.238. The glyph is centred on 32, 32, hence the
    /// shift by x - 32 and y - 32.
    /// </summary>
    public static ReliefIcon SkullCoin(float x, float y, float size, ReliefPaint metal) => new ReliefIcon()
        .Add(Oval(x, y, size), metal with { Bevel = size * 0.2f })
        .Add(Oval(x, y, size * 0.72f), metal.Sunk with { Bevel = size * 0.1f })
        .Add(Glyphs.Skull.Scale(size * 0.017f).Move(x - 32, y - 32), metal.Raised with { Bevel = size * 0.08f, Face = 0.85f });

    /// <summary>
    /// The coin comes last so that it lies on top of both notes.
    /// </summary>
    public static readonly ReliefIcon Cash = new ReliefIcon().Add(Note(10, 7, -12)).Add(Note(3, 21, -6)).Add(SkullCoin(47, 45, 14, Silver));

    /// <summary>
    /// Draws a bar 30 wide and 19 high whose upper left corner is at x, y. The front is added first
    /// and the top face reaches half a unit over it, from y + 8 to y + 8.5, so no gap shows at the
    /// edge. The higher Face value sets the top apart from the front.
    /// </summary>
    private static ReliefIcon Ingot(float x, float y) => new ReliefIcon()
        .Add(Polygon(x + 2.5f, y + 8, x + 27.5f, y + 8, x + 30, y + 19, x, y + 19),
            Gold with { Bevel = 2, Roundness = 0, Face = 0.5f, Gradient = 0.3f })
        .Add(Polygon(x + 6, y, x + 24, y, x + 28, y + 8.5f, x + 2, y + 8.5f), Gold with { Bevel = 1.5f, Roundness = 0, Face = 0.82f });

    /// <summary>
    /// One bar above two: the lower bars start at 1.5 and 32.5, which leaves a gap of 1 between
    /// them, and the upper one at 17 sits midway.
    /// </summary>
    public static readonly ReliefIcon GoldBars = new ReliefIcon().Add(Ingot(17, 11)).Add(Ingot(1.5f, 32)).Add(Ingot(32.5f, 32));

    /// <summary>
    /// Sizes 1 to 3 have a picture of their own; any other number, 0 and negatives too, gets the
    /// full bag of the default case.
    /// </summary>
    public static ReliefIcon CashPile(int size)
    {
        var icon = new ReliefIcon();
        switch (size)
        {
            case 1: return icon.Add(Note(9, 14, -8)).Add(Note(8, 24, 5));
            case 2: return icon.Add(Bundle(6, 8)).Add(Bundle(10, 30)).Add(SkullCoin(48, 48, 12, Silver));
            case 3:
                // Bundles are 46 wide and stand 43 apart, so neighbours overlap by 3: they start
                // at -30, 13 and 56. The row is meant to run out on both sides of the picture's
                // centre.
                for (int i = 0; i < 3; i++) icon.Add(Bundle(-30 + i * 43, 34));
                // The upper row starts at -9 and 34, about half a bundle off the lower one, so
                // that each bundle rests on a joint as in brickwork.
                return icon.Add(Bundle(-9, 11)).Add(Bundle(34, 11)).Add(SkullCoin(-22, 20, 12, Silver));
            default:
                icon.Add(Box(5, 24, 54, 34, 4), Steel with { Bevel = 3 })
                    .Add(Box(10, 15, 44, 12, 3) - Box(16, 20, 32, 8), DarkSteel with { Bevel = 2 });
                icon = new ReliefIcon();
                // Fans three bundles out of the bag: the turns are -18, -2 and 14, while each next
                // bundle starts 8.5 further right and 5 lower. They must be added before the olive
                // bag, which then hides their lower ends.
                for (int i = 0; i < 3; i++) icon.Add(Bundle(-1 + i * 8.5f, 3 + i * 5), 0.72f, -3 + i * 2, 0, -18 + i * 16);
                return icon.Add(Svg("M5 30 H59 L55 61 H9 Z"), Olive with { Bevel = 3.5f })
                    .Add(Box(2, 27, 60, 8, 2), Olive with { Bevel = 2, Face = 0.72f })
                    .Add(SkullCoin(32, 47, 10.5f, Silver));
        }
    }

    /// <summary>
    /// A bundle is 46 wide and 23 high from its corner x, y. The top face overlaps the front by 1,
    /// and the white band comes last because it runs over both: it widens from 10 to 14 down the
    /// top face, then drops straight down the front.
    /// </summary>
    private static ReliefIcon Bundle(float x, float y) => new ReliefIcon()
        .Add(Box(x, y + 14, 46, 9, 1), Banknote with { Bevel = 1.5f, Face = 0.42f })
        .Add(Polygon(x + 5, y, x + 41, y, x + 46, y + 15, x, y + 15), Banknote with { Bevel = 1.8f, Face = 0.7f })
        .Add(Polygon(x + 18, y, x + 28, y, x + 30, y + 15, x + 30, y + 23, x + 16, y + 23, x + 16, y + 15),
            White with { Bevel = 1.2f, Face = 0.6f });

    public static ReliefIcon GoldTeeth
    {
        get
        {
            // One outline serves both teeth, so a change of the path changes the pair. The second
            // tooth below is larger, turned the other way and added last, so it lies in front
            // where they meet.
            var tooth = Svg("M14 13 C14 3 26 5 30 9 C34 5 46 3 46 13 C46 25 42 32 41 43 C40 53 34 53 33 44 C32 37 28 37 27 44 "
                + "C26 53 20 53 19 43 C18 32 14 25 14 13 Z");
            return new ReliefIcon().Add(tooth.Scale(0.82f).Turn(-14).Move(-15, -5), Gold with { Bevel = 5, Roundness = 0.7f })
                .Add(tooth.Scale(0.9f).Turn(12).Move(13, 7), Gold with { Bevel = 5, Roundness = 0.7f, Face = 0.68f });
        }
    }

    /// <summary>
    /// The strap and the crown are added before the case, which covers their inner ends; the hands
    /// come last, above the dial. As a property it builds a new icon on each read, so keep the
    /// result when it is needed often.
    /// </summary>
    public static ReliefIcon GoldWatch => new ReliefIcon()
        .Add(Polygon(21, 1, 43, 1, 46, 20, 18, 20) + Polygon(18, 44, 46, 44, 43, 63, 21, 63), Gold.Sunk with { Bevel = 2.5f })
        .Add(Box(50, 28, 8, 8, 2), Gold with { Bevel = 1.5f })
        .Add(Oval(32, 32, 21), Gold with { Bevel = 4.5f, Face = 0.66f })
        .Add(Oval(32, 32, 14), White with { Bevel = 1.5f })
        .Add(Line(3.4f, true, 32, 32, 32, 22) + Line(3.4f, true, 32, 32, 39, 36), Ink with { Bevel = 0.8f });

    /// <summary>
    /// Sizes 1 to 4 have their own picture, and any other number, 0 and negatives too, ends in the
    /// default case.
    /// </summary>
    public static ReliefIcon GoldPile(int size)
    {
        var icon = new ReliefIcon();
        switch (size)
        {
            case 1: return icon.Add(Ingot(17, 23), 1.35f);
            // The upper bar is shifted down by 2 and so spans 12 to 31, while the lower pair
            // begins at 27. It has to be added last to lie on the pair instead of behind it.
            case 2: return icon.Add(Ingot(1.5f, 27)).Add(Ingot(32.5f, 27)).Add(Ingot(17, 10), 1, 0, 2);
            case 3:
                // A pyramid in which row 0 has one bar, row 1 two and row 2 three. The factor 2 *
                // i - row centres each row on 17: row 2 gives -2, 0 and 2, so its bars start at
                // -14, 17 and 48. A step of 31 for bars 30 wide leaves a gap of 1, and rows 19.5
                // apart leave half a unit.
                for (int row = 0; row < 3; row++)
                    for (int i = 0; i <= row; i++) icon.Add(Ingot(17 + (2 * i - row) * 15.5f, 2 + row * 19.5f), 0.72f);
                return icon;
            case 4:
                // The bars go in before the crate of the next statement, whose front then hides
                // their lower parts, so they seem to stand inside it.
                icon.Add(Ingot(4, 2), 0.72f, 0, 0, -12).Add(Ingot(30, 0), 0.72f, 0, 0, 14).Add(Ingot(17, 8), 0.72f);
                return icon.Add(Polygon(4, 31, 60, 31, 56, 60, 8, 60), Wood with { Bevel = 3 })
                    .Add(Box(2, 27, 60, 8, 1), Steel with { Bevel = 2 }).Add(Box(26, 36, 12, 24), Steel with { Bevel = 2 });
            default:
                // A safe with its door open.
                return icon.Add(Box(5, 3, 54, 55, 3), Steel with { Bevel = 3.5f }).Add(Box(12, 10, 40, 41, 1), Ink with { Bevel = 2 })
                    .Add(Ingot(17, 14), 0.62f, 0, -1).Add(Ingot(1.5f, 33), 0.62f, 0, -1).Add(Ingot(32.5f, 33), 0.62f, 0, -1)
                    .Add(Polygon(59, 3, 63, 8, 63, 53, 59, 58), DarkSteel with { Bevel = 1.5f, Face = 0.7f });
        }
    }

    // ---- on the road ----

    /// <summary>Handle, spout and drop are needed: a red square with a cross alone looks like a "close" button.</summary>
    public static readonly ReliefIcon Fuel = new ReliefIcon()
        .Add(Line(7, true, 44, 20, 52, 9) + Line(5, true, 52, 9, 59, 7), Steel with { Bevel = 2 })
        .Add(Svg("M8 10 C8 6 10 4 14 4 H31 C34 4 35 5 37 7 L50 22 C52 24 52 26 52 28 V56 C52 59 50 61 47 61 H13 C10 61 8 59 8 56 Z")
            - Polygon(14, 10, 30, 10, 36, 17, 14, 17), Orange with { Bevel = 3.5f, Gradient = 0.3f })
        .Add(Svg("M30 24 C34 32 41 38 41 45 C41 51 36 56 30 56 C24 56 19 51 19 45 C19 38 26 32 30 24 Z"), Ink with { Bevel = 1.5f });

    /// <summary>
    /// Shares its build with RoadThings.ClawedShield: the same silver shield and the same inner
    /// shield at 0.8 about 32, 31. Only the colour of the field and the sign on it tell the two
    /// apart, so keep those different.
    /// </summary>
    public static readonly ReliefIcon Armor = new ReliefIcon()
        .Add(Glyphs.Shield, Silver with { Bevel = 4, Roundness = 0 })
        .Add(Glyphs.Shield.Scale(0.8f, 32, 31), Blue with { Bevel = 3, Gradient = 0.34f })
        .Add(Glyphs.Plus.Scale(0.5f).Move(0, -3), White with { Bevel = 2 });

    /// <summary>
    /// Parts embeds this object, so this field must stay above it: static fields are set in textual
    /// order, and further down it would still be null when Parts is built. One slot between hub and
    /// rim is drawn and then repeated five times around the centre.
    /// </summary>
    public static readonly ReliefIcon Tyre = new ReliefIcon()
        .Add(Oval(32, 32, 29), Ink with { Bevel = 6, Roundness = 1, Face = 0.7f })
        .Add(Oval(32, 32, 18.5f), Steel with { Bevel = 3 })
        .Add(Polygon(28, 17, 36, 17, 34.5f, 26, 29.5f, 26).Around(5), Ink with { Bevel = 1 })
        .Add(Oval(32, 32, 4.5f), Silver with { Bevel = 2 });

    public static ReliefIcon Nitro(bool glows)
    {
        var icon = new ReliefIcon();
        // The star has to go in before the bottle, otherwise it would cover the bottle instead of
        // shining out from behind it.
        if (glows) icon.Add(Star(32, 32, 31, 24, 12), Yellow with { Bevel = 3, Roundness = 0, Face = 0.8f });
        return icon.Add(Box(26, 3, 12, 8, 2), Steel with { Bevel = 1.5f })
            .Add(Svg("M18 22 C18 15 23 11 28 10 H36 C41 11 46 15 46 22 V56 C46 59 44 61 41 61 H23 C20 61 18 59 18 56 Z"),
                Blue with { Bevel = 5, Roundness = 0.8f, Gradient = 0.3f })
            .Add(Glyphs.Flame.Scale(0.42f).Move(0, 4), Yellow with { Bevel = 1.4f, Face = 0.75f });
    }

    // ---- zombies ----

    private static ReliefIcon Head(ReliefPaint bone, ReliefPaint? sockets = null) => new ReliefIcon()
        .Add(Glyphs.SkullWhole, bone with { Bevel = 7, Roundness = 0.9f, Gradient = 0.26f })
        .Add(Glyphs.SkullEyes + Glyphs.SkullNose, (sockets ?? Ink) with { Bevel = 1.2f })
        .Add(Glyphs.SkullTeeth, Ink with { Bevel = 0.6f });

    /// <summary>
    /// This paint and the next are read by SkullOfRank when it is called. A static icon placed
    /// above them that calls SkullOfRank with 2 or 3 would find them still unset.
    /// </summary>
    private static readonly ReliefPaint rotten = Materials.Paint(0x8DB33A) with { Shine = 0.2f };
    /// <summary>
    /// Rank 3 uses it for horns and skull alike, so the two look like one piece.
    /// </summary>
    private static readonly ReliefPaint burnt = Materials.Paint(0x8A6A52) with { Shine = 0.15f, Grain = 0.12f };

    /// <summary>Rank 1 is a plain skull, rank 5 a golden one with a crown. The sixth, of silver, is the currency for bounties.</summary>
    public static ReliefIcon SkullOfRank(int rank) => rank switch
    {
        1 => new ReliefIcon().Add(Head(Bone)),
        2 => new ReliefIcon().Add(Svg("M24 16 L20 3 L28 8 L31 0 L35 8 L43 3 L40 16 Z"), Red with { Bevel = 2 })
            .Add(Head(rotten), 0.9f, 0, 3),
        3 => new ReliefIcon().Add(Glyphs.Horns, burnt with { Bevel = 3, Face = 0.75f }).Add(Head(burnt), 0.84f, 0, 4),
        4 => new ReliefIcon().Add(Head(Bone), 0.9f, 0, 4)
            .Add(Svg("M7 29 C6 12 17 3 32 3 C47 3 58 12 57 29 C49 25 42 24 32 24 C22 24 15 25 7 29 Z"),
                Olive with { Bevel = 4, Roundness = 0.8f })
            .Add(Star(32, 14, 6, 2.7f, 5), Red with { Bevel = 1.2f }),
        5 => new ReliefIcon().Add(Head(Gold), 0.86f, 0, 5)
            .Add(Glyphs.Crown.Scale(0.68f).Move(0, -19), Gold with { Bevel = 2.4f, Face = 0.7f }),
        _ => new ReliefIcon().Add(Head(Silver)),
    };

    /// <summary>The sign of the beast mode.</summary>
    public static readonly ReliefIcon Beast = new ReliefIcon()
        .Add(Glyphs.Horns, Bone with { Bevel = 3 })
        .Add(Head(Materials.Paint(0x86CF22)), 0.86f, 0, 4);

    // ---- weapons and ammunition ----

    private static ReliefIcon Round(float x, float y, float scale, ReliefPaint tip, ReliefPaint shell) => new ReliefIcon()
        .Add(Svg("M32 3 C39 9 42 17 42 27 H22 C22 17 25 9 32 3 Z"), tip with { Bevel = 5, Roundness = 1 }, x, y, scale)
        .Add(Box(21, 25, 22, 32, 1), shell with { Bevel = 6, Roundness = 1 }, x, y, scale)
        .Add(Box(20, 56, 24, 5, 1), shell with { Bevel = 2, Face = 0.42f }, x, y, scale);

    /// <summary>
    /// Scales the bevel together with the outline, so a small part keeps the proportions of its
    /// edge: a bevel of 5 at scale 0.72 becomes 3.6. Here the shift comes before the scale, while
    /// the calls that embed a whole icon give the scale first; mixing up the two orders still
    /// compiles.
    /// </summary>
    private static ReliefIcon Add(this ReliefIcon icon, Outline shape, ReliefPaint paint, float x, float y, float scale) =>
        icon.Add(shape.Scale(scale).Move(x, y), paint with { Bevel = paint.Bevel * scale });

    /// <summary>
    /// Takes no position because ShotgunAmmo places, scales and turns it as a whole. The gold base
    /// starts at 41 and the red case ends at 44, so the base covers the seam.
    /// </summary>
    private static ReliefIcon Shell() => new ReliefIcon()
        .Add(Box(20, 4, 24, 40, 4), Red with { Bevel = 7, Roundness = 1 })
        .Add(Box(19, 41, 26, 19, 1), Gold with { Bevel = 6, Roundness = 1 });

    /// <summary>
    /// The outer rounds are slightly smaller and added first. They stand 17 from the middle but are
    /// nearly 20 wide, so the full-size centre round overlaps both and looks nearest.
    /// </summary>
    public static readonly ReliefIcon RifleAmmo = new ReliefIcon()
        .Add(Round(-17, 4, 0.9f, Bronze, Gold)).Add(Round(17, 4, 0.9f, Bronze, Gold)).Add(Round(0, 0, 1, Bronze, Gold));

    /// <summary>
    /// The two shells lean 14 and -12 to opposite sides and differ in height by 3, which keeps the
    /// pair from looking like a mirror image.
    /// </summary>
    public static readonly ReliefIcon ShotgunAmmo = new ReliefIcon().Add(Shell(), 0.92f, 13, 2, 14).Add(Shell(), 0.92f, -13, -1, -12);

    public static readonly ReliefIcon MinigunAmmo = Belt();

    private static ReliefIcon Belt()
    {
        var icon = new ReliefIcon();
        // Each round stands 12 further right and 2.5 higher than the last, from -24, 5 to 24, -5.
        // That slope of about 0.21 matches the band below, which rises 13 over a width of 60;
        // change one and the rounds no longer follow the band.
        for (int i = 0; i < 5; i++) icon.Add(Round(-24 + i * 12, 5 - i * 2.5f, 0.72f, Red, Gold));
        // The band comes last because it must run across the front of the rounds.
        return icon.Add(Polygon(2, 41, 62, 28, 62, 37, 2, 50), DarkSteel with { Bevel = 1.8f, Face = 0.75f });
    }

    /// <summary>
    /// Barrel, stock, magazine and grip come before the receiver, which spans 14 to 48 and covers
    /// their inner ends. The magazine, for example, begins at y 33 and shows only below the
    /// receiver's edge at 35. The sight is added last and stands on top.
    /// </summary>
    public static readonly ReliefIcon AssaultRifle = new ReliefIcon()
        .Add(Box(42, 25.5f, 20, 4.5f) + Box(55, 22, 3, 6), Steel with { Bevel = 1.5f })
        .Add(Polygon(2, 25, 17, 27, 17, 36, 2, 41), DarkSteel with { Bevel = 2.4f, Face = 0.7f })
        .Add(Svg("M33 33 H41 C41 40 43 45 46 49 L38 53 C34 47 33 40 33 33 Z"), Steel with { Bevel = 2 })
        .Add(Polygon(19, 34, 27, 34, 23, 47, 15.5f, 46), DarkSteel with { Bevel = 2, Face = 0.7f })
        .Add(Polygon(14, 24, 48, 24, 48, 32, 42, 35, 14, 35), Steel with { Bevel = 2.6f })
        .Add(Box(20, 17, 19, 6, 1) + Box(23, 21, 3, 5) + Box(33, 21, 3, 5), DarkSteel with { Bevel = 1.6f, Face = 0.75f });

    /// <summary>
    /// The receiver comes last to hide two joints: the barrels begin at 20 and the stock ends at
    /// 26, both within its span of 17 to 32.
    /// </summary>
    public static readonly ReliefIcon Shotgun = new ReliefIcon()
        .Add(Box(20, 22, 42, 5, 1) + Box(20, 28, 38, 4.5f, 1), Steel with { Bevel = 2, Roundness = 1 })
        .Add(Box(33, 27, 19, 8, 2), Wood with { Bevel = 2.6f })
        .Add(Svg("M2 34 L18 23 H26 V34 L19 35 L6 50 L1 46 Z"), Wood with { Bevel = 3 })
        .Add(Box(17, 21.5f, 15, 12, 1), DarkSteel with { Bevel = 2, Face = 0.7f });

    /// <summary>
    /// The barrels start at 28 and the red housing ends at 31, so the housing must follow them to
    /// hide their ends. The bronze clamps come between the two, because they lie over the barrels.
    /// </summary>
    public static readonly ReliefIcon Minigun = new ReliefIcon()
        .Add(Box(28, 17, 34, 5.5f, 1) + Box(28, 24, 34, 5.5f, 1) + Box(28, 31, 34, 5.5f, 1), Steel with { Bevel = 2.4f, Roundness = 1 })
        .Add(Box(38, 14, 5, 26, 1) + Box(53, 14, 5, 26, 1), Bronze with { Bevel = 1.6f })
        .Add(Svg("M8 44 H24 V57 H12 C9 57 8 55 8 52 Z"), Olive with { Bevel = 3 })
        .Add(Box(3, 11, 28, 32, 3), Red with { Bevel = 3.5f, Gradient = 0.3f })
        .Add(Box(8, 17, 14, 3.5f) + Box(8, 24, 14, 3.5f) + Box(8, 31, 14, 3.5f), Ink with { Bevel = 0.8f });

    /// <summary>
    /// Both stars have nine points, 40 degrees apart. Their last numbers, 10 and 30, differ by half
    /// of that, so the yellow points fall between the red ones.
    /// </summary>
    public static readonly ReliefIcon Blast = new ReliefIcon()
        .Add(Star(32, 32, 31, 17, 9, 10), Red with { Bevel = 3, Roundness = 0 })
        .Add(Star(32, 32, 22, 12, 9, 30), Yellow with { Bevel = 2.4f, Roundness = 0, Face = 0.7f })
        .Add(Round(0, 0, 0.5f, DarkSteel, Steel), 1, 0, 0, 35);

    // ---- parts of vehicles ----

    public static readonly ReliefIcon Windscreen = new ReliefIcon()
        .Add(Polygon(13, 13, 51, 13, 61, 51, 3, 51), DarkSteel with { Bevel = 3 })
        .Add(Polygon(17, 18, 47, 18, 54.5f, 46, 9.5f, 46), Glass with { Bevel = 2, Gradient = 0.5f })
        .Add(Line(3, true, 24, 26, 16, 42) + Line(2, true, 30, 26, 22, 42), White with { Bevel = 1 });

    /// <summary>
    /// The spikes stand on y 26, the upper edge of the orange bar, without overlapping it; move one
    /// and the other has to follow.
    /// </summary>
    public static readonly ReliefIcon Sill = new ReliefIcon()
        .Add(Svg("M3 26 H61 L57 42 H7 Z"), Orange with { Bevel = 4, Gradient = 0.3f })
        .Add(Polygon(10, 40, 54, 40, 52, 49, 12, 49), Steel with { Bevel = 2 })
        .Add(Polygon(14, 26, 18, 12, 22, 26) + Polygon(30, 26, 34, 12, 38, 26) + Polygon(46, 26, 50, 12, 54, 26),
            Steel with { Bevel = 2, Roundness = 0 });

    /// <summary>
    /// The white label has the same left edge, width and Roundness as the can, so it appears to
    /// wrap around it. The dome reaches 1 below the top of the can and is added before it to hide
    /// the seam.
    /// </summary>
    public static readonly ReliefIcon PaintCan = new ReliefIcon()
        .Add(Oval(44, 8, 3) + Oval(51, 4, 3) + Oval(52, 12, 3.4f) + Oval(60, 8, 3), Red with { Bevel = 2 })
        .Add(Box(23, 5, 12, 9, 2), White with { Bevel = 2 })
        .Add(Svg("M16 26 C16 18 22 14 29 14 C36 14 42 18 42 26 Z"), Steel with { Bevel = 3 })
        .Add(Box(15, 25, 28, 36, 2), Red with { Bevel = 7, Roundness = 1 })
        .Add(Box(15, 34, 28, 13), White with { Bevel = 5, Roundness = 1 });

    public static readonly ReliefIcon Hood = new ReliefIcon()
        .Add(Svg("M12 12 H52 L62 54 H2 Z"), Orange with { Bevel = 4, Gradient = 0.34f })
        .Add(Polygon(23, 24, 41, 24, 45, 43, 19, 43), Orange.Raised with { Bevel = 3 })
        .Add(Polygon(22, 37, 42, 37, 43, 42, 21, 42), Ink with { Bevel = 1 });

    /// <summary>
    /// The spikes reach down to 34 but the bar begins at 32 and is added later, so it covers their
    /// feet.
    /// </summary>
    public static readonly ReliefIcon FrontBumper = new ReliefIcon()
        .Add(Polygon(10, 34, 15, 10, 21, 34) + Polygon(26, 34, 32, 6, 38, 34) + Polygon(43, 34, 49, 10, 54, 34),
            Steel with { Bevel = 2.4f, Roundness = 0, Face = 0.66f })
        .Add(Svg("M3 32 H61 V42 L55 48 H9 L3 42 Z"), DarkSteel with { Bevel = 3.5f, Face = 0.75f })
        .Add(Box(12, 46, 9, 10, 1) + Box(43, 46, 9, 10, 1), Steel with { Bevel = 2 });

    /// <summary>
    /// The exhausts reach up to 40 and overlap the bar, which ends at 44, so they follow it. Each
    /// is a silver disc with a dark one on the same centre, which leaves a ring 3.2 wide.
    /// </summary>
    public static readonly ReliefIcon BackBumper = new ReliefIcon()
        .Add(Svg("M3 20 H61 V38 L55 44 H9 L3 38 Z"), DarkSteel with { Bevel = 4, Face = 0.75f })
        .Add(Box(7, 24, 11, 8, 1) + Box(46, 24, 11, 8, 1), Red with { Bevel = 2 })
        .Add(Box(22, 24, 20, 10, 1), White with { Bevel = 1.6f })
        .Add(Oval(18, 47, 7) + Oval(46, 47, 7), Silver with { Bevel = 2.4f })
        .Add(Oval(18, 47, 3.8f) + Oval(46, 47, 3.8f), Ink with { Bevel = 1 });

    /// <summary>A wheel and a spiked bumper with its bolts: all that the garage sells for a car.</summary>
    public static readonly ReliefIcon Parts = new ReliefIcon()
        .Add(Tyre, 0.74f, -9, -9)
        .Add(Polygon(23, 44, 29, 25, 35, 44) + Polygon(37, 44, 43, 22, 49, 44) + Polygon(51, 44, 57, 25, 63, 44),
            Steel with { Bevel = 2.2f, Roundness = 0, Face = 0.66f })
        .Add(Svg("M18 40 H67 V53 L60 62 H25 L18 53 Z"), Orange with { Bevel = 3.2f, Gradient = 0.3f })
        .Add(Regular(28.5f, 50.5f, 5, 6) + Regular(56.5f, 50.5f, 5, 6), Silver with { Bevel = 2 });

    /// <summary>A car from the front; the roof line shows its kind.</summary>
    public static ReliefIcon Car(ReliefPaint paint, CarKind kind)
    {
        // Muscle has no arm of its own and takes the default shape. In each pair the body starts 1
        // or 2 units above the lower edge of the roof, or the cabin would seem to float.
        var (roof, body) = kind switch
        {
            CarKind.Sport => ("M21 21 H43 L50 34 H14 Z", "M8 33 H56 C60 34 62 37 62 41 V49 H2 V41 C2 37 4 34 8 33 Z"),
            CarKind.Pickup => ("M17 9 H47 L51 29 H13 Z", "M6 27 H58 C60 27 61 28 61 30 V50 H3 V30 C3 28 4 27 6 27 Z"),
            CarKind.HotRod => ("M22 13 H42 L45 29 H19 Z", "M21 27 H43 L46 49 H18 Z"),
            _ => ("M18 13 H46 L52 30 H12 Z", "M7 28 H57 C60 28 61 30 61 33 V49 H3 V33 C3 30 4 28 7 28 Z"),
        };
        var icon = new ReliefIcon();
        float wide = kind == CarKind.HotRod ? 15 : 12;
        // Describes the left wheel, and Mirrored supplies the right one. The wheels go in first
        // because most bodies cover their upper part; those of the hot rod stand free, beside a
        // body that spans only 18 to 46.
        icon.Add((kind == CarKind.HotRod ? Box(1, 33, wide, 26, 3) : Box(5, 44, wide, 15, 3)).Mirrored(),
            Ink with { Bevel = 3, Face = 0.75f });
        // The axle runs from 14 to 50 and so overlaps both wheels, which end at 16 and begin again
        // at 48. Without it they would hang loose beside the narrow body.
        if (kind == CarKind.HotRod) icon.Add(Box(14, 41, 36, 4), Steel with { Bevel = 1.5f });
        var top = Svg(roof);
        icon.Add(top, paint with { Bevel = 3 });
        // The glass is the roof shrunk about a point 1 below its middle, which leaves a thicker
        // frame above than below. The sport roof spans 21 to 34, so the point is 28.5 and the
        // glass spans about 23.1 to 32.5.
        icon.Add(top.Scale(0.72f, 32, top.Bounds.MidY + 1), Glass with { Bevel = 1.6f, Gradient = 0.4f });
        icon.Add(Svg(body), paint with { Bevel = 4, Gradient = 0.34f });
        // Added after the body because the scoop, from 22 to 33, rises over the body's upper edge
        // at 28 and in front of the glass.
        if (kind == CarKind.Muscle)
            icon.Add(Box(24, 22, 16, 11, 2), Steel with { Bevel = 2.4f }).Add(Box(27, 25, 10, 4), Ink with { Bevel = 1 });
        // The hot rod ends here with engine, grille and its own lamps, so the lamps, grille and
        // bumper below are for the other kinds.
        if (kind == CarKind.HotRod)
            return icon.Add(Box(24, 32, 16, 13, 2), Silver with { Bevel = 2 })
                .Add(Box(27, 34, 2, 9) + Box(31, 34, 2, 9) + Box(35, 34, 2, 9), Ink with { Bevel = 0.6f })
                .Add(Oval(13, 28, 4.5f).Mirrored(), Yellow with { Bevel = 2, Face = 0.85f });
        // The grille below is placed from this height too, so lamps and grille move together: 37
        // gives a grille from 33 to 41.
        float lamps = kind == CarKind.Pickup ? 37 : 39;
        return icon.Add(Oval(12.5f, lamps, kind == CarKind.Sport ? 4 : 5.2f, kind == CarKind.Sport ? 2.6f : 5.2f).Mirrored(),
                Yellow with { Bevel = 2, Face = 0.85f })
            .Add(Box(21, lamps - 4, 22, 8, 1), Ink with { Bevel = 1 })
            .Add(Box(1.5f, 46, 61, 6.5f, 2), Silver with { Bevel = 2.2f });
    }

    // ---- three-dimensional symbols ----

    public static readonly ReliefIcon Padlock = new ReliefIcon()
        .Add(Arc(32, 23, 13.5f, 7, 180, 180) + Box(15, 22, 7, 12) + Box(42, 22, 7, 12), Steel with { Bevel = 3, Roundness = 1 })
        .Add(Box(8, 29, 48, 32, 4), Gold with { Bevel = 4, Gradient = 0.3f })
        .Add(Glyphs.Keyhole.Scale(0.42f).Move(0, 13), Ink with { Bevel = 0.8f });

    /// <summary>
    /// One mark at twelve is repeated four times around the centre. Its x of 30.5 with a width of 3
    /// centres it on 32; otherwise the marks would sit askew.
    /// </summary>
    public static readonly ReliefIcon Clock = new ReliefIcon()
        .Add(Oval(32, 32, 29), Steel with { Bevel = 4 })
        .Add(Oval(32, 32, 23.5f), White with { Bevel = 2 })
        .Add(Box(30.5f, 11, 3, 5).Around(4) + Line(5, true, 32, 32, 32, 18), Ink with { Bevel = 0.8f })
        .Add(Line(5, true, 32, 32, 42, 37), Red with { Bevel = 1 });

    /// <summary>Like the medals in the list of achievements.</summary>
    public static readonly ReliefIcon Medal = new ReliefIcon()
        .Add(Polygon(7, 2, 24, 2, 38, 26, 24, 30), Red with { Bevel = 1.5f, Face = 0.42f })
        .Add(Polygon(57, 2, 40, 2, 26, 26, 40, 30), Red with { Bevel = 1.5f })
        .Add(Star(32, 39, 24, 21, 14), Gold with { Bevel = 3 })
        .Add(Star(32, 39.5f, 14.5f, 6.5f, 5), Gold.Raised with { Bevel = 2, Roundness = 0, Face = 0.85f });

    /// <summary>
    /// The first two lines start at 28 to leave room for their ticks, which are moved to the same
    /// heights. The third has no tick, starts at 19 and is longer, so all three end at 45.
    /// </summary>
    public static readonly ReliefIcon Clipboard = new ReliefIcon()
        .Add(Box(10, 8, 44, 53, 3), Wood with { Bevel = 2.4f })
        .Add(Box(15, 14, 34, 42), White with { Bevel = 1.2f })
        .Add(Box(22, 3, 20, 10, 2), Steel with { Bevel = 2 })
        .Add(Glyphs.Check.Scale(0.2f).Move(-10.5f, -8) + Glyphs.Check.Scale(0.2f).Move(-10.5f, 5), Green with { Bevel = 1 })
        .Add(Box(28, 22, 17, 3.5f) + Box(28, 35, 17, 3.5f) + Box(19, 47, 26, 3.5f), DarkSteel with { Bevel = 0.8f });
}

/// <summary>
/// A new kind would take the default outline in Things.Car, the one Muscle uses, but without the
/// scoop, which is tied to Muscle by name.
/// </summary>
internal enum CarKind { Sport, Pickup, Muscle, HotRod }
