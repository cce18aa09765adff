/*
 * Checks how a Label measures its text, how it treats colour tags, where its letters are drawn and
 * how much memory it takes. Most measuring goes through Make and Width, which read Extent without
 * drawing. Drawn instead puts the label into a DrawList under a camera from InterfaceCamera and
 * returns the bounds of the streamed places, so that two drawings can be compared by their
 * numbers. The allocation tests run the label through warm-up frames first and count the bytes of
 * the current thread afterwards.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests.Interface;

public class LabelTests : SceneFixture
{
    /// <summary>
    /// The outline of 0.1 is a share of the letter size. At the size of 20 that Make gives, the pen
    /// is 2 units wide, and half of it, 1 unit, reaches beyond the letter.
    /// </summary>
    private static readonly TextStyle style = new(FontFace.Bold) { Outline = 0.1f };

    private static Label Make(string text) => new Node("label").Add(new Label(text, style, 20));

    /// <summary>
    /// Markup is set before Extent is read, so the width belongs to the chosen way of reading the
    /// tags.
    /// </summary>
    private static float Width(string text, bool markup = true)
    {
        var label = Make(text);
        label.Markup = markup;
        return label.Extent.X;
    }

    [Fact]
    public void Its_size_follows_every_change_at_once()
    {
        var label = Make("Garage");
        var before = label.Extent;
        label.Text = "Garage Garage";
        // The text holds the word twice and a space between, so it must be wider than two words,
        // while the height of the single line stays.
        Assert.True(label.Extent.X > 2 * before.X);
        Assert.Equal(before.Y, label.Extent.Y);

        label.Text = "Garage\nGarage";
        Assert.Equal(2, label.LineCount);
        Assert.Equal(before * new Vector2(1, 2), label.Extent);

        label.Size = 40;
        // Going from size 20 to 40 doubles both sides of the two-line text: (1, 2) becomes (2, 4)
        // times the first extent. The node's scale of a half then brings WorldExtent back to (1,
        // 2).
        Assert.Equal(before * new Vector2(2, 4), label.Extent);
        label.Node.LocalScale = new Vector3(0.5f, 0.5f, 1);
        Assert.Equal(before * new Vector2(1, 2), label.WorldExtent);
    }

    /// <summary>Layouts trust a label's measured size, so its letters must not exceed it.</summary>
    [Theory]
    [InlineData("UPGRADE")]
    [InlineData("ФАРА: ещё 30 зомби")]
    [InlineData("ÁRVÍZTŰRŐ tükörfúrógép")]
    [InlineData("AVATAR To Ye, 17.5 %")]
    public void Letters_stay_within_the_measured_size(string text)
    {
        var label = Make(text);
        var drawn = Drawn(label);
        // The outline reaches beyond the letters by half its pen, and one pixel is empty on each side.
        float beyond = 20 * 0.05f + 2 / InterfaceSpace.PixelsPerUnit + 1;
        // The range is closed on both sides. Letters may overshoot the measured edge by the
        // outline and the empty pixel, but must also begin within 6 units of it, so a measure that
        // is far too wide fails as well.
        Assert.InRange(drawn.Left, -label.Extent.X / 2 - beyond, -label.Extent.X / 2 + 6);
        Assert.InRange(drawn.Right, label.Extent.X / 2 - 6, label.Extent.X / 2 + beyond);
        Assert.InRange(drawn.Bottom, -label.Extent.Y / 2 - beyond, 0);
    }

    [Theory]
    [InlineData("<color=#f00>ab</color>", "ab")]
    [InlineData("<color=#ff0000>a<color=#0f0>b</color></color>", "ab")]
    [InlineData("<color=#f00>ab", "ab")]
    [InlineData("ab</color>", "ab")]
    public void Colour_tags_take_no_room(string text, string shown)
    {
        // Closed, nested, unclosed and surplus tags must all vanish from the width. The second
        // check reads the same text with markup off, where the tags are ordinary letters, and so
        // proves that there was something to hide.
        Assert.Equal(Width(shown), Width(text));
        Assert.True(Width(text, markup: false) > Width(shown) * 2);
    }

    /// <summary>
    /// Equal widths with and without markup mean that nothing was taken out as a tag. The cases are
    /// digits that are not hexadecimal, five digits instead of three or six, a colour name, a tag
    /// without its end, a lone bracket and halves of surrogate pairs.
    /// </summary>
    [Theory]
    [InlineData("<color=#xyz>ab")]
    [InlineData("<color=#12345>ab")]
    [InlineData("<color=red>ab")]
    [InlineData("<color=#f00")]
    [InlineData("<")]
    [InlineData("\ud800<color=\udc00")]
    public void What_is_no_tag_is_shown_as_text(string text) => Assert.Equal(Width(text, markup: false), Width(text));

    /// <summary>
    /// Both texts have three A and three V, so only the neighbours differ: AVAVAV has five places
    /// where A and V meet, AAAVVV has one.
    /// </summary>
    [Fact]
    public void Certain_pairs_stand_closer() => Assert.True(Width("AVAVAV") < Width("AAAVVV") - 1);

    [Fact]
    public void A_running_number_stands_still_and_leaves_no_garbage()
    {
        var label = Make("");
        // Ones are often narrower than eights. With EvenDigits both numbers must take the same
        // room, or a running counter would jitter.
        label.EvenDigits = true;
        label.Set(1111);
        var size = label.Extent;
        label.Set(8888);
        Assert.Equal(size, label.Extent);

        var list = new DrawList();
        var camera = InterfaceCamera();
        // The warm-up covers the numbers 0 to 1999 and the measured loop repeats 0 to 999, so it
        // meets no number, and no count of digits, that was not shown before. Caches and buffers
        // have grown by then.
        for (int i = 0; i < 2000; i++) Frame(i);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) Frame(i);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Frame(int number)
        {
            // The factor changes several digits from frame to frame: 1 gives 1237, 2 gives 2474.
            // The plus sign is passed apart from the number, so the caller builds no string.
            label.Set(number * 1237, "+");
            list.Begin(camera, FrameValues.From(camera, Screen.Width, Screen.Height));
            list.Add(label);
        }
    }

    /// <summary>Stretched letters are blurred, and lie a little beside those that are painted for the size.</summary>
    [Fact]
    public void A_text_that_was_fitted_anew_is_sharp_at_once()
    {
        var label = Make("Garage");
        // Draws once at size 20, so that letters for the old size exist and could wrongly be
        // stretched for the new one.
        _ = Drawn(label);
        (label.Text, label.Size) = ("Garage / Parts", 13);
        // Arguments are evaluated from left to right, so the first drawing after the change is
        // compared with the second. The next line compares with a new label that has no past.
        Assert.Equal(Drawn(label), Drawn(label));
        Assert.Equal(Drawn(new Node("new").Add(new Label("Garage / Parts", style, 13))), Drawn(label));
    }

    [Fact]
    public void A_text_that_unfolds_is_sharp_before_it_rests()
    {
        var label = Make("Garage");
        // Almost flat, as at the start of an unfolding. Letters painted for this height would be
        // blurred at full scale, so the drawing after the change must equal that of a label which
        // was never squeezed.
        label.Node.LocalScale = new Vector3(1, 0.01f, 1);
        // Some wait for their turn.
        for (int frame = 0; frame < 3; frame++) _ = Drawn(label);
        label.Node.LocalScale = Vector3.One;
        Assert.Equal(Drawn(Make("Garage")), Drawn(label));
    }

    [Fact]
    public void What_is_expected_is_painted_beforehand_for_every_scale()
    {
        var label = Make("SMASH");
        label.Expected = "SMASH EPIC COMBO";
        // ToList steps through the whole sequence, so that work done while it is enumerated is
        // finished before anything is measured.
        _ = label.Rehearse().ToList();
        var list = new DrawList();
        var camera = InterfaceCamera();
        // Stands before the measurement, so that the first use of the list and camera is not
        // counted. The words and the scale of 1.4 that follow are new to the label.
        Show("SMASH SMASH", 1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Show("EPIC COMBO", 1.4f);
        Show("EPIC COMBO", 1.4f);
        // Painting the letters would allocate many times as much; this little is the font caching new letters and pairs.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);

        void Show(string text, float scale)
        {
            (label.Text, label.Node.LocalScale) = (text, new Vector3(scale));
            list.Begin(camera, FrameValues.From(camera, Screen.Width, Screen.Height));
            list.Add(label);
        }
    }

    /// <summary>
    /// The camera stands 100 units in front of the plane z = 0 and is orthographic, so depth does
    /// not change the size of what is drawn.
    /// </summary>
    private static Camera InterfaceCamera() =>
        new Node("camera") { LocalPosition = new Vector3(0, 0, -100) }.Add(new Camera { Orthographic = true, Near = 0 });

    private static (float Left, float Right, float Bottom) Drawn(Label label)
    {
        var list = new DrawList();
        var camera = InterfaceCamera();
        list.Begin(camera, FrameValues.From(camera, Screen.Width, Screen.Height));
        list.Add(label);
        var places = list.StreamedPlaces.ToArray();
        // A label that streams nothing fails here with a clear message; Min and Max would throw on
        // an empty sequence.
        Assert.NotEmpty(places);
        return (places.Min(place => place.X), places.Max(place => place.X), places.Min(place => place.Y));
    }
}
