/*
 * Tests that running a layout again keeps objects and the changes made to them. Roomy asks for
 * more objects in a wide window than in a narrow one, and Quests fills a row with defaults that a
 * test then overrides. The tests open such a screen, resize the window and compare references,
 * texts, images and routines. The last one changes the language instead and looks at the top bar.
 */
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game.Tests;

/// <summary>
/// A layout runs again for every new window shape. It may then request other objects, and must keep changes that code has made.
/// </summary>
public sealed class ResizeTests : ScreenFixture
{
    private static void Resize(int width, int height)
    {
        // The layout has run by the end of these two frames, so callers can assert at once.
        Screen.Resize(width, height);
        Frames(2);
    }

    public override void Dispose()
    {
        // The text source is static and outlives a test, so the one replaced in the language test
        // has to be put back.
        Localization.OpenTexts = Languages.Read;
        base.Dispose();
    }

    /// <summary>Has a side note and a second plate only in a wide window.</summary>
    private sealed class Roomy : GUI_Base
    {
        public Label? note;
        public Label name = null!;
        public Quad plate = null!;

        protected override void Layout(Area screen)
        {
            var area = FullScreen(screen);
            if (screen.Width > 1200)
            {
                // This extra plate comes before the shared one, so matching plates by their order
                // alone would confuse the two when the width crosses 1200.
                area.Plate(static (width, height) => new WellPlate(width, height));
                area.CutLeft(200).Text(out note, TextStyles.Quiet, 20);
            }
            plate = area.Plate(static (width, height) => new TilePlate(width, height));
            area.Text(out name, TextStyles.Quiet, 20);
        }
    }

    [Theory]
    [InlineData(1024, 1920)]
    [InlineData(1920, 1024)]
    public void A_layout_may_ask_for_more_or_less_in_another_window(int first, int second)
    {
        Resize(first, 768);
        var screen = Open<Roomy>();
        // Kept to prove later that the same objects are still in use, not equal new ones.
        var (name, plate) = (screen.name, screen.plate);
        name.SetText("name");
        // From 1024 this goes wide, narrow, wide; from 1920 it goes narrow, wide, narrow. Both
        // ways the note appears and disappears.
        foreach (int width in (int[])[second, first, second])
        {
            // The note is null until a wide layout has run, which is the case in the first pass
            // from 1024.
            screen.note?.SetText("note");
            Resize(width, 768);
            Assert.Empty(Errors);
            Assert.Equal((name, plate, "name"), (screen.name, screen.plate, screen.name.Text));
            // In a narrow window the note is kept but inactive. It is not null here, because
            // either the first or the second width was wide.
            Assert.Equal(width > 1200, screen.note!.Node.ActiveInTree);
            if (width > 1200) Assert.True(screen.note.Node.TreeIndex < plate.Node.TreeIndex, "drawn in the order of the layout");
        }
        // The text has survived the time in which the note was hidden.
        Assert.Equal("note", screen.note!.Text);
    }

    /// <summary>A screen with one row, which is filled within the layout.</summary>
    private sealed class Quests : GUI_Base
    {
        public DataList<Cell> rows = null!;
        public Label state = null!;
        public Button claim = null!;
        public Node tick = null!;
        public Gauge bar = null!;
        public VQSprite prize = null!;
        public Quad plate = null!;
        public int claimed, opened;

        protected override void Layout(Area screen) => FullScreen(screen).ListDown(out rows, 88);

        /// <summary>
        /// The values set in this row, such as the share of 0.25, the cash icon and the hidden
        /// tick, are starting values. The test changes them, and a new layout must not bring them
        /// back. The cuts from the right take 200, 60, 60 and 200, and the label gets the rest.
        /// </summary>
        protected override void OnCreated() => rows.Show([1], static (_, _) => { }, make: _ => new Cell(row =>
        {
            plate = row.Plate(static (width, height) => new TilePlate(width, height));
            row.CutRight(200).Button(out claim, "LBL_ok", PlateColor.Yellow).Tapped(() => claimed++);
            row.CutRight(60).AsNode(out tick).Node.SetActive(false);
            row.CutRight(60).Icon(out prize).Set(cash_small);
            row.CutRight(200).Bar(out bar, PlateColor.Green).FilledShare = 0.25f;
            row.Text(out state, TextStyles.Quiet, 20).SetText("CLAIM");
        }));
    }

    [Fact]
    public void What_code_has_changed_since_the_layout_ran_stays()
    {
        var screen = Open<Quests>();
        screen.state.SetText("CLAIMED");
        // Takes the place of the handler from the layout, which counts claimed.
        screen.claim.Tapped(() => screen.opened++);
        screen.tick.SetActive(true);
        screen.bar.FilledShare = 1;
        screen.prize.Set(gold_small);
        screen.plate.Image = Image.Of(new TilePlate(screen.plate.Size.X, screen.plate.Size.Y, PlateColor.Green));
        // A routine without an end, so it stops running only if the tick's group is lost or reset.
        var tickRoutine = screen.tick.Add(new Group()).Run(Forever());

        foreach (int width in (int[])[1024, 2000])
        {
            Resize(width, 768);
            Assert.Equal(("CLAIMED", 1, gold_small), (screen.state.Text, screen.bar.FilledShare, screen.prize.spriteData));
            Assert.True(screen.tick.ActiveInTree && tickRoutine.IsRunning);
            // The plate keeps its green colour but follows the window: 968 wide at 1024 and 1944
            // at 2000, each time 80 high.
            Assert.Same(Image.Of(new TilePlate(width - 56, 80, PlateColor.Green)), screen.plate.Image);
        }
        Tap(screen.claim.Node);
        // Only the later handler ran, so neither resize brought the first one back or added it
        // again.
        Assert.Equal((0, 1), (screen.claimed, screen.opened));

        static IEnumerator<Wait> Forever()
        {
            while (true) yield return Engine.Wait.Frame;
        }
    }

    [Fact]
    public void A_picture_in_a_reward_cell_keeps_its_shape()
    {
        var cell = Open<Quests>().prize.Node;
        // Uneven on purpose: a layout that set the icon's scale again would lose the 60 to 40
        // shape.
        cell.LocalScale = new Vector3(60, 40, 0);
        Resize(1024, 768);
        Assert.Equal(new Vector3(60, 40, 0), cell.LocalScale);
    }

    [Fact]
    public void Texts_that_stand_for_a_key_follow_the_language()
    {
        // Only German is replaced, by a single line of key, tab and text; other languages still
        // come from Languages.Read.
        Localization.OpenTexts = static language => language == "german" ? new StringReader("TAB_map\tKARTE") : Languages.Read(language);
        // The interface is built again after the source is swapped, and the language changes only
        // once its labels exist.
        World.Current.Clear();
        Build();
        Open<Full>();
        Localization.Instance!.SetLanguage(Language.eLanguage.German);
        Frames(2);
        Assert.Contains("KARTE", Screens.guiTopBar!.btnMainMenu.AllBelow<Label>().Select(static label => label.Text));
    }
}
