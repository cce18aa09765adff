using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A title over a parallax picture. The first tap leads to the garage. It is part of its scene and never on the stack.
/// </summary>
public sealed partial class GUI_AnimatedSplashScreen : GUI_Base
{
    private const float Drift = 70, AcrossSpeed = 0.05f, UpSpeed = 0.03f;

    private bool isClosing;

    protected override void OnFirstFrame()
    {
        CreateHolder();
        foreach (var layer in Node.AllBelow<GUI_ParallaxLayer>()) layer.SetParallaxRoot(picture);
    }

    public override void Step()
    {
        base.Step();
        if (Input.ButtonWentUp(0) && !isClosing) GUI_2D.Instance?.Run(OnClose());
        float time = (float)Clock.Time;
        picture.LocalPosition = new Vector3(MathF.Sin(AcrossSpeed * time), MathF.Sin(UpSpeed * time), 0) * Drift;
    }

    private IEnumerator<Wait> OnClose()
    {
        isClosing = true;
        CGame.DestroyGamelogic();
        if (GUI_2D.Instance is { } screens) yield return Wait.For(screens.Run(GUI_Loading.Open()));
        CGame.SetLevel(CGame.eLevel.Garage);
    }
}
