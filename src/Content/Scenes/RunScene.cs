using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The road. The run itself, with vehicle and HUD, is made by the application root.</summary>
public static class RunScene
{
    public static void Build()
    {
        GameScenes.AddCommon();
        // The screen manager sets the clear mode only when a screen opens; until then the road must stay visible.
        GUI_2D.Instance!.GUICamera!.Clear = ClearMode.DepthOnly;
        RunCamera.Add();
        new Node("Start cinematic").Add(new StartCinematic { p_set = OpeningSet.Name });
        SoundAssets.AddAmbience();
        AddRoad();
        new Node("Road objects").Add(new RoadObjectGenerator { pools = [.. ObjectTemplates.Pools(), .. ZombieTemplates.Pools()] });
        new Node("Hazard lights").Add(new HazardLights(EffectLayers.Dots));
        FigureMaterial.ShowsGore = User.IsGoreModeEnabled;
        RoadMaterials.SetGore(User.IsGoreModeEnabled);
        new Node("Effect loader").Add<ParticleManagerLoader>();
        Blood.AddLimbs();
        new Node("Dead bodies").Add(new DeadBodyPool { pool = ZombieTemplates.DeadBodies() });
        new Node("Health bars").Add(new HealthBarPool { pool = SignTemplates.HealthBars() });
        GameScenes.AddRoot().Node.Add<RoadControll>();
    }

    /// <summary>Sky, light and the streamed road.</summary>
    public static RoadGenerator AddRoad()
    {
        Renderer.Sky = new Material("Sky") { MainTexture = Texture.Find(SkyNoise.Name) };
        var road = new Node("Road");
        road.Add<RoadEffect>();
        road.Add<RoadLight>();
        road.Add<TunnelDepth>();
        // One long box, because a wheel could catch on a seam. Half an hour of driving is 200 km.
        const float Length = 200_000;
        var floor = new Node("Floor") { Layer = Layers.Find("Road"), Position = new Vector3(0, -1, Length / 2 - 500) };
        // A movable floor would join everything on it into one physics island with the car, and nothing would ever sleep.
        floor.Add(new Body { Kind = BodyKind.Static });
        floor.Add(new BoxCollider { Size = new Vector3(200, 2, Length) });
        // Catches objects that fall off the side or the end of the floor.
        var abyss = new Node("Abyss") { Position = new Vector3(0, -40, Length / 2) };
        abyss.Add(new BoxCollider { IsTrigger = true, Size = new Vector3(2000, 40, Length + 2000) });
        abyss.Add<DeathTrigger>();
        var blocker = new Node("Blocker", road) { LocalPosition = new Vector3(0, 3, 0) };
        blocker.Add(new BoxCollider { Size = new Vector3(40, 6, 1) });
        blocker.SetActive(false);
        return road.Add(new RoadGenerator
        {
            // Farther than objects are spawned, so that no object appears before its road.
            GenerateDistance = 320,
            forest_bg = AddBackdrop(road),
            city_bg = AddBackdrop(road),
            desert_bg = AddBackdrop(road),
            vehicleBlocker = blocker,
        });
    }

    private static Node AddBackdrop(Node road)
    {
        var node = new Node("Backdrop", road) { LocalPosition = new Vector3(0, 0, -RoadItem.StretchLength) };
        node.SetActive(false);
        node.Add(new RoadScenery { DetailLevels = 1 });
        node.Add<RoadBackdrop>();
        return node;
    }
}
