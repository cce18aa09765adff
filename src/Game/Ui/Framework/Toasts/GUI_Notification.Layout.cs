using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Notification
{
    private const int SlotCount = 3;
    private const float WidestToast = 360, SlotHeight = 72, TitleHeight = 13, Gap = 8;

    /// <summary>
    /// In a run, toasts are smaller, but still readable, and lower: between the HUD's combo and its gauge, beside the road.
    /// </summary>
    private const float ScaleInRun = 0.72f, TopInRun = 304;

    /// <summary>In a menu's header, beside the title: under it they would cover the name of the first card.</summary>
    private const float ScaleInHeader = 0.8f;

    /// <summary>On screens without a title, such as the garage: below the back button.</summary>
    private const float TopInMenus = GUI_TopBar.Height + 96, ColumnHeight = SlotCount * (SlotHeight + Gap);

    /// <summary>No wider than the hub's first tile, so that it never covers the names of two.</summary>
    private static float Width => Math.Min(WidestToast, InterfaceSpace.Width * 0.29f);

    /// <summary>What a toast needs in the corner of a screen that leaves room for it.</summary>
    internal static float CornerWidth => Width * ScaleInRun + Gap;

    /// <summary>A place for a toast, which remembers the one it shows.</summary>
    private sealed class Slot
    {
        public Node Node = null!, bgr = null!;
        public Label lbl_name = null!, lbl_desc = null!;
        public VQSprite Icon = null!;

        public NotificationData? Shown { get; private set; }
        public double ShownAt { get; private set; }

        public void Fill(NotificationData noti)
        {
            (Shown, ShownAt) = (noti, Clock.Time);
            Node.SetActive(true);
            lbl_name.SetText(noti.name);
            lbl_desc.SetText(noti.desc);
            // A title alone stands in the middle.
            lbl_name.Node.LocalPosition = lbl_name.Node.LocalPosition with { Y = noti.desc == "" ? 0 : TitleHeight };
            Icon.Set(noti.type switch
            {
                eType.explore_completed => icon_Scavenge_badge,
                eType.dailyrewardbox_arrived => mysterybox_free_loot,
                eType.vip_point_added => icon_vip_badge,
                eType.quest_completed => icon_check,
                eType.screenshot => icon_screenshot,
                _ => icon_achievement,
            });
        }

        public void Clear()
        {
            Shown = null;
            Node.SetActive(false);
        }
    }

    private readonly List<Slot> slots = [];

    /// <summary>
    /// How many toasts the front screen has room for. In a header and over a popup a second one would lie on tabs and names.
    /// </summary>
    private int roomHere = SlotCount;

    private Node? go_column;

    protected override void Layout(Area screen)
    {
        NeedPopupBG = false;
        // In front of everything that the stack can hold.
        Node.LocalPosition = new Vector3(0, 0, -600);
        var column = screen.CutLeft(Width, 0);
        column.CutTop(TopInMenus, 0);
        column = column.CutTop(ColumnHeight, 0).AsNode("column");
        go_column = column.Node;
        // The toasts come out from behind the column's left border.
        (go_column.Get<Group>() ?? go_column.Add<Group>()).Window = new Vector2(column.Width, column.Height) + new Vector2(Gap);
        for (int i = 0; i < SlotCount; i++)
        {
            if (slots.Count == i) slots.Add(new Slot());
            Place(slots[i], column.CutTop(SlotHeight, Gap));
        }
    }

    /// <summary>Toasts lie in front of everything, so they keep off what the player reads and taps.</summary>
    private void KeepClear()
    {
        if (go_column == null) return;
        var front = Screens.GetActualGUI();
        (roomHere, float scale, float left, float top) = GameLogic.Instance switch
        {
            // Its scene ends at any moment, and the toasts with it.
            _ when front is GUI_Loading or GUI_Loading_PVP => (0, ScaleInRun, 0, 0),
            { onEnded: false, hud.Node.ActiveInTree: true } => (SlotCount, ScaleInRun, 0, TopInRun),
            _ when front is { isPopup: true, TitleLabel: { } title } && IsInCorner(title, TopOver(front)) => Beside(title, ScaleInRun),
            // These results fill the whole window: toasts wait for the next screen.
            _ when front is GUI_Results_Endurance or GUI_Results_Pvp => (0, ScaleInRun, 0, 0),
            _ when front is GUI_Results => (1, ScaleInRun, InterfaceSpace.Width, Gap),
            // Popups and the other results have figures and names where toasts stand in the menus.
            _ when front is ModeResults or { isPopup: true } => (1, ScaleInRun, 0, TopOver(front)),
            // Beside a very long title there is no room before the timer or the tabs.
            _ when front?.HeaderTitle is { } header => Beside(header, ScaleInHeader) is var place &&
                place.Left + Width * ScaleInHeader > InterfaceSpace.Width / 2f + front.HeaderEnd ? place with { Room = 0 } : place,
            _ => (SlotCount, 1, 0, TopInMenus),
        };
        left = Math.Min(left, InterfaceSpace.Width - Width * scale);
        // During a tutorial step they would cover its text, and offer a way around it.
        if (Screens.Get<GUI_MenuHighlight>() != null) left = -InterfaceSpace.Width;
        go_column.LocalScale = new Vector3(scale, scale, 1);
        go_column.LocalPosition = go_column.LocalPosition with
        {
            X = left + (Width * scale - InterfaceSpace.Width) / 2,
            Y = (InterfaceSpace.Height - ColumnHeight * scale) / 2 - top,
        };
    }

    private static (int Room, float Scale, float Left, float Top) Beside(Label title, float scale)
    {
        var end = title.Node.Position + new Vector3(title.WorldExtent.X + Area.Gap, SlotHeight * scale / 2, 0);
        return (1, scale, InterfaceSpace.Width / 2f + end.X, InterfaceSpace.Height / 2 - end.Y);
    }

    /// <summary>In the corner of the window, under the top bar if the screen has one.</summary>
    private static float TopOver(GUI_Base front) => Gap + (front.HasTopBar ? GUI_TopBar.Height : 0);

    /// <summary>Whether a toast in the corner would lie on it: only the largest popups reach there.</summary>
    private static bool IsInCorner(Label title, float toastTop)
    {
        var (left, top) = (InterfaceSpace.Width / 2f + title.Node.Position.X, InterfaceSpace.Height / 2f - title.Node.Position.Y);
        return left < Width * ScaleInRun && top - title.WorldExtent.Y / 2 < toastTop + SlotHeight * ScaleInRun;
    }

    private static void Place(Slot slot, Area place)
    {
        // Slots move along x from the left border of the window.
        var toast = place.AsNode("anchor").AsNode("toast");
        slot.Node = toast.Node;
        var plate = toast.Tappable(out slot.bgr, "bgr");
        plate.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Steel));
        var room = plate.Inset(12, 2);
        room.CutLeft(room.Height - 6, 12).Icon(out slot.Icon, icon_check);
        // The lines keep apart even in Thai, whose marks stand high above the letters.
        room.CutTop(room.Height / 2, 0).Text(out slot.lbl_name, TextRole.SmallValue.Gold, TextAlign.Left);
        room.Text(out slot.lbl_desc, TextRole.Message, TextAlign.Left);
        if (slot.Shown == null) slot.Node.SetActive(false);
    }
}
