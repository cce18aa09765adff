/*
 * Builds four jointed people from code and hooks them up for the game. Plan writes a mesh per limb
 * and level of detail, and a picture of the figure standing upright, under names that start with
 * Person.Asset. Register sets up a template per person that hangs nodes with those meshes together
 * as Skeleton lists them, and AddTo makes the character entries that show the pictures. Skeleton
 * and Model serve both the meshes and the picture, so a change to either shows in both. The
 * figures face +z, and each limb is modelled around its own joint.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The four people of the story, as jointed figures and as pictures. All of them cover their faces against the dust.</summary>
internal static class Survivors
{
    /// <summary>
    /// Head draws Hood in its default branch, so a new member without a branch of its own would
    /// come out as a hood.
    /// </summary>
    private enum Headgear { Helmet, Hat, Cap, Hood }

    /// <summary>
    /// The member names become part of the mesh names, in Plan and in Register alike. Seven shapes
    /// serve eleven bones: left and right share a mesh, so an arm or leg has to look right on
    /// either side.
    /// </summary>
    private enum Limb { Hips, Chest, Head, Arm, Forearm, Thigh, Shin }

    /// <param name="Joint">The joint's position relative to the parent bone's joint.</param>
    private sealed record Bone(string Path, Limb Limb, Vector3 Joint);

    /// <summary>
    /// Width scales the trunk and moves the shoulders and hips outwards; the thickness of arms,
    /// legs and head stays the same.
    /// </summary>
    private sealed record Person(eCharacterId Id, uint Jacket, uint Trousers, uint Scarf, uint Skin, Headgear Wears, float Width)
    {
        /// <summary>
        /// The name of the enum member goes into the path, whereas the template in Register is
        /// named by its number.
        /// </summary>
        public string Asset => $"characters/{Id}";
    }

    private static readonly Person[] all =
    [
        new(eCharacterId.me, 0x4A2E1E, 0x2C3A4E, 0xA8281C, 0xC8906C, Headgear.Helmet, 1),
        new(eCharacterId.character1, 0x8A7348, 0x3A3028, 0x2E2E30, 0x8A5A3C, Headgear.Hat, 1.05f),
        new(eCharacterId.character2, 0x2C5F86, 0x2C5F86, 0xD89A20, 0xD8A888, Headgear.Cap, 1.2f),
        new(eCharacterId.character3, 0x4A5530, 0x24262A, 0xC8BFA8, 0xB87C58, Headgear.Hood, 0.88f),
    ];

    public static void Plan(AssetPlan plan) =>
        plan.Add("characters",
            ["Content/Models/Survivors.cs", "Content/Clips/SurvivorClips.cs", "Content/Shapes", "Content/Models/Vehicles/Body",
                "Content/Models/Vehicles/Paint"], output =>
        {
            foreach (var person in all)
            {
                // The ending keeps the levels of one limb apart. Register names a mesh without it.
                foreach (var (ending, detail) in CarPlan.Levels)
                    foreach (var limb in Enum.GetValues<Limb>())
                    {
                        // Lifted off the ground, which would otherwise shade a limb that hangs down from its joint.
                        var solid = new Solid().Add(Model(person, limb, detail), Matrix4x4.CreateTranslation(0, 2, 0));
                        // The point (0, 2, 0) is where the lift has put the joint, so it has to
                        // follow the translation above. The rays are cast against this limb alone,
                        // without its neighbours.
                        CarMeshWriter.Write(output, $"{person.Asset}/{limb}{ending}", solid, new(0, 2, 0), null, new RayTree(solid.Faces));
                    }
                var picture = new Portrait(Standing(person)).Take(256, 512, yaw: -20, pitch: 6, withShadow: false);
                output.Texture(person.Asset + "/picture", picture.Width, picture.Height, PixelFormat.Rgba8, picture.Pixels);
            }
        });

    public static void Register()
    {
        foreach (var person in all)
            Templates.Register($"Character3D_{(int)person.Id}", node =>
            {
                var body = new Node("Body", node);
                foreach (var bone in Skeleton(person))
                {
                    // For a path without a slash the index is -1: the parent is then the body, and
                    // slash + 1 = 0 keeps the whole path as the name. Otherwise the parent is
                    // looked up by the path before the slash, so it must exist already.
                    int slash = bone.Path.LastIndexOf('/');
                    var parent = slash < 0 ? body : body.Child(bone.Path.AsSpan(0, slash));
                    new Node(bone.Path[(slash + 1)..], parent) { LocalPosition = bone.Joint }
                        .Add(new CarMesh($"{person.Asset}/{bone.Limb}"));
                }
                node.Add(new Character3D
                {
                    CharacterId = person.Id,
                    character = body.Add(SurvivorClips.MakePlayer()),
                    Shadow = ObjectTemplates.AddBlob(node, 1.1f, 1.1f),
                    walkingAnims = [SurvivorClips.Walk],
                    idleAnims = [SurvivorClips.Idle, SurvivorClips.Ponder],
                });
            });
    }

    /// <summary>
    /// The pictures have the names that Plan writes, and the result is in the order of the table
    /// above.
    /// </summary>
    public static Character[] AddTo(Node storage) =>
        Array.ConvertAll(all, person =>
            storage.Add(new Character(person.Id, new Sprite(Vector2.Zero, Vector2.One, person.Asset + "/picture"))));

    /// <summary>Each bone comes after its parent.</summary>
    private static IEnumerable<Bone> Skeleton(Person person)
    {
        // The soles lie 0.02 + 0.44 + 0.525 = 0.985 below this joint, so longer or shorter legs
        // call for another HipHeight.
        yield return new(SurvivorClips.Hips, Limb.Hips, new(0, SurvivorClips.HipHeight, 0));
        yield return new(SurvivorClips.Chest, Limb.Chest, new(0, 0.08f, 0));
        yield return new(SurvivorClips.Head, Limb.Head, new(0, 0.5f, 0));
        foreach (int side in (int[])[-1, 1])
        {
            // The chest is 0.2 * Width at its widest, so the shoulder joint lies 0.03 outside it:
            // at 0.23 for a width of 1 and at 0.27 for 1.2. The arm's ball, 0.072 in radius,
            // reaches back into the coat.
            yield return new(SurvivorClips.Arm(side), Limb.Arm, new(side * (0.2f * person.Width + 0.03f), 0.35f, 0));
            // The drop equals the length that Model gives the upper arm, as the shin's 0.44 equals
            // the thigh's. Change them in pairs, or the joint comes apart.
            yield return new(SurvivorClips.Forearm(side), Limb.Forearm, new(0, -0.28f, 0));
            yield return new(SurvivorClips.Thigh(side), Limb.Thigh, new(side * 0.098f * person.Width, -0.02f, 0));
            yield return new(SurvivorClips.Shin(side), Limb.Shin, new(0, -0.44f, 0));
        }
    }

    private static Solid Standing(Person person)
    {
        var whole = new Solid();
        var bones = Skeleton(person).ToList();
        foreach (var bone in bones)
        {
            // Adds up the joints of the bone and those above it, which is enough because nothing
            // is rotated in this pose. The slash at the end makes only whole names match, and lets
            // a bone match itself.
            var joint = bones.Where(above => (bone.Path + "/").StartsWith(above.Path + "/"))
                .Aggregate(Vector3.Zero, (sum, above) => sum + above.Joint);
            whole.Add(Model(person, bone.Limb, 1), Matrix4x4.CreateTranslation(joint));
        }
        return whole;
    }

    /// <summary>A limb with its joint at the origin. The ball in each joint hides the gap when it bends.</summary>
    private static Solid Model(Person person, Limb limb, float detail)
    {
        Surface jacket = Cloth(person.Jacket), trousers = Cloth(person.Trousers);
        var s = new Solid { Detail = detail };
        // The coat is wider than deep.
        var girth = Matrix4x4.CreateScale(person.Width, 1, 0.7f * person.Width);
        // Only the coat is drawn within the girth: a width of 1.2 makes it 1.2 times as wide and
        // 0.84 times as deep. The scarf's tip on the chest comes after that block and keeps its
        // size.
        return limb switch
        {
            Limb.Hips => s.At(girth, _ => s.Of(jacket).Lathe([new(0.225f, -0.14f), new(0.21f, -0.04f), new(0.178f, 0.09f)])
                .Of(Surface.Black).Lathe([new(0.2f, 0.04f), new(0.188f, 0.105f)])
                .Of(Surface.Brass).Box(new(0, 0.072f, 0.19f), new(0.07f, 0.055f, 0.03f), 0.005f)),
            Limb.Chest => s.At(girth, _ =>
                s.Of(jacket).Lathe([new(0.172f, -0.03f), new(0.2f, 0.24f), new(0.195f, 0.38f), new(0.08f, 0.47f)]))
                .Of(Cloth(person.Scarf)).Spike(new(0, 0.52f, 0.03f), new(0, 0.3f, 0.16f), 0.095f, sides: 12),
            Limb.Arm => Segment(jacket, 0.28f, 0.072f, 0.056f),
            Limb.Forearm => Segment(jacket, 0.24f, 0.056f, 0.046f).Of(Surface.Leather).Ball(new(0, -0.29f, 0), new(0.04f, 0.07f, 0.052f)),
            Limb.Thigh => Segment(trousers, 0.44f, 0.098f, 0.072f),
            Limb.Shin => Segment(trousers, 0.3f, 0.072f, 0.058f).Of(Surface.Black).Rod(new(0, -0.48f, 0), new(0, -0.24f, 0), 0.07f)
                .Ball(new(0, -0.465f, 0.065f), new(0.065f, 0.06f, 0.15f)),
            _ => Head(s, person),
        };

        // The ball at the origin has the radius of the upper end. That also equals the lower
        // radius of the limb above, 0.056 at the elbow and 0.072 at the knee, so the outline runs
        // on without a step.
        Solid Segment(Surface cloth, float length, float top, float bottom) =>
            s.Of(cloth).Ball(Vector3.Zero, new(top)).Lathe([new(bottom, -length), new(top, 0)], 12);
    }

    private static Solid Head(Solid s, Person person)
    {
        s.Of(Surface.Of(person.Skin, 0.87f)).Ball(new(0, 0.12f, 0), new(0.092f, 0.118f, 0.102f));
        // This reaches z = 0.12, in front of the face at 0.102, and up to y = 0.105, so it covers
        // the lower half of the face.
        s.Of(Cloth(person.Scarf)).Ball(new(0, 0.045f, 0.02f), new(0.092f, 0.06f, 0.1f));
        // The lens ends at z = 0.123, a little beyond the brass at 0.115; further back it would
        // vanish inside the rim.
        s.BothSides(_ => s.Of(Surface.Brass).Rod(new(0.04f, 0.13f, 0.07f), new(0.042f, 0.13f, 0.115f), 0.034f)
            .Of(Surface.Glass).Ball(new(0.042f, 0.13f, 0.113f), new(0.027f, 0.027f, 0.01f)));
        // Helmet and hood are wider than the head but set back: they end at z = 0.097 and 0.09,
        // behind the face at 0.102, which therefore stays open.
        return person.Wears switch
        {
            Headgear.Helmet => s.Of(Surface.Cream).Ball(new(0, 0.165f, -0.025f), new(0.118f, 0.115f, 0.122f)),
            Headgear.Hat => s.Of(Cloth(0x4A3322)).Ball(new(0, 0.195f, 0), new(0.21f, 0.016f, 0.23f))
                .Ball(new(0, 0.22f, 0), new(0.1f, 0.08f, 0.11f)),
            Headgear.Cap => s.Of(Cloth(0xA8281C)).Ball(new(0, 0.195f, 0), new(0.1f, 0.065f, 0.11f))
                .Ball(new(0, 0.182f, 0.11f), new(0.085f, 0.012f, 0.09f)),
            _ => s.Of(Cloth(person.Jacket)).Ball(new(0, 0.13f, -0.045f), new(0.13f, 0.155f, 0.135f)),
        };
    }

    private static Surface Cloth(uint rgb) => Surface.Of(rgb, 0.95f);
}
