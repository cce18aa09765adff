using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A value from 0 to 1 that the player sets by dragging a knob along a bar, or with the wheel.</summary>
public sealed class Slider : Widget, IStep, ILateStep
{
    private const float KnobWidth = 30, WheelStep = 0.05f;

    private Gauge bar = null!;
    private Node knob = null!;
    private Action<float>? changed;
    private float length;
    private bool isHeld;

    /// <summary>Setting it does not run the Changed callback.</summary>
    public float Value { get; set => field = Math.Clamp(value, 0, 1); }

    /// <summary>Sets the callback for changes made by the player.</summary>
    public void Changed(Action<float> told) => changed = told;

    public void Step()
    {
        if (GUI_2D.Instance is not { } screens || !TakesInput) return;
        var pointer = InterfaceSpace.FromPixels(Input.Pointer);
        isHeld = screens.tappedDownObject == Node && Input.ButtonWentDown(0) || isHeld && Input.ButtonHeld(0);
        if (isHeld) MoveTo(Node.ToLocal(new Vector3(pointer, Node.Position.Z)).X / length + 0.5f);
        else if (Input.Wheel != 0 && screens.GetActualGUI() == Node.GetAbove<GUI_Base>() && Node.Get<TapBox>()!.Contains(pointer))
            MoveTo(Value + Input.Wheel * WheelStep);
    }

    public void LateStep()
    {
        bar.FilledShare = Value;
        knob.LocalPosition = knob.LocalPosition with { X = (Value - 0.5f) * length };
    }

    private void MoveTo(float value)
    {
        float before = Value;
        Value = value;
        if (Value != before) changed?.Invoke(Value);
    }

    protected override void Layout(Area area)
    {
        area.Solid();
        length = area.Width - KnobWidth;
        area.Middle(length + 8, 24).Bar(out bar, PlateColor.Yellow);
        area.Middle(KnobWidth, 48).AsNode(out knob).Plate(static (width, height) => new ButtonPlate(width, height, PlateColor.Steel));
    }
}
