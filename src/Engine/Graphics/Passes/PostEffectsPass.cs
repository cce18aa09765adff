using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// Post-processing: a few small helper passes, then one full-screen pass.
/// In software rendering each texture read in that pass costs a quarter of a millisecond, so the helpers merge all they can;
/// and while driving, <see cref="SoftPass"/> does everything but enlarging.
/// </summary>
internal sealed class PostEffectsPass(ScreenPass screen)
{
    private enum Helper { Small, Streaks, Veil, Glow, GlowAcross, SoftAcross, Table, Lens, Count }

    /// <summary>Of a colour table, which has as many slices as each has rows; merged ones have more.</summary>
    internal const int TableSide = 16, MergedSlices = 128;

    /// <summary>How far apart the reads of a streak are, as a share of the way to its origin.</summary>
    internal const float StreakStep = 0.036f;

    private static readonly ValueName step = "_Step", size = "_Size", part = "_Part", threshold = "_Threshold";

    private readonly Material shrink = new("Shrink"), bright = new("Shrink"), spread = new("Spread");
    private readonly Material speed = new("Speed"), veil = new("Speed"), tables = new("Tables"), lens = new("Lens");

    /// <summary>The full-screen pass, with all effects; and without any, for a picture from <see cref="SoftPass"/>.</summary>
    private readonly Material whole = new("PostEffects"), plain = new("PostEffects");
    private readonly RenderTarget?[] helpers = new RenderTarget?[(int)Helper.Count];
    private readonly SoftPass soft = new();

    /// <summary>The one that drew the last picture.</summary>
    private Material? last;
    private int tablesVersion = -1, lensVersion = -1;

    public void Run(PostEffects post, RenderTarget scene, uint output, int width, int height)
    {
        bool isFinished = TakesPart(post, output, scene.Width, scene.Height);
        last = isFinished ? plain : whole;
        bool isEnlarged = scene.Width != width || scene.Height != height;
        last.Switch("ENLARGED", isEnlarged);
        if (isEnlarged) last.Set(part, PartOf(scene));
        if (isFinished) plain.MainTexture = soft.Run(post, post.SmoothEdges, scene);
        // The shader can't smooth and enlarge at once.
        else Prepare(post, post.SmoothEdges && !isEnlarged, scene, width / (float)height);
        Repeat(output, width, height);
    }

    /// <summary>
    /// Whether <see cref="SoftPass"/> does the work. Only then may the scene fill a part of its texture: the shaders read all of it.
    /// Photographs have many sizes, and each new one would need new buffers.
    /// </summary>
    public static bool TakesPart(PostEffects post, uint output, int width, int height) =>
        output == 0 && Device.IsSoftware && SoftPostEffects.Knows(post, width, height);

    private static Vector4 PartOf(RenderTarget scene)
    {
        float width = scene.Color.Width, height = scene.Color.Height;
        return new Vector4(scene.Width / width, scene.Height / height, (scene.Width - 0.5f) / width, (scene.Height - 0.5f) / height);
    }

    /// <summary>Shows the last picture of the world once more.</summary>
    public void Repeat(uint output, int width, int height)
    {
        Renderer.Into(output, width, height);
        screen.Draw(last!);
    }

    private void Prepare(PostEffects post, bool smooths, RenderTarget scene, float aspect)
    {
        // These two come first because they don't read the scene, so the driver need not wait for it.
        whole.Switch("TABLE", MergeTables(post));
        whole.Switch("LENS", MergeLens(post));
        bool veils = post.Blur > 0 || post.SpeedBlur > 0, blooms = post.Bloom > 0;
        int smallWidth = Math.Max(1, scene.Width / 3), smallHeight = Math.Max(1, scene.Height / 3);
        // Bloom needs a filtered downscale to keep small lights; streaks and blur smear enough to do without.
        var small = blooms ? Shrink(shrink, scene.Color, Target(Helper.Small, smallWidth, smallHeight)).Color : scene.Color;
        if (veils) whole.Set("_Veil", Veil(post, small, VeilTarget(post, scene), aspect));
        else if (blooms)
        {
            var (glowWidth, glowHeight) = GlowSize(small);
            var across = Target(Helper.GlowAcross, glowWidth, glowHeight);
            Renderer.Into(across.Id, glowWidth, glowHeight);
            DrawGlow(post, small, glowWidth, glowHeight);
            whole.Set("_Bloom_Tex",
                Pass(spread, across.Color, Target(Helper.Glow, glowWidth, glowHeight), new Vector2(0, GlowReach(post) / glowHeight)));
        }
        whole.Switch("VEIL", veils);
        whole.Switch("EDGES", smooths);
        SetValues(post, scene, addsGlow: blooms && !veils);
    }

