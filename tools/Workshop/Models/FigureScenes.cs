/*
 * Builds test scenes for the zombie figures: a line-up, a crowd, strips of clips, torn limbs and
 * ragdolls. Each scene sets up its own camera and then puts figures into the world through Place,
 * which makes the node, adds figure and clip player, and starts the clip at a chosen moment.
 * Random choices come from generators with fixed seeds, so the order of the draws is part of the
 * picture: one more draw changes all that follow from the same generator. AddCrowd and AddRagdolls
 * bring neither camera nor road, so they can be used in a scene that has both.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>Zombies: the four kinds side by side, a crowd on the road, and every clip as a strip of eight moments.</summary>
internal static class FigureScenes
{
    public static void Lineup()
    {
        Camera(new Vector3(-0.35f, 1.5f, 2.5f), new Vector3(-0.35f, 1.30f, 15), 19);
        RoadScene.AddRoad();
        (FigureKind Kind, string Clip, float X, int Seed)[] line =
        [
            (FigureKind.Normal, "idle_2", -3.35f, 3), (FigureKind.Normal, "walking_1", -2.45f, 8),
            (FigureKind.Grabber, "zombie_idle", -1.15f, 5),
            (FigureKind.Striker, "idle", 0.35f, 5), (FigureKind.Crusher, "Idle", 2.20f, 5),
        ];
        // At 180 degrees a figure faces back towards the camera, and 8 degrees per unit of x turn
        // the outer ones: x -3.35 gives 153.2 and x 2.20 gives 197.6.
        foreach (var (kind, clip, x, seed) in line)
            Place(FigureLook.Random(kind, new Rng(seed)), clip, new Vector3(x, 0, 15), 180 + 8 * x, 0.2f);
    }

    /// <summary>Sixty zombies running at the camera of a drive.</summary>
    public static void Crowd()
    {
        // Looks down by 2.77 over a distance of 10, about 15.5 degrees.
        Camera(new Vector3(0, 5.3f, 0), new Vector3(0, 5.3f - 2.77f, 10), 45);
        RoadScene.AddRoad();
        AddCrowd();
    }

    public static void AddCrowd()
    {
        var random = new Rng(11);
        string[] clips = ["run", "run2", "run3", "chase_1", "chase_2", "walking_3"];
        for (int i = 0; i < 60; i++)
        {
            // Gives strikers at 7, 22, 37 and 52, grabbers at 3, 18, 33 and 48, and one crusher at
            // 44, which neither remainder hits. The other 51 are normal.
            var kind = i % 15 == 7 ? FigureKind.Striker
                : i % 15 == 3 ? FigureKind.Grabber
                : i == 44 ? FigureKind.Crusher
                : FigureKind.Normal;
            string clip = kind switch { FigureKind.Normal => random.Pick(clips), FigureKind.Crusher => "Idle", _ => "run" };
            // The power above 1 packs the crowd closer in front and thins it out behind: number 0
            // stands at 15, number 30 at about 37 and number 59 at about 68.
            float ahead = 15 + 54 * MathF.Pow(i / 60f, 1.3f);
            Place(FigureLook.Random(kind, random), clip, new Vector3(random.Range(-8f, 8f), 0, ahead),
                random.Range(160f, 200f), random.Value);
        }
    }

    /// <summary>A strip of eight moments for each clip of a kind, eight strips below each other.</summary>
    public static void Clips(FigureKind kind)
    {
        var names = FigureClip.PlayerFor(kind).Clips;
        const int moments = 8, rows = 8;
        float step = kind == FigureKind.Crusher ? 3.2f : 2.1f;
        // Rounds up, so 17 clips take 3 columns of up to 8 strips.
        int columns = (names.Count + rows - 1) / rows;
        // The extra 0.7 of a step is the gap between columns. With 17 clips and a step of 2.1,
        // wide is about 54.8 and high about 19.3.
        float wide = columns * (moments + 0.7f) * step, high = Math.Min(names.Count, rows) * step * 1.15f;
        var middle = new Vector3(wide / 2 - step, 1 - step * 1.15f * (Math.Min(names.Count, rows) - 1) / 2, 0);
        // The height the view must cover in a 16:9 picture: either the strips' own height, or the
        // height that goes with their width. In the example the width decides, with about 31.4.
        float size = MathF.Max(high + 1, (wide + 1) * 9 / 16);
        // From 80 units away, half the size over the distance is the tangent of half the angle, so
        // 31.4 gives about 22 degrees. The long distance keeps the figures at the edges from being
        // seen much from the side.
        Camera(middle - new Vector3(0, 0, 80), middle, 2 * MathF.Atan(size / 2 / 80) * Angles.ToDegrees);
        for (int clip = 0; clip < names.Count; clip++)
            for (int i = 0; i < moments; i++)
            {
                // Clips fill a column downwards before the next begins. Clip 9 is in column 1 and
                // row 1, so with a step of 2.1 its strip starts at x 18.27 and y -2.415.
                var place = new Vector3(((clip / rows) * (moments + 0.7f) + i) * step, clip % rows * -step * 1.15f, 0);
                // Speed 0 freezes the figure at its moment, from 0 to 7 eighths of the clip. The
                // same seed each time gives the same zombie everywhere, so only the pose differs.
                Place(FigureLook.Random(kind, new Rng(5)), names[clip].Name, place, 115, i / (float)moments).Speed = 0;
            }
    }

    /// <summary>What is torn off four zombies, turned once round: a row for each.</summary>
    public static void Torn()
    {
        Camera(new Vector3(0, 1.6f, 0), new Vector3(0, 1.6f, 10), 26);
        RoadScene.AddRoad();
        var limbs = Enum.GetValues<FigureLimb>();
        for (int row = 0; row < 4; row++)
        {
            // The zombie stands at z -20, behind the camera, because it only supplies the limbs
            // and should not be seen itself.
            Place(FigureLook.Random(FigureKind.Normal, new Rng(row + 3)), "run", new Vector3(0, 0, -20), 180, 0.2f, out var node);
            // Each limb appears twice in a row, the second time turned by 180 degrees: i / 2 picks
            // the limb and i % 2 the side.
            for (int i = 0; i < 2 * limbs.Length; i++)
            {
                var limb = new Node("Limb").Add<TornLimb>();
                limb.Take(node.Get<Figure>()!, limbs[i / 2]);
                // Centres the row on x 0. With four limbs, i runs from 0 to 7 and x from -2.17 to
                // 2.17.
                limb.Node.Place(new Vector3(0.62f * (i - limbs.Length + 0.5f), 3.1f - row, 10),
                    Angles.ToRotation(new Vector3(20, i % 2 * 180 + 30, 15)));
            }
        }
    }

    /// <summary>A row of runners swept off their feet one after the other, the last ones cut in two.</summary>
    public static void Ragdolls()
    {
        Camera(new Vector3(-6, 2.2f, 4), new Vector3(1, 0.8f, 11), 42);
        RoadScene.AddRoad();
        AddRagdolls();
    }

    public static void AddRagdolls()
    {
        // Numbers of the physics layers for the two parts of a ragdoll. Collisions are switched
        // off within and between them, so the runners, who stand close together, do not push each
        // other about.
        const int trunks = 10, limbs = 11;
        Layers.SetCollides(trunks, trunks, false);
        Layers.SetCollides(trunks, limbs, false);
        Layers.SetCollides(limbs, limbs, false);
        // The box is 1 high with its middle at -0.5, so its top lies at height 0, where the
        // figures stand.
        new Node("Floor") { Position = new Vector3(0, -0.5f, 50) }.Add(new BoxCollider { Size = new Vector3(200, 1, 300) });
        var random = new Rng(5);
        for (int i = 0; i < 20; i++)
        {
            Place(FigureLook.Random(i == 9 ? FigureKind.Grabber : FigureKind.Normal, random), "run",
                new Vector3(random.Range(-3f, 3f), 0, i * 0.7f), 180, random.Value, out var node);
            // Hits come 0.08 seconds apart, from 0.2 to 1.72. The generator is shared with the
            // victims, which draw from it again when they are hit.
            node.Add(new Victim(new FigureRagdoll(trunks, limbs), 0.2f + i * 0.08f, random));
        }
    }

    /// <summary>Runs until it is hit.</summary>
    private sealed class Victim(FigureRagdoll ragdoll, float when, Rng random) : Component
    {
        protected override void OnFirstFrame()
        {
            Node.Add(ragdoll);
            After(when, () =>
            {
                // Switching on comes first, since the cut and the spin act on the ragdoll that is
                // then at work.
                ragdoll.SwitchOn(new Vector3(random.Range(-2f, 2f), random.Range(2.4f, 5.4f), random.Range(8f, 16f)));
                // True from runner 14 on, whose time is 1.32, so the last six are cut.
                if (when > 1.3f) ragdoll.CutInTwo();
                ragdoll.Ragdoll!.Spin(new Vector3(-random.Range(7f, 11f), 0, random.Range(-2f, 2f)));
            });
        }
    }

    private static ClipState Place(FigureLook look, string clip, Vector3 at, float yaw, float phase) =>
        Place(look, clip, at, yaw, phase, out _);

    /// <summary>
    /// Returns the state of the clip so that a caller can still change it, as Clips does to freeze
    /// it. The clip's name must be one that the player for this kind knows.
    /// </summary>
    private static ClipState Place(FigureLook look, string clip, Vector3 at, float yaw, float phase, out Node node)
    {
        node = new Node(look.Kind.ToString()) { Position = at, LocalEuler = new Vector3(0, yaw, 0) };
        node.Add(new Figure(look));
        var player = node.Add(FigureClip.PlayerFor(look.Kind));
        var state = player[clip]!;
        // The phase is a share of the clip's length: 0.2 of a clip of 2 seconds starts at 0.4.
        // Different phases keep figures with the same clip out of step.
        state.Time = state.Length * phase;
        player.Play(clip);
        return state;
    }

    private static void Camera(Vector3 eye, Vector3 at, float fieldOfView)
    {
        var node = new Node("Camera") { Tag = "MainCamera", Position = eye };
        // Turns the node from where it stands, so the position must be set before.
        node.LookAt(at);
        // Effects are left out below quality index 2, so these scenes look plainer there.
        node.Add(new Camera
        {
            FieldOfView = fieldOfView,
            Far = 300,
            Background = Color.Rgb(0xb09880),
            PostEffects = Quality.Index < 2 ? null : new PostEffects()
        });
    }
}
