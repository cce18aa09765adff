using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// References to the nodes and materials of a vehicle's model. The template sets them before any component starts.
/// </summary>
public sealed class VehicleLook : Component
{
    private static readonly ValueName blood = "_Blood", damage = "_Damage", braking = "_Braking",
        headlights = "_Headlights", burnt = "_Burnt", foot = "_Foot";

    /// <summary>Half the width and length of a car on the ground.</summary>
    private static readonly Vector2 footprint = new(1, 2.2f);

    private readonly Material shadow = new("FadingShadow", "car");

    /// <summary>A mount point; parts are attached at its origin.</summary>
    public readonly record struct Mount(Node Node, ePartPlacement Placement);

    /// <summary>Everything except the wheels, moved by the springs. Its height is 0 when the car stands.</summary>
    public required Node Body { get; init; }

    /// <summary>The painted body. Its first material is the paint of the whole car, and belongs to this car alone.</summary>
    public required CarMesh Shell { get; init; }

    /// <summary>The mount points. The four for wheels are sorted: front before rear, left before right.</summary>
    public required IReadOnlyList<Mount> Mounts { get; init; }

    /// <summary>The places where grabbers hang, left and right.</summary>
    public required IReadOnlyList<Node> ZombieSlots { get; init; }

    /// <summary>The place on the bonnet where a zombie hangs.</summary>
    public required Node ZombieConnectionPoint { get; init; }

    /// <summary>The open ends of the exhaust pipes, facing the way the flames go.</summary>
    public required IReadOnlyList<Node> Exhausts { get; init; }

    /// <summary>A point above the engine, for smoke and fire.</summary>
    public required Node Engine { get; init; }

    /// <summary>The point between the head lamps.</summary>
    public required Node Headlights { get; init; }

    /// <summary>The material of everything unpainted, including parts and weapons.</summary>
    public Material Trim { get; } = VehicleMaterials.MakeTrim();

    public Material Paint => Shell.Material!;

    /// <summary>
    /// The shadow fades with distance from the car; otherwise a wing or roof would cast a hard corner right in front of the camera.
    /// </summary>
    public Material Shadow
    {
        get
        {
            shadow.Set(foot, new Vector4(Node.Position.X, Node.Position.Z, footprint.X, footprint.Y));
            return shadow;
        }
    }

    /// <summary>From 0 (new) to 1 (a wreck that still drives).</summary>
    public float Damage { set => Set(damage, value); }

    /// <summary>The amount of blood on the car, from 0 to 1.</summary>
    public float Blood { set => Set(blood, value); }

    /// <summary>Tail lamps and head lamps, each from 0 to 1.</summary>
    public float Braking { set => Set(braking, value); }
    public float Beams { set => Set(headlights, value); }

    /// <summary>1 for a wreck: soot, broken glass and dead lamps.</summary>
    public float Burnt { set => Set(burnt, value); }

    private void Set(ValueName name, float value)
    {
        Paint.Set(name, value);
        Trim.Set(name, value);
    }
}

public static class VehicleMaterials
{
    /// <summary>The material of objects that are on no vehicle: weapons on a rack, loose parts.</summary>
    public static Material Loose { get; } = MakeTrim();

    internal static Material MakeTrim() => Make("trim");

    /// <summary>A paint without a pattern yet; <see cref="PaintLook"/> gives it one.</summary>
    public static Material MakePaint(string seams)
    {
        var paint = Make("paint");
        paint.Switch("PAINT", true);
        paint.Set("_Seams", Texture.Find(seams));
        return paint;
    }

    private static Material Make(string name)
    {
        var material = new Material("Vehicle", name);
        material.Set("_Wear", Texture.Find(name == "paint" ? "vehicles/wear" : "vehicles/grunge"));
        return material;
    }
}
