namespace Sorvik.Game;

public partial class RoadObject : PoolObject
{
    public eRoadObjectType type;
    public float health;

    /// <summary>0 none, 1 the mark of a mission, 2 marked where it was placed.</summary>
    public int useZombieMarker;
    public Mission.eType markedMission;

    public bool IsHit { get; protected set; }

    public virtual void RemoveZombieMarker() { }
}
