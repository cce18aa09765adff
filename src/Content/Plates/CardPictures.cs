/*
 * Bakes two groups of textures: the cards of leagues and chapters, and icons of the reward boxes.
 * Plan registers each group with a callback, and nothing is painted until that callback gets an
 * output. Cards and chapters go through Write, which lends a canvas to a paint delegate and then
 * hands over the pixels. League cards add a crowd of silhouettes to their scenery, while chapters
 * show the scenery alone.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Content;

/// <summary>
/// The pictures on the cards of leagues, and behind the chapters: scenery with silhouettes in front of it.
/// </summary>
internal static class CardPictures
{
    private const int Width = 512, Height = 384, Cell = 256;

    /// <summary>
    /// The order decides the file names: the first league becomes card 01, and the first entry of
    /// chapters becomes chapters/1.
    /// </summary>
    private static readonly Scenery[] leagues = [Scenery.Hills, Scenery.Graves, Scenery.Market];
    private static readonly Scenery[] chapters = [Scenery.Desert, Scenery.Works, Scenery.Harbor, Scenery.Forest];

    private static readonly (string Grade, VQSpriteData.eVQSprite Icon)[] boxes =
    [
        ("basic", mysterybox_basic_large), ("bronze", mysterybox_bronze_large), ("silver", mysterybox_silver_large),
        ("gold", mysterybox_gold_large)
    ];

    public static void Plan(AssetPlan plan)
    {
        string[] sources =
        [
            "Content/Plates/CardPictures.cs", "Content/Plates/Silhouettes.cs", "Content/Plates/SceneryPainter.cs",
            "Engine/Interface/Relief"
        ];
        plan.Add("cards", sources, MakeCards);
        plan.Add("boxes", ["Content/Plates/CardPictures.cs", "Content/Icons", "Engine/Interface/Relief"], output =>
        {
            foreach (var (grade, icon) in boxes)
            {
                using var bitmap = IconList.Get(icon).Paint(Cell, Cell);
                output.Texture("boxes/" + grade, Cell, Cell, PixelFormat.Rgba8, bitmap.GetPixelSpan());
            }
        });
    }

    private static void MakeCards(AssetOutput output)
    {
        // The number 20 + i seeds the crowd and also goes to the scenery plate, so each league has
        // its own picture. The second card gets a crowd of 22, the others 3.
        for (int i = 0; i < leagues.Length; i++)
            Card($"EnduranceCardBackgrounds/Endurance_card_background_0{i + 1}", leagues[i], 20 + i, i == 1 ? 22 : 3);
        // The delegate captures the loop variable itself, which works because Write calls it
        // before the loop goes on.
        for (int i = 0; i < chapters.Length; i++)
            Write(output, $"chapters/{i + 1}", 1024, 576, canvas =>
                SceneryPainter.Paint(new SceneryPlate(1024, 576, chapters[i], 40), canvas));

        void Card(string name, Scenery scenery, int number, int zombies) =>
            Write(output, name, Width, Height, canvas =>
            {
                SceneryPainter.Paint(new SceneryPlate(Width, Height, scenery, number), canvas);
                Crowd(canvas, new Rng(number), zombies);
            });
    }

    /// <summary>From far to near; the nearest stands in the middle of the road.</summary>
    private static void Crowd(SKCanvas canvas, Rng random, int count)
    {
        const float Horizon = Height * 0.64f;
        for (int i = 1; i <= count; i++)
        {
            // The power bunches the zombies far away. With three, near runs from about 0.23 to
            // 0.74. Odd ones stand right of the middle and even ones left.
            float near = MathF.Pow(i / (float)count, 1.6f) * 0.62f + 0.12f,
                aside = i == count ? 0 : (i % 2 * 2 - 1) * random.Range(0.25f, 1f);
            var zombie = Silhouettes.Zombie(random).Scale(near * Height * 0.62f / 100, 0, 0)
                .Move(Width / 2f + aside * near * Width * 0.55f, Horizon + (Height - Horizon) * near);
            // The nearest has a near of 0.74, which gives 253; a value above 0.75 would overflow
            // the byte.
            Lit(canvas, zombie, (byte)(150 + 140 * near));
        }
    }

    /// <summary>A dark silhouette with a rim of backlight.</summary>
    private static void Lit(SKCanvas canvas, Outline shape, byte opacity)
    {
        // The rim goes first, so that the body covers all of it but the outer edge.
        Fill(canvas, shape.Grow(1), new SKColor(0xFF, 0xE0, 0xB0, (byte)(opacity / 2)));
        Fill(canvas, shape, new SKColor(0x0C, 0x0A, 0x0E, opacity));
    }

    private static void Fill(SKCanvas canvas, Outline shape, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(shape.Path, paint);
    }

    private static void Write(AssetOutput output, string name, int width, int height, Action<SKCanvas> paint)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Black);
            paint(canvas);
        }
        // The canvas is closed by now, but the bitmap must still be alive, because the span points
        // into its memory.
        output.Texture(name, width, height, PixelFormat.Rgba8, bitmap.GetPixelSpan());
    }
}
