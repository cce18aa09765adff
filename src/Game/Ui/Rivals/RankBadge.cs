using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The badge of an arena rank with its sub-rank on the plate at its foot, or the medal of a league.</summary>
public sealed class RankBadge : Widget
{
    /// <summary>The light around the ranks from wood to diamond, and around the leagues from bronze to diamond.</summary>
    private static readonly uint[] rankLights = [0xB07840, 0xE07830, 0xA8C4F0, 0xFFC030, 0x70D8FF],
        leagueLights = [0xE07830, 0xA8C4F0, 0xFFC030, 0xFF3858, 0x70D8FF];

    /// <summary>The atlas's picture would be blurred beyond this size, so a larger badge is painted for itself.</summary>
    private const float LargestSprite = 170;

    private VQSprite? spr_rank;
    private Quad? painted;
    private Label lbl_subRank = null!;

    public static Color LightOf(PVPTournamentRange range) => Color.Rgb(rankLights[Math.Clamp(range.Rank, 1, rankLights.Length) - 1]);

    public static Color LightOf(eLeagueID league) => Color.Rgb(leagueLights[Math.Clamp((int)league, 1, leagueLights.Length) - 1]);

    protected override void Layout(Area area)
    {
        float size = Math.Min(area.Width, area.Height), line = Math.Max(size * 0.2f, 18);
        // Sprite or painting is decided by the first layout, so that the badge survives a resize.
        if (painted == null && (spr_rank != null || size <= LargestSprite)) area.Icon(out spr_rank);
        else painted = area.Middle(size, size).Plate(static (width, height) => new IconPlate(width, height, VQSpriteData.eVQSprite.none));
        area.At(0, -size * 0.305f, size * 0.5f, line * 1.4f).Text(out lbl_subRank, TextStyles.Display, line);
    }

    /// <param name="lblName">Gets the rank's full name.</param>
    public void Show(PVPTournamentRange range, Label? lblName = null)
    {
        Show(range.Rank, PvPManager.GetSubRankName(range.SubRank));
        lblName.SetText(PvPManager.GetRankName(range.Rank, range.SubRank));
    }

    public void Show(int rank, string subRank)
    {
        SetIcon(PvPManager.GetRankSprite(rank));
        lbl_subRank.SetText(subRank);
        lbl_subRank.Color = PvPManager.GetRankColor(rank);
    }

    public void Show(eLeagueID league, Label? lblName = null)
    {
        SetIcon(EnduranceManager.GetLeagueIcon(league));
        lblName.SetText(EnduranceManager.GetLeagueName(league));
    }

    private void SetIcon(VQSpriteData.eVQSprite icon)
    {
        spr_rank?.Set(icon);
        if (painted?.Image?.Drawing is IconPlate plate) painted.Image = Image.Of(plate with { Icon = icon });
    }
}

/// <summary>One of the small pictures, painted at the size at which it is shown. Empty for none.</summary>
public sealed record IconPlate(float Width, float Height, VQSpriteData.eVQSprite Icon) : Drawing(Width, Height);
