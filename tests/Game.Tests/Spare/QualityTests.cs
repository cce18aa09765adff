/*
 * Checks how a quality level is chosen from a device's points, and that the developers' slider for
 * the inner resolution stops at a height of one.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class QualityTests : RunFixture
{
    /// <summary>
    /// Window, resolution and quality level are shared by later tests, so they are put back before
    /// the base class cleans up.
    /// </summary>
    public override void Dispose()
    {
        Screen.Resize(1280, 720);
        Quality.SetResolution(1280, 720);
        Quality.Index = 2;
        base.Dispose();
    }

    /// <summary>
    /// Null stands for a table without this device, which gives high. The limits belong to the
    /// lower level: 150 is still high, 150.5 is ultra.
    /// </summary>
    [Theory]
    [InlineData(null, eQuality.high)]
    [InlineData(150.5f, eQuality.ultra)]
    [InlineData(150f, eQuality.high)]
    [InlineData(100f, eQuality.medium)]
    [InlineData(70f, eQuality.low)]
    public void A_known_model_gets_its_level_from_the_table(float? points, eQuality level) =>
        Assert.Equal(level,
            QualitySetting.GetAutomaticQuality([new Device(points == null ? "another" : Renderer.DeviceName, points ?? 0)]));

    [Fact]
    public void The_slider_for_developers_never_asks_for_an_empty_picture()
    {
        new Node("Scale").Add<RenderScale>();
        Seconds(0.1f);
        foreach (float top in (float[])[75, 175])
        {
            var pixel = new System.Numerics.Vector2(50.05f, InterfaceSpace.Height - top) * InterfaceSpace.PixelsPerUnit;
            // Pressed a fifth of a pixel to the right of where it is released, which makes a tiny
            // drag to the left.
            Input.Post(new InputEvent(InputKind.ButtonDown, 0, pixel with { X = pixel.X + 0.2f }));
            Seconds(0.05f);
            Input.Post(new InputEvent(InputKind.ButtonUp, 0, pixel));
            Seconds(0.05f);
        }
        Assert.Equal(1, Quality.Level.InnerHeight);
    }
}
