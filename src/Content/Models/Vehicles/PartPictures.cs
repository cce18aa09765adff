using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The pictures of the parts panel: each part by itself, as it is cut for one car, and the car in each of its paints.</summary>
internal static class PartPictures
{
    private const int Width = 384, Height = 256;

    public static void Make(CarPlan car, AssetOutput output)
    {
        var body = car.Body(1);
        foreach (var (type, _) in CarParts.Paints(car))
            Put(type, VehiclePictures.Pose(car, body, [type, .. CarParts.Stock(car).Skip(1)])
                .Take(Width, Height, -50, 22, withShadow: false));
        foreach (var (type, rim) in CarParts.Wheels.Zip(car.Rims)) Put(type, Photograph(Wheels.Make(car.Front, rim, 1), 68, 8));
        foreach (var part in CarParts.Fitted(car))
        {
            var fit = CarParts.Fit(part, body, 1);
            var made = new Solid().Add(fit.Made);
            foreach (var (name, place, size) in fit.Marks)
                if (name == "Saw") made.At(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(place), Fitter.Saw);
            if (part.Placement == ePartPlacement.Side) made.Faces.RemoveAll(static face => face.A.X > 0);
            if (part.Placement == ePartPlacement.Window) AddCabin(made, body);
            var (yaw, pitch) = part.Placement switch
            {
                ePartPlacement.FrontBumper => (-42, 18),
                ePartPlacement.BackBumper => (-138, 18),
                ePartPlacement.Side => (-50, 16),
                _ => (-48, 26),
            };
            if (made.Faces.Count > 0) Put(part.Type, Photograph(made, yaw, pitch));
        }

        void Put(ePartType type, Picture picture) =>
            output.Texture($"parts/{car.Type}/{type}", Width, Height, PixelFormat.Rgba8, picture.Pixels);

        // Surfaces in body paint are shown in the car's first colour.
        Picture Photograph(Solid part, float yaw, float pitch) =>
            new Portrait(part) { Paint = (face, _) => PaintMap.IsPaint(face.Material) ? Surface.Of(car.Paints[0].First, 0.3f) : null }
                .Take(Width, Height, yaw, pitch, margin: 0.04f, withShadow: false);
    }

    /// <summary>Adds the cabin, because bars and grilles are unrecognisable without the windows that they cover.</summary>
    private static void AddCabin(Solid part, CarBody body)
    {
        if (part.Faces.Count == 0) return;
        float sill = part.Faces.Min(static face => face.Low.Y) - 0.02f;
        float back = part.Faces.Min(static face => face.Low.Z) - 0.3f, front = part.Faces.Max(static face => face.High.Z) + 0.05f;
        part.Faces.AddRange(body.Shell.Faces.Where(face => face.High.Y > sill + 0.06f && face.Low.Z > back && face.High.Z < front));
    }
}
