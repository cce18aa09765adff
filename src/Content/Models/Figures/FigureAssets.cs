/*
 * Registers one job that collects the plans of all figure parts, lays out a shared SkinAtlas for
 * them, then draws the texture and builds the meshes in parallel. The atlas needs the complete
 * list first, since each mesh looks up its texture coordinates there by part name.
 */
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Builds all zombie meshes and the one texture that they share.</summary>
public static class FigureAssets
{
    private static readonly string[] sources =
    [
        "Content/Models/Figures", "Content/Shapes/Mesher.cs", "Content/Shapes/SpaceNoise.cs",
        "Content/Shapes/Sculpt.cs", "Content/Shapes/Shape.cs",
        "Content/Shapes/Simplifier.cs", "Engine/Animation/FigureBuild.cs", "Engine/Animation/FigurePart.cs",
    ];

    public static void Plan(AssetPlan plan) => plan.Add("figures", sources, Make);

    public static List<FigurePartPlan> Parts()
    {
        // The three general lists share this anatomy; Grabber, Striker and Crusher take no
        // argument.
        var normal = new Anatomy(FigureBuild.Of(FigureKind.Normal), 0.85f);
        return [.. Heads.All(normal), .. Torsos.All(normal), .. Trousers.All(normal), .. Grabber.All(), .. Striker.All(), .. Crusher.All()];
    }

    private static void Make(AssetOutput output)
    {
        var parts = Parts();
        var atlas = new SkinAtlas(2048, parts);
        // The texture takes longer than any part, and the largest parts take longer than the rest.
        Parallel.Invoke(
            () =>
            {
                // Both pictures have the same size and layout, so one set of texture coordinates
                // serves either. Draw runs while other threads call atlas.Map, so Map can't wait
                // for its result.
                var (red, green) = atlas.Draw();
                output.Texture("figures/skin", atlas.Width, atlas.Height, PixelFormat.Rgba8, red);
                output.Texture("figures/skin-green", atlas.Width, atlas.Height, PixelFormat.Rgba8, green);
            },
            () => Parallel.ForEach(parts.OrderByDescending(part => part.Triangles[0]), part => FigurePartMaker.Make(part, atlas, output)));
    }
}
