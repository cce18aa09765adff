using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Everything that makes one vehicle different from the others. Each has a file of its own in Cars.</summary>
internal abstract class CarPlan
{
    public abstract eVehicle Type { get; }
    public abstract CarShape Shape { get; }
    public abstract Axle Front { get; }
    public abstract Axle Rear { get; }

    /// <summary>The height of the roof; paint is stretched between sill and roof.</summary>
    public abstract float Top { get; }

    /// <summary>What it wears when it is new, then all that can be bought, in the order of the part numbers.</summary>
    public abstract IReadOnlyList<Coat> Paints { get; }

    public virtual Rim StockRim => Rim.Mag;

    /// <summary>Cuts the half body at x >= 0.</summary>
    protected abstract void Cut(Bodywork body);

    /// <summary>Adds what is screwed to every car of this kind.</summary>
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
        return body;
    }
}

/// <param name="Shell">All of it.</param>
/// <param name="Seats">Only what parts may sit on: no lamps or handles.</param>
internal sealed record CarBody(CarPlan Plan, Solid Shell, RayTree Seats, IReadOnlyList<Bodywork.Window> Windows);
