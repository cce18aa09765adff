using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_2D : IFitsScreen
{
    private readonly LayoutRun layout = new();

    /// <summary>The backdrops reach this far beyond the window's edges.</summary>
    private const float Overlap = 5;

    /// <summary>Starts painting the full-screen backdrop on a worker thread, so that the first menu does not wait for it.</summary>
    public static void PaintAhead() => Image.Of(new BackdropPlate(InterfaceSpace.Width + 2 * Overlap, InterfaceSpace.Height + 2 * Overlap));

    /// <summary>Makes everything of the interface that belongs to a scene. Each scene calls it before it makes its root.</summary>
    public static GUI_2D Create()
    {
        GUI_2D screens = null!;
        Templates.Build("GUI", null, node =>
        {
            node.Layer = layer;
            screens = node.Add(new GUI_2D());
            (screens.lastScreenWidth, screens.lastScreenHeight) = (Screen.Width, Screen.Height);
            screens.MakeCamera();
            screens.MakeLayout();
            screens.goBuyFxCoin = MakeEffect(node, VQSpriteData.eVQSprite.cash_small);
            screens.goBuyFxGold = MakeEffect(node, VQSpriteData.eVQSprite.gold_small);
            screens.guiNotification = new Node(nameof(GUI_Notification), node).Add(new GUI_Notification());
            screens.guiNotification.MakeLayout();
        });
        return screens;
    }

    public void OnGUILayoutChanged()
    {
        MakeLayout();
        // The blurred screenshots have the old window's proportions.
        foreach (var gui in guis) gui.Behind = null;
        PaintPopupBG();
    }

    private void MakeCamera()
    {
        var place = new Node("Camera GUI", Node) { LocalPosition = new Vector3(0, 0, -1000) };
        GUICamera = place.Add(new Camera
        {
            Orthographic = true,
            HalfHeight = InterfaceSpace.Height / 2,
            Near = 0,
            Far = 3000,
            LayerMask = 1 << layer,
            DrawOrder = 10,
            // The 3-D scene stays visible until a screen covers it.
            Clear = ClearMode.DepthOnly,
            Background = Color.Rgb(0x0D0A0C),
        });
    }

    private void MakeLayout() => layout.FillScreen(Node, Layout);

    private void Layout(Area screen)
    {
        screen = screen.Inset(-Overlap);
        var full = screen.AsNode(nameof(go_fullscreenBG)).Solid();
        img_fullscreenBG = full.Plate(static (width, height) => new BackdropPlate(width, height));
        img_popupBG = screen.Sheet(BlurredScreen.Neutral, nameof(go_popupBG));
        var black = screen.AsNode(nameof(GUI_CrossFader));
        var fader = black.Node.Get<GUI_CrossFader>() ?? black.Node.Add(new GUI_CrossFader());
        fader.fader = black.Sheet(Color.Clear, nameof(fader));
        (go_fullscreenBG, go_popupBG) = (full.Node, img_popupBG.Node);
        go_popupBG.SetActive(false);
        fader.fader.Node.SetActive(false);
    }

    private static Node MakeEffect(Node parent, VQSpriteData.eVQSprite icon)
    {
        var effect = new Node("buy effect", parent);
        effect.Add(new Burst { Icon = icon, Count = 14 });
        effect.SetActive(false);
        return effect;
    }
}
