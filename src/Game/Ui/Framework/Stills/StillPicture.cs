using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Shows a <see cref="Game.Still"/>, cropped to its own shape. The picture is fetched when it comes near the window, so a long list pays
/// only for the cards that are looked at. One that has kept the player waiting fades in.
/// </summary>
public sealed class StillPicture : Quad, ILateStep
{
    private const float FadeSeconds = 0.2f;

    /// <summary>How far beyond the window's sides pictures are fetched ahead, in widths of the window.</summary>
    private const float Ahead = 1;

    private (Still? Still, Vector2 Size, float Scale) shown;
    private float opacity = 1;

    /// <summary>Null shows nothing.</summary>
    public Still? Still { get; set; }

    public void LateStep()
    {
        if (Image != null) opacity = MathF.Min(1, opacity + Clock.RealDelta / FadeSeconds);
        var wanted = (Still, Size, InterfaceSpace.PixelsPerUnit);
        if (wanted == shown || Renderer.SkipsDrawing) return;
        float aside = MathF.Abs(Node.Position.X) - Size.X - InterfaceSpace.Width / 2f;
        if (aside > Ahead * InterfaceSpace.Width || MathF.Abs(Node.Position.Y) - Size.Y > InterfaceSpace.Height) return;

        // Counts as shown while it is fetched, so that a picture that throws is not tried again in every frame.
        (var before, shown) = (shown, wanted);
        Material? picture = null;
        if (Still == null || Stills.TryGet(Still, Size, isInView: aside <= 0, out picture))
        {
            Image = picture == null ? null : Crop(picture);
            return;
        }
        // After a change of size the old picture stays until the new one is there.
        shown = before.Still == Still ? before : default;
        if (before.Still != Still) (Image, opacity) = (null, Preload.InBackground ? 0 : 1);
    }

    protected override void Draw(DrawList list)
    {
        if (Image == null) return;
        var color = Color;
        Color = color.WithAlpha(color.A * opacity);
        base.Draw(list);
        Color = color;
    }

    private Image Crop(Material picture)
    {
        float wider = picture.MainTexture!.Width / (float)picture.MainTexture.Height / (Size.X / Size.Y);
        float across = MathF.Max(0, 1 - 1 / wider) / 2, down = MathF.Max(0, 1 - wider) / 2;
        return new Image(picture, Size, across, down, 1 - across, 1 - down);
    }
}

public sealed partial class Area
{
    /// <summary>A photograph of a place that fills the area. Without a description here, code sets one later.</summary>
    public StillPicture Still(Still? still = null, string name = "still")
    {
        var picture = Take<StillPicture>(Place(name));
        picture.Size = new Vector2(Width, Height);
        picture.Still = still ?? picture.Still;
        return picture;
    }
}
