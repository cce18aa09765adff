/*
 * Builds a stage's card on the map and the clips that animate it. Layout stacks the looks for
 * rewards, current, completed and locked over one picture, each under its own node, so that a look
 * is shown or hidden by switching its node. The clips scale and turn the card's body and call back
 * into the card at set times to play sounds, hide reward rows, show the completed look or
 * highlight the button. Select and unlock are shared by all cards, so their callbacks get the card
 * passed in instead of capturing one.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.SoundManager.eSoundClip2D;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Story_Level_Panel
{
    /// <summary>Clip names. CompleteClip is a prefix, followed by the number of rewards (1 to 3).</summary>
    public const string CompleteClip = "GUI_Story_Tier_Complete_Card_0", UnlockClip = "GUI_Story_Tier_Unlock_Card_01",
        SelectClip = "GUI_Story_Tier_Select";

    private const int RewardCells = 3;
    private const float PictureHeight = 176, FootHeight = 72, CountWidth = 104;

    /// <summary>How much larger than its neighbors the current card ends up.</summary>
    private const float Selected = 1.14f;

    public Button btnBgr = null!;

    /// <summary>
    /// Room for name and count together: measured after the icon is cut off and before the count
    /// is.
    /// </summary>
    private float rewardTextWidth;
    private readonly List<Node> goRewardObjects = [];
    private readonly List<Label> reward_name = [], reward_count = [];
    private readonly List<VQSprite> reward_sprite = [];
    private Node goLocked = null!, goCompleted = null!, goRewards = null!, goActual = null!, goProgress = null!;
    private Node badge_normal = null!, badge_active = null!, badge_completed = null!;
    private Label lbl_levelId_completed = null!, lbl_levelId_normal = null!, lbl_levelId_locked = null!, lblOpenRoad = null!;
    private VQSprite[] doneMissions = [];
    private StillPicture stageBG = null!;
    private Gauge pb_progress = null!;
    private AnimationPlayer anim = null!;
    private Burst sparks = null!;

    /// <summary>Runs once: a card keeps its size in every window.</summary>
    protected override void Layout(Area area)
    {
        var card = area.Solid().Body().Touchable(out btnBgr);
        btnBgr.Sound = null;
        var inside = card.Tile().Inset(-5);
        // A cut shrinks the area it is called on. Inset(0) gives a separate area to cut from, so
        // the looks below still get the full card.
        stageBG = inside.Inset(0).CutTop(PictureHeight).Still();
        inside.Inset(12, 6).CutTop(30).Text("MAP_stage", TextRole.SmallValue, TextAlign.Left);
        // The rewards and current looks write no number of their own and rely on this one;
        // completed and locked cover it with theirs.
        lbl_levelId_normal = Number(inside, TextStyles.NameGold);
        PlaceRewards(Lower(inside.AsNode(out goRewards)));
        PlaceActual(inside.AsNode(out goActual));
        PlaceCompleted(inside.AsNode(out goCompleted));
        PlaceLocked(inside.AsNode(out goLocked));
        sparks = area.InFront("sparks").Burst(star_gold);
        (sparks.Adds, sparks.Count, sparks.Spread, sparks.Size, sparks.Speed) = (true, 14, 360, 38, 560);
        anim = Node.Add(new AnimationPlayer().Add(SelectClip, select).Add(UnlockClip, unlock));
        // Makes clips for 1 to 3 rewards only; there is none for zero, so a caller must not ask
        // for it.
        for (int rewards = 1; rewards <= RewardCells; rewards++) anim.Add(CompleteClip + rewards, Completion(rewards));
    }

    /// <summary>Each look writes the number in its own color, exactly over the one below.</summary>
    private static Label Number(Area inside, TextStyle style) =>
        inside.Inset(12, 30).CutTop(84).CutLeft(130).Text(out _, TextRole.Banner.As(style), TextAlign.Left);

    /// <summary>
    /// The inset takes 6 off the top and bottom, so for a height of 400 this is the lowest 212 of
    /// 388. It starts 182 below the top edge, 6 under the picture.
    /// </summary>
    private static Area Lower(Area inside) => inside.Inset(8, 6).CutBottom(inside.Height - PictureHeight - 12);

    /// <summary>
    /// Position is measured from the middle: the mark's center lies 52 in from the right edge and
    /// 50 above the picture's lower edge, whatever its size.
    /// </summary>
    private static Area Mark(Area inside, float size) =>
        inside.At(inside.Width / 2 - 52, inside.Height / 2 - PictureHeight + 50, size, size);

    private void PlaceRewards(Area lower)
    {
        // The strip is cut off and left empty, because the foot of the current or locked look lies
        // there.
        lower.CutBottom(FootHeight, 4);
        foreach (var row in lower.Rows(RewardCells, 3))
        {
            var cell = row.AsNode("reward");
            // The node is taken before the well is made, so hiding it removes the whole row with
            // its background.
            goRewardObjects.Add(cell.Node);
            cell = cell.Well(6, 1);
            reward_sprite.Add(cell.CutLeft(cell.Height + 2, 6).Icon(none));
            rewardTextWidth = cell.Width;
            reward_count.Add(cell.CutRight(CountWidth, 2).Text(out _, TextRole.SmallValue, TextAlign.Right));
            reward_name.Add(cell.Text(out _, TextRole.Body, TextAlign.Left));
        }
    }

    private void PlaceActual(Area inside)
    {
        Mark(inside, 56).AsNode(out badge_active).Icon(icon_story_badge);
        var lower = Lower(inside);
        var foot = lower.CutBottom(FootHeight, 4);
        lblOpenRoad = lower.Inset(8).Text("MAP_open_road", TextRole.Message);
        foot.CutTop(16, 3).AsNode(out goProgress).Bar(out pb_progress, PlateColor.Yellow);
        // Only a picture of a button: the whole card takes the tap.
        foot.Plate(static (width, height) => new ButtonPlate(width, height, PlateColor.Yellow));
        // The plate already covers the whole foot; cutting off its thickness now centers the text
        // on the button's face.
        foot.CutBottom(ButtonPlate.Thickness, 0);
        foot.Text("START_go", TextRole.LargeValue.OnYellow);
    }

    private void PlaceCompleted(Area inside)
    {
        lbl_levelId_completed = Number(inside, TextStyles.Name);
        Mark(inside, 84).AsNode(out badge_completed).Icon(icon_check);
        var lower = Lower(inside).Inset(6, 18);
        lower.CutTop(60, 8).Text("MAP_completed", TextRole.LargeValue.Green.Leaning);
        doneMissions = Array.ConvertAll(lower.Inset(4, 6).Columns(GameMode.MissionSlots, 10), static cell => cell.Icon(none));
    }

    private void PlaceLocked(Area inside)
    {
        goLocked.Add<Group>();
        var foot = Lower(inside).CutBottom(FootHeight);
        foot.Inset(-3).Well();
        foot.Inset(2, 10).Plate(static (width, height) => new HazardPlate(width, height));
        lbl_levelId_locked = Number(inside, TextStyles.Name);
        // Order matters: the shade darkens the number, the hazard plate and all that lies below,
        // while the lock is added afterwards and stays bright.
        inside.Color(Color.Black.WithAlpha(0.3f));
        foot.At(0, 1, 64, 64).AsNode(out badge_normal).Icon(icon_lock);
    }

    // ---- clips ----

    private static readonly TrackClip select = new TrackClip(0.35f)
        .Scale("body", Ease.Smooth, (0, Size(1)), (0.2f, Size(Selected + 0.04f)), (0.35f, Size(Selected)))
        .Call<GUI_Story_Level_Panel>(0.02f, "", static card => card.StepForward(GUI_Story_Card_Move_01));

    /// <summary>The card rattles, the lock fades off it, and it comes forward.</summary>
    private static readonly TrackClip unlock = new TrackClip(0.9f)
        .Turn("body", Ease.Smooth, (0, Roll(0)), (0.08f, Roll(2)), (0.16f, Roll(-3)), (0.24f, Roll(4)), (0.32f, Roll(-4)), (0.42f, Roll(0)))
        .Scale("body", Ease.Smooth, (0, Size(1)), (0.38f, Size(0.94f)), (0.6f, Size(Selected + 0.1f)), (0.9f, Size(Selected)))
        .Field<GUI_Story_Level_Panel>("", static (card, share) => card.ShowLock(share),
            Curve.Linear((0, 1), (0.38f, 1), (0.6f, 0), (0.9f, 0)))
        .Call<GUI_Story_Level_Panel>(0.02f, "", static _ => Click(GUI_Story_Card_Rev_01))
        .Call<GUI_Story_Level_Panel>(0.38f, "", static _ => Click(GUI_MapBadge_Unlock_01))
        .Call<GUI_Story_Level_Panel>(0.42f, "", static card => card.StepForward(GUI_Story_Card_Move_01, withSparks: true));

    /// <summary>The rewards are ticked off one by one, the card is stamped, and it sinks back into the row.</summary>
    private static TrackClip Completion(int rewards)
    {
        const float tick = 0.16f;
        // The stamp falls one tick after the last reward. Three rewards tick at 0.16, 0.32 and
        // 0.48, the stamp comes at 0.64 and the clip ends at 1.19; with one reward the stamp comes
        // at 0.32 and the end at 0.87.
        float stamp = (rewards + 1) * tick;
        var clip = new TrackClip(stamp + 0.55f)
            .Scale("body", Ease.Smooth, (0, Size(1)), (stamp - 0.08f, Size(1.06f)), (stamp + 0.04f, Size(0.94f)), (stamp + 0.2f, Size(1)),
                (stamp + 0.55f, Size(RestingScale)))
            .Call<GUI_Story_Level_Panel>(stamp, "", static card => card.Stamp());
        // The foreach gives each callback its own cell. A for variable would be shared and, by the
        // time the clip plays, equal rewards; with three rewards that is past the last row.
        foreach (int cell in Enumerable.Range(0, rewards))
            clip.Call<GUI_Story_Level_Panel>((cell + 1) * tick, "", card => card.TickOff(cell));
        return clip;
    }

    private void TickOff(int cell)
    {
        Click(GUI_Story_Card_Tick_01);
        goRewardObjects[cell].SetActive(false);
    }

    /// <summary>
    /// The completed look was laid out after the rewards, so switching it on covers them without
    /// hiding their node.
    /// </summary>
    private void Stamp()
    {
        Click(GUI_Story_Card_Flash_Hit_01);
        goCompleted.SetActive(true);
        sparks.Play();
    }

    private void StepForward(SoundManager.eSoundClip2D sound, bool withSparks = false)
    {
        Click(sound);
        // Both select and unlock end up here, so the card that comes forward is also the one with
        // the highlighted button.
        btnBgr.IsHighlighted = true;
        if (withSparks) sparks.Play();
    }

    private static Vector3 Size(float size) => new(size, size, 1);

    private static Vector3 Roll(float degrees) => new(0, 0, degrees);
}
