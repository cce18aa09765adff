/*
 * Describes a narrow coupé whose wheels stand clear of the body and whose engine bay is open. Cut
 * makes no wheel arches; Dress attaches both axles to the outside instead. The engine is not part
 * of the body: Cut only sinks the bay, and the stock roof part in Parts fills it. Engine, Exhaust
 * and the frame values must therefore follow the numbers used in Cut and Dress.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>TINDERBOX: a small black coupé with free-standing wheels, painted flames and an open engine.</summary>
internal sealed class Hotrod : CarPlan
{
    public override eVehicle Type => eVehicle.hotrod;
    /// <summary>
    /// Both values come from the cabin in Cut: z is the roof's middle, (0.20 - 0.92) / 2 = -0.36,
    /// and y is its height plus its crown, 1.40 + 0.05 = 1.45.
    /// </summary>
    public override Vector3 WeaponSeat => new(0, 1.45f, -0.36f);
    public override Vector2 RoofSize => new(0.92f, 0.9f);
    public override bool HasOpenEngine => true;
    /// <summary>
    /// Lies inside the bay pressed in Cut, which runs from z = 0.52 to 1.36. Moving the bay without
    /// this point would leave the two apart.
    /// </summary>
    public override Vector3 Engine => new(0, 0.86f, 0.92f);
    public override float BumperHeight => 0.46f;
    public override float BumperHalf(bool atRear) => atRear ? 0.52f : 0.44f;
    /// <summary>
    /// Reaches past the nose at 1.50 and the front axle at 1.62, because that axle lies ahead of
    /// the body.
    /// </summary>
    public override float? FrameStart => 1.76f;
    /// <summary>
    /// Just behind the end of the side pipes in Dress, which stop at z = -0.62 at height 0.52.
    /// </summary>
    public override Vector3 Exhaust => new(0.78f, 0.50f, -0.64f);
    public override float Top => 1.46f;
    public override Rim StockRim => Rim.Wire;

    public override Axle Front { get; } = new(1.62f, 0.34f, 0.18f, 0.86f);
    public override Axle Rear { get; } = new(-1.18f, 0.47f, 0.36f, 1.02f);

    public override CarShape Shape { get; } = new()
    {
        Tail = -1.95f,
        Nose = 1.50f,
        Half = Curve.Through((-1.95f, 0.50f), (-1.2f, 0.64f), (-0.3f, 0.70f), (0.35f, 0.62f), (1.50f, 0.37f)),
        Shoulder = Curve.Through((-1.95f, 0.72f), (-1.2f, 0.98f), (-0.3f, 1.02f), (0.5f, 0.99f), (1.50f, 0.95f)),
        ShoulderRatio = Curve.Through((-1.95f, 0.86f), (0.2f, 0.93f), (1.50f, 0.82f)),
        Crown = Curve.Through((-1.95f, 0.06f), (-1.0f, 0.06f), (0.5f, 0.06f), (1.50f, 0.06f)),
        Crease = Curve.Through((-1.95f, 0.56f), (-1, 0.74f), (1.50f, 0.72f)),
        Sill = Curve.Through((-1.95f, 0.42f), (-1, 0.36f), (1.50f, 0.44f)),
        Tuck = 0.05f,
        CreaseRound = 0.12f,
        ShoulderRound = 0.08f,
        EndRound = 0.30f,
        EndNarrow = 0.10f,
        NoseBow = 0.02f,
        TailBow = 0.14f,
        TailLean = -0.20f,
        Fender = 0,
    };

    protected override void Cut(Bodywork body)
    {
        var cabin = new CabinShape(0.94f, 1.40f, 0.36f, -1.22f, 0.20f, -0.92f, 0.62f, 0.55f)
        {
            Round = 0.12f,
            FrontBow = 0.03f,
            Crown = 0.05f
        };
        // The cabin comes before the glass, which is cut into its walls. Its base at 0.94 lies
        // below the shoulder of about 1.0, so the walls start inside the body and leave no gap.
        body.Cabin(cabin);
        body.GlazeEnds(cabin, low: 0.13f, high: 0.09f);
        body.Glaze(Vector3.UnitX, new(0.20f, 1.08f), new(0.12f, 1.31f), new(-0.42f, 1.31f), new(-0.42f, 1.08f));
        // No bonnet: the engine stands in the open.
        body.Press(Vector3.UnitY, [new(-0.28f, 0.52f), new(0.28f, 0.52f), new(0.24f, 1.36f), new(-0.24f, 1.36f)], -0.28f, 1,
            Surface.Black, Surface.Black);
        // Four slits in the bonnet's side start at z = 0.62, 0.72, 0.82 and 0.92. Each is 0.04
        // wide, so 0.06 of metal stays between them and the last ends at 0.96. Only one side is
        // given, as Cut works on half a body.
        for (int i = 0; i < 4; i++)
        {
            float z = 0.62f + 0.10f * i;
            body.Press(Vector3.UnitX, [new(z, 0.62f), new(z, 0.82f), new(z + 0.04f, 0.82f), new(z + 0.04f, 0.62f)], -0.02f, 0.9f,
                Surface.Black);
        }
    }

    protected override void Dress(Fitter fit) => fit
        .Radiator(1.50f, 0.34f, 0.44f, 1.06f, Surface.Chrome)
        .StalkLamps(0.50f, 0.82f, 1.44f, 0.10f)
        .FreeAxle(Front, 0.40f).FreeAxle(Rear, 0.44f)
        .RoundTailLamps(0.44f, 0.66f, 0.05f)
        .SidePipes(1.15f, -0.62f, 0.52f, Surface.Brass)
        .Handles(0.92f, -0.36f);

    protected override void DrawSeams(SeamMap seams)
    {
        // The door surrounds the side pane, which runs from z = 0.20 to -0.42, and takes in the
        // handle at -0.36.
        seams.Door(0.26f, -0.52f, 0.46f, 0.98f);
    }

    /// <summary>
    /// Where four colours are given, the age can follow by position; a coat with fewer has to name
    /// it, as the plain one does with Age: 1.3f.
    /// </summary>
    public override IReadOnlyList<Coat> Paints { get; } =
    [
        new(Pattern.Flames, 0x141414, 0xc02c10, 0xe88a14, 0xf5d04a, 0.3f), new(Pattern.Plain, 0x7a1216, Age: 0.3f),
            new(Pattern.TwoTone, 0xe0d6bc, 0x8c1c18, 0xc8982c, 0xc8982c, 0.4f),
        new(Pattern.Plain, 0x39342c, Age: 1.3f), new(Pattern.Checks, 0x18181a, 0xe0d6bc, 0xb52a18),
            new(Pattern.Flames, 0x2a1840, 0x5a2a9a, 0xa85ad0, 0xe8c8f0, 0.25f),
        new(Pattern.Bolt, 0x0f3a3c, 0xe8b020, 0xe0d6bc), new(Pattern.Skull, 0x101012, 0xe0d6bc, Age: 0.3f),
            new(Pattern.Tiger, 0xc8982c, 0x15110c, Age: 0.25f),
    ];

    /// <summary>
    /// The stock engine counts as a roof part, so any other roof takes its place. A roof design
    /// that builds no engine would leave the bay empty.
    /// </summary>
    public override Designs Parts { get; } = new()
    {
        Stock =
        [
            (ePartType.roof_hotrod_stock, fit => fit.BonnetEngine(Intake.Blower)),
        ],
        FrontBumpers = [Fronts.Lamps, Fronts.Spikes, Fronts.Blades, Fronts.SmallHorns, Fronts.Ram],
        BackBumpers = [Rears.Rails, Rears.Cans, Rears.Spikes, Rears.Skulls, Rears.Blades],
        Roofs = [Roofs.SmallEngine, Roofs.Stacks, Roofs.Blown, Roofs.Tubes, Roofs.Monster],
        Sides = [Sides.Plates, Sides.Spikes, Sides.Stripes, Sides.Saws, Sides.BigSaws],
        Windows = [Windows.Bars, Windows.Mesh, Windows.Slits, Windows.Rust, Windows.Armour],
    };
}
