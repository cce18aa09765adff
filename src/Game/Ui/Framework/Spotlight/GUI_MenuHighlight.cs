using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The tutorial spotlight: dims the screen, lifts the target in front of the dimming, frames it and shows a text.
/// <see cref="MenuTutorial"/> opens and closes it.
/// </summary>
public sealed partial class GUI_MenuHighlight : GUI_Base
{
    private const float LiftBy = -100, InFront = -10, SlideFrom = 200, SlideSpeed = 2, FadePerSecond = 2, Darkness = 0.5f;
    private const float MakeRoomTime = 0.25f;

    private static readonly Vector3 outOfSight = new(0, -10000, 0);

    private readonly List<Node> extraFrames = [];
    private List<Node> highLightObjects = [];
    private Vector3 relativePosition, relativeArrowPosition, textPos;
    private int effectId;
    private bool absoluteGoPos;
    private Routine? slide;

    /// <summary>The coroutine ends when the text has faded in.</summary>
    /// <param name="frame">0 is the long frame, 1 the square one; any other number shows no frame.</param>
    /// <param name="textOffset">From the target to the text panel.</param>
    /// <param name="frameOffset">From the target to its frame. Null keeps the offset of an open spotlight.</param>
    public static IEnumerator<Wait> Open(string text, Node target, int frame, Vector3 textOffset, Vector3? frameOffset = null) =>
        Screens.ShowIE<GUI_MenuHighlight>(text, new[] { target }, frame, textOffset, frameOffset);

    /// <summary>Value 1 may list several targets. Value 4 may be true, which places the text from the middle of the screen.</summary>
    public override IEnumerator<Wait> Show(object?[] values)
    {
        // An open spotlight can be shown again with other targets.
        UnHighLight();
        slide?.Stop();
        slide = null;
        Node.SetActive(true);
        go_text.Position = outOfSight;
        lbl_text.SetText(Value<string>(values, 0));
        words.Opacity = 0;
        highLightObjects = [.. Value<IEnumerable<Node>>(values, 1)];
        effectId = Value<int>(values, 2);
        relativePosition = Value<Vector3>(values, 3);
        if (values.Length > 4 && values[4] != null)
        {
            absoluteGoPos = values[4] is true;
            if (values[4] is Vector3 offset) relativeArrowPosition = offset;
        }
        rend_background.Color = rend_background.Color.WithAlpha(0);
        // The button only closes an explainer, so it is hidden when none is open.
        btn_ok.Node.SetActive(HasOkButton);
        starterLocalPosition = new Vector3(0, 0, -20);
        yield return Wait.For(base.Show([]));

        if (FindRoom() is var (list, distance)) yield return Wait.For(MakeRoom(list, distance));
        if (!IsUp) yield break;
        LiftAndFrame();
        if (lbl_text.Text == "") yield break;
        yield return Wait.Seconds(0.1f);
        if (!IsUp) yield break;
        // The panel slides in from the direction of the screen's centre.
        var way = new Vector3(-SlideFrom * (textPos.X < 0 ? -1 : 1), 0, 0);
        Click(SoundManager.eSoundClip2D.GUI_StartPanel_Slide_01);
        slide = Run(GUIAnimation.PlayAnim(go_text, textPos + way, textPos, SlideSpeed, 0));
        for (float shown = 0; shown < 1;)
        {
            shown += FadePerSecond * Clock.Delta;
            rend_panel.Color = rend_girl.Color = rend_panel.Color.WithAlpha(shown);
            rend_background.Color = rend_background.Color.WithAlpha(shown * Darkness);
            words.Opacity = Math.Clamp(2 * shown - 1, 0, 1);
            yield return Wait.Frame;
        }
    }

