using Sorvik.Engine;
using static Sorvik.Content.Materials;
using static Sorvik.Engine.Outline;

namespace Sorvik.Content;

/// <summary>Families of icons that share one construction and differ in colour and symbol.</summary>
internal static class Families
{
    private static readonly Outline shieldInside = Glyphs.Shield.Scale(0.8f, 32, 31);

    /// <summary>A bare symbol, in white or another material.</summary>
    public static ReliefIcon Sign(Outline glyph, ReliefPaint? paint = null, float scale = 1) =>
        new ReliefIcon().Add(glyph.Scale(scale), (paint ?? White) with { Bevel = 2.6f });

    /// <summary>A coin with six sides, pressed from one metal.</summary>
    public static ReliefIcon Token(ReliefPaint metal, Outline glyph) => new ReliefIcon()
        .Add(Regular(32, 32, 30, 6), metal with { Bevel = 4.5f, Roundness = 0 })
        .Add(Regular(32, 32, 22.5f, 6), metal.Sunk with { Bevel = 2.4f, Roundness = 0 })
        .Add(glyph.Scale(0.56f), metal.Raised with { Bevel = 1.6f, Face = 0.8f });

    /// <summary>A loot crate: painted body, lighter lid, straps of metal, and a round lock that tells what is inside.</summary>
    public static ReliefIcon Crate(ReliefPaint body, ReliefPaint straps, Outline glyph, bool halo = false, ReliefPaint? sign = null)
    {
        var icon = new ReliefIcon();
        if (halo) icon.Add(Star(32, 33, 32, 25.5f, 16, 6), Gold with { Bevel = 2.5f, Roundness = 0 });
        var lid = Polygon(14, 10, 50, 10, 58, 28, 6, 28);
        var front = Polygon(7, 31, 57, 31, 54.5f, 57, 9.5f, 57);
        icon.Add(front, body with { Bevel = 2.6f, Face = 0.45f, Gradient = 0.4f });
        icon.Add(lid, body with { Bevel = 3, Face = 0.68f });
        icon.Add(Polygon(13.5f, 31, 20.5f, 31, 21, 58, 15, 58).Mirrored(), straps with { Bevel = 1.6f });
        icon.Add(Polygon(18.5f, 9.5f, 24, 9.5f, 19.5f, 28, 12, 28).Mirrored(), straps with { Bevel = 1.6f, Face = 0.65f });
        icon.Add(Polygon(5, 26.5f, 59, 26.5f, 59, 32.5f, 5, 32.5f), straps with { Bevel = 1.8f });
        icon.Add(Oval(32, 34, 13), straps with { Bevel = 2.4f, Face = 0.6f });
        icon.Add(Oval(32, 34, 10), straps.Sunk with { Bevel = 1.2f });
        return icon.Add(glyph.Scale(0.25f).Move(0, 2), (sign ?? White) with { Bevel = 1 });
    }

    /// <summary>The badge of a game mode.</summary>
    public static ReliefIcon Badge(ReliefPaint paint, Outline glyph) => new ReliefIcon()
        .Add(Glyphs.Shield, Silver with { Bevel = 4, Roundness = 0, Face = 0.48f })
        .Add(shieldInside, paint with { Bevel = 2.6f, Gradient = 0.34f })
        .Add(glyph.Scale(0.52f).Move(0, -2), White with { Bevel = 2 });

    /// <summary>The kind of a mission.</summary>
    public static ReliefIcon Mission(ReliefPaint paint, Outline glyph) => new ReliefIcon()
        .Add(Oval(32, 32, 29), DarkSteel with { Bevel = 3.5f })
        .Add(Oval(32, 32, 24), paint with { Bevel = 3, Gradient = 0.34f })
        .Add(glyph.Scale(0.56f), White with { Bevel = 1.8f });

    /// <summary>The key that starts a run in a mode.</summary>
    public static ReliefIcon Key(ReliefPaint paint, Outline glyph) => new ReliefIcon()
        .Add((Box(28, 36, 8.5f, 36, 1) + Box(35, 54, 11, 6.5f) + Box(35, 64, 8.5f, 7)).Turn(-45, 32, 32).Move(-7, -8),
            Steel with { Bevel = 2, Face = 0.68f })
        .Add(Oval(23, 22, 20), paint with { Bevel = 3.5f, Gradient = 0.34f })
        .Add(glyph.Scale(0.42f).Move(-9, -10), White with { Bevel = 1.5f });

    /// <summary>A small square button.</summary>
    public static ReliefIcon Button(ReliefPaint paint, Outline glyph, float scale = 0.56f) => new ReliefIcon()
        .Add(Box(3, 3, 58, 58, 9), DarkSteel with { Bevel = 3 })
        .Add(Box(7, 7, 50, 50, 6), paint with { Bevel = 4, Gradient = 0.34f })
        .Add(glyph.Scale(scale), White with { Bevel = 2 });

    /// <summary>A round badge that calls for attention; the number comes as text.</summary>
    public static ReliefIcon Count(ReliefPaint paint) => new ReliefIcon()
        .Add(Oval(32, 32, 28), paint with { Bevel = 8, Roundness = 1, Gradient = 0.34f, Shine = 0.5f });

    public static ReliefIcon Ticket(ReliefPaint paint, Outline glyph) => new ReliefIcon()
        .Add(Glyphs.Ticket.Turn(-14), paint with { Bevel = 2.6f, Gradient = 0.3f })
        .Add(glyph.Scale(0.36f).Move(-9, 0).Turn(-14), White with { Bevel = 1.4f });
}
