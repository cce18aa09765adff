/*
 * Renders a card background for each entry of RewardLook.All and hands it to the asset plan as a
 * texture. Plan registers the work under a name and its source files; the drawing runs when the
 * callback gets its output. Paint then stacks three radial fades around the picture's centre: a
 * glow, a wheel of rays and a white core.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The background of an item's card: a glow in the colour of its kind, with rays from behind the item.</summary>
internal static class RewardBackgrounds
{
    private const int Width = 192, Height = 256, Rays = 14;

    public static void Plan(AssetPlan plan) =>
        plan.Add("reward cards", ["Content/Plates/RewardBackgrounds.cs", "Game/Ui/Shop/Rewards/RewardLook.cs"], output =>
        {
            foreach (var look in RewardLook.All)
            {
                using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
                using (var canvas = new SKCanvas(bitmap)) Paint(canvas, (SKColor)new SKColorF(look.Color.R, look.Color.G, look.Color.B));
                output.Texture(look.BackgroundName, Width, Height, PixelFormat.Rgba8, bitmap.GetPixelSpan());
            }
        });

    /// <summary>All of it has faded before the corners, which the card's frame cuts off.</summary>
    private static void Paint(SKCanvas canvas, SKColor color)
    {
        // 158.72, just short of the 160 units from centre to corner.
        const float reach = Height * 0.62f;
        canvas.Clear();
        canvas.Translate(Width / 2f, Height / 2f);
        using var glow = Fading(color, reach, 150);
        canvas.DrawPaint(glow);
        using var light = Fading(color, reach, 255);
        var wheel = new SKRect(-reach, -reach, reach, reach);
        // A ray sweeps 12.9 degrees of a 25.7 degree step, so rays and gaps are equally wide.
        for (int i = 0; i < Rays; i++) canvas.DrawArc(wheel, i * 360f / Rays, 180f / Rays, useCenter: true, light);
        using var core = Fading(SKColors.White, reach * 0.55f, 130);
        canvas.DrawPaint(core);
    }

    /// <summary>
    /// The three colours are spread evenly: opacity 150 at the centre, 60 at half the radius, 0 at
    /// the full radius.
    /// </summary>
    private static SKPaint Fading(SKColor color, float radius, byte opacity) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateRadialGradient(SKPoint.Empty, radius,
            [color.WithAlpha(opacity), color.WithAlpha((byte)(opacity * 0.4f)), color.WithAlpha(0)], SKShaderTileMode.Clamp),
    };
}
