using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>What a text is for, which decides its style and its largest size. Layouts name a role, not a size.</summary>
public sealed record TextRole(TextStyle Style, float Size)
{
    /// <summary>The one large title of a screen.</summary>
    public static readonly TextRole Title = new(TextStyles.Title, 54);

    /// <summary>For text over a reward or a result.</summary>
    public static readonly TextRole Banner = new(TextStyles.Title, 72);

    /// <summary>The game's name, and a word that fills the screen.</summary>
    public static readonly TextRole Logo = new(TextStyles.Title, 140), Poster = new(TextStyles.Title, 210);

    /// <summary>A final score or a stage number that dominates its screen.</summary>
    public static readonly TextRole Jackpot = new(TextStyles.Name, 100);

    /// <summary>For the HUD's messages over the road, and for ranks and points on tiles.</summary>
    public static readonly TextRole Shout = new(TextStyles.Name, 56);

    /// <summary>For text over a panel or a part of a screen.</summary>
    public static readonly TextRole Heading = new(TextStyles.Name, 36), LargeHeading = new(TextStyles.Name, 46);

    /// <summary>For the names of cars, cards and players.</summary>
    public static readonly TextRole Name = new(TextStyles.Name, 30);

    /// <summary>The number that a screen is about: a score, a countdown.</summary>
    public static readonly TextRole Score = new(TextStyles.Display, 66);

    /// <summary>Numbers, from a prize down to a cell's count.</summary>
    public static readonly TextRole LargeValue = new(TextStyles.Display, 40), Value = new(TextStyles.Display, 32),
        SmallValue = new(TextStyles.Display, 26), Caption = new(TextStyles.Display, 22);

    /// <summary>Sentences: a popup's message, ordinary text, and small print.</summary>
    public static readonly TextRole Message = new(TextStyles.Quiet, 26), Body = new(TextStyles.Quiet, 22), Note = new(TextStyles.Soft, 19);

    /// <summary>For key caps, countdowns in the top bar, and the HUD's missions.</summary>
    public static readonly TextRole Small = new(TextStyles.Quiet, 19);

    /// <summary>For a yellow button that is the only way to continue.</summary>
    public static readonly TextRole MainButton = new(TextStyles.Sign, 58);

    public TextRole Gold => In(TextStyles.DisplayGold);
    public TextRole Coin => In(TextStyles.DisplayCoin);
    public TextRole Red => In(TextStyles.DisplayRed);
    public TextRole Green => In(TextStyles.DisplayGreen);
    public TextRole Blue => In(TextStyles.DisplayBlue);
    public TextRole Soft => this with { Style = TextStyles.Soft };

    /// <summary>Black, for yellow plates and tape.</summary>
    public TextRole OnYellow => this with { Style = TextStyles.Sign };

    /// <summary>Leaning forward, like names and scores.</summary>
    public TextRole Leaning => this with { Style = Style with { Slant = TextStyles.Name.Slant } };

    /// <summary>The same size in a style that the caller is handed.</summary>
    public TextRole As(TextStyle style) => this with { Style = style };

    private TextRole In(TextStyle colors) => this with { Style = Style with { Top = colors.Top, Bottom = colors.Bottom } };
}
