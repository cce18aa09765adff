using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A row of what a stage recommends, as far as its slots reach, for a screen to embed. None does today.</summary>
/// <param name="go">The root of the row.</param>
/// <param name="recommendationParents">Their local positions are the slots.</param>
public sealed class CompRecommendations(Node go, IReadOnlyList<Node> recommendationParents)
{
    private StageAdvice? advice;
    private GameMode? _gm;

    public void Init() => advice ??= new StageAdvice(go, RefreshAfterUpgrade);

    public void RefreshAfterUpgrade() => Refresh(_gm);

    public void Refresh(GameMode? gm)
    {
        if (gm == null) return;
        _gm = gm;
        Init();
        foreach (var widget in advice!.Widgets) widget.Refresh();
        var shown = gm.LevelMode == GameMode.eLevelMode.level ? Recommended(gm, advice).Take(recommendationParents.Count).ToList() : [];
        advice.ShowOnly(shown);
        if (shown.Count == 0) return;
        foreach (var (part, slot) in shown.Zip(recommendationParents)) part.LocalPosition = slot.LocalPosition;
        go.SetActive(true);
        if (shown is [var only]) only.LocalPosition *= new Vector3(0, 1, 1);
    }

    private static IEnumerable<Node> Recommended(GameMode stage, StageAdvice advice) =>
    [
        .. StageAdvice.OtherVehicle(stage) is { } car ? [advice.Recommend(car)] : Lacking(advice.upgrFuel, advice.upgrArmor),
        .. StageAdvice.OtherWeapon(stage) is { } weapon
            ? [advice.Recommend(weapon)]
            : Lacking(advice.upgrDamage, advice.upgrReload, advice.upgrAmmo),
    ];

    private static IEnumerable<Node> Lacking(params GUI_Upgrade_Component[] widgets) =>
        widgets.Where(static widget => widget.HasRecommendation()).Select(static widget => widget.Node);
}

/// <summary>
/// A panel that names the category of car that a stage needs and leads to the garage, for a screen to embed. None does today.
/// </summary>
public sealed class CompRequirements
{
    private const int NameColor = 2;

    public Node go = null!;

    private Label lbl = null!, lbl_tier_title = null!;
    private VQSprite vqSprite = null!;
    private Quad mshBgr = null!;
    private Button btn_showme = null!;
    private GameMode? gameMode;

    public void Place(Area area)
    {
        var room = area.AsNode(out go).Tile();
        mshBgr = room.Inset(-5).Color(Color.Black, nameof(mshBgr));
        room.CutLeft(room.Height).Icon(out vqSprite);
        room.CutRight(170).Middle(170, 60).Button(out btn_showme, "START_show_me", PlateColor.Steel);
        room.CutTop(36, 0).Text(out lbl_tier_title, TextRole.Name, TextAlign.Left);
        room.Text(out lbl, TextRole.Body, TextAlign.Left);
    }

    public void Refresh(GameMode? gm)
    {
        if (gm == null) return;
        gameMode = gm;
        if (CGame.Instance?.storage?.GetTierData(gm.tier) is not { } chapter) return;
        lbl_tier_title.SetText($"{chapter.GetName()} category");
        lbl.SetText(Localization.Localize("LEVELINFO_requirement_desc", Util.Colorize(chapter.GetName(), NameColor)));
        vqSprite.Set(chapter.spriteId);
        mshBgr.Color = chapter.bgColor;
    }

    /// <summary>Called by the owner in every frame.</summary>
    public void OnUpdate()
    {
        if (Screens.tappedObject != btn_showme.Node || gameMode == null) return;
        Launch(GUI_Garage.Visit(VehicleDatas.GetBestVehicleForTier(gameMode.tier)));
    }
}
