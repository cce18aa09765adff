/*
 * Builds the nodes that IE_ShowReward and Hide switch on and animate: the light, the dark band,
 * the empty-crate notice, the scrolling list and the crate itself. Area.CrateStrip calls Place,
 * which also arranges cards that have already been dealt, so a new layout keeps a row that is on
 * show.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Crate_Reward
{
    /// <summary>The room above and below the cards for their shadows and their bounce.</summary>
    private const float Air = 12;

    private Node goCrate = null!, goCrateReward = null!, goNoReward = null!, goBgr = null!, goBgrFade = null!;
    private AnimationPlayer crateAnim = null!;
    private GUI_ScrollList_Simple scrollList = null!;
    private float width, distance;
    private Vector2 cardSize;

    internal void Place(Area area, float cardDistance)
    {
        (width, distance) = (area.Width, cardDistance);
        // An area 244 high gives cards 220 high, with 12 left free above and below.
        cardSize = new Vector2(distance - Area.RowGap, area.Height - 2 * Air);
        var strip = area.AsNode(out goCrateReward).Body();
        var light = strip.AsNode(out goBgrFade).TurningRays(900);
        light.Color = Color.Rgb(0xE08A2A).WithAlpha(0.6f);
        // One unit wide, so that FitBand can use the wanted width directly as the scale.
        strip.AsNode(out goBgr).At(0, 0, 1, area.Height).Color(Color.Black.WithAlpha(0.55f));
        PlaceNothing(strip.AsNode(out goNoReward).Middle(600, Math.Min(area.Height, 130)));
        strip.List(out scrollList, GUI_ScrollList_Simple.eType.horizontal);
        strip.SignsOf(scrollList);

        var crate = strip.Middle(area.Height, area.Height).AsNode(out goCrate);
        crate.Body().Icon(mysterybox_basic_large);
        crate.Inset(area.Height / 4).Halo(out var flash);
        (flash.Color, flash.Growth) = (Color.Rgb(0xFFD890), 3);
        // CrateBursts finds this node by its name, so the two must match.
        var sparks = crate.AsNode("sparks").Burst(star_gold);
        (sparks.Adds, sparks.Spread, sparks.Count, sparks.Speed) = (true, 360, 16, 520);
        if (crate.Node.Get<AnimEvents>() == null) crate.Node.Add<AnimEvents>();
        crateAnim = Clips.On(crate.Node, "GUI_Results_Reward_Crate", Clips.CrateBursts);

        FitBand();
        for (int i = 0; i < cards.Count; i++) PutInRow(i);
        // While cards are still being dealt, IE_ShowReward keeps the lower limit open for ScrollTo
        // and sets it after the last card.
        if (cards.Count == count) LimitScrolling();
    }

    /// <summary>Neither light nor sparks: the crate stands there, dark and empty.</summary>
    private static void PlaceNothing(Area room)
    {
        room.CutLeft(room.Height, 20).Icon(mysterybox_basic_large).color = new Color(0.34f, 0.36f, 0.4f, 0.7f);
        room.Text("REWARD_none", TextRole.Heading.Soft, TextAlign.Left);
    }

    /// <summary>
    /// Until Init sets xSize it is float.MaxValue, and the band is as wide as the strip.
    /// </summary>
    private void FitBand() => goBgr.LocalScale = new Vector3(Math.Min(xSize, width), 1, 1);
}
