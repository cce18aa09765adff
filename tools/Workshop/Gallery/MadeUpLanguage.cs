using System.Text.RegularExpressions;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// English with all its letters replaced. What can still be read on the screen is written in the code, where no translator finds it.
/// </summary>
public static partial class MadeUpLanguage
{
    private static readonly string[] sameEverywhere = ["II", "III", Window.FullScreenKeys];

    [GeneratedRegex(@"<[^>]*>|\{\d:?|\\n|[A-Za-z]")]
    private static partial Regex Letter();

    [GeneratedRegex(@"[A-Za-z]{2,}")]
    private static partial Regex Word();

    /// <summary>Replaces the letters in a file of texts. Keys, markup and gaps stay.</summary>
    public static TextReader? Replace(TextReader? texts) =>
        texts == null ? null : new StringReader(string.Join('\n', texts.ReadToEnd().Split('\n').Select(static line =>
            line.Split('\t') is [var key, var text] ? key + '\t' + Letter().Replace(text, static found => Foreign(found.Value)) : line)));

    private static string Foreign(string found) => found.Length > 1 ? found : char.IsUpper(found[0]) ? "Ж" : "ж";

    /// <summary>
    /// The labels below an object that can be read, each with its text. Cars and weapons keep their names, and players theirs.
    /// </summary>
    /// <param name="names">What else may be read.</param>
    public static IEnumerable<(Label Label, string Text)> ReadableBelow(Node screens, bool inactiveToo, params IEnumerable<string> names)
    {
        string[] known =
        [
            .. names, .. sameEverywhere,
            .. VehicleDatas.datas.Select(static car => car.vehicleName), .. WeaponDatas.datas.Select(static gun => gun.Name),
        ];
        foreach (var label in screens.AllBelow<Label>(inactiveToo))
        {
            string text = Util.RemoveColorString(label.Text).Replace('\n', ' ').Replace("<b>", "");
            string rest = known.Aggregate(text, static (text, name) => name == "" ? text : text.Replace(name, ""));
            if (label.Markup && Word().IsMatch(rest)) yield return (label, text);
        }
    }
}
