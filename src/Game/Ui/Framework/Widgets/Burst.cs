/*
 * Spawns small picture nodes under its own node and moves them with one coroutine. Play stops a
 * flight that is still running before it starts the next, because both would share the list of
 * pieces. Fly creates the pieces, places them anew each frame and destroys them at the end.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A few small pictures that fly out of one point and fade, for something paid, gained or hit.</summary>
public sealed class Burst : Component
{
    private record struct Piece(Node Node, Quad Quad, Vector2 Speed, float Turn);

    private const float Gravity = 900;

    private readonly List<Piece> pieces = [];
    private Routine? flight;

    public VQSpriteData.eVQSprite Icon = VQSpriteData.eVQSprite.cash_small;
    public int Count = 10;
    public float Size = 26, Speed = 330, Seconds = 0.6f;

    /// <summary>Opening angle in degrees; 360 for all directions, less for a fountain upwards.</summary>
    public float Spread = 150;

    /// <summary>True to blend the pieces additively.</summary>
    public bool Adds;

    public bool IsPlaying => flight is { IsRunning: true };

    /// <summary>
    /// On an inactive node this only stops the old flight, so activate the node first.
    /// </summary>
    public void Play()
    {
        flight?.Stop();
        if (Node.ActiveInTree) flight = Run(Fly());
    }

    private IEnumerator<Wait> Fly()
    {
        for (int i = 0; i < Count; i++)
        {
            var node = new Node("piece", Node) { LocalScale = new Vector3(new Vector2(Size * Rng.Effects.Range(0.6f, 1f)), 1) };
            node.Add(new VQSprite(Icon));
            node.Get<Quad>()!.Adds = Adds;
            // Centred on straight up: a Spread of 150 gives angles from 15 to 165 degrees.
            float angle = (90 + Rng.Effects.Range(-0.5f, 0.5f) * Spread) * MathF.PI / 180;
            var speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Speed * Rng.Effects.Range(0.4f, 1f);
            pieces.Add(new Piece(node, node.Get<Quad>()!, speed, Rng.Effects.Range(-400f, 400f)));
        }
        try
        {
            for (float time = 0; time < Seconds; time += Clock.Delta)
            {
                foreach (var (node, quad, speed, turn) in pieces)
                {
                    // Computed from the whole elapsed time, not added up per frame, so the path
                    // doesn't depend on the frame rate.
                    node.LocalPosition = new Vector3(speed * time - new Vector2(0, Gravity * time * time / 2), 0);
                    node.LocalEuler = new Vector3(0, 0, turn * time);
                    // Full alpha for the first half, then an even fade: with 0.6 seconds it is 1
                    // until 0.3 and 0.5 at 0.45.
                    quad.Color = quad.Color.WithAlpha(Math.Min(1, (Seconds - time) / Seconds * 2));
                }
                yield return Wait.Frame;
            }
        }
        finally
        {
            foreach (var piece in pieces) piece.Node.Destroy();
            pieces.Clear();
        }
    }
}
