using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The objects that a run's rules put on the road. The run root makes them by name.</summary>
internal static class LevelTemplates
{
    private static readonly Vector4 warning = new(1, 0.15f, 0.05f, 1), wood = new(0.45f, 0.3f, 0.18f, 1), board = new(0.98f, 0.75f, 0.12f, 1);

    public static void Register()
    {
        Templates.Register("MissionDeadline", node =>
        {
            MissionDeadline.AddWall(node);
            node.Add<MissionDeadline>();
        });
        Templates.Register("ClearRoadDeadline", BuildClearRoadDeadline);
        Templates.Register("EnduranceRecordMarkerManager", node => node.Add<EnduranceRecordMarkerManager>());
        Templates.Register("EnduranceRecordMarker", BuildRecordMarker);
    }

    private static void BuildClearRoadDeadline(Node node)
    {
        MissionDeadline.AddWall(node);
        var line = PlainBox.Add(node, new Vector3(0, 0.03f, 0), new Vector3(18, 0.02f, 0.25f), warning);
        line.SetActive(false);
        node.Add(new ClearRoadDeadline { visual = line });
    }

    /// <summary>A yellow sign on two posts, at the right side of the road.</summary>
    private static void BuildRecordMarker(Node node)
    {
        const float aside = 11.5f;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            PlainBox.Add(node, new Vector3(aside + side * 1.6f, 1.5f, 0.1f), new Vector3(0.15f, 3, 0.15f), wood);
        PlainBox.Add(node, new Vector3(aside, 3, 0), new Vector3(4.2f, 1.7f, 0.1f), board);
        node.Add(new EnduranceRecordMarker
        {
            lbl_rank = Write(node, new Vector3(aside, 3.4f, -0.08f), 0.9f),
            lbl_name = Write(node, new Vector3(aside, 2.6f, -0.08f), 0.6f),
        });
    }

    private static Label Write(Node sign, Vector3 place, float height)
    {
        var node = new Node("Text", sign) { LocalPosition = place };
        // Names are typed by players.
        return node.Add(new Label("", TextStyles.Sign, height) { Markup = false });
    }
}
