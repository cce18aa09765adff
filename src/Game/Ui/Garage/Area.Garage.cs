using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

// Layout helpers of the garage and the armory.
public sealed partial class Area
{
    private static Material? softDot;

    /// <summary>A button with a caption over an icon and a figure, whose label is returned.</summary>
    public Label CaptionedButton(out Button button, string key, PlateColor color, VQSpriteData.eVQSprite icon,
        [CallerArgumentExpression(nameof(button))] string name = "")
    {
        var face = ButtonRoom(out button, color, name);
        face.CutTop(face.Height * 0.44f, 2).Text(key, TextRole.SmallValue);
        return face.Well(6, 2).IconText(icon, "", TextRole.Value);
    }

    /// <summary>A push button whose face the caller fills.</summary>
    public Area ButtonRoom(out Button button, PlateColor color, [CallerArgumentExpression(nameof(button))] string name = "")
    {
        button = Button(NameOf(name), color, out var face);
        return face;
    }

    /// <summary>A rectangle of this size around an object that the layout has made already, to put more on it.</summary>
    public Area Within(Node node) => new(run, node, -Width / 2, -Height / 2, Width / 2, Height / 2);

    /// <summary>An arrow from an old value to a new one: the back buttons' icon, turned round.</summary>
    public void ArrowRight() => Icon(VQSpriteData.eVQSprite.arrow).Node.LocalEuler = new(0, 0, 180);

    /// <summary>A soft pool of light, against which dark steel can be seen.</summary>
    public void Backlight(float strength)
    {
        var light = Color(Engine.Color.White.WithAlpha(strength), "backlight");
        (light.Material, light.Adds) = (softDot ??= Sprite.Masked(Texture.Dot, Texture.Dot), true);
    }

    public Area Behind(string name, float by) => OwnAt(name, by);

    /// <summary>Room for the cut-out picture of a vehicle, weapon or part, as large as the area allows.</summary>
    public Quad CutOut(out Quad picture, [CallerArgumentExpression(nameof(picture))] string name = "")
    {
        const float Aspect = 1.5f;
        picture = Take<Quad>(Place(NameOf(name)));
        float width = Math.Min(Width, Height * Aspect);
        picture.Size = new(width, width / Aspect);
        return picture;
    }
}

internal static class CutOuts
{
    /// <summary>A missing picture shows nothing.</summary>
    public static void Show(this Quad quad, Sprite? picture) => quad.Material = picture?.GetMaterial();
}
