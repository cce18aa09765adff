using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// Something to choose from a list: a picture over a name plate, which can be locked, new, selected or owned.
/// The screen puts the picture into the room that <see cref="Area.Card"/> returns.
/// </summary>
public sealed class Card : Widget
{
    private const float Frame = 8, LockedShade = 0.5f;

    /// <summary>The padlock rattles and flies off, then the colour comes back.</summary>
    private static readonly TrackClip unlocking = new TrackClip(1.1f)
        .Turn("goLocked/padlock", Ease.Smooth, (0, Roll(0)), (0.1f, Roll(10)), (0.2f, Roll(-12)), (0.3f, Roll(15)), (0.4f, Roll(-16)),
            (0.5f, Roll(0)))
        .Scale("goLocked/padlock", Ease.Smooth, (0.4f, Vector3.One), (0.52f, new(0.85f, 0.85f, 1)), (0.9f, new(2.4f, 2.4f, 1)))
        .Field<Card>("", static (card, share) => card.ShowLock(share), Curve.Linear((0, 1), (0.55f, 1), (1, 0), (1.1f, 0)))
        .Call<Card>(0.3f, "", static _ => Click(SoundManager.eSoundClip2D.GUI_MapBadge_Unlock_01));

    private Quad plate = null!;
    private Node content = null!, padlock = null!, goReason = null!, goSelected = null!, goOwned = null!;
    private Sticker newTape = null!;
    private Vector2 size;

    public Button Touch = null!;
    public Label lblName = null!, lblLockInfo = null!;
    public Node goLocked = null!;

    /// <summary>The room for the picture, valid while the layout runs.</summary>
    internal Area Room { get; private set; } = null!;

    /// <summary>The colour of the field behind the picture; null is dark steel.</summary>
    public PlateColor? Color
    {
        get;
        set
        {
            field = value;
            plate.Image = Image.Of(new TilePlate(size.X, size.Y, value));
        }
    }

    public bool IsLocked => goLocked.ActiveSelf;

    public bool IsSelected { get => goSelected.ActiveSelf; set => goSelected.SetActive(value); }
    public bool IsNew { get => newTape.Node.ActiveSelf; set => newTape.Node.SetActive(value); }
    public bool IsOwned { get => goOwned.ActiveSelf; set => goOwned.SetActive(value); }

    /// <summary>Turns the picture grey behind a padlock, or takes that away. Call it after the picture is set.</summary>
    /// <param name="howItOpens">The text on the hazard stripes under the padlock.</param>
    public void SetLocked(bool isLocked, string howItOpens = "")
    {
        lblLockInfo.SetText(howItOpens);
        goReason.SetActive(howItOpens != "");
        padlock.LocalScale = Vector3.One;
        ShowLock(isLocked ? 1 : 0);
    }

    /// <summary>For a layout: the hazard stripes lie this much higher, above facts that are worth reading on a locked card too.</summary>
    internal void RaiseReason(float by) => goReason.LocalPosition += by * Vector3.UnitY;

    /// <summary>The animation player of the unlock clip, which is registered under that name.</summary>
    public AnimationPlayer UnlockClip(string name) => Clips.On(Node, name, unlocking);

    /// <summary>Plays the unlock clip on a locked card, and ends with it.</summary>
    public IEnumerator<Wait> PlayUnlock(string clipName = "unlock")
    {
        var player = UnlockClip(clipName);
        player.Play();
        yield return Wait.Seconds(player.LengthOf(player.Default));
    }

    private void ShowLock(float share)
    {
        goLocked.SetActive(share > 0);
        goLocked.Get<Group>()!.Opacity = share;
        plate.Grey = share;
        foreach (var quad in content.AllBelow<Quad>()) quad.Grey = share;
        lblName.Color = lblName.Color.WithAlpha(1 - 0.35f * share);
    }

    protected override void Layout(Area area)
    {
        size = new Vector2(MathF.Round(area.Width), MathF.Round(area.Height));
        Touch = Node.Get<Button>() ?? Node.Add<Button>();
        area.Solid();
        var glow = area.AsNode(out goSelected).Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, size);
        plate = area.Plate((width, height) => new TilePlate(width, height, Color));

        var inside = area.Inset(Frame);
        inside.CutBottom(Math.Clamp(area.Height * 0.2f, 32, 48), 0).Inset(3, 2).Well(8, 1).Text(out lblName, TextRole.Name);
        Room = inside.AsNode(out content);
        PlaceLock(inside.InFront(nameof(goLocked)));

        var marks = inside.InFront("marks", 0.2f);
        marks.At(marks.Width / 2 - 24, marks.Height / 2 - 24, 40, 40).AsNode(out goOwned).Icon(icon_check);
        marks.At(46 - marks.Width / 2, marks.Height / 2 - 20, 92, 32).Tape(out newTape, "KIT_new");
    }

    private void PlaceLock(Area area)
    {
        goLocked = area.Node;
        if (goLocked.Get<Group>() == null) goLocked.Add<Group>();
        area.Color(Engine.Color.Black.WithAlpha(LockedShade), "shade");
        float side = Math.Clamp(area.Height * 0.42f, 44, 110);
        area.Middle(side, side, y: area.Height * 0.1f).AsNode(out padlock).Icon(icon_lock);
        var reason = area.CutBottom(Math.Clamp(area.Height * 0.26f, 32, 56)).AsNode(out goReason);
        reason.Plate(static (width, height) => new HazardPlate(width, height));
        reason.Inset(10, reason.Height * 0.14f).Well(6, 0).Text(out lblLockInfo, TextRole.Caption);
    }

    protected override void Wire()
    {
        IsSelected = IsNew = IsOwned = false;
        goLocked.SetActive(false);
    }

    private static Vector3 Roll(float degrees) => new(0, 0, degrees);
}
