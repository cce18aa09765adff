/*
 * Plays one particle system, either once on a percentage roll or as a timed series run by a
 * reusable routine; both paths check the gore setting at each call.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Blood drops on the lens when zombies are hit. Not shown when gore is switched off.</summary>
public sealed class CameraBlood : Component
{
    private const int Bursts = 5;
    private const float BetweenBursts = 0.13f;

    public static CameraBlood? instance { get => field.OrNull(); private set; }

    public ParticleSystem? particle;
    public Material? bloodMaterial;

    /// <summary>The chance of drops at each hit, in percent.</summary>
    public float normalChance = 10, beastModeChance = 80;

    private readonly ReusableRoutine splashing;

    /// <summary>
    /// Assigned here because a field initializer cannot call an instance method.
    /// </summary>
    public CameraBlood() => splashing = new(Frchkfss());

    protected override void OnCreated()
    {
        instance = this;
        if (bloodMaterial != null) bloodMaterial.Color = User.IsGoreModeEnabled ? Color.White : Color.Black;
    }

    public void PlayBloodShot()
    {
        if (!User.IsGoreModeEnabled) return;
        bool inBeastMode = GameLogic.Instance?.vehicle is { vehiclePhysics.IsInBeastMode: true };
        // The roll is a whole number from 0 to 99, so a chance of 10 passes for 0 to 9, and 0
        // never passes.
        if ((inBeastMode ? beastModeChance : normalChance) > Rng.Effects.Range(0, 100)) particle?.Play();
    }

    public void PlayLotsOfBloodShot()
    {
        if (User.IsGoreModeEnabled) splashing.Start(this);
    }

    private IEnumerable<Wait> Frchkfss()
    {
        // The fifth burst comes about 4 × 0.13 = 0.52 seconds after the first.
        for (int i = 0; i < Bursts; i++)
        {
            particle?.Play();
            yield return Wait.Seconds(BetweenBursts);
        }
    }
}
