using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The horde on the road ahead, which is heard before it is seen: the murmur of all its voices, and single groans out of it.
/// Part of a run's scene.
/// </summary>
public sealed class HordeSound : Component, IStep
{
    /// <summary>So many zombies are as loud as any number.</summary>
    private const int FullHorde = 16;
    private const float LookEvery = 0.1f, FadePerSecond = 1.2f, ShortestPause = 0.35f, LongestPause = 1.1f;

    private readonly List<RoadObject> zombies = new(128);
    private float fullVolume, wanted, nextLook, nextGroan;

    /// <summary>The looping murmur. It moves with the horde.</summary>
    public AudioSource? murmur;

    protected override void OnCreated()
    {
        if (murmur != null) (fullVolume, murmur.Volume) = (murmur.Volume, 0);
    }

    public void Step()
    {
        if (murmur == null) return;
        if (Clock.Scale == 0 || !User.IsSoundEnabled)
        {
            murmur.Pause();
            return;
        }
        murmur.Resume();
        nextLook -= Clock.Delta;
        if (nextLook <= 0) Look();
        float most = FadePerSecond * Clock.Delta * fullVolume;
        murmur.Volume += Math.Clamp(wanted - murmur.Volume, -most, most);
        if (murmur.Volume <= 0) murmur.Stop();
        else if (!murmur.IsPlaying) murmur.Play();
        nextGroan -= Clock.Delta;
        if (nextGroan <= 0 && zombies.Count > 0) Groan();
    }

    /// <summary>Finds the horde's place, to which the nearest of its zombies count most.</summary>
    private void Look()
    {
        const float Softly = 20;
        nextLook = LookEvery;
        wanted = 0;
        zombies.Clear();
        if (GameLogic.Instance is not { State: GameLogic.eState.inprogress, vehicle: { } car }) return;
        RoadObjectGenerator.Instance?.GetActiveZombies(zombies);
        float from = car.Node.Position.Z;
        // A lambda that uses the car's place would allocate.
        for (int i = zombies.Count - 1; i >= 0; i--)
            if (!zombies[i].isActive || zombies[i].Node.Position.Z < from) zombies.RemoveAt(i);
        if (zombies.Count == 0) return;
        var (place, weights) = (Vector3.Zero, 0f);
        foreach (var zombie in zombies)
        {
            float weight = 1 / (zombie.Node.Position.Z - from + Softly);
            (place, weights) = (place + zombie.Node.Position * weight, weights + weight);
        }
        murmur!.Node.Position = place / weights;
        wanted = fullVolume * MathF.Sqrt(MathF.Min(1, zombies.Count / (float)FullHorde));
    }

    private void Groan()
    {
        nextGroan = Rng.Effects.Range(ShortestPause, LongestPause);
        SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_zombievoices_02, Rng.Effects.Pick(zombies).Node.Position, 11, 1);
    }
}
