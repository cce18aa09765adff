/*
 * Draws a slider and a button and handles the pointer itself. OnFirstFrame notes the starting
 * resolution and builds the nodes; Step then keeps them in the corner and reads the pointer.
 * Dragging changes only renderScale and the display, while a press on the button applies the
 * scale.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>For developers: a slider and a button in the top left corner that lower the 3-D resolution.</summary>
public sealed class RenderScale : Component, IStep
{
    private const float Left = 50, SliderTop = 50, ButtonTop = 150, Width = 150, Height = 50;

    /// <summary>In front of every screen.</summary>
    private const float Depth = -900;

    public float renderScale = 1;

    private (int Width, int Height) originalResolution;
    private Gauge slider = null!;
    private Label button = null!;
    private bool isDragged;

    protected override void OnFirstFrame()
    {
        originalResolution = Quality.Resolution;
        Node.Layer = GUI_2D.layer;
        var plate = new Color(0, 0, 0, 0.7f);
        At("Track", SliderTop).Add(new Quad(plate, Width, Height));
        slider = At("Slider", SliderTop).Add(new Gauge(Color.White, Width, Height));
        At("Button", ButtonTop).Add(new Quad(plate, Width, Height));
        button = At("Text", ButtonTop).Add(new Label("", TextStyles.Quiet, 18) { Align = TextAlign.Center });
        Show();

        Node At(string name, float top) => new(name, Node) { LocalPosition = new Vector3(Left + Width / 2, -top - Height / 2, 0) };
    }

    public void Step()
    {
        var corner = new Vector2(-InterfaceSpace.Width, InterfaceSpace.Height) / 2;
        Node.Position = new Vector3(corner, Depth);
        // Measured from the corner, like the child nodes. Y grows upwards, so IsOver negates it.
        var pointer = InterfaceSpace.FromPixels(Input.Pointer) - corner;
        bool pressed = Input.ButtonWentDown(0);
        if (pressed && IsOver(ButtonTop)) Apply();
        // A drag must begin on the slider but may leave it while the button is held, hence the
        // clamp: x = 125 gives (125 - 50) / 150 = 0.5.
        isDragged = pressed ? IsOver(SliderTop) : isDragged && Input.ButtonHeld(0);
        if (!isDragged) return;
        renderScale = Math.Clamp((pointer.X - Left) / Width, 0, 1);
        Show();

        bool IsOver(float top) => pointer.X is >= Left and <= Left + Width && -pointer.Y >= top && -pointer.Y <= top + Height;
    }

    private void Show()
    {
        slider.FilledShare = renderScale;
        button.SetText($"Apply {renderScale}");
    }

    /// <summary>
    /// Scales the starting resolution, not the current one, so repeated presses don't add up: 0.5
    /// turns 1920 x 1080 into 960 x 540 each time.
    /// </summary>
    private void Apply() =>
        Quality.SetResolution((int)(originalResolution.Width * renderScale), (int)(originalResolution.Height * renderScale));
}
