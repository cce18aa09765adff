using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.ePartType;
using static Sorvik.Game.SoundManager.eSoundClip2D;

namespace Sorvik.Content;

/// <summary>
/// The templates of weapons ("weapon_minigun"): the model, how it fires, and how that looks. Damage and reload are in the table.
/// </summary>
internal static class WeaponTemplates
{
    /// <param name="Interval">Seconds between shots; just below a whole number of frames, or every shot would wait a frame longer.</param>
    /// <param name="Angle">Half the width of the cone in which it finds targets.</param>
    /// <param name="Fire">The colour of its flame and tracers.</param>
    /// <param name="Size">Scales flame, tracers and recoil, relative to the first weapon of its family.</param>
    private sealed record Design(eWeapon Kind, int Magazine, float Interval, int Angle, float Pitch, uint Fire, float Size);

    private static readonly Dictionary<ePartType, Design> designs = new()
    {
        [weapon_rifle] = new(eWeapon.Rifle, 30, 0.165f, 10, 1.08f, 0xffc850, 1),
        [weapon_rifle_02] = new(eWeapon.Rifle, 36, 0.148f, 10, 0.96f, 0xff7838, 1.15f),
        [weapon_rifle_03] = new(eWeapon.Rifle, 48, 0.115f, 10, 0.85f, 0x70d0ff, 1.3f),
        [weapon_shotgun] = new(eWeapon.Shotgun, 6, 0.7f, 16, 1.05f, 0xffb848, 1),
        [weapon_shotgun_02] = new(eWeapon.Shotgun, 8, 0.6f, 18, 0.94f, 0xff7030, 1.15f),
        [weapon_shotgun_03] = new(eWeapon.Shotgun, 10, 0.5f, 20, 0.83f, 0x80c8ff, 1.3f),
        [weapon_minigun] = new(eWeapon.Minigun, 60, 0.082f, 3, 1, 0xffd060, 1),
        [weapon_minigun_02] = new(eWeapon.Minigun, 80, 0.065f, 3, 1.25f, 0xff6830, 1.15f),
        [weapon_minigun_03] = new(eWeapon.Minigun, 100, 0.049f, 3, 1.65f, 0x78e0ff, 1.3f),
        [weapon_rocket] = new(eWeapon.RocketLauncher, 1, 0.5f, 1, 1, 0xffa040, 1),
    };

    /// <summary>The gun rears, a magazine is pushed home, and it snaps level again.</summary>
    private static readonly TrackClip reload = new TrackClip(1.1f)
        .Turn(Cradle, Ease.Smooth, (0, default), (0.25f, new(-34, 0, 10)), (0.5f, new(-30, 0, 14)),
            (0.58f, new(-38, 0, 6)), (0.85f, new(-32, 0, 8)),
            (1, new(4, 0, 0)), (1.1f, default))
        .Call<AnimEvents>(0, "", static events => events.PlaySound(Game_Weapon_Reload_part_02))
        .Call<AnimEvents>(0.48f, "", static events => events.PlaySound(Game_Weapon_Reload_part_04))
        .Call<AnimEvents>(0.85f, "", static events => events.PlaySound(Game_Weapon_Reload_part_05));

    private const string Cradle = "Cradle";

    public static void Register()
    {
        foreach (var type in WeaponMaker.All) Templates.Register(type.ToString(), node => Build(node, type));
        foreach (var (type, design) in designs)
            BulletTemplates.Register(BulletOf(type), design.Kind, design.Angle, Color.Rgb(design.Fire), design.Size);
        Gunfire.Register();
        TurretTemplates.Register();
    }

    private static string BulletOf(ePartType type) => $"{type}/bullet";

    /// <summary>
    /// Three nested objects rotate: the rules aim the outer one, the reload tips the middle one, and recoil kicks the inner one.
    /// </summary>
    private static void Build(Node node, ePartType type)
    {
        string name = $"weapons/{type}";
        node.Add(new Part { partType = type, partPlacement = ePartPlacement.Weapon });
        var stand = new Node("Stand", node);
        var aim = new Node("Aim", node) { LocalPosition = Weapon3D.Pivot };
        var head = new Node("Head", new Node(Cradle, aim));
        var marks = PartMarks.Read(name).ToLookup(mark => mark.Name, mark => new Node(mark.Name, head) { LocalPosition = mark.Place });
        var barrels = marks["Barrels"].Single();
        foreach (var (piece, at) in WeaponAssets.Pieces.Zip([stand, head, barrels])) at.Add(new CarMesh($"{name}/{piece}"));
        var mouth = marks["Muzzle"].First().LocalPosition;
        var flash = new Node("Flash", head) { LocalPosition = mouth };
        var look = node.Add(new WeaponLook { Head = head, Barrels = barrels, Muzzles = [.. marks["Muzzle"]], Flash = flash });
        if (type == weapon_rifle_turret) TurretTemplates.AddRules(aim, stand, marks["Ejector"].Single(), look);
        if (!designs.TryGetValue(type, out var design)) return;

        // The reload's animation player goes on a child: one on the part's own object would be used for the fitting animation.
        aim.Add<AnimEvents>();
        look.Actor = aim.Add(new AnimationPlayer().Add(WeaponLook.ReloadClip, reload));
        var weapon = MakeRules(design, look);
        (weapon.type, weapon.magazineSize, weapon.fireRate, weapon.angle) = (design.Kind, design.Magazine, design.Interval, design.Angle);
        (weapon.stand, weapon.rotationRoot, weapon.look) = (stand, aim, look);
        weapon.voice = node.Add(new WeaponVoice { Pitch = design.Pitch, Overlap = design.Kind == eWeapon.Rifle ? 5 : 1 });
        weapon.muzzleFlash = Gunfire.Add(look, marks["Ejector"].Single(), design.Kind, Color.Rgb(design.Fire), design.Size);
        weapon.bulletPos = new Node("Bullet start", aim) { LocalPosition = mouth with { X = 0 } };
        weapon.bulletPoolTransform = new Node("Bullets", node);
        if (weapon is Gun gun) (gun.barrierHitParticleTemplate, gun.carHitParticleTemplate) = (Gunfire.BarrierHit, Gunfire.CarHit);
        if (Templates.Create(BulletOf(type), weapon.bulletPoolTransform,
            static bullet => bullet.SetActive(false))?.Get<Bullet>() is { } first)
            weapon.bulletPool.Add(first);
        node.Add(weapon);
    }

    private static Weapon MakeRules(Design design, WeaponLook look) => design.Kind switch
    {
        eWeapon.Rifle =>
            new WeaponAlternateRifleGun { soundClip = SoundManager.eSoundClip3D.fx_Game_Weapon_Rifle, soundMode = eWeaponSoundMode.Shots },
        eWeapon.Shotgun => new WeaponShotgun { obstacleLayerMask = BulletTemplates.Obstacles },
        eWeapon.Minigun => new WeaponDumbMachineGun
        {
            gat = look.Barrels,
            glow = Gunfire.AddHeat(look),
            noGlowColor = Color.Rgb(0xc01800).WithAlpha(0),
            // A magazine is empty at two fifths of the full spin, and the barrels should be orange by then.
            fullGlowColor = new Color(1.4f, 0.9f, 0.25f, 2.5f),
        },
        _ => new WeaponRocketLauncher { trailTemplate = Gunfire.RocketTrail },
    };
}
