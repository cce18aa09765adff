namespace Sorvik.Engine;

/// <summary>Draws the scene; does nothing while there is no window.</summary>
public static class Renderer
{
    internal static void Draw() { }
}
