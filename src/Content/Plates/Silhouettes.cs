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
}
