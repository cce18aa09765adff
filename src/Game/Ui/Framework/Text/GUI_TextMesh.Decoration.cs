using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Outline, shadow, gradient and texture of one label that no style of TextStyles suits.
// Each new text applies them on top of the label's own style.
public sealed partial class GUI_TextMesh
{
    private const float SHADOW_DIST = 0.04f;

    public bool needOutline;
    public Color outlineColor = Color.Black;

    /// <summary>How far the outline reaches beyond the letters, in units.</summary>
    public float outlineWidth = 1;

    public bool needShadow;
    public Color shadowColor = Color.Black;
    public Vector2 shadowDirection = new(1, -2);

    public bool useGradient, useCenterGradientColor;
    public Color gradientTopColor = Color.White, gradientCenterColor = Color.White, gradientBottomColor = Color.White;

    /// <summary>Fills the letters with <see cref="texture"/>, unless they have a gradient.</summary>
    public bool useTexture;

    public Picture? texture;

    /// <summary>How often the texture is repeated in a square as high as the letters.</summary>
    public Vector2 textureTiling = Vector2.One;

    private Label? shadowTM;

    /// <summary>The label's own style, and the decorated one made from it.</summary>
    private TextStyle? own, decorated;

    /// <summary>The text as it is broken into lines, without its colour tags.</summary>
    public string pureText => Node.Get<Label>() is not { } label ? "" : label.Markup ? Util.RemoveColorString(label.Text) : label.Text;

    /// <summary>The outline is part of the text style, so creating and updating it are the same.</summary>
    public void CreateOutlines() => UpdateOutlines();

    public void UpdateOutlines() => Restyle();

    public void UpdateGradient()
    {
        if (useGradient) useTexture = false;
        Restyle();
    }

    public void UpdateTexture() => Restyle();

    /// <summary>A label "Shadow" that the layout has put below it is taken, and stays where it stands.</summary>
    public void CreateShadow()
    {
        if (!needShadow || !shadowTM.IsGone()) return;
        shadowTM = Node.Child("Shadow")?.Get<Label>()
            ?? new Node("Shadow", Node) { LocalPosition = new Vector3(shadowDirection, SHADOW_DIST) }.Add(new Label { Markup = false });
    }

    private void DestroyShadow()
    {
        shadowTM.OrNull()?.Node.DestroyNow();
        shadowTM = null;
    }

    public void UpdateShadow()
    {
        if (needShadow) CreateShadow();
        else DestroyShadow();
        if (shadowTM == null || Node.Get<Label>() is not { } label) return;
        // White letters of the same shape, which take any colour.
        var style = label.Style;
        shadowTM.Style = new TextStyle(style.Face)
        {
            Narrow = style.Narrow,
            Slant = style.Slant,
            Spacing = style.Spacing,
            Weight = style.Weight
        };
        (shadowTM.Size, shadowTM.EvenDigits) = (label.Size, label.EvenDigits);
        (shadowTM.Align, shadowTM.VerticalAnchor) = (label.Align, label.VerticalAnchor);
        shadowTM.Color = shadowColor.WithAlpha(shadowColor.A * label.Color.A);
        shadowTM.Text = pureText;
    }

    private void Decorate()
    {
        UpdateGradient();
        UpdateShadow();
    }

    private void Restyle()
    {
        bool isPlain = !needOutline && !useGradient && !useTexture;
        if (isPlain && decorated == null || Node.Get<Label>() is not { } label) return;
        if (own == null || !ReferenceEquals(label.Style, decorated)) own = label.Style;
        var style = own;
        if (needOutline) style = style with { Outline = 0, OutlineUnits = 2 * outlineWidth, Drop = 0, OutlineColor = outlineColor };
        if (useGradient)
            style = style with
            {
                Top = gradientTopColor,
                Center = useCenterGradientColor ? gradientCenterColor : null,
                Bottom = gradientBottomColor,
                Relief = null
            };
        else if (useTexture) style = style with { Wallpaper = texture, WallpaperTiling = textureTiling, Relief = null };
        label.Style = style;
        decorated = isPlain ? null : style;
    }
}
