/*
 * Fills the interface stage with a map, then a framed and labelled tile for each Scenery value,
 * then a row of avatars along the bottom.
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
            // Six tiles to a row: number 7 lands in column 1 of row 1, at x = -330, y = 20.
            float x = -550 + i % 6 * 220, y = 250 - i / 6 * 230;
            root.Show(x, y, new Quad(Image.Of(new TilePlate(204, 214))));
            root.Show(x, y + 20, new Quad(Image.Of(new SceneryPlate(184, 154, kinds[i]))));
            root.Show(x, y - 80, new Quad(Image.Of(new NamePlate(190, 44, PlateColor.Steel))));
            root.Text(x, y - 80, kinds[i].ToString(), TextStyles.Name, 28);
        }
        // Thirteen avatars from x = -600 to 600; the ids start at -1, so that the picture for an
        // id below zero is seen too.
        for (int id = -1; id < 12; id++) root.Show(-600 + (id + 1) * 100, -250, new Quad(Image.Of(new AvatarPlate(90, id))));
    }
}
