using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>
/// One thing that the gamer sets out to do. It keeps no plan: it names the next button on whatever screen is in front, so a tutorial or a
/// popup that comes in between does not throw it off.
/// </summary>
/// <param name="Name">What it earns and costs is booked under this name.</param>
/// <param name="IsWanted">It begins when this turns true, and ends when it turns false or a run was driven.</param>
/// <param name="Next">Null on a screen that is only in the way.</param>
internal sealed record Errand(string Name, Func<bool> IsWanted, Func<GUI_Base, Node?> Next);
