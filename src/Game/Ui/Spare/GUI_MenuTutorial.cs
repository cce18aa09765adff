/*
 * Lifts nodes out of another screen into its own holder and puts them back when it closes. Show
 * records each node's parent, scale and position, moves it over the dark and then pulses the first
 * one for as long as the overlay is up. PlayShowAnim runs the timed part: shake, exploding lock,
 * bubble, closing ring. GiveBack undoes the loan, and runs before a new Show, on hiding and on
 * immediate hiding, so whatever is borrowed must be recorded in the lists that it reads.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// An overlay that borrows objects of another screen and shows them over the dark: it can blow a lock off the first one and explain it
/// in a bubble, and pulses it until somebody closes the overlay. The scripted tutorials use <see cref="GUI_MenuHighlight"/> instead.
/// </summary>
public sealed partial class GUI_MenuTutorial : GUI_Base
{
    private const float PulseSpeed = 3, RingSpeed = 2;

    /// <summary>
    /// These lists run parallel to go_original_objects: entry i belongs to object i. Show fills
    /// them in one loop and GiveBack empties them together.
    /// </summary>
    private readonly List<Node?> tr_original_parents = [];
    private readonly List<Vector3> original_scales = [], original_positions = [];
    private List<Node> go_original_objects = [];
    private string? _title, _text;
    private Drawable? _img_lock;
    private Node? ps_fx_ChainExplosion;

    /// <summary>The coroutine ends when the overlay has been closed.</summary>
    public static IEnumerator<Wait> Open(string? title, string? text, Drawable? padlock, params Node[] objects) =>
        Screens.ShowIE<GUI_MenuTutorial>(title, text, padlock, objects);

    /// <summary>
    /// Null when nothing was borrowed. It is read again after each wait, because the overlay may
    /// have given its objects back in the meantime.
    /// </summary>
    private Node? First => go_original_objects.FirstOrDefault().OrNull();

    public override IEnumerator<Wait> Show(object?[] values)
    {
        // Returns what an earlier Show still holds. Without this, new entries would be added
        // behind old ones and the indices would no longer match.
        GiveBack();
        go_popup.SetActive(false);
        (_title, _text, _img_lock) = (Value<string?>(values, 0, null), Value<string?>(values, 1, null), Value<Drawable?>(values, 2, null));
        // The spread makes a list of its own, so GiveBack can rely on it even if the caller
        // changes its array.
        go_original_objects = [.. Value<IEnumerable<Node>>(values, 3)];
        if (_title != null) lbl_title.SetText(_title);
        if (_text != null) lbl_text.SetText(_text);
        foreach (var borrowed in go_original_objects)
        {
            tr_original_parents.Add(borrowed.Parent);
            original_scales.Add(borrowed.LocalScale);
            original_positions.Add(borrowed.LocalPosition);
            // The world position is read before the move and then used as the local one, so
            // objects keep their place only while the holder sits unscaled at the world's origin.
            // Z becomes 0 to bring them into the holder's plane.
            var place = borrowed.Position;
            borrowed.SetParent(tr_new_parent, keepWorldPose: true);
            borrowed.LocalPosition = place with { Z = 0 };
        }
        buttonFocusEffect.SetActive(false);
        yield return Wait.For(base.Show([]));
        while (IsUp && First is { } first)
        {
            var pulse = Run(GUIAnimation.PlayPulse(first, PulseSpeed));
            // Waits at least one frame per round, so even a pulse that ends at once cannot make
            // the outer loop spin within a frame.
            do yield return Wait.Frame;
            while (pulse.IsRunning);
        }
    }

    /// <summary>
    /// With a title and a padlock the bubble comes after about three seconds: one of shaking, two
    /// of explosion. Without a title there is neither shake nor bubble, and without a padlock no
    /// explosion; the ring needs only a first object.
    /// </summary>
    protected override IEnumerator<Wait> PlayShowAnim()
    {
        Debug.Log("PlayShowAnim...");
        go_popup.SetActive(false);
        yield return Wait.Frame;
        if (!IsUp) yield break;
        // The objects' own animations stay off while the overlay moves them; GiveBack turns them
        // on again.
        SwitchAnimations(false);
        _img_lock?.Node.SetActive(true);
        if (_title != null)
        {
            Run(GUIAnimation.PlayShake(First, 1, 10));
            yield return Wait.Seconds(1);
        }
        if (_img_lock != null && IsUp && First is { } locked)
        {
            GenerateChainExplosionParticle(locked);
            _img_lock.Node.SetActive(false);
            yield return Wait.Seconds(2);
        }
        if (_title != null && IsUp) yield return Await(GUIAnimation.PlayShowAnim_RIGHT(go_popup));
        if (IsUp && First is { } first) yield return Await(PlayButtonFocusEffect(first));
    }

    public void GenerateChainExplosionParticle(Node go_parent)
    {
        // The particles hang on the borrowed node and would travel back with it, which is why
        // GiveBack destroys them.
        ps_fx_ChainExplosion = new Node("ps_fx_ChainExplosion", go_parent) { LocalPosition = new Vector3(0, 0, -20) };
        ps_fx_ChainExplosion.Add(new Burst { Icon = VQSpriteData.eVQSprite.icon_lock }).Play();
    }

    /// <summary>A ring as wide as the screen closes in on the button and fades. On real time: the game may be paused.</summary>
    public IEnumerator<Wait> PlayButtonFocusEffect(Node button)
    {
        buttonFocusEffect.SetActive(true);
        buttonFocusEffect.Position = button.Position;
        for (float t = 0; t < 1 && IsAlive;)
        {
            // At speed 2 the ring needs half a second. On a screen 1280 wide it is 640.5 wide and
            // half transparent at t = 0.5; the clamp makes the last step land on exactly 1 and
            // invisible.
            t = MathF.Min(1, t + RingSpeed * Clock.RealDelta);
            buttonFocusEffect.LocalScale = new Vector3(float.Lerp(CGame.GetScreenWidth(), 1, t));
            buttonFocusEffect.Get<Quad>()!.Color = Color.White.WithAlpha(1 - t);
            yield return Wait.Frame;
        }
        buttonFocusEffect.SetActive(false);
    }

    protected override IEnumerator<Wait> PlayHideAnim()
    {
        GiveBack();
        Debug.Log("MenuTutorial ondestroy");
        yield return Wait.Frame;
    }

    /// <summary>The borrowed objects would otherwise be destroyed with the overlay.</summary>
    public override void HideImmediate()
    {
        GiveBack();
        base.HideImmediate();
    }

    private void GiveBack()
    {
        // Routines stop first, so that no pulse or shake changes an object after its scale and
        // position are restored.
        StopRoutines();
        ps_fx_ChainExplosion?.Destroy();
        // Has to come before the list is emptied, since it walks the borrowed objects.
        SwitchAnimations(true);
        _img_lock?.Node.SetActive(false);
        foreach (var (i, borrowed) in go_original_objects.Index())
        {
            // Skips an object that is gone or has no parent left to return to.
            if (tr_original_parents[i].OrNull() is not { } parent || borrowed.IsGone()) continue;
            // The recorded scale and position are relative to the old parent, so the world pose is
            // not kept and both are set afterwards.
            borrowed.SetParent(parent, keepWorldPose: false);
            (borrowed.LocalScale, borrowed.LocalPosition) = (original_scales[i], original_positions[i]);
        }
        // With the lists empty, a second call finds nothing to restore, so hiding may run this
        // more than once.
        go_original_objects = [];
        tr_original_parents.Clear();
        original_scales.Clear();
        original_positions.Clear();
    }

    private void SwitchAnimations(bool on)
    {
        foreach (var borrowed in go_original_objects) borrowed.OrNull()?.Get<AnimationPlayer>()?.Enabled = on;
    }
}
