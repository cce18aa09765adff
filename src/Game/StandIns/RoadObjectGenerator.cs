/*
 * Keeps the road objects in one list that other code fills. Both forms of GetAllRoadObjects return
 * a new list holding the same objects, so a caller can add or remove entries in objects while it
 * goes through the result.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public class RoadObjectGenerator : Component
{
    public readonly List<RoadObject> objects = [];
    public float GenerateDistance;

    public void InitPool() { }
    public void Init() { }
    public void SetDistanceTaken(float d) { }
    public List<RoadObject> GetAllRoadObjects() => [.. objects];
    public List<RoadObject> GetAllRoadObjects(RoadObject.eRoadObjectType type) => objects.FindAll(found => found.type == type);
    public void DeactivateAllObjects() { }
    public void OnDestroyScene() { }
    public void OnDie() { }
    public void OnRevive() { }
    public void ExplodeObjectsInRadius(Vector3 pos, float radius, float intensity, bool isConstant, bool asShoot) { }
    public void OnRestartGame() { }
}
