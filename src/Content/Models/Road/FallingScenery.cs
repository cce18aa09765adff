using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Scenery that falls beside the road as the vehicle passes: a mast in the desert, a scaffold in the city, a dead fir in the forest.
/// </summary>
internal static class FallingScenery
{
    /// <summary>At full speed it lands some 40 m ahead of the vehicle.</summary>
    private const float Distance = 140, Lands = 1.2f;

    private static readonly TrackClip standing = new TrackClip(0.1f).Turn("Thing", Ease.Step, (0, Vector3.Zero));

    private static readonly ParticleStyle dust = new()
    {
        Bursts = [(0, 14)],
        Shape = ParticleShape.Box,
        Box = new Vector3(1, 0.2f, 5),
        Speed = (0.5f, 2),
        Gravity = -3,
        Life = (0.9f, 1.5f),
        Size = (2, 3.6f),
        SizeOverLife = Curve.Linear((0, 0.5f), (0.3f, 1.2f), (1, 1.6f)),
        OpacityOverLife = Curve.Linear((0, 0.8f), (1, 0)),
        ColorA = Color.Rgb(0xe0c8a4),
        ColorB = Color.Rgb(0xb8a488),
        Lit = 1,
        Sheet = (Puffs.Cells, Puffs.Cells),
    };

    /// <param name="lies">The angle from upright at which the fall ends; on a slope it is larger.</param>
    private static TrackClip Fall(float lies) => new TrackClip(Lands + 0.5f)
        .Turn("Thing", Ease.Linear, Tilt(0, 0), Tilt(0.3f, 5), Tilt(0.55f, 15), Tilt(0.8f, 33), Tilt(1, 56), Tilt(Lands, lies),
            Tilt(Lands + 0.15f, lies - 5), Tilt(Lands + 0.35f, lies))
        .Call<ParticleSystem>(Lands, "Dust", static cloud =>
        {
            cloud.Play();
            SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Hit_Barrier_01, cloud.Node.Position, 3, 1);
        });

    private static (float, Vector3) Tilt(float time, float degrees) => (time, new Vector3(degrees, 0, 0));

    private static readonly Dictionary<Land, (string Model, float Height, TrackClip Clip)> kinds = new()
    {
        [Land.Desert] = ("mast", Fixtures.MastHeight, Fall(94)),
        [Land.City] = ("scaffold", Fixtures.ScaffoldHeight, Fall(85)),
        [Land.Forest] = ("dead-fir", Fixtures.TreeHeight, Fall(86)),
    };

    /// <summary>Null in a tunnel, where nothing falls.</summary>
    public static TriggerObject? Add(Node road, Land land)
    {
        if (!kinds.TryGetValue(land, out var kind)) return null;
        var node = new Node("Falling", road);
        new Node("Thing", node).Add(new PropMesh("objects/" + kind.Model));
        new Node("Dust", node) { LocalPosition = new Vector3(0, 0.3f, kind.Height * 0.6f) }
            .Add(new ParticleSystem(dust, EffectLayers.Clouds));
        // The default clip resets the scenery to standing whenever its stretch is reused.
        var animator = node.Add(new AnimationPlayer { PlaysOnEnable = true, Default = "stand" }
            .Add("stand", standing).Add("anim", kind.Clip));
        return node.Add(new TriggerObject { animator = animator, probability = 70, distance = Distance });
    }
}
