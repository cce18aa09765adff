/*
 * Holds the symbols as static outlines, built once from polygons, boxes, ovals, arcs and SVG
 * paths: + joins shapes, - cuts one out, & keeps the overlap. Coordinates run from 0 to 64 with y
 * pointing down and the middle at (32, 32). Cuts apply to what stands before them, so the order of
 * terms and the brackets matter. Several glyphs reuse others, and static fields are initialised in
 * textual order, so a glyph must stand below those it is made from. Families scales and places the
 * finished outlines on its icons.
 */
using Sorvik.Engine;
using static Sorvik.Engine.Outline;

namespace Sorvik.Content;

/// <summary>
/// The symbols of the interface, each one outline in a box of 64 units. They stand alone in white, or on badges, tokens, keys and crates.
/// </summary>
internal static class Glyphs
{
    // ---- game modes ----

    public static readonly Outline Road = Polygon(23, 7, 41, 7, 58, 57, 6, 57)
        - Polygon(30.2f, 11, 33.8f, 11, 34.3f, 19, 29.7f, 19) - Polygon(29.4f, 25, 34.6f, 25, 35.4f, 36, 28.6f, 36)
        - Polygon(28.2f, 43, 35.8f, 43, 37, 57, 27, 57);

    /// <summary>
    /// The call finds the imported method despite the field's own name, because C# skips members
    /// that cannot be invoked when it looks up a call.
    /// </summary>
    public static readonly Outline Star = Star(32, 34, 29, 12.5f, 5);

    /// <summary>
    /// The brackets limit the cut to the handles. Without them the box would also take the middle
    /// out of the bowl.
    /// </summary>
    public static readonly Outline Cup = Svg("M17 7 H47 V22 C47 34 42 40 36 41.5 V47 H43 L46 57 H18 L21 47 H28 V41.5 C22 40 17 34 17 22 Z")
        + (Ring(17, 19, 8.5f, 5) + Ring(47, 19, 8.5f, 5) - Box(20, 0, 24, 40));

    /// <summary>
    /// The bars stop at 19 and start again at 45, which leaves the dot in the middle free on all
    /// sides.
    /// </summary>
    public static readonly Outline Crosshair = Ring(32, 32, 18.5f, 5.5f) + Box(29.2f, 3, 5.6f, 16) + Box(29.2f, 45, 5.6f, 16)
        + Box(3, 29.2f, 16, 5.6f) + Box(45, 29.2f, 16, 5.6f) + Oval(32, 32, 4);

    public static readonly Outline Bolt = Polygon(38, 3, 12, 36, 28, 36, 23, 61, 52, 25, 35.5f, 25);

    /// <summary>
    /// The hole shares its centre with the arc of the head, so the rim is an even 12.5 wide there.
    /// </summary>
    public static readonly Outline Pin = Svg("M32 61 C30 54 11 41 11 24 A21 21 0 0 1 53 24 C53 41 34 54 32 61 Z") - Oval(32, 24, 8.5f);

    public static readonly Outline Anvil =
        Svg("M4 17 H20 V12 H60 V21 C51 22 43 26 42 33 C41.5 38 44 41 49 43 V53 H17 V43 C23 41 25 37 24 33 C22 28 10 28 4 17 Z");

    /// <summary>
    /// The basket overlaps the bent line of the handle and frame, so the two join into one shape.
    /// </summary>
    public static readonly Outline Cart = Line(5, true, 4, 10, 12, 10, 21, 43, 50, 43) + Polygon(14, 16, 59, 16, 53, 36, 20, 36)
        + Oval(26, 53, 5.5f) + Oval(46, 53, 5.5f);

    // ---- zombies ----

    public static readonly Outline SkullWhole =
        Svg("M32 6 C47 6 56 16 56 29 C56 36 53 41 48 44 L46 57 C45 59 19 59 18 57 L16 44 C11 41 8 36 8 29 C8 16 17 6 32 6 Z");

    /// <summary>Slanted sockets: round ones look friendly.</summary>
    public static readonly Outline SkullEyes = Svg("M14 27 C18 24 25 27 28 32 C28 39 23 42 18 40 C14 38 12 31 14 27 Z").Mirrored();

