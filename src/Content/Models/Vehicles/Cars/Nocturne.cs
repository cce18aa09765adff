/*
 * Describes a low wedge whose engine lies behind the cabin. Shape lets the front fenders rise
 * above the lid between them, and Cut sinks slats, intakes and a tail panel into the surface. Only
 * one side is described, so an outline that stays at positive x appears on both sides. The number
 * of slats depends on the level of detail, while the seams are drawn separately and stay the same.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>NOCTURNE: a wedge-shaped sports car with a rear engine and a wing across its full width.</summary>
internal sealed class Nocturne : CarPlan
{
    public override eVehicle Type => eVehicle.ferrari;
    /// <summary>
    /// The z is the middle of a very short roof: (0.16 - 0.48) / 2 = -0.16.
    /// </summary>
    public override Vector3 WeaponSeat => new(0, 1.16f, -0.16f);
    public override Vector2 RoofSize => new(0.84f, 0.5f);
    /// <summary>
    /// At the height of the exhausts in Dress, 0.34, and 0.06 behind the tail at -2.20, so it is
    /// clear of the body.
    /// </summary>
    public override Vector3 Exhaust => new(0.22f, 0.34f, -2.26f);
    public override float Top => 1.16f;
    public override Rim StockRim => Rim.Fins;

    public override Axle Front { get; } = new(1.42f, 0.345f, 0.27f, 1.0f);
    public override Axle Rear { get; } = new(-1.34f, 0.365f, 0.34f, 1.03f);

    /// <summary>
    /// Near the front axle the shoulder rises to 0.80 while the crown is -0.07, so the middle of
    /// the lid lies at about 0.73 and the fenders stand above it. A positive crown there would lose
    /// that hollow.
    /// </summary>
    public override CarShape Shape { get; } = new()
    {
        Tail = -2.20f,
        Nose = 2.34f,
        Half = Curve.Through((-2.20f, 0.94f), (-1.34f, 1.02f), (-0.2f, 0.93f), (1.42f, 1.0f), (2.34f, 0.80f)),
        Shoulder = Curve.Through((-2.20f, 0.90f), (-1.35f, 0.92f), (-0.4f, 0.80f), (0.8f, 0.74f), (1.45f, 0.80f), (2.0f, 0.62f),
            (2.34f, 0.42f)),
        ShoulderRatio = Curve.Through((-2.20f, 0.88f), (-1.3f, 0.84f), (0, 0.90f), (1.4f, 0.90f), (2.34f, 0.90f)),
        Crown = Curve.Through((-2.20f, 0), (-1.0f, 0.02f), (0.8f, 0.01f), (1.45f, -0.07f), (2.34f, 0.03f)),
        Crease = Curve.Through((-2.20f, 0.62f), (-1.2f, 0.60f), (1.4f, 0.56f), (2.34f, 0.33f)),
        Sill = Curve.Through((-2.20f, 0.26f), (-1.2f, 0.15f), (1.4f, 0.14f), (2.34f, 0.16f)),
        Tuck = 0.09f,
        CreaseRound = 0.10f,
        ShoulderRound = 0.11f,
        EndRound = 0.30f,
        EndLower = 0.03f,
        NoseBow = 0.36f,
        TailBow = 0.10f,
        TailLean = -0.10f,
        Fender = 0.04f,
    };

    protected override void Cut(Bodywork body)
    {
        body.Arch(Front, 0.03f, 0.01f);
        body.Arch(Rear, 0.045f, 0.01f);
        // The base at 0.62 is far below the shoulder, because the windscreen's foot at z = 1.42
        // meets the sunken lid at about 0.73. A higher base could show a gap there.
        var cabin = new CabinShape(0.62f, 1.12f, 1.42f, -1.55f, 0.16f, -0.48f, 0.72f, 0.50f) { Round = 0.13f, FrontBow = 0.16f };
        body.Cabin(cabin);
        // There is no rear pane, as the slats below take the slope behind the roof.
        body.GlazeEnds(cabin, pillar: 0.05f, low: 0.15f, high: 0.06f, rear: false);
        // One pane serves the whole side: the roof is only 0.64 long.
        body.Glaze(Vector3.UnitX, new(0.50f, 0.84f), new(-0.06f, 1.03f), new(-0.42f, 1.03f), new(-0.78f, 0.86f));
        // Slats over the engine.
        for (int i = 0; i < 5; i += body.IsFine ? 1 : 2)
        {
            float z = -0.74f - 0.15f * i, half = 0.42f - 0.01f * i;
            body.Press(Vector3.UnitY, [new(-half, z), new(half, z), new(half, z - 0.10f), new(-half, z - 0.10f)], -0.035f, 0.96f,
                Surface.Black);
        }
        // The great intake in front of the rear wheel.
        body.Press(Vector3.UnitX, [new(-0.25f, 0.42f), new(-0.62f, 0.74f), new(-0.88f, 0.70f), new(-0.84f, 0.38f)], -0.12f, 0.75f,
            Surface.Black, Surface.Black);
        // The outline covers x from 0.30 to 0.74 only, so the nose gets two separate intakes with
        // bodywork between them.
        body.Press(Vector3.UnitZ, [new(0.30f, 0.21f), new(0.74f, 0.22f), new(0.70f, 0.33f), new(0.30f, 0.33f)], -0.10f, 0.86f,
            Surface.Black, Surface.Black);
        body.Press(-Vector3.UnitZ, [new(-0.84f, 0.60f), new(0.84f, 0.60f), new(0.80f, 0.82f), new(-0.80f, 0.82f)], -0.05f, 0.96f,
            Surface.Black, Surface.Black);
        // Two long hollows on the lid.
        body.Press(Vector3.UnitY, [new(0.12f, 1.52f), new(0.34f, 1.52f), new(0.28f, 1.92f), new(0.16f, 1.92f)], -0.03f, 0.86f,
            Surface.Black);
    }

    protected override void Dress(Fitter fit)
    {
        // The tail lamps are centred at 0.71, the middle of the tail panel's 0.60 to 0.82. The
        // with expression makes a changed copy, so Surface.Black stays as it is for other users.
        fit.LidLamps(0.60f, 1.80f, 0.055f, 3)
            .FlatLamps(0.58f, 0.71f, 0.36f, 0.10f, Surface.TailLamp, atRear: true, count: 2)
            .Mirrors(0.82f, 0.80f)
            .Splitter(0.16f, 0.86f, 0.10f).Wing(-2.02f, 1.0f, 0.34f, 0.30f, Surface.Black with { Roughness = 0.4f }, ends: true)
            .Exhausts(0.16f, 0.34f, 0.05f, 2).NumberPlate(0.50f, atRear: true);
    }

    protected override void DrawSeams(SeamMap seams)
    {
        // The rear edge at -0.36 lies behind the start of the side intake at -0.25, so the intake
        // begins within the door.
        seams.Door(0.98f, -0.36f, 0.24f, 0.80f, 0.10f);
        // The lid narrows from 0.60 to 0.44 towards the nose, and the two hollows at z = 1.52 to
        // 1.92 lie inside it.
        seams.Lid(2.14f, 1.46f, 0.44f, 0.60f);
        seams.Lid(-0.62f, -2.06f, 0.62f, 0.76f);
    }

    public override IReadOnlyList<Coat> Paints { get; } =
    [
        new(Pattern.Wedge, 0x8c0d14, 0x151517, 0x8c0d14, Age: 0.25f), new(Pattern.Plain, 0xd8a010, Age: 0.2f),
            new(Pattern.TwinStripes, 0xd8d4c8, 0x1c3a7a, 0xa02014, Age: 0.2f),
        new(Pattern.Bolt, 0x141416, 0xb81c14, 0xd8d4c8, Age: 0.2f), new(Pattern.Tiger, 0xe06a10, 0x101012, Age: 0.2f),
            new(Pattern.Flames, 0x16081e, 0x6a1a8a, 0xc83a9a, 0xffc0e0, 0.15f),
    ];

    /// <summary>
    /// No Stock list is set, and CarParts loops over it without a null test, so this relies on
    /// Designs supplying an empty one.
    /// </summary>
    public override Designs Parts { get; } = new()
    {
        FrontBumpers = [Fronts.Lamps, Fronts.Spikes, Fronts.Blades, Fronts.RedPlough, Fronts.Ram],
        BackBumpers = [Rears.Rails, Rears.Guard, Rears.Spikes, Rears.Blades, Rears.Scorpion],
        Roofs = [Roofs.Lamps, Roofs.Spikes, Roofs.Rust, Roofs.Scout, Roofs.Fortress],
        Sides = [Sides.Pipes, Sides.Stripes, Sides.Spikes, Sides.Scythes, Sides.War],
        Windows = [Windows.Rails, Windows.Bars, Windows.Mesh, Windows.Slits, Windows.Armour],
    };
}
