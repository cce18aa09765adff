/*
 * Checks how VQPostEffect turns quality permits, colour table blends and overlays into the values
 * the camera is drawn with. Each test gets a fresh world with one camera and one effect, calls the
 * effect, runs frames and reads camera.PostEffects. Blends advance with frame time, so the checks
 * in the middle of one accept a range.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class PostEffectTests : IDisposable
{
    private static readonly Texture plain = new(16, 16), blast = new(16, 16);
    private readonly Camera camera;
    private readonly VQPostEffect effect;

    public PostEffectTests()
    {
        FreshState.Reset();
        var node = new Node("Camera");
        camera = node.Add(new Camera());
        effect = node.Add(new VQPostEffect { Enable_Bloom = true });
    }

    public void Dispose() => World.Reset();

    private static void Seconds(float seconds)
    {
        // The slack of 0.01 keeps rounding in the sum from adding a frame: 0.5 seconds are exactly
        // ten frames of 0.05.
        for (float t = 0; t < seconds - 0.01f; t += 0.05f) GameLoop.Frame(0.05f);
    }

    [Theory]
    [InlineData(eQuality.low, false, false, 190)]
    [InlineData(eQuality.medium, true, false, 230)]
    [InlineData(eQuality.high, true, true, 260)]
    [InlineData(eQuality.max, true, true, 1000)]
    public void Each_quality_level_permits_its_effects_and_distance(eQuality quality, bool streaks, bool glow, float far)
    {
        var setting = effect.Node.Add(new QualitySetting_Camera());
        // Start from a lower level, whose settings must not remain.
        setting.SetQuality(eQuality.low);
        setting.SetQuality(quality);
        effect.LateStep();
        Assert.Equal((streaks, glow, far), (camera.PostEffects!.SpeedBlur > 0, camera.PostEffects.Bloom > 0, camera.Far));
    }

    [Fact]
    public void A_table_set_at_once_ends_a_blend_that_still_runs()
    {
        effect.ChangeLUTTexture(plain, 1, 0);
        effect.ChangeLUTTexture(blast, 1, 1);
        Seconds(0.5f);
        Assert.InRange(camera.PostEffects!.NextTableShare, 0.4f, 0.6f);
        // A duration of 0 sets the table at once. The following second outlasts the rest of the
        // old blend, which would show in NextTableShare if it were still running.
        effect.ChangeLUTTexture(plain, 0.8f, 0);
        Seconds(1);
        Assert.Equal((plain, 0.8f, 0), (camera.PostEffects.Table, camera.PostEffects.TableShare, camera.PostEffects.NextTableShare));
    }

    [Fact]
    public void A_table_fades_in_over_a_picture_that_had_none()
    {
        effect.ChangeLUTTexture(null, 1, 0);
        effect.ChangeLUTTexture(blast, 1, 1);
        Seconds(0.5f);
        // With no table to blend from, the new one becomes the main table and its own share rises,
        // instead of going through NextTable.
        Assert.Same(blast, camera.PostEffects!.Table);
        Assert.InRange(camera.PostEffects.TableShare, 0.4f, 0.6f);
    }

    [Fact]
    public void A_new_run_gets_the_scenes_values_back_but_keeps_the_permits()
    {
        (effect.Beast_Blend, effect.Bloom_Intensity, effect.Bloom_BlurIterations, effect.Enable_Bloom) = (1, 3, 4, false);
        (effect.Permit_Blur, effect.RadialBlur_Intensity_Gameplay) = (false, 0.3f);
        // Blends, bloom values and the bloom switch go back to their defaults, while the permit
        // and the gameplay blur, set apart from the scene's values, must stay.
        effect.ResetToDefault();
        Assert.Equal((0, 0.75f, 1, true), (effect.Beast_Blend, effect.Bloom_Intensity, effect.Bloom_BlurIterations, effect.Enable_Bloom));
        Assert.Equal((false, 0.3f), (effect.Permit_Blur, effect.RadialBlur_Intensity_Gameplay));
    }

    [Fact]
    public void An_overlay_fades_in_and_a_hiding_one_starts_from_where_it_stands()
    {
        effect.ShowOverlay(true, true, 1, 0.5f, plain);
        Seconds(0.5f);
        Assert.InRange(camera.PostEffects!.OverlayStrength, 0.4f, 0.6f);
        effect.ShowOverlay(false, true, 1, 0.5f, null);
        Seconds(0.25f);
        // Hiding starts at about 0.5 and falls at the rate of a full second's fade, giving about
        // 0.25 here. Starting from full strength would give 0.75. It reaches 0 after half a
        // second, and the overlay then switches itself off.
        Assert.InRange(camera.PostEffects.OverlayStrength, 0.15f, 0.35f);
        Seconds(0.5f);
        Assert.Equal((false, 0), (effect.Enable_SimpleOverlay, camera.PostEffects.OverlayStrength));
    }
}
