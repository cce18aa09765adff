using System.Numerics;

namespace Sorvik.Game;

/// <summary>A place in the scenery of a stretch where something moves or shines, which its baked meshes can't show.</summary>
/// <param name="Place">From the middle of the stretch's start.</param>
/// <param name="Size">In metres: how high or how wide, as its kind says.</param>
/// <param name="Color">As painted.</param>
public readonly record struct RoadSpot(RoadSpot.Kind What, Vector3 Place, float Size, Vector3 Color)
{
    public enum Kind
    {
        /// <summary>Flames so high.</summary>
        Fire,

        /// <summary>Smoke, steam or dust that rises so high.</summary>
        Smoke,

        /// <summary>A glow so wide round a lamp, while the lamps are on.</summary>
        Halo,

        /// <summary>The light of a lamp on its way down to the road, so wide at its foot.</summary>
        Beam,

        /// <summary>Sunlight so wide that comes through the crowns and meets the ground there.</summary>
        Shaft,

        /// <summary>The foot of what may come down as the vehicle passes. Its size is the direction of the fall, in degrees.</summary>
        Fall,
    }
}
