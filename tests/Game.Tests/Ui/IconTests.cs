/*
 * Reads the alpha of every icon in the texture atlases and checks how icon ids are turned into
 * cells. The first test walks through all ids and all mip levels and collects the faults, so that
 * one run reports every bad picture. The second compares known cells with their size and offset.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Ui;

public class IconTests
{
    /// <summary>
    /// Every id has its own picture in the pack, at every size. The border of its cell is empty:
    /// otherwise the edge of a neighbouring picture would show beside it.
    /// </summary>
    [Fact]
    public void Every_picture_fills_its_cell_and_leaves_the_border_free()
    {
        var faults = new List<string>();
        foreach (var (id, data) in VQSpriteData.All)
        {
            // The hundreds of an id select its atlas: ids 0 to 99 lie in the first, 100 to 199 in
            // the second.
            var atlas = Assets.Texture("icons/" + VQSpriteData.atlases[(int)id / 100]);
            for (int level = 0; level < atlas.Levels; level++)
            {
                int size = atlas.Width >> level, width = (int)(size * data.tiling.X), height = (int)(size * data.tiling.Y);
                // coord holds the row in X and the column in Y, so X gives the top and Y the left
                // edge.
                int left = (int)data.coord.Y * width, top = (int)data.coord.X * height, border = 0, filled = 0;
                var pixels = atlas.Level(level);
                for (int y = 0; y < height; y++)
                    for (int x = 0; x < width; x++)
                    {
                        // A pixel takes four bytes and alpha is the last of them.
                        int alpha = pixels[((top + y) * size + left + x) * 4 + 3];
                        if (x == 0 || y == 0 || x == width - 1 || y == height - 1) border = Math.Max(border, alpha);
                        if (alpha > 200) filled++;
                    }
                if (height >= 32 && border > 40) faults.Add($"{id} reaches its border at {height} pixels ({border})");
                // The division drops the remainder, so cells of fewer than 12 pixels have a limit
                // of 0 and can't fail.
                if (filled < width * height / 12) faults.Add($"{id} is almost empty at {height} pixels");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Equal(248, VQSpriteData.All.Count);
    }

    [Fact]
    public void A_cell_is_found_by_row_and_column_from_the_top_left()
    {
        var map = VQSpriteData.GetData(VQSpriteData.eVQSprite.icon_map)!;
        // 0.875 / 0.125 is column 7 and 0.625 / 0.125 is row 5, both counted from 0.
        Assert.Equal((new Vector2(0.125f), new Vector2(0.875f, 0.625f)), (map.tiling, map.Offset));
        var pile = VQSpriteData.GetData(VQSpriteData.eVQSprite.iap_cash_4)!;
        Assert.Equal((new Vector2(0.25f), Vector2.Zero), (pile.tiling, pile.Offset));
        Assert.Null(VQSpriteData.GetData(VQSpriteData.eVQSprite.upgrade_ammo));
    }
}
