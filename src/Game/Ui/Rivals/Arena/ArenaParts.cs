using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Texts and pictures of tournaments that all screens of the arena share.</summary>
internal static class ArenaParts
{
    /// <summary>Behind the arena's menus.</summary>
    public static readonly Still Pit = new(Road.eID.desert1, StillView.Gunner, 7) { InArena = true, Light = StillLight.Moon };

    /// <summary>The player's points.</summary>
    public static float Points(this PVPTournamentData tournament) => User.GetPVPSaveData(tournament.ID).Score;

    public static PVPTournamentRange OwnRange(this PVPTournamentData tournament) => tournament.RangeOrLowest(tournament.Points());

    public static DReward? FirstPrize(this PVPTournamentData tournament) => tournament.Rewards.FirstOrDefault()?.Reward;

    /// <summary>The time until it ends. Before it has begun, the time until it starts.</summary>
    public static string TimeLeft(this PVPTournamentData tournament)
    {
        var left = (tournament.IsStarted() ? tournament.EndTime : tournament.StartTime) - PvPManager.GetServerTime();
        // Rounded up, because half a second would be an empty text.
        return Util.GetFormattedTime5(TimeSpan.FromSeconds(Math.Ceiling(left.TotalSeconds)));
    }

    /// <summary>For a tournament that was running when its screen opened.</summary>
    public static string EndsIn(this PVPTournamentData tournament) =>
        tournament.IsEnded() ? Localization.Localize("ARENA_ended") : Localization.Translate("Ends in {0}", tournament.TimeLeft());

    public static string Pts(float points) => Localization.Translate("{0} {0:pt|pts}", Util.FormatCash((int)points));

    /// <summary>A prize under its caption, in a well.</summary>
    public static PrizeCell PlacePrize(Area area, string caption)
    {
        var room = area.Well(10, 6);
        room.CutTop(22, 2).Text(caption, TextRole.Note);
        return room.Middle(150, 54).Put(out PrizeCell prize);
    }
}

/// <summary>The icons of the chapters whose cars may enter a tournament, side by side in the middle.</summary>
public sealed class TierIcons : Widget
{
    private const int MaxIcons = 3;

    private readonly VQSprite[] vq_cartiers = new VQSprite[MaxIcons];
    private Node row = null!;
    private float pitch;

    protected override void Layout(Area area)
    {
        pitch = Math.Min(area.Width / MaxIcons, area.Height * 1.1f);
        var icons = area.AsNode(out row);
        for (int i = 0; i < MaxIcons; i++) icons.At(i * pitch, 0, pitch, area.Height).Icon(out vq_cartiers[i], name: "tier");
    }

    public void Show(List<eTier> tiers)
    {
        var known = tiers.Select(tier => CGame.Instance?.storage?.GetTierData(tier)).OfType<TierData>().Take(MaxIcons).ToList();
        for (int i = 0; i < MaxIcons; i++)
        {
            vq_cartiers[i].Node.SetActive(i < known.Count);
            if (i < known.Count) vq_cartiers[i].Set(known[i].spriteId);
        }
        row.LocalPosition = row.LocalPosition with { X = (1 - known.Count) * pitch / 2 };
    }
}
