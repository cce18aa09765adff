/*
 * Builds a whole car as one solid from body, worn parts, wheels and coat, then photographs it from
 * a fixed angle. Make does this for the stock car and for the mission vehicles based on it, and
 * writes each picture in colour and in grey. Pose is also used by the parts panel, which takes its
 * own view of the car in each paint.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The menu pictures of vehicles and weapons, rendered from their models on a transparent background:
/// "vehicles/mustang", and "vehicles/mustang_locked" in grey.
/// </summary>
internal static class VehiclePictures
{
    private const int Width = 768, Height = 512;

    // Drawn once per process, because the pack stores these maps in another format.
    private static readonly Lazy<byte[]> wear = new(WearMap.Draw);

    public static void Make(CarPlan car, CarBody body, AssetOutput output)
    {
        Make(car.Name, Photograph(car, body, CarParts.Stock(car)), output);
        // Mission vehicles are the enum values above max. Each is drawn by the job of the car it
        // is based on, wearing the parts in its saved data.
        foreach (var special in Enum.GetValues<eVehicle>().Where(vehicle => vehicle > eVehicle.max))
        {
            var mission = GameDatas.GetMissionVehicle(special);
            if (mission.VehicleId == car.Type) Make($"vehicles/{special}", Photograph(car, body, mission.SaveData.partList), output);
        }
    }

    public static void Make(string name, Solid thing, AssetOutput output) =>
        Make(name, new Portrait(thing).Take(Width, Height, -50, 14), output);

    private static void Make(string name, Picture picture, AssetOutput output)
    {
        output.Texture(name, Width, Height, PixelFormat.Rgba8, picture.Pixels);
        output.Texture(name + "_locked", Width, Height, PixelFormat.Rgba8, Grey(picture.Pixels));
    }

    private static Picture Photograph(CarPlan car, CarBody body, IEnumerable<ePartType> parts) =>
        Pose(car, body, parts).Take(Width, Height, -38, 15);

    /// <summary>A car that wears these parts, ready to be photographed.</summary>
    public static Portrait Pose(CarPlan car, CarBody body, IEnumerable<ePartType> parts)
    {
        // One set answers for fitted parts, wheels and paint alike, so the order of the parts does
        // not matter.
        var worn = parts.ToHashSet();
        var whole = new Solid().Add(body.Shell);
        foreach (var part in CarParts.Fitted(car))
        {
            if (!worn.Contains(part.Type)) continue;
            var fit = CarParts.Fit(part, body, 1);
            whole.Add(fit.Made);
            // Blades are not in the fitted mesh, only marked. The unit blade is scaled first and
            // then moved; the other way round, the size would also scale its position.
            foreach (var (name, place, size) in fit.Marks)
                if (name == "Saw") whole.At(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(place), Fitter.Saw);
        }
        // Wheel parts and rims run in parallel, so the third wheel part means the third rim.
        // Without a wheel part FindIndex gives -1, which becomes 0, the first rim.
        var rim = car.Rims[Math.Max(0, Array.FindIndex(CarParts.Wheels, worn.Contains))];
        // Raising a wheel by its radius lets it stand on height 0.
        foreach (var axle in (ReadOnlySpan<Axle>)[car.Front, car.Rear])
            whole.BothSides(_ => whole.Add(Wheels.Make(axle, rim, 1), Matrix4x4.CreateTranslation(axle.MiddleX, axle.Radius, axle.Z)));
        // If no paint is worn, the default tuple has a null coat and the car's first paint is
        // used.
        var coat = CarParts.Paints(car).FirstOrDefault(paint => worn.Contains(paint.Type)).Coat ?? car.Paints[0];
        using var pattern = new PatternBrush();
        Patterns.Draw(coat.Pattern, pattern);
        var paint = new CoatSampler(coat, car.PaintMap, pattern.Pixels, car.Seams(), wear.Value);
        return new Portrait(whole) { Paint = (face, place) => PaintMap.IsPaint(face.Material) ? paint.At(face, place) : null };
    }

    /// <summary>Grey and a little darker, with a trace of cold blue.</summary>
    private static byte[] Grey(byte[] pixels)
    {
        // Works on a copy, since the coloured picture uses the same array; alpha is carried over
        // unchanged.
        byte[] grey = [.. pixels];
        for (int i = 0; i < grey.Length; i += 4)
        {
            // The weights add up to 1, so white gives 255 * 0.62 = 158.1 and the pixel (148, 158,
            // 170). Even the raised blue stays below 255, so the casts cannot overflow.
            float light = (0.3f * grey[i] + 0.59f * grey[i + 1] + 0.11f * grey[i + 2]) * 0.62f;
            (grey[i], grey[i + 1], grey[i + 2]) = ((byte)(light * 0.94f), (byte)light, (byte)(light * 1.08f));
        }
        return grey;
    }
}