    /// <summary>Draws once with and without each effect that is toggled during a run, so that the driver compiles every variant.</summary>
    public void Rehearse(PostEffects post, RenderTarget scene, int width, int height)
    {
        // The driver recompiles for each kind of texture, even for power-of-two sizes, so these dummies match the real ones.
        var table = new Texture(TableSide * TableSide, TableSide) { Mipmaps = false };
        var overlay = post.Overlay ?? new Texture(3, 3) { Repeat = false };
        // Whether the world is enlarged changes when the window fills the screen, and for the small picture that a popup takes of the run.
        var (otherWidth, otherHeight) = scene.Height < height ? (scene.Width, scene.Height) : (2 * width, 2 * height);
        for (int effects = 0; effects < 8; effects++)
        {
            var trial = post with
            {
                Blur = effects == 1 ? 1 : 0,
                SpeedBlur = effects & 1,
                Table = table,
                TableShare = effects >> 1 & 1,
                NextTable = table,
                NextTableShare = effects & 1,
                StateTable = table,
                StateTableShare = effects >= 6 ? 1 : 0,
                Overlay = overlay,
                OverlayStrength = effects >> 2,
            };
            Run(trial, scene, 0, width, height);
            if (trial.Blur <= 0 && TakesPart(trial, 0, width, height))
            {
                // As when the world gets fewer lines.
                scene.Use(scene.Width - 2, scene.Height - 2);
                Run(trial, scene, 0, width, height);
                scene.Use(scene.Width + 2, scene.Height + 2);
            }
            else if (Quality.Level.InnerHeight > 0) Run(trial, scene, 0, otherWidth, otherHeight);
        }
        Run(post with { Blur = 1, SpeedBlur = 0, TableShare = 0, StateTable = table, StateTableShare = 1 }, scene, 0, width, height);
    }

    private RenderTarget VeilTarget(PostEffects post, RenderTarget scene)
    {
        float shrunk = post.Blur <= 0 ? post.SpeedBlurShrink
            : post.SpeedBlur <= 0 ? post.BlurShrink
            : MathF.Min(post.BlurShrink, post.SpeedBlurShrink);
        return Target(Helper.Veil, Math.Max(1, (int)(scene.Width / shrunk)), Math.Max(1, (int)(scene.Height / shrunk)));
    }

    /// <summary>
    /// Everything blurred in one picture. Each change of the picture that is drawn into makes a software driver wait for all its threads,
    /// so the rough streaks and the glow share one: the glow lies above the streaks.
    /// </summary>
    private Texture Veil(PostEffects post, Texture from, RenderTarget to, float aspect)
    {
        const float BlurStep = 1.15f;
        bool blooms = post.Bloom > 0, isRough = post.SpeedBlur > 0 && post.SmoothsStreaks;
        var streaks = from;
        var streaksPart = Vector2.One;
        if (blooms || isRough)
        {
            var (glowWidth, glowHeight) = blooms ? GlowSize(from) : default;
            var shared = Target(Helper.Streaks, Math.Max(to.Width, glowWidth), to.Height + glowHeight);
            var size = new Vector2(shared.Width, shared.Height);
            Renderer.Into(shared.Id, to.Width, to.Height);
            if (isRough)
            {
                speed.Switch("VQ_RADIAL_BLUR", true);
                speed.Set("_Center", new Vector4(post.SpeedBlurCenter, StreakStep, 0));
                speed.Set("_Part", Vector4.One);
                speed.MainTexture = from;
                screen.Draw(speed);
                (streaks, streaksPart) = (shared.Color, new Vector2(to.Width, to.Height) / size);
            }
            if (blooms)
            {
                Device.Gl.Viewport(0, to.Height, (uint)glowWidth, (uint)glowHeight);
                DrawGlow(post, from, glowWidth, glowHeight);
                veil.Set("_Bloom_Tex", shared.Color);
                veil.Set("_GlowPart", new Vector4(new Vector2(glowWidth, glowHeight) / size, 0, to.Height / size.Y));
                veil.Set("_GlowStep", new Vector4(Vector2.One / size, GlowReach(post), 0));
            }
        }
        if (post.Blur > 0)
            veil.Set("_Blur_Tex", Pass(spread, from, Target(Helper.SoftAcross, to.Width, to.Height), new Vector2(BlurStep / to.Width, 0)));
        veil.Switch("VEIL", true);
        veil.Switch("VQ_BLUR", post.Blur > 0);
        veil.Switch("VQ_RADIAL_BLUR", post.SpeedBlur > 0);
        veil.Switch("GLOW", blooms);
        veil.Set("_Glow", new Vector4(post.Bloom, post.BloomScreens ? 1 : 0.6f, 0, 0));
        veil.Switch("MASK", post.SpeedBlurMask != null);
        veil.Set("_RadialBlur_Mask", post.SpeedBlurMask);
        veil.Set("_Center", new Vector4(post.SpeedBlurCenter, post.SmoothsStreaks ? StreakStep / 5 : StreakStep, post.SpeedBlurExposure));
        veil.Set("_Part", new Vector4(streaksPart, 0, 0));
        veil.Set("_Veil", new Vector4(post.SpeedBlur, post.Blur, aspect, BlurStep / to.Height));
        return Pass(veil, streaks, to, default);
    }

