using System.Numerics;
using Sorvik.Game;
using static Sorvik.Game.ePartType;

namespace Sorvik.Content;

/// <summary>
/// A weapon in three pieces: a stand that stays, a head that aims (it turns round <see cref="Pivot"/>), and barrels that turn round their
/// axis.
/// Oversized on purpose: the player sees it small, from behind.
/// </summary>
internal sealed record Weapon3D(Solid Stand, Solid Head, Solid Barrels, Vector3 BarrelPivot, IReadOnlyList<Vector3> Muzzles,
    Vector3 Ejector)
{
    /// <summary>The centre of the yoke above the roof.</summary>
    public static readonly Vector3 Pivot = new(0, 0.30f, 0);

    /// <summary>Each piece with its place on the stand.</summary>
    public IEnumerable<(string Name, Solid Solid, Vector3 Place)> Pieces(string[] names) =>
        [(names[0], Stand, Vector3.Zero), (names[1], Head, Pivot), (names[2], Barrels, Pivot + BarrelPivot)];

    public Solid Together => new Solid { Detail = Stand.Detail }
        .Add(Stand).Add(Head, Matrix4x4.CreateTranslation(Pivot)).Add(Barrels, Matrix4x4.CreateTranslation(Pivot + BarrelPivot));
}

/// <summary>
/// Builds all weapons. In each family the second has a shield and red muzzles, and the third twice the barrels and brass trim.
/// </summary>
internal static partial class WeaponMaker
{
    public static readonly ePartType[] All = [.. Enum.GetValues<ePartType>().Where(type => type is > MIN_WEAPON and < MAX_WEAPON)];

    public static Weapon3D Make(ePartType type, float detail)
    {
        Solid New() => new() { Detail = detail };
        var (stand, head, barrels) = (New(), New(), New());
        Stand(stand, type == weapon_rifle_turret ? 1.3f : 1);
        int grade = type switch
        {
            weapon_rifle_02 or weapon_shotgun_02 or weapon_minigun_02 => 2,
            weapon_rifle_03 or weapon_shotgun_03 or weapon_minigun_03 => 3,
            _ => 1
        };
        var accent = grade switch { 1 => Surface.DarkSteel, 2 => Surface.Red, _ => Surface.Brass };
        var (pivot, muzzles) = type switch
        {
            weapon_shotgun or weapon_shotgun_02 or weapon_shotgun_03 => Shotgun(head, barrels, grade, accent),
            weapon_minigun or weapon_minigun_02 or weapon_minigun_03 => Minigun(head, barrels, grade, accent),
            weapon_rocket => Rockets(head, barrels),
            weapon_rifle_turret => Turret(head, barrels),
            _ => Rifle(head, barrels, grade, accent),
        };
        if (grade > 1) Shield(head, grade == 3 ? 0.34f : 0.30f, accent);
        return new Weapon3D(stand, head, barrels, pivot, muzzles, new Vector3(0.14f, 0.04f, -0.05f));
    }

    /// <summary>A ring on the roof, a post and a yoke.</summary>
    private static void Stand(Solid s, float size) => s.At(Matrix4x4.CreateScale(size, 1, size), _ =>
    {
        s.Of(Surface.DarkSteel).Rod(new(0, -0.10f, 0), new(0, 0.03f, 0), 0.24f, 0.012f, 22);
        s.Of(Surface.Gunmetal).Rod(new(0, 0.03f, 0), new(0, 0.07f, 0), 0.19f, 0.012f, 22);
        s.Of(Surface.Steel).Rod(new(0, 0.07f, 0), new(0, 0.20f, 0), 0.07f, 0, 12);
        if (s.IsFine)
            for (int i = 0; i < 8; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
                s.Of(Surface.Chrome).Rod(new(cos * 0.215f, 0.025f, sin * 0.215f), new(cos * 0.215f, 0.045f, sin * 0.215f), 0.014f, 0, 6);
            }
    });

    /// <summary>The fork that carries the gun; the origin is its axle.</summary>
    private static void Yoke(Solid s, float half)
    {
        s.Of(Surface.DarkSteel).Block(new(-half - 0.02f, -0.13f, -0.06f), new(half + 0.02f, -0.10f, 0.06f), 0.008f);
        s.BothSides(_ =>
        {
            s.Of(Surface.DarkSteel).Block(new(half, -0.12f, -0.055f), new(half + 0.025f, 0.04f, 0.055f), 0.008f);
            s.Of(Surface.Chrome).Rod(new(half + 0.02f, 0, 0), new(half + 0.045f, 0, 0), 0.03f, 0.005f, 10);
        });
    }

    /// <summary>Two halves with a gap for the barrels, leaning back.</summary>
    private static void Shield(Solid s, float high, Surface rim)
    {
        Vector2[] half = [new(0.10f, 0.10f), new(0.12f, high), new(0.28f, high), new(0.36f, high * 0.55f), new(0.34f, -0.10f),
            new(0.10f, -0.14f)];
        s.BothSides(_ => s.At(Matrix4x4.CreateRotationX(-0.14f) * Matrix4x4.CreateTranslation(0, 0, 0.16f), _ =>
        {
            s.Of(Surface.Steel).Plate(half, 0.02f, 0.006f);
            if (s.IsFine) s.Of(rim).Block(new(0.14f, high - 0.045f, 0.010f), new(0.27f, high - 0.02f, 0.016f));
        }));
    }

    /// <summary>A box of cartridges with a belt of brass into the gun.</summary>
    private static void Ammunition(Solid s, Surface box, float size = 1)
    {
        s.Of(box).Block(new(-0.36f * size, -0.12f, -0.16f), new(-0.15f, 0.08f, 0.10f), 0.014f);
        if (s.IsFine) s.Of(Surface.DarkSteel).Block(new(-0.365f * size, 0.04f, -0.165f), new(-0.145f, 0.055f, 0.105f));
        int rounds = s.IsFine ? 8 : 3;
        s.Of(Surface.Brass);
        for (int i = 0; i < rounds; i++)
        {
            float t = (i + 0.5f) / rounds;
            var place = new Vector3(-0.24f + 0.18f * t, 0.08f + 0.07f * MathF.Sin(t * MathF.PI), -0.03f);
            s.Rod(place + new Vector3(0, 0, -0.05f), place + new Vector3(0, 0, 0.06f), s.IsFine ? 0.011f : 0.022f, 0, 6);
        }
    }

    /// <summary>A tube whose mouth is dark, along z.</summary>
    private static void Barrel(Solid s, Vector3 from, float length, float radius, Surface surface, int sides = 10)
    {
        s.At(from, _ =>
        {
            s.Of(surface).Spin([(radius * 0.7f, length), (radius, length), (radius, 0)], sides, 0.5f);
            s.Of(Surface.Black).Spin([(0, length - 0.03f), (radius * 0.7f, length - 0.03f), (radius * 0.7f, length)], sides, 0);
        });
    }
}
