/*
 * Describes an open two-seater whose painted body is only a low tub, with the rest added as tubes
 * and fittings. Cut hollows the tub and marks openings in the air above it, and Dress then adds
 * the cage, seats, suspension arms and engine. The cage height, the openings and the weapon seat
 * are separate numbers that must agree.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>SCUTTLE: two seats in a cage of tubes, on long springs.</summary>
internal sealed class Buggy : CarPlan
{
    public override eVehicle Type => eVehicle.buggy;
    /// <summary>
    /// Sits 0.04 above the cage's height of 1.54 in Dress, because there is no sheet metal roof to
    /// carry it.
    /// </summary>
    public override Vector3 WeaponSeat => new(0, 1.58f, -0.21f);
    public override Vector2 RoofSize => new(0.84f, 0.68f);
    public override float BumperHeight => 0.50f;
    public override float BumperHalf(bool atRear) => 0.46f;
    /// <summary>
    /// Lies behind both the tub's tail at -0.95 and the rear axle at -1.30, since the body ends
    /// well before the rear wheels.
    /// </summary>
    public override float? FrameEnd => -1.7f;
    public override Vector3 Exhaust => new(0.30f, 0.82f, -1.84f);
    /// <summary>
    /// Covers the tub only, not the cage: the shoulder peaks at 0.84 with a crown of 0.08, about
    /// 0.92. Raising this to the cage's height would stretch the paint pattern and leave the tub
    /// only its lower part.
    /// </summary>
    public override float Top => 1.0f;
    public override Rim StockRim => Rim.OffRoad;

    public override Axle Front { get; } = new(1.35f, 0.42f, 0.26f, 0.98f);
    public override Axle Rear { get; } = new(-1.30f, 0.47f, 0.34f, 1.04f);

    public override CarShape Shape { get; } = new()
    {
        Tail = -0.95f,
        Nose = 1.72f,
        Half = Curve.Through((-0.95f, 0.46f), (-0.5f, 0.56f), (0.4f, 0.56f), (1.0f, 0.42f), (1.72f, 0.26f)),
        Shoulder = Curve.Through((-0.95f, 0.74f), (0.3f, 0.80f), (0.9f, 0.84f), (1.72f, 0.60f)),
        ShoulderRatio = new(new Curve.Key(0, 0.88f)),
        Crown = Curve.Through((-0.95f, 0.01f), (0.3f, 0.03f), (0.9f, 0.08f), (1.72f, 0.04f)),
        Crease = Curve.Through((-0.95f, 0.60f), (1.0f, 0.62f), (1.72f, 0.50f)),
        Sill = Curve.Through((-0.95f, 0.36f), (0.8f, 0.34f), (1.72f, 0.42f)),
        Tuck = 0.06f,
        CreaseRound = 0.08f,
        EndRound = 0.24f,
        EndNarrow = 0.08f,
        NoseBow = 0.08f,
        TailBow = 0.04f,
        Fender = 0,
    };

    protected override void Cut(Bodywork body)
    {
        // Seen along y, the points are (x, z). The depth of 0.36 puts the floor near 0.4, just
        // above the sill curve at 0.34 to 0.36, so there is little room to go deeper.
        body.Press(Vector3.UnitY, [new(-0.44f, -0.80f), new(0.44f, -0.80f), new(0.42f, 0.52f), new(-0.42f, 0.52f)], -0.36f, 1,
            Surface.Black, Surface.Black);
        // The corners are full points in space, because they lie between 0.88 and 1.52, above the
        // tub, where there is no surface to project an outline onto.
        body.Opening(Vector3.UnitZ, new(-0.44f, 0.88f, 0.64f), new(0.44f, 0.88f, 0.64f), new(0.42f, 1.52f, 0.16f),
            new(-0.42f, 1.52f, 0.16f));
        body.Opening(Vector3.UnitX, new(0.46f, 0.86f, -0.72f), new(0.46f, 0.86f, 0.56f), new(0.43f, 1.52f, 0.10f),
            new(0.43f, 1.52f, -0.54f));
    }

    /// <summary>
    /// The steering wheel's x of -0.24 mirrors the seats' 0.24, so it stands before one seat only.
    /// The engine at z = -1.15 hangs behind the tub's tail at -0.95.
    /// </summary>
    protected override void Dress(Fitter fit) => fit
        .Cage(0.52f, 1.54f).Seats(0.24f, -0.42f, 0.48f).SteeringWheel(-0.24f, 0.86f, 0.22f)
        .RoundLamps(0.17f, 0.60f, 0.07f)
        .Arms(Front, 0.30f).Arms(Rear, 0.34f)
        .RearEngine(-1.15f, 0.62f)
        .RoundTailLamps(0.40f, 0.66f, 0.05f);

    /// <summary>
    /// The first coat is the one CarParts.Stock hands out, so reordering this list changes how a
    /// new car looks.
    /// </summary>
    public override IReadOnlyList<Coat> Paints { get; } =
    [
        new(Pattern.Band, 0xd9961c, 0x1a1a18, 0x1a1a18, Age: 0.6f), new(Pattern.Hazard, 0xe0d6bc, 0xa02a14, 0xa02a14),
            new(Pattern.Camouflage, 0xb89a68, 0x8a6a3c, 0x5c4a30, 0xd0b888, 0.9f),
        new(Pattern.Shark, 0x2a6a70, 0x8e1712, 0xe0d6bc, 0x101010), new(Pattern.Flames, 0x1a1a1c, 0x3a8a1c, 0x8ac82c, 0xe8f078, 0.3f),
            new(Pattern.Tiger, 0xc84a12, 0x141210, Age: 0.4f),
    ];

    /// <summary>
    /// The tub has no bumper at the front when new: Stock lists only a roof and a back bumper.
    /// </summary>
    public override Designs Parts { get; } = new()
    {
        Stock =
        [
            (ePartType.roof_stock, fit => fit.RoofLamps(4, 0.065f, 0.02f)),
            (ePartType.back_bumper_buggy_stock, fit => fit.Rail(0, 0.02f, 0.028f)),
        ],
        FrontBumpers = [Fronts.Lamps, Fronts.BullBar, Fronts.Spikes, Fronts.Blades, Fronts.Ram],
        BackBumpers = [Rears.Rails, Rears.Cans, Rears.Guard, Rears.Spikes, Rears.Blades],
        Roofs = [Roofs.Lamps, Roofs.Luggage, Roofs.Scout, Roofs.Spikes, Roofs.Fortress],
        Sides = [Sides.Rails, Sides.Plates, Sides.Spikes, Sides.Saws, Sides.Scythes],
        Windows = [Windows.Bars, Windows.Mesh, Windows.Rails, Windows.Slits, Windows.Armour],
    };
}
