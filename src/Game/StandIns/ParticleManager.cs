using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public class ParticleManager : Component
{
    private static ParticleManager? instance;
    public static ParticleManager? Instance => instance.OrNone();

    protected override void OnCreated() => instance = this;

    public void MakeParticle(eParticle particle, Vector3 pos, Quaternion rot) { }
    public ZParticle? CreateParticle(eParticle particle, Vector3 pos, Quaternion rot) => null;
}
