using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>What the program calls once at its start, so that screens can ask for pictures by what they show.</summary>
public static class ContentPainters
{
    public static void Register()
    {
        PlatePainter.Register();
        Stills.Photographer = StillPhotographer.Take;
        Image.Painter<SignText>(SignPainter.Paint);
    }
}
