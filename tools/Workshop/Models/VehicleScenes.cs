/*
 * Puts cars on show, either in a plain studio or on the road of RoadScene. A scene first builds
 * its surroundings with Studio or RoadScene.Build, then places cars with Park and fits parts with
 * Arm, which hands the car's node back so that a component can be added to it. From then on the
 * components do the work: Turn rotates the car, Welder moves the camera from part to part, and
 * Follow keeps the car ahead of the driving camera.
 */
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>Cars: one on a turntable in the light of the garage, all of them side by side, and one on the road from behind.</summary>
internal static class VehicleScenes
{
    /// <summary>
    /// Lineup places the cars in this order, and Armed looks up their types by the same index.
    /// </summary>
    private static readonly eVehicle[] all = [.. new Storage().vehicleTypes];

    public static void Garage()
    {
        Studio(new Vector3(-4.6f, 1.55f, 5.9f), new Vector3(0, 0.62f, 0), 34);
        Arm(Park(eVehicle.musclecar, Vector3.Zero, 0), eVehicle.musclecar, 3, ePartType.weapon_minigun_02).Add(new Turn());
    }

    /// <summary>Welds a part on at each place in turn, seen from the garage camera's position for that place.</summary>
    public static void Fitting()
    {
        // These two points count only until Welder moves the camera. They must differ, or LookAt
        // would have no direction.
        Studio(Vector3.One, Vector3.Zero, 34);
        Arm(Park(eVehicle.musclecar, Vector3.Zero, 180), eVehicle.musclecar, 3, ePartType.weapon_minigun_02).Add(new Welder());
    }

    public static void Lineup()
    {
        Studio(new Vector3(-7, 7.5f, 19), new Vector3(0, 0.2f, 0.6f), 34);
        // Five to a row, 3.3 m apart: car 7 stands at x 0 in the back row. There are two rows
        // only, so an eleventh car would stand inside the sixth.
        for (int i = 0; i < all.Length; i++) Park(all[i], new Vector3((i % 5 - 2) * 3.3f, 0, i < 5 ? 3.2f : -3.2f), 0);
    }

    /// <summary>The camera of a run, 9 m behind the car.</summary>
    public static void Drive()
    {
        // This adds the driving camera that Follow reads; the car's own start at zero is replaced
        // on the first late step.
        RoadScene.Build(Looks.Desert());
        Arm(Park(eVehicle.mustang, Vector3.Zero, 0), eVehicle.mustang, 2, ePartType.weapon_minigun).Add(new Follow());
    }

    /// <summary>Every car fully armed, each with a different weapon and more damage and blood than the one before.</summary>
    public static void Armed()
    {
        Lineup();
        // Pairs looks and types by index, so it relies on finding the cars in the order in which
        // Lineup parked them.
        foreach (var (i, look) in World.Current.FindAll<VehicleLook>().Index())
        {
            // Counts up from the rifle through the enum, so the weapons have to follow one another
            // there.
            Arm(look.Node, all[i], 4, ePartType.weapon_rifle + i);
            // From 0 for the first car to 1 for the tenth.
            look.Damage = look.Blood = i / 9f;
        }
    }

    /// <summary>Fits the best part up to a grade at each place.</summary>
    private static Node Arm(Node car, eVehicle type, int grade, ePartType weapon)
    {
        // Takes the part at index grade within each placement, or the last if there are fewer:
        // grade 4 among three parts gives the third. This relies on PartsOf listing a placement's
        // parts from worst to best. Paint is left out and the weapon added at the end.
        VehicleTemplates.Fit(car.Get<VehicleLook>()!, type, [.. VehicleTemplates.PartsOf(type).GroupBy(part => part.Placement)
            .Where(place => place.Key != ePartPlacement.Paint).Select(place => place.ElementAt(Math.Min(grade, place.Count() - 1)).Type),
                weapon]);
        return car;
    }

    /// <summary>One car with its beams on, braking, in the rain of the night.</summary>
    public static void Night()
    {
        RoadScene.Build(Looks.NightRain());
        var car = Arm(Park(eVehicle.pickup, Vector3.Zero, 0), eVehicle.pickup, 1, ePartType.weapon_rocket);
        car.Get<VehicleLook>()!.Braking = car.Get<VehicleLook>()!.Beams = 1;
        car.Add(new Follow());
    }

    private static Node Park(eVehicle type, Vector3 place, float yaw)
    {
        // The templates are registered on first need; a later car finds its own and skips this.
        if (!Templates.Has("Vehicle_" + type)) VehicleTemplates.Register();
        var node = VehicleTemplates.Show(type).Node;
        (node.Position, node.LocalEuler) = (place, new Vector3(0, yaw, 0));
        return node;
    }

