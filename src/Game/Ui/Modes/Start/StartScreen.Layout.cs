using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public abstract partial class StartScreen<TMode>
{
    private const float StartWidth = 440, StartHeight = 104;

    public Button btn_back = null!, btn_start = null!;

    /// <summary>Target of the tutorial's spotlight.</summary>
    public Node go_start = null!;

    protected Label lblNavigation = null!, lblEnergy = null!;
    private Node goEnergyParticle = null!;
    private VQSprite vqKey = null!;
    private Burst keySparks = null!;

    /// <summary>
    /// Places header and start button in what <see cref="GUI_Base.FullScreen"/> has returned. The page is what is left of
    /// <paramref name="menu"/>; the room beside the start button is returned.
    /// </summary>
    protected Area StartFrame(Area menu)
    {
        Header(menu, "", out btn_back, menu.Width);
        lblNavigation = TitleLabel;
        var bottom = menu.CutBottom(StartHeight);
        var start = bottom.CutRight(StartWidth).AsNode(out go_start).Solid();
        var face = start.ButtonFace(out btn_start, PlateColor.Yellow, Key.Enter);
        btn_start.IsHighlighted = true;
        var cost = face.CutRight(116, 10).Inset(0, 14);
        lblEnergy = cost.Well(6, 4).IconText(icon_energy_story, "", TextStyles.Display, TextRole.Value.Size, out vqKey);
        face.Text("START_go", TextRole.Title.OnYellow);
        keySparks = start.At(StartWidth / 2 - 140, 0, 0, 0).AsNode(out goEnergyParticle).Burst(icon_energy_story);
        (keySparks.Count, keySparks.Size, keySparks.Speed) = (5, 44, 460);
        return bottom;
    }
}
