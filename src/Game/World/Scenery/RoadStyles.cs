namespace Sorvik.Game;

/// <summary>How a tunnel is built and lit.</summary>
public enum TunnelStyle { Concrete, Sodium, Gallery, Rock, Tiled, Fallen, COUNT }

/// <summary>What stands beside the road in a part of the desert.</summary>
public enum DesertStyle { Mesas, Town, OilField, Canyon, Scrapyard, COUNT }

/// <summary>
/// Chooses the style of each stretch of a stage's road: a <see cref="TunnelStyle"/> that holds from a tunnel's mouth to its end, or a
/// <see cref="DesertStyle"/> that changes now and then. About every half minute the desert has the stage's own place. Only the look
/// depends on it. Stages with different seeds get different styles.
/// </summary>
/// <param name="seed">Null keeps to the first style of each kind.</param>
public sealed class RoadStyles(IReadOnlyList<Road.eID> list, int? seed)
{
    /// <summary>The styles from here on are places: stretches with a landmark, such as a crashed airliner.</summary>
    public const int FirstPlace = (int)TunnelStyle.COUNT, Places = 40, Count = FirstPlace + Places;

    /// <summary>The fewest stretches from one place to the next, and before the first: the opening shot passes some.</summary>
    private const int PlacesApart = 15, BeforePlace = 4;

    /// <summary>The most tunnel styles in a stage, because all are loaded before it starts.</summary>
    private const int TunnelsInStage = 3;

    /// <summary>Stretches after which the desert turns into the stage's other style.</summary>
    private const int District = 5;

    /// <summary>Stretches after which roads and styles repeat together.</summary>
    public int Period => list.Count * 2 * District;

    /// <summary>For each place in the list, the number of tunnels that have begun so far.</summary>
    private readonly int[] tunnels = CountTunnels(list);

    private readonly int place = PlaceIn(list) is >= 0 and var stretch ? stretch % PlaceCycle(list) : -1;

    /// <summary>Stages of one chapter have different seeds.</summary>
    public static int SeedOf(GameMode stage) => Math.Abs(stage.levelID - 1 + ((int)stage.tier - 1) * 3);

    /// <summary>The style of the stage's own place.</summary>
    public static int PlaceOf(int seed) => FirstPlace + seed % Places;

    public static bool HasTunnel(Road.eID id) => RoadItem.LookOf(id).Contains("tunnel", StringComparison.OrdinalIgnoreCase);

    public static bool IsDesert(Road.eID id) => RoadItem.LookOf(id) == nameof(Road.eID.desert1);

    /// <param name="placed">How many stretches lie before this one.</param>
    public int At(int placed)
    {
        if (seed is not { } stage) return 0;
        int index = placed % list.Count;
        // The list repeats, so a tunnel at its beginning continues the one at its end.
        int tunnel = Math.Max((tunnels[index] > 0 ? tunnels[index] : tunnels[^1]) - 1, 0);
        if (HasTunnel(list[index])) return (stage + 2 * (tunnel % TunnelsInStage)) % (int)TunnelStyle.COUNT;
        if (!IsDesert(list[index])) return 0;
        if (placed % PlaceCycle(list) == place) return PlaceOf(stage);
        // A stage alternates between two different styles.
        const int Deserts = (int)DesertStyle.COUNT;
        int first = stage % Deserts, second = (first + 1 + stage / Deserts % (Deserts - 1)) % Deserts;
        return placed / District % 2 == 0 ? first : second;
    }

    /// <summary>
    /// The number of stretches after which the place comes again: whole rounds through the list, and a divisor of <see cref="Period"/>.
    /// </summary>
    private static int PlaceCycle(IReadOnlyList<Road.eID> list) =>
        list.Count * (list.Count >= PlacesApart ? 1 : list.Count * 2 >= PlacesApart ? 2 : District);

    /// <summary>The stretch at which a run first comes to the stage's own place: the first desert after the opening shot, or -1.</summary>
    public static int PlaceIn(IReadOnlyList<Road.eID> list)
    {
        for (int i = BeforePlace; i < BeforePlace + list.Count; i++)
            if (IsDesert(list[i % list.Count])) return i;
        return -1;
    }

    private static int[] CountTunnels(IReadOnlyList<Road.eID> list)
    {
        var counts = new int[list.Count];
        for (int i = 0, count = 0; i < list.Count; i++) counts[i] = RoadItem.LookOf(list[i]).EndsWith("ToTunnel") ? ++count : count;
        return counts;
    }
}
