/*
 * Describes a tall work truck with a square cab, an open bed and large arches. Cut builds the cab
 * first and sinks the bed behind it, and the nose panel it presses is what Dress fills with grille
 * and lamps. Cab, bed, arches and door share the length between the axles, so a change to one has
 * to be checked against the others.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>HAYMAKER: a square work truck on high wheels.</summary>
internal sealed class Pickup : CarPlan
{
    public override eVehicle Type => eVehicle.pickup;
    /// <summary>
    /// The z is the middle of the cab's roof, (0.42 - 0.60) / 2 = -0.09, and y is 0.04 above its
    /// height of 1.80.
    /// </summary>
    public override Vector3 WeaponSeat => new(0, 1.84f, -0.09f);
    public override float BumperHeight => 0.72f;
    public override Vector2 RoofSize => new(1.24f, 0.84f);
    /// <summary>
    /// Same x and height as the exhaust in Dress, but 0.06 behind the tail at -2.68, so it is
    /// outside the body.
    /// </summary>
    public override Vector3 Exhaust => new(0.66f, 0.52f, -2.74f);
    public override float Top => 1.86f;
    public override Rim StockRim => Rim.OffRoad;

    public override Axle Front { get; } = new(1.68f, 0.50f, 0.32f, 0.99f);
    public override Axle Rear { get; } = new(-1.55f, 0.50f, 0.32f, 0.99f);

    /// <summary>
    /// The shoulder drops only from 1.26 to 1.20 over the whole length, which keeps the truck
    /// square; the sill stays at 0.56 or higher for ground clearance.
    /// </summary>
    public override CarShape Shape { get; } = new()
    {
        Tail = -2.68f,
        Nose = 2.58f,
        Half = Curve.Through((-2.68f, 0.96f), (1.6f, 0.97f), (2.58f, 0.94f)),
        Shoulder = Curve.Through((-2.68f, 1.26f), (0.9f, 1.24f), (2.58f, 1.20f)),
        ShoulderRatio = new(new Curve.Key(0, 0.95f)),
        Crown = Curve.Through((-2.68f, 0.01f), (1.2f, 0.05f), (2.58f, 0.03f)),
        Crease = Curve.Through((-2.68f, 1.02f), (2.58f, 1.0f)),
        Sill = Curve.Through((-2.68f, 0.62f), (-1, 0.56f), (1, 0.56f), (2.58f, 0.62f)),
        Tuck = 0.05f,
        CreaseRound = 0.05f,
        ShoulderRound = 0.04f,
        EndRound = 0.10f,
        EndNarrow = 0.05f,
        EndLower = 0.03f,
        NoseBow = 0.05f,
        NoseLean = 0.02f,
        TailBow = 0.02f,
        Fender = 0.03f,
    };

    protected override void Cut(Bodywork body)
    {
        body.Arch(Front, 0.07f, 0.02f);
        body.Arch(Rear, 0.07f, 0.02f);
        // The base at 1.22 is just below the shoulder of about 1.24, so the cab's walls start
        // inside the body.
        var cabin = new CabinShape(1.22f, 1.80f, 1.02f, -0.70f, 0.42f, -0.60f, 0.86f, 0.72f) { Round = 0.09f, RearBow = 0.02f };
        body.Cabin(cabin);
        body.GlazeEnds(cabin);
        body.Glaze(Vector3.UnitX, new(0.80f, 1.30f), new(0.36f, 1.73f), new(-0.40f, 1.73f), new(-0.44f, 1.30f));
        // The bed runs from 0.10 inside the tail to -0.84, behind the cab's rear foot at -0.70, so
        // a wall is left at each end. Its floor is near 1.26 - 0.42 = 0.84, well above the sill.
        body.Bed(0.82f, -2.58f, -0.84f, 0.42f);
        // Seen along z, the points are (x, y). The lower edge at 0.90 clears the stock bumper,
        // whose top is near 0.76 + 0.19 / 2 = 0.855.
        body.Press(Vector3.UnitZ, [new(-0.84f, 0.90f), new(0.84f, 0.90f), new(0.84f, 1.14f), new(-0.84f, 1.14f)], -0.05f, 0.98f,
            Surface.Black, Surface.Alloy);
    }

    /// <summary>
    /// Across the nose the grille ends at 0.50, the head lamps reach from 0.56 to 0.80 and the
    /// amber lamps from 0.85 to 0.93, outside the pressed panel's edge at 0.84. Widening one means
    /// shifting its neighbours.
    /// </summary>
    protected override void Dress(Fitter fit) => fit
        .Grille(0.50f, 0.92f, 1.12f, 4, thick: 0.024f)
        .FlatLamps(0.68f, 1.02f, 0.24f, 0.17f, Surface.HeadLamp)
        .FlatLamps(0.89f, 1.0f, 0.08f, 0.20f, Surface.Amber)
        .FlatLamps(0.84f, 1.02f, 0.14f, 0.26f, Surface.TailLamp, atRear: true, count: 1)
        .Mirrors(1.34f, 0.78f, Surface.Black with { Roughness = 0.5f }).Handles(1.12f, -0.36f).Wipers(1.36f, 1.02f)
        .SideSteps(0.60f, 0.9f, -0.8f).Frame(0.46f).Exhausts(0.66f, 0.52f, 0.05f).NumberPlate(0.84f, atRear: true);

    protected override void DrawSeams(SeamMap seams)
    {
        // The door fits between the arches: its front edge at 0.88 is behind the front wheel and
        // its rear edge at -0.62 is ahead of the rear one.
        seams.Door(0.88f, -0.62f, 0.62f, 1.20f);
        // The bonnet gap ends at 1.08, ahead of the windscreen's foot at 1.02. The bed is open, so
        // no rear lid is drawn.
        seams.Lid(2.50f, 1.08f, 0.80f, 0.82f);
    }

    /// <summary>
    /// The ten coats pair with this car's paint names in enum order, so a new coat belongs at the
    /// end unless the names are to change meaning.
    /// </summary>
    public override IReadOnlyList<Coat> Paints { get; } =
    [
        new(Pattern.TwoTone, 0xc9c2b2, 0x9c3a1c, 0x9c3a1c, 0xd8862c, 0.7f), new(Pattern.Plain, 0x2c4a5c, Age: 0.9f),
            new(Pattern.Hazard, 0xd09414, 0x18181a, 0x18181a, Age: 0.8f),
        new(Pattern.Camouflage, 0xa08c60, 0x6a5a38, 0x4a4430, 0xc8b488, 0.8f),
            new(Pattern.Checks, 0x8c1c18, 0xe0d6bc, 0xe0d6bc, Age: 0.6f), new(Pattern.Shark, 0x5c6650, 0x8e1712, 0xe0d6bc, 0x101010, 0.8f),
        new(Pattern.Bolt, 0x18181c, 0xd8a018, 0xd8a018), new(Pattern.Tiger, 0xb85a14, 0x141210, Age: 0.6f),
            new(Pattern.Flames, 0x141416, 0xc02c10, 0xe88a14, 0xf5d04a, 0.5f), new(Pattern.Skull, 0x3a0c10, 0xe0d6bc, Age: 0.4f),
    ];

    /// <summary>
    /// The designs are only stored here and run when CarParts.Fit calls them, with the body and
    /// detail of that moment.
    /// </summary>
    public override Designs Parts { get; } = new()
    {
        Stock =
        [
            (ePartType.front_bumper_stock, fit => fit.ChromeBumper(0.76f, 0.19f, 0.96f, gap: 0.09f)),
            (ePartType.back_bumper_stock, fit => fit.ChromeBumper(0.72f, 0.16f, 0.94f, atRear: true, gap: 0.08f)),
        ],
        FrontBumpers = [Fronts.BigBullBar, Fronts.Boards, Fronts.Plough, Fronts.BigHorns, Fronts.Grinder],
        BackBumpers = [Rears.Guard, Rears.ManyCans, Rears.Spikes, Rears.Skulls, Rears.Scorpion],
        Roofs = [Roofs.Scout, Roofs.Lamps, Roofs.Spikes, Roofs.BigEngine, Roofs.Monster],
        Sides = [Sides.Rails, Sides.Plates, Sides.Spikes, Sides.Saws, Sides.War],
        Windows = [Windows.Rails, Windows.Boards, Windows.Mesh, Windows.Rust, Windows.Armour],
    };
}
