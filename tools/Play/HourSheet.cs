using Sorvik.Engine;
using Sorvik.Game;
using SkiaSharp;

namespace Sorvik.Play;

/// <summary>
/// Lays the card of each stage beside a picture of the run behind it, all on one sheet: do they show the same hour, and is it another one
/// than their neighbours'?
/// </summary>
/// <param name="photograph">Writes a picture of the next frame into a file of that name in the folder.</param>
public sealed class HourSheet(Step step, string folder, Action<string> photograph)
{
    private const int Across = 5, High = 120, CardWide = 156, RunWide = 214, Gap = 6;

    /// <summary>
    /// The metre at which a desert stage's own place is in view, and the frames after which a car that hasn't got there is photographed.
    /// </summary>
    private const float Metres = 370;
    private const float Ahead = 60;
    private const int MostFrames = 28 * 60;

    /// <summary>Yields once per frame.</summary>
    public IEnumerable<int> Frames(Action drive)
    {
        var wanted = step.Words.Skip(1).Select((_, i) => step.Member<eTier>(i + 1)).ToList();
        List<GameMode> entries =
        [
            .. MissionSystem.MissionLevels.Where(entry =>
                wanted.Count > 0 ? wanted.Contains(entry.tier) : entry is Level or GMChallenge or GMEndurance)
        ];
        int rows = (entries.Count + Across - 1) / Across;
        using var sheet = new SKBitmap(Across * (CardWide + RunWide + 2 * Gap), rows * (High + Gap));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        using var letters = typeof(FontFace).Assembly.GetManifestResourceStream("Inter-Bold.ttf");
        using var face = SKTypeface.FromStream(letters);
        using var font = new SKFont(face, 13);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var shade = new SKPaint { Color = SKColors.Black.WithAlpha(170) };
        foreach (var (i, entry) in entries.Index())
        {
            // First, because the open road takes another hour after each run.
            var card = Photograph(entry);
            var before = GameLogic.Instance;
            (CGame.ActualTier, CGame.ActualLevelId) = (entry.tier, entry.levelID);
            CGame.SetLevel(CGame.eLevel.Mission);
            Renderer.SkipsDrawing = true;
            for (int frame = 0; frame < MostFrames && (GameLogic.Instance == before || !HasArrived()); frame++)
            {
                drive();
                yield return frame;
            }
            Renderer.SkipsDrawing = false;
            string name = $"{entry.tier}-{entry.levelID}.png";
            photograph(name);
            yield return MostFrames;
            yield return MostFrames;

            float x = i % Across * (CardWide + RunWide + 2 * Gap), y = i / Across * (High + Gap);
            if (card != null) Draw(card, x, y, CardWide);
            Draw(Picture.Load(Path.Combine(folder, name)), x + CardWide + 2, y, RunWide);
            string label = $"{(entry is Level ? $"{(int)entry.tier}-{entry.levelID}" : entry.Name)} {Weather.Hour}";
            canvas.DrawRect(x, y + High - 20, font.MeasureText(label) + 8, 20, shade);
            canvas.DrawText(label, x + 4, y + High - 5, SKTextAlign.Left, font, ink);
        }
        using var file = File.Create(Path.Combine(folder, step.Words[0]));
        sheet.Encode(file, SKEncodedImageFormat.Jpeg, 88);

        void Draw(Picture picture, float x, float y, float wide)
        {
            using var image = SKImage.FromPixelCopy(
                new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), picture.Pixels);
            canvas.DrawImage(image, SKRect.Create(x, y, wide, High), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), null);
        }
    }

    private static bool HasArrived()
    {
        if (GameLogic.Instance is not { DistanceReal: > Metres, vehicle: { } car, roadGenerator: { } roads }) return false;
        float z = car.Node.Position.Z;
        return roads.GetRoad(z)?.HasRoofAt(z) == false && roads.GetRoad(z + Ahead)?.HasRoofAt(z + Ahead) == false;
    }

    /// <summary>The picture on the entry's card, in the shape of the sheet.</summary>
    private static Picture? Photograph(GameMode entry)
    {
        var still = entry switch
        {
            Level => StagePictures.Of(entry),
            GMEndurance league => LeaguePictures.Of(league),
            _ => ModePictures.Of(entry),
        };
        Picture? taken = null;
        if (still == null || Stills.Photographer is not { } photographer) return null;
        foreach (var task in photographer(still, CardWide * 2, High * 2))
        {
            task.Wait();
            taken = (task as Task<Picture>)?.Result;
        }
        return taken;
    }
}
