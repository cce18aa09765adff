/*
 * Describes a rusty open-engined car with a short cab and a wooden load bed behind it. Closely
 * spaced keys in Shape make the step between cab and bed, and Cut then places the cabin and the
 * bed on either side of it. Dress hangs the axles outside the body, with no arches. CarParts finds
 * its parts by PartName, which differs from the class name.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>RUSTMONGER: a rusty rat rod, built from scrapyard parts.</summary>
internal sealed class Hotrod2 : CarPlan
{
    public override eVehicle Type => eVehicle.hotrod2;
    /// <summary>
    /// Follows the cabin in Cut: z is (0.26 - 0.70) / 2 = -0.22 and y is the roof plus its crown,
    /// 1.52 + 0.05 = 1.57.
    /// </summary>
    public override Vector3 WeaponSeat => new(0, 1.57f, -0.22f);
    /// <summary>
    /// CarParts.Named keeps only enum names that contain this text, so changing it without renaming
    /// the enum members would leave the car without paints and numbered parts.
    /// </summary>
    public override string PartName => "ratrod";
    public override Vector2 RoofSize => new(1.0f, 0.76f);
    public override bool HasOpenEngine => true;
    public override Vector3 Engine => new(0, 0.86f, 0.92f);
    public override float BumperHeight => 0.46f;
    public override float BumperHalf(bool atRear) => atRear ? 0.52f : 0.44f;
    public override float? FrameStart => 1.74f;
    public override float? FrameEnd => -2.19f;
    /// <summary>
    /// The height is just above the top of the chimneys, which Dress ends at 1.95.
    /// </summary>
    public override Vector3 Exhaust => new(0.80f, 1.96f, -0.73f);
    public override float Top => 1.58f;
    public override Rim StockRim => Rim.OffRoad;

    public override Axle Front { get; } = new(1.60f, 0.41f, 0.22f, 0.90f);
    public override Axle Rear { get; } = new(-1.42f, 0.46f, 0.34f, 0.99f);

    /// <summary>
    /// Between z = -0.9 and about -0.7 the half width rises from 0.58 to 0.70 and the shoulder from
    /// 0.92 to 1.06. Spreading these keys would turn the step behind the cab into a slope.
    /// </summary>
    public override CarShape Shape { get; } = new()
    {
        Tail = -2.15f,
        Nose = 1.46f,
        Half = Curve.Through((-2.15f, 0.56f), (-0.9f, 0.58f), (-0.72f, 0.70f), (0.30f, 0.68f), (1.46f, 0.40f)),
        Shoulder = Curve.Through((-2.15f, 0.92f), (-0.9f, 0.92f), (-0.7f, 1.06f), (0.4f, 1.04f), (1.46f, 1.0f)),
        ShoulderRatio = Curve.Through((-2.15f, 0.95f), (0.2f, 0.92f), (1.46f, 0.84f)),
        Crown = Curve.Through((-2.15f, 0.01f), (-0.8f, 0.02f), (0.4f, 0.06f), (1.46f, 0.07f)),
        Crease = Curve.Through((-2.15f, 0.76f), (1.46f, 0.78f)),
        Sill = Curve.Through((-2.15f, 0.56f), (-0.9f, 0.52f), (-0.6f, 0.42f), (1.46f, 0.48f)),
        Tuck = 0.03f,
        EndRound = 0.10f,
        EndNarrow = 0.04f,
        EndLower = 0.03f,
        NoseBow = 0.02f,
        TailBow = 0.01f,
        Fender = 0,
    };

    protected override void Cut(Bodywork body)
    {
        var cabin = new CabinShape(0.98f, 1.52f, 0.34f, -0.76f, 0.26f, -0.70f, 0.66f, 0.60f)
        {
            Round = 0.12f,
            FrontBow = 0.03f,
            RearBow = 0.03f,
            Crown = 0.05f
        };
        body.Cabin(cabin);
        // The margins match the side pane below: 0.98 + 0.16 = 1.14 and 1.52 - 0.10 = 1.42, so the
        // glass lines up around the cab.
        body.GlazeEnds(cabin, low: 0.16f, high: 0.10f);
        body.Glaze(Vector3.UnitX, new(0.22f, 1.14f), new(0.18f, 1.42f), new(-0.48f, 1.42f), new(-0.48f, 1.14f));
        // The bed stops 0.07 short of the tail at -2.15, which leaves a tailgate, and its half
        // width of 0.48 leaves side walls inside the body's 0.56 to 0.58.
        body.Bed(0.48f, -2.08f, -0.90f, 0.24f, Surface.Wood);
        body.Press(Vector3.UnitY, [new(-0.30f, 0.50f), new(0.30f, 0.50f), new(0.26f, 1.32f), new(-0.26f, 1.32f)], -0.28f, 1,
            Surface.Black, Surface.Black);
        // The slits start at z = 0.60, 0.71, 0.82 and 0.93, each 0.04 wide with 0.07 of metal
        // between them.
        for (int i = 0; i < 4; i++)
        {
            float z = 0.60f + 0.11f * i;
            body.Press(Vector3.UnitX, [new(z, 0.68f), new(z, 0.88f), new(z + 0.04f, 0.88f), new(z + 0.04f, 0.68f)], -0.02f, 0.9f,
                Surface.Black);
        }
    }

    protected override void Dress(Fitter fit) => fit
        .Radiator(1.46f, 0.42f, 0.46f, 1.14f, Surface.Rust)
        .StalkLamps(0.52f, 0.92f, 1.42f, 0.11f)
        .FreeAxle(Front, 0.42f).FreeAxle(Rear, 0.46f)
        .FlatLamps(0.46f, 0.74f, 0.10f, 0.10f, Surface.TailLamp, atRear: true)
        .Chimneys(0.70f, -0.55f, 0.62f, 1.95f, Surface.Rust)
        .Handles(0.98f, -0.40f);

    protected override void DrawSeams(SeamMap seams)
    {
        // Reaches from 0.24 to -0.58, so it stays on the cab and ends before the step that begins
        // near -0.7.
        seams.Door(0.24f, -0.58f, 0.52f, 1.04f);
    }

    public override IReadOnlyList<Coat> Paints { get; } =
    [
        new(Pattern.Plain, 0x4f7d78, Age: 1.5f), new(Pattern.Hazard, 0xb88418, 0x1a1a18, 0x1a1a18, Age: 1.4f),
            new(Pattern.Star, 0x5a5f3a, 0xd8cfb4, Age: 1.3f),
        new(Pattern.Shark, 0x5c6670, 0x8e1712, 0xe0d6bc, 0x101010, 1.2f), new(Pattern.Drips, 0xa08c6a, 0x6a0c0c, Age: 1.3f),
            new(Pattern.Flames, 0x2a2622, 0x7a2a14, 0xc06a1c, 0xe0b050, 1.2f),
    ];

    /// <summary>
    /// Both stock names contain the car's PartName as well as "stock", so CarParts.Fitted has to
    /// filter them out of the numbered parts. The fourth roof builds the stock engine first and
    /// adds to it, since a bought roof replaces the stock one and the engine with it.
    /// </summary>
    public override Designs Parts { get; } = new()
    {
        Stock =
        [
            (ePartType.roof_ratrod_stock, fit => fit.BonnetEngine(Intake.Stacks)),
            (ePartType.back_bumper_ratrod_stock, fit => fit.Rail(0, 0.03f, 0.03f, Surface.Rust)),
        ],
        FrontBumpers = [Fronts.Tyres, Fronts.Boards, Fronts.BigHorns, Fronts.RustPlough, Fronts.Grinder],
        BackBumpers = [Rears.Boards, Rears.Tyres, Rears.ManyCans, Rears.Skulls, Rears.Scorpion],
        Roofs = [Roofs.Stacks, Roofs.SmallEngine, Roofs.Blown, fit => Roofs.Rust(fit.BonnetEngine(Intake.Stacks)), Roofs.Monster],
        Sides = [Sides.Plates, Sides.Pipes, Sides.Spikes, Sides.Scythes, Sides.BigSaws],
        Windows = [Windows.Boards, Windows.Rails, Windows.Mesh, Windows.Rust, Windows.Armour],
    };
}
