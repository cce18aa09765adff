/*
 * Opens the options, the best moments and a leaderboard popup, each on a newly started gallery
 * game. The popup creates its day tiles and its list in Layout; Show then fills the tiles before
 * the popup opens and the list afterwards.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>Parts of the settings and the profile that the game never opens.</summary>
public static class SpareScreens
{
    public static Texture Moment => Texture.Find("chapters/1")!;

    public static void Options() => GalleryScene.StartGame().Run(GUI_Options.Open());

    public static void BestMoments() => GalleryScene.StartGame().Run(GUI_BestMoments.Open(new Vector3(-400, -250, 0), Moment));

    public static void RankingList() => GalleryScene.StartGame().Show<GUI_GalleryRanking>();
}

/// <summary>A made-up leaderboard, and the first days of the daily rewards.</summary>
public sealed class GUI_GalleryRanking : GUI_Base
{
    private readonly GUI_Profile_DailyBonus_Item[] days = new GUI_Profile_DailyBonus_Item[5];
    private GUI_RankingList list = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 760, 600, "SETTINGS_leaderboards");
        foreach (var (day, place) in panel.CutBottom(130).Columns(days.Length).Index()) place.Put(out days[day], $"day{day}");
        panel.Put(out list);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        OnCloseAction = Dismiss;
        // Stops at the shorter of the two, so with three bonuses only the first three tiles are
        // set up and no index runs past the end.
        for (int day = 0; day < Math.Min(days.Length, DailyBonus.DailyBonuses.Count); day++) days[day].Init(day);
        yield return Wait.For(base.Show([]));
        SocialFriend?[] players = [new("Gasket"), new("Moth"), new("Tar"), PluginManager.social?.GetMe(), new("Pike"), new("<color=#f00>")];
        // Scores fall by 71,300 a row, from 912,000 to 555,500, while the last number climbs from
        // 998 to 1003 and so gains a digit on the third row.
        list.Run(list.Set([.. players.Select((player, i) => new Leaderboard.Score(null, player, 912_000 - 71_300 * i, 998 + i))]));
    }
}
