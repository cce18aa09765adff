using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>A scene with its interface and a player in front of it, who points and taps. Nothing is drawn.</summary>
public abstract class ScreenFixture : GameFixture
{
    protected ScreenFixture() => Build();

    protected static GUI_2D Screens => GUI_2D.Instance!;

    /// <summary>True while the black of a screen change covers the interface.</summary>
    protected static bool IsBlack => GUI_CrossFader.Instance!.fader is { Node.ActiveInTree: true, Color.A: > 0 };

    /// <summary>Creates the interface that every scene has.</summary>
    protected static void Build()
    {
        new Node("Localization").Add<Localization>();
        GUI_2D.Create();
        new Node("Game").Add(new CGame { storage = new Node("Storage").Add<Storage>() });
        // The pointer rests where nothing is.
        Input.Post(new InputEvent(InputKind.PointerMoved, 0, new Vector2(-5000)));
        Frames(2);
    }

    public override void Dispose()
    {
        World.Current.Clear();
        Clock.ReleaseAll();
        Screen.Resize(1280, 720);
        base.Dispose();
    }

    protected static void Frames(int count)
    {
        for (int i = 0; i < count; i++) GameLoop.Frame(1 / 60f);
    }

    protected static void Wait(float seconds) => Frames((int)MathF.Ceiling(seconds * 60));

    /// <summary>Opens a screen and waits until it takes taps.</summary>
    protected static T Open<T>(params object?[] values) where T : GUI_Base, new()
    {
        Screens.Show<T>(values);
        for (int i = 0; i < 120 && Screens.Get<T>() is not { inputEnabled: true }; i++) Frames(1);
        return Screens.Get<T>()!;
    }

    protected static void Do(IEnumerator<Wait> steps, float seconds = 1)
    {
        Screens.Run(steps);
        Wait(seconds);
    }

    protected static Vector2 PixelOf(Node node)
    {
        var box = node.Get<TapBox>()!;
        return InterfaceSpace.ToPixels(node.ToWorld(new Vector3(box.Center, 0)).AsVector2());
    }

    protected static void Press(Vector2 pixel) => Post(InputKind.ButtonDown, pixel);
    protected static void Move(Vector2 pixel) => Post(InputKind.PointerMoved, pixel);
    protected static void Release(Vector2 pixel) => Post(InputKind.ButtonUp, pixel);

    private static void Post(InputKind kind, Vector2 pixel)
    {
        Input.Post(new InputEvent(kind, 0, pixel));
        Frames(1);
    }

    /// <summary>Nobody taps a button that spends something before he has seen it.</summary>
    protected static void Tap(Node node)
    {
        for (int i = 0; i < 60 && node.Get<SafetyCatch>() is { IsOpen: false }; i++) Frames(1);
        Press(PixelOf(node));
        Release(PixelOf(node));
    }

    protected static void Key(Key key)
    {
        Input.Post(new InputEvent(InputKind.KeyDown, (int)key));
        Input.Post(new InputEvent(InputKind.KeyUp, (int)key));
        Frames(1);
    }

    // ---- screens for tests ----

    protected class Full : GUI_Base
    {
        protected override void Layout(Area screen) => FullScreen(screen);
    }

    protected sealed class OtherFull : Full;

    /// <summary>A popup with one button, which counts its calls.</summary>
    protected class Ask : GUI_Base
    {
        public Button btn = null!;
        public object? asked;
        public int answers;

        protected override void Layout(Area screen) => Popup(screen, 500, 300, "").Button(out btn, "LBL_ok", PlateColor.Yellow);

        protected override void OnCreated()
        {
            base.OnCreated();
            OnCloseAction = Close;
            btn.Tapped(Answered);
        }

        public override IEnumerator<Wait> Show(object?[] values)
        {
            asked = values.FirstOrDefault();
            return base.Show(values);
        }

        private IEnumerator<Wait> Answered()
        {
            answers++;
            yield return Engine.Wait.Seconds(0.5f);
        }
    }

    protected sealed class AskMore : Ask;

    protected sealed class AskAgain : Ask;

    /// <summary>A popup that throws while it is being filled.</summary>
    protected sealed class Broken : Ask
    {
        public override IEnumerator<Wait> Show(object?[] values) => throw new InvalidOperationException("on purpose");
    }

    /// <summary>An entry of a list: one button, unless the test gives it another layout.</summary>
    protected sealed class Cell(Action<Area>? layout) : Widget
    {
        public Button btn = null!;

        public Cell() : this(null) { }

        protected override void Layout(Area area)
        {
            if (layout != null) layout(area);
            else area.Button(out btn, "LBL_ok", PlateColor.Steel);
        }
    }

    protected sealed class Undrawn : GUI_Base;
}
