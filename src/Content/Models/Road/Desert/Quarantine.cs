using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The quarantine wall around the city. Its doors move, so they belong to the template rather than the baked scenery.</summary>
internal static class Quarantine
{
    private const float Z = RoadPlan.GateZ, TowerX = RoadPlan.GateX + 2.1f, TowerTop = 10.5f;

    private static readonly uint[] colors = [0x2f8088, 0xb85a32, 0x3f68a0, 0xc8c0ac, 0xc89a34];

    public static void Wall(Stretch stretch)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        for (int side = -1; side <= 1; side += 2)
        {
            s.OnSide(side, () => Tower(s));
            stretch.Lamps.Add(new Lamp(new Vector3(side * 7, 8, Z + 1), Clad.Hex(0xfff0d0) * 1.4f, 15));
            stretch.Reserve(side * TowerX, Z + 4, 7);
            // Containers in stacks, which follow the dunes in steps. Each stands on the lowest ground below it.
            for (int row = 0; row < 3; row++)
                for (float x = TowerX + 5.5f; x < 88 - row * 14; x += 8.1f)
                {
                    stretch.Reserve(side * x, Z, 5);
                    float foot = MathF.Min(stretch.Ground.Height(side * (x - 4), Z), stretch.Ground.Height(side * (x + 4), Z)) - 0.8f;
                    s.At(new Vector3(side * x, foot + row * 2.6f, Z + rng.Range(-0.2f, 0.2f)), 90,
                        () => Props.Container(s, rng.Pick(colors), 8));
                }
        }
        s.Clad = Clad.Of(0x5a5e60, Cover.Rust);
        s.Box(new Vector3(-TowerX, 7.6f, Z - 0.7f), new Vector3(TowerX, 10, Z + 0.7f), 0.08f, hasBottom: true);
        ReadOnlySpan<Sign> signs = [Sign.Biohazard, Sign.TurnBack, Sign.Stop, Sign.DeadEnd, Sign.Biohazard];
        for (int i = 0; i < signs.Length; i++)
            Props.Picture(s, signs[i], new Vector3(i * 3.9f - 9.3f, 9.9f, Z - 0.75f), new Vector3(3, 0, 0),
                new Vector3(0, -2.2f, 0), lamp: 0.7f);
    }

    private static void Tower(Roadside s)
    {
        s.Clad = Clad.Of(0xb8b2a4, Cover.Concrete);
        s.Frustum(new Vector3(TowerX - 1.9f, -0.3f, Z - 2), new Vector3(TowerX + 1.9f, TowerTop, Z + 2), 0.25f, 0.25f, 0.25f);
        s.Clad = Clad.Of(0x78805a, Cover.Corrugated);
        s.Box(new Vector3(TowerX - 2.3f, TowerTop, Z - 2.4f), new Vector3(TowerX + 2.3f, TowerTop + 1.1f, Z + 2.4f), 0.05f,
            hasBottom: true);
        s.Frustum(new Vector3(TowerX - 2.6f, TowerTop + 2.3f, Z - 2.7f),
            new Vector3(TowerX + 2.6f, TowerTop + 3.2f, Z + 2.7f), 2.4f, 2.5f, 2.5f);
        s.Clad = Clad.Of(0x22262a);
        s.Block(new Vector3(TowerX, TowerTop + 1.1f, Z), new Vector3(3.6f, 1.2f, 3.8f));
        s.Clad = Clad.Of(0xfff0c8, glow: 0.8f, lamp: 1);
        s.Rod(new Vector3(TowerX, 9, Z - 1.7f), new Vector3(TowerX, 8.9f, Z - 2.4f), 0.3f, 0.5f, 8, hasEnd: true);
        s.Spot(RoadSpot.Kind.Halo, new Vector3(TowerX, 8.9f, Z - 3), 6, 0xfff0c8);
    }
}
