using Sorvik.Engine;
using static Sorvik.Game.GUI_Upgrade_Component;

namespace Sorvik.Game;

/// <summary>Announces that an upgrade is done, with the level before and after it.</summary>
public sealed class GUI_Upgrade_Completed : Celebration
{
    private Button btn_continue = null!;
    private Label lbl_level_start = null!, lbl_level_end = null!;

    /// <summary>By <see cref="eUpgradeType"/>: the icon, the name, and the shower of small icons.</summary>
    private Node[] typeObjects = [], typeObjects2 = [], particleObjects = [];

    /// <summary>The coroutine ends when the popup is closed.</summary>
    /// <param name="level">The new one, counted from 1.</param>
    public static IEnumerator<Wait> Open(eUpgradeType type, int level) => Screens.ShowIE<GUI_Upgrade_Completed>(type, level);

    protected override void Layout(Area screen)
    {
        var (stage, buttons) = PlaceCelebration(screen, "GARAGE_upgraded", "GUI_Upgrade_Complete", Color.Rgb(0x9ee04a));
        // Two upgrades that end together are announced one after the other.
        isOnlyOnePopup = true;
        var levels = stage.CutBottom(72, 4).Middle(520, 72).Well(20, 8);
        levels.CutLeft(190, 10).Text(out lbl_level_start, TextRole.LargeValue, TextAlign.Right);
        levels.CutRight(190, 10).Text(out lbl_level_end, TextRole.LargeValue.Green, TextAlign.Left);
        levels.Inset(6).ArrowRight();
        var name = stage.CutBottom(60, 0);
        var types = Enum.GetValues<eUpgradeType>();
        typeObjects = [.. types.Select(type => PlaceIcon(stage.Middle(250, 250).AsNode($"{type}"), type))];
        typeObjects2 = [.. types.Select(type => name.Text($"GARAGE_upgrade_{type}", TextRole.LargeHeading).Node)];
        particleObjects = [.. types.Select(type => PlaceShower(stage.AsNode($"{type}_shower"), IconOf(type)))];
        buttons.Middle(340, buttons.Height).Button(out btn_continue, "GARAGE_continue", PlateColor.Yellow, Key.Enter);
    }

    private static Node PlaceIcon(Area area, eUpgradeType type)
    {
        Clips.WhenShown(area.Node, "swell", Clips.Swell);
        area.Body().Icon(IconOf(type));
        return area.Node;
    }

    protected override void Wire() => btn_continue.TappedSilently(OnCloseAction = OnContinue);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        var (type, level) = (Value<eUpgradeType>(values, 0), Value<int>(values, 1));
        for (int i = 0; i < typeObjects.Length; i++)
            foreach (var objects in (Node[][])[typeObjects, typeObjects2, particleObjects]) objects[i].SetActive(i == (int)type);
        lbl_level_start.SetText(Localization.Localize("UPGRADE_completed_level", level - 1));
        lbl_level_end.SetText(Localization.Localize("UPGRADE_completed_level", level));
        return Celebrate(SoundManager.eSoundClip2D.GUI_PopUp_Riff_Level_Up_01);
    }

    /// <summary>Players buy upgrades in rows: they needn't wait for the clip.</summary>
    protected override IEnumerator<Wait> PlayShowAnim()
    {
        animShow[animShow.Default]!.Speed = 2;
        animShow.Play();
        yield return Wait.Frame;
    }

    public IEnumerator<Wait> OnContinue()
    {
        if (inputEnabled) Click();
        return Close();
    }
}
