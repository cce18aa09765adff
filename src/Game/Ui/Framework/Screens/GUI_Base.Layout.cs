namespace Sorvik.Game;

// How a screen is laid out. Larger screens keep their layout in a file named "GUI_X.Layout.cs".
public abstract partial class GUI_Base : IFitsScreen, IHasOverrides
{
    private readonly LayoutRun layout = new();

    /// <summary>False for a class that does not override <see cref="Layout"/>; such a screen can't be opened.</summary>
    internal bool HasLayout { get; private set; } = true;

    /// <summary>
    /// Creates everything that the screen shows, and sets how it stacks. It runs again when the window changes its shape, and may then
    /// request other objects. Changes by other code are kept; <see cref="OnGUILayoutChanged"/> fills the new objects.
    /// </summary>
    protected virtual void Layout(Area screen) => HasLayout = false;

    /// <summary>Runs the layout. A screen whose layout depends on its state calls it again when that state has changed.</summary>
    protected internal void MakeLayout() => layout.FillScreen(Node, Layout);

    void IHasOverrides.CollectOverrides(List<LayoutOverride> values) => values.AddRange(
        LayoutOverride.For(() => (isPopup, isHideBackgroundGUI), value => (isPopup, isHideBackgroundGUI) = value),
        LayoutOverride.For(() => (NeedPopupBG, NeedFullScreenBG, NeedTopbar), value => (NeedPopupBG, NeedFullScreenBG, NeedTopbar) = value),
        LayoutOverride.For(() => gmTier, value => gmTier = value));

    void IFitsScreen.OnGUILayoutChanged()
    {
        if (HasLayout) MakeLayout();
        OnGUILayoutChanged();
    }

    /// <summary>For menus: hides the screens below and the 3-D scene. Returns the area below the top bar.</summary>
    protected Area FullScreen(Area screen, bool topBar = true)
    {
        (isPopup, isHideBackgroundGUI) = (false, true);
        (NeedPopupBG, NeedFullScreenBG, NeedTopbar) = (false, true, topBar);
        screen.Solid();
        return topBar ? BelowTopBar(screen) : screen.Inset(Area.Margin);
    }

    private protected static Area BelowTopBar(Area screen)
    {
        screen.CutTop(GUI_TopBar.Height, 0);
        return screen.Inset(Area.Margin);
    }

    /// <summary>For popups: a panel in the middle that drops in from above. Returns what is free below its header.</summary>
    protected Area Popup(Area screen, float width, float height, string title, PlateColor header = PlateColor.Steel)
    {
        (isPopup, isHideBackgroundGUI) = (true, false);
        (NeedPopupBG, NeedFullScreenBG, NeedTopbar) = (true, false, false);
        var panel = screen.Middle(width, height).AsNode("panel").Solid();
        goAnim = panel.Node;
        popupPanel = panel;
        var room = panel.Panel(title, header, out var label);
        TitleLabel = label;
        return room;
    }
}
