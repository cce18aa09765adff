/*
 * Describes one truck by overriding CarPlan, with X across, Y up and Z towards the nose. Shape
 * holds the hull's outline as curves along Z, Cut works the cabin, glass, bed and openings into
 * it, Dress hangs the fittings on, and DrawSeams marks the doors and bonnet. These members share
 * no variables, only measures written out again in each, so an opening moved in one has to be
 * moved in the others too.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>OXBOW: an old army truck with a narrow bonnet and separate mudguards.</summary>
internal sealed class Pickup2 : CarPlan
{
    public override eVehicle Type => eVehicle.pickup2;
    /// <summary>
    /// The height is the cabin's 1.76 plus its crown of 0.06, the same 1.82 as Top. Z is the middle
    /// of a roof that runs from 0.50 to -0.58.
    /// </summary>
    public override Vector3 WeaponSeat => new(0, 1.82f, -0.04f);
    public override string PartName => "powerwagon";
    public override float BumperHeight => 0.72f;
    public override Vector2 RoofSize => new(1.12f, 0.86f);
    /// <summary>
    /// Repeats the 0.50 across and 0.50 up that Dress gives to Exhausts, and lies 0.06 behind Tail,
    /// so change them together.
    /// </summary>
    public override Vector3 Exhaust => new(0.50f, 0.50f, -2.66f);
    public override float Top => 1.82f;
    public override Rim StockRim => Rim.Steel;

    public override Axle Front { get; } = new(1.55f, 0.50f, 0.30f, 0.93f);
    public override Axle Rear { get; } = new(-1.55f, 0.50f, 0.30f, 0.93f);

    /// <summary>
    /// The end pairs of the curves repeat Tail and Nose, so a new length has to reach them as well.
    /// Half falls from 0.78 at Z 0.5 to 0.66 at 0.9, which makes the bonnet narrow. Fender is 0
    /// because Dress adds the mudguards as pieces of their own.
    /// </summary>
    public override CarShape Shape { get; } = new()
    {
        Tail = -2.60f,
        Nose = 2.16f,
        Half = Curve.Through((-2.60f, 0.76f), (-0.8f, 0.78f), (0.5f, 0.78f), (0.9f, 0.66f), (2.16f, 0.50f)),
        Shoulder = Curve.Through((-2.60f, 1.22f), (0.6f, 1.22f), (2.16f, 1.20f)),
        ShoulderRatio = Curve.Through((-2.60f, 0.95f), (0.5f, 0.93f), (1.1f, 0.78f), (2.16f, 0.76f)),
        Crown = Curve.Through((-2.60f, 0.01f), (0.4f, 0.03f), (1.0f, 0.10f), (2.16f, 0.09f)),
        Crease = Curve.Through((-2.60f, 1.0f), (2.16f, 0.98f)),
        Sill = Curve.Through((-2.60f, 0.62f), (0.5f, 0.56f), (2.16f, 0.62f)),
        Tuck = 0.02f,
        ShoulderRound = 0.07f,
        EndRound = 0.12f,
        EndNarrow = 0.05f,
        EndLower = 0.04f,
        NoseBow = 0.04f,
        TailBow = 0.01f,
        Fender = 0,
    };

    protected override void Cut(Bodywork body)
    {
        // The foot at 1.18 lies below the shoulder's 1.22, so the cabin sinks into the hull and no
        // gap shows.
        var cabin = new CabinShape(1.18f, 1.76f, 0.72f, -0.66f, 0.50f, -0.58f, 0.75f, 0.66f)
        {
            Round = 0.12f,
            RearBow = 0.03f,
            Crown = 0.06f
        };
        body.Cabin(cabin);
        body.GlazeEnds(cabin, low: 0.12f, high: 0.10f);
        body.Glaze(Vector3.UnitX, new(0.48f, 1.30f), new(0.38f, 1.66f), new(-0.34f, 1.66f), new(-0.36f, 1.30f));
        body.Bed(0.66f, -2.52f, -0.82f, 0.36f);
        body.Press(Vector3.UnitZ, [new(-0.30f, 0.76f), new(0.30f, 0.76f), new(0.32f, 1.16f), new(-0.32f, 1.16f)], -0.05f, 0.95f,
            Surface.Black, Surface.Black);
        for (int i = 0; i < 3; i++)
        {
            // The slots start at 1.20, 1.38 and 1.56. Each is 0.05 long, which leaves 0.13 of
            // metal between them.
            float z = 1.20f + 0.18f * i;
            body.Press(Vector3.UnitX, [new(z, 1.0f), new(z, 1.12f), new(z + 0.05f, 1.12f), new(z + 0.05f, 1.0f)], -0.03f, 0.9f,
                Surface.Black);
        }
    }

    /// <summary>
    /// The grille, 0.29 to either side and 0.78 to 1.14 high, sits just inside the opening that Cut
    /// presses at 0.30 and 0.76 to 1.16.
    /// </summary>
    protected override void Dress(Fitter fit) => fit
        .Grille(0.29f, 0.78f, 1.14f, 8, standing: true, surface: PaintMap.AnyPaint, thick: 0.03f)
        .Mudguard(Front, 0.46f, 0.95f).Mudguard(Rear, 0.70f, 0.95f)
        .StalkLamps(0.62f, 1.12f, 1.92f, 0.105f)
        .FlatLamps(0.66f, 0.90f, 0.10f, 0.14f, Surface.TailLamp, atRear: true)
        .Mirrors(1.30f, 0.60f, Surface.Black with { Roughness = 0.5f }).Handles(1.10f, -0.26f)
        .SideSteps(0.56f, 0.9f, -0.9f).Frame(0.48f).Exhausts(0.50f, 0.50f, 0.045f);

    protected override void DrawSeams(SeamMap seams)
    {
        seams.Door(0.62f, -0.52f, 0.62f, 1.20f);
        seams.Lid(2.02f, 0.92f, 0.34f, 0.52f);
    }

    public override IReadOnlyList<Coat> Paints { get; } =
    [
        new(Pattern.Camouflage, 0x66703f, 0x4a4f2c, 0x7a6238, 0x9a9a6a, 0.8f), new(Pattern.Star, 0x5a6238, 0xe0d6bc, Age: 0.8f),
            new(Pattern.TwoTone, 0xd8cfb4, 0x7a3a1c, 0x7a3a1c, 0xd8cfb4, 0.8f),
        new(Pattern.Hazard, 0xc88a14, 0x18181a, 0x18181a, Age: 0.8f), new(Pattern.Shark, 0x3c4a5c, 0x8e1712, 0xe0d6bc, 0x101010, 0.7f),
            new(Pattern.Skull, 0x1c1e1c, 0xd8cfb4, Age: 0.6f),
    ];

    public override Designs Parts { get; } = new()
    {
        Stock =
        [
            (ePartType.front_bumper_stock, fit => fit.Beam(0.20f, 0.07f, Surface.Steel)),
        ],
        FrontBumpers = [Fronts.BullBar, Fronts.Tyres, Fronts.RustPlough, Fronts.BigHorns, Fronts.Grinder],
        BackBumpers = [Rears.Rails, Rears.Cans, Rears.Tyres, Rears.Boards, Rears.Scorpion],
        Roofs = [Roofs.Lamps, Roofs.Luggage, Roofs.Scout, Roofs.Rust, Roofs.Fortress],
        Sides = [Sides.Plates, Sides.Stripes, Sides.Spikes, Sides.Scythes, Sides.BigSaws],
        Windows = [Windows.Bars, Windows.Boards, Windows.Mesh, Windows.Slits, Windows.Armour],
    };
}
