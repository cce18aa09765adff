/*
 * Lists the build jobs for cars, their menu pictures, the saw blade, weapons and paint textures,
 * each with the source paths it depends on and the method that writes its output. A car's job
 * builds the body at two levels of detail, writes seams, body and wheels, then fits each part to
 * those same bodies and ends with the menu pictures. The asset names chosen here are the ones that
 * the vehicle templates load by, so both sides must change together.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>All vehicle assets. Each car is a separate job, so a change in its file rebuilds only that car.</summary>
internal static class VehicleAssets
{
    private const string Folder = "Content/Models/Vehicles/";

    /// <summary>A round blade of radius 1, lying flat.</summary>
    public const string Saw = "vehicles/saw";

    /// <summary>
    /// Sources shared by the cars, their pictures, the saw and the weapons. A helper that shapes
    /// these meshes but is missing here would not mark their jobs as out of date when it changes.
    /// </summary>
    private static readonly string[] common =
        ["Content/Shapes", Folder + "Body", Folder + "Fitting", Folder + "Paint", Folder + "VehicleAssets.cs", Folder + "CarParts.cs",
            Folder + "PartMarks.cs", "Engine/Animation/Curve.cs"];

    public static IReadOnlyList<CarPlan> Cars { get; } =
        [new Musclecar(), new Stray(), new Bailiff(), new Hotrod(), new Hotrod2(), new Buggy(), new Ricochet(), new Nocturne(),
            new Pickup2(), new Pickup()];

    public static void Plan(AssetPlan plan)
    {
        // The path is made from the class name: Buggy lists Cars/Buggy.cs, so class and file must
        // keep the same name. The mission data is listed because the menu pictures read the part
        // lists of mission vehicles from it.
        foreach (var car in Cars)
            plan.Add(car.Name, [.. common, Folder + "VehiclePictures.cs", $"{Folder}Cars/{car.GetType().Name}.cs",
                "Game/Data/Catalogue/GameDatas.MissionVehicles.cs"], output => Make(car, output));
        // Part pictures are a job of their own, so a change in PartPictures.cs does not write the
        // meshes again.
        foreach (var car in Cars)
            plan.Add(car.Name + "/pictures", [.. common, Folder + "VehiclePictures.cs", Folder + "PartPictures.cs",
                $"{Folder}Cars/{car.GetType().Name}.cs"], output => PartPictures.Make(car, output));
        plan.Add(Saw, common, MakeSaw);
        plan.Add("weapons", [.. common, Folder + "WeaponAssets.cs", Folder + "Weapons", Folder + "VehiclePictures.cs"], WeaponAssets.Make);
        plan.Add("vehicles/paint", ["Content/Shapes/SpaceNoise.cs", "Content/Textures", Folder + "Paint", Folder + "VehicleAssets.cs"],
            MakePaint);
    }

    private static void Make(CarPlan car, AssetOutput output)
    {
        output.Texture(car.Name + "/seams", SeamMap.Size, SeamMap.Size, PixelFormat.R8, car.Seams());
        // Both bodies are made once, ahead of the loop, because the fitted parts and the menu
        // pictures need them again.
        var (fine, simple) = (car.Body(1), car.Body(CarPlan.FarDetail));
        foreach (var (ending, detail) in CarPlan.Levels)
        {
            var body = detail == 1 ? fine : simple;
            CarMeshWriter.Write(output, $"{car.Name}/body{ending}", body.Shell, Vector3.Zero, car.PaintMap, new RayTree(body.Shell.Faces));
            foreach (var rim in Enum.GetValues<Rim>())
            {
                WriteWheel(output, $"{car.Name}/{rim}{ending}", Wheels.Make(car.Front, rim, detail));
                WriteWheel(output, $"{car.Name}/{rim}.rear{ending}", Wheels.Make(car.Rear, rim, detail));
            }
        }
        foreach (var part in CarParts.Fitted(car)) MakePart(car, part, fine, simple, output);
        VehiclePictures.Make(car, fine, output);
    }

    private static void MakePart(CarPlan car, FittedPart part, CarBody fine, CarBody simple, AssetOutput output)
    {
        string name = $"{car.Name}/{part.Type}";
        // The part's mesh and marks are stored relative to its mounting point, where the game
        // attaches it. First throws if the car has no mount for this placement.
        var pivot = car.Mounts.First(mount => mount.Placement == part.Placement).Place;
        foreach (var (ending, detail) in CarPlan.Levels)
        {
            // Each level of detail is fitted to its own body: window plates would sink into the flatter glass of the simple one.
            var fit = CarParts.Fit(part, detail == 1 ? fine : simple, detail);
            CarMeshWriter.Write(output, name + ending, fit.Made, pivot, car.PaintMap,
                new RayTree([.. simple.Shell.Faces, .. fit.Made.Faces]));
            // The marks' name carries no level ending, so they are written once, from the full
            // detail. With a pivot at height 1, a mark at height 1.5 is stored as 0.5.
            if (detail == 1) PartMarks.Write(output, name, fit.Marks, pivot);
        }
    }

    private static void WriteWheel(AssetOutput output, string name, Solid wheel) =>
        CarMeshWriter.Write(output, name, wheel, Vector3.Zero, null, new RayTree(wheel.Faces));

    private static void MakeSaw(AssetOutput output)
    {
        foreach (var (ending, detail) in CarPlan.Levels)
        {
            var saw = new Solid { Detail = detail };
            Fitter.Saw(saw);
            // The blade keeps its origin at the centre, so that a mark's size can scale it in
            // place: size 0.3 gives a radius of 0.3.
            CarMeshWriter.Write(output, Saw + ending, saw, Vector3.Zero, null, new RayTree([]));
        }
    }

    private static void MakePaint(AssetOutput output)
    {
        output.Texture("vehicles/wear", WearMap.Size, WearMap.Size, PixelFormat.Rgba8, WearMap.Draw());
        output.Texture("vehicles/grunge", GrungeMap.Size, GrungeMap.Size, PixelFormat.Rgba8, GrungeMap.Draw());
        foreach (var pattern in Enum.GetValues<Pattern>())
        {
            // The plain pattern gets no texture; the others each start on a fresh brush, which
            // also decides the pixel format.
            if (pattern == Pattern.Plain) continue;
            using var brush = new PatternBrush();
            Patterns.Draw(pattern, brush);
            var (format, pixels) = brush.Finish();
            output.Texture(Coat.TextureOf(pattern), PatternBrush.Size, PatternBrush.Size, format, pixels);
        }
    }
}
