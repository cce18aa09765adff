using Sorvik.Engine;
using static Sorvik.Engine.Outline;

namespace Sorvik.Content;

/// <summary>The silhouettes on cards. Each has its foot at the origin; up is negative.</summary>
internal static class Silhouettes
{
    /// <summary>A zombie, 100 units high, with a random limp.</summary>
    public static Outline Zombie(Rng random)
    {
        float lean = random.Range(-9f, 9f), drag = random.Range(8f, 17f), reach = random.Range(-82f, -56f);
        var legs = Line(9.5f, true, -4, -50, -7, -26, -6, -3) + Line(9, true, 4, -50, 5, -27, drag, -4)
            + Oval(-8, -2, 7, 3) + Oval(drag + 2, -2, 6, 3);
        var trunk = Polygon(-14, -80, -3, -84, 13, -77, 9, -58, 11, -42, 5, -46, 1, -40, -4, -46, -10, -42, -9, -60);
        var arms = Line(6, true, -12, -78, -20, -62, -27, reach) + Oval(-28, reach, 4) + Line(6, true, 12, -74, 16, -56, 15, -39)
            + Oval(15, -37, 3.4f, 4.6f);
        var head = Line(6, true, -2, -82, lean * 0.6f, -89) + Oval(lean * 0.6f, -91, 6.4f, 7.6f);
        var whole = legs + (trunk + arms + head).Turn(lean, 0, -48);
        return random.Chance(0.5f) ? whole : whole.Stretch(-1, 1, 0, 0);
    }

    /// <summary>An expedition's building and its lights, in the order of the catalogue. About 200 units wide.</summary>
    public static (Outline House, Outline Lights) Place(int number) => number switch
    {
        // school
        0 => (Box(-100, -58, 200, 58) + Polygon(-24, 0, -24, -100, 0, -128, 24, -100, 24, 0),
            Oval(0, -88, 11) + Windows(-90, -46, 3, 2, 21) + Windows(36, -46, 3, 2, 21)),
        // general store
        1 => (Polygon(-70, 0, -70, -80, -35, -80, -35, -98, 35, -98, 35, -80, 70, -80, 70, 0) + Box(-86, -50, 172, 6)
            + Box(-84, -50, 4, 50) + Box(80, -50, 4, 50),
            Box(-55, -34, 36, 20) + Box(19, -34, 36, 20) + Box(-28, -76, 56, 9)),
        // warehouse
        2 => (Polygon(-100, 0, -100, -55, -50, -80, -50, -55, 0, -80, 0, -55, 50, -80, 50, -55, 100, -80, 100, 0),
            Windows(-88, -46, 8, 1, 23) + Box(-20, -10, 44, 10)),
        // motel
        3 => (Box(-105, -40, 160, 40) + Polygon(-112, -38, -98, -54, 50, -54, 62, -38) + Box(80, -110, 6, 110) + Box(56, -138, 56, 40, 8),
            Windows(-94, -28, 6, 1, 24) + Polygon(64, -123, 90, -123, 90, -131, 105, -118, 90, -105, 90, -113, 64, -113)),
        // amusement park
        4 => (Ring(0, -84, 66, 4) + Box(-1, -150, 2, 66).Around(10, 0, -84) + Line(6, false, -36, 0, 0, -84, 36, 0)
            + Polygon(46, 0, 46, -22, 80, -48, 114, -22, 114, 0),
            Oval(0, -150, 6).Around(10, 0, -84)),
        // hospital
        5 => (Box(-48, -135, 96, 135) + Box(-100, -62, 200, 62),
            Box(-5, -126, 10, 32) + Box(-16, -115, 32, 10) + Windows(-36, -80, 4, 3, 20)),
        // shopping mall
        6 => (Box(-112, -52, 224, 52) + Oval(0, -52, 52, 40) + Box(-92, -76, 30, 30) + Box(62, -76, 30, 30),
            (Oval(0, -52, 42, 31) & Box(-50, -90, 100, 34)) - Heap([Box(-16, -90, 3, 40), Box(13, -90, 3, 40)])
                + Windows(-98, -30, 9, 1, 23)),
        // military base
        7 => ((Oval(34, 0, 72, 56) & Box(-50, -60, 170, 60)) + Line(4, false, -98, 0, -88, -90, -66, -90, -56, 0, -93, -45, -61, -45)
            + Box(-98, -112, 42, 26) + Polygon(-104, -110, -77, -128, -50, -110),
            Box(-92, -106, 30, 8) + Box(18, -26, 32, 26)),
        // an office tower
        _ => (Box(-38, -150, 76, 150) + Box(-22, -166, 44, 18) + Box(-1, -186, 2, 22) + Box(-72, -36, 144, 36),
            Windows(-29, -138, 4, 6, 16)),
    };

    /// <summary>Rows of windows, some of them dark.</summary>
    private static Outline Windows(float x, float y, int columns, int rows, float step) =>
        Heap(Enumerable.Range(0, columns * rows).Where(static i => i * 7 % 5 != 1)
            .Select(i => Box(x + i % columns * step, y + i / columns * step, step * 0.5f, step * 0.55f)));
}
