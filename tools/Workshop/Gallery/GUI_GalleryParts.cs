/*
 * Shows the widgets that the main gallery screen leaves out, in four rows: button plates, gauges
 * and tapes, decorated texts, and vehicle pictures. Layout splits the screen and hands each row's
 * cells to a helper, which uses them by fixed index, so the column counts here and the indexes
 * there must agree. The pictures come from the running game's storage, so the game must have been
 * started before.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Workshop;

/// <summary>What the first screen has no room for: plates in every state, dials, tapes, decorated texts and pictures.</summary>
public sealed class GUI_GalleryParts : GUI_Base
{
    /// <summary>
    /// One pixel wide and two high, four bytes for each pixel. It serves both as the texture of the
    /// last text and as the picture under the vehicle's mask.
    /// </summary>
    private static readonly Picture stripes = new(1, 2, [255, 200, 30, 255, 200, 40, 20, 255]);

    protected override void Layout(Area screen)
    {
        var rows = FullScreen(screen).Rows(4, 20);
        // Zip stops at the shorter side, so a ninth colour or a fourth state would be left out
        // without an error unless the counts here grow too.
        foreach (var (color, column) in Enum.GetValues<PlateColor>().Zip(rows[0].Columns(8)))
            foreach (var (state, cell) in Enum.GetValues<PlateState>().Zip(column.Rows(3)))
                cell.Plate((width, height) => new ButtonPlate(width, height, color, state));
        Gauges(rows[1].Columns(5));
        Texts(rows[2].Columns(4));
        Pictures(rows[3].Columns(3));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OnCloseAction = Close;
    }

    private static void Gauges(Area[] cells)
    {
        // One dial is partly filled and one full, to show both an open ring and a closed one.
        foreach (var (cell, color, share) in new[] { (cells[0], PlateColor.Green, 0.4f), (cells[1], PlateColor.Yellow, 1) })
        {
            var dial = cell.Middle(130, 130);
            // The plate takes a radius, so the 130 unit square gives 65. The height is ignored
            // because the cell is square.
            dial.Plate(static (width, _) => new DialPlate(width / 2));
            dial.Dial(out var ring, color).FilledShare = share;
            dial.Inset(34).Icon(stat_beast);
        }
        foreach (var (cell, color) in new[] { (cells[2], PlateColor.Yellow), (cells[3], PlateColor.Red) })
        {
            // The tape gets a node of its own so that the turn by 5 degrees carries its plate and
            // text along together.
            var tape = cell.Middle(170, 50).AsNode("tape");
            tape.Node.LocalEuler = new Vector3(0, 0, 5);
            tape.Plate((width, height) => new TapePlate(width, height, color));
            tape.Inset(12, 6).Text("GALLERY_record", TextStyles.Sign, 28);
        }
        cells[4].Middle(200, 36).Plate(static (width, height) => new HazardPlate(width, height));
    }

    private static void Texts(Area[] cells)
    {
        // The style's own outline is set to zero, so each text shows just the effect switched on
        // for it below: outline, shadow, gradient or texture.
        var meshes = Array.ConvertAll(cells, static cell =>
            cell.Text("GALLERY_record", TextStyles.Display with { Outline = 0, OutlineUnits = 0 }, 48).Node.Get<GUI_TextMesh>()!);
        (meshes[0].needOutline, meshes[0].outlineWidth, meshes[0].outlineColor) = (true, 3, GUI_2D.colDanger);
        (meshes[1].needShadow, meshes[1].shadowDirection, meshes[1].shadowColor) = (true, new Vector2(3, -4), GUI_2D.colDanger);
        (meshes[2].useGradient, meshes[2].useCenterGradientColor) = (true, true);
        (meshes[2].gradientCenterColor, meshes[2].gradientBottomColor) = (GUI_2D.colAction, GUI_2D.colDanger);
        (meshes[3].useTexture, meshes[3].texture, meshes[3].textureTiling) = (true, stripes, new Vector2(1, 5));
    }

    private static void Pictures(Area[] cells)
    {
        var storage = CGame.Instance!.storage!;
        var car = storage.GetVehicleSprite(eVehicle.musclecar, false);
        Show(cells[0], car.GetMaterial());
        Show(cells[1], storage.GetVehicleSprite(eVehicle.musclecar, true).GetMaterial());
        // Without a mask texture this passes null, and Show then leaves a plain white quad.
        Show(cells[2], car.GetTextureA() is { } mask ? Sprite.Masked(new Texture(stripes), mask) : null);

        static void Show(Area cell, Material? material)
        {
            var quad = cell.Middle(210, 140).Color(Color.White);
            if (material != null) quad.Material = material;
        }
    }
}