    /// <summary>
    /// Symmetrical about x = 32, like the skull itself; the notch at y = 44.5 splits its base.
    /// </summary>
    public static readonly Outline SkullNose = Polygon(32, 38, 35.5f, 46, 32, 44.5f, 28.5f, 46);

    /// <summary>
    /// These are the gaps between the teeth. They reach down to 59, past the edge of the jaw, so
    /// they open at the bottom instead of ending as holes.
    /// </summary>
    public static readonly Outline SkullTeeth = Box(23.6f, 50, 2, 9) + Box(29, 50, 2, 9) + Box(33.2f, 50, 2, 9) + Box(38.4f, 50, 2, 9);

    /// <summary>
    /// Eyes, nose and gaps become real holes, through which the layer below an icon's glyph shows.
    /// </summary>
    public static readonly Outline Skull = SkullWhole - SkullEyes - SkullNose - SkullTeeth;

    /// <summary>
    /// Only the left horn is written out; Mirrored adds the right one.
    /// </summary>
    public static readonly Outline Horns = Svg("M17 22 C9 20 4 12 5 2 C9 9 17 10 25 11 Z").Mirrored();

    /// <summary>
    /// The skull shrinks towards (32, 60), so the jaw hardly moves while the crown drops from 6 to
    /// about 14.6 and makes room for the horns.
    /// </summary>
    public static readonly Outline HornedSkull = Skull.Stretch(0.78f, 0.84f, 32, 60) + Horns;

    /// <summary>A dead hand that reaches up, with claws.</summary>
    public static readonly Outline Hand = Svg("M20 33 L13 18 C11 13 16 11 18.5 15 L25 28 L24 9 C24 4 30 4 30.5 9 L32 27 L36 8 "
        + "C37 3.5 43 5 42 10 L39.5 29 L47 18 C50 14 54.5 17 52 21.5 L45 38 C46 50 41 54 40 60 H22 C21 52 14 50 7 39 "
        + "C4.5 34.5 9 32 12.5 35 L20 41 Z");

    /// <summary>
    /// Seven arms start in the middle, and each ends in a drop. The end of a line and its oval
    /// belong together: move both, or the drop comes off.
    /// </summary>
    public static readonly Outline Splat = Oval(32, 32, 15) + Line(7, true, 32, 32, 12, 14) + Oval(11, 13, 5.5f)
        + Line(6, true, 32, 32, 35, 8) + Oval(35.5f, 8, 4.5f)
        + Line(8, true, 32, 32, 54, 20) + Oval(55, 19, 5.5f) + Line(7, true, 32, 32, 52, 47) + Oval(53, 48, 6.5f)
        + Line(6, true, 32, 32, 29, 55)
        + Oval(29, 56, 5) + Line(7, true, 32, 32, 10, 39) + Oval(8.5f, 40, 4.5f) + Line(5, true, 32, 32, 15, 54) + Oval(14, 55, 3);

    /// <summary>Three claw marks.</summary>
    public static readonly Outline Claws = Svg("M14 6 C22 20 22 40 12 58 C13 40 12 22 14 6 Z")
        + Svg("M31 4 C41 20 41 42 29 61 C31 42 30 22 31 4 Z")
        + Svg("M48 6 C57 20 57 40 46 58 C48 40 47 22 48 6 Z");

    // ---- vehicle ----

    /// <summary>The front of a car.</summary>
    public static readonly Outline Car = Svg("M19 12 H45 C48 12 49 13 50 16 L53 27 C58 28 60 31 60 35 V49 H55 V55 H44 V49 H20 V55 H9 "
        + "V49 H4 V35 C4 31 6 28 11 27 L14 16 C15 13 16 12 19 12 Z")
        - Polygon(20, 17, 44, 17, 46.5f, 27, 17.5f, 27) - Oval(13.5f, 37, 4.5f) - Oval(50.5f, 37, 4.5f)
        - Box(23, 35, 18, 3, 1) - Box(23, 41, 18, 3, 1);

    /// <summary>
    /// The crossbar ends inside the ring's own width, so it neither sticks out nor leaves a gap.
    /// </summary>
    public static readonly Outline SteeringWheel =
        Ring(32, 32, 23.5f, 7) + Oval(32, 33, 7.5f) + Box(9, 29, 46, 7) + Polygon(28, 34, 36, 34, 37.5f, 55, 26.5f, 55);

