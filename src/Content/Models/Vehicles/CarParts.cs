/*
 * Matches the part names in ePartType to a car's designs and builds one part at a time. Named
 * picks the car's names for one place, Fitted and Paints pair them by position with the plan's
 * lists, and Fit runs a chosen design on a body. Lengths are not compared, so the enum's order and
 * the plan's lists must be kept in step.
 */
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>A part of one car that has its own shape.</summary>
internal sealed record FittedPart(ePartType Type, ePartPlacement Placement, bool IsStock, Action<Fitter> Build);

/// <summary>
/// Which parts exist for a car. Their numbers follow from their names: "side_mustang_3" is the mustang's third side part.
/// </summary>
internal static class CarParts
{
    private static readonly (string Name, ePartPlacement Placement, Func<Designs, IReadOnlyList<Action<Fitter>>> Of)[] places =
    [
        ("front_bumper", ePartPlacement.FrontBumper, designs => designs.FrontBumpers),
        ("back_bumper", ePartPlacement.BackBumper, designs => designs.BackBumpers),
        ("roof", ePartPlacement.Roof, designs => designs.Roofs),
        ("side", ePartPlacement.Side, designs => designs.Sides),
        ("window", ePartPlacement.Window, designs => designs.Windows),
    ];

    public static readonly ePartType[] Wheels =
        [ePartType.wheel_stock, ePartType.wheel_1, ePartType.wheel_2, ePartType.wheel_3, ePartType.wheel_4, ePartType.wheel_5];

    public static IEnumerable<FittedPart> Fitted(CarPlan car)
    {
        // A stock name must start with one of the names in places, or First throws while the
        // sequence is being read.
        foreach (var (type, build) in car.Parts.Stock)
            yield return new FittedPart(type, places.First(place => type.ToString().StartsWith(place.Name)).Placement, true, build);
        // Stock names are dropped before pairing, or they would take designs meant for numbered
        // parts. Zip stops at the shorter side, so a surplus name or design disappears without an
        // error.
        foreach (var (name, placement, of) in places)
            foreach (var (type, build) in Named(name, car).Where(part => !part.ToString().Contains("stock")).Zip(of(car.Parts)))
                yield return new FittedPart(type, placement, false, build);
    }

    public static Fitter Fit(FittedPart part, CarBody body, float detail)
    {
        // AtRear is set before Build runs, so the same design can serve either end.
        var fit = new Fitter(body, detail) { AtRear = part.Placement == ePartPlacement.BackBumper };
        part.Build(fit);
        return fit;
    }

    public static IEnumerable<(ePartType Type, Coat Coat)> Paints(CarPlan car) => Named("paint", car).Zip(car.Paints);

    public static IEnumerable<ePartType> Stock(CarPlan car) =>
        [Paints(car).First().Type, ePartType.wheel_stock, .. car.Parts.Stock.Select(part => part.Part)];

    /// <summary>
    /// GetValues orders by numeric value, not by name, and that order decides which design or paint
    /// each name gets.
    /// </summary>
    private static IEnumerable<ePartType> Named(string place, CarPlan car) =>
        Enum.GetValues<ePartType>().Where(part => part.ToString() is var name && name.StartsWith(place) && name.Contains(car.PartName));
}
