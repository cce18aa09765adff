using System.Numerics;

namespace Sorvik.Game;

/// <summary>A place in the scenery of a stretch where something moves or shines, which its baked meshes can't show.</summary>
/// <param name="Place">From the middle of the stretch's start.</param>
/// <param name="Size">In metres: how high or how wide, as its kind says.</param>
/// <param name="Color">As painted, before any light.</param>
public readonly record struct RoadSpot(RoadSpot.Kind What, Vector3 Place, float Size, Vector3 Color)
{
    public enum Kind
    {
        /// <summary>Flames; the size is their height.</summary>
        Fire,

        /// <summary>Smoke, steam or dust; the size is its height.</summary>
        Smoke,

        /// <summary>A glow around a lit lamp; the size is its width.</summary>
        Halo,

        /// <summary>A lamp's cone of light; the size is its width on the road.</summary>
        Beam,

        /// <summary>A shaft of sunlight that meets the ground there; the size is its width.</summary>
        Shaft,

        /// <summary>The foot of the prop that may fall as the vehicle passes. The size is the direction of the fall, in degrees.</summary>
        Fall,
    }
}
