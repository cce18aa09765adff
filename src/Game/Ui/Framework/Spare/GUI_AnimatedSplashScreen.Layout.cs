using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_AnimatedSplashScreen
{
    /// <summary>The root of the drifting picture; each layer follows it by its own factor.</summary>
    private Node picture = null!;

    protected override void Layout(Area screen)
    {
        FullScreen(screen, topBar: false);
        screen.Inset(-50, 0).Plate(static (width, height) => new BackdropPlate(width, height));
        var drifting = screen.AsNode(nameof(picture));
        picture = drifting.Node;
        AddLayer(drifting, "rays", 4).Middle(900, 600).Plate(static (width, height) => new RaysPlate(width, height)).Color =
            GUI_2D.colAction.WithAlpha(0.25f);
        AddLayer(drifting, "skull", 2).Middle(260, 260, 0, 90).Icon(VQSpriteData.eVQSprite.icon_skull_6);
        screen.Middle(900, 150, 0, -120).Text("SPLASH_title", TextRole.Logo);
        screen.Middle(600, 40, 0, -260).Text("SPLASH_tap", TextRole.Message);
    }

    /// <summary>A layer of 1 stands still; higher values follow the picture more closely.</summary>
    private static Area AddLayer(Area picture, string name, float layer)
    {
        var area = picture.AsNode(name);
        if (area.Node.Get<GUI_ParallaxLayer>() == null) area.Node.Add(new GUI_ParallaxLayer { layer = layer });
        return area;
    }
}