    /// <summary>
    /// The arc starts at 160 degrees and sweeps 220, which centres it on the top. The second mark
    /// is the first one turned about the arc's centre, (32, 38), so it keeps its distance from the
    /// rim.
    /// </summary>
    public static readonly Outline Speedometer = Arc(32, 38, 24, 6, 160, 220, true) + Line(5, true, 32, 39, 45, 23) + Oval(32, 39, 6)
        + Box(29.8f, 20, 4.4f, 5) + Box(29.8f, 20, 4.4f, 5).Turn(-55, 32, 38);

    /// <summary>
    /// Also the plate of Families.Badge, which lays a copy at 0.8 inside it, so a new contour
    /// changes the rim and the field together.
    /// </summary>
    public static readonly Outline Shield = Svg("M32 4 C40 10 49 12 57 12 C58 34 51 51 32 61 C13 51 6 34 7 12 C15 12 24 10 32 4 Z");

    /// <summary>
    /// The cross and the slot under the grip are cut right through the can.
    /// </summary>
    public static readonly Outline FuelCan = Svg(
        "M14 16 H33 L42 7 L50 14 L46 18 V57 C46 59 45 60 43 60 H14 C12 60 11 59 11 57 V19 C11 17 12 16 14 16 Z")
        - Line(4, false, 18, 28, 39, 50) - Line(4, false, 39, 28, 18, 50) - Box(17, 20, 14, 3.5f);

    public static readonly Outline Flame = Svg(
        "M33 3 C35 16 52 22 52 41 C52 53 43 61 32 61 C21 61 12 53 12 42 C12 33 17 28 20 21 C23 25 24 28 25 31 C31 24 33 14 33 3 Z")
        - Svg("M33 36 C39 42 41 46 41 50 C41 55 37 58 32.5 58 C28 58 24 55 24 50 C24 44 31 42 33 36 Z");

    // ---- weapons ----

    public static readonly Outline Rifle = Svg("M2 27 H14 L18 24 H24 L26 20 H36 V24 H44 V26 H61 V30 H44 V33 H37 L36 36 "
        + "C37 41 39 45 41 49 L34 51 C31 46 29 41 28.5 35 H25 L22 45 H15 L18 34 H14 L10 40 H2 Z");

    /// <summary>
    /// Tip, case and base are kept apart by gaps of 3 units, which still separate them when the
    /// glyph is small.
    /// </summary>
    public static readonly Outline Bullet =
        Svg("M32 3 C39 9 42 17 42 25 H22 C22 17 25 9 32 3 Z") + Box(22, 28, 20, 25) + Box(20, 56, 24, 5);

    /// <summary>
    /// The sweep of 250 from -20 leaves 110 degrees open. The arrowhead sits on the start of the
    /// arc and points into that opening.
    /// </summary>
    public static readonly Outline Reload = Arc(32, 32, 20, 7, -20, 250) + Polygon(58, 33, 38, 31, 49.5f, 15).Turn(-8, 32, 32);

    // ---- tools ----

    public static readonly Outline Wrench = (Oval(32, 12, 13) - Polygon(26.5f, -4, 37.5f, -4, 37.5f, 12, 32, 16, 26.5f, 12)
        + Box(27, 20, 10, 32) + Oval(32, 53, 8.5f)
        - Oval(32, 53, 3.4f)).Turn(45);

    /// <summary>
    /// The spikes reach down to 34 and the bar begins at 31, so they overlap and join without a
    /// seam.
    /// </summary>
    public static readonly Outline SpikedBumper = Polygon(9, 34, 15, 8, 21, 34) + Polygon(26, 34, 32, 4, 38, 34)
        + Polygon(43, 34, 49, 8, 55, 34) + Polygon(2, 31, 62, 31, 62, 46, 54, 56, 10, 56, 2, 46) - Oval(14, 43, 3.4f) - Oval(50, 43, 3.4f);

    /// <summary>A coil between two plates.</summary>
    public static readonly Outline Spring = Line(6.5f, true, 18, 14, 46, 20, 18, 28, 46, 36, 18, 44, 46, 50)
        + Box(13, 4, 38, 8, 2) + Box(13, 53, 38, 8, 2);

