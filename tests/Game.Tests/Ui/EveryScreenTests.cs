/*
 * Puts every screen that EveryScreen lists through the same trials. The layout tests open a screen
 * in several window sizes and languages and let FindFaults collect texts that do not fit and
 * buttons that overlap or lie outside. Others check that a resize changes no content and that a
 * main button reacts as soon as it looks ready. The last one lets Fidget tap at random for a
 * simulated minute while Wealth watches for double payments. A new screen joins all of them
 * without a change here.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game.Tests.Balance;
using Sorvik.Workshop;
using static Sorvik.Game.Language;

namespace Sorvik.Game.Tests;

/// <summary>Conditions that every screen must meet: other window sizes, longer languages, and random taps.</summary>
public sealed partial class EveryScreenTests : MenuFixture
{
    /// <summary>
    /// 18 units are 17 pixels in the smallest window. Texts that are lengthened for a trial may be a little smaller, and so may names of
    /// players, which are tried with twice as many letters as anybody can type.
    /// </summary>
    private const float Tolerance = 1, LeastReadable = 18, LeastWhenLengthened = 12;

    /// <summary>
    /// The first size comes last when the resize test walks the list backwards, so that test
    /// compares its contents there.
    /// </summary>
    private static readonly (int Width, int Height)[] windows = [(1280, 720), (1024, 768), (1920, 1080), (2560, 1080)];

    /// <summary>
    /// The underscore keeps this from hiding the Screens that the tests call.
    /// </summary>
    public static TheoryData<string> Screens_ => EveryScreen.Names;

    [Theory]
    [MemberData(nameof(Screens_))]
    public void Texts_stay_in_their_boxes_and_buttons_apart(string name)
    {
        // Gathered over all eight openings, two text lengths in four windows each, so that one run
        // shows all that is wrong with a screen.
        var faults = new List<string>();
        foreach (bool isLong in (ReadOnlySpan<bool>)[false, true])
        {
            // A language without texts stays null and is not lengthened.
            Localization.OpenTexts = isLong
                ? static language => GalleryScene.ReadTexts(language) is { } texts ? Lengthen(texts) : null
                : GalleryScene.ReadTexts;
            foreach (var (width, height) in windows)
            {
                // The size is set before the menus are entered, so the screen is laid out for it
                // from the start. Resizing an open screen is tested separately.
                Screen.Resize(width, height);
                Enter();
                // The highest VIP level adds the longest texts.
                VIPSystem.balanceString = BalanceTexts.Read("vipSystem");
                User.VIPPoints = 1e6f;
                Assert.True(VIPSystem.LoadVipSystemDatas());
                EveryScreen.Show(name);
                Wait(3);
                // Lengthened texts may shrink to 12, real ones only to 18.
                FindFaults($"{width} x {height}{(isLong ? ", long texts" : "")}: ", faults, isLong ? LeastWhenLengthened : LeastReadable);
            }
        }
        Assert.Empty(faults);
        Assert.Empty(Errors);
    }

    [LetterTheory, Translations, AsianTranslations]
    public void A_translation_fits_the_narrowest_window(eLanguage language)
    {
        var faults = new List<string>();
        Localization.OpenTexts = GalleryScene.ReadTexts;
        Settings.Set("Lang", (int)language);
        Screen.Resize(1024, 768);
        // One test covers all screens of a language, so each fault carries the name of its screen.
        foreach (string name in Screens_)
        {
            Enter();
            Localization.ResetFont();
            EveryScreen.Show(name);
            Wait(3);
            // Without this check, a language that failed to load would pass with the texts of
            // another.
            Assert.Equal(language, Localization.Instance!.CurrentLanguageId);
            FindFaults($"{name}: ", faults);
        }
        // Comes before the assertion, so the font is reset even when faults were found.
        Localization.ResetFont();
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [Theory]
    [MemberData(nameof(Screens_))]
    public void A_resize_keeps_what_an_open_screen_shows(string name)
    {
        Localization.OpenTexts = GalleryScene.ReadTexts;
        Enter();
        EveryScreen.Show(name);
        Wait(3);
        // Taken after three seconds, and compared once the layouts have been rebuilt for each
        // size.
        var shown = Shown();
        // No frame passes in between, so only the layouts can change anything.
        foreach (var (width, height) in windows.Reverse())
        {
            Screen.Resize(width, height);
            Screens.UpdateLayout();
        }
        Assert.Equal(shown, Shown());

        // The second walk lets frames pass after each resize and looks at the geometry, which the
        // first one ignored.
        var faults = new List<string>();
        foreach (var (width, height) in windows.Skip(1))
        {
            Screen.Resize(width, height);
            Frames(2);
            FindFaults($"resized to {width} x {height}: ", faults);
        }
        Assert.Empty(faults);
        Assert.Empty(Errors);

        // Describes what a player reads, not where it stands: positions and sizes are left out
        // because they may differ between windows.
        static string[] Shown() =>
        [
            .. Screens.Node.AllBelow<Label>(inactiveToo: false).Select(static label => $"{label.Node}: {label.Text} {label.Color}"),
            .. Screens.Node.AllBelow<VQSprite>(inactiveToo: false).Select(static icon => $"{icon.Node}: {icon.spriteData}"),
            .. Screens.Node.AllBelow<Gauge>(inactiveToo: false).Select(static bar => $"{bar.Node}: {bar.FilledShare}"),
            .. Screens.Node.AllBelow<Button>(inactiveToo: false).Select(static button => $"{button.Node}: {button.IsEnabled}"),
        ];
    }

    /// <summary>A popup may slide in with its button, but nothing else may keep a player waiting who sees what to press.</summary>
    [Theory]
    [MemberData(nameof(Screens_))]
    public void A_main_button_that_looks_ready_takes_the_press(string name)
    {
        const float longest = 0.5f;
        Enter();
        EveryScreen.Show(name);
        // The time without a break for which a highlighted button has looked ready while its
        // screen ignored presses. A single frame in which this is not so sets it back to zero.
        float deaf = 0;
        for (float time = 0; time < 5 && deaf < longest; time += 1 / 60f)
        {
            Frames(1);
            // A button still growing counts as ready from nine tenths of its size, and a disabled
            // one never does. Only the front screen is looked at.
            deaf = Screens.GetActualGUI() is { isShown: true, CanRunAction: false } front && front.Node.AllBelow<Button>(inactiveToo: false)
                .Exists(static button => button.IsHighlighted && button is { IsEnabled: true, Node.Scale.X: > 0.9f }) ? deaf + 1 / 60f : 0;
        }
        Assert.InRange(deaf, 0, longest);
    }

    /// <summary>German and Hungarian need up to 40 % more room than English.</summary>
    private static StringReader Lengthen(TextReader texts) => new(string.Join('\n', texts.ReadToEnd().Split('\n').Select(static line =>
    {
        // Lines that are not a key and a text parted by one tab, and those with an empty text,
        // stay as they are.
        if (line.Split('\t') is not [var key, var text] || text.Length == 0) return line;
        // The added part is taken from the text itself, but without its placeholders and line
        // breaks, so it brings in neither further values nor further lines.
        string more = Gap().Replace(text, "").Replace("\\n", " ");
        // A text of 12 letters gets ceil(4.8) = 5 more. One that consists mostly of placeholders
        // may have fewer to give, hence the Min.
        return $"{key}\t{text}{more[..Math.Min(more.Length, (int)MathF.Ceiling(text.Length * 0.4f))]}";
    })));

    /// <summary>
    /// Matches a placeholder from its opening brace to the next closing one.
    /// </summary>
    [GeneratedRegex(@"\{[^}]*\}")]
    private static partial Regex Gap();

    /// <summary>
    /// Adds a line for each fault to the caller's list and fails nothing itself. The prefix tells
    /// where the fault was seen, and the last parameter is the smallest letter size allowed for
    /// labels with markup.
    /// </summary>
    private static void FindFaults(string where, List<string> faults, float least = LeastReadable)
    {
        foreach (var label in Screens.Node.AllBelow<Label>(inactiveToo: false))
        {
            // Only a label with a GUI_TextMesh on the same node has a box to be measured against.
            if (label.Text == "" || label.Node.Get<GUI_TextMesh>() is not { } box) continue;
            // The size is checked only for texts that fit, so a label gives one fault at most.
            // Labels without markup always get the lower limit of 12.
            if (label.Extent.X > box.width + Tolerance || label.Extent.Y > box.height + Tolerance)
                faults.Add($"{where}'{label.Text}' is {label.Extent}, its box {box.width} x {box.height}");
            else if (label.Size < (label.Markup ? least : LeastWhenLengthened))
                faults.Add($"{where}{label.Node.Parent}/{label.Node}: '{label.Text}' had to shrink to {label.Size}");
        }

        // Takes the buttons of all open screens, cut down to what their lists let through. Those
        // scrolled out of sight have no borders and are dropped, so they can neither overlap nor
        // lie outside.
        var buttons = Screens.guis.SelectMany(static screen => screen.Node.AllBelow<Button>(inactiveToo: false))
            .Select(static button => (button.Node, Place: EveryScreen.Borders(button.Node.Get<TapBox>()!)))
            .Where(static button => button.Place != null).ToList();
        for (int i = 0; i < buttons.Count; i++)
        {
            var (node, place) = (buttons[i].Node, buttons[i].Place!.Value);
            // The width in units depends on the window's shape and is computed, while the vertical
            // limit below is fixed.
            float edge = InterfaceSpace.Width / 2f + Tolerance;
            if (place.X < -edge || place.Z > edge || MathF.Abs(place.Y) > 385 || MathF.Abs(place.W) > 385)
                faults.Add($"{where}{node} lies beyond the window");
            // The red arrow of every menu stands where the player's pointer has learned to go.
            if (node.Get<Button>() is { Color: PlateColor.Red, Icon.spriteData: VQSpriteData.eVQSprite.arrow } && place.W > 0 &&
                Vector2.Distance(new Vector2(place.X, place.W), new Vector2(20 - InterfaceSpace.Width / 2f, 294)) > Tolerance)
                faults.Add($"{where}the back button {node} stands at {place.X}, {place.W}");
            // Compares with earlier buttons only, so each pair is looked at once.
            foreach (var (other, otherPlace) in buttons.Take(i))
            {
                // A button inside another is meant to cover it.
                if (IsIn(node, other) || IsIn(other, node)) continue;
                var (a, b) = (place, otherPlace!.Value);
                // Both the shared width and the shared height must exceed one unit, so buttons
                // that merely touch, or share only a row or a column, are fine.
                if (Math.Min(a.Z, b.Z) - Math.Max(a.X, b.X) > Tolerance && Math.Min(a.W, b.W) - Math.Max(a.Y, b.Y) > Tolerance)
                    faults.Add($"{where}{node} overlaps {other}");
            }
        }

        // Climbs from the node to the root. It also holds for the node itself, and ends with null
        // when the other is not among its parents.
        static bool IsIn(Node? node, Node above)
        {
            while (node != null && node != above) node = node.Parent;
            return node != null;
        }
    }

    [Theory]
    [MemberData(nameof(Screens_))]
    public void A_minute_of_frantic_tapping_pays_nothing_twice_and_gets_nobody_stuck(string name)
    {
        // The minute is counted in frames, 60 a second, and two payments must lie at least 20
        // frames, a third of a second, apart.
        const int minute = 60 * 60, closestPayments = 20;
        // The seed depends only on the name's length, so a failure can be repeated with the same
        // taps.
        var rng = new Rng(name.Length);
        foreach (var kind in User.rewardTypes) User.Params[kind] = 1_000_000;
        var wealth = Wealth();
        // Lets a payment in the very first frame pass: 0 - (-20) is just enough.
        int lastPaid = -closestPayments;
        EveryScreen.Show(name);
        for (int frame = 0; frame < minute; frame++)
        {
            // Once the menus are gone, they are entered again at once. If they are there without
            // any open screen, the screen is reopened only in every 120th frame, which leaves time
            // for one that is about to appear.
            if (GUI_2D.Instance == null || Screens.GetActualGUI() == null && frame % 120 == 0)
            {
                // A tap has left the menus.
                if (GUI_2D.Instance == null) Enter();
                EveryScreen.Show(name);
            }
            Fidget(rng);
            Frames(1);
            int[] now = Wealth();
            // A rise in any one amount counts as a payment. Spending alone does not, nor does it
            // hide a rise in another kind.
            bool paid = now.Zip(wealth).Any(static amounts => amounts.First < amounts.Second);
            // Updated in each frame, paid or not, so that the next comparison covers one frame
            // only.
            wealth = now;
            if (!paid) continue;
            Assert.True(frame - lastPaid >= closestPayments, $"paid twice within {frame - lastPaid} frames");
            Assert.True(now.All(static amount => amount >= 0));
            lastPaid = frame;
        }

        // Fidget leaves out some releases, so a press may still be held here.
        Input.ReleaseAll();
        // Long enough for a video that the last tap has started, and for its reward.
        Wait(12);
        Assert.Empty(Errors);
        // The last taps may have left the menus, and then there is no screen whose state could be
        // checked.
        if (GUI_2D.Instance == null) return;
        // At the first start, the screen that follows these two lifts the black.
        if (name is nameof(GUI_AvatarSelection) or nameof(GUI_AgeVerification) && Screens.guis.Count == 0) return;
        Assert.False(IsBlack || GUI_CrossFader.IsFading || GUI_2D.isShowing,
            $"black {IsBlack}, fading {GUI_CrossFader.IsFading}, showing {GUI_2D.isShowing}: {string.Join(", ", Screens.guis)}");
        // A tap that locked the input and never unlocked it shows up here.
        Assert.True(Screens.IsInputEnabled(), $"{Screens.GetActualGUI()} takes no taps any more");
    }

    /// <summary>
    /// The amounts keep the order of User.rewardTypes, so two results can be compared place by
    /// place.
    /// </summary>
    private static int[] Wealth() => [.. User.rewardTypes.Select(static kind => User.Params[kind])];

    /// <summary>Mostly taps something that can be hit; sometimes taps beside it, drags, or presses the back key.</summary>
    private static void Fidget(Rng rng)
    {
        // Idle in about three of ten frames, which also leaves gaps between taps.
        if (GUI_2D.Instance == null || rng.Chance(0.3f)) return;
        if (rng.Chance(0.02f))
        {
            Input.Post(new InputEvent(InputKind.KeyDown, (int)Engine.Key.Escape));
            Input.Post(new InputEvent(InputKind.KeyUp, (int)Engine.Key.Escape));
            return;
        }
        var boxes = Screens.Node.AllBelow<TapBox>(inactiveToo: false);
        // A random place serves one time in ten, and also when there is no tap box or the chosen
        // one is hidden by its list. Otherwise the middle of the visible part is hit, not that of
        // the whole box.
        var place = rng.Chance(0.1f) || boxes.Count == 0 || EveryScreen.Borders(rng.Pick(boxes)) is not { } borders
            ? new Vector2(rng.Range(-600f, 600f), rng.Range(-380f, 380f))
            : new Vector2((borders.X + borders.Z) / 2, (borders.Y + borders.W) / 2);
        var pixel = InterfaceSpace.ToPixels(place);
        // Press and release are each left out one time in ten, so about 81 % of the taps are
        // complete. The others leave a button held or release one that was not pressed, and a move
        // in between makes a drag.
        if (rng.Chance(0.9f)) Input.Post(new InputEvent(InputKind.ButtonDown, 0, pixel));
        if (rng.Chance(0.1f)) Input.Post(new InputEvent(InputKind.PointerMoved, 0, pixel + new Vector2(40, 60)));
        if (rng.Chance(0.9f)) Input.Post(new InputEvent(InputKind.ButtonUp, 0, pixel));
    }
}
