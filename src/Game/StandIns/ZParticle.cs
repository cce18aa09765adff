using Sorvik.Engine;

namespace Sorvik.Game;

public class ZParticle : PoolObject
{
    public ParticleSystem? pSystem;
}
