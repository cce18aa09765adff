using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One stretch of road with its scenery. Instances are pooled: placed ahead of the vehicle and taken back behind it.</summary>
public partial class Road : PoolObject
{
    public enum eType { urban = 0, tunnel = 1, desert = 2, forest = 3, MAX = 4 }

    public enum eAmbientSound { desert = 0, city = 1, forest = 2, night = 3, forest_fog = 4, tunnel = 5 }

    /// <summary>How far to either side a vehicle may drive where nothing narrows the road.</summary>
    public const float eDefaultRoadWidth = 9;

    private const float LowestFogStart = 50, FogDepth = 100;

    private static readonly Comparison<RoadWidthTrigger> byDistance = static (a, b) => a.Node.Position.Z.CompareTo(b.Node.Position.Z);

    /// <summary>The catalogue entry of this road.</summary>
    public RoadItem? item;

    public eID ID;
    public eType type;

    /// <summary>The landscape at the stretch's end, which differs for "aToB", and where it begins, in metres from the start.</summary>
    public eType endType;
    public float changeAt;

    /// <summary>The hour that the road is named after. Null takes that of the run.</summary>
    public Hour? hour;

    /// <summary>Where a tunnel begins and ends, in metres from the stretch's start; equal without a tunnel.</summary>
    public float roofFrom, roofTo;

    /// <summary>Chosen by <see cref="RoadStyles"/> each time the stretch is placed.</summary>
    public int style;

    /// <summary>The light at the end of a tunnel, on a stretch that leads out of one.</summary>
    public TunnelEnd? exit;

    /// <summary>Null for a road without scenery.</summary>
    public RoadScenery? scenery;

    public float length;
    public eAmbientSound ambientType;
    public RoadObjectPattern.ePattern patternType = RoadObjectPattern.ePattern.General;

    /// <summary>Dust, steam and the like, shown only while the stretch is placed.</summary>
    public Node[] smallparticles = [];

    public TriggerObject[] triggerObjects = [];
    public List<NoRoadObjectArea> noRO_Areas = [];
    public List<RoadWidthTrigger> roadWidthTriggers = [];

    public Color fogColor = Color.White;
    public float fogMin = 150, fogMax = 300;

    /// <summary>The current edges of the road, set by the last width trigger.</summary>
    public float roadLeft = -eDefaultRoadWidth, roadRight = eDefaultRoadWidth;

    /// <summary>
    /// Keyed by the original's name. The copies contain this stretch's position, so they are dropped when it is taken back.
    /// </summary>
    private readonly Dictionary<string, Material> material_instances = [];

    /// <summary>The ground from above, with the light that was baked into it.</summary>
    public Texture? LightMap => scenery?.Model?.GroundMaterial.MainTexture;

    public float StartZ => Node.Position.Z;
    public float EndZ => Node.Position.Z + length;

    /// <summary>The landscape at a position along the road.</summary>
    public eType TypeAt(float z) => z < StartZ + changeAt ? type : endType;

    public bool HasRoofAt(float z) => StartZ + roofFrom < z && z < StartZ + roofTo;

    public bool Holds(float z) => StartZ <= z && z <= EndZ;

    protected override void OnCreated()
    {
        Show(smallparticles, false);
        roadWidthTriggers.Sort(byDistance);
        AddDetail("low", eQuality.low);
        AddDetail("medium", eQuality.medium);
        AddDetail("high", eQuality.high);
        AddDetail("ultra", eQuality.ultra);
    }

    private void AddDetail(string level, eQuality from)
    {
        if (User.Quality >= from) Templates.Create($"Details/{ID}_detail_{level}", Node);
    }

    // RoadPool manages these objects, so the overrides don't call the base class.

    public override void Activate()
    {
        isActive = true;
        scenery?.ShowNext(style);
        exit?.Shine(RoadLook.Of(endType, hour ?? Weather.Hour).FogTowardSun);
        foreach (var trigger in triggerObjects) trigger.Init();
        Show(smallparticles, true);
    }

    public override void Deactivate()
    {
        material_instances.Clear();
        isActive = false;
        foreach (var trigger in triggerObjects)
            if (trigger.played) trigger.Node.SetActive(false);
        Show(smallparticles, false);
    }

    private static void Show(Node[] nodes, bool on)
    {
        foreach (var node in nodes) node.SetActive(on);
    }

    /// <summary>
    /// This stretch's own copy of a material, for shaders that look up the baked light for each pixel. Objects lit as a whole use
    /// <see cref="LmUpdater"/>, which needs no copies.
    /// </summary>
    public Material GetMaterialInstance(Material material)
    {
        if (material_instances.TryGetValue(material.Name, out var copy)) return copy;
        copy = material.Copy();
        copy.Set(ShProperties._Lightmap, LightMap);
        copy.Set(ShProperties._RoadLength, length);
        copy.Set(ShProperties._RoadPos, StartZ);
        return material_instances[material.Name] = copy;
    }

    public bool IsInNoObjectArea(Vector3 pos, RoadObject.eRoadObjectType type)
    {
        foreach (var area in noRO_Areas)
            if (area.Forbids(pos, type)) return true;
        return false;
    }

    /// <summary>The kind of pattern that fits here, set by the last width trigger before this place.</summary>
    public RoadObjectPattern.ePattern GetPatternType(float posZ)
    {
        var pattern = patternType;
        foreach (var trigger in roadWidthTriggers)
            if (trigger.Node.Position.Z < posZ) pattern = trigger.patternModifier;
        return pattern;
    }

    public (float Left, float Right) GetRoadWidth(float zFrom) => (roadLeft, roadRight);

    /// <summary>Where the fog is opaque; at most the camera's far distance.</summary>
    public float GetFogMax() => Camera.Main is { } camera && camera.Far < fogMax ? camera.Far : fogMax;

    public float GetFogMin() => GetFogMax() <= fogMin ? MathF.Max(LowestFogStart, GetFogMax() - FogDepth) : fogMin;
}
