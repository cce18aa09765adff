using System.Globalization;
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// Named points on a part that the game needs, stored beside its mesh: one line each, with name, offset from the part's origin, and size.
/// </summary>
internal static class PartMarks
{
    private const string Ending = ".marks";

    public static void Write(AssetOutput output, string asset, IReadOnlyList<(string Name, Vector3 Place, float Size)> marks, Vector3 pivot)
    {
        if (marks.Count == 0) return;
        output.Text(asset + Ending, string.Join('\n', marks.Select(mark =>
        {
            var place = mark.Place - pivot;
            return string.Create(CultureInfo.InvariantCulture,
                $"{mark.Name} {place.X:0.###} {place.Y:0.###} {place.Z:0.###} {mark.Size:0.###}");
        })));
    }

    public static IEnumerable<(string Name, Vector3 Place, float Size)> Read(string asset)
    {
        if (!Assets.Has(asset + Ending)) yield break;
        foreach (string line in Assets.Text(asset + Ending).Split('\n'))
        {
            string[] words = line.Split(' ');
            float Number(int word) => float.Parse(words[word], CultureInfo.InvariantCulture);
            yield return (words[0], new Vector3(Number(1), Number(2), Number(3)), Number(4));
        }
    }
}
