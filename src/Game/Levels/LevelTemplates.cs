using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The objects that a run's rules put on the road. The run root makes them by name.</summary>
internal static class LevelTemplates
{
    public static void Register()
    {
        Templates.Register("MissionDeadline", node =>
        {
            MissionDeadline.AddWall(node);
            node.Add<MissionDeadline>();
        });
        Templates.Register("ClearRoadDeadline", BuildClearRoadDeadline);
        Templates.Register("TurretArena", node => node.Add<TurretArena>());
        Templates.Register("EnduranceRecordMarkerManager", node => node.Add<EnduranceRecordMarkerManager>());
        Templates.Register("EnduranceRecordMarker", BuildRecordMarker);
    }

    private static void BuildClearRoadDeadline(Node node)
    {
        MissionDeadline.AddWall(node);
        var line = new Node("Line", node);
        line.Add(new PropMesh("objects/deadline") { CastsShadow = false });
        line.SetActive(false);
        node.Add(new ClearRoadDeadline { visual = line });
    }

    /// <summary>A yellow sign on two posts, at the right side of the road.</summary>
    private static void BuildRecordMarker(Node node)
    {
        const float aside = 11.5f;
        new Node("Board", node) { LocalPosition = new Vector3(aside, 0, 0) }.Add(new PropMesh("objects/record-sign"));
        var writing = new Node("Writing", node) { LocalPosition = new Vector3(aside, 3, -0.06f), LocalScale = new Vector3(3.9f, 1.7f, 1) };
        node.Add(new EnduranceRecordMarker(writing.Add(new MeshRenderer(paper.Value, new Material("Decal")) { CastsShadow = false })));
    }

    /// <summary>One metre wide and high, facing those who drive towards it.</summary>
    private static readonly Lazy<Mesh> paper = new(() => new Mesh(
        [Corner(-0.5f, -0.5f), Corner(-0.5f, 0.5f), Corner(0.5f, 0.5f), Corner(0.5f, -0.5f)], [0, 1, 2, 0, 2, 3]));

    private static Vertex Corner(float x, float y) => new()
    {
        Position = new Vector3(x, y, 0),
        Normal = Pack.Normal(-Vector3.UnitZ),
        Color = Pack.Unit(1, 1, 1, 1),
        Uv = new Vector2(x + 0.5f, 0.5f - y),
    };
}
