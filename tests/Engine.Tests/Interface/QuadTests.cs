/*
 * Draws quads, gauges and groups into a real picture and reads single places of it back. At puts a
 * component on a node of its own, and Seen takes a shot and turns the chosen places into letters,
 * so an expectation reads like a small map. The constructor sets up an orthographic camera with a
 * black background, which is why uncovered places read as a dash. The drawings Poster and Patch
 * are painted through Image.Painter, which has to be called before Image.Of asks for such an
 * image.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Sorvik.Engine.Tests.Interface;

public class QuadTests : PictureFixture
{
    /// <summary>
    /// Four pixels in RGBA: red and green in the upper row, blue and white in the lower. Smoothing,
    /// mipmaps and repeating are off, so that the quarters keep pure colours up to their borders.
    /// </summary>
    private static readonly Texture fourColors = new(new Picture(2, 2,
        [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 255, 255]))
    { Smooth = false, Mipmaps = false, Repeat = false };

    public QuadTests() => new Node("camera") { LocalPosition = new Vector3(0, 0, -100) }
        .Add(new Camera { Orthographic = true, Near = 0, Clear = ClearMode.Color, Background = Color.Black });

    /// <summary>
    /// Nodes made later count as later siblings, so the order of the calls decides what covers what
    /// at equal depth.
    /// </summary>
    private static Node At(float x, float y, Component thing, Node? parent = null)
    {
        var node = new Node("thing", parent) { LocalPosition = new Vector3(x, y, 0) };
        node.Add(thing);
        return node;
    }

    /// <summary>Red, green and blue at places of the interface, as one letter each: r, g, b, w or - for black.</summary>
    private static string Seen(params ReadOnlySpan<(float X, float Y)> places)
    {
        var picture = Shoot();
        var letters = new char[places.Length];
        for (int i = 0; i < places.Length; i++)
        {
            var pixel = InterfaceSpace.ToPixels(new Vector2(places[i].X, places[i].Y));
            // The interface counts y upwards and the picture counts rows downwards, so the row is
            // turned over: pixel 0 of the interface is row Height - 1.
            var color = picture[(int)pixel.X, Height - 1 - (int)pixel.Y];
            // A channel counts as lit above 128. Mixtures such as yellow match no case and read as
            // a dash, just like black.
            letters[i] = (color[0] > 128, color[1] > 128, color[2] > 128) switch
            {
                (true, true, true) => 'w',
                (true, false, false) => 'r',
                (false, true, false) => 'g',
                (false, false, true) => 'b',
                _ => '-',
            };
        }
        return new string(letters);
    }

    [PictureFact]
    public void A_picture_stands_upright_and_can_be_mirrored_or_shown_in_part()
    {
        var node = At(0, 0, new Quad(new Image(fourColors, new Vector2(200, 200))));
        // The order is top left, top right, bottom left, bottom right. A negative x scale swaps
        // left and right in each row, so rgbw becomes grwb. The z scale of 0 must not make the
        // quad vanish.
        ReadOnlySpan<(float, float)> corners = [(-50, 50), (50, 50), (-50, -50), (50, -50)];
        Assert.Equal("rgbw", Seen(corners));
        node.LocalScale = new Vector3(-1, 1, 0);
        Assert.Equal("grwb", Seen(corners));

        node.SetActive(false);
        // Part runs from 0.5 to 1 across and from 0 to 0.5 down, which is the upper right quarter
        // of the texture, so green fills the whole quad.
        At(0, 0, new Quad
        {
            Size = new Vector2(200, 200),
            Material = new Material("Interface") { MainTexture = fourColors },
            Part = new Vector4(0.5f, 0, 1, 0.5f)
        });
        Assert.Equal("gggg", Seen(corners));
    }

    /// <summary>
    /// Dividing by PixelsPerUnit gives a side in units that comes to 240 pixels.
    /// </summary>
    private sealed record Poster(int Number) : Drawing(240 / InterfaceSpace.PixelsPerUnit, 240 / InterfaceSpace.PixelsPerUnit);

    /// <summary>
    /// Records compare by value, so Number keeps patches of the same look and size apart.
    /// </summary>
    private sealed record Patch(int Number, bool IsClear) : Drawing(20, 20);

    /// <summary>Small pictures lie side by side on one texture, and are smoothed when they are stretched.</summary>
    [PictureFact]
    public void A_stretched_picture_shows_no_line_of_its_neighbours()
    {
        Image.Painter<Patch>(static (patch, canvas) => canvas.Clear(patch.IsClear ? SKColors.Transparent : SKColors.White));
        // Three patches of 20 units are stretched tenfold and placed at -300, 0 and 300. The
        // middle one is transparent and would show any colour that smoothing draws in from its
        // neighbours on the sheet.
        for (int i = 0; i < 3; i++)
            At(i == 1 ? 0 : 300 * (i - 1), 0, new Quad { Image = Image.Of(new Patch(i, IsClear: i == 1)), Size = new Vector2(200, 200) });
        var picture = Shoot();
        var (left, right) = (InterfaceSpace.ToPixels(new Vector2(-105, 0)), InterfaceSpace.ToPixels(new Vector2(105, 0)));
        // The clear quad reaches from -100 to 100, and the white ones begin at -200 and 200. The
        // scan from -105 to 105 therefore crosses both edges of the clear quad and must find pure
        // black, not merely something dark.
        for (int x = (int)left.X; x <= right.X; x++) Assert.Equal(0, picture[x, Height / 2][0]);
        Assert.Equal("w-w", Seen((-300, 0), (0, 0), (300, 0)));
    }

    [PictureFact]
    public void A_material_of_its_own_changes_one_quad_only()
    {
        var left = new Quad(Color.White, 100, 100);
        At(-100, 0, left);
        At(100, 0, new Quad(Color.White, 100, 100));
        // Both quads were made alike. Colouring OwnMaterial of the left one must leave the right
        // one white.
        left.OwnMaterial.Color = Color.Rgb(0xFF0000);
        Assert.Equal("rw", Seen((-100, 0), (100, 0)));
    }

    [PictureTheory]
    [InlineData(Fill.Right, "www-")]
    [InlineData(Fill.Left, "-www")]
    [InlineData(Fill.Up, "wwww")]
    public void A_gauge_shows_its_share(Fill fill, string seen)
    {
        // The gauge spans -200 to 200, and three quarters are 300 units. Filling to the right ends
        // at 100, so 150 is dark; filling to the left ends at -100, so -150 is dark. Filling
        // upwards reaches y = 25, so the whole row at y = 0 is lit.
        At(0, 0, new Gauge(Color.White, 400, 100) { FilledShare = 0.75f, Fill = fill });
        Assert.Equal(seen, Seen((-150, 0), (-50, 0), (50, 0), (150, 0)));
    }

    [PictureFact]
    public void A_round_gauge_begins_at_the_top()
    {
        At(0, 0, new Gauge(Color.White, 200, 200) { FilledShare = 0.5f, Fill = Fill.Clockwise });
        // The places go clockwise from the top right. Half a turn from the top covers the two on
        // the right.
        Assert.Equal("ww--", Seen((60, 60), (60, -60), (-60, -60), (-60, 60)));
    }

    [PictureFact]
    public void A_group_fades_and_cuts_all_that_lies_below_it()
    {
        var list = new Node("list");
        var group = list.Add(new Group { Window = new Vector2(100, 400) });
        At(0, 0, new Quad(new Image(fourColors, new Vector2(300, 300))), list);
        // The window is 100 wide and cuts at -50 and 50, though the image reaches from -150 to
        // 150. At y = 50 the upper row shows: red left of the middle, green right of it.
        Assert.Equal("-rg-", Seen((-80, 50), (-20, 50), (20, 50), (80, 50)));
        // A fifth of the brightness over black stays below the threshold of Seen, so faded places
        // read as dashes.
        group.Opacity = 0.2f;
        Assert.Equal("----", Seen((-80, 50), (-20, 50), (20, 50), (80, 50)));
    }

    [PictureFact]
    public void The_nearer_covers_the_farther_and_the_later_the_earlier()
    {
        var first = At(0, 0, new Quad(Color.Rgb(0xFF0000), 100, 100));
        At(0, 0, new Quad(Color.Rgb(0x00FF00), 100, 100));
        Assert.Equal("g", Seen((0, 0)));
        // The camera stands at z = -100, so a smaller z is nearer. This small step must already
        // outweigh the order of the siblings.
        first.LocalPosition = new Vector3(0, 0, -0.025f);
        Assert.Equal("r", Seen((0, 0)));
    }

    [PictureFact]
    public void Small_pictures_share_few_sheets_however_many_are_shown()
    {
        Image.Painter<Poster>(static (poster, canvas) => canvas.Clear(poster.Number % 2 == 0 ? SKColors.Red : SKColors.Blue));
        var images = new List<Image>();
        // 64 fill a sheet. All are remembered, as by the parts of closed screens.
        for (int i = 0; i < 500; i++)
        {
            // The list keeps every image alive, so sheets cannot become free through the garbage
            // collector.
            images.Add(Image.Of(new Poster(i)));
            var node = At(0, 0, new Quad(images[^1]));
            // Each poster is checked while it is shown, so saving sheets may not cost the picture
            // that is needed now. Neighbouring numbers differ in colour, so a place still holding
            // the previous poster would be noticed.
            Assert.Equal(i % 2 == 0 ? "r" : "b", Seen((0, 0)));
            node.DestroyNow();
        }
        // 500 posters at 64 a sheet would need 8 sheets if none were used again. At most 5 means
        // that places are reused.
        Assert.InRange(images.Select(static image => image.Material).Distinct().Count(), 2, 5);
    }

    [PictureFact]
    public void What_was_drawn_for_earlier_window_sizes_is_forgotten()
    {
        Image.Painter<Patch>(static (_, canvas) => canvas.Clear(SKColors.White));
        // As when the window's border is dragged: each size has plates of its own.
        var shown = Enumerable.Range(0, 20).Select(size => ShowAt(size)).ToList();
        GC.Collect();
        // Up to three of the twenty images may live on, as the latest sizes can still be held.
        Assert.InRange(shown.Count(static image => image.TryGetTarget(out _)), 0, 3);

        // Were this inlined, the image could stay in a local of the caller and survive the
        // collection. Only the weak reference leaves the method.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference<Image> ShowAt(int size)
        {
            Screen.Resize(Width + size, Height);
            var image = Image.Of(new Patch(size, false));
            var node = At(0, 0, new Quad(image));
            Shoot();
            node.DestroyNow();
            return new WeakReference<Image>(image);
        }
    }
}
