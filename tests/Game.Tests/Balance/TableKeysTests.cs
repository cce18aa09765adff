/*
 * Hands short made-up tables and settings to TableKeys and checks that each unknown key is
 * reported with its line, counted from 1 and including comments and blank lines.
 */
using Sorvik.Content;

namespace Sorvik.Game.Tests.Balance;

/// <summary>What the build refuses in tables and settings.</summary>
public sealed class TableKeysTests : GameFixture
{
    /// <summary>
    /// The 999 in the first row stands in a comment and must not be reported. Faults are compared
    /// only up to " (".
    /// </summary>
    [Theory]
    [InlineData("general", "// 999#1;\n1#0; 2#2;\n\n134#7; // a new one\n135#1;", "4: there is no setting '134'", "5: there is no setting '135'")]
    [InlineData("weapon", "2001#1;\n|\n2001#D0;\n2#D0", "4: there is no weapon '2'")]
    [InlineData("turret", "9#n;\n|\n1#0#0#5#999#0#1;", "1: there is no turret ride '9'", "3: there is no item '999'")]
    [InlineData("bundles", "1#a; 2#b\n|\n2#0#0#0#5#1;\n3#0#0#0#5#1", "4: there is no '3' in the first section")]
    [InlineData("vehicle", "2#1\n|\n2#F1_1; 2#Q1", "3: there is no upgrade 'Q1'")]
    public void An_unknown_key_is_named_with_its_line(string table, string text, params string[] faults) =>
        Assert.Equal(faults, TableKeys.InTable(table, text).Select(static found => $"{found.Line}: {found.Fault.Split(" (")[0]}"));

    /// <summary>
    /// Only the first '=' parts key from value, so "a=b" is a legal value.
    /// </summary>
    [Fact]
    public void A_misspelt_platform_setting_is_named_with_its_line() =>
        Assert.Equal([(3, "there is no setting 'StoreLnk'")], TableKeys.InSettings("# a note\nStoreLink = a=b\n StoreLnk =\n"));
}
