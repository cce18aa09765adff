using System.Numerics;

namespace Sorvik.Content;

/// <summary>Frame, axles, drive shaft and exhaust: seen when the car drives over the opening shot's camera, or flies as a wreck.</summary>
internal static class Underside
{
    /// <summary>These surfaces glow a little to stand in for light bounced off the road, which is not baked under the car.</summary>
    private static readonly Surface frame = Surface.Of(0x5c5650, 0.8f, glow: 0.2f), iron = Surface.Of(0x8a8e94, 0.5f, 0.4f, glow: 0.2f),
        rust = Surface.Of(0x9a5630, 0.9f, glow: 0.2f);

    public static void Add(Solid solid, CarPlan car)
    {
        // Close under the floor, since the opening shot's camera is only 0.15 m above the road.
        float y = MathF.Max(car.Shape.Sill.At(0) - 0.01f, 0.24f), front = car.Front.Z, rear = car.Rear.Z;
        float rail = MathF.Min(0.5f, car.Shape.Half.At(front) - 0.2f);
        // Cars with side pipes or stacks get no pipe under the floor: it would have to cross a wheel or the bed.
        bool endsUnderTail = car.Exhaust.Z < rear - 0.6f && car.Exhaust.Y < y + 0.15f;
        solid.BothSides(side =>
        {
            side.Of(frame).Block(
                new Vector3(rail - 0.05f, y - 0.04f, rear - 0.5f), new Vector3(rail + 0.05f, y + 0.04f, car.FrameStart ?? front + 0.3f));
            if (!endsUnderTail) return;
            side.Of(rust).Tube([new(0.26f, y, front - 0.3f), new(0.26f, y - 0.01f, rear + 0.4f), car.Exhaust with { Z = rear - 0.6f }],
                0.035f, 6, bend: 0, lids: false);
            if (side.IsFine)
                side.Of(iron).Rod(new Vector3(0.26f, y + 0.02f, rear + 0.5f), new Vector3(0.26f, y + 0.02f, rear + 1.1f), 0.08f, sides: 8);
        });
        for (int i = 1; i < 4 && solid.IsFine; i++)
            solid.Of(frame).Box(new Vector3(0, y, float.Lerp(rear, front, i / 4f)), new Vector3(2 * rail, 0.05f, 0.1f), 0);
        solid.Of(iron).Rod(new Vector3(0, y, rear), new Vector3(0, y, front), 0.04f, sides: 6);
        foreach (var axle in (ReadOnlySpan<Axle>)[car.Front, car.Rear])
            solid.Of(iron).Rod(new(-axle.MiddleX, y + 0.02f, axle.Z), new(axle.MiddleX, y + 0.02f, axle.Z), 0.05f, sides: 6);
        solid.Of(rust).Ball(new Vector3(0, y + 0.04f, rear), new Vector3(0.17f, 0.1f, 0.2f), 8);
    }
}
