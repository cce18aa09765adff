using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_MenuHighlight
{
    private const float FrameMargin = 12, TextWidth = 470, TextHeight = 170;

    public Button btn_ok = null!;

    private Node go_text = null!, effectLong = null!, effectSquare = null!;
    private Quad rend_background = null!, rend_panel = null!, rend_girl = null!;
    private Label lbl_text = null!;

    protected override void Layout(Area screen)
    {
        (isHideBackgroundGUI, NeedPopupBG) = (false, false);
        // It takes every tap but those on what is lifted in front of it.
        rend_background = screen.Inset(-5).Sheet(Color.Black.WithAlpha(0), "background");

        bool isNew = go_text == null;
        var text = screen.Middle(TextWidth, TextHeight).Own(nameof(go_text)).Solid();
        go_text = text.Node;
        rend_panel = text.Plate(static (width, height) => new TilePlate(width, height));
        text = text.Inset(16, 14);
        rend_girl = text.CutLeft(text.Height, 14).Plate(static (width, height) => new AvatarPlate(Math.Min(width, height), 1));
        text.CutBottom(46, 8).CutRight(120, 0).Button(out btn_ok, "LBL_ok", PlateColor.Yellow);
        text.Text(out lbl_text, TextStyles.Quiet, 22, TextAlign.Left);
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

    /// <summary>As large as what it frames, where that can be known.</summary>
    private static void FitFrame(Node frame, Node target)
    {
        if (target.Get<TapBox>() is { } box && frame.Get<Quad>() is { } quad)
            quad.Size = box.Size * new Vector2(target.Scale.X, target.Scale.Y) + new Vector2(2 * FrameMargin);
    }
}
