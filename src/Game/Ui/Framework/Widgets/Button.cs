using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Anything that can be tapped. It sinks while pressed, clicks, springs back, and has its screen run its action; the screen
/// drops taps that come too early or twice. With a plate it is a push button, whose colour says what it does: see <see cref="PlateColor"/>.
/// </summary>
public sealed partial class Button : Component, IHasOverrides
{
    private const float SettleTime = 0.14f, SettleBy = 0.035f, SunkCard = 0.97f, HoveredCard = 1.02f, HoveredLight = 1.22f;

    private Node? face;
    private Quad? plate;
    private GUI_Button_Highlight? highlight;
    private Vector2 size;
    private bool isPressed, isHovered, isEnabled = true;
    private Func<IEnumerator<Wait>>? action;

    public PlateColor Color
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (plate != null) Paint();
        }
    }

    /// <summary>A key that presses the button while its screen is in front. The button shows no key cap for it.</summary>
    public Key Shortcut
    {
        set => (Node.Get<KeyShortcut>() ?? Node.Add<KeyShortcut>()).Key = value;
    }

    /// <summary>Null for a button whose action plays a sound of its own.</summary>
    public SoundManager.eSoundClip2D? Sound = SoundManager.eSoundClip2D.GUI_Button_01;

    /// <summary>Null on a button that only shows an icon.</summary>
    public Label? Label { get; private set; }

    public VQSprite? Icon { get; private set; }

    /// <summary>False makes the button grey, and it only swallows taps.</summary>
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value) return;
            isEnabled = value;
            Paint();
        }
    }

    /// <summary>Sets the action of a tap. The coroutine runs on the screen manager and may outlive the screen.</summary>
    public void Tapped(Func<IEnumerator<Wait>> steps) => action = steps;

    /// <summary>Sets an action that needs no coroutine.</summary>
    public void Tapped(Action act) => action = () =>
    {
        act();
        return Done();
    };

    /// <summary>
    /// The same for an action that spends or ends something: gold, a key, a run, an offer, the time of a film. It has a
    /// <see cref="SafetyCatch"/>.
    /// </summary>
    public void Commits(Func<IEnumerator<Wait>> steps)
    {
        Tapped(steps);
        if (Node.Get<SafetyCatch>() == null) Node.Add(new SafetyCatch { ReadsWords = true });
    }

    private static IEnumerator<Wait> Done()
    {
        yield break;
    }

    /// <summary>Called when the pointer is pressed on the button.</summary>
    internal void Press()
    {
        if (Answers && !isPressed) Run(Sink());
    }

    /// <summary>Called when the pointer is released on the button without a drag, and by keys.</summary>
    internal void Tap()
    {
        if (Refusal is { } why)
        {
            GUI_2D.NoteDropped(Node, why);
            return;
        }
        Node.Get<SafetyCatch>()?.Confirm();
        if (Sound is { } click) SoundManager.Instance?.Play2D(click);
        if (action != null) Node.GetAbove<GUI_Base>()?.RunAction(action);
    }

    /// <summary>Whether a tap would be accepted now.</summary>
    internal bool Answers => Refusal == null;

    private string? Refusal => !isEnabled ? "it is disabled"
        : Node.Get<SafetyCatch>() is { Accepts: false } ? SafetyCatch.Refusal
        : Node.GetAbove<GUI_Base>()?.Refusal;

    /// <summary>Called when the pointer enters or leaves the button.</summary>
    internal void Hover(bool isOver)
    {
        isHovered = isOver;
        Paint();
    }

    private IEnumerator<Wait> Sink()
    {
        SetPressed(true);
        try
        {
            do yield return Wait.Frame;
            while (Input.ButtonHeld(0) && GUI_2D.Instance is { isDragged: false });
        }
        finally
        {
            SetPressed(false);
        }
        // Springs back slightly beyond its resting position.
        for (float time = 0; time < SettleTime;)
        {
            time += Clock.RealDelta;
            Moving.LocalScale = new Vector3(new Vector2(1 + SettleBy * MathF.Sin(Math.Min(1, time / SettleTime) * MathF.PI)), 1);
            yield return Wait.Frame;
        }
        Moving.LocalScale = Vector3.One;
        Paint();
    }

    private void SetPressed(bool pressed)
    {
        isPressed = pressed;
        if (IsAlive) Paint();
    }

    /// <summary>The node that moves when pressed: the face on its plate, or the whole card.</summary>
    private Node Moving => face ?? Node;

    protected override void OnEnabled() => highlight?.Play();

    protected override void OnDisabled() => Moving.LocalScale = Vector3.One;

    void IHasOverrides.CollectOverrides(List<LayoutOverride> values) => values.AddRange(
        LayoutOverride.For(() => action, value => action = value),
        LayoutOverride.For(() => Sound, value => Sound = value),
        LayoutOverride.For(() => Color, value => Color = value),
        LayoutOverride.For(() => IsEnabled, value => IsEnabled = value),
        LayoutOverride.For(() => LooksDisabled, value => LooksDisabled = value),
        LayoutOverride.For(() => IsHighlighted, value => IsHighlighted = value));

    // ---- looks ----

    private bool looksDisabled;

    /// <summary>Grey, but still takes taps: for a price that can't be paid, where a tap opens the not-enough popup.</summary>
    public bool LooksDisabled
    {
        get => looksDisabled;
        set
        {
            if (looksDisabled == value) return;
            looksDisabled = value;
            Paint();
        }
    }

    /// <summary>Makes the button glow while its screen is in front. Use it for one button per screen, at most two.</summary>
    public bool IsHighlighted
    {
        get => highlight is { IsPlayable: true };
        set
        {
            if (value == IsHighlighted) return;
            if (highlight == null)
            {
                Node.Add(new Glow());
                highlight = Node.Add(new GUI_Button_Highlight());
                Node.GetAbove<GUI_Base>()?.highlight_buttons.Add(highlight);
            }
            highlight.IsPlayable = value;
            if (value) highlight.Play();
            else highlight.Stop();
        }
    }

    /// <summary>Arranges the plate and returns the room on its face.</summary>
    internal Area Place(Area area)
    {
        size = new Vector2(MathF.Round(area.Width), MathF.Round(area.Height));
        plate = area.Plate((_, _) => Drawing());
        // Painted before it is needed: a press must show in the same frame.
        Image.Of(new ButtonPlate(size.X, size.Y, Color, PlateState.Pressed));
        var front = area.AsNode("face");
        face = front.Node;
        front.CutBottom(ButtonPlate.Thickness, 0);
        return front.Inset(Math.Min(14, area.Width / 8), 5);
    }

    /// <summary>Puts text and icon on the face.</summary>
    internal void Fill(Area room, string key, VQSpriteData.eVQSprite icon)
    {
        float height = Math.Min(38, size.Y * 0.56f);
        if (icon == VQSpriteData.eVQSprite.none) Label = room.Text(key, Style, height);
        else if (key == "") Icon = room.Icon(icon);
        else
        {
            Label = room.IconText(icon, key, Style, height, out var sprite, iconSize: Math.Min(Math.Min(room.Height, room.Width / 3), 46));
            Icon = sprite;
        }
        Paint();
    }

    /// <summary>Makes this the button's text, so that its colour follows the plate's.</summary>
    internal void Adopt(Label label)
    {
        Label = label;
        Paint();
    }

    private bool IsGrey => !isEnabled || looksDisabled;

    private Drawing Drawing() =>
        new ButtonPlate(size.X, size.Y, Color, IsGrey ? PlateState.Disabled : isPressed ? PlateState.Pressed : PlateState.Normal);

    private TextStyle Style => IsGrey ? TextStyles.DisplayOff : Color == PlateColor.Yellow ? TextStyles.Sign : TextStyles.Display;

    private void Paint()
    {
        if (plate == null || face == null)
        {
            Moving.LocalScale = new Vector3(new Vector2(isPressed ? SunkCard : isHovered ? HoveredCard : 1), 1);
            return;
        }
        plate.Image = Image.Of(Drawing());
        plate.Color = Engine.Color.White * (isHovered && !isPressed ? HoveredLight : 1);
        face.LocalPosition = new Vector3(0, isPressed ? -ButtonPlate.Travel : 0, 0);
        if (Label != null) Label.Style = Style;
        if (Icon?.Node.Get<Quad>() is { } picture) picture.Grey = IsGrey ? 1 : 0;
    }
}
