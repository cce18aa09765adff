using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The fire in a furnace's mouth: flames that fade into each other, their light on the iron, and sparks that rise.</summary>
public sealed class FurnaceFire : Widget, IStep
{
    /// <summary>The heat of an empty furnace, and of one that has finished its work.</summary>
    public const float Embers = 0.14f, Cooling = 0.4f;

    private const float FlickerRate = 7, SparkSeconds = 1.7f, HeatPerSecond = 1.2f;

    private static readonly Color firelight = Color.Rgb(0xFF6A18), sparkColor = Color.Rgb(0xFFD070);

    private readonly Quad[] flames = new Quad[3], sparks = new Quad[12];
    private Quad light = null!;
    private Vector2 mouth;
    private float shown = -1, time = Rng.Effects.Range(0f, 100);

    /// <summary>The heat from 0 (cold) to 1 (at work). The fire reaches it within a second.</summary>
    public float Heat { get; set; }

    /// <summary>Lets the fire flare up once, and die down to its current heat.</summary>
    public void Flare() => shown = 1.3f;

    public void Step()
    {
        shown = shown < 0 ? Heat : shown + Math.Clamp(Heat - shown, -HeatPerSecond * Clock.Delta, HeatPerSecond * Clock.Delta);
        // Embers stand still, so that an idle forge is not drawn again and again.
        if (shown > Embers) time += Clock.Delta;
        for (int i = 0; i < flames.Length; i++)
        {
            float flicker = MathF.Sin(time * FlickerRate + i * MathF.Tau / flames.Length);
            flames[i].Color = Color.White.WithAlpha(shown * (0.38f + 0.34f * flicker));
        }
        light.Color = firelight.WithAlpha(shown * (0.55f + 0.06f * MathF.Sin(time * 11) * MathF.Sin(time * 4.3f)));
        for (int i = 0; i < sparks.Length; i++)
        {
            float flight = time / SparkSeconds + i * 0.618f, share = flight % 1;
            // A hash of the flight's number gives each spark a new starting point.
            float across = MathF.Sin((int)flight * 12.9f + i * 78.2f) * mouth.X * 0.4f + MathF.Sin(share * 7 + i) * 12;
            sparks[i].Node.LocalPosition = new Vector3(across, mouth.Y * (share * 1.35f - 0.4f), 0);
            sparks[i].Color = sparkColor.WithAlpha(Math.Clamp(shown * 2 - 1, 0, 1) * Math.Min(1, 2 * (1 - share)));
        }
    }

    protected override void Layout(Area area)
    {
        mouth = new Vector2(area.Width, area.Height);
        light = Spot("light", new Vector2(area.Width * 2.5f, area.Height * 2.2f));
        for (int i = 0; i < flames.Length; i++)
        {
            flames[i] = area.Plate((width, height) => new FirePlate(width, height, i), $"flames{i}");
            (flames[i].Adds, flames[i].Color) = (true, Color.Clear);
        }
        for (int i = 0; i < sparks.Length; i++) sparks[i] = Spot($"spark{i}", new Vector2(9, 14));

        Quad Spot(string name, Vector2 size)
        {
            var spot = area.Plate(static (_, _) => new SpotPlate(), name);
            (spot.Adds, spot.Size, spot.Color) = (true, size, Color.Clear);
            return spot;
        }
    }
}
