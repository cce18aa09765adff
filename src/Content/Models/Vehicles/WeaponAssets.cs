/*
 * Writes the meshes, marks and pictures of the weapons, and the meshes of the rocket. Make builds
 * the rocket at each level of detail and then calls MakeWeapons, which handles the weapon types in
 * parallel, so several threads write to the same output. The order of Pieces matters:
 * Weapon3D.Pieces and WeaponTemplates both match its names by position to stand, head and barrels.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The weapons in the pack: three meshes each, their marked points, and a picture.</summary>
internal static class WeaponAssets
{
    public static readonly string[] Pieces = ["stand", "head", "barrels"];

    public const string Rocket = "weapons/rocket";

    public static void Make(AssetOutput output)
    {
        foreach (var (ending, detail) in CarPlan.Levels)
        {
            var rocket = WeaponMaker.Rocket(detail);
            CarMeshWriter.Write(output, Rocket + ending, rocket, Vector3.Zero, null, new RayTree(rocket.Faces));
        }
        MakeWeapons(output);
    }

    private static void MakeWeapons(AssetOutput output) => Parallel.ForEach(WeaponMaker.All, type =>
    {
        string name = $"weapons/{type}";
        foreach (var (ending, detail) in CarPlan.Levels)
        {
            var weapon = WeaponMaker.Make(type, detail);
            var shade = new RayTree(weapon.Together.Faces);
            foreach (var (piece, solid, place) in weapon.Pieces(Pieces))
            {
                // Each piece is shaded in its assembled position, and then moved to its own pivot.
                var placed = new Solid { Detail = detail }.Add(solid, Matrix4x4.CreateTranslation(place));
                CarMeshWriter.Write(output, $"{name}/{piece}{ending}", placed, place, null, shade);
            }
            // Marks and picture have no level in their names, so levels with a detail below 1
            // write meshes only.
            if (detail < 1) continue;
            PartMarks.Write(output, name, [("Barrels", weapon.BarrelPivot, 1), ("Ejector", weapon.Ejector, 1),
                .. weapon.Muzzles.Select(place => ("Muzzle", place, 1f))], Vector3.Zero);
            VehiclePictures.Make(name, weapon.Together, output);
        }
    });
}