    private static void Studio(Vector3 eye, Vector3 at, float fieldOfView)
    {
        // Replaces the whole lighting, so nothing of an earlier scene's look remains. The fog
        // distance is far beyond the camera's range of 300, which keeps the studio clear.
        Lighting.Current = new Lighting
        {
            Sky = new Vector3(0.16f, 0.20f, 0.27f),
            Ground = new Vector3(0.14f, 0.10f, 0.07f),
            FogDistance = 4000
        };
        Material.Global.Switch("STUDIO", true);
        var floor = new Material("World");
        floor.Set("_Layers", RoadTextures.Layers());
        new Node("Floor") { Position = new Vector3(0, -1, 0), LocalScale = new Vector3(60, 1, 60) }
            .Add(new MeshRenderer(Boxes.Bevelled(0.001f), floor)
            {
                CastsShadow = false,
                Look = Look.Plain with { Tint = Color.Rgb(0x5a5650) }
            });
        var node = new Node("Camera") { Tag = "MainCamera", Position = eye };
        node.LookAt(at);
        node.Add(new Camera
        {
            FieldOfView = fieldOfView,
            Far = 300,
            Background = Color.Rgb(0x1b2528),
            Clear = ClearMode.Color,
            PostEffects = new PostEffects { SpeedBlur = 0 }
        });
    }

    private sealed class Turn : Component, IStep
    {
        /// <summary>
        /// 12 degrees a second, so a full turn takes 30 s.
        /// </summary>
        public void Step() => Node.LocalEuler += new Vector3(0, 12 * Clock.Delta, 0);
    }

    private sealed class Welder : Component
    {
        protected override void OnFirstFrame() => Run(GoRound());

        private IEnumerator<Wait> GoRound()
        {
            var camera = Camera.Main!.Node;
            // The type of the car's last listed part goes into the name of the torch template
            // below.
            var shaped = VehicleTemplates.PartsOf(eVehicle.musclecar).Last().Type;
            // Goes round without end, 2 s for each placement. Only the yield inside hands control
            // back, so the car needs at least one mount.
            while (true)
                foreach (var place in Node.Get<VehicleLook>()!.Mounts.GroupBy(static mount => mount.Placement))
                {
                    var view = PartDummy.For(place.Key);
                    // The first three numbers of camPos are angles and W is a distance: the camera
                    // sits W from the origin, where the car is parked, on an arm turned by those
                    // angles. With no angles and W 5 it is at (0, 0, 5).
                    var pivot = Angles.ToRotation(view.camPos.AsVector3());
                    // The child rotation is multiplied on the right, so it turns the camera within
                    // the arm's own frame.
                    camera.Place(Vector3.Transform(Vector3.UnitZ * view.camPos.W, pivot), pivot * Angles.ToRotation(view.childCamRot));
                    // ToList creates the torches once, here. Left as a query, each ForEach would
                    // create new ones, and the ones that played would not be destroyed.
                    var torches = place.Select(mount => Templates.Create($"{eVehicle.musclecar}_{shaped}_BuyFX", mount.Node)!).ToList();
                    torches.ForEach(static torch => torch.Get<AnimationPlayer>()!.Play("Car_BuyParts"));
                    yield return Wait.Seconds(2);
                    torches.ForEach(static torch => torch.Destroy());
                }
        }
    }

    private sealed class Follow : Component, ILateStep
    {
        /// <summary>
        /// Runs in the late step so that Drive has already moved the camera in this frame;
        /// otherwise the car would lag behind it by a step.
        /// </summary>
        public void LateStep()
        {
            Node.Position = Camera.Main!.Node.Position with { Y = 0 } + new Vector3(0, 0, 9.3f);
            // The remainder is taken before the cast to float, so the angle stays exact however
            // long the scene runs. After 1 s it is 200 degrees.
            var spin = (float)(Clock.Time * 2000 % 360);
            var mounts = Node.Get<VehicleLook>()!.Mounts;
            // All wheels roll, but only those in front of the car's centre also steer, up to 8
            // degrees to either side.
            for (int i = 0; i < mounts.Count; i++)
                if (mounts[i] is { Placement: ePartPlacement.Wheel, Node: var wheel })
                    wheel.LocalEuler = new Vector3(spin, wheel.LocalPosition.Z > 0 ? 8 * MathF.Sin((float)Clock.Time) : 0, 0);
        }
    }
}
