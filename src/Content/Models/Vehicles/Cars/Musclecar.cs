/*
 * Describes a long-bonneted coupé with wide hips over the rear wheels. Shape gives the hips and
 * Cut adds arches, cabin, glass, sunken panels at both ends and a raised bonnet. Dress then sets
 * lamps and grille into those panels, so their positions are tied to the outlines in Cut.
 * DrawSeams only draws into a map, and its lines have to follow the cabin and glass by hand.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>GRUDGE: a muscle car with a long bonnet, a short tail and wide rear fenders.</summary>
internal sealed class Musclecar : CarPlan
{
    public override eVehicle Type => eVehicle.musclecar;
    /// <summary>
    /// The z is the middle of the cabin's roof: (0.02 - 0.98) / 2 = -0.48.
    /// </summary>
    public override Vector3 WeaponSeat => new(0, 1.33f, -0.48f);
    public override Vector2 RoofSize => new(1.02f, 0.82f);
    public override float Top => 1.34f;

    public override Axle Front { get; } = new(1.50f, 0.355f, 0.25f, 0.96f);
    public override Axle Rear { get; } = new(-1.42f, 0.40f, 0.30f, 0.97f);

    /// <summary>
    /// Half width and shoulder both peak at z = -1.4, right over the rear axle at -1.42: the
    /// shoulder is 0.965 there and 0.885 at -0.5. Moving the axle means moving these keys too.
    /// </summary>
    public override CarShape Shape { get; } = new()
    {
        Tail = -2.45f,
        Nose = 2.42f,
        Half = Curve.Through((-2.45f, 0.93f), (-1.4f, 0.985f), (-0.2f, 0.95f), (1.5f, 0.98f), (2.42f, 0.95f)),
        Shoulder = Curve.Through((-2.45f, 0.90f), (-1.4f, 0.965f), (-0.5f, 0.885f), (0.8f, 0.875f), (2.42f, 0.83f)),
        Crown = Curve.Through((-2.45f, 0.02f), (-1.4f, 0.03f), (0.8f, 0.06f), (2.42f, 0.04f)),
        Crease = Curve.Through((-2.45f, 0.66f), (2.42f, 0.60f)),
        Sill = Curve.Through((-2.45f, 0.32f), (-1.4f, 0.25f), (1.5f, 0.24f), (2.42f, 0.28f)),
        NoseBow = 0.10f,
        NoseLean = 0.20f,
        TailLean = 0.05f,
        Fender = 0.05f,
    };

    protected override void Cut(Bodywork body)
    {
        // The arches take the same Axle values that CarPlan passes to the loft, so moving an axle
        // moves its arch.
        body.Arch(Front);
        body.Arch(Rear);
        var cabin = new CabinShape(0.86f, 1.29f, 0.78f, -1.92f, 0.02f, -0.98f, 0.79f, 0.60f);
        body.Cabin(cabin);
        body.GlazeEnds(cabin);
        body.Glaze(Vector3.UnitX, new(0.50f, 0.95f), new(-0.07f, 1.21f), new(-0.55f, 1.22f), new(-0.55f, 0.95f));
        // Starts 0.08 behind the front pane, which leaves a pillar from -0.55 to -0.63.
        body.Glaze(Vector3.UnitX, new(-0.63f, 0.95f), new(-0.63f, 1.22f), new(-0.93f, 1.20f), new(-1.30f, 0.97f));
        // A black grille from side to side with four lamps in it.
        body.Press(Vector3.UnitZ, [new(-0.84f, 0.60f), new(0.84f, 0.60f), new(0.86f, 0.79f), new(-0.86f, 0.79f)], -0.07f, 0.97f,
            Surface.Black, Surface.Black);
        // The negative direction presses the tail instead of the nose.
        body.Press(-Vector3.UnitZ, [new(-0.84f, 0.68f), new(0.84f, 0.68f), new(0.86f, 0.83f), new(-0.86f, 0.83f)], -0.04f, 0.97f,
            Surface.Black, Surface.Black);
        // The depth is positive where the panels above use negative ones, so this part stands up
        // from the bonnet rather than sinking in.
        body.Press(Vector3.UnitY, [new(-0.26f, 0.95f), new(0.26f, 0.95f), new(0.20f, 1.75f), new(-0.20f, 1.75f)], 0.05f, 0.84f);
    }

    /// <summary>
    /// Lamps sit at the mid-height of their panels: (0.60 + 0.79) / 2 = 0.695 in front and (0.68 +
    /// 0.83) / 2 = 0.755 behind. The inner front lamps begin at 0.54 - 0.075 = 0.465, which clears
    /// the grille's half width of 0.42.
    /// </summary>
    protected override void Dress(Fitter fit) => fit
        .RoundLamps(0.74f, 0.695f, 0.085f).RoundLamps(0.54f, 0.695f, 0.075f, Surface.Glass)
        .Grille(0.42f, 0.62f, 0.78f, 5)
        .FlatLamps(0.50f, 0.755f, 0.62f, 0.085f, Surface.TailLamp, atRear: true, count: 3)
        .Mirrors(0.93f, 0.42f).Handles(0.80f, -0.45f).Wipers(1.0f, 0.80f)
        .Wing(-2.25f, 0.84f, 0.10f).Exhausts(0.52f, 0.27f, 0.04f, 2).NumberPlate(0.55f, atRear: true);

    protected override void DrawSeams(SeamMap seams)
    {
        // The rear edge at -0.62 falls within the pillar between the two side panes, so the gap
        // does not cross glass.
        seams.Door(0.62f, -0.62f, 0.34f, 0.86f, 0.06f);
        seams.Lid(2.28f, 0.86f, 0.74f, 0.70f);
        seams.Lid(-1.92f, -2.38f, 0.66f, 0.72f);
    }

    /// <summary>
    /// The first coat names Third and leaves the second colour at its default.
    /// </summary>
    public override IReadOnlyList<Coat> Paints { get; } =
    [
        new(Pattern.Band, 0xa02a14, Third: 0xb8b0a0), new(Pattern.Plain, 0x5b6168, Age: 0.9f),
            new(Pattern.TwinStripes, 0x16181b, 0xb52a18, 0xb52a18),
        new(Pattern.Camouflage, 0x7a6a44, 0x4e4a2c, 0x2f2c20, 0xa08c5c, 0.8f), new(Pattern.Bolt, 0x1f4a6e, 0xe8b020, 0xe8dcc0),
            new(Pattern.Shark, 0x4a5a48, 0x8e1712, 0xe8dcc0, 0x101010, 0.7f),
        new(Pattern.Tiger, 0xd06a12, 0x141210), new(Pattern.Flames, 0x121214, 0xc02c10, 0xe88a14, 0xf5d04a),
            new(Pattern.Skull, 0x2a0f12, 0xe0d6bc), new(Pattern.Drips, 0xd8cfb8, 0x7a0c0c, Age: 0.4f),
    ];

    /// <summary>
    /// Sides holds six designs, so ePartType needs six side names for this car. With five, Zip
    /// would drop the last design without an error.
    /// </summary>
    public override Designs Parts { get; } = new()
    {
        Stock =
        [
            (ePartType.front_bumper_stock, fit => fit.ChromeBumper(0.42f, 0.09f)),
        ],
        FrontBumpers = [Fronts.Lamps, Fronts.Spikes, Fronts.Plough, Fronts.Blades, Fronts.BigHorns],
        BackBumpers = [Rears.Rails, Rears.Cans, Rears.Spikes, Rears.Boards, Rears.Blades],
        Roofs = [Roofs.SmallEngine, Roofs.BigEngine, Roofs.Tubes, Roofs.Spikes, Roofs.Monster],
        Sides = [Sides.Rails, Sides.Plates, Sides.Spikes, Sides.Saws, Sides.PipesAndSpikes, Sides.War],
        Windows = [Windows.Bars, Windows.Mesh, Windows.Boards, Windows.Slits, Windows.Armour],
    };
}
