/*
 * Builds the scene in which the game measures the machine. Build sets light and sky, lays the
 * road, fills it with zombies and wrecks, and hands a Benchmark component one camera for each
 * quality level, the groups of extras that it can switch off, and the label for its progress. The
 * scene starts at ultra, with full road detail and the ultra camera active. Disabling a group
 * removes its burning wrecks and, through Details, lowers the detail of the shared road stretches.
 * Stage adds blasts while this runs and resets the global light and sky at the end.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The benchmark of the first start: a city street as busy as the worst moment of a run.
/// It has no game rules and no HUD, so it makes up for their cost with more fire and more zombies.
/// </summary>
internal static class BenchmarkScene
{
    private static readonly Road.eID[] roads = [Road.eID.urban1, Road.eID.urban3, Road.eID.urban2];
    private static readonly string[] wrecks = ["sedan", "van", "bus", "pickup", "container", "truck", "hatchback"];
    private static readonly string[] gaits = ["run", "run2", "run3", "chase_1", "chase_2", "walking_3"];

    public static void Build()
    {
        // The fixed seed places the same street on each run, so that results can be compared.
        // Zombies, wrecks and groups draw from it in turn, so their order matters too.
        var random = new Rng(11);
        (Lighting.Current, Renderer.Sky) = (Looks.CityDay(), new Material("Sky") { MainTexture = Texture.Find(SkyNoise.Name) });
        // Needed before the crowd, whose lighting reads the model of the first stretch.
        RoadScenery[] stretches = [.. roads.Select(AddStretch)];
        var crowd = new Node("Crowd");
        for (int i = 0; i < 90; i++) AddZombie(crowd, stretches[0], random);
        // Takes the children of the crowd as they are now, so it has to follow the loop.
        SoundAssets.AddGroans([.. crowd.Children]);
        // These wrecks belong to no group: they do not burn, and they stay at all quality levels.
        for (int i = 0; i < 14; i++) AddWreck(null, random);

        var rig = new Node("Benchmark");
        rig.Add(new Benchmark
        {
            ultra = [AddGroup(DetailLevel.Ultra, stretches, random)],
            high = [AddGroup(DetailLevel.High, stretches, random)],
            medium = [AddGroup(DetailLevel.Medium, stretches, random)],
            cam_low = AddCamera(rig, eQuality.low),
            cam_medium = AddCamera(rig, eQuality.medium),
            cam_high = AddCamera(rig, eQuality.high),
            cam_ultra = AddCamera(rig, eQuality.ultra),
            lbl_percent = AddLabel(),
        });
        rig.Add<Stage>();
    }

    /// <summary>
    /// The index places the stretches end to end along z, at 0, 1 and 2 lengths.
    /// </summary>
    private static RoadScenery AddStretch(Road.eID id, int index) =>
        new Node($"{id}") { Position = new Vector3(0, 0, index * RoadItem.StretchLength) }
            .Add(new RoadScenery
            {
                Model = RoadModels.LoadSingle(RoadModels.NameOf(RoadItem.LookOf(id), 0)),
                DetailLevels = (int)DetailLevel.Ultra
            });

    /// <summary>A random x on either side that leaves the middle of the road to the car.</summary>
    private static float Aside(Rng random, float from, float to) => random.Range(from, to) * (random.Chance(0.5f) ? 1 : -1);

    /// <summary>
    /// Places a zombie within the first 100 units, turned 180 degrees give or take 30, so that it
    /// comes towards the camera.
    /// </summary>
    private static void AddZombie(Node crowd, RoadScenery stretch, Rng random)
    {
        var node = new Node("Zombie", crowd)
        {
            Position = new Vector3(Aside(random, 1.9f, 8), 0, random.Range(14f, 100f)),
            Euler = new Vector3(0, random.Range(150f, 210f), 0)
        };
        // RoadPos 0 fits the first stretch, which lies at z 0; a zombie lit by another stretch
        // would need that one's position.
        var light = new CinematicLightmap { Lightmap = stretch.Model, RoadPos = 0, RoadLength = RoadItem.StretchLength };
        light.mRenderers.Add(node.Add(new Figure(FigureLook.Random(FigureKind.Normal, random))));
        node.Add(light);
        // One pick serves both the player and the speed randomizer, which must name the clip that
        // is playing.
        string gait = random.Pick(gaits);
        node.Add(FigureClip.PlayerFor(FigureKind.Normal)).Play(gait);
        node.Add(new AnimationSpeedRandomizer { clip = gait, minRandomSpeed = 0.5f, maxRandomSpeed = 0.9f });
        ObjectTemplates.AddBlob(node, 1.1f, 1.3f);
    }

    /// <summary>
    /// Without a group this is a plain wreck. With one it also burns, and it hangs under the
    /// group's node so that both go when the group is disabled.
    /// </summary>
    private static void AddWreck(Node? group, Rng random)
    {
        var node = new Node("Wreck", group)
        {
            Position = new Vector3(Aside(random, 5, 8), 0, random.Range(30f, 200f)),
            Euler = new Vector3(0, random.Range(-25f, 25f), 0)
        };
        node.Add(new PropMesh("objects/" + random.Pick(wrecks)));
        node.Add(new ColorRandom { IsCinematic = true, colors = ObjectTemplates.Paints });
        if (group == null) return;
        var fire = new Node("Fire", node) { LocalPosition = new Vector3(0, 1.2f, 1) };
        Fires.AddWreckFire(fire, 1).Node.Add<ParticlePrewarmFake>();
    }

    /// <summary>Adds what a quality level shows beyond the one below: small roadside details, and burning wrecks.</summary>
    private static Node AddGroup(DetailLevel level, RoadScenery[] stretches, Rng random)
    {
        var group = new Node($"{level}");
        group.Add(new Details(level, stretches));
        for (int i = 0; i < 2; i++) AddWreck(group, random);
        return group;
    }

    /// <summary>A camera as in a run: behind the car, with the effects that this quality level permits.</summary>
    private static Camera AddCamera(Node rig, eQuality level)
    {
        var node = new Node($"Camera {level}", rig)
        {
            Tag = "MainCamera",
            LocalPosition = new Vector3(0, 5.3f, 0),
            LocalEuler = new Vector3(15.5f, 0, 0)
        };
        var camera = node.Add(new Camera { FieldOfView = 45 });
        var effect = RunCamera.AddPostEffect(camera);
        (effect.RadialBlur_CenterX, effect.RadialBlur_CenterY) = (0.5f, 0.8f);
        // Beast mode is the most expensive picture of a run.
        effect.ShowOverlay(true, false, 0, 0.3f, LensEffects.BeastMode);
        (effect.SimpleOverlay_Intensity, effect.Beast_Blend) = (0.15f, 0.15f);
        var permits = node.Add(new QualitySetting_Camera());
        permits.SetQuality(level);
        // Otherwise the component would switch to the stored quality level, which does not exist yet.
        permits.Remove();
        node.Add<BenchmarkCam>();
        node.Add<AudioListener>();
        VehicleTemplates.Show(eVehicle.musclecar, node).Node.Place(new Vector3(0, 0, 10), Quaternion.Identity);
        // Just one camera may be active at the start, and it has to be ultra, as the road begins
        // with full detail and no group is disabled.
        node.SetActive(level == eQuality.ultra);
        return camera;
    }

    private static Label AddLabel()
    {
        // The progress display has its own layer and stands far from the street, so that the two
        // do not mix.
        var screen = new Node("Progress") { Layer = GUI_2D.layer, Position = new Vector3(0, 0, -5000) };
        // Draws after the scene's cameras and clears just the depth, which leaves the street
        // visible behind the text.
        new Node("Camera", screen) { LocalPosition = new Vector3(0, 0, -100) }
            .Add(new Camera { Orthographic = true, Near = 0, LayerMask = 1 << GUI_2D.layer, DrawOrder = 10, Clear = ClearMode.DepthOnly });
        // Comes before the title, whose text is looked up while the label is built.
        new Node("Localization").Add<Localization>();
        new Node("Band", screen) { LocalPosition = new Vector3(0, -340, 1) }.Add(new Quad(new Color(0.05f, 0.04f, 0.05f, 0.72f), 4000, 88));
        new Node("Title", screen) { LocalPosition = new Vector3(0, -314, 0) }
            .Add(new Label(Localization.Localize("BENCHMARK_title"), TextStyles.Quiet, 22) { Align = TextAlign.Center });
        return new Node("Percent", screen) { LocalPosition = new Vector3(0, -355, 0) }
            .Add(new Label("0%", TextStyles.DisplayGold, 44) { Align = TextAlign.Center });
    }

    private sealed class Details(DetailLevel level, RoadScenery[] stretches) : Component
    {
        protected override void OnDisabled()
        {
            // Sets the level below its own rather than counting down, so groups have to be
            // disabled from ultra downwards; a higher one disabled later would bring details back.
            foreach (var stretch in stretches) stretch.DetailLevels = (int)level - 1;
        }
    }

    /// <summary>Sets off one blast after another near the camera, and restores light and sky afterwards.</summary>
    private sealed class Stage : Component
    {
        /// <summary>
        /// Three systems are built up front and reused in turn, so no blast is created during the
        /// measurement.
        /// </summary>
        private readonly ParticleSystem[] blasts = [.. Enumerable.Range(0, 3).Select(static _ => Blasts.Build(new Node("Blast")))];
        private int next;

        protected override void OnFirstFrame() => Every(0.2f, 0.8f, () =>
        {
            var blast = blasts[next++ % blasts.Length];
            // Uses next after its increase: the first blast is at x -5 and 29 ahead of the camera,
            // the second at x 5 and 34 ahead, the third at x -5 and 24 ahead. Without a main
            // camera it counts from z 0.
            blast.Node.Position = new Vector3(next % 2 == 0 ? 5 : -5, 1.2f, (Camera.Main?.Node.Position.Z ?? 0) + 24 + next % 3 * 5);
            blast.Play();
        });

        /// <summary>
        /// Both are static and would outlive the scene. They get a new Lighting and no sky, not the
        /// values from before Build.
        /// </summary>
        protected override void OnDestroyed() => (Lighting.Current, Renderer.Sky) = (new Lighting(), null);
    }
}
