/*
 * Describes a square saloon in numbers, which CarPlan turns into a body. Body lofts Shape with the
 * two axles, runs Cut on the half body and then Dress on the finished shell; Seams runs DrawSeams
 * on a separate map. Throughout, x runs across, y up and z towards the nose. Cabin, glass, lamps
 * and seams hold related positions as separate numbers, so moving one means moving the others by
 * hand.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>BAILIFF: a large old patrol saloon, flat and square.</summary>
internal sealed class Bailiff : CarPlan
{
    public override eVehicle Type => eVehicle.dodge;
    /// <summary>
    /// The z is the middle of the cabin roof given in Cut: (0.36 - 1.02) / 2 = -0.33. The y lies
    /// 0.04 above the roof's 1.43, so a change to the cabin must be carried over here.
    /// </summary>
    public override Vector3 WeaponSeat => new(0, 1.47f, -0.33f);
    public override Vector2 RoofSize => new(1.16f, 1.1f);
    public override float Top => 1.48f;
    public override Rim StockRim => Rim.Steel;

    public override Axle Front { get; } = new(1.62f, 0.36f, 0.23f, 0.94f);
    public override Axle Rear { get; } = new(-1.55f, 0.36f, 0.23f, 0.94f);

    /// <summary>
    /// Keys in the Through curves are (z, value) and run from Tail to Nose, so the end keys must
    /// move when either end does.
    /// </summary>
    public override CarShape Shape { get; } = new()
    {
        Tail = -2.66f,
        Nose = 2.60f,
        Half = Curve.Through((-2.66f, 0.94f), (-1, 0.985f), (1, 0.985f), (2.60f, 0.94f)),
        Shoulder = Curve.Through((-2.66f, 0.94f), (-0.5f, 0.95f), (1, 0.95f), (2.60f, 0.89f)),
        ShoulderRatio = new(new Curve.Key(0, 0.95f)),
        Crown = Curve.Through((-2.66f, 0.02f), (1.2f, 0.04f), (2.60f, 0.02f)),
        Crease = Curve.Through((-2.66f, 0.74f), (2.60f, 0.70f)),
        Sill = Curve.Through((-2.66f, 0.36f), (-1.4f, 0.27f), (1.4f, 0.27f), (2.60f, 0.36f)),
        Tuck = 0.05f,
        CreaseRound = 0.05f,
        ShoulderRound = 0.035f,
        EndRound = 0.10f,
        EndNarrow = 0.05f,
        EndLower = 0.03f,
        NoseBow = 0.05f,
        NoseLean = 0.03f,
        TailBow = 0.05f,
        Fender = 0.01f,
    };

    protected override void Cut(Bodywork body)
    {
        body.Arch(Front, 0.045f, 0.008f);
        body.Arch(Rear, 0.045f, 0.008f, 0.92f);
        var cabin = new CabinShape(0.93f, 1.43f, 0.98f, -1.62f, 0.36f, -1.02f, 0.86f, 0.68f) { Round = 0.09f };
        body.Cabin(cabin);
        body.GlazeEnds(cabin);
        // Seen along x, outline points are (z, y). This pane ends at z = -0.27 and the next starts
        // at -0.36, which leaves a pillar 0.09 wide between the front and rear doors.
        body.Glaze(Vector3.UnitX, new(0.76f, 1.01f), new(0.28f, 1.36f), new(-0.27f, 1.36f), new(-0.27f, 1.01f));
        body.Glaze(Vector3.UnitX, new(-0.36f, 1.01f), new(-0.36f, 1.36f), new(-0.96f, 1.35f), new(-1.18f, 1.01f));
        body.Press(Vector3.UnitZ, [new(-0.86f, 0.64f), new(0.86f, 0.64f), new(0.86f, 0.82f), new(-0.86f, 0.82f)], -0.05f, 0.98f,
            Surface.Black, Surface.Chrome);
    }

    protected override void Dress(Fitter fit)
    {
        // The lamps fill the pressed panel beside the grille: centred at 0.66 and 0.34 wide, they
        // reach from 0.49 to 0.83, between the grille's 0.44 and the panel's edge at 0.86.
        fit.Grille(0.44f, 0.66f, 0.81f, 6)
            .FlatLamps(0.66f, 0.73f, 0.34f, 0.13f, Surface.HeadLamp, count: 2)
            .FlatLamps(0.74f, 0.76f, 0.30f, 0.14f, Surface.TailLamp, atRear: true, count: 2)
            .Mirrors(0.98f, 0.62f).Handles(0.86f, -0.20f, -1.02f).Wipers(1.08f, 1.0f)
            .Exhausts(0.60f, 0.27f, 0.035f).NumberPlate(0.62f, atRear: true);
        fit.SearchLight(0.98f, 0.86f);
    }

    protected override void DrawSeams(SeamMap seams)
    {
        // The two door gaps, at -0.30 and -0.32, fall inside the pillar between the side panes.
        seams.Door(0.86f, -0.30f, 0.36f, 0.93f, 0.04f);
        seams.Door(-0.32f, -1.20f, 0.36f, 0.93f);
        // The bonnet gap ends at 1.02, just ahead of the windscreen's foot at 0.98; the boot gap
        // below starts at -1.68, just behind the cabin's rear foot at -1.62.
        seams.Lid(2.52f, 1.02f, 0.84f, 0.84f);
        seams.Lid(-1.68f, -2.58f, 0.82f, 0.84f);
    }

    public override IReadOnlyList<Coat> Paints { get; } =
    [
        new(Pattern.Patrol, 0x1b1d20, 0xd8d2c2, 0xc8982c), new(Pattern.Checks, 0xd8a418, 0x18181a, 0x18181a),
            new(Pattern.TwoTone, 0x7a7f60, 0x3c4630, 0xc8b88c, 0x3c4630, 0.9f),
        new(Pattern.Hazard, 0xc87c12, 0x17181a, 0xe8dcc0, Age: 0.8f), new(Pattern.Drips, 0x9a9c9a, 0x7a0c0c),
            new(Pattern.Skull, 0x15171a, 0xd8cfb4, Age: 0.3f),
    ];

    public override Designs Parts { get; } = new()
    {
        Stock =
        [
            (ePartType.front_bumper_stock, fit => fit.ChromeBumper(0.48f, 0.15f, 0.94f, gap: 0.08f)),
            (ePartType.back_bumper_stock, fit => fit.ChromeBumper(0.50f, 0.15f, 0.94f, atRear: true, gap: 0.08f)),
            (ePartType.roof_stock, fit => fit.Beacons()),
        ],
        FrontBumpers = [Fronts.BullBar, Fronts.Tyres, Fronts.Spikes, Fronts.RedPlough, Fronts.Grinder],
        BackBumpers = [Rears.Rails, Rears.Tyres, Rears.ManyCans, Rears.Spikes, Rears.Scorpion],
        Roofs = [Roofs.Lamps, Roofs.Scout, Roofs.Spikes, Roofs.BigEngine, Roofs.Fortress],
        Sides = [Sides.Rails, Sides.Stripes, Sides.Spikes, Sides.Saws, Sides.War],
        Windows = [Windows.Rails, Windows.Mesh, Windows.Boards, Windows.Slits, Windows.Armour],
    };
}
