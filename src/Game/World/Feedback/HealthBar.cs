using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Floats above a damaged road object and shows its remaining health.</summary>
public sealed class HealthBar : PoolObject, IStep
{
    public Progressbar progress = null!;

    /// <summary>The health that fills the bar.</summary>
    public float maxHP = 1;

    public void Init(float maximumHealth) => maxHP = maximumHealth;

    public void SetHealth(float hp) => progress.SetProgress(hp / maxHP);

    public void Step() => Node.FaceCamera();
}
