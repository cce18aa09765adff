using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Draws the icons into their atlases. Each mipmap is painted separately, because a small icon needs a thicker outline.</summary>
internal static class IconAtlases
{
    /// <summary>Cells are made twice as large as the atlas's name says, for large windows, and down to 16 pixels.</summary>
    private const int Largest = 2, Smallest = 16;

    public static string AssetName(string atlas) => "icons/" + atlas;

    public static void Add(AssetPlan plan)
    {
        // An atlas depends on the recipes of its own icons, not on the files in which all icons are written.
        string[] sources = ["Content/Icons/IconAtlases.cs", "Engine/Interface/Relief"];
        for (int atlas = 0; atlas < VQSpriteData.atlases.Length; atlas++)
        {
            int index = atlas;
            plan.Add(AssetName(VQSpriteData.atlases[atlas]), sources, output => Make(output, index), string.Join('\n',
                IconsOf(atlas).Select(icon => $"{icon.Value.tiling} {icon.Value.coord} {IconList.Get(icon.Key).Recipe}")));
        }
    }

    private static IEnumerable<KeyValuePair<VQSpriteData.eVQSprite, VQSpriteData>> IconsOf(int atlas) =>
        VQSpriteData.All.Where(entry => (int)entry.Key / 100 == atlas);

    private static void Make(AssetOutput output, int atlas)
    {
        int cells = atlas == 4 ? 4 : 8, cell = (atlas < 2 ? 64 : atlas < 4 ? 128 : 256) * Largest;
        var levels = new List<byte[]>();
        for (int pixels = cell; pixels >= Smallest; pixels /= 2) levels.Add(Paint(atlas, cells * pixels));
        output.Texture(AssetName(VQSpriteData.atlases[atlas]), cells * cell, cells * cell, PixelFormat.Rgba8, levels);
    }

    /// <summary>One mipmap of a whole atlas, with premultiplied alpha.</summary>
    private static byte[] Paint(int atlas, int size)
    {
        var pixels = new byte[size * size * 4];
        Parallel.ForEach(IconsOf(atlas), entry =>
        {
            var (id, data) = entry;
            int width = (int)(data.tiling.X * size), height = (int)(data.tiling.Y * size);
            int left = (int)data.coord.Y * width, top = (int)data.coord.X * height;
            using var icon = IconList.Get(id).Paint(width, height);
            var rows = icon.GetPixelSpan();
            for (int y = 0; y < height; y++)
                rows.Slice(y * icon.RowBytes, width * 4).CopyTo(pixels.AsSpan(((top + y) * size + left) * 4));
        });
        return pixels;
    }
}