    /// <summary>
    /// One tooth, repeated eight times around the middle. Its base lies inside the disc, whose
    /// curve would otherwise leave slits at the tooth's corners.
    /// </summary>
    public static readonly Outline Gear = Oval(32, 32, 20) + Polygon(26, 16, 28, 3, 36, 3, 38, 16).Around(8) - Oval(32, 32, 8.5f);

    // ---- settings and navigation ----

    public static readonly Outline Music =
        Oval(15, 50, 9, 7) + Oval(45, 45, 9, 7) + Polygon(18.5f, 12, 54, 5, 54, 17, 24, 23, 24, 50, 18.5f, 50) + Box(48.5f, 8, 5.5f, 37);

    /// <summary>
    /// Both waves run from -45 to 45 degrees around the same centre, so they face right and stay
    /// parallel.
    /// </summary>
    public static readonly Outline Speaker =
        Polygon(4, 23, 16, 23, 32, 9, 32, 55, 16, 41, 4, 41) + Arc(32, 32, 12, 5, -45, 90) + Arc(32, 32, 23, 5, -45, 90);

    /// <summary>
    /// The bracketed box removes the upper half of the clapper, leaving a half disc below 53, clear
    /// of the bell's edge at 50. Outside the brackets it would cut the bell too.
    /// </summary>
    public static readonly Outline Bell = Svg(
        "M32 4 C35 4 37 6 37 9 C46 12 49 20 49 29 C49 39 52 42 56 46 V50 H8 V46 C12 42 15 39 15 29 C15 20 18 12 27 9 C27 6 29 4 32 4 Z")
        + (Oval(32, 53, 8) - Box(20, 40, 24, 13));

    public static readonly Outline Person = Oval(32, 19, 13.5f) + Svg("M7 58 C7 42 17 36 32 36 C47 36 57 42 57 58 Z");

    /// <summary>
    /// The front figure, grown by 3, is first cut from the one behind and then added at its true
    /// size, which leaves an even gap. Both copies need the same scale and move.
    /// </summary>
    public static readonly Outline People =
        (Person.Scale(0.72f).Move(13, -4) - Person.Scale(0.86f).Move(-9, 5).Grow(3)) + Person.Scale(0.86f).Move(-9, 5);

    /// <summary>
    /// &amp; binds more loosely than -, so each bracket first forms a crescent from two ovals and
    /// then clips it to the globe. Unclipped, the crescents would stick out, as their ovals are 26
    /// wide to each side and the globe is 24.
    /// </summary>
    public static readonly Outline Globe = Ring(32, 32, 24, 5) + (Oval(32, 32, 13, 26) - Oval(32, 32, 8.6f, 22))
        + Box(29.8f, 8, 4.4f, 48) + Box(8, 29.8f, 48, 4.4f)
        + (Oval(32, 7, 26, 14) - Oval(32, 5, 26, 12) & Oval(32, 32, 24)) + (Oval(32, 57, 26, 14) - Oval(32, 59, 26, 12) & Oval(32, 32, 24));

    public static readonly Outline Gamepad = Svg(
        "M18 16 H46 C55 16 59 25 61 37 C63 49 57 54 51 50 L42 43 H22 L13 50 C7 54 1 49 3 37 C5 25 9 16 18 16 Z")
        - Box(17.5f, 22, 5, 15) - Box(12.5f, 27, 15, 5) - Oval(43, 25, 3.2f) - Oval(49, 31, 3.2f)
        - Oval(37, 31, 3.2f) - Oval(43, 36.5f, 3.2f);

    /// <summary>
    /// Points right; KeyCap relies on that when it turns this triangle into an arrow.
    /// </summary>
    public static readonly Outline Play = Polygon(14, 6, 57, 32, 14, 58);

    /// <summary>
    /// Up on top, then left, down and right below. The columns are 20.5 apart for keys of 19, which
    /// leaves gaps of 1.5.
    /// </summary>
    public static readonly Outline ArrowKeys = KeyCap(22.5f, 11, 90) + KeyCap(2, 33, 0) + KeyCap(22.5f, 33, -90) + KeyCap(43, 33, 180);

    /// <summary>
    /// Cuts a small arrow into a key whose upper left corner is (x, y). The scaled triangle stays
    /// centred on 32, and moving it by x - 22.5 puts it at x + 9.5, the middle of the key: 11.5 for
    /// x = 2. With the extra 180 degrees, a turn of 0 points left and 90 points up.
    /// </summary>
    private static Outline KeyCap(float x, float y, float turn) =>
        Box(x, y, 19, 19, 3) - Play.Scale(0.17f).Turn(turn + 180).Move(x - 22.5f, y - 22.5f);

