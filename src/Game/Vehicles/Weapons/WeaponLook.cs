using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The visible side of a weapon: recoil, muzzle flash, ejected cases and reloading. No rule reads it.</summary>
public sealed class WeaponLook : Component, ILateStep
{
    public const string ReloadClip = "reload";

    /// <summary>The recoil's exponential decay rate; it has settled before a rifle's next shot.</summary>
    private const float Settling = 13;
    private const int PelletsPerTarget = 3;

    /// <summary>Where tracers hit a target, relative to its feet.</summary>
    public static readonly Vector3 Chest = new(0, 1.1f, 0);

    /// <summary>The part that recoils.</summary>
    public required Node Head { get; init; }

    /// <summary>A child of the head, which turns about its z axis or slides back.</summary>
    public required Node Barrels { get; init; }

    /// <summary>The muzzles, children of the head that face forward. They fire in turn.</summary>
    public required IReadOnlyList<Node> Muzzles { get; init; }

    /// <summary>The parent of all muzzle effects; it is moved to the muzzle that fires.</summary>
    public required Node Flash { get; init; }

    /// <summary>The effects of a shot (flame, smoke, cases), with the number of particles that each emits.</summary>
    public List<(ParticleSystem Effect, int Count)> PerShot { get; } = [];

    /// <summary>The streaks of a weapon without bullets.</summary>
    public ParticleSystem? Pellets { get; set; }

    /// <summary>A flash on the target, because blood alone is invisible from 80 m away.</summary>
    public ParticleSystem? Impact { get; set; }

    public AnimationPlayer? Actor { get; set; }

    /// <summary>The recoil of a shot: metres back, degrees up, and a camera shake from 0 to 1.</summary>
    public (float Back, float Up, float Shake) Recoil { get; set; }

    private int shots;
    private float kick, swing, wantedSwing;
    private Vector3 barrelsAtRest;

    protected override void OnCreated() => barrelsAtRest = Barrels.LocalPosition;

    public void Kick()
    {
        (kick, wantedSwing) = (1, 0);
        Flash.LocalPosition = Muzzles[shots++ % Muzzles.Count].LocalPosition;
        foreach (var (effect, count) in PerShot) effect.Emit(count);
        if (Recoil.Shake > 0) CameraLogic.Instance?.OnTurretRifleFire(Recoil.Shake);
    }

    /// <summary>Swings the head toward a bullet's target, which may be a zombie that the vehicle has just passed.</summary>
    public void Face(Vector3 target)
    {
        var way = target - Head.Position;
        swing = wantedSwing = MathF.Atan2(way.X, way.Z) * Angles.ToDegrees;
    }

    public void SendPellets(Vector3 target)
    {
        if (Pellets == null) return;
        Pellets.Node.LookAt(target + Chest);
        Pellets.Emit(PelletsPerTarget);
        ShowImpact(target + Chest);
    }

    public void ShowImpact(Vector3 place)
    {
        // Moved in front of the target, which would hide half of the flash.
        Impact?.Node.Position = place + V3.back;
        Impact?.Emit(1);
    }

    /// <summary>Times the clip to end with the reload, so that its last click tells the player to fire.</summary>
    public void ShowReload(float leftBefore, float left)
    {
        float length = Actor?.LengthOf(ReloadClip) ?? 0;
        if (leftBefore > length && left <= length) Actor?.Play(ReloadClip);
    }

    public void LateStep()
    {
        if (kick == 0 && swing == 0) return;
        Head.LocalPosition = new Vector3(0, 0, -Recoil.Back * kick);
        Head.LocalEuler = new Vector3(-Recoil.Up * kick, swing, 0);
        Barrels.LocalPosition = barrelsAtRest + Head.LocalPosition / 2;
        float kept = MathF.Exp(-Settling * Clock.Delta);
        kick *= kept;
        if (kick < 0.02f) wantedSwing = 0;
        swing = float.Lerp(wantedSwing, swing, kept);
        if (kick < 0.001f && MathF.Abs(swing) < 0.01f) kick = swing = 0;
    }
}
