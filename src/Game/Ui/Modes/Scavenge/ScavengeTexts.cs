using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The length and the chance of an expedition as text, the same on all screens.</summary>
internal static class ScavengeTexts
{
    private const int VideoBonus = 25, VideoColor = 2, VipColor = 7;

    public static string Length(GMExplore place) => Util.GetFormattedTime5(TimeSpan.FromSeconds(place.GetExploreTime()));

    /// <summary>Percent that a video adds.</summary>
    public static int OfVideo(GMExplore place) => Math.Min(VideoBonus, 100 - place.GetChance());

    public static string VideoText(GMExplore place) =>
        place.GetChance() + OfVideo(place) < 100
            ? Localization.Translate("+{0}% Chance", OfVideo(place))
            : Localization.Translate("100% Chance");

    /// <summary>The parts that the chance is the sum of; empty when there is only one.</summary>
    /// <param name="video">Null before the start.</param>
    public static string Detail(GMExplore place, int? video = null)
    {
        List<string> parts = [$"{place.GetBaseChance()}{Localization.Percent}"];
        if (place.GetVIPChance() != 0) parts.Add(Util.Colorize($"{place.GetVIPChance()}{Localization.Percent}", VipColor));
        if (video != null) parts.Add(Util.Colorize($"{video}{Localization.Percent}", VideoColor));
        return parts.Count > 1 ? $"({string.Join('+', parts)})" : "";
    }

    /// <summary>A well with a caption at its left. Returns the room for the value.</summary>
    public static Area Fact(this Area row, string key)
    {
        var room = row.AsNode(key).Well(10, 3);
        room.CutLeft(room.Width * 0.42f, 4).Text(key, TextRole.Note, TextAlign.Left);
        return room;
    }
}