    private static (int Width, int Height) GlowSize(Texture small) => (Math.Max(1, small.Width / 2), Math.Max(1, small.Height / 2));

    /// <summary>How far the glow spreads, in texels.</summary>
    internal static float GlowReach(PostEffects post) => post.BloomRounds > 0 ? post.BloomSpread + 2 * (post.BloomRounds - 1) : 0;

    /// <summary>Draws the glow, blurred horizontally; the shader that reads it blurs it vertically.</summary>
    private void DrawGlow(PostEffects post, Texture small, int width, int height)
    {
        bright.Switch("BRIGHT", true);
        bright.Set(threshold, post.BloomThreshold);
        bright.Set(step, new Vector4(GlowReach(post) / width, 0.5f / height, 0, 0));
        bright.MainTexture = small;
        screen.Draw(bright);
    }

    /// <summary>Merges the colour tables; false if none of them has any weight.</summary>
    private bool MergeTables(PostEffects post)
    {
        bool corrects = post is { Table: not null, TableShare: > 0 }, hasState = post is { StateTable: not null, StateTableShare: > 0 };
        if (!corrects && !hasState) return false;
        tables.Switch("VQ_COLOR_CORRECTION", corrects);
        tables.Set("_ColorCorrection_LUT", post.Table);
        tables.Set("_ColorCorrection_Contribution", post.TableShare);
        tables.Switch("VQ_COLOR_CORRECTION_BLEND", corrects && post is { NextTable: not null, NextTableShare: > 0 });
        tables.Set("_ColorCorrection_LUT_Blend", post.NextTable);
        tables.Set("_ColorCorrection_Blend_Factor", post.NextTableShare);
        tables.Switch("VQ_COLOR", hasState);
        tables.Set("_Beast_LUT", post.StateTable);
        tables.Set("_Beast_Blend", post.StateTableShare);
        whole.Set("_Table", Merge(tables, ref tablesVersion, Target(Helper.Table, TableSide * MergedSlices, TableSide)));
        return true;
    }

    /// <summary>Merges overlay and frame; false if neither is visible.</summary>
    private bool MergeLens(PostEffects post)
    {
        var overlay = post.OverlayStrength > 0 ? post.Overlay : null;
        if ((overlay ?? post.Frame) is not { } first) return false;
        var second = post.Frame ?? first;
        lens.Switch("VQ_SIMPLE_OVERLAY", overlay != null);
        lens.Set("_SimpleOverlay_Tex", overlay);
        lens.Set("_SimpleOverlay_Intensity", post.OverlayStrength);
        lens.Set("_SimpleOverlay_Opacity", post.OverlayOpacity);
        lens.Switch("VQ_SCREEN_OVERLAY", post.Frame != null);
        lens.Set("_ScreenOverlay_Tex", post.Frame);
        whole.Set("_Lens",
            Merge(lens, ref lensVersion, Target(Helper.Lens, Math.Max(first.Width, second.Width), Math.Max(first.Height, second.Height))));
        return true;
    }

    /// <summary>Redraws a helper texture only when its material has changed.</summary>
    private Texture Merge(Material material, ref int drawnVersion, RenderTarget to)
    {
        if (material.Version == drawnVersion) return to.Color;
        drawnVersion = material.Version;
        Renderer.Into(to.Id, to.Width, to.Height);
        screen.Draw(material);
        return to.Color;
    }

    private RenderTarget Shrink(Material material, Texture from, RenderTarget to)
    {
        Pass(material, from, to, new Vector2(0.5f / to.Width, 0.5f / to.Height));
        return to;
    }

    private Texture Pass(Material material, Texture from, RenderTarget to, Vector2 move)
    {
        material.MainTexture = from;
        material.Set(step, new Vector4(move, 0, 0));
        Renderer.Into(to.Id, to.Width, to.Height);
        screen.Draw(material);
        return to.Color;
    }

    private void SetValues(PostEffects post, RenderTarget scene, bool addsGlow)
    {
        whole.MainTexture = scene.Color;
        whole.Set(size, new Vector4(scene.Width, scene.Height, 0, 0));
        whole.Switch("VQ_BLOOM_SCREEN", addsGlow && post.BloomScreens);
        whole.Switch("VQ_BLOOM_ADDITIVE", addsGlow && !post.BloomScreens);
        whole.Set("_Bloom_Parameter", new Vector4(post.BloomSpread / 2, 0, post.BloomThreshold, post.Bloom));
        whole.Switch("GRADE", post.Grade > 0 || post.Vignette > 0);
        whole.Set("_Grade", new Vector4(post.Grade, post.Vignette, 0, 0));
    }

    /// <summary>A helper render target, kept between frames and recreated when its size changes.</summary>
    private RenderTarget Target(Helper which, int width, int height)
    {
        ref var target = ref helpers[(int)which];
        if (target != null && target.Width == width && target.Height == height) return target;
        target?.Delete();
        return target = new RenderTarget(width, height, withDepth: false);
    }
}
