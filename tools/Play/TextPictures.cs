using System.Text.RegularExpressions;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>
/// Takes a picture whenever words stand on the screen that no picture shows yet, so that a translation can be read where players meet it.
/// The file texts.txt beside the pictures lists the new words of each. The next play into the same folder goes on from there.
/// </summary>
public sealed partial class TextPictures
{
    private const int FramesPerLook = 15;

    private readonly string list;
    private readonly Action<string> photograph;
    private readonly HashSet<string> known = [];
    private HashSet<string> seenBefore = [];
    private int frames, pictures;

    /// <param name="photograph">Writes a picture of the next frame into a file of that name in the folder.</param>
    public TextPictures(string folder, Action<string> photograph)
    {
        this.photograph = photograph;
        list = Path.Combine(Directory.CreateDirectory(folder).FullName, "texts.txt");
        if (!File.Exists(list)) return;
        foreach (string line in File.ReadLines(list))
        {
            if (line.StartsWith('\t')) known.Add(WithoutNumbers(line[1..]));
            else pictures++;
        }
    }

    [GeneratedRegex(@"[\d.,:%+-]+")]
    private static partial Regex Number();

    private static string WithoutNumbers(string text) => Number().Replace(text, "#");

    /// <summary>
    /// Call it in every frame. Words must stand for a moment, because a picture of a fade shows little; the numbers between them may run.
    /// </summary>
    public void Look()
    {
        if (++frames % FramesPerLook != 0) return;
        var found = Visible().Distinct().Where(text => !known.Contains(WithoutNumbers(text))).ToList();
        var standing = found.FindAll(text => seenBefore.Contains(WithoutNumbers(text)));
        seenBefore = [.. found.Select(WithoutNumbers)];
        if (standing.Count == 0) return;
        string name = $"{++pictures:0000}.png";
        photograph(name);
        File.AppendAllLines(list, [name, .. standing.Select(static text => '\t' + text)]);
        foreach (string text in standing) known.Add(WithoutNumbers(text));
    }

    private static IEnumerable<string> Visible() => World.Current.FindAll<Label>()
        .Where(static label => label is { IsRunning: true, Color.A: > 0.5f, Text.Length: > 1 } && IsInView(label.Node))
        .Select(static label => Util.RemoveColorString(label.Text).Replace('\n', ' ').Trim())
        .Where(static text => text.Any(char.IsLetter));

    private static bool IsInView(Node node) =>
        MathF.Abs(node.Position.X) < InterfaceSpace.Width / 2f && MathF.Abs(node.Position.Y) < InterfaceSpace.Height / 2f;
}
