using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Keeps a part of the road free, where scenery or a narrow passage needs the room.</summary>
public sealed class NoRoadObjectArea : Component
{
    /// <summary>Across and along the road, in metres, with the object in the middle.</summary>
    public float Width = 100, Height = 100;

    /// <summary>The forbidden types; an empty list forbids all.</summary>
    public List<RoadObject.eRoadObjectType> roadObjectType = [];

    public bool Forbids(Vector3 place, RoadObject.eRoadObjectType type)
    {
        if (roadObjectType.Count > 0 && !roadObjectType.Contains(type)) return false;
        var middle = Node.Position;
        return MathF.Abs(place.X - middle.X) < Width / 2 && MathF.Abs(place.Z - middle.Z) < Height / 2;
    }
}
