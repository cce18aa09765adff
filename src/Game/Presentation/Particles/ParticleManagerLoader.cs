using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Replaces itself, in the run scene, with the particle manager that suits the quality level.</summary>
public sealed class ParticleManagerLoader : Component
{
    public const string Full = "ParticleManager_LOD0", Lean = "ParticleManager_LOD1";

    protected override void OnCreated()
    {
        Templates.Create(User.Quality <= eQuality.medium ? Lean : Full, Node.Parent);
        Node.Destroy();
    }
}
