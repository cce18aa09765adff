using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Base of the vehicle designs. Each vehicle has a file of its own in Cars.</summary>
internal abstract class CarPlan
{
    /// <summary>The detail factor of the meshes used during a drive: half the sides, no bolts.</summary>
    public const float FarDetail = 0.5f;

    /// <summary>The ending of a mesh's name at each level of detail.</summary>
    public static readonly (string Ending, float Detail)[] Levels = [("", 1), (".far", FarDetail)];

    public abstract eVehicle Type { get; }

    /// <summary>The prefix of all its asset names.</summary>
    public string Name => $"vehicles/{Type}";

    public abstract CarShape Shape { get; }
    public abstract Axle Front { get; }
    public abstract Axle Rear { get; }

    /// <summary>The height of the roof; paint is stretched between sill and roof.</summary>
    public abstract float Top { get; }

    /// <summary>The stock paint, then all that can be bought, in the order of the part numbers.</summary>
    public abstract IReadOnlyList<Coat> Paints { get; }

    /// <summary>The car's name as it appears in the names of its parts.</summary>
    public virtual string PartName => Type.ToString();

    public virtual Rim StockRim => Rim.Mag;

    /// <summary>The rims: the stock ones, then the five that can be bought, from the plainest to the best.</summary>
    public IReadOnlyList<Rim> Rims => [StockRim, .. Enum.GetValues<Rim>().Where(rim => rim != StockRim)];

    // ---- positions, with the car standing on y = 0 ----

    /// <summary>The weapon's position: the middle of the roof.</summary>
    public abstract Vector3 WeaponSeat { get; }

    /// <summary>Width and length of the flat part of the roof.</summary>
    public virtual Vector2 RoofSize => new(1.0f, 0.9f);

    /// <summary>The height of the bumpers, and half of their width.</summary>
    public virtual float BumperHeight => 0.42f;

    /// <summary>
    /// Where the frame ends, for a car whose body isn't there at the height of the rear bumper. Null seats it on the body.
    /// </summary>
    public virtual float? FrameEnd => null;

    /// <summary>Where the frame begins, for a car whose front axle stands ahead of its body. Null seats the bumper on the body.</summary>
    public virtual float? FrameStart => null;

    public virtual float BumperHalf(bool atRear) => Shape.Half.At(atRear ? Shape.Tail : Shape.Nose) - 0.02f;

    /// <summary>True for a car without a bonnet, on which an engine part replaces the visible engine.</summary>
    public virtual bool HasOpenEngine => false;

    /// <summary>The front edge of the bonnet.</summary>
    public virtual Vector3 Bonnet => new(0, Shape.Shoulder.At(Shape.Nose) + 0.02f, Shape.Nose - 0.15f);

    public virtual Vector3 Engine => new(0, Shape.Shoulder.At(Front.Z) + Shape.Crown.At(Front.Z), Front.Z);

    /// <summary>The end of the right exhaust pipe, where flames leave.</summary>
    public virtual Vector3 Exhaust => new(0.5f, 0.28f, Shape.Tail - 0.05f);

    /// <summary>The position of a grabber that hangs on the right side, with its claws at the roof's gutter.</summary>
    public Vector3 ZombieSlot => new(Shape.Half.At(0) + 0.24f, Top - 1.42f, 0.1f);

    public IEnumerable<(ePartPlacement Placement, Vector3 Place)> Mounts =>
    [
        (ePartPlacement.FrontBumper, new Vector3(0, BumperHeight, FrameStart ?? Shape.Nose)),
        (ePartPlacement.BackBumper, new Vector3(0, BumperHeight, FrameEnd ?? Shape.Tail)),
        (ePartPlacement.Roof, WeaponSeat), (ePartPlacement.Side, new Vector3(0, Shape.Crease.At(0), 0)),
        (ePartPlacement.Window, WeaponSeat - new Vector3(0, 0.2f, 0)), (ePartPlacement.Weapon, WeaponSeat),
    ];

    /// <summary>The parts that can be fitted to this car.</summary>
    public abstract Designs Parts { get; }

    /// <summary>Cuts the half body at x >= 0.</summary>
    protected abstract void Cut(Bodywork body);

    /// <summary>Adds the fixed trim that every car of this kind has.</summary>
    protected abstract void Dress(Fitter fit);

    /// <summary>Draws the gaps of doors and lids.</summary>
    protected virtual void DrawSeams(SeamMap seams) { }

    public PaintMap PaintMap => new(this, Shape.Sill.At(0) - 0.02f, Top);

    public byte[] Seams()
    {
        using var seams = new SeamMap(PaintMap);
        DrawSeams(seams);
        return seams.Pixels;
    }

    /// <summary>The car without wheels and without anything that can be changed.</summary>
    public CarBody Body(float detail)
    {
        var work = new Bodywork(Shape, detail);
        work.Loft(Front, Rear);
        Cut(work);
        var shell = work.Finish();
        var body = new CarBody(this, shell, new RayTree(shell.Faces), work.Windows);
        var fit = new Fitter(body, detail);
        Dress(fit);
        shell.Add(fit.Made);
        Underside.Add(shell, this);
        return body;
    }
}

/// <param name="Shell">The whole body.</param>
/// <param name="Seats">Only the surfaces that parts may be mounted on: no lamps or handles.</param>
internal sealed record CarBody(CarPlan Plan, Solid Shell, RayTree Seats, IReadOnlyList<Bodywork.Window> Windows);
