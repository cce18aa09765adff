using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>The row of recommendations and the panel of the required car category, which no screen of the game uses.</summary>
internal sealed class GUI_Recommendations : GUI_Base
{
    private readonly CompRequirements requirements = new();
    private Node row = null!;
    private Node[] slots = [];

    protected override void Layout(Area screen)
    {
        var menu = FullScreen(screen).Middle(1000, 440);
        requirements.Place(menu.CutTop(130, 30));
        slots = Array.ConvertAll(menu.AsNode(out row).Columns(3), static slot => slot.AsNode("slot").Node);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        var stage = MissionSystem.GetLevel(User.LastSelectedTier, User.LastSelectedLevelId);
        requirements.Refresh(stage);
        new CompRecommendations(row, slots).Refresh(stage);
        return base.Show([]);
    }

    public override void Step()
    {
        base.Step();
        requirements.OnUpdate();
    }
}
