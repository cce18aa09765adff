using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The pieces that an object breaks into. They stay hidden in place until it breaks, then fly as rigid bodies, and are put back when the
/// object is reused.
/// </summary>
public sealed class Debris
{
    private readonly struct Piece(Node node)
    {
        public readonly Node Node = node;
        public readonly Body? Body = node.Get<Body>();
        public readonly Vector3 Position = node.LocalPosition;
        public readonly Quaternion Rotation = node.LocalRotation;

        public Vector3 Middle => Body == null ? Node.Position : Node.ToWorld(Body.CenterOfMass);
    }

    private readonly Piece[] pieces;

    public Debris(IReadOnlyList<Node> nodes)
    {
        pieces = [.. nodes.Select(static node => new Piece(node))];
        PutBack();
    }

    public int Count => pieces.Length;

    /// <summary>True while the pieces are visible and simulated.</summary>
    public bool IsOut { get; private set; }

    /// <summary>The largest z of a piece.</summary>
    public float FrontZ
    {
        get
        {
            float front = float.MinValue;
            foreach (var piece in pieces) front = MathF.Max(front, piece.Middle.Z);
            return front;
        }
    }

    public void Release()
    {
        IsOut = true;
        foreach (var piece in pieces) piece.Node.SetActive(true);
    }

    public void PutBack()
    {
        IsOut = false;
        foreach (var piece in pieces)
        {
            piece.Body?.Sleep();
            piece.Node.SetActive(false);
            (piece.Node.LocalPosition, piece.Node.LocalRotation) = (piece.Position, piece.Rotation);
        }
    }

    /// <summary>
    /// Throws the pieces ahead of the vehicle that hit them: side pieces outwards and top pieces upwards, each with a random spin.
    /// </summary>
    public void Scatter(Vector3 from, float speed)
    {
        foreach (var piece in pieces)
        {
            if (piece.Body is not { } body) continue;
            var way = piece.Middle - from;
            way /= MathF.Max(way.Length(), 0.5f);
            float share = speed * Rng.Game.Range(0.5f, 1.15f);
            body.Velocity = new Vector3(way.X * 0.3f + Rng.Game.Range(-0.13f, 0.13f),
                0.05f + 0.12f * MathF.Max(way.Y, 0) + Rng.Game.Range(0, 0.08f), 1) * share;
            body.AngularVelocity = new Vector3(Rng.Game.Range(-1f, 1f), Rng.Game.Range(-1f, 1f), Rng.Game.Range(-1f, 1f))
                * (3 + speed * 0.15f);
        }
    }

    /// <summary>Gives each piece an impulse; the callback is asked once per piece.</summary>
    public void Push(Func<Vector3> blow)
    {
        foreach (var piece in pieces) piece.Body?.AddForce(blow(), ForceMode.Impulse);
    }

    /// <summary>An explosion's push: the same direction for all pieces, with random strength and spin.</summary>
    public void Blast(Vector3 blow, float torque)
    {
        foreach (var piece in pieces)
        {
            piece.Body?.AddBlast(blow * Rng.Game.Range(1.5f, 2f));
            piece.Body?.AddTorque(Rng.Game.OnSphere() * torque);
        }
    }
}
