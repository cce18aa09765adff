/*
 * Compares the text files with the source code and the balance tables that name their keys. The
 * English texts and all source files are read once into static fields; regular expressions then
 * find the keys and the gaps for values, and the tests gather faults into one message where they
 * can. The later tests run Localization itself, with another keyboard or language, and hold each
 * translation against the English keys. Because the sources are read from disk, they must still
 * lie where they were when the tests were compiled.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Sorvik.Content;
using Sorvik.Engine;
using static Sorvik.Game.Language;

namespace Sorvik.Game.Tests.Balance;

/// <summary>The texts against the code and the tables that use them: a missing one shows as nothing, without a word in the log.</summary>
public partial class TextTests
{
    private static readonly Dictionary<string, string> english = Read("english");
    /// <summary>
    /// Static fields are initialised in the order they are written, so this must stay below
    /// english. A family is what precedes the first underscore: LESSON for "LESSON_crusher".
    /// </summary>
    private static readonly HashSet<string> families = [.. english.Keys.Where(key => key.Contains('_')).Select(key => key.Split('_')[0])];
    private static readonly List<(string File, string Text)> code = ReadCode();

    /// <summary>
    /// A line is a key, one tab and a text; a second tab fails the pattern, and a repeated key
    /// makes Add throw. A language without a file gives an empty dictionary.
    /// </summary>
    private static Dictionary<string, string> Read(string language)
    {
        var texts = new Dictionary<string, string>();
        using var reader = Languages.Read(language) ?? TextReader.Null;
        while (reader.ReadLine() is { } line)
            if (line.Split('\t') is [var key, var text]) texts.Add(key, text);
            else Assert.True(line is "" or ['#', ..], $"{language}: no text in '{line}'");
        return texts;
    }

    /// <summary>
    /// The compiler fills in this file's own path, and three steps up from its folder is the root
    /// that holds src. Generated code under obj is left out.
    /// </summary>
    private static List<(string, string)> ReadCode([CallerFilePath] string here = "")
    {
        string source = Path.Combine(Path.GetDirectoryName(here)!, "..", "..", "..", "src");
        return [.. Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"))
            .Select(file => (Path.GetFileName(file), File.ReadAllText(file)))];
    }

    /// <summary>
    /// Finds string literals that begin like a key. The end group tells a complete literal from an
    /// interpolated one, where a brace follows the part that is known.
    /// </summary>
    [GeneratedRegex("""
        (?<!cref=)"(?<key>[A-Z]+_\w*)(?<end>["{])
        """)]
    private static partial Regex KeyInCode();

    /// <summary>
    /// Catches keys of any shape, also those without a family, when they are written directly as
    /// the first argument.
    /// </summary>
    [GeneratedRegex(@"(Localize|Translate)\(""(?<key>[^""]+)""[,)]")]
    private static partial Regex Localized();

    /// <summary>
    /// The '#' signs are only looked at, not consumed, so two neighbouring cells that share one are
    /// both found.
    /// </summary>
    [GeneratedRegex(@"(?<=#)[A-Z]+_\w+(?=#)")]
    private static partial Regex KeyInTable();

    [Fact]
    public void Every_key_in_use_has_a_text()
    {
        var missing = new List<string>();
        foreach (var (file, text) in code)
        {
            foreach (Match match in KeyInCode().Matches(text))
            {
                string key = match.Groups["key"].Value;
                // Many constants look like keys; only those whose family occurs in the English
                // texts are taken for one.
                if (!families.Contains(key.Split('_')[0])) continue;
                // The code puts some keys together, from a family and a number.
                string beginning = match.Groups["end"].Value == "{" ? key : key.TrimEnd('_') + '_';
                // An interpolated key passes if some known key starts with its fixed part. A plain
                // literal that is no key itself must be the beginning of one up to an underscore,
                // as "KEY_" is.
                if (!english.ContainsKey(key) && !english.Keys.Any(known => known.StartsWith(beginning))) missing.Add($"{file}: {key}");
            }
            missing.AddRange(Localized().Matches(text).Select(match => match.Groups["key"].Value)
                .Where(key => !english.ContainsKey(key)).Select(key => $"{file}: {key}"));
        }
        // The names of the enum are also the names under which BalanceTexts finds the tables.
        foreach (var type in Enum.GetNames<CGame.eBalanceType>())
            missing.AddRange(KeyInTable().Matches(BalanceTexts.Read(type)).Select(match => match.Value)
                .Where(key => !english.ContainsKey(key)).Select(key => $"{type}.txt: {key}"));
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    [Fact]
    public void What_is_filled_in_fits_the_text()
    {
        foreach (var (key, text) in english)
        {
            // A brace without a value would stay in the text.
            string filled = Localization.Fill(text, [.. Enumerable.Range(0, 2).Select(n => (object)$"<{n}>")]);
            Assert.DoesNotContain('{', filled);
            // The HUD and the quests show these as they are; only the length of a combo is filled in.
            if (key.StartsWith("MISSION_SHORT_")) Assert.Equal(key == "MISSION_SHORT_x_combo" ? 1 : 0, Gaps(text));
        }
        foreach (var (file, text) in code)
            foreach (Match match in Formatted().Matches(text))
            {
                // Counting starts right behind the key's closing quote, so the comma before the
                // first value is included. A key that has no English text throws here.
                int given = CountArguments(text, match.Index + match.Length);
                Assert.True(given == Gaps(english[match.Groups["key"].Value]), $"{file}: {match.Value} is given {given} values");
            }
    }

    /// <summary>"Kill 1 zombies" was on the screen: what is counted stands in both forms, "{0} {0:zombie|zombies}".</summary>
    [Fact]
    public void One_is_not_several() =>
        Assert.Empty(english.Where(entry => Several().IsMatch(entry.Value)).Select(entry => $"{entry.Key}: {entry.Value}"));

    /// <summary>
    /// Finds a plural straight after a gap, with at most one lower-case word between: "{0} zombies"
    /// or "{0} more zombies". In "{0} {0:zombie|zombies}" a brace follows the space, so it does not
    /// match; "means" and "gets" are verbs.
    /// </summary>
    [GeneratedRegex(@"\{\d\} (?!means|gets)([a-z-]+ )?[A-Za-z]{2,}s\b")]
    private static partial Regex Several();

    /// <summary>
    /// The comma is left unread for CountArguments, which counts commas.
    /// </summary>
    [GeneratedRegex(@"(Localize|Translate)\(""(?<key>[^""]+)""(?=, )")]
    private static partial Regex Formatted();

    [GeneratedRegex(@"\{(\d)")]
    private static partial Regex Gap();

    /// <summary>
    /// Counts different numbers, not places: "{0} {0:zombie|zombies}" takes one value.
    /// </summary>
    private static int Gaps(string text) => Gap().Matches(text).Select(match => match.Value).Distinct().Count();

    /// <summary>Values between here and the bracket that closes the call.</summary>
    private static int CountArguments(string text, int at)
    {
        // Depth 0 is the argument list of the call itself. Commas inside nested brackets are
        // skipped, so ", a, F(b, c))" counts two, and the call's own closing bracket takes the
        // depth to -1 and ends the loop.
        int depth = 0, count = 0;
        for (; depth >= 0; at++)
        {
            if (text[at] is '(' or '[' or '{') depth++;
            if (text[at] is ')' or ']' or '}') depth--;
            if (text[at] == ',' && depth == 0) count++;
        }
        return count;
    }

    [GeneratedRegex(@"\{\d[^}]*\}|</?color[^>]*>|\[[A-Z]\]")]
    private static partial Regex GapOrTag();

    [Fact]
    public void Letter_keys_are_called_what_the_players_keyboard_has_there()
    {
        // A French one.
        Input.LetterOn = static key => key switch { Key.A => "Q", Key.Q => "A", _ => key.ToString() };
        FreshState.Reset();
        var node = new Node("texts");
        try
        {
            node.Add<Localization>().Awaken();
            Assert.Equal("A", Localization.Localize(KeyShortcut.NameOf(Key.Q)));
            Assert.Contains("Q and D", Localization.Localize("LESSON_crusher"));
            Assert.Equal("[NO NEED TO WATCH NOW]", Localization.Localize("[NO NEED TO WATCH NOW]"));
            // The pattern matches a text of exactly one capital letter. Such names must come from
            // the keyboard, since a fixed text would hide what LetterOn returns.
            Assert.DoesNotContain(english, static text => text.Key.StartsWith("KEY_") && text.Value is [>= 'A' and <= 'Z']);
        }
        finally
        {
            // LetterOn is static, so the default must return even after a failure, or later tests
            // would see the French keyboard.
            node.DestroyNow();
            Input.LetterOn = static key => key.ToString();
        }
    }

    [Theory]
    [InlineData(eLanguage.USA, "0.06", "1.1 km", "STAGE 3 CLEARED")]
    [InlineData(eLanguage.German, "0,06", "1,1 km", "ETAPPE 3 GESCHAFFT")]
    [InlineData(eLanguage.Chinese, "0.06", "1.1公里", "第3关完成")]
    public void Numbers_meet_their_words_as_the_language_writes_them(eLanguage language, string distance, string length, string stage)
    {
        FreshState.Reset();
        var node = new Node("texts");
        var localization = node.Add<Localization>();
        localization.Awaken();
        localization.SetLanguage(language);
        // The value " 3" brings its own space, which English and German keep and Chinese must
        // drop.
        Assert.Equal((distance, length, stage),
            (Util.ToDistance(65), Util.InKilometres(1100), Localization.Localize("LEVELUP_stage", " 3")));
        localization.SetLanguage(eLanguage.USA);
        node.DestroyNow();
    }

    [LetterTheory, Translations, AsianTranslations]
    public void A_translation_has_every_key_with_the_same_gaps_in_letters_that_can_be_drawn(eLanguage language)
    {
        var facts = All.First(known => known.Id == language);
        var texts = Read(facts.FileName);
        var faults = english.Keys.Except(texts.Keys).Select(key => $"{key} is missing").ToList();
        string percent = facts.Numbers.PercentSymbol;
        foreach (var (key, text) in texts)
        {
            // Marks keeps the sorted, distinct gaps and tags, so a translation may reorder or
            // repeat them, but not lose or add one.
            if (!english.TryGetValue(key, out string? original)) faults.Add($"{key} is no text of the game");
            else if (Marks(text) != Marks(original)) faults.Add($"{key} has '{Marks(text)}' for '{Marks(original)}'");
            // A no-break space must stand before the sign exactly when the language's own number
            // format puts one there. A text that is just "%" is exempt.
            if (text.Length > 1 && text.Contains('%') && text.Contains("\u00a0%") != (percent == "\u00a0%"))
                faults.Add($"{key} writes a percentage unlike the figures beside it");
            // Goes by runes, so that a character made of two chars is looked up whole. U+200B, the
            // zero-width space, needs no glyph.
            faults.AddRange(text.EnumerateRunes().Where(letter => letter.Value != 0x200B && !Machine.CanWrite(letter))
                .Select(letter => $"{key}: no font has '{letter}'"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // The forms of a word differ: "{0:barrel|barrels}".
        static string Marks(string text) =>
            string.Concat(GapOrTag().Matches(text)
                .Select(match => match.Value[0] == '{' ? match.Value[..2] : match.Value).Distinct().Order());
    }
}