    public static readonly Outline Monitor = Box(3, 8, 58, 39, 3) - Box(9, 14, 46, 27) + Box(26, 47, 12, 6) + Box(17, 52, 30, 6, 1);

    /// <summary>
    /// The two inner shapes are the empty parts of the bulbs. Their brackets keep them from cutting
    /// anything but the glass.
    /// </summary>
    public static readonly Outline Hourglass = Box(10, 4, 44, 8, 2) + Box(10, 52, 44, 8, 2)
        + (Svg("M15 14 H49 C49 25 41 28 37 32 C41 36 49 39 49 50 H15 C15 39 23 36 27 32 C23 28 15 25 15 14 Z")
            - Svg("M21 16 H43 C42 20 40 22 38 23 H26 C24 22 22 20 21 16 Z")
            - Svg("M32 37 L37 41 C40 42 42 44 43 47 H21 C22 44 24 42 27 41 Z"));

    public static readonly Outline Chest = Polygon(10, 10, 54, 10, 61, 25, 3, 25) + Box(6, 28, 52, 29, 2) - Box(24, 28, 16, 9);

    public static readonly Outline Cloud =
        Svg("M17 52 C8 52 3 46 3 39 C3 32 8 27 14 26 C15 15 24 9 33 9 C42 9 49 15 51 24 C57 25 61 31 61 38 C61 46 55 52 47 52 Z");

    /// <summary>
    /// The arrow is a hole in the cloud, so Cloud has to be initialised before.
    /// </summary>
    public static readonly Outline CloudSync = Cloud - Polygon(32, 22, 45, 35, 37, 35, 37, 46, 27, 46, 27, 35, 19, 35);

    /// <summary>
    /// The order makes the lens: a wide hole first, then a smaller disc put back into it, which
    /// leaves a ring of 5.5 open. Adding the disc before the cut would lose it.
    /// </summary>
    public static readonly Outline Camera = Svg(
        "M6 17 H18 L22 9 H42 L46 17 H58 C60 17 61 18 61 20 V52 C61 54 60 55 58 55 H6 C4 55 3 54 3 52 V20 C3 18 4 17 6 17 Z")
        - Oval(32, 35, 14) + Oval(32, 35, 8.5f) - Oval(53, 24, 2.5f);

    /// <summary>
    /// The days are added after the window is cut, or they would vanish with it. The last one in
    /// the upper row is 4 wide instead of 7, since a full one would touch the frame at 52.
    /// </summary>
    public static readonly Outline Calendar = Box(7, 11, 50, 47, 4) - Box(12, 25, 40, 28) + Box(16, 4, 6, 12, 2) + Box(42, 4, 6, 12, 2)
        + Box(25, 28, 7, 7) + Box(35, 28, 7, 7) + Box(45, 28, 4, 7) + Box(15, 39, 7, 7) + Box(25, 39, 7, 7) + Box(35, 39, 7, 7);

    /// <summary>
    /// Top plus height is 58 for each bar, so all three stand on one line.
    /// </summary>
    public static readonly Outline Bars = Box(5, 36, 15, 22) + Box(24.5f, 7, 15, 51) + Box(44, 23, 15, 35);

    /// <summary>
    /// The steps share the base line at 58, and the star's lowest points end near 24, above the
    /// middle step at 28.
    /// </summary>
    public static readonly Outline Podium = Box(4, 39, 18, 19) + Box(23, 28, 18, 30) + Box(42, 45, 18, 13) + Star(32, 14, 12.5f, 5.5f, 5);

    public static readonly Outline Info =
        Oval(32, 13, 7) + Polygon(21, 26, 38, 26, 38, 49, 44, 49, 44, 56, 20, 56, 20, 49, 26, 49, 26, 33, 21, 33);

    /// <summary>
    /// Both bars are centred on 32, so the shape stays centred when Cross turns it.
    /// </summary>
    public static readonly Outline Plus = Box(24.5f, 8, 15, 48, 1.5f) + Box(8, 24.5f, 48, 15, 1.5f);

    public static readonly Outline Cross = Plus.Turn(45);

