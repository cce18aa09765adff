/*
 * Builds one furnace with its states on top of each other: locked, empty, and in progress, which
 * in turn holds a forging and a completed group. Mouth and Controls work out the same two places
 * from the slot's size for each group, so the contents line up with the furnace whichever group is
 * shown. The furnace, its fire and the unlock burst lie outside the groups and don't depend on
 * which one is active.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_InventoryForgeSlot
{
    private const float ControlsHeight = 232;

    /// <summary>The doors shake while their price is paid.</summary>
    private static readonly TrackClip rattling = new TrackClip(0.5f).Position("body", Ease.Linear,
        [.. Enumerable.Range(0, 11).Select(static i => (i * 0.05f, new Vector3(i % 10 == 0 ? 0 : (i % 2 - 0.5f) * i, 0, 0)))]);

    private Node goLocked = null!, goEmpty = null!, goForgeInProgress = null!, goForging = null!, goCompleted = null!;
    private Node goTokenFxCircle = null!, goTokenFx6Side = null!;
    private GUI_BuyButton btnSpeedUpGold = null!, btnUnlockSlot = null!;
    private Button btnSpeedUpVideo = null!, btnClaim = null!;
    private VQSprite vqTokenFrom = null!, vqTokenTo = null!;
    private Label lbl_count = null!, lblForgeTokenCount = null!, lbl_timer_time = null!;
    private Gauge timer_pb = null!;
    private FurnaceFire fire = null!;
    private Burst unlockFX = null!;
    private AnimationPlayer rattle = null!;

    protected override void Layout(Area slot)
    {
        // A second area of the same size: cutting the controls off it leaves the slot whole for
        // Mouth and the groups.
        var furnace = slot.Inset(0);
        furnace.CutBottom(ControlsHeight, 0).Tile();
        furnace.Plate(static (width, height) => new FurnacePlate(width, height));
        Mouth(slot).Put(out fire);

        LayOutLocked(slot.AsNode(out goLocked));
        var empty = slot.AsNode(out goEmpty);
        Mouth(empty).Middle(70, 70).Body().Icon(icon_forge).Node.GetAbove<Group>()!.Opacity = 0.3f;
        var note = Controls(empty);
        note.CutTop(90, 0).CutBottom(44).Text("FORGE_empty", TextRole.Name);
        note.CutTop(84).Text("FORGE_empty_hint", TextRole.Body.Soft);
        LayOutBusy(slot.AsNode(out goForgeInProgress));

        unlockFX = Mouth(slot).InFront(nameof(unlockFX)).Burst(star_gold);
        (unlockFX.Count, unlockFX.Spread, unlockFX.Speed, unlockFX.Seconds) = (22, 360, 480, 0.8f);
    }

    /// <summary>
    /// The strip of 232 under the furnace, less 14 on each side, which leaves a height of 204.
    /// </summary>
    private static Area Controls(Area slot) => slot.Inset(14).CutBottom(ControlsHeight - 28);

    /// <summary>
    /// Stands the mouth on the ledge, with y counted from the slot's middle. In a slot 600 high, y
    /// is 232 + 26 + (206 - 600) / 2 = 61, so the mouth's lower edge lies 258 above the slot's
    /// bottom. FurnacePlate's constants are used so that both keep the same arch.
    /// </summary>
    private static Area Mouth(Area slot) => slot.At(
        0, ControlsHeight + FurnacePlate.Ledge + (FurnacePlate.MouthHeight - slot.Height) / 2,
        MathF.Round(MathF.Round(slot.Width) * FurnacePlate.MouthShare), FurnacePlate.MouthHeight);

    private void LayOutLocked(Area slot)
    {
        var doors = Mouth(slot).AsNode("doors");
        // The clip moves "body", so plate and lock must go into the Body made next. Its 11 keys
        // lie 0.05 seconds apart and swing ever wider, to 0.5, -1, 1.5 and so on up to 4.5, then
        // return to 0.
        rattle = Clips.On(doors.Node, "rattle", rattling);
        doors = doors.Body();
        doors.Plate(static (width, height) => new FurnaceDoorPlate(width, height));
        doors.Middle(76, 76, y: -14).Icon(icon_lock);
        var controls = Controls(slot);
        controls.CutBottom(92, 6).BuyButton(out btnUnlockSlot);
        controls.Text("FORGE_locked", TextRole.Body.Soft);
    }

    private void LayOutBusy(Area slot)
    {
        var forging = slot.AsNode(out goForging);
        var controls = Controls(forging);
        // Stacked from the bottom up: 50 + 6, 80 + 8 and 22 out of 204 leave 34 for the time, so
        // its icon of 30 just fits.
        controls.CutBottom(50, 6).Button(out btnSpeedUpVideo, " ", PlateColor.Violet, icon_video);
        controls.CutBottom(80, 8).BuyButton(out btnSpeedUpGold);
        controls.CutBottom(22, 0).Bar(out timer_pb, PlateColor.Orange);
        lbl_timer_time = controls.IconText(icon_timer, "", TextRole.Value, iconSize: 30);
        var input = Mouth(forging).CutBottom(52).Middle(112, 44).Well(6, 2);
        input.CutLeft(40, 2).Icon(out vqTokenFrom);
        input.Text(out lblForgeTokenCount, TextRole.SmallValue);

        var done = slot.AsNode(out goCompleted);
        // The same offset as the token's below, so that the rays turn around its centre.
        Mouth(done).At(0, 10, 1, 1).TurningRays(slot.Width * 1.15f).Color = Color.Rgb(0xFFD04A);
        controls = Controls(done);
        controls.CutBottom(84).Button(out btnClaim, "QUESTS_claim", PlateColor.Yellow);
        btnClaim.IsHighlighted = true;
        controls.Text("FORGE_done", TextRole.Heading.Gold);

        // Belongs to neither group, so the token being made is visible both while it is forged and
        // when it is done.
        var token = Mouth(slot).At(0, 10, 104, 104).AsNode("token");
        Clips.WhenShown(token.Node, "breathe", Clips.Breathe);
        token = token.Body();
        Shine(token.AsNode(out goTokenFx6Side), 6);
        Shine(token.AsNode(out goTokenFxCircle), 40);
        token.Icon(out vqTokenTo);
        token.At(36, -38, 70, 40).Text(out lbl_count, TextRole.LargeValue);

        // The negative inset adds 8 on each side, so the ring stands out around the token. Only
        // the width counts, as the plate is square.
        static void Shine(Area around, int corners) =>
            around.Inset(-8).Plate((width, _) => new HeatRingPlate(width, corners)).Adds = true;
    }
}
