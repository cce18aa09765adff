using System.Runtime.InteropServices;

namespace Sorvik.Engine.Tests;

/// <summary>A test that draws. All are skipped on a machine that can't draw without a display, and one test then says why.</summary>
public sealed class PictureFactAttribute : FactAttribute
{
    public PictureFactAttribute() => Skip = DrawingTests.Obstacle;
}

public sealed class PictureTheoryAttribute : TheoryAttribute
{
    public PictureTheoryAttribute() => Skip = DrawingTests.Obstacle;
}

public sealed class DrawingTests
{
    /// <summary>Null when pictures can be drawn.</summary>
    internal static readonly string? Obstacle = OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libEGL.so.1", out _)
        ? "The tests that draw need libEGL and Mesa (on Debian: apt-get install libegl1 libgl1-mesa-dri)."
        : null;

    [Fact]
    public void This_machine_can_draw_without_a_display() => Assert.True(Obstacle == null, Obstacle);
}
