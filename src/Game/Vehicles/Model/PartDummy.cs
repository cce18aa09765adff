using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A mount point for the parts of one placement; they are attached at its origin.</summary>
public sealed class PartDummy : Component
{
    /// <summary>
    /// In the garage a vehicle looks at a camera of yaw 0. Tilted down, the camera lifts it clear of the tiles at the lower edge.
    /// </summary>
    private static readonly Dictionary<ePartPlacement, (Vector4 Pivot, Vector3 Turn)> views = new()
    {
        [ePartPlacement.FrontBumper] = (new(10, -24, 0, -9), new(4.5f, 4, 0)),
        [ePartPlacement.BackBumper] = (new(12, -152, 0, -9), new(4.5f, 5, 0)),
        [ePartPlacement.Wheel] = (new(6, -62, 0, -8.5f), new(3.5f, 4.5f, 0)),
        [ePartPlacement.Side] = (new(9, -84, 0, -9), new(3, 4.5f, 0)),
        [ePartPlacement.Window] = (new(18, -42, 0, -8.5f), new(6, 4, 0)),
        [ePartPlacement.Roof] = (new(24, -56, 0, -9), new(6, 4, 0)),
        [ePartPlacement.Weapon] = (new(18, -58, 0, -9), new(3, 4.5f, 0)),
    };

    public ePartPlacement placement;

    /// <summary>
    /// The garage camera's view of this place: the angles of its pivot in the middle of the floor (x, y, z), and its depth there (w).
    /// </summary>
    public Vector4 camPos;

    /// <summary>The camera's own rotation on that pivot.</summary>
    public Vector3 childCamRot;

    /// <summary>Makes a mount point with the garage camera view for its placement.</summary>
    public static PartDummy For(ePartPlacement placement)
    {
        var (pivot, turn) = views.GetValueOrDefault(placement);
        return new PartDummy { placement = placement, camPos = pivot, childCamRot = turn };
    }
}
