/*
 * Builds the standing parts of a chapter's map: background, scrolling list, header and the
 * landmarks along the road. Layout reads tier, so Show assigns it before MakeLayout. Wire needs
 * the list that Layout creates and passes its container to MakeLandmarks, which makes the
 * landmarks scroll with the cards. The templates are used later, when AddStage makes each stage's
 * card, badge and piece of road.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Story_Tier
{
    /// <summary>Distance from the screen's center down to the road, where the scroll container has its origin.</summary>
    private const float RoadBelowMiddle = 285;

    /// <summary>
    /// With the road 285 below the middle, a card ends up at -285 + 258 = -27, before its winding
    /// of up to 50.
    /// </summary>
    private const float CardAboveRoad = 258, BehindCards = 0.3f;

    private static readonly WidgetTemplate<GUI_Story_Level_Panel> pStoryLevel = new(276, 400);
    private static readonly WidgetTemplate<GUI_Story_Level_Badge> pStoryBadge = new(58, 58);
    private static readonly WidgetTemplate<StoryPath> pStoryPath = new(PathPlate.Length, 0);

    /// <summary>
    /// Ends at the height it starts from, so the loop has no jump. It moves the body, not the node
    /// that HighlightLevel positions.
    /// </summary>
    private static readonly TrackClip bobbing = new TrackClip(0.9f, loops: true)
        .Position("body", Ease.Smooth, (0, new(0, 50, 0)), (0.45f, new(0, 72, 0)), (0.9f, new(0, 50, 0)));

    private Button btnClose = null!;
    private Label lblNavigationTitle = null!;
    private GUI_Story_Tier_Panel tierPanel = null!;
    private GUI_ScrollList_Simple scrollList = null!;
    private Quad tierBackground = null!;
    private Node pivot = null!, stageParts = null!, tierCompleted = null!, buttonHighlight = null!, goMapFX = null!;

    protected override void Layout(Area screen)
    {
        tierBackground = screen.RoadMap((int)tier, 0.72f);
        pivot = screen.ListFromLeft(out scrollList, -RoadBelowMiddle);
        // The header floats over the list, which is as large as the screen.
        Header(FullScreen(screen).InFront("header", 3), "", out btnClose, 700);
        lblNavigationTitle = TitleLabel;
    }

    /// <summary>What lies on the map besides the stages.</summary>
    private void MakeLandmarks(Node map)
    {
        goMapFX = new Node(nameof(goMapFX), map);
        var rays = Area.Around(goMapFX, 512, 512).Plate(static (width, height) => new RaysPlate(width, height));
        (rays.Size, rays.Color, rays.Adds) = (new Vector2(720), GUI_2D.colAction.WithAlpha(0.45f), true);

        tierPanel = GUI_Story_Tier_Panel.Template.Make(map, nameof(tierPanel));
        tierPanel.Node.LocalPosition = new Vector3(-150, CardAboveRoad - 40, 0);
        tierPanel.Node.LocalScale = new Vector3(0.9f, 0.9f, 1);
        // InitLevels destroys this node's children on each rebuild, so whatever must outlast one
        // belongs directly on the map.
        stageParts = new Node(nameof(stageParts), map);

        tierCompleted = new Node(nameof(tierCompleted), map) { LocalPosition = new Vector3(0, CardAboveRoad, 0) };
        bool isTheEnd = User.HasFinishedStory;
        var sign = Area.Around(tierCompleted, 380, isTheEnd ? 400 : 330)
            .Panel(isTheEnd ? "CHAPTERS_title" : "MAP_chapter_completed", PlateColor.Green);
        if (isTheEnd) sign.CutBottom(120, 4).Text("MAP_the_end_text", TextRole.Message);
        else sign.CutBottom(70, 4).Text("MAP_chapter_completed_text", TextRole.Body);
        // Cut second, so it stands above the message; the icon gets the room that is left.
        if (isTheEnd) sign.CutBottom(66, 4).Text("MAP_completed", TextRole.Title);
        sign.Icon(missionType_score);

        // HighlightLevel hangs this on a card, and InitLevels takes it back to the container
        // before it destroys the cards.
        buttonHighlight = new Node(nameof(buttonHighlight), map);
        Area.Around(buttonHighlight, 84, 84).Body().Icon(icon_quest_arrow).Node.LocalEuler = new Vector3(0, 0, -90);
        Clips.WhenShown(buttonHighlight, "bob", bobbing);
    }
}
