/*
 * Caches the recommendation for one upgrade type: Refresh reads it from UpgradeLogic, and
 * HasRecommendation answers from the cached value.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_Upgrade_Component : Widget
{
    private eUpgradeType currentType;
    private float recommended;

    public Action? OnUpgraded;

    public static GUI_Upgrade_Component Instantiate(eUpgradeType type, Node? parent) =>
        new Node($"{type}", parent).Add(new GUI_Upgrade_Component { currentType = type });

    protected override void Layout(Area area) { }

    public void Refresh() => recommended = UpgradeLogic.Get(currentType).GetProperties().recommendation_value;
    /// <summary>
    /// False until the first Refresh, since the field starts at 0; later changes need another
    /// Refresh to show.
    /// </summary>
    public bool HasRecommendation() => recommended != 0;
    public void UpdateHighight(bool show) { }
}
