/*
 * Describes one fastback by overriding CarPlan: its measures, the curves of its hull, the openings
 * cut into it, its fittings, seams, paints and parts. Cut and Dress work as a pair, as the
 * recesses pressed at the nose and tail are sized for the grille and lamps that Dress puts there.
 * The measures that only return a value are made anew when read, while the axles, Shape, Paints
 * and Parts are built once with the object and then kept.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>STRAY: a light fastback coupé with two stripes.</summary>
internal sealed class Stray : CarPlan
{
    public override eVehicle Type => eVehicle.mustang;
    /// <summary>
    /// Z is the middle of a roof from -0.12 to -0.70. It is a short one, which is why RoofSize
    /// allows only 0.5 along the car.
    /// </summary>
    public override Vector3 WeaponSeat => new(0, 1.34f, -0.41f);
    public override Vector2 RoofSize => new(1.0f, 0.5f);
    public override float Top => 1.34f;

    public override Axle Front { get; } = new(1.45f, 0.345f, 0.23f, 0.90f);
    public override Axle Rear { get; } = new(-1.30f, 0.365f, 0.27f, 0.92f);

    /// <summary>
    /// The hull is widest near the wheels, 0.94 at -1.3 and 0.93 at 1.45, and these places match
    /// the axles. The outer pairs of the curves have to stay equal to Tail and Nose.
    /// </summary>
    public override CarShape Shape { get; } = new()
    {
        Tail = -2.28f,
        Nose = 2.38f,
        Half = Curve.Through((-2.28f, 0.86f), (-1.3f, 0.94f), (-0.1f, 0.92f), (1.45f, 0.93f), (2.38f, 0.86f)),
        Shoulder = Curve.Through((-2.28f, 0.90f), (-1.3f, 0.94f), (-0.4f, 0.88f), (0.6f, 0.87f), (2.38f, 0.80f)),
        ShoulderRatio = Curve.Through((-2.28f, 0.90f), (0, 0.88f), (2.38f, 0.86f)),
        Crown = Curve.Through((-2.28f, 0.02f), (-1.3f, 0.03f), (0.8f, 0.08f), (2.38f, 0.05f)),
        Crease = Curve.Through((-2.28f, 0.70f), (0, 0.66f), (2.38f, 0.62f)),
        Sill = Curve.Through((-2.28f, 0.34f), (-1.3f, 0.26f), (1.4f, 0.25f), (2.38f, 0.33f)),
        NoseBow = 0.16f,
        NoseLean = 0.14f,
        EndRound = 0.16f,
        TailBow = 0.06f,
        TailLean = -0.06f,
        Fender = 0.035f,
    };

    protected override void Cut(Bodywork body)
    {
        body.Arch(Front);
        body.Arch(Rear);
        // From the roof's rear edge at -0.70 the cabin falls to its foot at -2.02, a drop of 0.44
        // over 1.32. This long slope makes the fastback.
        var cabin = new CabinShape(0.86f, 1.30f, 0.58f, -2.02f, -0.12f, -0.70f, 0.75f, 0.58f);
        body.Cabin(cabin);
        body.GlazeEnds(cabin);
        body.Glaze(Vector3.UnitX, new(0.34f, 0.95f), new(-0.20f, 1.22f), new(-0.62f, 1.22f), new(-0.66f, 0.95f));
        // Three slots in place of a rear side window.
        for (int i = 0; i < 3; i++)
        {
            // The slots start at -0.80, -0.92 and -1.04. Each is 0.07 long at its foot, which
            // leaves 0.05 between them.
            float z = -0.80f - 0.12f * i;
            // The upper edge drops by 0.045 a slot, from 1.17 to 1.08, to keep about the same
            // distance below the sloping roof, which falls 0.04 over the same step.
            body.Press(Vector3.UnitX, [new(z, 0.98f), new(z + 0.04f, 1.17f - 0.045f * i), new(z - 0.03f, 1.155f - 0.045f * i),
                new(z - 0.07f, 0.98f)], -0.03f, 0.95f, Surface.Black);
        }
        // The mouth ends at 0.60, just clear of the round lamps, whose inner edge is at 0.70 -
        // 0.09 = 0.61.
        body.Press(Vector3.UnitZ, [new(-0.56f, 0.52f), new(0.56f, 0.52f), new(0.60f, 0.74f), new(-0.60f, 0.74f)], -0.09f, 0.94f,
            Surface.Black, Surface.Black);
        // Its middle height, 0.75, is the height of the tail lamps in Dress.
        body.Press(-Vector3.UnitZ, [new(-0.76f, 0.66f), new(0.76f, 0.66f), new(0.78f, 0.84f), new(-0.78f, 0.84f)], -0.02f, 0.98f,
            Surface.Black, Surface.Black);
        // The air intake behind the door.
        body.Press(Vector3.UnitX, [new(-0.62f, 0.60f), new(-0.62f, 0.76f), new(-0.84f, 0.74f), new(-0.84f, 0.62f)], -0.08f, 0.75f,
            Surface.Black);
    }

    protected override void Dress(Fitter fit) => fit
        .RoundLamps(0.70f, 0.66f, 0.09f)
        .Grille(0.54f, 0.54f, 0.72f, 13, standing: true)
        .FlatLamps(0.52f, 0.75f, 0.40f, 0.12f, Surface.TailLamp, atRear: true, count: 3)
        .Mirrors(0.92f, 0.30f).Handles(0.80f, -0.50f).Wipers(1.0f, 0.62f)
        .Exhausts(0.46f, 0.29f, 0.045f).NumberPlate(0.58f, atRear: true);

    protected override void DrawSeams(SeamMap seams)
    {
        seams.Door(0.46f, -0.70f, 0.34f, 0.86f, 0.05f);
        seams.Lid(2.24f, 0.66f, 0.60f, 0.68f);
        // Starts close to the foot of the rear window at -2.02, so a longer cabin needs a shorter
        // lid.
        seams.Lid(-2.00f, -2.24f, 0.64f, 0.66f);
    }

    /// <summary>
    /// Age is given by name where colours before it are left out, and by place where all four are
    /// given.
    /// </summary>
    public override IReadOnlyList<Coat> Paints { get; } =
    [
        new(Pattern.TwinStripes, 0x1f4f74, 0xe0d6bc, 0xe0d6bc), new(Pattern.Plain, 0x6e2a24, Age: 0.9f),
            new(Pattern.Checks, 0xd8cfb8, 0x18181a, 0xa02a14),
        new(Pattern.TwinStripes, 0x23402c, 0xc8a23c, 0xc8a23c), new(Pattern.Star, 0x66703f, 0xe0d6bc, Age: 0.9f),
            new(Pattern.TwoTone, 0xe0d6bc, 0x2a6a70, 0xb8703a, 0xb8703a),
        new(Pattern.Wedge, 0xc87a14, 0x1c1c20, 0xe0d6bc), new(Pattern.Skull, 0x17191c, 0xc0281a),
            new(Pattern.Flames, 0x18283a, 0x1a6aa8, 0x52b4d8, 0xe4f4f0, 0.3f),
    ];

    /// <summary>
    /// Stock pairs a part's number with the code that builds it. Other lists hold bare methods, and
    /// a design's place in its list stands for its number, so inserting or swapping entries changes
    /// which part a number means.
    /// </summary>
    public override Designs Parts { get; } = new()
    {
        Stock =
        [
            (ePartType.front_bumper_mustang_stock, fit => fit.ChromeBumper(0.44f, 0.09f, 0.84f)),
            (ePartType.back_bumper_mustang_stock, fit => fit.ChromeBumper(0.46f, 0.09f, 0.84f, atRear: true)),
        ],
        FrontBumpers = [Fronts.Plough, Fronts.BigHorns, Fronts.SmallHorns, Fronts.Ram],
        BackBumpers = [Rears.Rails, Rears.Cans, Rears.Guard, Rears.Spikes, Rears.Scorpion],
        Roofs = [Roofs.Lamps, Roofs.Luggage, Roofs.BigEngine, Roofs.SmallEngine, Roofs.Tubes],
        Sides = [Sides.Pipes, Sides.Plates, Sides.Spikes, Sides.Saws, Sides.War],
        Windows = [Windows.Rails, Windows.Bars, Windows.Slits, Windows.Rust, Windows.Armour],
    };
}
