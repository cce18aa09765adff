using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Shows one small picture of the interface on a quad that is one unit wide and high, so that the object's scale is its size.
/// Screens either call <see cref="Set"/>, or write <see cref="offset"/> and <see cref="tiling"/> and call <see cref="Init"/>.
/// </summary>
public sealed class VQSprite : Component
{
    /// <summary>One frame of an animation: the picture and its position.</summary>
    public sealed record VQFrame
    {
        public Vector3 localPosition, localRotation;
        public Vector3 localScale = Vector3.One;
        public VQSpriteData.eVQSprite sprite;
        public Vector2 tiling = Vector2.One, offset;
        public Color color = Color.White;
    }

    public bool bUseSpriteData;
    public VQSpriteData.eVQSprite spriteData;
    public Vector2 tiling = new(0.125f);

    /// <summary>Lower left corner of the part that is shown, v upwards.</summary>
    public Vector2 offset;

    public Color color = Color.White;
    public VQSpriteData.eVQSpriteRenderMode renderMode;
    public float animFPS = 30;
    public bool autoPlayAnim;
    public List<VQFrame> frames = [];

    private int currentAnimIndex;
    private bool isPlayingAnim;

    public VQSprite() { }

    public VQSprite(VQSpriteData.eVQSprite id) => (bUseSpriteData, spriteData) = (true, id);

    protected override void OnCreated() => Init();

    protected override void OnFirstFrame()
    {
        if (autoPlayAnim) PlayAnim();
    }

    public void Set(VQSpriteData.eVQSprite id)
    {
        bUseSpriteData = true;
        spriteData = id;
        Init();
    }

    /// <summary>Shows what the fields say. An id without a picture leaves everything as it was.</summary>
    public void Init()
    {
        if (!IsAlive) return;
        var quad = Node.Get<Quad>();
        if (bUseSpriteData)
        {
            if (VQSpriteData.GetData(spriteData) is not { } data) return;
            (tiling, offset) = (data.tiling, data.Offset);
        }
        quad ??= Node.Add(new Quad());
        // Cells that showed a picture of their own become sprites again.
        quad.Image = null;
        UpdateMaterial();
        quad.Part = new Vector4(offset.X, 1 - offset.Y - tiling.Y, offset.X + tiling.X, 1 - offset.Y);
        quad.Color = color;
    }

    /// <summary>Applies the material of the sprite's atlas, and its blend mode.</summary>
    public void UpdateMaterial()
    {
        if (Node.Get<Quad>() is not { } quad) return;
        if (spriteData != 0) quad.Material = AtlasMaterials.Of(spriteData);
        quad.Adds = renderMode == VQSpriteData.eVQSpriteRenderMode.Additive;
    }

    public void SetFrame(int frameIndex)
    {
        var frame = frames[frameIndex];
        if (!bUseSpriteData) (offset, tiling) = (frame.offset, frame.tiling);
        Node.LocalPosition = frame.localPosition;
        Node.LocalEuler = frame.localRotation;
        Node.LocalScale = frame.localScale;
        (spriteData, color) = (frame.sprite, frame.color);
        Init();
    }

    /// <summary>
    /// Runs through the frames until <see cref="StopAnim"/>. It begins with the second one and stands still while the game is paused.
    /// </summary>
    public void PlayAnim()
    {
        if (isPlayingAnim || frames.Count == 0) return;
        isPlayingAnim = true;
        currentAnimIndex = 0;
        Run(Animate());
    }

    public void StopAnim() => isPlayingAnim = false;

    private IEnumerator<Wait> Animate()
    {
        try
        {
            float timeUntilNextFrame = 0;
            while (isPlayingAnim)
            {
                if (timeUntilNextFrame <= 0)
                {
                    currentAnimIndex = (currentAnimIndex + 1) % frames.Count;
                    timeUntilNextFrame = 1 / animFPS;
                    SetFrame(currentAnimIndex);
                }
                yield return Wait.Frame;
                timeUntilNextFrame -= Clock.Delta;
            }
        }
        finally
        {
            // Also when the object is switched off, so that it can play again afterwards.
            isPlayingAnim = false;
        }
    }

    /// <summary>Takes the sprite off its object and leaves the quad, in white, for a picture of its own.</summary>
    public void DestroyAndResetMesh()
    {
        if (Node.Get<Quad>() is { } quad) (quad.Part, quad.Color, quad.Adds) = (new Vector4(0, 0, 1, 1), Color.White, false);
        Remove();
    }
}