    public static readonly Outline Check = Polygon(5, 34, 15, 24, 26, 35, 50, 8, 60, 18, 26, 55);

    public static readonly Outline Pause = Box(12, 8, 14, 48, 1.5f) + Box(38, 8, 14, 48, 1.5f);

    public static readonly Outline Arrow = Polygon(4, 32, 34, 6, 34, 20, 60, 20, 60, 44, 34, 44, 34, 58);

    /// <summary>
    /// Positive angles turn clockwise, so the arrow that points left comes to point up.
    /// </summary>
    public static readonly Outline ArrowUp = Arrow.Turn(90);

    /// <summary>
    /// The second chevron is the first one moved down by 23; change both alike.
    /// </summary>
    public static readonly Outline Chevrons =
        Polygon(32, 5, 58, 29, 50, 37, 32, 21, 14, 37, 6, 29) + Polygon(32, 28, 58, 52, 50, 60, 32, 44, 14, 60, 6, 52);

    public static readonly Outline Share =
        Line(6, true, 14, 32, 48, 13) + Line(6, true, 14, 32, 48, 51) + Oval(14, 32, 10) + Oval(49, 13, 9.5f) + Oval(49, 51, 9.5f);

    /// <summary>
    /// The stripes reach beyond the bar at top and bottom, so they cut clean through its edges. The
    /// bar is striped first and then turned about its lower left end, like a clapper on its hinge.
    /// </summary>
    public static readonly Outline Film = Box(3, 24, 58, 33, 2) - Polygon(25, 30, 44, 40.5f, 25, 51)
        + (Box(3, 10, 58, 12, 1) - Polygon(14, 8, 22, 8, 16, 24, 8, 24) - Polygon(31, 8, 39, 8, 33, 24, 25, 24)
            - Polygon(48, 8, 56, 8, 50, 24, 42, 24)).Turn(-9, 4, 22);

    /// <summary>
    /// The front card's place, grown by 3, is cut from the back card without the star. So the gap
    /// runs all round, and the star shows no piece of the back card. Both front boxes need the same
    /// turn.
    /// </summary>
    public static readonly Outline Cards = (Box(14, 10, 30, 44, 3).Turn(-16, 24, 54) - Box(22, 9, 32, 46, 3).Turn(10, 36, 54).Grow(3))
        + (Box(22, 9, 32, 46, 3) - Star(38, 32, 10, 4.5f, 5)).Turn(10, 36, 54);

    public static readonly Outline Exclamation = Polygon(24, 6, 40, 6, 37, 40, 27, 40) + Oval(32, 51, 7);

    public static readonly Outline Keyhole = Oval(32, 25, 10) + Polygon(28, 30, 36, 30, 41, 52, 23, 52);

    /// <summary>
    /// The outer balls stay within the 64 units: the left one begins at 0.5 and the right one ends
    /// at 63.5.
    /// </summary>
    public static readonly Outline Crown = Polygon(4, 17, 19, 31, 32, 8, 45, 31, 60, 17, 54, 48, 10, 48) + Box(10, 51, 44, 7, 1)
        + Oval(4.5f, 15, 4) + Oval(32, 8, 4.5f) + Oval(59.5f, 15, 4);

    /// <summary>
    /// The door's slats stand free in the opening, 4 apart from each other and from the side walls.
    /// </summary>
    public static readonly Outline Garage =
        Svg("M32 4 L61 21 V58 H53 V28 H11 V58 H3 V21 Z") + Box(15, 32, 34, 6) + Box(15, 42, 34, 6) + Box(15, 52, 34, 6);

    public static readonly Outline Scroll =
        Box(11, 4, 42, 56, 3) - Box(18, 13, 28, 5) - Box(18, 24, 28, 5) - Box(18, 35, 28, 5) - Box(18, 46, 17, 5);

    /// <summary>
    /// The ovals are centred on the short edges, so only half of each bites into the ticket. The
    /// perforation at 43 leaves the larger part on the left, where Families.Ticket puts its symbol.
    /// </summary>
    public static readonly Outline Ticket = Box(3, 15, 58, 34, 3) - Oval(3, 32, 6) - Oval(61, 32, 6) - Box(43, 19, 2.5f, 5)
        - Box(43, 27, 2.5f, 5) - Box(43, 35, 2.5f, 5) - Box(43, 43, 2.5f, 4);
}
