namespace Sorvik.Game;

/// <summary>An entry of the catalogue of roads.</summary>
/// <param name="Path">The name of the template that its copies are made from.</param>
/// <param name="Length">In metres along the road.</param>
public sealed record RoadItem(Road.eID ID, string Path, float Length)
{
    /// <summary>All stretches have this length, so that any two fit together.</summary>
    public const float StretchLength = 150;

    /// <summary>The name of the day road whose models this road uses: night and fog only change the light.</summary>
    public static string LookOf(Road.eID id) => looks[id];

    private static readonly Dictionary<Road.eID, string> looks = Enum.GetValues<Road.eID>()
        .ToDictionary(static id => id, static id => id.ToString().Split('_') switch
    {
        [.. var day, "Night" or "night" or "Fog"] => string.Join('_', day),
        var whole => string.Join('_', whole),
    });

    /// <summary>All roads of the game.</summary>
    public static readonly IReadOnlyList<RoadItem> All =
    [
        .. Enum.GetValues<Road.eID>().Where(static id => id != Road.eID.none)
            .Select(static id => new RoadItem(id, "Roads/" + id, StretchLength)),
    ];
}
