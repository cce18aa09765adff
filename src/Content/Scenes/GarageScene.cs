using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The workshop in which the player's vehicle stands, behind all menus.</summary>
internal static class GarageScene
{
    /// <summary>The camera circles round the middle of a vehicle's body, not round the floor under it.</summary>
    private static readonly Vector3 orbitCenter = new(0, 0.85f, 0);

    /// <summary>Of the quad that carries the soft shadow, in metres.</summary>
    private static readonly Vector2 shadowQuad = new(4, 8);

    /// <summary>From the turntable on the bench towards the camera.</summary>
    private static readonly Vector3 benchView = Vector3.Normalize(new Vector3(-1, 0.17f, 0.06f));

    public static void Register()
    {
        Templates.Register("ScreenshotLogo", BuildLogo);
        Templates.Register(GUI_Weapons.BenchSet, BuildBenchSet);
    }

    private static void BuildLogo(Node node)
    {
        // The logo's top right corner is anchored to the corner of the picture.
        var logo = new Node("Logo", node) { LocalPosition = new Vector3(-0.04f, -0.07f, 0), LocalScale = new Vector3(0.0012f) };
        logo.Add(new Label("ROADROT", TextStyles.Title, 80) { Align = TextAlign.Right, PaintedHeight = 120 });
        node.SetLayerBelow(0);
    }

    /// <summary>The empty bench, photographed as the armory's backdrop in scenes that have no workshop.</summary>
    private static void BuildBenchSet(Node node)
    {
        var furniture = Baked(GarageAssets.Grime);
        Add(node, GarageAssets.Loose, furniture);
        foreach (var wall in GarageRoom.Walls)
        {
            Add(node, GarageAssets.FurnitureOf(wall), furniture);
            Add(node, GarageAssets.PlasterOf(wall), Baked(GarageAssets.PlasterOf(wall) + "/picture"));
        }
        // Aimed so that the turntable lies under the weapon's picture.
        var place = GarageRoom.Turntable + 3.6f * benchView + new Vector3(0, -0.01f, -0.15f);
        new Node("Camera", node) { LocalPosition = place, LocalEuler = new(10, 93, 0) }.Add(new Camera
        {
            FieldOfView = 30,
            Far = 20,
            Clear = ClearMode.Color,
            Background = Color.Rgb(0x05080a),
            PostEffects = new PostEffects { Vignette = 0.5f },
            Light = new Lighting { FogDistance = Lighting.NoFog },
        });
    }

    public static void Build()
    {
        GameScenes.AddCommon();
        Bend.Amount = Vector2.Zero;
        // The menus show zombies only in stills, and those are without gore.
        FigureMaterial.ShowsGore = false;
        var camera = AddCamera();
        var garage = new Node("Garage");
        var softShadow = new Material("SoftShadow", "garage") { MainTexture = Texture.Find(GarageAssets.Shadow) };
        garage.Add(new GarageLogic { softShadow = softShadow });
        var (model, effects, sounds) = (Hidden("Room", garage), Hidden("Effects", garage), Hidden("Sounds", garage));
        model.Add(new Room(softShadow));
        garage.Add(new MenuWarmUp(model, camera));
        var turntable = new Node("Turntable", garage) { Position = GarageRoom.Turntable, Euler = new Vector3(0, 208, 0) };
        garage.Add(new ArmoryBench { Turntable = turntable, ViewDirection = benchView });
        GarageFires.Add(effects, sounds);
        new Node("Back light", effects) { Euler = new Vector3(38, 0, 0) }.Add<GarageLightRotate>();
        var music = SoundManager.Instance?.menuMusic;
        garage.Add(new Garage3D { go_model = model, go_effects = effects, go_sounds = sounds, menuMusic = music });
        GameScenes.AddRoot();
    }

    /// <summary>Sets the size of a vehicle's shadow in the garage, and the camera distance from which it is seen whole.</summary>
    public static void FitTo(Vehicle vehicle, CarPlan car)
    {
        var footprint = new Vector2(2 * car.Rear.MiddleX + 0.3f, car.Shape.Nose - car.Shape.Tail);
        vehicle.garageShadowScale = shadowQuad / (footprint + new Vector2(1.5f));
        vehicle.cameraDistanceInGarage = 3 + footprint.Y;
    }

    /// <summary>
    /// A wall is visible while the camera is inside this plane. It is hidden, with its furniture, before the camera would enter them.
    /// </summary>
    public static Plane InsideOf(GarageRoom.Wall wall) => new(-wall.Outward, Vector3.Dot(wall.Outward, wall.Middle) - 1.2f);

    private static Node Hidden(string name, Node parent)
    {
        var node = new Node(name, parent);
        node.SetActive(false);
        return node;
    }

