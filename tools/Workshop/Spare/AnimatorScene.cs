/*
 * Lays out six captioned sheets that show one small colour texture, each with its own material and
 * effect components. The local function Sheet makes the material, switches on the shader's
 * keywords and places the mesh; the caller then adds the components that act on it. Sheet counts
 * its calls in a shared variable, so the order of the calls decides each place in the grid.
 */
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>The three shaders of the small effect components, each moved by one of them, on a sheet of four colours.</summary>
internal static class AnimatorScene
{
    public static void Build()
    {
        var root = InterfaceStage.Build();
        // Without smoothing the four pixels stay four sharp cells; blended, their borders would be
        // lost, and the sheets that pick out a single cell would be hard to judge.
        var colors = new Texture(new Picture(2, 2, [230, 60, 40, 255, 70, 200, 80, 255, 60, 110, 240, 255, 240, 210, 60, 255]))
        {
            Smooth = false,
            Mipmaps = false
        };
        int count = 0;

        var turning = Sheet("turns under a mask", "Scrolling", "MAIN_TEX", "MASK");
        // The MASK keyword was switched on in Sheet, but the shader still needs the texture it is
        // to read.
        turning.Material!.Set("_Mask", Texture.Dot);
        turning.Node.Add(new VQXJEffect { renderer = turning, duration = 600, rotSpeedMain = 40, playOnEnable = true });

        var swept = Sheet("swept", "Scrolling", "MAIN_TEX", "EFFECT_TEX");
        swept.Material!.Set("_EffectTex", Texture.Find(Puffs.Name));
        swept.Node.Add(new TextureScrollEffect
        {
            renderer = swept,
            duration = 600,
            xSpeed_Effect = 0.3f,
            ySpeed_Effect = 0,
            playOnEnable = true
        });

        var pale = Sheet("pale and hard", "ColorAdjust", "BRIGHTNESS", "SATURATION", "CONTRAST");
        pale.Node.Add(new VQXJSaturation { renderer = pale, mainTex = colors, saturation = 0.25f, brightness = 1.1f, contrast = 1.6f });

        var cell = Sheet("the third cell, cut out", "ColorAdjust", "USE_ALPHA_TEXTURE");
        // Cells are counted from 0, so index 2 of the 2 by 2 sheet is the third cell that the
        // title names.
        cell.Node.Add(new VQXJSaturation
        {
            renderer = cell,
            mainTex = colors,
            alphaTex = Texture.Dot,
            useMainTexFrameAnim = true,
            mainTexColumns = 2,
            mainTexRows = 2,
            mainTexCurrentFrameIndex = 2,
        });

        Sheet("cell after cell", "Sheer").Node.Add(new TextureAnimation { tileCountX = 2, tileCountY = 2, endTile = 3, fps = 2 });

        var faded = Sheet("half faded, reflecting", "Sheer").Node;
        faded.Add(new FadeAnimationFix { a = 0.5f });
        faded.Add(new ColorRandom { IsCinematic = true, colors = [Color.White] });
        faded.Add<AutoRotate>();

        MeshRenderer Sheet(string title, string shader, params string[] keywords)
        {
            var material = new Material(shader) { MainTexture = colors };
            foreach (string keyword in keywords) material.Switch(keyword, true);
            // Three sheets to a row: the first call gives (-380, 190), the fifth (0, -160). The
            // count goes up only in the second argument, after the column has been read, so column
            // and row belong to the same sheet.
            var place = new Vector3((count % 3 - 1) * 380, 190 - count++ / 3 * 350, 0);
            // The caption hangs on the root, because under the sheet's node it would take on the
            // scale of 230 and any turning.
            root.Text(place.X, place.Y - 160, title, TextStyles.Quiet, 26);
            return new Node(title, root) { LocalPosition = place, LocalScale = new Vector3(230) }
                .Add(new MeshRenderer(Meshes.Standing, material));
        }
    }
}
