using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Starts slow motion when it is created: for some seconds a tap destroys any zombie or barrel.</summary>
public sealed class SpecialWeapon : Component
{
    private const string Hold = "special weapon";
    private const float Force = 9_999_999, RampPerSecond = 2;

    /// <summary>Length of the straight pieces that approximate a bent ray.</summary>
    private const float Stretch = 4;

    /// <summary>Farther than any road object.</summary>
    private const float Reach = 1000;

    public static SpecialWeapon? instance { get => field.OrNull(); private set; }

    public int raycastLayerMask;

    /// <summary>Seconds of slowed game time before taps count.</summary>
    public float waitBeforeActivation = 0.2f;

    /// <summary>In real seconds.</summary>
    public float specialWeaponTime = 5, remainingSpecialWeaponTime;
    public float specialWeaponSlowFactor = 0.1f;
    public float damage = float.MaxValue;

    private static BestMoments? Recorder => GameLogic.Instance?.vehicle?.bestMoments;

    protected override void OnCreated()
    {
        instance = this;
        Recorder?.SetEnabled(false);
        Clock.Slow(Hold, specialWeaponSlowFactor, withPhysics: true);
        remainingSpecialWeaponTime = specialWeaponTime;
        if (RoadObjectGenerator.Instance is { } road)
            foreach (var target in road.GetActiveExplosives().Concat(road.GetActiveZombies())) target.collider?.Enabled = true;
        Run(Function());
    }

    private IEnumerator<Wait> Function()
    {
        yield return Wait.Seconds(waitBeforeActivation);
        while ((remainingSpecialWeaponTime -= Clock.Delta / specialWeaponSlowFactor) >= 0)
        {
            if (Input.ButtonWentDown(0)) Hit(FindTapped());
            yield return Wait.Frame;
        }
        Run(DeactivateSpecialWeapon());
    }

    /// <summary>The pointer's ray is straight in the picture, so on the real road it is bent the other way.</summary>
    private RoadObject? FindTapped()
    {
        if (Camera.Main is not { } camera) return null;
        var (start, direction) = camera.ScreenRay(Input.Pointer);
        float eye = camera.Node.Position.Z;
        for (float way = 0; way < Reach; way += Stretch)
        {
            // The pieces overlap, because a ray does not hit a collider that it starts in.
            Vector3 from = Bend.Undo(start + direction * way, eye), to = Bend.Undo(start + direction * (way + 2 * Stretch), eye);
            if (PhysicsWorld.Current.Raycast(from, to - from, Vector3.Distance(from, to), raycastLayerMask, out var hit))
                return hit.Node.Get<RoadObject>();
        }
        return null;
    }

    private void Hit(RoadObject? tapped)
    {
        if (tapped is not (RoadObject_ZombieNormal or RoadObject_Barrel)) return;
        var away = Targets.Toward(Node.Position, tapped.Node.Position);
        tapped.OnHitByBullet(damage);
        (tapped as RoadObject_ZombieNormal)?.Push(away * (Force * Clock.FixedStep));
    }

    private IEnumerator<Wait> DeactivateSpecialWeapon()
    {
        for (float share = 0; share < 1; share += RampPerSecond * Clock.Delta)
        {
            Clock.Slow(Hold, float.Lerp(specialWeaponSlowFactor, 1, share), withPhysics: true);
            yield return Wait.Frame;
        }
        Restore();
    }

    private static void Restore()
    {
        Clock.Release(Hold);
        Recorder?.SetEnabled(true);
    }

    // Disabling stops the coroutines, so the time scale must be restored here.
    protected override void OnDisabled()
    {
        if (instance == this) Restore();
    }
}

public sealed partial class Storage
{
    /// <summary>The special weapon's prototype; null before <see cref="HeavyTemplates.Register"/>.</summary>
    public SpecialWeapon? specialWeapon => Templates.Prototype(nameof(SpecialWeapon))?.Get<SpecialWeapon>();
}
