using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Shows a <see cref="Game.Still"/>, cropped to its own shape. The picture is fetched when it first comes on screen, so a long list pays
/// only for the cards that are looked at.
/// </summary>
public sealed class StillPicture : Quad, ILateStep
{
    private (Still? Still, Vector2 Size, float Scale) shown;

    /// <summary>Null shows nothing.</summary>
    public Still? Still { get; set; }

    public void LateStep()
    {
        var wanted = (Still, Size, InterfaceSpace.PixelsPerUnit);
        if (wanted == shown || Renderer.IsResting) return;
        if (MathF.Abs(Node.Position.X) - Size.X > InterfaceSpace.Width / 2f || MathF.Abs(Node.Position.Y) - Size.Y > InterfaceSpace.Height)
            return;
        shown = wanted;
        Image = Still != null && Stills.Get(Still, Size) is { } picture ? Crop(picture) : null;
    }

    protected override void Draw(DrawList list)
    {
        if (Image != null) base.Draw(list);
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
