using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.SoundManager.eSoundClip2D;

namespace Sorvik.Content;

/// <summary>The first-person gun of the turret rides, and the dust that drifts through its lamp's beam.</summary>
internal static class TurretTemplates
{
    private const string Cradle = "Cradle";
    private const int Magazine = 60;

    /// <summary>Seconds between shots: just below seven frames, so that no shot waits for an eighth.</summary>
    private const float Interval = 0.115f;

    /// <summary>The gun's model catches up with the view within about a twentieth of a second.</summary>
    private const float Swing = 28;

    private static readonly Vector3 eye = new(0, 0.5f, -1.1f), lamp = new(0, 0.5f, 0.9f);
    private static readonly Color fire = Color.Rgb(0xffb850);

    private static readonly TrackClip shot = new TrackClip(0.11f)
        .Position(Cradle, Ease.Smooth, (0, default), (0.02f, new(0, 0.004f, -0.05f)), (0.11f, default));

    /// <summary>The gun is tipped, the belts are laid in, the cover is shut and the bolt drawn.</summary>
    private static readonly TrackClip reload = new TrackClip(2)
        .Turn(Cradle, Ease.Smooth, (0, default), (0.3f, new(7, -4, 12)), (0.8f, new(8, -5, 14)), (0.9f, new(10, -4, 10)),
            (1.4f, new(7, 3, -8)), (1.75f, new(-2, 0, 0)), (2, default))
        .Call<AnimEvents>(0, "", static events => events.PlaySound(Game_Weapon_Reload_part_01))
        .Call<AnimEvents>(0.45f, "", static events => events.PlaySound(Game_Weapon_Reload_part_02))
        .Call<AnimEvents>(0.85f, "", static events => events.PlaySound(Game_Weapon_Reload_part_03))
        .Call<AnimEvents>(1.35f, "", static events => events.PlaySound(Game_Weapon_Reload_part_04))
        .Call<AnimEvents>(1.75f, "", static events => events.PlaySound(Game_Weapon_Reload_part_05));

    private static readonly ParticleStyle dust = new()
    {
        Loops = true,
        Rate = 45,
        MaxCount = 140,
        Shape = ParticleShape.Box,
        Box = new Vector3(16, 3.5f, 18),
        Speed = (0.2f, 0.9f),
        Life = (2, 3),
        Size = (0.025f, 0.06f),
        OpacityOverLife = Curve.Linear((0, 0), (0.3f, 0.55f), (0.7f, 0.55f), (1, 0)),
        ColorA = Color.Rgb(0xe8d8b8),
        ColorB = Color.Rgb(0xa89878),
        StaysInWorld = true,
    };

    public static void Register() => Templates.Register(TurretArena.DustTemplate, static node =>
    {
        node.LocalPosition = new Vector3(0, 2, 16);
        node.Add(new ParticleSystem(dust, EffectLayers.Dots) { PlaysAtStart = true });
    });

    /// <summary>Makes a working gun of the model. The weapon turns <paramref name="aim"/>; the stand stays still.</summary>
    public static void AddRules(Node aim, Node stand, Node ejector, WeaponLook look)
    {
        var model = new Node("Model", aim);
        look.Head.Parent!.SetParent(model, keepWorldPose: false);
        model.Add<AnimEvents>();
        var mount = new Node("Camera mount", aim) { LocalPosition = eye };
        // Only a turret ride switches the lamp on: in the garage it would light the whole room.
        var light = new Node("Lamp", aim) { LocalPosition = lamp }.Add(new SpotLight { Enabled = false });
        aim.Add(new WeaponTurretArena
        {
            type = eWeapon.Rifle_TurretArena,
            magazineSize = Magazine,
            fireRate = Interval,
            stand = stand,
            look = look,
            voice = aim.Add(new WeaponVoice { Overlap = 2 }),
            muzzleFlash = Gunfire.Add(look, ejector, eWeapon.Rifle_TurretArena, fire, size: 1),
            cartridgeCase = Gunfire.AddCases(ejector),
            barrierHitParticleTemplate = Gunfire.BarrierHit,
            carHitParticleTemplate = Gunfire.CarHit,
            spotlight = light,
            beam = mount.Add(new LampBeam(light) { Material = EffectLayers.Dots }),
            camParent = mount,
            targetLayer = BulletTemplates.Targets | BulletTemplates.Obstacles | 1 << GameLayers.Road,
            model = model,
            modelRotationRate = Swing,
            weaponActor = model.Add(new AnimationPlayer().Add(WeaponTurretArena.ShootClip, shot)),
            reloadSoundAnimation = model.Add(new AnimationPlayer().Add(WeaponLook.ReloadClip, reload)),
        });
    }
}
