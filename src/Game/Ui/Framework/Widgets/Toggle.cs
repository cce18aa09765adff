/*
 * A tap flips IsOn, whose setter repaints the knob and puts it straight on its new side. The tap
 * handler then moves the knob back to where it was, and Step slides it across frame by frame.
 * Other code that sets IsOn gets the jump without the slide, and must wait until Layout has
 * created the parts that the setter uses.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A setting that is on or off: a row with its name and a switch. A tap anywhere on the row flips it.</summary>
public sealed class Toggle : Widget, IStep
{
    private const float SwitchWidth = 124, KnobWidth = 66, KnobSpeed = 520;

    private Quad knobPlate = null!;
    private Node knob = null!;
    private Label lblState = null!;
    private Action<bool>? changed;
    private float travel;

    internal string Key = "";
    internal VQSpriteData.eVQSprite Icon;

    public Button Touch = null!;
    public Label Label = null!;

    /// <summary>Setting it does not run the Changed callback.</summary>
    public bool IsOn
    {
        get;
        set
        {
            field = value;
            Paint();
            knob.LocalPosition = knob.LocalPosition with { X = KnobPlace };
        }
    }

    private float KnobPlace => IsOn ? travel : -travel;

    /// <summary>Sets the callback for changes made by the player.</summary>
    public void Changed(Action<bool> told) => changed = told;

    public void Step()
    {
        float x = knob.LocalPosition.X, most = KnobSpeed * Clock.RealDelta;
        // The clamp limits the speed and lets the last step end exactly on the target; the full
        // way of 54 takes about 0.1 s.
        if (x != KnobPlace) knob.LocalPosition = knob.LocalPosition with { X = x + Math.Clamp(KnobPlace - x, -most, most) };
    }

    protected override void Layout(Area area)
    {
        var row = area.Touchable(out Touch, Node.Name).Well(10, 6);
        var track = row.CutRight(SwitchWidth, 10).Middle(SwitchWidth, 46).AsNode("track");
        track.Plate(static (width, height) => new WellPlate(width, height));
        // Half the free width less a gap of 2: (124 - 66) / 2 - 2 = 27 to either side of the
        // middle.
        travel = (SwitchWidth - KnobWidth) / 2 - 2;
        var face = track.Middle(KnobWidth, track.Height - 4).AsNode(out knob);
        knobPlate = face.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Steel));
        face.Inset(6, 3).Text(out lblState, TextRole.SmallValue);
        if (Icon != VQSpriteData.eVQSprite.none) row.CutLeft(44, 12).Middle(44, 44).Icon(Icon);
        Label = row.Text(Key, TextRole.SmallValue, TextAlign.Left);
        // Runs the setter again, so that the parts just laid out show the value kept from before.
        IsOn = IsOn;
    }

    protected override void Wire() => Touch.Tapped(() =>
    {
        var from = knob.LocalPosition;
        IsOn = !IsOn;
        knob.LocalPosition = from;
        // Comes last, so that the callback already finds the new value in IsOn.
        changed?.Invoke(IsOn);
    });

    private void Paint()
    {
        knobPlate.Image = Image.Of(new NamePlate(knobPlate.Size.X, knobPlate.Size.Y, IsOn ? PlateColor.Green : PlateColor.Steel));
        lblState.Style = IsOn ? TextStyles.Display : TextStyles.DisplayOff;
        lblState.SetText(Localization.Localize(IsOn ? "KIT_on" : "KIT_off"));
    }
}
