using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A place on a vehicle where parts of one kind are fitted. They stand in its origin.</summary>
public sealed class PartDummy : Component
{
    public ePartPlacement placement;

    /// <summary>How the garage's camera looks at this place: where it stands (x, y, z) and how wide it sees (w), and its turn.</summary>
    public Vector4 camPos;
    public Vector3 childCamRot;
}