    private static IEnumerator<Wait> MakeRoom(GUI_ScrollList_Simple list, float distance)
    {
        for (float moved = 0; moved < 1 && list.IsAlive;)
        {
            float step = Math.Min(1 - moved, Clock.Delta / MakeRoomTime);
            moved += step;
            list.Shift(distance * step);
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// What Enter presses while the spotlight is on: its only target, or the only button on that. Null if Enter presses it already.
    /// </summary>
    internal Node? MainTarget
    {
        get
        {
            if (!IsUp || highLightObjects is not [var target]) return null;
            if (target.OrNull()?.Get<GUI_HighlightObject>() is not { isHighlighted: true }) return null;
            if (target.AllBelow<KeyShortcut>(inactiveToo: false).Exists(static shortcut => shortcut.Key == Key.Enter)) return null;
            return target.AllBelow<Button>(inactiveToo: false) is [var button] ? button.Node : target;
        }
    }

    /// <summary>Whether there is anything to tap. A target may go away while it is lit.</summary>
    internal bool HasWayOn
    {
        get
        {
            bool hasWayOn = btn_ok.Node.ActiveSelf;
            foreach (var target in highLightObjects) hasWayOn |= target.OrNull() is { ActiveInTree: true };
            return hasWayOn;
        }
    }

    public override bool IsAtRest => base.IsAtRest && highLightObjects.TrueForAll(static target => target.IsGone() || IsOpenBelow(target));

    private void LiftAndFrame()
    {
        highLightObjects.RemoveAll(static target => target.IsGone());
        foreach (var target in highLightObjects)
            (target.Get<GUI_HighlightObject>() ?? target.Add<GUI_HighlightObject>()).Highlight(true, LiftBy);
        textPos = Vector3.Zero;
        var inFront = new Vector3(0, 0, InFront);
        for (int i = 0; i < highLightObjects.Count; i++)
        {
            var target = highLightObjects[i];
            var lit = BoundsOf(target);
            if (i == 0) textPos = Beside(target, lit, (absoluteGoPos ? Node : target).Position + relativePosition + inFront);
            var frame = effectId switch { 0 => effectLong, 1 => effectSquare, _ => null };
            if (frame == null) continue;
            if (i > 0) extraFrames.Add(frame = MakeFrame(frame.Parent!, frame.Name));
            frame.Position = target.Position + relativeArrowPosition + inFront;
            frame.SetActive(true);
            FitFrame(frame, lit);
        }
    }

    /// <summary>Puts the lifted targets back and hides the frames.</summary>
    public void UnHighLight()
    {
        Lower();
        highLightObjects = [];
    }

    /// <summary>
    /// Runs the layouts after a resize and lifts the targets again: a layout puts them back behind the dimming, out of reach.
    /// </summary>
    internal void KeepLitDuring(Action layouts)
    {
        bool isLit = highLightObjects.Exists(static target => target.OrNull()?.Get<GUI_HighlightObject>() is { isHighlighted: true });
        Lower();
        layouts();
        if (isLit && FindRoom() is var (list, distance)) list.Shift(distance);
        if (isLit) LiftAndFrame();
        slide?.Stop();
        go_text.Position = slide == null ? outOfSight : textPos;
    }

    private void Lower()
    {
        foreach (var target in highLightObjects) target.OrNull()?.Get<GUI_HighlightObject>()?.Highlight(false, 0);
        foreach (var frame in extraFrames) frame.Destroy();
        extraFrames.Clear();
        effectLong.SetActive(false);
        effectSquare.SetActive(false);
    }

    public override IEnumerator<Wait> Hide()
    {
        UnHighLight();
        yield return Wait.For(base.Hide());
    }

    public override void HideImmediate()
    {
        UnHighLight();
        base.HideImmediate();
    }

    /// <summary>Closes the explainer. The spotlight stays until the tutorial closes it.</summary>
    private static IEnumerator<Wait> OnOk()
    {
        if (GUI_2D.Instance is { } screens) screens.Run(screens.CloseIE(screens.GetExplainer()));
        yield return Wait.Frame;
    }
}
