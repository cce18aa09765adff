using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>One property of a car or weapon: name, value, and a bar that shows in green what an upgrade would add.</summary>
public sealed class StatBar
{
    private readonly Label value;
    private readonly Gauge bar, bonus;

    /// <summary>Fills a strip, best some 40 units high.</summary>
    public StatBar(Area strip, VQSpriteData.eVQSprite icon, string key)
    {
        strip.CutLeft(strip.Height, 10).Inset(2).Icon(icon);
        var bed = strip.CutBottom(14, 2);
        bed.Bar(out bonus, PlateColor.Green);
        bed.Filling(out bar, PlateColor.Yellow);
        strip.CutRight(92, 8).Text(out value, TextRole.Caption, TextAlign.Right);
        strip.Text(key, TextRole.Body, TextAlign.Left);
    }

    /// <summary>The shares are fractions of the full bar, from 0 to 1.</summary>
    public void Show(string text, float share, float shareWithBonus = 0)
    {
        value.SetText(text);
        value.Style = shareWithBonus > share ? TextStyles.DisplayGreen : TextStyles.Display;
        bar.FilledShare = share;
        bonus.FilledShare = Math.Max(share, shareWithBonus);
    }
}