    private static Material Baked(string picture, string shader = "Baked") => new(shader, picture) { MainTexture = Texture.Find(picture) };

    private static void Add(Node parent, string mesh, Material material) =>
        new Node(mesh, parent).Add(new MeshRenderer(Mesh.Load(mesh), material) { CastsShadow = false });

    private static Camera AddCamera()
    {
        var pivot = new Node("Garage camera") { Position = orbitCenter };
        var camera = new Node("Camera", pivot) { Tag = "MainCamera" }.Add(new Camera
        {
            FieldOfView = 34,
            Far = 60,
            Clear = ClearMode.Color,
            Background = Color.Rgb(0x05080a),
            LayerMask = ~(1 << GUI_2D.layer),
            PostEffects = new PostEffects { Vignette = 0.5f },
            IsCalm = true,
            Light = new Lighting
            {
                Sky = new(0.16f, 0.2f, 0.27f),
                Ground = new(0.14f, 0.1f, 0.07f),
                Sun = new(0.08f, 0.12f, 0.2f),
                FogDistance = Lighting.NoFog,
                // Any wetness gives the floor its reflection; this little leaves it out at the levels that mirror only rainy roads.
                Wetness = 0.6f,
            },
        });
        pivot.Add<PinchZoom>();
        // A hand-held camera never stands quite still.
        pivot.Add(new AnimationPlayer { PlaysOnEnable = true }.Add("Breathe", new TrackClip(9, loops: true)
            .Position("", Ease.Smooth, (0, orbitCenter), (4.5f, orbitCenter + new Vector3(0.03f, 0.02f, 0)), (9, orbitCenter))));
        pivot.Add(new GarageLens { Pivot = pivot.Add(new GarageCamera { cam = camera, rotationCenter = orbitCenter }) });
        return camera;
    }

    /// <summary>Builds the room when it is first switched on, so that a start into the menus doesn't wait for its pictures.</summary>
    private sealed class Room(Material softShadow) : Component
    {
        protected override void OnCreated()
        {
            var furniture = Baked(GarageAssets.Grime);
            Add(Node, GarageAssets.Floor, Baked(GarageAssets.Floor + "/picture", "Floor"));
            Add(Node, GarageAssets.Loose, furniture);
            Add(Side("Roof", new Plane(-Vector3.UnitY, GarageRoom.HangingLamps[0].Y - 0.3f)), GarageAssets.Roof, furniture);
            foreach (var wall in GarageRoom.Walls)
            {
                var side = Side(wall.Name, InsideOf(wall));
                Add(side, GarageAssets.FurnitureOf(wall), furniture);
                Add(side, GarageAssets.PlasterOf(wall), Baked(GarageAssets.PlasterOf(wall) + "/picture"));
            }
            new Node("Soft shadow", Node) { LocalPosition = new(0, 0.01f, 0), LocalScale = new(shadowQuad.X, 1, shadowQuad.Y) }
                .Add(new MeshRenderer(Meshes.Flat, softShadow) { CastsShadow = false });
            AddStroller();
        }

        protected override void OnEnabled()
        {
            Material.Global.Switch("STUDIO", true);
            Material.Global.Set("_KeyLight", new Vector4(1.2f, 1, 0.74f, 0));
        }

        protected override void OnDisabled() => Material.Global.Switch("STUDIO", false);

        private Node Side(string name, Plane inside)
        {
            var side = new Node(name, Node);
            Node.Add(new CutawaySide { Side = side, Inside = inside });
            return side;
        }

        /// <summary>The mechanic keeps to the far side of the bay, where he never stands before the vehicle.</summary>
        private void AddStroller()
        {
            var stroller = Templates.Create($"Character3D_{(int)eCharacterId.character2}", Node)!.Get<Character3D>()!;
            stroller.wayPoints =
            [
                Stop(-4.6f, 0.2f, 100, SurvivorClips.Ponder), Stop(-4.6f, 2.9f, 280, SurvivorClips.Work),
                Stop(-3, 4.4f, 0, SurvivorClips.Work), Stop(-3.6f, 1.6f, 130),
            ];
            stroller.Node.Add(new Strolling(stroller));
        }

        private WayPoint Stop(float x, float z, float yaw, params string[] clips) =>
            new Node("Way point", Node) { Position = new Vector3(x, 0, z), Euler = new Vector3(0, yaw, 0) }
                .Add(new WayPoint { overrideAnims = clips, overrideRotation = true });
    }

    /// <summary>Switching the room off ends the stroll, so it begins anew with each activation.</summary>
    private sealed class Strolling(Character3D person) : Component
    {
        protected override void OnEnabled() => person.Init(eCharacter3DType.garage);
    }
}
