using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A stage's sign on the road of the map, with the pole that carries its card.</summary>
public sealed class GUI_Story_Level_Badge : Widget
{
    private const float PoleHeight = 130;

    private readonly List<Label> numbers = [];
    private Node badge_normal = null!, badge_active = null!, badge_completed = null!;

    public int Number
    {
        set => numbers.ForEach(label => label.SetNumber(value));
    }

    /// <param name="IsLocked">Makes no difference: what is neither current nor completed is locked.</param>
    public void Refresh(bool IsActual, bool IsCompleted, bool IsLocked)
    {
        badge_normal.SetActive(!IsActual && !IsCompleted);
        badge_completed.SetActive(IsCompleted);
        badge_active.SetActive(IsActual);
    }

    protected override void Layout(Area area)
    {
        numbers.Clear();
        numbers.Add(Sign(area.AsNode(out badge_normal), PlateColor.Steel).Text("", TextRole.SmallValue));
        numbers.Add(Sign(area.AsNode(out badge_active), PlateColor.Yellow).Text("", TextRole.SmallValue.OnYellow));
        Sign(area.AsNode(out badge_completed), PlateColor.Green).Icon(VQSpriteData.eVQSprite.icon_check);
    }

    private static Area Sign(Area area, PlateColor color)
    {
        var pole = area.At(0, PoleHeight / 2, 9, PoleHeight);
        pole.Color(Color.Rgb(0x0D0A0C));
        pole.Inset(2.5f, 0).Color(color == PlateColor.Yellow ? GUI_2D.colAction : Color.Rgb(0x8A949E));
        area.Plate((width, _) => new MarkerPlate(width, color));
        return area.Inset(12);
    }
}

/// <summary>The road of the map from one stage to the next.</summary>
public sealed class StoryPath : Widget
{
    private Quad road = null!;

    /// <param name="isMirrored">Bends the other way round.</param>
    public void Connect(Vector3 start, Vector3 end, bool isMirrored, bool isDriven)
    {
        var way = (end - start).AsVector2();
        Node.LocalPosition = start with { Z = end.Z };
        Node.LocalEuler = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        Node.LocalScale = new Vector3(way.Length() / PathPlate.Length, isMirrored ? -1 : 1, 1);
        road.Image = Image.Of(new PathPlate(isDriven));
    }

    protected override void Layout(Area area) => road = area.At(area.Width / 2, 0, 0, 0).Plate(static (_, _) => new PathPlate(false));
}
