/*
 * Checks how a Label fits its text into the box given by a GUI_TextMesh on the same node. Make
 * builds such a pair, SetText does the fitting, and the tests read back the text with its line
 * breaks, the size and the extent. Lines are broken first, and the letters shrink only when that
 * isn't enough.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Ui;

public class TextFittingTests : GameFixture
{
    private static Label Make(float width, float height, float size = 32)
    {
        var label = new Node("label").Add(new Label("", TextStyles.Display, size));
        label.Node.Add(new GUI_TextMesh { width = width, height = height });
        return label;
    }

    /// <summary>Translations are up to 40 % longer: they must stay in their boxes, and no letter may be lost.</summary>
    [Theory]
    [InlineData("UPGRADE", 130, 50)]
    [InlineData("UPGRADE THEM", 130, 50)]
    [InlineData("Kill 30 zombies before the tunnel ends.", 240, 60)]
    [InlineData("Kill 30 zombies and five more before the tunnel ends.", 240, 60)]
    [InlineData("A Donaudampfschifffahrtsgesellschaft", 200, 90)]
    [InlineData("Stage 12\nKill 30 zombies", 120, 90)]
    [InlineData("two  spaces and\ta tab", 90, 90)]
    public void Texts_stay_in_their_boxes(string text, float width, float height)
    {
        var label = Make(width, height);
        label.SetText(text);
        // The lower bound of 1 catches a text that fits only because nothing is shown.
        Assert.InRange(label.Extent.X, 1, width);
        Assert.InRange(label.Extent.Y, 1, height);
        // A break may take the place of a space but add or drop nothing, so both texts are equal
        // once tabs and breaks count as spaces.
        Assert.Equal(text.Replace('\t', ' ').Replace('\n', ' '), label.Text.Replace('\t', ' ').Replace('\n', ' '));
    }

    /// <summary>The box is three Han letters wide.</summary>
    [LetterTheory]
    [AsianData("撞飞僵尸加油", "撞飞僵\n尸加油")]
    [AsianData("撞飞僵。加油", "撞飞\n僵。\n加油")]
    [AsianData("車は動いた", "車は\n動いた")]
    [AsianData("撞飞「僵尸」", "撞飞\n「僵\n尸」")]
    [AsianData("撞<color=#f00>飞僵</color>。油", "撞<color=#f00>飞\n僵</color>。油")]
    [AsianData("좀비를 치어라", "좀비를\n치어라")]
    [AsianData("ขับชน\u200Bซอมบี้", "ขับชน\nซอมบี้")]
    [InlineData("Ад — рай", "Ад —\nрай")]
    public void Lines_break_where_their_readers_expect(string text, string expected)
    {
        // The height leaves room for more lines, so the size must stay 32 and only the breaks are
        // tested. A full stop can't begin a line, so it pulls the letter before it down; color
        // tags take up no width.
        var label = Make(90, 200);
        label.SetText(text);
        Assert.Equal((expected, 32), (label.Text, label.Size));
    }

    [Fact]
    public void Decorations_follow_the_text_and_go_with_their_switches()
    {
        var label = Make(150, 80);
        var mesh = label.Node.Get<GUI_TextMesh>()!;
        mesh.needOutline = mesh.needShadow = mesh.useGradient = mesh.useTexture = true;
        label.Color = Color.White.WithAlpha(0.5f);
        label.SetText("Garage <color=#ff0000>Weapons</color>");
        // The shadow is a label of its own below the first. It gets the broken text without color
        // tags, and the same alpha.
        var shadow = label.Node.AllBelow<Label>().Single(other => other != label);
        Assert.Equal(("Garage\nWeapons", 0.5f, new(1, -2, 0.04f)), (shadow.Text, shadow.Color.A, shadow.Node.LocalPosition));
        Assert.Equal((2, Color.White, false), (label.Style.OutlineUnits, label.Style.Top, mesh.useTexture));

        mesh.needOutline = mesh.needShadow = mesh.useGradient = false;
        label.SetText("Map");
        // Without decorations the label returns to the shared style object itself, not to an equal
        // copy.
        Assert.Same(TextStyles.Display, label.Style);
        Assert.False(shadow.IsAlive);
    }

    [Fact]
    public void A_text_breaks_before_it_shrinks_and_grows_back()
    {
        var label = Make(150, 80);
        label.SetText("Garage Weapons");
        Assert.Equal(("Garage\nWeapons", 32, 2), (label.Text, label.Size, label.GetLineCount()));
        label.SetText("Garage Weapons Garage Weapons Garage Weapons");
        Assert.True(label.Size < 32);
        label.SetText("Map");
        Assert.Equal(("Map", 32), (label.Text, label.Size));

        // No SetText follows: the new width alone must make the label fit again.
        label.Node.Get<GUI_TextMesh>()!.width = 20;
        Assert.InRange(label.Extent.X, 1, 20);
    }

    [Fact]
    public void What_can_never_fit_is_shown_whole()
    {
        var label = Make(20, 10);
        label.SetText("one two three");
        // No size fits this box, so the words overflow it, one to a line, rather than being cut.
        Assert.Equal("one\ntwo\nthree", label.Text);
    }
}
