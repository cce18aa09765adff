using System.Numerics;
using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

// Layout helpers that the league and arena screens share.
public sealed partial class Area
{
    /// <summary>A photograph behind a whole screen, darkened so that panels stand out from it.</summary>
    public void Scenery(Still still, float shade = 0.5f)
    {
        Still(still, "scenery");
        Color(Engine.Color.Rgb(0x0A070C).WithAlpha(shade), "scenery shade");
    }

    /// <summary>For a name that a player has chosen: it is shown letter for letter, never as markup.</summary>
    public Label PlayerName(out Label label, TextRole role, TextAlign align = TextAlign.Left,
        [CallerArgumentExpression(nameof(label))] string name = "")
    {
        Text(out label, role, align, name).Markup = false;
        return label;
    }

    /// <summary>A yellow button that starts a run for keys; Enter presses it. Returns the label of its cost.</summary>
    public Label StartButton(out Button button, string key, VQSpriteData.eVQSprite keyIcon, out Burst spent,
        [CallerArgumentExpression(nameof(button))] string name = "")
    {
        var face = ButtonFace(out button, PlateColor.Yellow, Key.Enter, name);
        var cost = face.CutRight(88, 8).Middle(88, 48).AsNode("cost");
        spent = cost.Burst(keyIcon);
        face.Text(key, TextRole.LargeValue.OnYellow);
        return cost.Well(6, 4).IconText(keyIcon, "", TextRole.SmallValue);
    }

    /// <summary>A part that starts hidden and plays the stamp clip when it is shown. Returns the area for its content.</summary>
    public Area Stamped(out Node node, [CallerArgumentExpression(nameof(node))] string name = "")
    {
        var area = AsNode(out node, name);
        Clips.WhenShown(node, "stamp", Clips.Stamp);
        node.SetActive(false);
        return area.Body();
    }
}

public static partial class Clips
{
    /// <summary>A tire rolls while something loads.</summary>
    public static readonly TrackClip Spin = new TrackClip(1.2f, loops: true).Turn("body", Ease.Linear, (0, Roll(0)), (1.2f, Roll(-360)));

    /// <summary>A row of a ranking is lifted over the others, and put back.</summary>
    public static readonly TrackClip GoFront = new TrackClip(0.15f)
        .Scale("body", Ease.Smooth, (0, Size(1)), (0.15f, Size(1.08f)))
        .Position("body", Ease.Step, (0, new Vector3(0, 0, -0.5f)));

    public static readonly TrackClip GoBack = new TrackClip(0.15f)
        .Scale("body", Ease.Smooth, (0, Size(1.08f)), (0.15f, Size(1)))
        .Position("body", Ease.Step, (0, new Vector3(0, 0, -0.5f)), (0.15f, Vector3.Zero));
}
