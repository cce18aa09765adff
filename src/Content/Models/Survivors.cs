using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The four people of the story, as standing figures and as pictures. Nobody out there shows his face to the dust.</summary>
internal static class Survivors
{
    private enum Headgear { Helmet, Hat, Cap, Hood }

    private sealed record Person(eCharacterId Id, uint Jacket, uint Trousers, uint Scarf, uint Skin, Headgear Wears, float Width)
    {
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
            ["Content/Models/Survivors.cs", "Content/Shapes", "Content/Models/Vehicles/Body", "Engine/Graphics/Meshes/Vertex.cs"], output =>
        {
            foreach (var person in all)
            {
                foreach (var (ending, detail) in VehicleAssets.Levels)
                {
                    var figure = Model(person, detail);
                    CarMeshWriter.Write(output, person.Asset + ending, figure, Vector3.Zero, null, new RayTree(figure.Faces));
                }
                var picture = new Portrait(Model(person, 1)).Take(256, 512, yaw: -20, pitch: 6, withShadow: false);
                output.Texture(person.Asset + "/picture", picture.Width, picture.Height, PixelFormat.Rgba8, picture.Pixels);
            }
        });

    public static void Register()
    {
        foreach (var person in all)
            Templates.Register($"Character3D_{(int)person.Id}", node =>
            {
                node.Add(new CarMesh(person.Asset));
                node.Add<Character3D>();
            });
    }

    public static Character[] AddTo(Node storage) =>
        Array.ConvertAll(all, person =>
            storage.Add(new Character(person.Id, new Sprite(Vector2.Zero, Vector2.One, person.Asset + "/picture"))));

    private static Solid Model(Person person, float detail)
    {
        Surface jacket = Cloth(person.Jacket), skin = Surface.Of(person.Skin, 0.87f);
        float shoulder = 0.2f * person.Width, hip = 0.095f * person.Width;
        var solid = new Solid { Detail = detail };
        solid.BothSides(side =>
        {
            side.Of(Cloth(person.Trousers))
                .Tube([new(hip, 0.98f, 0), new(hip + 0.025f, 0.54f, 0.03f), new(hip + 0.04f, 0.2f, -0.01f)], 0.09f, endRadius: 0.055f);
            side.Of(Surface.Black).Rod(new(hip + 0.04f, 0.05f, -0.01f), new(hip + 0.04f, 0.3f, -0.01f), 0.072f)
                .Ball(new(hip + 0.05f, 0.055f, 0.06f), new(0.065f, 0.06f, 0.15f));
            side.Of(jacket)
                .Tube([new(0.06f, 1.45f, 0), new(shoulder + 0.01f, 1.4f, 0), new(shoulder + 0.08f, 1.15f, -0.03f),
                    new(shoulder + 0.07f, 0.92f, 0.07f)], 0.07f, endRadius: 0.048f);
            side.Of(Surface.Black).Ball(new(shoulder + 0.065f, 0.87f, 0.085f), new(0.042f, 0.07f, 0.052f));
            side.Of(Surface.Brass).Rod(new(0.04f, 1.69f, 0.07f), new(0.042f, 1.69f, 0.115f), 0.034f);
            side.Of(Surface.Glass).Ball(new(0.042f, 1.69f, 0.113f), new(0.027f, 0.027f, 0.01f));
        });
        // A coat down to the thighs, wider than deep.
        solid.At(Matrix4x4.CreateScale(person.Width, 1, 0.7f * person.Width), coat =>
        {
            coat.Of(jacket)
                .Lathe([new(0.245f, 0.74f), new(0.215f, 0.92f), new(0.175f, 1.06f), new(0.2f, 1.3f), new(0.19f, 1.44f), new(0.08f, 1.53f)]);
            coat.Of(Surface.Black).Lathe([new(0.195f, 1.02f), new(0.186f, 1.085f)]);
            coat.Of(Surface.Brass).Box(new(0, 1.052f, 0.19f), new(0.07f, 0.055f, 0.03f), 0.005f);
        });
        solid.Of(skin).Ball(new(0, 1.68f, 0), new(0.092f, 0.118f, 0.102f));
        solid.Of(Cloth(person.Scarf)).Ball(new(0, 1.61f, 0.02f), new(0.09f, 0.05f, 0.1f))
            .Spike(new(0, 1.62f, 0.02f), new(0, 1.4f, 0.15f), 0.1f, sides: 12);
        return person.Wears switch
        {
            Headgear.Helmet => solid.Of(Surface.Cream).Ball(new(0, 1.725f, -0.025f), new(0.118f, 0.115f, 0.122f)),
            Headgear.Hat => solid.Of(Cloth(0x4A3322)).Ball(new(0, 1.755f, 0), new(0.21f, 0.016f, 0.23f))
                .Ball(new(0, 1.78f, 0), new(0.1f, 0.08f, 0.11f)),
            Headgear.Cap => solid.Of(Cloth(0xA8281C)).Ball(new(0, 1.755f, 0), new(0.1f, 0.065f, 0.11f))
                .Ball(new(0, 1.742f, 0.11f), new(0.085f, 0.012f, 0.09f)),
            _ => solid.Of(jacket).Ball(new(0, 1.69f, -0.045f), new(0.13f, 0.155f, 0.135f)),
        };

        static Surface Cloth(uint rgb) => Surface.Of(rgb, 0.95f);
    }
}
