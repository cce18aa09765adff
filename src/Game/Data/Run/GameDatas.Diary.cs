/*
 * Builds the diary's tables once, as static lists for the stages of an expedition, from its start
 * to its return. Entry turns a place list, a key stem and a row of times into one record, whose
 * lines hold text keys and not finished texts. The place arrays are shared by reference between
 * entries, so a change to one reaches each entry that uses it.
 */
namespace Sorvik.Game;

// The texts from which an expedition's diary is put together.
public static partial class GameDatas
{
    /// <param name="Time">Seconds after the moment of the entry.</param>
    /// <param name="Text">A text key.</param>
    public sealed record ExploreDiaryText(int Time, string Text)
    {
        /// <summary>
        /// Looks the key up at each call, so the line follows a change of language. It is empty
        /// when no language has the key.
        /// </summary>
        public string GetText() => Localization.Localize(Text);
    }

    /// <param name="LevelIDs">The scavenge locations at which it can appear.</param>
    public sealed record ExploreDiaryEntry(IReadOnlyList<int> LevelIDs, IReadOnlyList<ExploreDiaryText> Texts);

    private static readonly int[] school = [30001];
    private static readonly int[] otherPlaces = [30002, 30003, 30004, 30005, 30006, 30007, 30008, 30009, 30010];
    /// <summary>
    /// Must stay below the two arrays it spreads and above the tables: static fields are set in
    /// textual order, and one read too early is still null.
    /// </summary>
    private static readonly int[] allPlaces = [.. school, .. otherPlaces];

    public static readonly IReadOnlyList<ExploreDiaryEntry> DiaryTexts_start =
    [
        Entry(allPlaces, "EXPLORER_start_1", 0),
        Entry(allPlaces, "EXPLORER_start_2", 0),
    ];

    /// <summary>
    /// The number of times decides how many keys an entry needs: 0, 1, 7 for the second one gives
    /// "EXPLORER_exploring_2_1" at 0 seconds, "_2" at 1 and "_3" at 7.
    /// </summary>
    public static readonly IReadOnlyList<ExploreDiaryEntry> DiaryTexts_exploring =
    [
        Entry(allPlaces, "EXPLORER_exploring_1", 0),
        Entry(allPlaces, "EXPLORER_exploring_2", 0, 1, 7),
        Entry(allPlaces, "EXPLORER_exploring_3", 0, 1),
        Entry(allPlaces, "EXPLORER_exploring_4", 0, 1),
        Entry(allPlaces, "EXPLORER_exploring_5", 0),
    ];

    /// <summary>
    /// The two place lists don't overlap, so 30001 matches only the first entry and 30002 to 30010
    /// only the second.
    /// </summary>
    public static readonly IReadOnlyList<ExploreDiaryEntry> DiaryTexts_foundLoot =
    [
        Entry(school, "EXPLORER_foundloot_1", 0, 3, 5, 7, 10, 13),
        Entry(otherPlaces, "EXPLORER_foundloot_2", 0),
    ];

    public static readonly IReadOnlyList<ExploreDiaryEntry> DiaryTexts_noLoot = [Entry(allPlaces, "EXPLORER_noloot_1", 0, 5)];

    public static readonly IReadOnlyList<ExploreDiaryEntry> DiaryTexts_return =
    [
        Entry(allPlaces, "EXPLORER_return_1", 0, 1, 5),
        Entry(allPlaces, "EXPLORER_return_2", 0),
        Entry(allPlaces, "EXPLORER_return_3", 0, 5, 8),
    ];

    public static readonly IReadOnlyList<ExploreDiaryEntry> DiaryTexts_back = [Entry(allPlaces, "EXPLORER_back_1", 0)];

    /// <summary>The lines of an entry have the keys "..._1", "..._2" and so on.</summary>
    private static ExploreDiaryEntry Entry(int[] places, string key, params int[] times) =>
        new(places, [.. times.Select((time, i) => new ExploreDiaryText(time, $"{key}_{i + 1}"))]);
}
