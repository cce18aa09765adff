using System.Text.RegularExpressions;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Cork in a wooden frame, with the pin holes and scraps of older notes.</summary>
public sealed record PinboardPlate(float Width, float Height) : Drawing(Width, Height);

public enum PaperColor { White, Yellow, Red }

/// <summary>A stained sheet of paper with a torn lower edge and a shadow.</summary>
public sealed record PaperPlate(float Width, float Height, PaperColor Color = PaperColor.White) : Drawing(Width, Height)
{
    public override float Margin => 10;
}

/// <summary>A thin dark line around a photograph. It also smooths the edges of one that is turned.</summary>
public sealed record PhotoEdgePlate(float Width, float Height) : Drawing(Width, Height)
{
    public override float Margin => 4;
}

/// <summary>The round head of a pin.</summary>
public sealed record PinPlate(float Size) : Drawing(Size, Size)
{
    public override float Margin => 8;
}

/// <summary>The back of a tear-off calendar: a board, the edges of the pages still to come, and two rings.</summary>
public sealed record CalendarPadPlate(float Width, float Height) : Drawing(Width, Height)
{
    /// <summary>From the board's edges to the top page.</summary>
    public const float Side = 14, Top = 44, Bottom = 30;

    public override float Margin => 14;
}

/// <summary>An achievement's medal on its ribbon: bronze, silver or gold by its level, with the sign of its family.</summary>
public sealed record MedalPlate(float Size, eAchievement Achievement) : Drawing(Size, Size)
{
    public override float Margin => 4;
}

/// <summary>Text on paper.</summary>
public static partial class PaperText
{
    private static readonly Color black = Color.Rgb(0x2A2018);

    public static readonly TextRole Heading = new(TextStyles.Sign with { Top = black, Bottom = black }, 30);
    public static readonly TextRole Title = Heading with { Size = 40 }, Caption = Heading with { Size = 24 };

    /// <summary>Painted white, so that colour tags decide: show it through <see cref="Write"/>.</summary>
    public static readonly TextRole Sentence = new(TextStyles.Quiet with { Top = Color.White, Bottom = Color.White, Shadow = 0 }, 22);
    public static readonly TextRole Message = Sentence with { Size = 26 };

    /// <summary>A sentence in black ink. What it had in colours made for dark plates is red.</summary>
    public static string Write(string text) =>
        Util.Colorize(ColorTag().Replace(text, "<color=#B02A12>"), "4A3C2E");

    [GeneratedRegex("<color=#[0-9a-fA-F]+>")]
    private static partial Regex ColorTag();
}
