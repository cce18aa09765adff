using System.Numerics;

namespace Sorvik.Engine;

/// <summary>One part of one figure, as the renderer poses it on a worker thread.</summary>
internal sealed class FigurePiece : IPosed
{
    /// <summary>The mean brightness of the shared picture, folds and all, where a surface has just its tint; dividing by it undoes it.</summary>
    private const float Neutral = 0.7f;

    private readonly Figure figure;
    private readonly FigureLevel[] levels;
    private readonly uint skin, dress;
    private FigureLevel level;

    public FigurePiece(Figure figure, FigureLook.Piece piece)
    {
        this.figure = figure;
        Part = piece.Part;
        levels = FigureMeshes.Get(piece.Mesh);
        level = levels[0];
        (skin, dress) = (Pack.Unit(figure.Look.Skin / Neutral, 0), Pack.Unit(piece.Dress / Neutral, 0));
    }

    public FigurePart Part { get; }
    public bool IsVisible { get; set; } = true;

    public int VertexCount => level.Vertices.Length;
    public ReadOnlySpan<uint> Indices => level.Indices;

    public FigureLevel Level(int number) => levels[Math.Min(number, levels.Length - 1)];

    public void Choose(int number) => level = Level(number);

    public void Pose(Span<FigureVertex> vertices) => Pose(level, figure.MatricesFor(Part), vertices);

    /// <summary>The same part in another place, as its figure wears it.</summary>
    public void Pose(FigureLevel level, ReadOnlySpan<FigureSkin.BoneMatrix> bones, Span<FigureVertex> vertices) =>
        FigureSkin.Pose(level.Vertices, bones, skin, dress | Pack.Unit(0, 0, 0, figure.SunShare), Pack.Unit(figure.Lamps, 0), figure.Glow, vertices);
}
