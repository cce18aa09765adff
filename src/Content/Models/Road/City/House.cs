/*
 * Builds one house of a street row from its span along the road, its number of floors and a
 * HouseStyle. Build draws the wall colour and the choice of shops, then enters the scenery's
 * OnSide, inside which the other methods place their shapes as if the house stood on the right.
 * They share the scenery's Clad and Shade, which stay set until changed, so each shape depends on
 * the last assignment before it. They also share one random source, so adding, removing or moving
 * a draw changes the results of later ones. Lights go straight to the stretch's list and must
 * apply the side themselves.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>How a house looks: its front, what covers it, and whether there are shops below.</summary>
internal readonly record struct HouseStyle(Cover Front, uint[] Colors, float ShopShare, bool HasEscapes = false, float Cornice = 0.55f)
{
    /// <summary>
    /// ShopShare is the chance that the whole ground floor is shops. Cornice is how far, in metres,
    /// the roof edge juts out over the front.
    /// </summary>
    public static readonly HouseStyle
        Stone = new(Cover.StoneHouse, [0xb8a888, 0xa89c8c, 0x9c9484, 0xc0ac84, 0x8e9490], 0.9f),
        Brick = new(Cover.BrickHouse, [0xa8624a, 0x94503c, 0xb07c5c, 0x8a5a48, 0xa08470], 0.75f, HasEscapes: true),
        Tenement = new(Cover.BrickHouse, [0x9c5a42, 0x7e4a3a, 0xa87254, 0x8c6a58], 0.25f, HasEscapes: true, Cornice: 0.4f),
        Office = new(Cover.Office, [0xa8a8a0, 0x8c9498, 0xb0a490, 0x7f8a8c], 0.7f, Cornice: 0.25f);
}

/// <summary>
/// Builds one house in a row, on the right side of the street: z runs along its front, x into it.
/// The detail is below 8 m, because only that is visible beside the car; the upper floors are seen only from afar.
/// </summary>
/// <param name="front">The distance of the house's front from the middle of the road.</param>
internal sealed class House(Stretch stretch, int side, float from, float to, int floors, HouseStyle style, float front = Street.Front)
{
    /// <summary>
    /// Heights follow from these: a house with 5 floors has its roof at 4.4 + 5 * 3 = 19.4 m. With
    /// 0 floors the ground floor is the whole house.
    /// </summary>
    private const float Floor = 3, ShopTop = 4.4f, Depth = 11;

    private static readonly Vector3 Warm = Clad.Hex(0xffc070), Teal = Clad.Hex(0x60e0d0), Rose = Clad.Hex(0xff7c90);

    /// <summary>
    /// Clad and Shade on this object are shared state. Facing and Cloth draw with whatever Clad
    /// their caller has set.
    /// </summary>
    private readonly Roadside s = stretch.Scenery;
    private readonly Rng rng = stretch.Rng;

    /// <summary>Where the roof begins.</summary>
    private float Top => ShopTop + floors * Floor;

    public void Build()
    {
        var wall = Clad.Of(rng.Pick(style.Colors), style.Front) * rng.Range(0.9f, 1.08f);
        // Drawn once per house, so a ground floor is either all shops or all basement, not a
        // mixture.
        bool hasShops = rng.Chance(style.ShopShare);
        s.OnSide(side, () =>
        {
            Front(wall);
            Sides(wall);
            Roof(wall);
            GroundFloor(wall, hasShops);
            // The landings are 3.6 m long, so a start no later than to - 5 keeps them 1.4 m from
            // the far end. The range needs a house at least 7 m long. The chance is drawn only
            // when the style and the height allow an escape.
            if (style.HasEscapes && floors >= 3 && rng.Chance(0.6f)) FireEscape(rng.Range(from + 2, to - 5));
            s.As(DetailLevel.Medium, OnTheWall);
            if (rng.Chance(0.3f)) Ivy();
        });
    }

    /// <summary>
    /// The texture is stretched a little to fit whole windows. The wall is split at least every 12 m, so that it follows the road's bend.
    /// </summary>
    private void Front(Clad wall)
    {
        // Rounding to whole bays lets the windows end cleanly at both edges: a front of 17 m gives
        // 6 bays of 2.83 m. There are at least two, so the division below is always possible.
        int bays = Math.Max(2, (int)MathF.Round((to - from) / 3));
        float bay = (to - from) / bays;
        // One image holds 4 bays by 4 floors. Starting it at a random bay and floor keeps houses
        // with the same cover from looking alike.
        int shift = rng.Range(0, 4), rise = rng.Range(0, 4);
        s.Clad = wall;
        for (int done = 0; done < bays;)
        {
            // Up to four bays go into one board, so 6 bays become boards of 4 and 2. Joints fall
            // on the edge between two bays and never cut a window.
            int count = Math.Min(4, bays - done);
            float start = from + done * bay, end = start + count * bay;
            // The board starts at the far upper corner and runs back towards the near end, because
            // the far end is on the left for someone on the road who faces a house on the right.
            s.Board(new Vector3(front, Top, end), new Vector3(0, 0, start - end), new Vector3(0, ShopTop - Top, 0),
                new Vector2(shift / 4f, rise / 4f), new Vector2((shift + count) / 4f, (rise + floors) / 4f));
            done += count;
        }
    }

    /// <summary>The side that looks back down the road, seen over lower neighbours and in gaps.</summary>
    private void Sides(Clad wall)
    {
        // The strip below ShopTop gets a cover without the front's windows; the floors above take
        // the front's own texture, at four floors to an image.
        s.Clad = wall with { Cover = style.Front == Cover.BrickHouse ? Cover.Brick : Cover.Concrete };
        s.Clad *= 0.9f;
        s.Sheet(new(front, 0, from), new(front + Depth, 0, from), new(front + Depth, ShopTop, from),
            new(front, ShopTop, from), -Vector3.UnitZ);
        s.Clad = wall;
        s.Board(new Vector3(front, Top, from), new Vector3(Depth, 0, 0), new Vector3(0, ShopTop - Top, 0),
            Vector2.Zero, new Vector2(1, floors / 4f));
    }

    private void Roof(Clad wall)
    {
        s.Clad = wall with { Cover = Cover.Concrete };
        s.Clad *= 1.06f;
        // Pieces of 12.5 m let the edge follow the road: a length of 30 m gives 12.5, 12.5 and 5.
        // The margin of 0.1 stops the loop from adding a sliver when the length is a multiple of
        // 12.5 or rounding leaves a rest.
        for (float z = from; z < to - 0.1f; z += 12.5f)
        {
            float end = MathF.Min(z + 12.5f, to);
            s.Box(new Vector3(front - style.Cornice, Top - 0.5f, z), new Vector3(front + 0.5f, Top + 0.35f, end), 0.1f, hasBottom: true);
            // The ledge separates the ground floor from the floors above, so houses with one floor
            // or none go without it.
            if (floors > 1)
                s.Box(new Vector3(front - 0.16f, ShopTop - 0.12f, z), new Vector3(front + 0.1f, ShopTop + 0.16f, end), 0.05f,
                    hasBottom: true);
            // Seen only from above, in an opening shot.
            s.Sheet(new(front, Top, z), new(front + Depth, Top, z), new(front + Depth, Top, end), new(front, Top, end), Vector3.UnitY);
        }
        // Houses above 7 floors get nothing on the roof. Of the others 40% do, split evenly
        // between a tank and a chimney, so about 20% each.
        if (floors > 7 || rng.Chance(0.6f)) return;
        float middle = (from + to) / 2 + rng.Range(-3f, 3f);
        if (rng.Chance(0.5f)) WaterTank(new Vector3(front + 3, Top, middle));
        else
        {
            s.Clad = Clad.Of(0x94604a, Cover.Brick);
            s.Box(new Vector3(front + 1.5f, Top, middle), new Vector3(front + 2.4f, Top + rng.Range(1.5f, 2.8f), middle + 1.6f));
        }
    }

    private void WaterTank(Vector3 foot)
    {
        s.Clad = Clad.Of(0x4a4c4c, Cover.Rust);
        // The legs lean inwards: their feet stand 2.2 m apart, their heads 1.8 m. They end at 2.4,
        // just inside the barrel, which starts at 2.3.
        for (int i = 0; i < 4; i++)
            s.Beam(foot + new Vector3(i % 2 * 2.2f, 0, i / 2 * 2.2f),
                foot + new Vector3(0.2f + i % 2 * 1.8f, 2.4f, 0.2f + i / 2 * 1.8f), 0.14f);
        s.Clad = Clad.Of(0x7d5a3c, Cover.Planks);
        s.Rod(foot + new Vector3(1.1f, 5.2f, 1.1f), foot + new Vector3(1.1f, 2.3f, 1.1f), 1.45f, 1.5f, 10, hasEnd: true);
        // The second radius of 0.05 draws the roof to a point; the first, 1.65, overhangs the
        // barrel's 1.45.
        s.Rod(foot + new Vector3(1.1f, 5.2f, 1.1f), foot + new Vector3(1.1f, 6.4f, 1.1f), 1.65f, 0.05f, 10);
    }

    // ---- ground floor ----

    private void GroundFloor(Clad wall, bool hasShops)
    {
        var pillar = wall with { Cover = Cover.Concrete };
        // Units are about 5 m wide, with at least two to a house: 17 m gives 3 units of 5.67 m.
        int shops = Math.Max(2, (int)MathF.Round((to - from) / 5));
        float width = (to - from) / shops;
        for (int i = 0; i < shops; i++)
        {
            float start = from + i * width, end = start + width;
            s.Clad = pillar * 0.8f;
            // Each pillar is centred on the line between two units and takes 0.28 m from both,
            // which is why the units are filled from start + 0.28 to end - 0.28.
            s.Box(new Vector3(front - 0.12f, 0, start - 0.28f), new Vector3(front + 0.5f, ShopTop - 0.1f, start + 0.28f), 0.05f);
            if (hasShops) Shop(start + 0.28f, end - 0.28f);
            else Basement(wall, start + 0.28f, end - 0.28f);
        }
        s.Clad = pillar * 0.8f;
        // The loop sets a pillar only at the start of a unit, so the end of the last one is closed
        // here, with a half pillar that stops at the house's edge.
        s.Box(new Vector3(front - 0.12f, 0, to - 0.28f), new Vector3(front + 0.5f, ShopTop - 0.1f, to), 0.05f);
    }

    private void Basement(Clad wall, float start, float end)
    {
        s.Clad = wall with { Cover = Cover.Brick };
        s.Clad *= 0.85f;
        Facing(start, end, 0.2f, ShopTop, 0.05f);
        bool isDoor = rng.Chance(0.35f);
        // The same frame serves both cases: a door is 1.4 m wide and begins at 0.2, a window is
        // 2.1 m wide and begins at 1.3.
        float middle = (start + end) / 2, half = isDoor ? 0.7f : 1.05f;
        s.Clad = Clad.Of(0xa89e8c, Cover.Concrete);
        s.Box(new Vector3(front - 0.08f, isDoor ? 0.2f : 1.15f, middle - half - 0.14f),
            new Vector3(front + 0.1f, 3.35f, middle + half + 0.14f), 0.04f);
        s.Clad = isDoor
            ? Clad.Of(rng.Pick([0x5a3a28u, 0x2f4a48u, 0x6a2a22u]), Cover.Planks)
            : Clad.Of(rng.Chance(0.5f) ? 0x8a7254u : 0x1c2629u, rng.Chance(0.5f) ? Cover.Planks : Cover.Grunge);
        // A negative setback brings the panel forward, 0.02 in front of the frame. The frame is a
        // solid box and would otherwise cover it.
        Facing(middle - half, middle + half, isDoor ? 0.2f : 1.3f, 3.2f, -0.1f);
        if (!isDoor) return;
        s.Clad = Clad.Of(0xa0988a, Cover.Concrete);
        // Every step reaches back to the front, and each is 0.3 shorter and 0.17 higher than the
        // one below. The top lies at 0.71 and hides the foot of the door.
        for (int i = 0; i < 3; i++)
            s.Box(new Vector3(front - 1 + i * 0.3f, 0.2f + i * 0.17f, middle - 1), new Vector3(front, 0.37f + i * 0.17f, middle + 1));
    }

    /// <summary>A flat panel that faces the road, set back by <paramref name="back"/>.</summary>
    private void Facing(float start, float end, float low, float high, float back) =>
        s.Sheet(new(front + back, low, start), new(front + back, low, end), new(front + back, high, end),
            new(front + back, high, start), -Vector3.UnitX);

    private void Shop(float start, float end)
    {
        float width = end - start;
        const float Sill = 0.75f, Head = 3.15f;
        uint trim = rng.Pick([0x2f5a54u, 0x6a2c24u, 0x3c4450u, 0x7a6a3cu, 0x4a3a30u]);
        // One draw decides the condition: 0 to 2 is shuttered, 3 to 5 has planks over the window,
        // 6 to 9 is left open. A light can burn in the last two groups, so planks may cover a lit
        // window.
        int state = rng.Range(0, 10);
        bool isLit = false;
        if (state < 3)
        {
            // A random cut of the shutter image, 0.62 wide, keeps neighbouring shutters from
            // showing the same part.
            float cut = rng.Range(-0.4f, 0.9f);
            s.Clad = Clad.Of(rng.Pick([0xa8a8a0u, 0x8fa0a0u, 0xb8a890u]), Cover.Shutter);
            s.Board(new Vector3(front + 0.1f, Head, end), new Vector3(0, 0, start - end), new Vector3(0, 0.2f - Head, 0),
                new Vector2(cut, 0.02f), new Vector2(cut + 0.62f, 0.98f));
        }
        else
        {
            s.Clad = Clad.Of(trim, Cover.Paint);
            s.Box(new Vector3(front - 0.04f, 0.15f, start), new Vector3(front + 0.35f, Sill, end), 0.04f);
            // The glass lies deep, so that the frame shades it.
            isLit = rng.Chance(0.45f);
            // Warm is listed twice, so it comes up half the time. The colour is drawn even for a
            // dark window.
            var glow = rng.Pick([Warm, Warm, Teal, Rose]);
            s.Clad = new Clad(isLit ? glow : new Vector3(0.11f, 0.15f, 0.16f), Cover.Grunge, Lamp: isLit ? 0.95f : 0);
            // A lit pane keeps its strong Lamp value but gets a surface colour of about a third of
            // the glow.
            if (isLit) s.Clad = s.Clad with { Color = glow * 0.32f };
            s.Sheet(new(front + 0.3f, Head, start), new(front + 0.3f, Head, end), new(front + 0.3f, Sill, end),
                new(front + 0.3f, Sill, start), -Vector3.UnitX, 1.1f, 0.62f);
            if (isLit) s.As(DetailLevel.Medium, () => Goods(start, end, Sill));
            s.Clad = Clad.Of(trim, Cover.Paint) * 0.8f;
            s.Box(new Vector3(front + 0.12f, Sill, start + width * 0.62f), new Vector3(front + 0.3f, Head, start + width * 0.62f + 0.1f));
            if (state is 3 or 4 or 5) Boards(start, end);
            // Lights bypass OnSide, so x is multiplied by side here, which must be 1 or -1. The
            // light hangs 0.9 m in front of the shop, over the pavement.
            if (isLit) stretch.Lamps.Add(new Lamp(new Vector3(side * (front - 0.9f), 1.9f, (start + end) / 2), glow, 8));
        }
        s.Clad = Clad.Of(trim, Cover.Paint) * 0.9f;
        s.Box(new Vector3(front - 0.1f, Head, start), new Vector3(front + 0.35f, ShopTop - 0.1f, end), 0.05f, hasBottom: true);
        // Awning and sign would both fill the space above the window, so a shop gets one or the
        // other.
        if (rng.Chance(0.5f)) Awning(start + 0.1f, end - 0.1f);
        else ShopSign((start + end) / 2, width);
        if (rng.Chance(0.16f)) HangingSign(start);
    }

    /// <summary>What has been left on the shelves behind the glass, dark against the light.</summary>
    private void Goods(float start, float end, float sill)
    {
        // The shading is switched off for these flat shapes and set back to Full at the end. A
        // return added in between would leave it off for whatever is drawn next.
        s.Shade = Shade.None;
        for (int shelf = 0; shelf < 3; shelf++)
        {
            float y = sill + 0.04f + shelf * 0.72f;
            s.Clad = Clad.Of(0x2a1e18);
            // The lowest goods stand on the sill and need no shelf. Shelves lie at 0.27 and goods
            // at 0.26, both nearer the road than the pane at 0.3, which would otherwise cover
            // them.
            if (shelf > 0) Facing(start, end, y - 0.07f, y, 0.27f);
            // The smallest step, 0.4, is larger than the widest item, 0.38, so items on a shelf
            // never overlap. The limit of end - 0.4 keeps the last one inside the window for the
            // same reason.
            for (float z = start + rng.Range(0.1f, 0.7f); z < end - 0.4f; z += rng.Range(0.4f, 1.6f))
            {
                float width = rng.Range(0.16f, 0.38f), height = rng.Range(0.16f, 0.46f);
                s.Clad = Clad.Of(0x2a1e18) * rng.Range(0.8f, 1.6f);
                s.Sheet(new(front + 0.26f, y, z), new(front + 0.26f, y, z + width), new(front + 0.26f, y + height, z + width * 0.8f),
                    new(front + 0.26f, y + height, z + width * 0.2f), -Vector3.UnitX);
            }
        }
        s.Shade = Shade.Full;
    }

    private void Boards(float start, float end)
    {
        s.Clad = Clad.Of(0x9a744c, Cover.Planks);
        for (int i = 0; i < 4; i++)
        {
            // The tilt lowers one end and raises the other by the same amount, so a plank turns
            // about its middle and keeps its mean height.
            float y = 1 + i * 0.55f + rng.Range(-0.08f, 0.08f), tilt = rng.Range(-0.14f, 0.14f);
            s.Sheet(new(front + 0.04f, y - tilt, start + 0.1f), new(front + 0.04f, y + tilt, end - 0.1f),
                new(front + 0.04f, y + tilt + 0.3f, end - 0.1f), new(front + 0.04f, y - tilt + 0.3f, start + 0.1f), -Vector3.UnitX);
        }
    }

    /// <summary>Striped cloth; some hang in rags.</summary>
    private void Awning(float start, float end)
    {
        uint color = rng.Pick([0xc8402cu, 0x2f7f78u, 0xd89a2cu, 0x3f6aa0u, 0x7a8a3cu]);
        // Rounding fits whole stripes into the length: 4.9 m gives 9 stripes of 0.54 m. A length
        // too short for one stripe gives 0, and the loop then draws nothing.
        int stripes = (int)MathF.Round((end - start) / 0.55f);
        float step = (end - start) / stripes, sag = rng.Chance(0.25f) ? 0.7f : 0;
        for (int i = 0; i < stripes; i++)
        {
            // Only a sagging awning loses stripes, each with a chance of one in four.
            if (sag > 0 && rng.Chance(0.25f)) continue;
            // The sag grows along the awning, from 0 to 0.7 m. The dropB of one stripe equals the
            // drop of the next, so their edges meet.
            float a = start + i * step, b = a + step, drop = sag * i / stripes, dropB = sag * (i + 1) / stripes;
            s.Clad = i % 2 == 0 ? Clad.Of(color) : Clad.Of(0xe8dcc0);
            // The cloth runs 1.27 m out and 0.75 m down, so its normal leans towards the road by
            // about 0.75 / 1.27, or 0.6. The sag is left out of this.
            var normal = Vector3.Normalize(new Vector3(-0.6f, 1, 0));
            s.Sheet(new(front - 0.08f, 3.75f, a), new(front - 0.08f, 3.75f, b), new(front - 1.35f, 3 - dropB, b),
                new(front - 1.35f, 3 - drop, a), normal);
            s.Sheet(new(front - 1.35f, 3 - drop, a), new(front - 1.35f, 3 - dropB, b), new(front - 1.35f, 2.74f - dropB, b),
                new(front - 1.35f, 2.74f - drop, a), -Vector3.UnitX, 0.9f, 0.75f);
        }
    }

    private void ShopSign(float middle, float width)
    {
        // A width of 3 m gives a half of 1.26; from about 3.6 m on, the cap of 1.5 holds.
        float half = MathF.Min(width * 0.42f, 1.5f);
        // The cast takes any value from 0 up to Burger, so the signs fit for a shop must fill that
        // range of the enum without gaps, and others must come after it.
        var sign = (Sign)rng.Range(0, (int)Sign.Burger + 1);
        s.Clad = Clad.Of(0x33363a, Cover.Paint);
        s.Box(new Vector3(front - 0.24f, 3.22f, middle - half - 0.06f), new Vector3(front - 0.1f, 4.3f, middle + half + 0.06f),
            hasBottom: true);
        Props.Picture(s, sign, new Vector3(front - 0.26f, 4.25f, middle + half), new Vector3(0, 0, -2 * half),
            new Vector3(0, -1, 0), lamp: 0.8f);
    }

    /// <summary>A lit box that sticks out over the pavement, to be read from the road.</summary>
    private void HangingSign(float z)
    {
        var sign = (Sign)rng.Range(0, (int)Sign.Burger + 1);
        // Not above the roof of a house that is only a shop.
        float y = MathF.Min(rng.Range(5f, 6.5f), Top - 1.6f);
        s.Clad = Clad.Of(0x2c2e32, Cover.Paint);
        s.Box(new Vector3(front - 2.3f, y, z), new Vector3(front - 0.5f, y + 1.8f, z + 0.26f), 0.05f, hasBottom: true);
        s.Beam(new Vector3(front - 0.6f, y + 1.5f, z + 0.13f), new Vector3(front, y + 1.5f, z + 0.13f), 0.08f);
        // The picture sits on the face that looks back down the road, 0.02 in front of the box.
        Props.Picture(s, sign, new Vector3(front - 2.22f, y + 1.72f, z - 0.02f), new Vector3(1.64f, 0, 0),
            new Vector3(0, -1.64f, 0), lamp: 0.9f);
        // As with the shop's light, x carries the side by hand, because lights are not placed
        // through OnSide.
        stretch.Lamps.Add(new Lamp(new Vector3(side * (front - 1.6f), y + 0.5f, z - 0.8f), rng.Pick([Teal, Rose, Warm]), 12));
    }

    // ---- on the upper floors ----

    private void FireEscape(float z)
    {
        s.Clad = Clad.Of(0x2b2f31, Cover.Rust);
        // At most five landings are built, the first at 4.65 m, above the shops.
        for (int floor = 0; floor < Math.Min(floors, 5); floor++)
        {
            float y = ShopTop + floor * Floor + 0.25f;
            s.Box(new Vector3(front - 1.25f, y, z), new Vector3(front, y + 0.07f, z + 3.6f), hasBottom: true);
            s.Beam(new Vector3(front - 1.22f, y + 0.95f, z), new Vector3(front - 1.22f, y + 0.95f, z + 3.6f), 0.05f);
            for (int i = 0; i <= 3; i++)
                s.Beam(new Vector3(front - 1.22f, y, z + i * 1.2f), new Vector3(front - 1.22f, y + 0.95f, z + i * 1.2f), 0.04f);
            if (floor == 0) continue;
            // The stair begins at the landing one floor below, which is why the lowest landing,
            // with none beneath it, is skipped above.
            var (foot, head) = (new Vector3(front - 0.7f, y - Floor, z + 0.4f), new Vector3(front - 0.7f, y, z + 3.1f));
            s.Beam(foot, head, 0.5f, 0.06f);
        }
    }

    private void OnTheWall()
    {
        // Each floor gives two tries, of which three in five place nothing: a house with 4 floors
        // gets about 3 objects. Without floors the loop does not run, so the range over the floors
        // below is never empty.
        for (int i = 0; i < floors * 2; i++)
        {
            // Places lie 3 m apart, starting 1.5 m into the house, and only on the lowest four
            // floors. Max keeps the range valid for a house shorter than 3 m.
            float z = from + 1.5f + rng.Range(0, Math.Max(1, (int)((to - from) / 3))) * 3,
                y = ShopTop + rng.Range(0, Math.Min(floors, 4)) * Floor;
            if (z > to - 1.2f) continue;
            s.Clad = Clad.Of(0xc0beb4, Cover.Rust);
            switch (rng.Range(0, 5))
            {
                case 0:
                    s.Box(new Vector3(front - 0.42f, y + 0.35f, z - 0.4f), new Vector3(front, y + 0.85f, z + 0.4f), 0.04f, hasBottom: true);
                    break;
                case 1: Washing(y + 0.25f, z); break;
            }
        }
    }

    /// <summary>A line below a window, with clothes that hang from it by their shoulders.</summary>
    private void Washing(float y, float middle)
    {
        const float Half = 1.15f, Away = 0.42f;
        s.Shade = Shade.None;
        s.Clad = Clad.Of(0x3a3632);
        // The cord lies 0.01 behind the clothes, so they cover it where they hang.
        float line = front - Away + 0.01f, first = middle - Half, last = middle + Half;
        s.Sheet(new(line, y + 0.02f, first), new(line, y + 0.02f, last), new(line, y - 0.01f, last), new(line, y - 0.01f, first),
            -Vector3.UnitX);
        foreach (float end in (ReadOnlySpan<float>)[first, last])
            s.Sheet(new(front, y + 0.03f, end), new(line, y + 0.03f, end), new(line, y - 0.03f, end), new(front, y - 0.03f, end),
                -Vector3.UnitZ);
        for (float z = first + 0.05f; z < last - 0.4f;)
        {
            float width = rng.Range(0.34f, 0.56f), length = rng.Range(0.55f, 0.95f), x = front - Away, sway = rng.Range(-0.07f, 0.07f);
            s.Clad = Clad.Of(rng.Pick([0xc4baa4u, 0xb0a48cu, 0x8c5c4cu, 0x5c7074u, 0xa08c5cu, 0x6c6458u]));
            if (rng.Chance(0.55f))
            {
                // A shirt: sleeves, and a body that is narrower than they are wide.
                float cuff = y - 0.32f, half = width / 2, sleeve = half * 0.45f, at = z + half;
                Cloth(new(x, y, at - half * 0.6f), new(x, y, at + half * 0.6f), new(x + sway, y - length, at + half * 0.62f),
                    new(x + sway, y - length, at - half * 0.62f));
                foreach (int way in (ReadOnlySpan<int>)[-1, 1])
                    Cloth(new(x, y, at + way * half * 0.55f), new(x, y - 0.06f, at + way * half), new(x, cuff, at + way * (half + sleeve)),
                        new(x, y - 0.2f, at + way * half * 0.55f));
            }
            else
                Cloth(new(x, y, z), new(x, y, z + width), new(x + sway, y - length, z + width * 0.96f),
                    new(x - sway, y - length * 0.94f, z + width * 0.05f));
            z += width + rng.Range(0.06f, 0.3f);
        }
        s.Shade = Shade.Full;

        // The normal is given outright, so both sleeves are lit as facing the road although their
        // corners run in opposite directions.
        void Cloth(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => s.Sheet(a, b, c, d, -Vector3.UnitX, 1, 0.74f);
    }

    /// <summary>Leaves that climb the wall: a dense, dark mass at the foot, which parts into shoots with small light leaves.</summary>
    private void Ivy()
    {
        const int Leaves = 64;
        // The range for the middle needs a house at least 5 m long. The top stays 0.8 below the
        // roof even on a house that is only a ground floor.
        float middle = rng.Range(from + 2.5f, to - 2.5f), top = MathF.Min(Top - 0.8f, rng.Range(5f, 9f)), spread = rng.Range(0.9f, 1.5f);
        s.Shade = Shade.None;
        for (int i = 0; i < Leaves; i++)
        {
            // The first third lies behind the others, larger and in their shade.
            bool isBehind = i < Leaves / 3;
            // Integer division puts 21 leaves behind and 43 in front, and each group climbs from
            // the foot on its own. The curve crowds them low down: half way through a group, high
            // is only 0.5 * 0.8 = 0.4.
            float share = isBehind ? i / (Leaves / 3f) : (i - Leaves / 3) / (Leaves * 2 / 3f), high = share * (0.6f + 0.4f * share);
            int shoot = i % 3 - 1;
            // Height drives the form: leaves shrink to half size, the three shoots fan out from
            // 0.2 to the full spread, and the random scatter fades to 0. This makes a thick foot
            // and separate shoots above.
            float size = (isBehind ? 1.2f : 0.85f) * rng.Range(0.75f, 1.15f) * (1 - 0.5f * high), y = 0.4f + (top - 0.4f) * high,
                z = middle + shoot * spread * (0.2f + 0.8f * high) + MathF.Sin(high * 8 + shoot * 2) * 0.3f
                    + rng.Range(-1f, 1f) * spread * 0.75f * (1 - high),
                x = front - (isBehind ? 0.04f : 0.14f) - 0.08f * rng.Value, lean = rng.Range(-0.4f, 0.4f) * size;
            s.Clad = Clad.Of(rng.Pick([0x48642cu, 0x56743au, 0x3e5a34u, 0x6c7c3cu]), Cover.Leaves)
                * ((isBehind ? 0.5f : 0.8f) + 0.25f * high + rng.Range(-0.08f, 0.08f));
            // A leaf is a kite of top, side, tip and side, with the tip moved by lean. Its normal
            // varies at random along the road, so that neighbours catch the light differently.
            s.Sheet(new(x, y + size * 0.42f, z), new(x - 0.04f, y + size * 0.08f, z + size * 0.55f),
                new(x - 0.12f, y - size * 0.62f, z + lean), new(x - 0.04f, y + size * 0.08f, z - size * 0.55f),
                Vector3.Normalize(new Vector3(-1, 0.25f, rng.Range(-0.4f, 0.4f))));
        }
        s.Shade = Shade.Full;
    }
}
