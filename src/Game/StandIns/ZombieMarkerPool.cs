using Sorvik.Engine;

namespace Sorvik.Game;

public class ZombieMarkerPool : Component
{
    public static ZombieMarkerPool? instance;

    public void Fill(int count) { }
}
