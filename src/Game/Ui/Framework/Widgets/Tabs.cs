using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Buttons of which one is chosen and yellow: the pages of a screen, or the choices of a setting.</summary>
public sealed class Tabs : Widget
{
    /// <summary>A tab's object is named "tab0", "tab1" and so on.</summary>
    public sealed record Tab(Button Button, Badge Badge);

    private Tab[] tabs = [];
    private Func<int, IEnumerator<Wait>>? routine;
    private Action<int>? action;

    internal (string Key, VQSpriteData.eVQSprite Icon)[] Pages = [];

    public Tab this[int index] => tabs[index];

    /// <summary>Setting it only moves the colour; -1 chooses none.</summary>
    public int Selected
    {
        get;
        set
        {
            field = value;
            for (int i = 0; i < tabs.Length; i++) tabs[i].Button.Color = i == value ? PlateColor.Yellow : PlateColor.Steel;
        }
    }

    /// <summary>Sets the callback for a tap, which selects the tab first. It also runs for the tab that is already selected.</summary>
    public void Tapped(Action<int> chosen) => (action, routine) = (chosen, null);

    /// <summary>For a change that takes time. The routine sets <see cref="Selected"/> itself, when the moment has come.</summary>
    public void Tapped(Func<int, IEnumerator<Wait>> choose) => (action, routine) = (null, choose);

    protected override void Layout(Area area)
    {
        var places = area.Height > area.Width ? area.Rows(Pages.Length) : area.Columns(Pages.Length, Area.RowGap);
        tabs = new Tab[Pages.Length];
        for (int i = 0; i < tabs.Length; i++)
        {
            int index = i;
            var button = places[i].Button(out _, Pages[i].Key, PlateColor.Steel, Pages[i].Icon, $"tab{i}");
            button.Tapped(() => Choose(index));
            tabs[i] = new Tab(button, places[i].InFront($"corner{i}").Badge(out _, isClaim: true, "badge"));
        }
        Selected = Selected;
    }

    private IEnumerator<Wait> Choose(int index)
    {
        if (routine != null) yield return Wait.For(routine(index));
        else
        {
            Selected = index;
            action?.Invoke(index);
        }
    }
}
