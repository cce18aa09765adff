/*
 * Init builds ten pieces, and from then on they are moved instead of created anew.
 * SetDistanceTaken carries pieces left behind to the front, and OnRestartGame lays them out from 0
 * again. Ten pieces of 40 cover 400 units, which is also the length of each move, so the row keeps
 * its spacing.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A plain straight road: a few pieces that go on ahead of the vehicle, with posts beside them.</summary>
public class RoadGenerator : Component
{
    private const float PieceLength = 40;

    private readonly List<Node> pieces = [];

    public void Init(IReadOnlyList<Road.eID> fixRoadList, float startPoint)
    {
        // A repeated Init keeps the existing pieces; otherwise a second road would lie inside the
        // first.
        if (pieces.Count > 0) return;
        for (int i = 0; i < 10; i++) pieces.Add(BuildPiece(i));
    }

    private Node BuildPiece(int number)
    {
        var piece = new Node("Road", Node) { Position = new Vector3(0, 0, number * PieceLength) };
        // The tops of ground, asphalt and centre line lie at -0.1, 0 and 0.015, so no two surfaces
        // share a height and the wheels stand at 0.
        PlainBox.Add(piece, new Vector3(0, -0.5f, 0), new Vector3(60, 0.8f, PieceLength), new Vector4(0.75f, 0.62f, 0.42f, 1));
        PlainBox.Add(piece, new Vector3(0, -0.45f, 0), new Vector3(20, 0.9f, PieceLength), new Vector4(0.32f, 0.32f, 0.34f, 1));
        PlainBox.Add(piece, new Vector3(0, 0.005f, 0), new Vector3(0.3f, 0.02f, 8), new Vector4(0.9f, 0.85f, 0.6f, 1));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            PlainBox.Add(piece, new Vector3(side * 11, 0.7f, 0), new Vector3(0.3f, 1.4f, 0.3f), new Vector4(0.8f, 0.3f, 0.2f, 1));
        return piece;
    }

    public void SetDistanceTaken(float d)
    {
        // A piece moves once it is more than two lengths behind: at d = 100 the limit is 20, so
        // the piece at 0 goes to 400. The inner loop repeats this after a large jump in distance.
        foreach (var piece in pieces)
            while (piece.Position.Z < d - 2 * PieceLength) piece.Position += new Vector3(0, 0, PieceLength * pieces.Count);
    }

    /// <summary>
    /// SetDistanceTaken moves pieces forward alone, so a restart from 0 has to bring them back
    /// here.
    /// </summary>
    public void OnRestartGame()
    {
        for (int i = 0; i < pieces.Count; i++) pieces[i].Position = new Vector3(0, 0, i * PieceLength);
    }

    public void LoadArena() { }
}
