using System.Numerics;
using static Sorvik.Content.Skins;

namespace Sorvik.Content;

/// <summary>Cars that were left where they stood. Their fronts look forward.</summary>
internal static class Wrecks
{
    /// <summary>The lengths that make one car different from another, in metres from the middle, front first.</summary>
    public sealed record Build(
        float Nose, float Bonnet, float RoofFrom, float RoofTo, float Boot, float Tail, float Height, float BootHeight)
    {
        public float Width { get; init; } = 1.86f;
        public float Belt { get; init; } = 0.88f;
        public int Paint { get; init; } = CarPaint;
        public bool IsBurnt { get; init; }
        public bool HasFuelOnRoof { get; init; }
    }

    public static readonly Build
        Sedan = new(2.3f, 1.05f, 0.35f, -0.75f, -1.4f, -2.3f, 1.42f, 0.96f),
        Hatchback = new(1.95f, 0.95f, 0.3f, -1.25f, -1.75f, -1.95f, 1.5f, 0.98f),
        Van = new(2.35f, 1.75f, 1.15f, -2.15f, -2.3f, -2.35f, 1.98f, 1.1f),
        Pickup = new(2.5f, 1.2f, 0.6f, -0.35f, -0.55f, -2.5f, 1.66f, 0.98f) { Belt = 0.98f },
        Charred = Sedan with { Height = 1.36f, Paint = Skins.Charred, IsBurnt = true },
        FuelCar = Sedan with { HasFuelOnRoof = true };

    public static void Car(Solid solid, Build car)
    {
        float half = car.Width / 2, belt = car.Belt;
        // The lower body, narrower at both ends and at the sills.
        solid.Material = car.Paint;
        Vector3[] Section(float z, float width, float low, float high) =>
        [
            new(-width * 0.94f, low, z), new(-width, (low + high) / 2, z), new(-width * 0.95f, high, z),
            new(width * 0.95f, high, z), new(width, (low + high) / 2, z),
            new(width * 0.94f, low, z),
        ];
        solid.Loft(
        [
            Section(car.Nose, half * 0.88f, 0.42f, belt * 0.8f),
            Section(car.Nose - 0.3f, half, 0.28f, belt * 0.92f),
            Section(car.Bonnet, half, 0.26f, belt),
            Section(car.Boot, half, 0.26f, MathF.Max(car.BootHeight, belt)),
            Section(car.Tail + 0.3f, half, 0.28f, car.BootHeight),
            Section(car.Tail, half * 0.9f, 0.42f, car.BootHeight * 0.94f),
        ]);
        // The cabin: a roof on dark glass.
        float roof = half * 0.8f, glass = half * 0.9f;
        solid.Material = car.IsBurnt ? Black : Glass;
        Vector3[] Ring(float width, float y, float front, float back) =>
            [new(-width, y, back), new(-width, y, front), new(width, y, front), new(width, y, back)];
        var foot = Ring(glass, belt - 0.02f, car.Bonnet, car.Boot);
        var top = Ring(roof, car.Height - 0.07f, car.RoofFrom, car.RoofTo);
        solid.Band(foot, top);
        solid.Material = car.Paint;
        solid.Loft([top, Ring(roof * 0.97f, car.Height, car.RoofFrom - 0.08f, car.RoofTo + 0.08f)]);
        solid.BothSides(side =>
        {
            Pillar(foot[2], top[2]);
            Pillar(foot[3], top[3]);
            if (solid.IsFine) Pillar((foot[2] + foot[3]) / 2, (top[2] + top[3]) / 2);
            void Pillar(Vector3 from, Vector3 to) => side.Rod(from, to, 0.045f, sides: 4);
        });
        Details(solid, car, half);
        if (car.HasFuelOnRoof) FuelRack(solid, car.Height);
    }

    private static void Details(Solid solid, Build car, float half)
    {
        solid.Material = car.IsBurnt ? DarkIron : Chrome;
        solid.Box(new Vector3(0, 0.44f, car.Nose + 0.03f), new Vector3(half * 1.86f, 0.17f, 0.14f), 0.03f);
        // The rear bumper hangs.
        solid.At(Matrix4x4.CreateRotationZ(0.05f) * Matrix4x4.CreateTranslation(0, 0.43f, car.Tail - 0.03f), _ =>
            solid.Box(new Vector3(half * 1.86f, 0.17f, 0.14f), 0.03f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            solid.Material = car.IsBurnt ? Black : HeadLight;
            solid.Box(new Vector3(side * half * 0.64f, 0.62f, car.Nose - 0.01f), new Vector3(0.34f, 0.14f, 0.08f), 0.01f);
            solid.Material = car.IsBurnt ? Black : TailLight;
            solid.Box(new Vector3(side * half * 0.66f, 0.72f, car.Tail + 0.02f), new Vector3(0.32f, 0.16f, 0.08f), 0.01f);
            foreach (float axle in (ReadOnlySpan<float>)[car.Nose - 0.82f, car.Tail + 0.8f])
                Wheel(solid, new Vector3(side * (half - 0.06f), 0.31f, axle), 0.33f, car.IsBurnt);
        }
        if (!solid.IsFine) return;
        solid.Material = Black;
        solid.Box(new Vector3(0, 0.63f, car.Nose - 0.015f), new Vector3(half * 0.78f, 0.13f, 0.06f), 0);
        solid.Material = White;
        solid.Box(new Vector3(0, 0.6f, car.Tail - 0.005f), new Vector3(0.46f, 0.12f, 0.04f), 0);
    }

    internal static void Wheel(Solid solid, Vector3 middle, float radius, bool isBurnt = false)
    {
        const float Half = 0.12f;
        solid.At(Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(middle), _ =>
        {
            solid.Material = isBurnt ? Skins.Charred : Rubber;
            solid.Spin([(0, Half), (radius * 0.9f, Half), (radius, Half * 0.6f), (radius, -Half * 0.6f),
                (radius * 0.9f, -Half), (0, -Half)], 12);
            solid.Material = isBurnt ? Rust : Steel;
            solid.Spin([(0, Half + 0.015f), (radius * 0.55f, Half + 0.015f), (radius * 0.55f, -Half - 0.015f), (0, -Half - 0.015f)], 8);
        });
    }

    /// <summary>Fuel drums that nobody could overlook, or miss.</summary>
    private static void FuelRack(Solid solid, float height)
    {
        solid.Material = DarkIron;
        solid.Box(new Vector3(0, height + 0.05f, -0.2f), new Vector3(1.5f, 0.07f, 1.25f), 0);
        foreach (float z in (ReadOnlySpan<float>)[-0.55f, 0.15f])
            solid.At(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(0.66f, height + 0.38f, z), _ =>
            {
                solid.Material = Red;
                solid.Lathe([new(0.28f, 0), new(0.31f, 0.05f), new(0.31f, 1.27f), new(0.28f, 1.32f)], 12);
                solid.Material = Yellow;
                solid.Lathe([new(0.32f, 0.5f), new(0.32f, 0.82f)], 12);
            });
    }

    /// <summary>What is left of a car after it has exploded.</summary>
    public static void BurntOut(Solid solid)
    {
        Car(solid, Charred with { Height = 1.18f, Paint = Burnt });
        solid.Material = Slag;
        solid.Ball(new Vector3(0.1f, 0.62f, 1.5f), new Vector3(0.6f, 0.4f, 0.5f), 8);
    }
}
