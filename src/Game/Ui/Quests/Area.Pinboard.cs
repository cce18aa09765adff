using Sorvik.Engine;

namespace Sorvik.Game;

// The parts of a pinboard: paper, pins and photographs.
public sealed partial class Area
{
    /// <summary>A sheet of paper as large as the area.</summary>
    public Quad Paper(PaperColor color = PaperColor.White, string name = "paper") =>
        Plate((width, height) => new PaperPlate(width, height, color), name);

    /// <summary>A pin near the upper edge, <paramref name="x"/> right of the center.</summary>
    public void Pin(float x = 0) => At(x, Height / 2 - 6, 18, 18).Plate(static (width, _) => new PinPlate(width), "pin");
}
