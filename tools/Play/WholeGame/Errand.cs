using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>
/// One thing that the gamer sets out to do. It stores no plan: it names the next button on whatever screen is in front, so a tutorial or
/// a popup in between does no harm.
/// </summary>
/// <param name="Name">Earnings and costs are booked under this name.</param>
/// <param name="IsWanted">The errand begins when this turns true, and ends when it turns false or after a run.</param>
/// <param name="Next">The button to tap next; null on a screen that the errand has no use for.</param>
internal sealed record Errand(string Name, Func<bool> IsWanted, Func<GUI_Base, Node?> Next);
