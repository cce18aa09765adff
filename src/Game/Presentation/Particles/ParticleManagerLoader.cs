using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Stands in the run's scene and gives its place to the effects that suit the quality level.</summary>
public sealed class ParticleManagerLoader : Component
{
    public const string Full = "ParticleManager_LOD0", Lean = "ParticleManager_LOD1";

    protected override void OnCreated()
    {
        Templates.Create(User.Quality <= eQuality.medium ? Lean : Full, Node.Parent);
        Node.Destroy();
    }
}
