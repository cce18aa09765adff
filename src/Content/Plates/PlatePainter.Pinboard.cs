/*
 * Paints the board, its notes and pins, the calendar pad and the medals. Register calls
 * RegisterPinboard, which binds the painters to their plate types; Paper gives the sheets and
 * scraps their common look, and the board calls the pin painter directly. Scatter and torn edges
 * come from generators with a fixed seed or one taken from the plate's size, so equal plates look
 * equal each time. Medals are worked out from the numeric value of the achievement, which ties
 * them to the order of that enum.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.eAchievement;

namespace Sorvik.Content;

// Cork, paper and medals, for the screens of quests, daily bonus and achievements.
internal static partial class PlatePainter
{
    private static void RegisterPinboard()
    {
        Image.Painter<PinboardPlate>(Paint);
        Image.Painter<PaperPlate>(Paint);
        // Only the ink is drawn, so the middle stays open; half of the 2.6 wide stroke lies
        // outside the plate.
        Image.Painter<PhotoEdgePlate>(static (plate, canvas) => Ink(canvas, Outline.Box(0, 0, plate.Width, plate.Height), 1.3f));
        Image.Painter<PinPlate>(Paint);
        Image.Painter<CalendarPadPlate>(Paint);
        Image.Painter<MedalPlate>(Paint);
    }

    private static void Paint(PinboardPlate plate, SKCanvas canvas)
    {
        const float wood = 9;
        var (width, height) = (plate.Width, plate.Height);
        var whole = Outline.Box(0, 0, width, height, 3);
        Relief.Draw(canvas, whole, new ReliefPaint(new Ramp(0x1E1008, 0x4E2E16, 0x86582E, 0xB4844C, 0xE0BC84))
        {
            Bevel = 0,
            Face = 0.46f,
            Gradient = 0.14f,
            Grain = 0.3f,
            Wear = new Wear(0.8f, 0.15f, 0, 0),
        });
        // One generator serves crumbs and scraps in turn. Adding, dropping or moving a call to it
        // shifts everything that is drawn after it.
        var random = new Rng(11);
        using var crumb = new SKPaint { IsAntialias = true };
        // One crumb for every 260 units of area, so a board of 520 by 400 gets 800. Every third
        // one is light, the others dark.
        for (int i = 0; i < width * height / 260; i++)
        {
            crumb.Color = i % 3 == 0 ? new SKColor(0xE0, 0xB0, 0x70, 46) : new SKColor(0x20, 0x0E, 0x04, 70);
            canvas.DrawOval(random.Range(0, width), random.Range(0, height), random.Range(0.7f, 2.6f), random.Range(0.6f, 1.6f), crumb);
        }
        // Corners of notes that were ripped off hang on under their pins.
        for (int i = 0; i < 7; i++)
        {
            // The ranges keep scraps off the frame and need a board wider than 110 and higher than
            // 100.
            float x = random.Range(40, width - 70), y = random.Range(40, height - 60), size = random.Range(0.8f, 1.3f);
            // Scaled and turned around 0,0 first and moved last, so the scrap turns in place;
            // moved first, it would swing around the board's corner.
            var scrap = Outline.Polygon(-13, -11, 17, -12, 11, -3, 13, 3, 3, 6, -1, 15, -8, 11, -14, 14).Scale(size, 0, 0)
                .Turn(random.Range(-25f, 25), 0, 0).Move(x, y);
            Shadow(canvas, scrap, 2, 3);
            Relief.Draw(canvas, scrap, Paper(PaperColor.White) with { Face = 0.5f });
            canvas.Save();
            // The pin is painted from 0,0 and is 14 wide, so this shift puts its centre at x - 1,
            // y - 2, on the scrap. Save and Restore keep the shift from reaching the next scrap.
            canvas.Translate(x - 8, y - 9);
            Paint(new PinPlate(14), canvas);
            canvas.Restore();
        }
        // The frame is the whole board minus this box. It is painted last, to cover crumbs that
        // landed under it.
        var inside = Outline.Box(wood, wood, width - 2 * wood, height - 2 * wood);
        // Shrinking the hole by 5 makes the shadow's frame wider than the wooden one, so it falls
        // onto the cork.
        Shadow(canvas, whole - inside.Grow(-5, round: false), 3, 16);
        Relief.Draw(canvas, whole - inside, Materials.Wood with { Face = 0.4f, Wear = new Wear(0.7f, 0.5f, 0, 0) });
    }

    /// <summary>
    /// Gives a new paint on each call, which callers adjust with a with expression. Any colour but
    /// yellow and red gets the white ramp.
    /// </summary>
    private static ReliefPaint Paper(PaperColor color) => new(color switch
    {
        PaperColor.Yellow => new Ramp(0x5A3808, 0xC08E24, 0xF2CC58, 0xFBE490, 0xFFF8D8),
        PaperColor.Red => Ramp.Paint(0xC43C1E),
        _ => new Ramp(0x4A3824, 0xB09C78, 0xE4D6B4, 0xF4EAD0, 0xFFFCF0),
    })
    { Bevel = 0.8f, Face = 0.6f, Gradient = 0.12f, Shine = 0, Grain = 0.05f, Wear = new Wear(0.55f, 0.1f, 0, 0) };

    private static void Paint(PaperPlate plate, SKCanvas canvas)
    {
        var (width, height) = (plate.Width, plate.Height);
        // Seeded with the size, so sheets of the same size are torn alike.
        var random = new Rng((long)(width * 7 + height));
        List<float> points = [0, 0, width, 0];
        // Walks the bottom edge from right to left in steps of 5 to 16, raising each point by up
        // to 3.5. The lower left corner is added afterwards, so the sheet closes cleanly wherever
        // the last step ended.
        for (float x = width; x > 0; x -= random.Range(5f, 16)) points.AddRange([x, height - random.Range(0, 3.5f)]);
        var sheet = Outline.Polygon([.. points, 0, height]);
        Shadow(canvas, sheet, 3, 6);
        Relief.Draw(canvas, sheet, Paper(plate.Color));
    }

    private static void Paint(PinPlate plate, SKCanvas canvas)
    {
        float radius = plate.Size / 2;
        var head = Outline.Oval(radius, radius, radius);
        // Moved 2 to the right and 3 down, so the light seems to come from the upper left.
        Shadow(canvas, head.Move(2, 0), 3, 3);
        // A bevel as wide as the radius leaves no flat middle, which makes the head a dome.
        Relief.Draw(canvas, head, Materials.Red with { Bevel = radius, Roundness = 1, Shine = 0.7f });
    }

    private static void Paint(CalendarPadPlate plate, SKCanvas canvas)
    {
        const float side = CalendarPadPlate.Side, top = CalendarPadPlate.Top;
        var (width, height) = (plate.Width, plate.Height);
        var board = Outline.Plate(0, 0, width, height, 12);
        Shadow(canvas, board, 5, 9);
        Ink(canvas, board, 1.6f);
        Relief.Draw(canvas, board, Materials.Olive with { Face = 0.4f, Wear = new Wear(0.8f, 0.6f, 0.6f, 0.4f) });
        // The lowest page comes first. Page 4 reaches 16 further down than page 0 and has a Face
        // of 0.40 against 0.56; each page above it ends 4 higher, so the edges show as a stack.
        for (int page = 4; page >= 0; page--)
        {
            var sheet = Outline.Box(side, top, width - 2 * side, height - top - CalendarPadPlate.Bottom + page * 4);
            Shadow(canvas, sheet, 1.5f, 1.5f);
            Relief.Draw(canvas, sheet, Paper(PaperColor.White) with { Face = 0.56f - page * 0.04f });
        }
        // The hole is filled before its ring, which starts at the hole's centre. The bevel is half
        // the ring's width of 9 and rounds it like a rod.
        foreach (float x in (float[])[width * 0.25f, width * 0.75f])
        {
            Fill(canvas, Outline.Oval(x, 14, 8), Color.Rgb(0x0D0A0C));
            var ring = Outline.Line(9, true, x, 14, x, top - 2);
            Shadow(canvas, ring.Move(2, 0), 2, 2);
            Relief.Draw(canvas, ring, Materials.Silver with { Bevel = 4.5f, Roundness = 1 });
        }
    }

    private static void Paint(MedalPlate plate, SKCanvas canvas)
    {
        // Relies on the enum listing each family's levels in a row, starting at a multiple of
        // Levels. The remainder is the level, and subtracting it gives the family's first member,
        // the one MedalOf looks up. If Levels were 3, value 7 would be level 1 of the family
        // starting at 6.
        int level = (int)plate.Achievement % GameAchievement.Levels;
        var metal = level switch { 0 => Materials.Bronze, 1 => Materials.Silver, _ => Materials.Gold };
        var (sign, ribbon) = MedalOf(plate.Achievement - level);
        // Coordinates are in the units of ReliefIcon. The level also shapes the star, which gets
        // 8, 14 or 20 points for levels 0, 1 and 2.
        var medal = new ReliefIcon()
            .Add(Outline.Polygon(7, 2, 24, 2, 38, 26, 24, 30), ribbon with { Bevel = 1, Face = 0.42f })
            .Add(Outline.Polygon(57, 2, 40, 2, 26, 26, 40, 30), ribbon with { Bevel = 1 })
            .Add(Outline.Star(32, 38, 24.5f, 22, 8 + 6 * level), metal with { Bevel = 2.5f })
            .Add(Outline.Oval(32, 38, 18.5f), metal.Sunk with { Bevel = 1.2f, Face = 0.24f })
            .Add(sign.Scale(0.47f).Move(0, 6), metal.Raised with { Bevel = 1.2f, Face = 0.76f });
        // Fits the icon's box to the plate; it must precede Draw, which works in icon units.
        canvas.Scale(plate.Size / ReliefIcon.Box);
        medal.Draw(canvas, 1.8f);
    }

    /// <summary>Red ribbons are for kills, blue ones for driving, orange ones for wreckage, green ones for the rest.</summary>
    private static (Outline Sign, ReliefPaint Ribbon) MedalOf(eAchievement family) => family switch
    {
        Kill_Zombie_Level1 => (Glyphs.Skull, Materials.Red),
        Shoot_Zombie_Level1 => (Glyphs.Rifle, Materials.Red),
        Reach_Combo_Level1 => (Glyphs.Chevrons, Materials.Red),
        Saw_Zombie_Level1 => (Glyphs.Gear, Materials.Red),
        KillCrusher_Level1 => (Glyphs.Anvil, Materials.Red),
        KillStriker_Level1 => (Glyphs.Exclamation, Materials.Red),
        KillZombiesAfterDeath_Level1 => (Glyphs.Claws, Materials.Red),
        JumpToZombies_Level1 => (Glyphs.Splat, Materials.Red),
        MultiKill_Level1 => (Glyphs.People, Materials.Red),
        HeadShot_Level1 => (Glyphs.Crosshair, Materials.Red),
        Revive_Level1 => (Glyphs.Plus, Materials.Blue),
        ScrapeOffGrabber_Level1 => (Glyphs.Hand, Materials.Blue),
        Jump_Level1 => (Glyphs.ArrowUp, Materials.Blue),
        Overburst_Level1 => (Glyphs.Bolt, Materials.Blue),
        BeastMode_Level1 => (Glyphs.HornedSkull, Materials.Blue),
        LuckyRide_Level1 => (Glyphs.FuelCan, Materials.Blue),
        ShootBarrels_Level1 => (Glyphs.Flame, Materials.Orange),
        DestroyBarriers_Level1 => (Glyphs.Shield, Materials.Orange),
        DestroyBuses_Level1 => (Glyphs.Car, Materials.Orange),
        UseTimerCards_Level1 => (Glyphs.Hourglass, Materials.Green),
        Challenge_Level1 => (Glyphs.Star, Materials.Green),
        Endurance_Level1 => (Glyphs.Cup, Materials.Green),
        BuyCustomParts_Level1 => (Glyphs.SpikedBumper, Materials.Green),
        BuyAmmo_Level1 => (Glyphs.Bullet, Materials.Green),
        _ => (Glyphs.Pin, Materials.Green),
    };
}
