/*
 * Builds the age screen: links at the bottom, and a panel with a continue button and a picker
 * whose rows scroll past a fixed mark. The two continue buttons share one place, and Step of the
 * same class shows one of them according to the snapped row. The scroll range, the row positions
 * and the starting position in Show all rest on RowHeight, so they must change together.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_AgeVerification
{
    private const float RowHeight = 58;

    public Button btn_continue = null!, btn_continue_disabled = null!, btn_policy = null!, btn_tos = null!;
    public GUI_ScrollList_Simple scrollList = null!;

    private Button btn_younger = null!, btn_older = null!;

    protected override void Layout(Area screen)
    {
        Posters.Behind(screen);
        var page = FullScreen(screen, topBar: false);
        var links = page.CutBottom(48, 0).Middle(640, 48).Columns(2);
        links[0].Button(out btn_policy, "AGE_policy", PlateColor.Steel).Node.SetActive(PlatformData.PrivacyPolicy != "");
        links[1].Button(out btn_tos, "AGE_terms", PlateColor.Steel).Node.SetActive(PlatformData.TermsOfService != "");

        var panel = page.Middle(640, 570).AsNode(out var go_anim).Panel("AGE_title", PlateColor.Red);
        (goAnim, hideTo) = (go_anim, Side.Top);
        var confirm = panel.CutBottom(76).Middle(340, 76);
        confirm.Button(out btn_continue, "CONNECT_continue", PlateColor.Yellow, Key.Enter);
        confirm.Button(out btn_continue_disabled, "CONNECT_continue", PlateColor.Yellow);
        // Hidden at first because Show starts on row 1, where the other button applies.
        btn_continue_disabled.Node.SetActive(false);
        panel.CutTop(62, 10).Text("AGE_text", TextRole.Body);

        var picker = panel.Middle(440, panel.Height);
        var arrows = picker.CutRight(90).Middle(90, 190).Rows(2);
        // Takes as much from the left as the arrows took from the right, which keeps the numbers
        // centred in the panel.
        picker.CutLeft(90);
        // The unturned arrow points left, as on the avatar screen; this turn points it up, towards
        // the younger ages.
        arrows[0].Button(out btn_younger, "", PlateColor.Steel, arrow).Icon!.Node.LocalEuler = new(0, 0, -90);
        arrows[1].Button(out btn_older, "", PlateColor.Steel, arrow).Icon!.Node.LocalEuler = new(0, 0, 90);
        picker.Well();
        picker.At(0, 0, picker.Width + 12, RowHeight).Plate(static (width, height) => new NamePlate(width, height, PlateColor.Red), "mark");
        picker.Inset(4).List(out scrollList, GUI_ScrollList_Simple.eType.vertical);
        // The rows are made once, and a repeated layout keeps them. The scroll range ends where
        // the last row reaches the mark: 88 steps of 58 make 5104.
        if (scrollList.snapToObjects.Length == 0) scrollList.snapToObjects = [.. Enumerable.Range(0, Rows).Select(AddRow)];
        (scrollList.minContainerPos, scrollList.maxContainerPos) = (0, (Rows - 1) * RowHeight);
    }

    private Node AddRow(int index)
    {
        // Rows run downwards from 0, so row 2 lies at -116 and reaches the mark when the container
        // has moved up by 116.
        var row = new Node($"row{index}", scrollList.container) { LocalPosition = new Vector3(0, -index * RowHeight, 0) };
        // Row 0 gathers the ages below the first one offered and reads "< 12"; row 1 reads 12.
        row.Add(new Label(index == 0 ? $"< {AgeOfFirstRow + 1}" : $"{AgeOfFirstRow + index}", TextStyles.Display,
            TextRole.LargeValue.Size));
        return row;
    }
}
