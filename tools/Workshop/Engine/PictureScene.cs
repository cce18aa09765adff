/*
 * Lays out two still test pages on an interface stage. Build draws plates in code, while Cards
 * looks up finished textures by name, so the two check different sources of pictures.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>Pictures of places and people, on the map that lies behind the chapters.</summary>
internal static class PictureScene
{
    public static void Build()
    {
        var root = InterfaceStage.Build();
        root.Show(0, 0, new Quad(Image.Of(new MapPlate(InterfaceSpace.Width, 768, 1))));
        var kinds = Enum.GetValues<Scenery>();
        for (int i = 0; i < kinds.Length; i++)
        {
            // Six to a row, from -550 to 550: index 7 lands at x = -330, y = 20.
            float x = -550 + i % 6 * 220, y = 250 - i / 6 * 230;
            root.Show(x, y, new Quad(Image.Of(new TilePlate(204, 214))));
            root.Show(x, y + 20, new Quad(Image.Of(new SceneryPlate(184, 154, kinds[i]))));
            root.Show(x, y - 80, new Quad(Image.Of(new NamePlate(190, 44, PlateColor.Steel))));
            root.Text(x, y - 80, kinds[i].ToString(), TextStyles.Name, 28);
        }
        // Thirteen avatars, from x = -600 for id -1 to x = 600 for id 11.
        for (int id = -1; id < 12; id++) root.Show(-600 + (id + 1) * 100, -250, new Quad(Image.Of(new AvatarPlate(90, id))));
    }

    /// <summary>What the pack holds for the cards of the modes.</summary>
    public static void Cards()
    {
        var root = InterfaceStage.Build();
        string[] cards =
        [
            .. Enumerable.Range(1, 18).Select(number => $"ChallengeCardBackgrounds/challenge_card_background_{number}"),
            .. Enumerable.Range(1, 3).Select(number => $"EnduranceCardBackgrounds/Endurance_card_background_0{number}"),
            .. Enumerable.Range(1, 5).Select(number => $"turretCardBackgrounds/Turret_card_background_{number}"),
            "chapters/1",
        ];
        // The 27 names fill three rows of nine, at y = 320, 206 and 92.
        for (int i = 0; i < cards.Length; i++) Show(cards[i], -600 + i % 9 * 150, 320 - i / 9 * 114, 146, 110);
        // The name of the enum member becomes part of the texture's path, so renaming a member
        // changes which picture is looked up.
        for (int i = 0; i < 4; i++) Show($"characters/{(eCharacterId)i}/picture", -20 + i * 160, -130, 150, 300);
        Show("boxes/gold", 0, -325, 100, 100);

        void Show(string name, float x, float y, float width, float height) =>
            root.Show(x, y, new Quad { Size = new Vector2(width, height) }).Get<Quad>()!.OwnMaterial.MainTexture = Texture.Find(name);
    }
}
