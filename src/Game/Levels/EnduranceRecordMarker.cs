using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A sign beside the road, where a rival's best run ended.</summary>
public sealed class EnduranceRecordMarker : Component
{
    public Label lbl_name = null!, lbl_rank = null!;

    public void SetUser(string name, int rank)
    {
        lbl_name.Text = name;
        lbl_rank.Text = "#" + rank;
    }
}
