using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Which parts exist for a car, in the order of their numbers, and how their templates are built.</summary>
internal static class CarParts
{
    private static readonly ePartType[] wheels =
        [ePartType.wheel_stock, ePartType.wheel_1, ePartType.wheel_2, ePartType.wheel_3, ePartType.wheel_4, ePartType.wheel_5];

    public static IEnumerable<(ePartType Part, Action<Node> Build)> Of(CarPlan car)
    {
        foreach (var (i, paint) in Named("paint", car.PartName).Index())
        {
            var coat = car.Paints[i];
            yield return (paint, node =>
            {
                Mark(node, paint, ePartPlacement.Paint);
                node.Add(new PaintLook
                {
                    Texture = coat.Texture,
                    Colors = [Color.Rgb(coat.First), Color.Rgb(coat.Second), Color.Rgb(coat.Third), Color.Rgb(coat.Fourth)],
                    Age = coat.Age,
                });
            }
            );
        }
        foreach (var (i, wheel) in wheels.Index())
        {
            var rim = car.Rims[i];
            yield return (wheel, node =>
            {
                Mark(node, wheel, ePartPlacement.Wheel);
                node.Add(new CarMesh($"{car.Name}/{rim}") { RearWheel = new CarMesh($"{car.Name}/{rim}.rear") });
            }
            );
        }
    }

    public static IEnumerable<ePartType> Stock(CarPlan car) => [Named("paint", car.PartName).First(), ePartType.wheel_stock];

    /// <summary>The members whose names tell the place and the car, in the order of their numbers: from the plainest to the best.</summary>
    public static IEnumerable<ePartType> Named(string place, string car) =>
        Enum.GetValues<ePartType>().Where(part => part.ToString() is var name && name.StartsWith(place) && name.Contains(car));

    private static void Mark(Node node, ePartType part, ePartPlacement placement) => node.Add(new Part { partType = part, partPlacement = placement });
}
