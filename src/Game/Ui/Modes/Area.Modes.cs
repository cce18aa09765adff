using System.Numerics;
using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

// Layout helpers of the screens before a run.
public sealed partial class Area
{
    private const float MapOverlap = 2;

    /// <summary>A horizontal list whose origin is on its left border, <paramref name="y"/> above its center.</summary>
    public Node ListFromLeft(out GUI_ScrollList_Simple list, float y = 0, [CallerArgumentExpression(nameof(list))] string name = "")
    {
        List(out list, GUI_ScrollList_Simple.eType.horizontal, name);
        var pivot = new Area(run, list.Node, 0, 0, 0, 0).At(-Width / 2, y, 0, 0).AsNode("pivot").Node;
        list.container!.SetParent(pivot, keepWorldPose: false);
        return pivot;
    }

    /// <summary>Darkens the lower part of a picture, so that text can stand on it.</summary>
    public void Dusk(float height) => Inset(0).CutBottom(height).Plate(static (_, _) => new DuskPlate()).Size = new Vector2(Width, height);

    /// <summary>The same for the upper part.</summary>
    public void DuskAbove(float height)
    {
        var shade = Inset(0).CutTop(height).Plate(static (_, _) => new DuskPlate());
        (shade.Size, shade.Node.LocalEuler) = (new Vector2(Width, height), new Vector3(0, 0, 180));
    }

    /// <summary>A worn road map as the backdrop of a whole screen, dimmed.</summary>
    public Quad RoadMap(int chapter, float brightness = 0.62f)
    {
        var map = Inset(-MapOverlap).Plate((width, height) => new MapPlate(width, height, chapter), "map");
        map.Color = new Color(brightness, brightness, brightness);
        return map;
    }

    /// <summary>Starts painting the picture that <see cref="RoadMap"/> will ask for.</summary>
    public static Image PaintRoadMap(int chapter) =>
        Image.Of(new MapPlate(MathF.Round(InterfaceSpace.Width + 2 * MapOverlap), InterfaceSpace.Height + 2 * MapOverlap, chapter));
}
