using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Scrolls its node's main texture for ever.</summary>
public sealed class TextureOffsetAnimation : Component, IStep
{
    public float xSpeed, ySpeed;

    public void Step() => Node.Get<Drawable>()?.OwnMaterial.Scroll(ShProperties._MainTex, xSpeed, ySpeed);
}

/// <summary>Moves its node's main texture by a fixed offset at fixed intervals.</summary>
public sealed class TextureSpriteSheetAnimation : Component, IStep
{
    public float xOffset, yOffset, timeStep;

    private float elapsedTime;

    public void Step()
    {
        if (elapsedTime >= timeStep && Node.Get<Drawable>()?.OwnMaterial is { } material)
        {
            var moved = material.TextureOffset + new Vector2(xOffset, yOffset);
            material.TextureOffset = new Vector2(Wrap(moved.X), Wrap(moved.Y));
            elapsedTime = 0;
        }
        elapsedTime += Clock.Delta;
    }

    private static float Wrap(float offset) => offset > 1 ? offset - 1 : offset;
}

/// <summary>Plays a range of tiles of a sprite sheet in a loop. A long frame never skips a tile.</summary>
public sealed class TextureAnimation : Component, IStep
{
    public int tileCountX = 4, tileCountY = 4, startTile, endTile = 15;
    public float fps = 25;

    private int currentTile;
    private float tileTime;

    protected override void OnEnabled()
    {
        (currentTile, tileTime) = (startTile, 0);
        Show();
    }

    public void Step()
    {
        float frame_length = 1 / fps;
        tileTime += Clock.Delta;
        if (tileTime <= frame_length) return;
        tileTime -= frame_length;
        currentTile = currentTile < endTile ? currentTile + 1 : startTile;
        Show();
    }

    private void Show() => Node.Get<Drawable>()?.OwnMaterial.ShowCell(ShProperties._MainTex, currentTile, tileCountX, tileCountY);
}

/// <summary>A marker component; it has no behaviour.</summary>
public sealed class TextureRandomOffset : Component;
