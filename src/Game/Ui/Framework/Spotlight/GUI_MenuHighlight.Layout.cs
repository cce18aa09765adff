using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_MenuHighlight
{
    /// <summary>The face of the woman who explains everything.</summary>
    public const int Guide = 1;

    private const float FrameMargin = 12, TextWidth = 470, TextHeight = 170;

    public Button btn_ok = null!;

    private Node go_text = null!, effectLong = null!, effectSquare = null!;
    private Quad rend_background = null!, rend_panel = null!, rend_girl = null!;
    private Label lbl_text = null!;

    /// <summary>Text and button, which fade in after the panel: before it is there, they would stand over other words.</summary>
    private Group words = null!;

    private static bool HasOkButton => GUI_2D.Instance?.GetExplainer() != null;

    protected override void Layout(Area screen)
    {
        (isHideBackgroundGUI, NeedPopupBG) = (false, false);
        // Swallows every tap except those on the lifted targets.
        rend_background = screen.Inset(-5).Sheet(Color.Black.WithAlpha(0), "background");

        bool isNew = go_text == null;
        var text = screen.Middle(TextWidth, TextHeight).AsNode(nameof(go_text)).Solid();
        go_text = text.Node;
        rend_panel = text.Plate(static (width, height) => new TilePlate(width, height));
        text = text.Inset(16, 14);
        rend_girl = text.CutLeft(text.Height, 14).Plate(static (width, height) => new AvatarPlate(Math.Min(width, height), Guide));
        text = text.AsNode(nameof(words));
        words = text.Node.Get<Group>() ?? text.Node.Add<Group>();
        // Most steps have no OK button, and their text gets the whole panel.
        (HasOkButton ? text : text.Inset(0)).CutBottom(46, 8).CutRight(120, 0).Button(out btn_ok, "LBL_ok", PlateColor.Yellow);
        text.Text(out lbl_text, TextRole.Message, TextAlign.Left);
        btn_ok.Tapped(OnOk);

        if (!isNew) return;
        effectLong = MakeFrame(Node, nameof(effectLong));
        effectSquare = MakeFrame(Node, nameof(effectSquare));
    }

    /// <summary>The nearest place at which the whole text can be read.</summary>
    private static Vector3 InWindow(Vector3 place)
    {
        var most = new Vector2(InterfaceSpace.Width - TextWidth, InterfaceSpace.Height - TextHeight) / 2;
        return new Vector3(Vector2.Clamp(place.AsVector2(), -most, most), place.Z);
    }

    private static Node MakeFrame(Node parent, string name)
    {
        var frame = new Node(name, parent);
        frame.Add(new Quad(Image.Of(new GlowPlate()), name == nameof(effectLong) ? new Vector2(260, 90) : new Vector2(120, 120))
        {
            Border = GlowPlate.Corner
        });
        frame.SetActive(false);
        return frame;
    }

    /// <summary>The bounds of a target's tap boxes; null when it has none.</summary>
    private static (Vector2 Middle, Vector2 Size)? BoundsOf(Node target)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var box in target.Get<TapBox>() is { } own ? [own] : target.AllBelow<TapBox>(inactiveToo: false))
        {
            Vector2 middle = box.Node.ToWorld(new Vector3(box.Center, 0)).AsVector2(), half = box.Size * box.Node.Scale.AsVector2() / 2;
            (low, high) = (Vector2.Min(low, middle - half), Vector2.Max(high, middle + half));
        }
        return low.X <= high.X ? ((low + high) / 2, high - low) : null;
    }

    /// <summary>
    /// The place nearest to the wanted one at which the text is in the window and does not cover what is lit, nor the popup that this
    /// belongs to, if there is room beside that.
    /// </summary>
    private static Vector3 Beside(Node target, (Vector2 Middle, Vector2 Size)? lit, Vector3 wanted)
    {
        wanted = InWindow(wanted);
        return Beside(target.GetAbove<GUI_Base>()?.PopupBounds, wanted) ?? Beside(lit, wanted) ?? wanted;
    }

    private static Vector3? Beside((Vector2 Middle, Vector2 Size)? clear, Vector3 wanted)
    {
        if (clear is not var (middle, size)) return null;
        var reach = ReachOf(size);
        Vector3[] places =
        [
            wanted, wanted with { Y = middle.Y + reach.Y }, wanted with { Y = middle.Y - reach.Y },
            wanted with { X = middle.X + reach.X }, wanted with { X = middle.X - reach.X },
        ];
        return places.Select(InWindow)
            .Where(place => MathF.Abs(place.X - middle.X) > reach.X - FrameMargin || MathF.Abs(place.Y - middle.Y) > reach.Y - FrameMargin)
            .OrderBy(place => Vector3.Distance(place, wanted)).Select(static place => (Vector3?)place).FirstOrDefault();
    }

    /// <summary>From the middle of something lit to that of a panel beside it.</summary>
    private static Vector2 ReachOf(Vector2 size) => (size + new Vector2(TextWidth, TextHeight)) / 2 + new Vector2(2 * FrameMargin);

    /// <summary>
    /// How far the target's list has to move to make room for the panel: in a narrow window, a tall card in the middle leaves no side free.
    /// Null if there is room, or no list.
    /// </summary>
    private (GUI_ScrollList_Simple List, float Distance)? FindRoom()
    {
        if (absoluteGoPos || highLightObjects is not [var target, ..] || target.IsGone()) return null;
        if (target.GetAbove<GUI_ScrollList_Simple>() is not { type: GUI_ScrollList_Simple.eType.horizontal } list) return null;
        if (BoundsOf(target) is not var (middle, size)) return null;
        if (Beside((middle, size), InWindow(target.Position + relativePosition)) != null) return null;
        float place = ((InterfaceSpace.Width - TextWidth) / 2 - ReachOf(size).X) * (relativePosition.X < 0 ? -1 : 1);
        return (list, place - middle.X);
    }

    /// <summary>Fits the frame to the target's bounds. Without bounds it stays where the opener put it.</summary>
    private static void FitFrame(Node frame, (Vector2 Middle, Vector2 Size)? lit)
    {
        if (lit is not var (middle, size)) return;
        frame.Position = new Vector3(middle, frame.Position.Z);
        frame.Get<Quad>()!.Size = size + new Vector2(2 * FrameMargin);
    }
}
