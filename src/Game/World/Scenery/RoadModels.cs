using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The baked variants of one road. Enough of them are loaded that no stretch repeats within a kilometre of driving, and each stage loads
/// others: neighbours in the story begin in different streets.
/// </summary>
public sealed class RoadModels
{
    private const float FreshFor = 1000;

    private static readonly Dictionary<string, RoadModels> loaded = [];

    /// <summary>By style (see <see cref="RoadStyles"/>) all variants of the pack; null while they aren't loaded.</summary>
    private readonly RoadModel?[][] variants = [.. Enumerable.Repeat<RoadModel?[]>([], RoadStyles.Count)];
    private int shown = -1;

    private static int CountInPack(string look, int style)
    {
        int count = 0;
        while (Assets.Has(NameOf(look, count, style))) count++;
        return count;
    }

    /// <summary>The next loaded variant in turn; null if the pack has none for this road.</summary>
    public RoadModel? Next(int style)
    {
        var all = variants[style];
        for (int i = 0; i < all.Length; i++)
            if (all[shown = (shown + 1) % all.Length] is { } model) return model;
        return null;
    }

    public static string NameOf(string look, int variant, int style = 0) =>
        style == 0 ? $"roads/{look}.{variant}" : $"roads/{look}.style{style}.{variant}";

    /// <summary>
    /// The variants of a road, as far as they are loaded. A road by night or in fog has the looks of the same road by day.
    /// </summary>
    public static RoadModels Of(Road.eID id)
    {
        string look = RoadItem.LookOf(id);
        if (!loaded.TryGetValue(look, out var models)) loaded[look] = models = new RoadModels();
        return models;
    }

    /// <summary>Loads a model that belongs to no road, synchronously. Null without a window.</summary>
    public static RoadModel? LoadSingle(string name) => Send(Unpack(name));

    /// <summary>The slow half of <see cref="LoadSingle"/>, which may run on any thread.</summary>
    public static RoadModel? Unpack(string name) =>
        Renderer.DeviceName == "" || !Assets.Has(name) ? null : RoadModel.From(Assets.Raw(name).Span);

    /// <summary>Uploads an unpacked model's map, on the main thread, unless that was done before.</summary>
    public static RoadModel? Send(RoadModel? model)
    {
        if (model?.Map == null) return model;
        RoadMaterials.Load();
        model.SendMap();
        return model;
    }

    /// <summary>Loads the models that a stage needs, on all cores, and releases the others. Does nothing without a window.</summary>
    /// <param name="seed">The stage's, as for its <see cref="RoadStyles"/>.</param>
    public static void Load(IReadOnlyList<Road.eID> list, RoadStyles styles, int seed)
    {
        if (Renderer.DeviceName == "") return;
        var needed = Needed(list, styles);
        RoadMaterials.Load();
        foreach (var (look, _) in needed.Keys)
            if (!loaded.ContainsKey(look)) loaded[look] = new RoadModels();
        var missing = new List<(RoadModel?[] Variants, int Number, string Name)>();
        foreach (var (look, models) in loaded)
            for (int style = 0; style < RoadStyles.Count; style++)
            {
                int count = needed.GetValueOrDefault((look, style));
                if (count > 0 && models.variants[style].Length == 0) models.variants[style] = new RoadModel?[CountInPack(look, style)];
                var all = models.variants[style];
                for (int i = 0; i < all.Length; i++)
                {
                    int number = (FirstOf(seed) + i) % all.Length;
                    if (i >= count) all[number] = null;
                    else if (all[number] == null) missing.Add((all, number, NameOf(look, number, style)));
                }
            }
        var read = new RoadModel[missing.Count];
        Workers.Run(read.Length, i => read[i] = RoadModel.From(Assets.Raw(missing[i].Name).Span));
        for (int i = 0; i < read.Length; i++)
        {
            read[i].SendMap();
            missing[i].Variants[missing[i].Number] = read[i];
        }
    }

    /// <summary>
    /// Where a stage's variants begin. Common roads have eight, of which a stage in the city shows two or three: steps of three keep
    /// neighbouring stages apart, and the second term those whose seeds differ by eight.
    /// </summary>
    public static int FirstOf(int seed) => seed * 3 + seed / 8;

    /// <summary>How many variants of each look and style are needed so that none repeats within <see cref="FreshFor"/> metres.</summary>
    private static Dictionary<(string Look, int Style), int> Needed(IReadOnlyList<Road.eID> list, RoadStyles styles)
    {
        var needed = new Dictionary<(string, int), int>();
        var window = new Dictionary<(string, int), int>();
        for (int start = 0; start < styles.Period; start++)
        {
            window.Clear();
            for (int i = 0; i * RoadItem.StretchLength < FreshFor; i++)
            {
                var look = (RoadItem.LookOf(list[(start + i) % list.Count]), styles.At(start + i));
                window[look] = window.GetValueOrDefault(look) + 1;
            }
            foreach (var (look, count) in window) needed[look] = Math.Max(count, needed.GetValueOrDefault(look));
        }
        return needed;
    }
}
