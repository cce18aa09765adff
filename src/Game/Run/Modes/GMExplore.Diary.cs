using Sorvik.Engine;
using static Sorvik.Game.GameDatas;

namespace Sorvik.Game;

// An expedition's diary: the way out takes three quarters of the time, then comes the loot, then the way back.
public sealed partial class GMExplore
{
    private const string SeedSetting = "LastDiarySeed";
    private const float WayOut = 0.75f;

    /// <summary>Gives an expedition the same diary whenever it is opened. Each new expedition sets another.</summary>
    public static int DiarySeed
    {
        get
        {
            if (!Settings.Has(SeedSetting)) DiarySeed = (int)Clock.Now.Ticks;
            return Settings.GetInt(SeedSetting);
        }
        set => Settings.Set(SeedSetting, value);
    }

    /// <summary>
    /// The entries so far, keyed by seconds since the start. Random numbers are drawn in a fixed order and times come from the plan for the
    /// whole expedition, so an entry never changes once it has appeared.
    /// </summary>
    public static SortedDictionary<int, ExploreDiaryEntry> GetDiary(TimerSaveData timerSaveData, int levelID)
    {
        var diary = new SortedDictionary<int, ExploreDiaryEntry>();
        var chance = new Rng(DiarySeed);
        float time = timerSaveData.maxTime;
        float passed = 1 - (float)timerSaveData.GetRechargeCountdown() / time;

        Add(0, DiaryTexts_start);

        // One entry per half hour, but at least five on the whole way out.
        int planned = Math.Max(Nearest(time * WayOut / 1800), 5);
        var left = Of(DiaryTexts_exploring);
        int count = Math.Min(Nearest(planned * Math.Min(passed, WayOut)), left.Count);
        for (int i = 0; i < count; i++) AddOneOf(left, (i + chance.Range(0.2f, 0.8f)) / planned);
        if (passed <= WayOut) return diary;

        Add((int)MathF.Ceiling(time * WayOut), timerSaveData.isSuccessful ? DiaryTexts_foundLoot : DiaryTexts_noLoot);

        // The way back has fewer entries, but at least one.
        float back = (passed - WayOut) / (1 - WayOut);
        left = Of(DiaryTexts_return);
        planned = Math.Min(Math.Max(Nearest(time * (1 - WayOut) / 2700), 1), left.Count);
        count = Math.Clamp(Nearest(planned * back), passed > 0.85f ? Math.Min(1, planned) : 0, planned);
        for (int i = 0; i < count; i++) AddOneOf(left, WayOut + (1 - WayOut) * (i + chance.Value) / planned);

        if (passed >= 1 && !diary.ContainsKey((int)time)) Add((int)time, DiaryTexts_back);
        return diary;

        List<ExploreDiaryEntry> Of(IReadOnlyList<ExploreDiaryEntry> entries) =>
            [.. entries.Where(entry => entry.LevelIDs.Contains(levelID))];

        void Add(int at, IReadOnlyList<ExploreDiaryEntry> entries)
        {
            var mine = Of(entries);
            if (mine.Count > 0) diary[at] = chance.Pick(mine);
        }

        // Drops an entry that falls on the same second as an earlier one.
        void AddOneOf(List<ExploreDiaryEntry> entries, float share)
        {
            var entry = chance.Pick(entries);
            if (diary.TryAdd((int)(time * share), entry)) entries.Remove(entry);
        }
    }
}
