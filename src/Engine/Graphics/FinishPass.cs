/*
 * Draws a chain of full-screen passes that ends in the output. Run first shrinks the scene to a
 * third, which streaks, bloom and blur all start from, and skips that when none of them is on.
 * Their results are handed as textures to one material, whole, and SetValues gives it everything
 * else before the last pass draws it. Materials are reused with new values from pass to pass, so
 * each draw has to take its values before the next pass sets them.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>Turns the finished picture of the world into what the player sees: a few small helper pictures, then one pass over the whole.</summary>
internal sealed class FinishPass(ScreenPass screen)
{
    private static readonly ValueName step = "_Step", size = "_Size", threshold = "_Threshold";

    private readonly Material shrink = new("Shrink"), bright = new("Shrink"), spread = new("Spread"), speed = new("Speed"), whole = new("Finish");
    /// <summary>
    /// Places are fixed by use: 0 is the small scene, 1 and 6 serve the streaks, 2 and 3 the bloom,
    /// 4 and 5 the blur. A new effect needs numbers of its own, or it would draw over a picture
    /// that is still to be read.
    /// </summary>
    private readonly List<RenderTarget> targets = [];

    public void Run(Finish finish, RenderTarget scene, uint output, int width, int height)
    {
        bool blurs = finish.Blur > 0, streaks = finish.SpeedBlur > 0, blooms = finish.Bloom > 0;
        // A scene of 1920 x 1080 gives 640 x 360 here, and 320 x 180 for the bloom. The lower
        // limit of 1 keeps a tiny scene from asking for an empty picture.
        int smallWidth = Math.Max(1, scene.Width / 3), smallHeight = Math.Max(1, scene.Height / 3);
        if (blurs || streaks || blooms)
        {
            var small = Target(0, smallWidth, smallHeight);
            Pass(shrink, scene.Color, small, new Vector2(0.5f / smallWidth, 0.5f / smallHeight));
            if (streaks)
            {
                // The second pass reads the result of the first with a fifth of its step, 0.0072,
                // and so fills in between the wide steps.
                const float Step = 0.036f;
                RenderTarget coarse = Target(1, smallWidth, smallHeight), fine = Target(6, smallWidth, smallHeight);
                speed.Set("_Center", new Vector4(finish.SpeedBlurCenter, Step, 0));
                Pass(speed, small.Color, coarse, default);
                speed.Set("_Center", new Vector4(finish.SpeedBlurCenter, Step / 5, 0));
                Pass(speed, coarse.Color, fine, default);
                whole.Set("_Streaks", fine.Color);
            }
            if (blooms)
            {
                bright.Switch("BRIGHT", true);
                bright.Set(threshold, finish.BloomThreshold);
                whole.Set("_Glow", Soften(bright, small, 2, smallWidth / 2, smallHeight / 2));
            }
            if (blurs) whole.Set("_Soft", Soften(shrink, small, 4, smallWidth, smallHeight));
        }
        SetValues(finish, scene, width / (float)height);
        // Has to come after the helper passes, as each of them directs drawing to its own target.
        Renderer.Into(output, width, height);
        screen.Draw(whole);
    }

    private Texture Soften(Material first, RenderTarget from, int index, int width, int height)
    {
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        // Two pictures take turns, because a pass can't read the one it draws into: a is spread
        // sideways into b, then b upwards into a. The result is therefore in a, and stays there
        // until the same index is drawn into again.
        RenderTarget a = Target(index, width, height), b = Target(index + 1, width, height);
        Pass(first, from.Color, a, new Vector2(0.5f / width, 0.5f / height));
        Pass(spread, a.Color, b, new Vector2(1f / width, 0));
        Pass(spread, b.Color, a, new Vector2(0, 1f / height));
        return a.Color;
    }

    private void Pass(Material material, Texture from, RenderTarget to, Vector2 move)
    {
        material.MainTexture = from;
        material.Set(step, new Vector4(move, 0, 0));
        Renderer.Into(to.Id, to.Width, to.Height);
        screen.Draw(material);
    }

    private void SetValues(Finish finish, RenderTarget scene, float aspect)
    {
        whole.MainTexture = scene.Color;
        whole.Set(size, new Vector4(scene.Width, scene.Height, 0, 0));
        whole.Switch("EDGES", finish.SmoothEdges);
        whole.Switch("BLUR", finish.Blur > 0);
        whole.Set("_Blur", finish.Blur);
        whole.Switch("SPEED", finish.SpeedBlur > 0);
        whole.Set("_Speed", new Vector4(finish.SpeedBlurCenter, finish.SpeedBlur, aspect));
        whole.Switch("BLOOM", finish.Bloom > 0);
        whole.Set("_Bloom", new Vector4(finish.Bloom, finish.BloomScreens ? 1 : 0.6f, 0, 0));
        // One keyword covers both grading and vignette, so either of them turns it on, and the
        // other then takes part with strength 0.
        whole.Switch("GRADE", finish.Grade > 0 || finish.Vignette > 0);
        whole.Set("_Grade", new Vector4(finish.Grade, finish.Vignette, 0, 0));
        // A table counts only if it is there and has a share above 0. The textures and shares
        // below are set in any case; the keywords tell which to use.
        whole.Switch("TABLE", finish.Table != null && finish.TableShare > 0);
        whole.Switch("NEXT_TABLE", finish.NextTable != null && finish.NextTableShare > 0);
        whole.Switch("STATE_TABLE", finish.StateTable != null && finish.StateTableShare > 0);
        whole.Set("_Table", finish.Table);
        whole.Set("_NextTable", finish.NextTable);
        whole.Set("_StateTable", finish.StateTable);
        whole.Set("_TableShares", new Vector4(finish.TableShare, finish.NextTableShare, finish.StateTableShare, 0));
        whole.Switch("OVERLAY", finish.Overlay != null && finish.OverlayStrength > 0);
        whole.Set("_Overlay", finish.Overlay);
        whole.Switch("FRAME", finish.Frame != null);
        whole.Set("_Frame", finish.Frame);
        whole.Set("_OverlayStrength", new Vector4(finish.OverlayStrength, finish.OverlayOpacity, 0, 0));
    }

    /// <summary>A helper picture that is kept from frame to frame, and made anew when its size changes.</summary>
    private RenderTarget Target(int index, int width, int height)
    {
        while (targets.Count <= index) targets.Add(new RenderTarget(width, height, withDepth: false));
        // The loop above also makes the pictures before this index, in this size. One that is
        // later wanted in another size is replaced here, so callers should ask again each frame
        // and not keep the result.
        var target = targets[index];
        if (target.Width == width && target.Height == height) return target;
        target.Delete();
        return targets[index] = new RenderTarget(width, height, withDepth: false);
    }
}
