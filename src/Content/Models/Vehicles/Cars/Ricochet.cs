/*
 * Describes one low car through the members that CarPlan leaves to its cars, with Z towards the
 * nose and Y up. Shape gives the bare hull, Cut opens the wheel arches, cabin, glass and mouths,
 * Dress fills those mouths with lamps and grilles, and DrawSeams draws the door and both lids
 * around the cabin. The link between them is by number alone: nothing checks that a lamp still
 * lies in its recess after either has moved.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>RICOCHET: a wide, low, modern coupé with a splitter and a wing.</summary>
internal sealed class Ricochet : CarPlan
{
    public override eVehicle Type => eVehicle.camaro;
    /// <summary>
    /// Z is the middle of the cabin's roof: (0.08 - 0.86) / 2 = -0.39.
    /// </summary>
    public override Vector3 WeaponSeat => new(0, 1.37f, -0.39f);
    public override Vector2 RoofSize => new(0.96f, 0.74f);
    public override float Top => 1.38f;
    public override Rim StockRim => Rim.Fins;

    public override Axle Front { get; } = new(1.46f, 0.385f, 0.27f, 0.985f);
    public override Axle Rear { get; } = new(-1.40f, 0.395f, 0.32f, 1.0f);

    /// <summary>
    /// Half reaches 1.0 at -1.4 and 1.46, the places of the two axles, so the body bulges over its
    /// wheels. Moving an axle means moving these pairs.
    /// </summary>
    public override CarShape Shape { get; } = new()
    {
        Tail = -2.36f,
        Nose = 2.36f,
        Half = Curve.Through((-2.36f, 0.90f), (-1.4f, 1.0f), (-0.2f, 0.95f), (1.46f, 1.0f), (2.36f, 0.88f)),
        Shoulder = Curve.Through((-2.36f, 0.98f), (-1.4f, 1.0f), (-0.4f, 0.93f), (0.8f, 0.90f), (2.36f, 0.74f)),
        ShoulderRatio = Curve.Through((-2.36f, 0.86f), (-1.4f, 0.84f), (0, 0.90f), (1.5f, 0.86f), (2.36f, 0.88f)),
        Crown = Curve.Through((-2.36f, 0.02f), (0.8f, 0.06f), (2.36f, 0.05f)),
        Crease = Curve.Through((-2.36f, 0.74f), (-1, 0.72f), (0.5f, 0.64f), (2.36f, 0.58f)),
        Sill = Curve.Through((-2.36f, 0.30f), (-1.4f, 0.20f), (1.4f, 0.19f), (2.36f, 0.22f)),
        Tuck = 0.08f,
        ShoulderRound = 0.07f,
        NoseBow = 0.22f,
        NoseLean = 0.10f,
        TailBow = 0.14f,
        TailLean = 0.10f,
        Fender = 0.055f,
    };

    protected override void Cut(Bodywork body)
    {
        // The arches take their place from the axles, so they follow a wheel that is moved.
        body.Arch(Front, 0.045f);
        body.Arch(Rear, 0.045f);
        // The roof runs from 0.08 to -0.86 and the rear slope on to -1.86, which is also where the
        // boot lid starts in DrawSeams.
        var cabin = new CabinShape(0.90f, 1.33f, 0.86f, -1.86f, 0.08f, -0.86f, 0.78f, 0.58f);
        body.Cabin(cabin);
        body.GlazeEnds(cabin, low: 0.09f);
        body.Glaze(Vector3.UnitX, new(0.54f, 1.01f), new(-0.02f, 1.25f), new(-0.78f, 1.25f), new(-1.12f, 1.03f));
        // A narrow mouth between the lamps and a wide one below.
        body.Press(Vector3.UnitZ, [new(-0.80f, 0.60f), new(0.80f, 0.60f), new(0.74f, 0.70f), new(-0.74f, 0.70f)], -0.06f, 0.96f,
            Surface.Black, Surface.Black);
        // Dress puts the second grille in here, 0.02 inside the upper and lower edges.
        body.Press(Vector3.UnitZ, [new(-0.66f, 0.32f), new(0.66f, 0.32f), new(0.74f, 0.50f), new(-0.74f, 0.50f)], -0.08f, 0.94f,
            Surface.Black, Surface.Black);
        // The recess for the tail lamps, whose height of 0.82 in Dress is the middle of 0.72 and
        // 0.92.
        body.Press(-Vector3.UnitZ, [new(-0.78f, 0.72f), new(0.78f, 0.72f), new(0.74f, 0.92f), new(-0.74f, 0.92f)], -0.02f, 0.96f,
            Surface.Black, Surface.Black);
        // Seen from above, the pairs are X and Z. The depth is positive, unlike that of the
        // mouths, so this panel rises from the bonnet, and it narrows from 0.34 to 0.24 towards
        // the nose.
        body.Press(Vector3.UnitY, [new(-0.34f, 1.00f), new(0.34f, 1.00f), new(0.24f, 1.95f), new(-0.24f, 1.95f)], 0.035f, 0.86f);
        body.Press(Vector3.UnitY, [new(0.36f, 1.25f), new(0.56f, 1.25f), new(0.54f, 1.45f), new(0.38f, 1.45f)], -0.03f, 0.9f,
            Surface.Black);
        // Stands between the front wheel and the door, whose seam starts at 0.70, 0.10 behind the
        // rearmost corner.
        body.Press(Vector3.UnitX, [new(0.96f, 0.52f), new(0.90f, 0.76f), new(0.80f, 0.74f), new(0.90f, 0.52f)], -0.04f, 0.85f,
            Surface.Black);
    }

    /// <summary>
    /// The head lamps at 0.60 share the upper mouth with a grille that ends at 0.46, so widening
    /// the grille would run it into the lamps.
    /// </summary>
    protected override void Dress(Fitter fit) => fit
        .FlatLamps(0.60f, 0.65f, 0.24f, 0.07f, Surface.HeadLamp, count: 2)
        .Grille(0.46f, 0.61f, 0.69f, 3).Grille(0.62f, 0.34f, 0.48f, 3)
        .FlatLamps(0.50f, 0.82f, 0.36f, 0.10f, Surface.TailLamp, atRear: true, count: 2)
        .Mirrors(1.0f, 0.46f).Handles(0.84f, -0.55f).Wipers(1.04f, 0.88f)
        .Splitter(0.24f, 0.90f, 0.12f).Wing(-2.16f, 0.88f, 0.15f, 0.26f)
        .Exhausts(0.52f, 0.30f, 0.065f).NumberPlate(0.58f, atRear: true);

    protected override void DrawSeams(SeamMap seams)
    {
        seams.Door(0.70f, -0.72f, 0.30f, 0.90f, 0.04f);
        seams.Lid(2.12f, 0.92f, 0.62f, 0.70f);
        seams.Lid(-1.86f, -2.28f, 0.68f, 0.70f);
    }

    public override IReadOnlyList<Coat> Paints { get; } =
    [
        new(Pattern.TwinStripes, 0x7d9418, 0x17181a, 0x17181a, Age: 0.35f), new(Pattern.Band, 0xd8d2c2, 0x17181a, 0xb52a18, Age: 0.35f),
            new(Pattern.Wedge, 0xc05a10, 0x17181a, 0xe8dcc0, Age: 0.35f),
        new(Pattern.TwinStripes, 0x8c1214, 0xe0d6bc, 0xe0d6bc, Age: 0.3f), new(Pattern.Bolt, 0x1a1c20, 0x3aa8c8, 0x3aa8c8, Age: 0.3f),
            new(Pattern.Camouflage, 0x8a9098, 0x5a6068, 0x2c3036, 0xc0c4c8, 0.5f),
        new(Pattern.Skull, 0x20123a, 0xb8e030, Age: 0.3f), new(Pattern.Flames, 0x101014, 0x123a8a, 0x2a8ae0, 0xc8f0ff, 0.2f),
    ];

    /// <summary>
    /// Stock is left out and falls back to an empty list, while the other lists are required and
    /// must be given. They may differ in length: Sides has six designs here and the rest five.
    /// </summary>
    public override Designs Parts { get; } = new()
    {
        FrontBumpers = [Fronts.Blades, Fronts.Spikes, Fronts.Plough, Fronts.BigHorns, Fronts.Ram],
        BackBumpers = [Rears.Rails, Rears.Spikes, Rears.Cans, Rears.Blades, Rears.Scorpion],
        Roofs = [Roofs.Lamps, Roofs.SmallEngine, Roofs.BigEngine, Roofs.Spikes, Roofs.Monster],
        Sides = [Sides.Pipes, Sides.Plates, Sides.Spikes, Sides.Saws, Sides.PipesAndSpikes, Sides.War],
        Windows = [Windows.Bars, Windows.Mesh, Windows.Slits, Windows.Rust, Windows.Armour],
    };
}
