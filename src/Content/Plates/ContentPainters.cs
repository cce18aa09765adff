using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Registers the painters once at start-up, so that screens can ask for pictures by what they show.</summary>
public static class ContentPainters
{
    public static void Register()
    {
        PlatePainter.Register();
        Stills.Photographer = StillPhotographer.Take;
        Image.Painter<SignText>(SignPainter.Paint);
    }
}
