using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Floats over a zombie that counts for a mission: an arrow, or a skull for those that the mission has marked.</summary>
public sealed class Marker : Component
{
    public Node? go_base, go_skull;

    public void SetType(int i)
    {
        go_base?.SetActive(i == 0);
        go_skull?.SetActive(i == 1);
    }
}
