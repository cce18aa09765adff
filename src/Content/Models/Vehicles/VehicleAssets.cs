using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Everything that the pack holds of vehicles. Each car is a job of its own: a change in its file makes only that one anew.</summary>
internal static class VehicleAssets
{
    private const string Folder = "Content/Models/Vehicles/";

    private static readonly string[] common =
        ["Content/Shapes", Folder + "Body", Folder + "Fitting", Folder + "Paint", Folder + "VehicleAssets.cs", "Engine/Animation/Curve.cs", "Engine/Graphics/Vertex.cs"];

    public static IReadOnlyList<CarPlan> Cars { get; } =
        [new Musclecar(), new Mustang(), new Dodge(), new Hotrod(), new Hotrod2(), new Buggy(), new Camaro(), new Ferrari(), new Pickup2(), new Pickup()];

    public static void Plan(AssetPlan plan)
    {
        foreach (var car in Cars) plan.Add(car.Name, [.. common, $"{Folder}Cars/{car.GetType().Name}.cs"], output => Make(car, output));
        plan.Add("vehicles/paint", ["Content/Shapes/SpaceNoise.cs", "Content/Textures", Folder + "Paint"], MakePaint);
    }

    private static void Make(CarPlan car, AssetOutput output)
    {
        output.Texture(car.Name + "/seams", SeamMap.Size, SeamMap.Size, PixelFormat.R8, car.Seams());
        foreach (var (ending, detail) in (ReadOnlySpan<(string, float)>)[("", 1), (".far", CarPlan.FarDetail)])
        {
            var body = car.Body(detail);
            var shade = new RayTree(body.Shell.Faces);
            CarMeshWriter.Write(output, $"{car.Name}/body{ending}", body.Shell, Vector3.Zero, car.PaintMap, shade);
            foreach (var rim in Enum.GetValues<Rim>())
            {
                WriteWheel(output, $"{car.Name}/{rim}{ending}", Wheels.Make(car.Front, rim, detail));
                WriteWheel(output, $"{car.Name}/{rim}.rear{ending}", Wheels.Make(car.Rear, rim, detail));
            }
        }
    }

    private static void WriteWheel(AssetOutput output, string name, Solid wheel) =>
        CarMeshWriter.Write(output, name, wheel, Vector3.Zero, null, new RayTree(wheel.Faces));

    private static void MakePaint(AssetOutput output)
    {
        output.Texture("vehicles/wear", WearMap.Size, WearMap.Size, PixelFormat.Rgba8, WearMap.Draw());
        output.Texture("vehicles/grunge", GrungeMap.Size, GrungeMap.Size, PixelFormat.Rgba8, GrungeMap.Draw());
        foreach (var pattern in Enum.GetValues<Pattern>())
        {
            using var brush = new PatternBrush();
            Patterns.Draw(pattern, brush);
            output.Texture(Coat.TextureOf(pattern), PatternBrush.Size, PatternBrush.Size, PixelFormat.Rgba8, brush.Pixels);
        }
    }
}
