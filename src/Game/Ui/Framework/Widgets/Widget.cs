using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A part of a screen with a layout of its own: a row, a card, a panel. <see cref="Area.Put{T}(out T, string)"/> places one,
/// a <see cref="DataList{T}"/> one for each item. What it shows is set by its own methods, never by its layout.
/// </summary>
public abstract class Widget : Component
{
    private bool isWired;

    /// <summary>Creates and places the parts. It runs again when the window changes its shape.</summary>
    protected abstract void Layout(Area area);

    /// <summary>Assigns the buttons' actions. It runs once, after the first layout.</summary>
    protected virtual void Wire() { }

    /// <summary>Whether the widget's screen accepts taps now.</summary>
    protected bool TakesInput => Node.GetAbove<GUI_Base>() is not { CanRunAction: false };

    internal void Place(Area area)
    {
        Layout(area);
        if (isWired) return;
        isWired = true;
        Wire();
    }
}
