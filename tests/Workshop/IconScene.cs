/*
 * Lays out each entry of VQSpriteData.All in key order, as a large and a small copy side by side,
 * running to the right and wrapping into rows.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>All small pictures of the interface, at 46 units and at 26, where they must still be told apart.</summary>
internal static class IconScene
{
    public static void Build()
    {
        var root = InterfaceStage.Build();
        float x = -650, y = 352;
        foreach (var (id, data) in VQSpriteData.All.OrderBy(entry => entry.Key))
        {
            // Width over height; both copies keep this proportion.
            float wide = data.tiling.X / data.tiling.Y;
            Show(x + 23 * wide, y, 46);
            Show(x + 46 * wide + 14, y - 10, 26);
            // A square picture advances by 78, one twice as wide as high by 148. Once x reaches
            // 600 the next row begins.
            x += 78 + (wide - 1) * 70;
            if (x < 600) continue;
            (x, y) = (-650, y - 53);

            void Show(float atX, float atY, float size) =>
                new Node(id.ToString(), root) { LocalPosition = new Vector3(atX, atY, 0), LocalScale = new Vector3(size * wide, size, 1) }.Add(new VQSprite(id));
        }
    }
}
