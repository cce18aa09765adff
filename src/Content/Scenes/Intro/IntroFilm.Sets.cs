/*
 * Builds the eight stretches of road on which the intro is filmed, with their wrecks, props and
 * zombies. Storyboard calls the builders before it lists its shots, and several shots may share a
 * set, so what one shot changes in a set is still changed in the next. Builders leave what has to
 * move or appear later in fields, which LightsFail, TakeCan and Plough use while their shots run;
 * those fields are null until the builder has run.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.Road.eID;

namespace Sorvik.Content;

// The sets of the intro, with everything on them. All lie at the origin; only one is active at a time.
internal sealed partial class IntroFilm
{
    /// <summary>The speeds in m/s of the zombies, and of the car in the last shot.</summary>
    private const float Shuffle = 0.75f, SlowMotion = 5;

    /// <summary>Places along the road: the fuel can, the town's gate, where the car waits, and the first row of the horde.</summary>
    private const float CanAt = 215, Gate = RoadItem.StretchLength + RoadPlan.GateZ, Start = 170, Front = 196;

    /// <summary>Times in seconds from the start of their shots.</summary>
    private const float CanTaken = 2.1f, RunUp = IntroSound.Impact - 49.8f;

    /// <summary>
    /// Whichever clip is picked, chases included, Walker moves the zombie at the speed of Shuffle.
    /// </summary>
    private static readonly string[] walks = ["walking_1", "walking_2", "walking_3", "walking_4", "chase_1", "chase_2", "chase_3"];
    private static readonly string[] stands = ["idle_1", "idle_2", "idle_3", "idle_4", "idle_5", "hyperAttack_1", "hyperAttack_2",
        "hyperAttack_3"];

    /// <summary>
    /// A zombie for the car to throw. Plough computes its pose from Place and the time since the
    /// impact, not from the previous frame, so Place has to be taken before anything moves the
    /// node.
    /// </summary>
    private sealed class Victim(Node node, Vector3 flight, float spin)
    {
        public readonly Node Node = node;
        public readonly Vector3 Place = node.Position, Flight = flight;
        /// <summary>
        /// In degrees per second of the shot's time, like Flight in metres per second; slow motion
        /// is already in both.
        /// </summary>
        public readonly float Spin = spin;
        /// <summary>
        /// Plough runs repeatedly, so this keeps Hit from restarting the fall and the blood.
        /// </summary>
        public bool IsHit;
    }

    /// <summary>
    /// Walks where the node faces. The first shot in the woods draws its camera back at Shuffle
    /// too, which keeps the leaders at the same distance.
    /// </summary>
    private sealed class Walker : Component, IStep
    {
        public void Step() => Node.Position += Node.Forward * (Shuffle * Clock.Delta);
    }

    /// <summary>
    /// In the order of their rows; Hit gives blood to those whose index divides by three.
    /// </summary>
    private readonly List<Victim> victims = [];
    private RoadSet horde = null!;
    private Node can = null!, risen = null!, inTheWay = null!;
    private ParticleSystem blast = null!;
    /// <summary>
    /// Stays true after the blast has died down, when IsPlaying alone would let it start again.
    /// </summary>
    private bool hasBlown;

    /// <summary>Slow machines get thinner crowds.</summary>
    private static int Extras(int most) => most * (Quality.Index + 3) / 7;

    /// <summary>
    /// The seed is the length of the name: renaming "Horde" to "Crowd" keeps its layout, a longer
    /// name reshuffles it. An added random draw shifts those after it.
    /// </summary>
    private RoadSet NewSet(string name, params ReadOnlySpan<(Road.eID Id, int Variant)> stretches)
    {
        var set = new RoadSet(new Node(name, Root), new Rng(name.Length));
        foreach (var (id, variant) in stretches) set.AddStretch(id, variant);
        return set;
    }

    /// <summary>
    /// A yaw of about 180 sends the zombie back down the road, towards smaller z.
    /// </summary>
    private static Node Walk(RoadSet set, float x, float z)
    {
        var zombie = set.AddZombie(x, z, 180 + set.Random.Range(-8f, 8f), set.Random.Pick(walks), speed: set.Random.Range(0.8f, 1.05f));
        zombie.Add<Walker>();
        return zombie;
    }

    private RoadSet Street()
    {
        var set = NewSet("Street", (urban1, 0), (urban2, 0));
        set.AddProp("sedan", 4.6f, 50, 8);
        set.AddProp("hatchback", -5, 58, 172);
        set.AddProp("van", 5, 70, -4);
        // In the 4.5 s of his shot he covers about 3.4 m, past z = 44, where the camera ends its
        // look.
        set.AddZombie(-0.3f, 46.5f, 176, "walking_2", speed: 0.9f).Add<Walker>();
        return set;
    }

    private RoadSet Ruins()
    {
        var set = NewSet("Ruins", (urban4, 1), (urban2, 0));
        set.AddProp("schoolbus", -3.4f, 52, 62);
        set.AddProp("charred", 3.8f, 43, 150, burns: true);
        set.AddProp("sedan", -4.4f, 40, 205);
        set.AddProp("trestle", 3, 37.5f, 15);
        set.AddProp("van", 5.2f, 58, -25, burns: true);
        for (int i = 0; i < 6; i++) Walk(set, set.Random.Range(-2f, 3f), 44 + i * 1.3f);
        return set;
    }

    private RoadSet Blackout()
    {
        var set = NewSet("Blackout", (urban3, 0), (urban1, 0));
        set.AddProp("bus", 5.4f, 66, 12);
        set.AddProp("hatchback", -5.4f, 48, 190);
        risen = new Node("Risen", set.Root);
        // The exponent crowds them towards the camera: a draw of 0.5 gives z = 57, though the
        // range reaches 77.
        for (int i = Extras(80); i > 0; i--)
            Walk(set, set.Random.Range(-6.5f, 6.5f), 45 + 32 * MathF.Pow(set.Random.Value, 1.4f)).SetParent(risen, true);
        // The burning wrecks hang on the same node as the crowd, so their fires stay hidden until
        // the lamps have failed.
        set.AddProp("charred", -5, 58, 40, burns: true).SetParent(risen, true);
        set.AddProp("charred", 5.6f, 52, -20, burns: true).SetParent(risen, true);
        return set;
    }

    private RoadSet Woods()
    {
        var set = NewSet("Woods", (forest3, 0), (forest3, 0));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(0, 60), (-1.3f, 60.7f), (1.2f, 61), (-2.4f, 61.4f), (2.4f, 61.8f)])
            Walk(set, x, z);
        // Starts behind the five leaders placed by hand, so that no extra hides them.
        for (int i = Extras(60); i > 0; i--) Walk(set, set.Random.Range(-7f, 7f), set.Random.Range(62.5f, 84f));
        return set;
    }

    private RoadSet Desert()
    {
        var set = NewSet("Desert", (desert1, 0), (desert1, 2), (desert1, 0));
        can = set.AddProp("fuel", 0, CanAt, 0);
        can.LocalScale = new Vector3(0.42f);
        // As a child, the shadow would fly up and tumble with the can.
        can.Child("Shadow")?.SetActive(false);
        can.SetActive(false);
        set.AddProp("charred", 5.8f, 160, 30, burns: true);
        set.AddProp("truck", 7, 136, 6);
        set.AddProp("van", -6.5f, 196, 160);
        // At least 5 m from the middle, they leave the car its lane, which it drives at x = 0 to
        // 2. Every third stands on the left.
        for (int i = 0; i < 14; i++)
            set.AddZombie((i % 3 == 0 ? -1 : 1) * set.Random.Range(5f, 8f), 120 + i * 11, set.Random.Range(150f, 250f),
                set.Random.Pick(stands));
        return set;
    }

    private RoadSet Town()
    {
        var set = NewSet("Town", (desert1, 2), (desertToUrban, 0), (urban1, 0));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            new Node("Door", set.Root) { LocalPosition = new Vector3(side * RoadPlan.GateX, 0, Gate) }
                .Add(new PropMesh("objects/door"));
        set.AddProp("bus", -6, Gate - 16, 14);
        set.AddProp("charred", 6, Gate - 18, -30, burns: true);
        // A yaw near 0 turns their backs to the camera and their faces to the gate.
        for (int i = Extras(36); i > 0; i--)
            set.AddZombie(set.Random.Range(-7f, 7f), Gate - set.Random.Range(2f, 12f), set.Random.Range(-25f, 25f),
                set.Random.Pick(stands));
        return set;
    }

    /// <summary>A traffic jam of cars that were heading for the town.</summary>
    private RoadSet Jam()
    {
        var set = NewSet("Jam", (desert1, 1), (desertToUrban, 0));
        // Even cars stand left at x = -3.4 to -2.2, odd ones right at 3.8 to 5. The gap between is
        // centred on 0.8, as are the walkers that come through it.
        foreach (var (i, model) in ((string[])["sedan", "charred", "van", "hatchback", "charred", "pickup", "schoolbus", "charred",
            "truck"]).Index())
            set.AddProp(model, (i % 2 * 2 - 1) * set.Random.Range(3f, 4.2f) + 0.8f, 33 + i * 3.8f, set.Random.Range(-28f, 28f),
                model == "charred");
        set.AddZombie(0.9f, 35.5f, 195, "crawl");
        set.AddZombie(2.2f, 35, 70, "hyperAttack_2");
        for (int i = 0; i < 10; i++) Walk(set, set.Random.Range(-0.6f, 2.2f), 39 + i * 2.2f);
        return set;
    }

    private RoadSet Horde()
    {
        var set = NewSet("Horde", (desert1, 0), (desert1, 3), (desert1, 0));
        var random = set.Random;
        // Placed before the extras, whose number depends on the quality level, so that these draws
        // don't.
        for (int i = 0; i < 14; i++)
        {
            // Steps of 0.618 spread neighbouring rows across the lane without a visible pattern: x
            // = -1.4, 0.33, -0.74 and so on, within 1.4 m of the middle.
            float x = (i * 0.618f % 1 - 0.5f) * 2.8f;
            var zombie = set.AddZombie(x, Front + i * 0.62f, 180, random.Pick(stands));
            // Sideways speed grows with x, so bodies fly outwards from the car. Forward they get
            // 3.5 to 5.75 m/s against the car's 5, so some fall behind it and others fly ahead.
            victims.Add(new Victim(zombie, new Vector3(x * 1.1f, random.Range(1.6f, 3.4f), SlowMotion * random.Range(0.7f, 1.15f)),
                random.Range(70f, 190f)));
        }
        for (int i = Extras(230); i > 0; i--)
        {
            var (x, z) = (random.Range(-8.5f, 8.5f), Front + 62 * MathF.Pow(random.Value, 1.5f));
            // Only the zombies that get thrown stand in the car's lane, and the last shot's camera needs room on the left.
            if (z < Front + 15 && x < 1.8f) x = random.Range(1.9f, 8.5f);
            set.AddZombie(x, z, 180 + random.Range(-22f, 22f), random.Pick(stands));
        }
        // Fills the left side, which the loop above keeps free near the front, for the earlier
        // shots of this set; Plough switches it off.
        inTheWay = new Node("In the last shot's way", set.Root);
        for (int i = Extras(36); i > 0; i--)
            set.AddZombie(random.Range(-8.5f, -1.8f), Front + random.Range(0f, 14f), 175, random.Pick(stands)).SetParent(inTheWay, true);
        set.AddZombie(3.6f, Front + 1.2f, 190, "Idle", FigureKind.Crusher);
        set.AddProp("charred", 6.4f, Front + 3, 25, burns: true);
        set.AddProp("charred", -6.8f, Front + 22, -40, burns: true);
        blast = Blasts.Build(new Node("Blast", set.Root)
        {
            LocalPosition = new Vector3(4.5f, 2, Front - 2),
            LocalScale = new Vector3(1.7f)
        });
        return set;
    }
}
