namespace Sorvik.Engine;

/// <summary>One part of one figure, as the renderer poses it on a worker thread.</summary>
internal sealed class FigurePiece : IPosed
{
    /// <summary>
    /// The mean brightness of the shared texture. Tints are divided by it, so that a surface comes out in exactly its tint.
    /// </summary>
    private const float Neutral = 0.7f;

    private readonly Figure figure;
    private FigureLevel[] levels;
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

    /// <summary>Edits copies of the meshes, because all figures with this part share the originals.</summary>
    public void MoveVertices(byte from, byte to)
    {
        levels = Array.ConvertAll(levels, shared => new FigureLevel(
            Array.ConvertAll(shared.Vertices, vertex => vertex with { Bone = Other(vertex.Bone), SecondBone = Other(vertex.SecondBone) }),
            shared.Indices));
        level = levels[0];

        byte Other(byte bone) => bone == from ? to : bone;
    }

    public void Choose(int number) => level = Level(number);

    public void Pose(Span<FigureVertex> vertices) => Pose(level, figure.MatricesFor(Part), vertices);

    /// <summary>Skins a mesh of this part with other bones, in the colours and light of its figure.</summary>
    public void Pose(FigureLevel level, ReadOnlySpan<FigureSkin.BoneMatrix> bones, Span<FigureVertex> vertices) =>
        FigureSkin.Pose(level.Vertices, bones, skin, dress | Pack.Unit(0, 0, 0, figure.SunShare),
            Pack.Unit(figure.Lamps, 0), figure.Glow, vertices);
}
