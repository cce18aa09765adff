using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>How a loot box opens on its stage: it drops, rattles ever harder while its seams light up, and bursts.</summary>
internal static class CrateClips
{
    private const float Landing = 0.2f, Burst = CrateStage.BurstTime, Length = 2.2f, Yaw = -12;
    private const string Lens = "Rig/Shake";

    /// <summary>The camera starts close to the crate, and backs off when it bursts, to make room for the cards above it.</summary>
    public static readonly Vector3 Near = new(0, 1.45f, -3.9f), NearTurn = new(12, 0, 0);

    private static readonly Vector3 far = new(0, 1.9f, -5.6f), farTurn = new(4, 0, 0);

    public static readonly TrackClip Card = new TrackClip(0.4f)
        .Field<CrateLight>("", SetFlash, Curve.Linear((0, 0), (0.05f, 0.45f), (0.4f, 0)));

    /// <summary>The room flares up in gold and the ground shakes while the card is still turning.</summary>
    public static readonly TrackClip RareCard = new TrackClip(1.2f)
        .Field<CrateLight>("", SetFlash, Curve.Linear((0, 0), (0.06f, 1.3f), (0.5f, 0.6f), (1.2f, 0)))
        .Position("", Ease.Linear, [.. Enumerable.Range(0, 13).Select(static i => (i * 0.04f, Jolt(i) * 0.06f * (12 - i) / 12))]);

    /// <param name="crate">The name of the crate's object.</param>
    /// <param name="pomp">From 0 to 2: a more expensive crate rattles harder and shines brighter.</param>
    public static TrackClip Opening(string crate, int pomp)
    {
        const int Rattles = 14;
        float force = 1 + 0.35f * pomp;
        string body = "Crate/" + crate;
        var rattle = Enumerable.Range(0, Rattles).Select(i =>
            (Time: float.Lerp(0.36f, Burst - 0.14f, MathF.Pow(i / (Rattles - 1f), 0.8f)), Way: Jolt(i) * force * i / Rattles)).ToList();
        return new TrackClip(Length)
            .Position(body, Ease.Linear, (0, Up(1.9f)), (0.1f, Up(1.3f)), (Landing, Up(0)), (0.27f, Up(0.07f)), (0.34f, Up(0)),
                (Burst, Up(0)),
                (Burst + 0.08f, Up(0.2f * force)), (Burst + 0.16f, Up(0.22f * force)), (Burst + 0.3f, Up(0)))
            .Turn(body, Ease.Smooth,
                [.. rattle.Select(static key => (key.Time, new Vector3(2 * key.Way.Y, Yaw + 3 * key.Way.Y, 6 * key.Way.X))),
                    (Burst, new(0, Yaw, 0))])
            .Scale(body, Ease.Smooth, (0, Squash(1.1f)), (Landing, Squash(0.82f)), (0.32f, Squash(1)), (Burst - 0.16f, Squash(1.03f)),
                (Burst - 0.02f, Squash(0.8f)), (Burst + 0.08f, Squash(1.18f)), (Burst + 0.3f, Squash(0.94f)), (Burst + 0.45f, Squash(1)))
            .Turn(body + "/lid", Ease.Smooth,
            [
                .. rattle.Select(static key => (key.Time, Tilt(6 * Math.Max(0, key.Way.X)))),
                (Burst - 0.01f, Tilt(0)), (Burst + 0.05f, Tilt(80)), (Burst + 0.13f, Tilt(132)), (Burst + 0.3f, Tilt(104)),
                    (Burst + 0.5f, Tilt(114)),
            ])
            .Position("Rig", Ease.Smooth, (0, Near), (Burst, Near + new Vector3(0, -0.12f, 0.6f)), (Burst + 0.5f, far))
            .Turn("Rig", Ease.Smooth, (0, NearTurn), (Landing, NearTurn + Tilt(0.9f)), (0.32f, NearTurn), (Burst, NearTurn),
                (Burst + 0.5f, farTurn))
            .Field<CrateLight>(Lens, static (light, value) => light.Charge = value,
                Curve.Linear((0, 0), (0.36f, 0.1f), (Burst, 1.2f), (Length, 0.9f)))
            .Field<CrateLight>(Lens, static (light, value) => light.Shine = value,
                Curve.Linear((0, 0), (0.5f, 0), (Burst - 0.02f, 0.15f), (Burst + 0.05f, 1.6f * force), (Burst + 0.3f, 0.8f * force),
                    (Length, 0.7f * force)));
    }

    private static void SetFlash(CrateLight light, float value) => light.Flash = value;

    /// <summary>Alternates left and right, with an irregular up and down.</summary>
    private static Vector3 Jolt(int number) => new(number % 2 * 2 - 1, MathF.Sin(number * 2.4f), 0);

    private static Vector3 Up(float metres) => new(0, metres, 0);

    private static Vector3 Tilt(float degrees) => new(degrees, 0, 0);

    private static Vector3 Squash(float height) => new(1 / MathF.Sqrt(height), height, 1 / MathF.Sqrt(height));
}
